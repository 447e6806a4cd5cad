/*
 * Runs a person from creation to removal and holds his health. OnFrame advances his clocks, lets
 * the top behaviour decide and then animates him; OnLateFrame sets the agent's speed from what was
 * decided and does the late aiming. startHealth is the full measure and curHealth what is left;
 * damage lowers the latter, and restoreHealth fills it up for a respawn or a revival. Both frame
 * methods stand still while the game is paused or the player has no place yet.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A person controlled by the computer. The top of his stack of behaviours decides what he wants; this class turns that into steps,
/// shots and blows, and takes the hits. Here are his life cycle and health; the other files are named after what they add.
/// </summary>
[Needs<Animator>, Needs<NavAgent>, Needs<VxThirdPersonControl>, Needs<VxRagdoll>]
public partial class VxThirdPersonAI : AITargetBaseExt
{
    const int FramesBetweenDespawnTests = 16;
    const float HealthBarHeight = 1, HealthBarScale = 0.6f, LabelHeight = 3;

    /// <summary>His full health is drawn from this up to the next.</summary>
    public int startHealthMin = 25;
    public int startHealthMax = 100;
    /// <summary>The square of the distance from the player beyond which he vanishes; never at 0 and below.</summary>
    public float autoRemoveIfDistToPlayerSQGreaterThan = -1;

    [NotStored] public Animator an;
    [NotStored] public VxRagdoll _ragdoll;
    [NotStored] public VxThirdPersonControl _tps;
    [NotStored, Operation] public int startHealth, curHealth;
    [NotStored] public float timeSinceSpawned, timeSpentDead;
    /// <summary>He first shoots from where he stands, and closes in later.</summary>
    [NotStored] public bool stat_dontWalkFirstTowardsEnemy;
    [NotStored] public FlankType flank;
    /// <summary>The job that he belongs to.</summary>
    [NotStored] public IVehicleMissionPedEvents missionEventsListener;
    [NotStored] public HealthBar3DCanvas healthBar;
    [NotStored] public Arrow3DCanvas arrow3D;
    [NotStored] public SceneObject lastSpawnPos;
    /// <summary>Whose seats he may take.</summary>
    [NotStored] public Interior currentInterior;

    SceneObject _throwingHand;
    int prvRemoveIfDistToPlayerGreaterCounter;

    static bool mustWait => PauseState.bPaused || MapDef.isPlayerUnplacedSafe();

    public override void OnCreate()
    {
        timeUntilNextGrenadeThrow = Rng.Range(0, 15);
        (an, _ragdoll, _tps, nma) = (Get<Animator>(), Get<VxRagdoll>(), Get<VxThirdPersonControl>(), Get<NavAgent>());
        // Both get the same number, so he starts with a full bar.
        startHealth = curHealth = Rng.Range(startHealthMin, startHealthMax);
        if (an) findBones();
        stat_timeToStartFollowingEscaper = Rng.Range(1f, 15f);
        stat_stopApproachingDist = Rng.Range(10f, 50f);
        stat_dontWalkFirstTowardsEnemy = Rng.Range(0, 100) > 50;
        base.OnCreate();
        // The frame methods use these components without a test, so he must not run if one is
        // missing.
        if (!an || !_ragdoll || !_tps || !nma) Enabled = false;         // the content check names what is missing
    }

    public override void OnFirstFrame() => detachUnlessPassenger();

    public override void OnFrame()
    {
        // Nothing moves on here, not even the clocks, so no delay runs out during a pause.
        if (mustWait || MapDef.isWarmupWalkingPauseSafe()) return;
        // The clocks go first, so that behaviours decide on this frame's times.
        countTime(Time.Delta);
        updateFallingFromAbove();
        if (bIsAlive)
        {
            doFindEnemyInFOVIfNeeded(1);
            openDoorAhead();
        }
        // The dead have their behaviour updated too; they only stop looking for enemies and
        // opening doors.
        updateTopBehaviour();
        // The wait stands still while he wants to throw or is throwing.
        if (!bThrowingGrenade && !bWantsGrenade) timeUntilNextGrenadeThrow -= Time.Delta;
        considerMeleeBlock();
        despawnIfFarFromPlayer();
        animate();
        bWantsFire = false;             // only now: what a behaviour wishes late in a frame is served in the next
    }

    public override void OnLateFrame()
    {
        if (mustWait)
        {
            // The agent walks by itself, so a skipped frame would not hold it. Its path is kept,
            // and the speed set below lets him go on after the pause.
            nma.Speed = 0;
            return;
        }
        endForcedTorsoNone();
        // Set afresh each frame: 0 during a move of the whole body, 4.5 if he runs and may,
        // otherwise 1.25.
        nma.Speed = getAgentSpeed();
        placeHealthBar();
        lateUpdateTopBehaviour();
        straightenMummyHead();
        aimLate();
    }

    /// <summary>Otherwise his legs would carry him on to where he last wanted to go.</summary>
    public override void OnDisable()
    {
        if (nma) nma.Speed = 0;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        destroyArrow3D();
        // Bar and arrow are objects of their own and would stay behind without him.
        if (healthBar) Destroy(healthBar.Object);
        removeAllBehaviours();
        if (Exists(missionEventsListener)) missionEventsListener.onPedDestroyed(this);
    }

    public override void OnTriggerBegin(Collider other)
    {
        var trigger = other.Get<TriggerBase>();
        if (trigger) trigger.onAIEnter(this);
    }

    public override void OnTriggerEnd(Collider other)
    {
        var trigger = other ? other.Get<TriggerBase>() : null;
        if (trigger) trigger.onAIExit(this);
    }

    /// <summary>
    /// This goes by the number, bIsAlive by the flag that die and restoreHealth set. setHealth
    /// changes only the number: at 0 this answers false, but die has not run.
    /// </summary>
    public bool isAlive() => curHealth > 0;
    public void setHealth(int health) => curHealth = health;
    /// <summary>
    /// It must be above 0, since refreshHealthBar divides by it. What he has left does not change.
    /// </summary>
    public void setStartHealth(int health) => startHealth = health;
    public bool isPolice() => team == AI_Team.Police;
    /// <summary>Officers take no notice of his shots while the player does their work. Being hit is another matter.</summary>
    public bool letsShoot(AITargetBase shooter) =>
        isPolice() && isPlayerSafe(shooter) && VehicleMissionsController.isPlayerAuthorizedToShootInOpenSpaceSafe();
    public bool isInsideRealInterior() => currentInterior && !currentInterior.isFakeInteriorForOutside();

    /// <summary>He keeps his behaviours, his kills and his deaths.</summary>
    public void respawnAtSpawn(SceneObject sp)
    {
        Object.SetPose(sp.Position, sp.Rotation);
        // His death switched the agent off, so it has to be on again before it is moved and given
        // orders.
        nma.Enabled = true;
        nma.Warp(sp.Position);
        // His own place as the goal replaces the one he had before he died.
        SetDestinationSafe(sp.Position);
        StopSafe();
        myEnemy = null;
        timeSinceSetEnemy = timeSinceSeenEnemy = LongAgo;
        restoreHealth();
        // While he lay dead lieDown went on counting, and with that sum he would rise at once from
        // his next fall.
        timeSpentRagdolled = 0;
        _ragdoll.setUp();
        _tps.renewWeapon();
        // Told last, when health, body and weapon are ready again.
        getTopBeh()?.onRespawned();
    }

    public void respawnAtRandomSpawnOfType(SpawnType t)
    {
        var points = Spawn.getSpawnsByType(t);
        var free = points?.FindAll(x => !x.isTakenByPlayer());
        // If every point is taken he gets one of them all the same: with one of three taken he has
        // two to choose from, with all taken three. Without any he stays where he is.
        var point = Rng.Pick(free is { Count: > 0 } ? free : points);
        if (point) respawnAtSpawn(point.Object);
    }

    public void rememberLastSpawnPos(SceneObject t) => lastSpawnPos = t;

    public void respawnAtLastSpawnPos()
    {
        if (lastSpawnPos) respawnAtSpawn(lastSpawnPos);
    }

    public void allocHealthBar3D()
    {
        if (!healthBar && Settings.getShowHealthBars() != 0) healthBar = HealthBar3DAsset.getInstance();
        refreshHealthBar();
    }

    public void refreshHealthBar()
    {
        // The cast keeps this from being a division of whole numbers, in which 30 of 60 would give
        // 0 and not 0.5.
        if (healthBar) healthBar.setFrac((float)curHealth / startHealth);
    }

    /// <summary>A label above him.</summary>
    public void setupTargetArrow(string lab)
    {
        // The arrow is made once; later calls change only its text.
        if (!arrow3D)
        {
            arrow3D = AssetRef_Canvas3DArrow.getInstanceSafe();
            if (!arrow3D) return;
            (arrow3D.keepAbove, arrow3D.upOfs) = (getChestPosOrOriginTransform(), LabelHeight);
        }
        arrow3D.setText(lab);
    }

    public void destroyArrow3D()
    {
        if (arrow3D) Destroy(arrow3D.Object);
    }

    /// <summary>
    /// The caller squares the distance: 2500 for 50 m.
    /// </summary>
    public void setAutoRemoveIfDistToPlayerSQGreaterThan(float square) => autoRemoveIfDistToPlayerSQGreaterThan = square;
    public bool canBeDespawnedAutomatically() => !Exists(missionEventsListener) || missionEventsListener.canBeDespawned(this);
    public override void disableForScreenshot() => Enabled = _tps.Enabled = an.Enabled = false;

    /// <summary>
    /// The 999999 without a player would exceed a limit such as 2500, so despawnIfFarFromPlayer
    /// asks for the player separately.
    /// </summary>
    public float calcDistSquareToPlayer()
    {
        var player = MovementControllerTarnwick.Singleton;
        return player ? Vector3.DistanceSquared(player.Object.Position, Object.Position) : 999999;
    }

    /// <summary>
    /// Every other team counts, friendly ones as well.
    /// </summary>
    public static bool isAnyAliveOfNotTeamWithinRange(Vector3 position, AI_Team team, float dst)
    {
        foreach (var x in ai_targets)
            if (x.bIsAlive && x.team != team && Vector3.DistanceSquared(x.Object.Position, position) < dst * dst) return true;
        return false;
    }

    void findBones()
    {
        (tag_head, tag_chest, tag_spine) = (an.Bone(HumanBone.Head), an.Bone(HumanBone.Chest), an.Bone(HumanBone.Spine));
        _throwingHand = an.Bone(HumanBone.LeftHand);
    }

    void countTime(float dt)
    {
        if (!bIsAlive) timeSpentDead += dt;
        timeSinceLastHitByCar += dt;
        timeSinceSpawned += dt;
        timeSinceLastHeardShot += dt;
        if (!bPlayingOnce && delayBeforeNextPlayAnimOnce >= 0) delayBeforeNextPlayAnimOnce -= dt;
        // Such countdowns stop just below zero: 0.01 less a frame of 0.02 is -0.01, and there it
        // stays.
        if (timeUntilNextPlayerMeleeDmg >= 0) timeUntilNextPlayerMeleeDmg -= dt;
        timeSinceSetEnemy += dt;
        timeSinceSeenEnemy += dt;
        timeSinceEnemyChange += dt;
        timeSinceLastAttack += dt;
    }

    /// <summary>
    /// Flag and number are set together, because some code asks for one and some for the other.
    /// </summary>
    void restoreHealth()
    {
        (bIsAlive, curHealth) = (true, startHealth);
        refreshHealthBar();
        DynamicCrosshairController.forceRefreshSafe();
    }

    void despawnIfFarFromPlayer()
    {
        if (isInVehicle() || autoRemoveIfDistToPlayerSQGreaterThan <= 0) return;
        // The first 15 calls return here and the 16th measures. In a vehicle the count stands
        // still.
        if (++prvRemoveIfDistToPlayerGreaterCounter < FramesBetweenDespawnTests) return;
        prvRemoveIfDistToPlayerGreaterCounter = 0;
        if (MovementControllerTarnwick.Singleton && calcDistSquareToPlayer() > autoRemoveIfDistToPlayerSQGreaterThan) Destroy(Object);
    }

    void placeHealthBar()
    {
        if (!healthBar) return;
        // It follows the spine, so it sinks with him when he falls, and stays upright above him.
        healthBar.Object.Position = (tag_spine ? tag_spine : Object).Position + Vector3.UnitY * HealthBarHeight;
        healthBar.Object.LocalScale = new(HealthBarScale);
    }
}
