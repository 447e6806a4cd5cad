using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What all computer-controlled combatants share: the current enemy, a blow, and the way to their navigation agent.
/// How they see and choose an enemy is in AITargetBaseExt.Sight.cs.
/// </summary>
public abstract partial class AITargetBaseExt : AITargetBase
{
    const float NearerToSwitch = 2;             // metres
    const float FacingToHit = 0.75f;            // cosine
    const float LandedSpeed = 0.1f, LandedAfter = 0.25f;
    protected const float LongAgo = 999;

    public CharType charType;
    /// <summary>Metres that a blow reaches.</summary>
    public float meleeRange = 2.5f;
    /// <summary>Once he has seen the player, the level's hiding places are gone.</summary>
    public bool bRemoveAllNotargetTriggersOnFirstPlayerSeen;

    [NotStored, Operation] public AITargetBase myEnemy;
    [NotStored] public NavAgent nma;
    [NotStored] public bool bHasEverHeardPlayerShot, bWasEverHurtByPlayer, bAlreadySeenPlayer;
    [NotStored] public float timeSinceSetEnemy = LongAgo, timeSinceSeenEnemy = LongAgo;
    [NotStored] public Vector3 lastSeenEnemyPosition;
    [NotStored] public bool bSet_lastSeenEnemyPosition;
    /// <summary>Seconds without sight of his enemy until he goes to look for him.</summary>
    [NotStored] public float stat_timeToStartFollowingEscaper = 10;
    /// <summary>The square of the distance at which he stops closing in.</summary>
    [NotStored] public float stat_stopApproachingDist = 20;
    [NotStored] public bool bFallingFromAbove;

    Body rb;
    float fallingTime, zeroVelTime;
    Action meleeHit;

    public override void OnCreate()
    {
        base.OnCreate();
        mask_canSeeRay = Layers.Mask(maskStrings_canSeeRay);
        recalcFovDot();
    }

    public virtual void updateCanSeeOpenDoorsInternal() { }
    public virtual void addBehaviourAttackIfNeeded() { }

    public override float getTimeSinceSeenEnemy() => timeSinceSeenEnemy;
    public void markAsHurtByPlayer() => bWasEverHurtByPlayer = true;

    public void markAsHeardPlayerShot()
    {
        if (!CurrentProjectName.toleratesShots()) bHasEverHeardPlayerShot = true;
    }

    /// <summary>Null leaves him without one. The dead neither take nor become enemies.</summary>
    public void setMyEnemy(AITargetBase newEnemy)
    {
        if (!bIsAlive || newEnemy == this || newEnemy && !newEnemy.bIsAlive) return;
        if (newEnemy != myEnemy) timeSinceEnemyChange = 0;
        myEnemy = newEnemy;
        if (isPlayerSafe(newEnemy) && !bAlreadySeenPlayer)
        {
            bAlreadySeenPlayer = true;
            if (bRemoveAllNotargetTriggersOnFirstPlayerSeen) TriggerPlayerNoTarget.removeAllNoTargets();
            AIAlarmManager.onPlayerSeenFirstTimeSafe(this);
        }
        timeSinceSetEnemy = 0;
        addBehaviourAttackIfNeeded();
    }

    public override void switchMyEnemyToIfNearer(AITargetBase attacker)
    {
        if (attacker && (!myEnemy || distanceTo(myEnemy) > distanceTo(attacker) + NearerToSwitch)) setMyEnemy(attacker);
    }

    /// <summary>As if he had seen the player a moment ago.</summary>
    public override void alertAboutPlayer()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player) return;
        setMyEnemy(player);
        timeSinceSeenEnemy = 1;
        rememberWhereEnemyIs(player);
    }

    public override void stopAttackingPlayer()
    {
        bHasEverHeardPlayerShot = bWasEverHurtByPlayer = false;
        if (isPlayerSafe(myEnemy)) myEnemy = null;
    }

    /// <summary>The blow that has just begun lands after so many seconds.</summary>
    public void invokeDoMeleeDamage(float dt) => After(dt, meleeHit ??= doMeleeDamageAgaintMyEnemy);

    public void doMeleeDamageAgaintMyEnemy()
    {
        if (!bIsAlive || !myEnemy) return;
        var enemy = myEnemy;
        if (Rng.Percent(25)) enemy.switchMyEnemyToIfNearer(this);
        var way = enemy.Object.Position - Object.Position;
        if (Vector3.Dot(way.Flat().Normalized(), Object.Forward) <= FacingToHit || way.Length() >= meleeRange) return;
        enemy.onMeleeHit(meleeDamage(), null, this, DamageType.Biting);
        if (enemy is MovementControllerTarnwick player) player.stat_meleeHitsTaken++;
    }

    public void StopSafe()
    {
        if (findAgent() && nma.OnMesh) nma.Stop();
    }

    /// <summary>At once, when its legs do not move any more.</summary>
    protected void standStill()
    {
        StopSafe();
        nma.Velocity = Vector3.Zero;
    }

    public void SetDestinationSafe(Vector3 v)
    {
        if (!findAgent() || !nma.OnMesh) return;
        nma.Resume();
        nma.PreferredAreas = this is VxThirdPersonAI ai && ai.isTopBehaviourPed() ? NavDistanceUtil.MASK_PEDWALK : NavDistanceUtil.MASK_ALL;
        if (Vector3.DistanceSquared(nma.Destination, v) >= 0.01f * 0.01f) nma.Destination = v;
    }

    public override void setPosition(Vector3 p, bool dropToFloor)
    {
        const float Above = 0.05f;          // a ray that began in the very face of a roof could miss it
        if (dropToFloor && Physics.Ray(p + Vector3.UnitY * Above, -Vector3.UnitY, out var floor, 5 + Above, Layers.Default))
            p = floor.Point;
        Object.Position = p;
        if (findAgent()) nma.Warp(p);
    }

    /// <summary>He appeared in the air: a body carries him down, and he walks once it rests.</summary>
    public override void setupFallFromAbove()
    {
        disableAgent();
        bFallingFromAbove = true;
        rb = Object.GetOrAdd<Body>();
        rb.FreezeRotation = true;
    }

    public void updateFallingFromAbove()
    {
        if (!bFallingFromAbove) return;
        fallingTime += Time.Delta;
        zeroVelTime = rb.Velocity.Length() < LandedSpeed ? zeroVelTime + Time.Delta : 0;
        if (zeroVelTime <= LandedAfter || fallingTime <= LandedAfter) return;
        bFallingFromAbove = false;
        if (findAgent()) nma.Enabled = bIsAlive && !isRagdolled();
        Destroy(rb);
    }

    /// <summary>Others may ask for it before this component's own creation.</summary>
    protected bool findAgent() => nma || (nma = Get<NavAgent>());

    protected void disableAgent()
    {
        if (findAgent()) nma.Enabled = false;
    }

    protected float distanceTo(AITargetBase other) => Vector3.Distance(Object.Position, other.Object.Position);

    void rememberWhereEnemyIs(AITargetBase enemy) => (lastSeenEnemyPosition, bSet_lastSeenEnemyPosition) = (enemy.Object.Position, true);

    static int meleeDamage() => !CurrentProjectName.isSwordEdition() ? 10
        : Settings.isDifficultyEasy() ? 16 : Settings.isDifficultyMedium() ? 33 : 43;
}
