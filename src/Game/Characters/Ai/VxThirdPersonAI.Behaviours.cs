/*
 * Keeps the list of behaviours that decide what the character does, and the ways to put one on it.
 * Everything enters through addBehaviour: the register methods first take out what is there of the
 * same kind, while the force and start methods simply push another. updateTopBehaviour and
 * lateUpdateTopBehaviour run the last entry and drop it when it answers true. After a behaviour is
 * added or ends, refreshAgent fits the navigation agent to the one now on top. Noises, open doors
 * and alarmed friends lead to an inspection, which the top behaviour can refuse.
 */
using System.Numerics;

namespace Pellan.Game;

// The stack of behaviours. Only the top one acts and hears of events; when it ends, the one below goes on where it was.
public partial class VxThirdPersonAI
{
    static readonly Type[] squadOrders = [typeof(VxBehaviourFollowLeader), typeof(VxBehaviourStayHere), typeof(VxBehaviourGoToPosAndStay)];

    /// <summary>The first noise that he goes after takes the level's hiding places away.</summary>
    public bool bRemoveAllNotargetTriggersOnFirstInspectSound;

    /// <summary>The top is the last.</summary>
    [NotStored] public readonly List<VxBehaviourBase> behs = [];
    /// <summary>
    /// This and the time below are set by onSoundEvent for every type of sound that passes its
    /// first check, not for shots alone.
    /// </summary>
    [NotStored] public Vector3 lastHeardShotAt;
    [NotStored] public float timeSinceLastHeardShot = LongAgo;

    readonly VxBehaviourAttack ownAttack = new();           // in a long fight he takes it up again and again
    bool bFirstInspectSound = true;

    public VxBehaviourBase getTopBeh() => behs.Count > 0 ? behs[^1] : null;
    public override string getTopBehName() => getTopBeh()?.GetType().Name ?? "no_behs";

    /// <summary>
    /// With an empty stack these questions get a fixed answer: yes to the first three, and
    /// RootMoveMode.Disabled for the fourth.
    /// </summary>
    public bool canAddAnyNewBeh() => getTopBeh()?.canAddBehaviourOnTopOfThat() ?? true;
    public override bool canBeAutoAimTarget() => getTopBeh()?.canBeAutoAimTarget() ?? true;
    public bool canBeAliveRagdolled() => getTopBeh()?.canBeAliveRagdolled() ?? true;
    public RootMoveMode getRootMoveEnabled() => getTopBeh()?.getRootMoveEnabled() ?? RootMoveMode.Disabled;
    public bool isTopBehaviourPed() => getTopBeh() is VxBehaviourPed;

    /// <summary>
    /// These search the whole stack, so an attack that is covered by another behaviour still
    /// counts.
    /// </summary>
    public bool hasAnyAttackBeh() => behs.Exists(static b => b.isAttack());
    public bool hasAnyInspectBeh() => behs.Exists(static b => b.isInspect());
    public bool hasAnyArenaBeh() => behs.Exists(static b => b.isArena());
    public bool isRoaming() => behs.Exists(static b => b is VxBehaviourAllVersusPlayer);
    public bool hasAnyAimAtBeh() => behs.Exists(static b => b.isAimAt());
    public VxBehaviourInspectSound findInspectSoundBeh() => (VxBehaviourInspectSound)behs.Find(static b => b is VxBehaviourInspectSound);

    /// <summary>The one way onto the stack. It never refuses.</summary>
    public void addBehaviour(VxBehaviourBase b)
    {
        // Set before any hook runs, as onBehaviourAdded may already need its owner.
        b.ai = this;
        getTopBeh()?.onTransitionTo(b);
        behs.Add(b);
        // Called when b is already on the stack, so it may push another from here; refreshAgent
        // then reads whatever has ended up on top.
        b.onBehaviourAdded();
        refreshAgent();
    }

    /// <summary>Of exactly this class: derived ones stay.</summary>
    public void removeBehavioursOfType(Type type)
    {
        int before = behs.Count;
        for (int i = 0; i < behs.Count; i++)
            if (behs[i].GetType() == type) takeOff(i--);
        if (behs.Count < before) refreshAgent();
    }

    /// <summary>Leaves exactly one of a kind, on top: the one that stood highest, with all that it remembers, or a new one.</summary>
    public T register<T>() where T : VxBehaviourBase, new()
    {
        // Runs from bottom to top, so the last match wins: with Wander, StayHere a, Attack,
        // StayHere b, registering StayHere leaves Wander, Attack, b. Unlike
        // removeBehavioursOfType, the test takes in derived classes. The kept one hears
        // onBehaviourRemoved and then onBehaviourAdded.
        T kept = null;
        for (int i = 0; i < behs.Count; i++)
            if (behs[i] is T) kept = (T)takeOff(i--);
        kept ??= new T();
        addBehaviour(kept);
        return kept;
    }

    public VxBehaviourPed registerPedBeh() => register<VxBehaviourPed>();
    public VxBehaviourPedDriver registerPedDriverBeh() => register<VxBehaviourPedDriver>();
    public VxBehaviourArena registerArenaBeh() => register<VxBehaviourArena>();
    public VxBehaviourSick registerSickBeh() => register<VxBehaviourSick>();
    public VxBehaviourTaxiClient registerTaxiClientBeh() => register<VxBehaviourTaxiClient>();
    public VxBehaviourFollowLeader registerFollowLeaderBeh() => register<VxBehaviourFollowLeader>();
    public VxBehaviourStayHere registerStayHereBeh() => register<VxBehaviourStayHere>();
    public VxBehaviourStayHere registerBehaviourStayHere() => registerStayHereBeh();
    public VxBehaviourGoToPosAndStay registerGoToPosAndStay() => register<VxBehaviourGoToPosAndStay>();
    public VxBehaviourTDM registerBehaviourTDM() => register<VxBehaviourTDM>();
    public VxBehaviourSniperGameEnemy registerBehaviourSniperGame() => register<VxBehaviourSniperGameEnemy>();
    public VxBehaviourPickupWeaponFromGround registerBehaviourPickupWeaponFromGround() => register<VxBehaviourPickupWeaponFromGround>();
    public VxBehaviourHostageVillain registerBehaviourHostageVillain() => register<VxBehaviourHostageVillain>();
    public VxBehaviourHostageVictim registerBehaviourHostageVictim() => register<VxBehaviourHostageVictim>();
    public VxBehaviourBanditRunAway registerBanditRunAwayBeh() => register<VxBehaviourBanditRunAway>();
    public VxBehaviourAnimalRider registerAnimalRiderBeh() => register<VxBehaviourAnimalRider>();
    public VxBehaviourWander registerBehaviourWander() => register<VxBehaviourWander>();
    public VxBehaviourAllVersusPlayer registerBehaviourAllVersusPlayer() => register<VxBehaviourAllVersusPlayer>();
    public VxBehaviourZombie registerZombieBeh() => register<VxBehaviourZombie>();

    /// <summary>Null while the top lets nothing cover it.</summary>
    public VxBehaviourAimAt registerAimAtBeh() => canAddAnyNewBeh() ? register<VxBehaviourAimAt>() : null;

    /// <inheritdoc cref="registerAimAtBeh"/>
    public VxBehaviourInspectSound registerInspectSoundBeh()
    {
        if (!canAddAnyNewBeh()) return null;
        if (bFirstInspectSound && bRemoveAllNotargetTriggersOnFirstInspectSound) TriggerPlayerNoTarget.removeAllNoTargets();
        // A refused inspection returns earlier and does not use up the first one. An accepted one
        // does, even while the switch is off, so turning the switch on afterwards has no effect
        // for this character.
        bFirstInspectSound = false;
        return register<VxBehaviourInspectSound>();
    }

    public override VxBehaviourPed addBehaviourPed(bool bDebugDrawOrder) => marked(registerPedBeh(), bDebugDrawOrder);
    public override VxBehaviourSick addBehaviourSick(bool bDebugDrawOrder) => marked(registerSickBeh(), bDebugDrawOrder);
    public VxBehaviourTaxiClient addBehaviourTaxiClient(bool bDebugDrawOrder) => marked(registerTaxiClientBeh(), bDebugDrawOrder);
    public VxBehaviourBanditRunAway addBehaviourBanditRunAway(bool bDebugDrawOrder) => marked(registerBanditRunAwayBeh(), bDebugDrawOrder);
    public override void addBehaviourPedDriver(bool bDebugDrawOrder) => marked(registerPedDriverBeh(), bDebugDrawOrder);
    public override void addBehaviourAnimalRider(bool bDebugDrawOrder) => marked(registerAnimalRiderBeh(), bDebugDrawOrder);
    /// <summary>
    /// When the top refuses, registerAimAtBeh gives null and no target is set.
    /// </summary>
    public void addAimAtBehaviorToTop(SceneObject aimAtTarget) => registerAimAtBeh()?.target = aimAtTarget;
    public void addInspectBehaviourToTop(Vector3 pos) => registerInspectSoundBeh()?.pos = pos;
    public void addArenaBehaviourToTop() => registerArenaBeh();

    // Orders to a team mate. Each takes the place of the other two.
    public override void addBehaviourFollowPlayer(bool bDebugDrawOrder) => marked(alone(registerFollowLeaderBeh()), bDebugDrawOrder);
    public override void addBehaviourStayHere(bool bDebugDrawOrder) => marked(alone(registerStayHereBeh()), bDebugDrawOrder);
    public override void addBehaviourGoToPos(Vector3 p, bool bDebugDrawOrder) =>
        marked(alone(registerGoToPosAndStay()), bDebugDrawOrder).targetPos = p;

    /// <summary>
    /// Pushes a new patrol each time without looking for one already on the stack, so an earlier
    /// patrol stays beneath it.
    /// </summary>
    public void startPatrol(PatrolPath nodes, PatrolBehaviour patrolMode, float stoppingDistance)
    {
        if (!nodes) Log.Info("StartPatrol: null nodes");
        else addBehaviour(new VxBehaviourPatrol { nodes = nodes.getNodes(), patrolMode = patrolMode, stoppingDistance = stoppingDistance });
    }

    public void startPatrol(List<SceneObject> nodes, PatrolBehaviour patrolMode)
    {
        if (nodes == null) Log.Info("StartPatrol: null nodes");
        else addBehaviour(new VxBehaviourPatrol { nodes = nodes, patrolMode = patrolMode });
    }

    public void warpAndStartPatrol(PatrolPath nodes, PatrolBehaviour patrolMode, float stoppingDistance)
    {
        if (!nodes)
        {
            Log.Info("warpAndStartPatrol: null nodes");
            return;
        }
        var first = nodes.getNode(0);
        // An absent first node only skips the warp; the patrol still starts. The move comes before
        // the push, so the behaviour's first hook already finds him at the new position.
        if (first) setPosition(first.Position, true);
        startPatrol(nodes, patrolMode, stoppingDistance);
    }

    public void startIdleAnim(string s) => addBehaviour(new VxBehaviourIdleAnim { animName = s });

    public void startFakeStatue(string anim, float alertDistance) =>
        addBehaviour(new VxBehaviourFakeStatue { animName = anim, alertDistance = alertDistance });

    /// <summary>
    /// Works only while the statue is on top; covered by another behaviour, it is not woken.
    /// </summary>
    public override void wakeStatue() => (getTopBeh() as VxBehaviourFakeStatue)?.disableStatueBehaviour();

    public VxBehaviourAttack forceAddAttackBehaviourIgnoringLimits() => force<VxBehaviourAttack>();
    public void forceAddFleeBehaviourIgnoringLimits() => force<VxBehaviourFlee>();
    public void forceAddSurrenderHandsUpBehaviourIgnoringLimits() => force<VxBehaviourSurrenderHandsUp>();

    /// <summary>Only for a passer-by who goes about his business.</summary>
    public void simpleStartActionForced(PedAction act)
    {
        if (!isTopBehaviourPed()) return;
        stopPlayOnce();
        // Settled before the branches, so a draw goes through the same checks as an order: 20
        // means flight, 60 hands up, and 80 attack, which without an enemy turns into flight.
        if (act == PedAction.Random) act = drawPedAction();
        if (act == PedAction.HandsUpAndStand) forceAddSurrenderHandsUpBehaviourIgnoringLimits();
        else if (act == PedAction.Attack && myEnemy) forceAddAttackBehaviourIgnoringLimits();
        else forceAddFleeBehaviourIgnoringLimits();
    }

    public static PedAction drawPedAction() =>
        Rng.Range(0, 100) switch { < 50 => PedAction.Flee, < 75 => PedAction.HandsUpAndStand, _ => PedAction.Attack };

    public void setupSittingNow(Hint_Bench target, float startingSitTimeValue) => target.setupSittingPedNow(this, startingSitTimeValue);

    public override void addBehaviourAttackIfNeeded()
    {
        // ownAttack is a single object, so this must be settled before beginAnew: an attack still
        // on the stack must not be reset or pushed a second time.
        if (bDisabledAI || !canAddAnyNewBeh() || hasAnyAttackBeh()) return;
        ownAttack.beginAnew();
        force(ownAttack);
    }

    public override void addInspectIfNotAlert(Vector3 at)
    {
        if (!bDisabledAI && !hasAnyAttackBeh() && !hasAnyInspectBeh()) addInspectBehaviourToTop(at);
    }

    public override void onSoundEvent(AITargetBase source, SceneObject where, SoundEventType type)
    {
        if (!bIsAlive || bDisabledAI || letsShoot(source)) return;
        (lastHeardShotAt, timeSinceLastHeardShot) = (where.Position, 0);
        // The place is already noted, so the behaviour can read lastHeardShotAt. With an empty
        // stack, or a top that answers false, he goes to look, unless there is an attack anywhere
        // on the stack.
        bool handled = getTopBeh()?.onSoundEvent(source, where, type) ?? false;
        if (!handled && !hasAnyAttackBeh()) addInspectBehaviourToTop(lastHeardShotAt);
    }

    public override void updateCanSeeOpenDoorsInternal()
    {
        // With an enemy he ignores doors. The search stops at the first open door that he sees, so
        // one call asks for at most one inspection.
        if (myEnemy || !AIAttentionObjects.Singleton) return;
        foreach (var door in AIAttentionObjects.Singleton.shouldBeClosed)
            if (door && !door.isClosed() && checkCanSeeSpecificDoor(door)) return;
    }

    public override void forceUpdateCanSeeOpenDoor(InteractionableFurnitureBase door)
    {
        if (myEnemy) return;
        setupVariablesForCanSee();
        checkCanSeeSpecificDoor(door);
    }

    /// <summary>When he sees the door he goes to have a look.</summary>
    public bool checkCanSeeSpecificDoor(InteractionableFurnitureBase door)
    {
        if (!canSee(door.Object)) return false;
        addInspectBehaviourToTop(door.Object.Position);
        // True says only that he sees the door; the top may still have refused the inspection.
        return true;
    }

    // A behaviour that ends itself is not told so, and need not be the top any more: it may have pushed its successor.
    void updateTopBehaviour()
    {
        noticeEndOfClosingIn();
        (nma.KeepsApart, waits) = (0, false);
        // KeepsApart and waits have just been reset, so a behaviour that wants them must set them
        // again in each update.
        var top = getTopBeh();
        if (top != null && top.updateBehaviour()) end(top);
    }

    void lateUpdateTopBehaviour()
    {
        var top = getTopBeh();
        if (top != null && top.lateUpdateBehaviour()) end(top);
    }

    void end(VxBehaviourBase behaviour)
    {
        behs.Remove(behaviour);
        refreshAgent();
    }

    static T marked<T>(T order, bool bDebugDrawOrder) where T : VxBehaviourBase
    {
        order.bDebugDrawOrder = bDebugDrawOrder;
        return order;
    }

    /// <summary>
    /// Called with the order already on the stack; skipping its own type is what keeps it there. An
    /// order to stay, for example, removes VxBehaviourFollowLeader and VxBehaviourGoToPosAndStay.
    /// </summary>
    T alone<T>(T order) where T : VxBehaviourBase
    {
        foreach (var kind in squadOrders)
            if (kind != typeof(T)) removeBehavioursOfType(kind);
        return order;
    }

    /// <summary>A new one on top of whatever he does; he stops for it.</summary>
    T force<T>() where T : VxBehaviourBase, new() => force(new T());

    /// <summary>
    /// Does not ask canAddAnyNewBeh; a caller that wants the top's refusal respected, such as
    /// addBehaviourAttackIfNeeded, checks first.
    /// </summary>
    T force<T>(T behaviour) where T : VxBehaviourBase
    {
        addBehaviour(behaviour);
        StopSafe();
        return behaviour;
    }

    VxBehaviourBase takeOff(int index)
    {
        var behaviour = behs[index];
        // The hook runs while the behaviour is still listed, and must leave the positions in the
        // stack alone, since index is used again right after. Refitting the agent is left to the
        // callers.
        behaviour.onBehaviourRemoved();
        behs.RemoveAt(index);
        return behaviour;
    }

    /// <summary>
    /// Goes from the bottom up and tells each one. The agent is not refitted, because with no top
    /// there is no area mask to take.
    /// </summary>
    void removeAllBehaviours()
    {
        while (behs.Count > 0) takeOff(0);
    }

    void refreshAgent()
    {
        // Without a top or an agent there is nothing to fit, so a behaviour can be pushed before
        // the agent is there.
        if (behs.Count == 0 || !findAgent()) return;
        nma.Areas = behs[^1].getAreaMask();
        stopAsUsual();
    }
}
