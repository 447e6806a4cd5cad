using System.Numerics;

namespace Pellan.Game;

public enum PedState
{
    Normal, Phone_Start, Phone_Loop, Phone_Stop, Talk_Approach, Talk_Talking, Sit_Sitting, Sit_StandingUp, Sit_WalkingToSit,
    Sit_SittingDown,
}

/// <summary>
/// A passer-by's day: he walks through the town, now and then phones, chats or takes a seat, and reacts to shots and blows. Phone and
/// chat are in VxBehaviourPed.Talking.cs, seats in VxBehaviourPed.Sitting.cs.
/// </summary>
public partial class VxBehaviourPed : VxBehaviourBase
{
    const float PoliceNotices = 30, SurrendersWithin = 5, AlarmRadius = 25;         // metres
    const float TriesAgainAfter = 1, RestsAfterSpecial = 15;                        // seconds

    public PedState state;
    /// <summary>The node that he walks to.</summary>
    public SceneObject target;
    /// <summary>Seconds until he may phone, chat or sit down.</summary>
    public float timeUntilNextSpecial;
    /// <summary>What he will do once he has stood up. It stays set: who was frightened off a seat only walks from then on.</summary>
    public PedAction nextActionPending;

    float everySecondTimer;

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override string ToString() => $"BehaviourPed ({state})";
    public bool isPolice() => ai.isPolice();
    public bool hasPendingActionAndMustReact() => nextActionPending != PedAction.NotSet;

    public override bool updateBehaviour()
    {
        if ((everySecondTimer += Time.Delta) > 1) onEverySecond();
        if (CurrentProjectName.townspeopleFightBack() && ai.myEnemy)
        {
            simpleStartActionForced(PedAction.Attack);
            return true;
        }
        if (isPolice() && WantedLevel.wantedLevel > 0 && ai.calcDistSquareToPlayer() < PoliceNotices * PoliceNotices) goForPlayer();

        switch (state)
        {
            case PedState.Talk_Approach or PedState.Talk_Talking when wasTalkPartnerRemoved():
                handleTalkInterrupted();
                return false;
            case PedState.Talk_Approach: approachTalkPartner(); break;
            case PedState.Talk_Talking: faceTalkPartner(); break;
            case PedState.Sit_WalkingToSit: approachSeat(); break;
            case PedState.Sit_Sitting: sit(); break;
            case PedState.Sit_SittingDown or PedState.Sit_StandingUp: break;
            default: doRandomPedWander(); break;
        }

        timeUntilNextSpecial -= Time.Delta;
        bool isFree = state == PedState.Normal && ai._ragdoll.isOnFeet && !hasPendingActionAndMustReact();
        if (isFree && timeUntilNextSpecial < 0) tryToStartSpecial();
        return false;
    }

    public void setPedTarget(SceneObject go)
    {
        target = go;
        ai.SetDestinationSafe(go.Position);
    }

    /// <summary>Who sits stands up for it first.</summary>
    public void simpleStartActionForced(PedAction act)
    {
        if (!ai || !ai.bIsAlive) return;
        removePhoneVisual();
        if (!isOnSeat) ai.simpleStartActionForced(act);
        else
        {
            nextActionPending = act;
            if (state == PedState.Sit_Sitting) forceSitterStandUp();
        }
    }

    public void startPendingActionIfRequired()
    {
        if (hasPendingActionAndMustReact()) simpleStartActionForced(nextActionPending);
    }

    public override bool onSoundEvent(AITargetBase src, SceneObject where, SoundEventType type)
    {
        ai.markAsHeardPlayerShot();
        if (isPolice()) WantedLevel.onPlayerShotSeenByPolice(ai, src, where, type);
        var act = isPolice() ? PedAction.Attack : answerToShot(Vector3.Distance(ai.Object.Position, where.Position));
        var partner = getTalkPartnerAI();
        if (partner && partner.letsShoot(src)) partner = null;
        ai.setMyEnemy(src);
        if (partner) partner.setMyEnemy(src);
        simpleStartActionForced(act);
        if (partner) talkPartner.simpleStartActionForced(partner.isPolice() ? PedAction.Attack : act);
        return true;
    }

    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt)
    {
        var act = isPolice() ? PedAction.Attack : VxThirdPersonAI.drawPedAction();
        var partner = getTalkPartnerAI();
        warn(ai, attacker);
        if (partner)
        {
            warn(partner, attacker);
            talkPartner.simpleStartActionForced(act);
        }
        alertNearbyPedsAboutAttack(skip: partner, attacker);
        simpleStartActionForced(act);
    }

    /// <summary>A car may have run him over, which cuts short what he played and makes him forget where he was going.</summary>
    public override void onRagdollGetUpEntirelyFinished()
    {
        switch (state)
        {
            case PedState.Talk_Talking: state = PedState.Talk_Approach; break;
            case PedState.Sit_Sitting: state = PedState.Normal; break;
            case PedState.Sit_SittingDown or PedState.Sit_StandingUp: return;
            case PedState.Phone_Start or PedState.Phone_Loop or PedState.Phone_Stop: endPhoneCall(); break;
        }
        if (state == PedState.Sit_WalkingToSit && tgBench) ai.SetDestinationSafe(tgBench.getEntryPointPos());
        else if (target) setPedTarget(target);
    }

    void doRandomPedWander()
    {
        if (!target || ai.hasAgentReachedTarget()) findNextNodeFarFromCurrent();
        rotateTorsoTowardsMovingDirection();
    }

    /// <summary>Without nodes he stands where he is.</summary>
    void findNextNodeFarFromCurrent()
    {
        Component next = ai.isInsideRealInterior() ? ai.currentInterior.getRandomWanderNode()
            : PedsManager.Singleton ? PedsManager.Singleton.findNodeAcrossTown(ai.Object.Position) : null;
        if (next) setPedTarget(next.Object);
    }

    void tryToStartSpecial()
    {
        switch (Rng.Range(0, 6))
        {
            case 0: startTorsoPhone(); break;
            case 1 or 2: tryToStartTalk(); break;
            default: tryToStartGoToBenchAndSit(); break;
        }
        timeUntilNextSpecial = TriesAgainAfter;
    }

    void endSpecial() => (state, timeUntilNextSpecial) = (PedState.Normal, RestsAfterSpecial);

    void goForPlayer()
    {
        ai.markAsHeardPlayerShot();
        ai.setMyEnemy(MovementControllerTarnwick.Singleton);
        simpleStartActionForced(PedAction.Attack);
    }

    PedAction answerToShot(float distance)
    {
        var act = Rng.Range(0, 100) > 50 && distance < SurrendersWithin ? PedAction.HandsUpAndStand : PedAction.Flee;
        // To him the phone in his hand is no gun.
        return ai.hasGun() && !ai.hasWeapon(ItemType.WP_MobilePhone) && Rng.Range(0, 100) > 50 ? PedAction.Attack : act;
    }

    void alertNearbyPedsAboutAttack(AITargetBase skip, AITargetBase attacker)
    {
        foreach (var near in AITargetBase.getAllInRadius(ai.Object.Position, AlarmRadius))
        {
            if (near is not VxThirdPersonAI other || other == skip || other == ai || other.letsShoot(attacker)) continue;
            warn(other, attacker);
            (other.getTopBeh() as VxBehaviourPed)?.simpleStartActionForced(PedAction.Random);
        }
    }

    /// <summary>Before he is told what to do: he can neither fight nobody nor run from him.</summary>
    void warn(VxThirdPersonAI person, AITargetBase attacker)
    {
        person.takeEnemyIfNone(attacker);
        ai.shareMyEnemyWithIfNeeded(person);
    }
}
