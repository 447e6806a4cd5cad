/*
 * Takes a passer-by to a hint, keeps him there for a while and lets him go again. The search
 * reserves a seat through its user field; he walks there, turns the seat's way, sits down and
 * later gets up, with the ends of full-body animations driving the last steps. Kinds without such
 * animations skip them and change state at once. The nav agent is off from sitting down until
 * leaveSeat, which also frees the seat. A reaction that comes meanwhile waits in nextActionPending
 * until he is up.
 */
using System.Numerics;

namespace Pellan.Game;

// Seats, counters, machines and firing ranges: all that a hint marks counts as sitting.
public partial class VxBehaviourPed
{
    const float SeatRadius = 10, NearSeat = 1, RangeTargetHeight = 0.75f;           // metres
    const float SitsFor = 30;                                                       // seconds
    const float FacingSeatsWay = 0.99f;                                             // cosine

    /// <summary>He never takes one of them again.</summary>
    public readonly List<Hint_Base> usedBenches = [];
    public Hint_Base tgBench;
    /// <summary>Seconds that he has sat.</summary>
    public float localStateTimer;

    /// <summary>
    /// Walking to a seat does not count, so an order then takes effect at once instead of waiting
    /// for him to stand up.
    /// </summary>
    bool isOnSeat => state is PedState.Sit_Sitting or PedState.Sit_StandingUp or PedState.Sit_SittingDown;
    bool isAtRange => state == PedState.Sit_Sitting && seatKind == ActionHintType.FiringRange;
    ActionHintType seatKind => tgBench ? tgBench.actionType : ActionHintType.NotSet;

    public override bool isAimAt() => isAtRange;

    public override RootMoveMode getRootMoveEnabled() => state switch
    {
        PedState.Sit_StandingUp => RootMoveMode.Enabled,
        PedState.Sit_SittingDown => RootMoveMode.Enabled_MovingTowardsTarget,
        _ => RootMoveMode.Disabled,
    };

    /// <summary>The seat stays his.</summary>
    public override void onAliveRagdolled(AITargetBase attacker, SceneObject go, BulletScript bs, int baseDamage)
    {
        if (isOnSeat) state = PedState.Normal;
    }

    public override void onFullBodyAnimDone(string animName)
    {
        // The fall is tested first, or a man lying on the ground would be moved onto the seat.
        if (state == PedState.Sit_SittingDown && ai.isDown()) state = PedState.Normal;
        else if (state == PedState.Sit_SittingDown && tgBench) handleSitDownDone();
        else if (state == PedState.Sit_SittingDown) getUp();            // it was knocked over below him
        else if (state == PedState.Sit_StandingUp) handleGetUpDone();
    }

    public void startWalkingToSitBench(Hint_Base b)
    {
        (b.user, tgBench, state) = (ai, b, PedState.Sit_WalkingToSit);
        ai.stopAsUsual();           // a chat has left him with a longer way to his goals
        ai.SetDestinationSafe(b.getEntryPointPos());
        Log.Info($"Ped {ai.Name} is walking towards bench {b.Name}");
    }

    /// <summary>
    /// Leaves his position alone, so the caller must have placed him. A starting value of 25 lets
    /// him get up after about 5 seconds instead of 30.
    /// </summary>
    public void forcePedSittingNow(Hint_Base hb, float startingSitTimeValue)
    {
        (hb.user, tgBench) = (ai, hb);
        switch (seatKind)
        {
            case ActionHintType.SitOnBench: ai.playFullBody("Sitting_Idle2", true); break;
            case ActionHintType.SitOnGround: ai.playFullBody("SitGround", true); break;
            case ActionHintType.FiringRange or ActionHintType.Seller: break;
            case ActionHintType.Gaming or ActionHintType.BrowsingBookcase or ActionHintType.BrowseShopWares:
                ai.playFullBody("UsingMachine", true);
                break;
            default: Log.Error($"TODO! {seatKind}"); break;
        }
        (state, localStateTimer, ai.nma.Enabled) = (PedState.Sit_Sitting, startingSitTimeValue, false);
    }

    public void forceSitterStandUp()
    {
        if (state != PedState.Sit_Sitting)
        {
            Log.Info("forceSitterStandUp - not sitting");
            return;
        }
        Log.Info("forceSitterStandUp - ok, now wills tand up");
        // Only these two kinds have a way up to play; from the others he is released within this
        // call.
        if (seatKind is ActionHintType.SitOnBench or ActionHintType.SitOnGround) getUp();
        else handleGetUpDone();
    }

    void getUp()
    {
        state = PedState.Sit_StandingUp;
        ai.playFullBody("SitToStand", false);
    }

    void tryToStartGoToBenchAndSit()
    {
        if (!ai.currentInterior) return;
        var seat = ai.currentInterior.findNearestBench(ai.Object.Position, true, SeatRadius, usedBenches, ActionHintType.NotSet);
        if (seat) startWalkingToSitBench(seat);
    }

    void approachSeat()
    {
        if (!tgBench) state = PedState.Normal;
        if (!tgBench || !ai.hasAgentReachedTarget() || !isNearEnoughBench()) return;
        var facing = tgBench.Object.Forward.Flat().Normalized();
        // 0.99 is about 8 degrees: at 10 degrees off (0.985) he goes on turning, at 5 (0.996) he
        // sits down.
        if (Vector3.Dot(facing, ai.Object.Forward.Flat().Normalized()) <= FacingSeatsWay)
        {
            // The point is 100 m ahead of the seat, so standing a metre to its side alters his
            // direction by only about 0.6 degrees.
            ai.rotateTowards(tgBench.Object.Position + facing * 100, 1);
            return;
        }
        (state, ai.rootMoveTarget, ai.nma.Enabled) = (PedState.Sit_SittingDown, tgBench.getRealSitPos(), false);
        if (seatKind == ActionHintType.SitOnBench) ai.playFullBody("StandToSit", false);
        else if (seatKind == ActionHintType.SitOnGround) ai.playFullBody("StandToSitGround", false);
        else handleSitDownDone();
    }

    bool isNearEnoughBench() => Vector3.Distance(ai.Object.Position, tgBench.getEntryPointPos()) < NearSeat;

    void handleSitDownDone()
    {
        ai.Object.Position = tgBench.getRealSitPos();
        forcePedSittingNow(tgBench, 0);
        // An order given while he was sitting down was only stored. It is taken up here, after
        // forcePedSittingNow, because forceSitterStandUp does nothing in another state than
        // Sit_Sitting.
        if (hasPendingActionAndMustReact()) forceSitterStandUp();
    }

    void sit()
    {
        localStateTimer += Time.Delta;
        if (Input.Down("F3") && Rng.Range(0, 10) == 1) localStateTimer += 100;          // for developers: some get up
        if (!isAtRange || !tgBench.getTargetSceneObject()) return;
        if (!ai.hasWeapon()) ai.setWeapon(ItemType.WP_Makarov);
        // He pulls the trigger only while the deviation that aimTowards returns is small enough.
        ai.bWantsFire = ai.aimTowards(tgBench.getTargetSceneObject().Position + Vector3.UnitY * RangeTargetHeight) < AimedWellEnough;
    }

    void onEverySecond()
    {
        everySecondTimer = 0;
        if (ai.bDisabledAI || state != PedState.Sit_Sitting || localStateTimer <= SitsFor) return;
        if (!tgBench || tgBench.canBeLeftAfterTime()) forceSitterStandUp();
    }

    void handleGetUpDone()
    {
        // The seat must be left first: while isOnSeat holds, simpleStartActionForced would merely
        // store the action again.
        leaveSeat();
        startPendingActionIfRequired();
    }

    void leaveSeat()
    {
        state = PedState.Normal;
        ai.stopFullBody();
        ai.nma.Enabled = !ai.isDown();          // or a corpse's root would walk away from it
        freeUsedBenchSlot();
    }

    void freeUsedBenchSlot()
    {
        if (!tgBench) return;
        usedBenches.Add(tgBench);
        tgBench.user = null;
        tgBench = null;
    }
}
