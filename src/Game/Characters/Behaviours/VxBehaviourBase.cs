using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What a character is about to do. Characters keep a stack of these; the top one acts and is told what happens to him.
/// Holds the steps that most of them share.
/// </summary>
public abstract class VxBehaviourBase
{
    public const float AimedWellEnough = 15;            // degrees
    const float SightLasts = 0.5f, ShotIsRemembered = 15;           // seconds

    public VxThirdPersonAI ai;
    /// <summary>Shows developers where he goes.</summary>
    public bool bDebugDrawOrder;

    /// <summary>Metres above the goal at which the developers' line bends.</summary>
    protected float tgUpOfs = 1;

    /// <summary>Each frame while it is the top. True ends it.</summary>
    public virtual bool updateBehaviour() => false;
    /// <summary>The same after the animation, when bones can be bent.</summary>
    public virtual bool lateUpdateBehaviour() => false;

    // With any of these four anywhere on his stack he holds his weapon ready.
    public virtual bool isAttack() => false;
    public virtual bool isInspect() => false;
    public virtual bool isArena() => false;
    public virtual bool isAimAt() => false;

    /// <summary>False: neither enemies nor noises take him away from it. It does its own fighting, or none.</summary>
    public virtual bool canAddBehaviourOnTopOfThat() => true;
    public virtual bool canBeAliveRagdolled() => true;
    public virtual bool canBeAutoAimTarget() => true;
    public virtual bool canBeRevivedByMedkit() => false;
    public virtual RootMoveMode getRootMoveEnabled() => RootMoveMode.Disabled;
    public virtual int getAreaMask() => NavDistanceUtil.MASK_ALL;

    public virtual void onBehaviourAdded() { }
    /// <summary>Not when it ends itself.</summary>
    public virtual void onBehaviourRemoved() { }
    /// <summary>Another one is about to cover it.</summary>
    public virtual void onTransitionTo(VxBehaviourBase b) { }
    /// <summary>True when it has dealt with the noise; otherwise he may go and look.</summary>
    public virtual bool onSoundEvent(AITargetBase src, SceneObject where, SoundEventType type) => false;
    public virtual void onApplyDamage(int f, AITargetBase attacker, DamageType dt) { }
    public virtual void onAliveRagdolled(AITargetBase attacker, SceneObject go, BulletScript bs, int baseDamage) { }
    public virtual void onRagdollGetUpEntirelyFinished() { }
    public virtual void onCarCollisionEvent(CarCollisionEvent eType, VehiclePartType part, Contact cc, AITargetBase attacker) { }
    public virtual void onKilled(AITargetBase atker) { }
    public virtual void onRevived(AITargetBase medic) { }
    public virtual void onRespawned() { }
    public virtual void doBehaviourRevive() { }
    public virtual void onTorsoAnimDone(string animName) { }
    public virtual void onFullBodyAnimDone(string animName) { }
    public virtual void debugDrawOnce() { }

    public override string ToString() => GetType().Name;
    public bool isActiveTopBehaviour() => ai && ai.getTopBeh() == this;

    /// <summary>At his enemy; without one who lives he looks where he goes.</summary>
    public void doSimpleAimAndShoot()
    {
        if (!hasLivingEnemy()) rotateTorsoTowardsMovingDirection();
        else if (ai.aimTowards(ai.myEnemy.getHeadPosOrOrigin()) < AimedWellEnough) shootIfEnemyInSight();
    }

    public void doSimpleWalkingTorso() => doSimpleAimAndShoot();

    /// <summary>While he stands, towards a shot that he has heard lately.</summary>
    public void rotateTorsoTowardsMovingDirection()
    {
        var velocity = ai.nma.Velocity;
        if (velocity.LengthSquared() >= 1e-7f) turnAlong(velocity);
        else if (ai.timeSinceLastHeardShot < ShotIsRemembered) rotateTorsoTowardsLastHeardDirection();
    }

    public void rotateTorsoTowardsLastHeardDirection()
    {
        ai.rotateTowards(ai.lastHeardShotAt, 1);
        DebugLines.Show(ai.lastHeardShotAt, ai.getEyes(), Color.Yellow, 5);
    }

    /// <summary>He makes way when the other comes back to him: he may stand in the only door.</summary>
    public void simpleFollowLeader(AITargetBase tg, float followDist)
    {
        const float InHisWay = 0.9f, StepBack = 2;          // metres
        var way = tg ? (ai.Object.Position - tg.Object.Position).Flat() : default;
        if (tg && Vector3.Distance(ai.getHeadPosOrOrigin(), tg.getHeadPosOrOrigin()) > followDist) ai.SetDestinationSafe(tg.Object.Position);
        else if (tg && way.Length() < InHisWay) ai.SetDestinationSafe(ai.Object.Position + way.Normalized() * StepBack);
        else ai.StopSafe();
        doSimpleAimAndShoot();
    }

    /// <summary>Grenades are for enemies in vehicles, and even then one time in ten.</summary>
    public bool canDoNowGrenadeThrow() => ai.myEnemy.isInVehicle() && ai.timeUntilNextGrenadeThrow <= 0 && !ai.bThrowingGrenade
        && ai.hasGrenadesAmmoLeft() && ai.tryToFindGrenadeTemplate() && Rng.Range(0, 10) == 1 && ai.canThrowSafely();

    public void debugDrawGoingTo(Vector3 ddpos)
    {
        if (!DebugLines.On) return;
        var above = ddpos + Vector3.UnitY * tgUpOfs;
        DebugLines.Show(ai.getChestPosOrOrigin(), above, Color.Green);
        DebugLines.Show(above, ddpos, Color.Green);
    }

    /// <summary>He remembers his enemy beyond that one's death, and must not stand guard over the body.</summary>
    protected bool hasLivingEnemy() => ai.myEnemy && ai.myEnemy.isAround;
    protected bool isEnemyInSight() => ai.timeSinceSeenEnemy < SightLasts && ai.myEnemy.isAround;
    protected void turnAlong(Vector3 direction) => ai.rotateTowards(ai.Object.Position + direction.Normalized() * 10, 1);

    /// <summary>Draws any camp spot while he has none, and forgets it once he is there.</summary>
    protected void strollTo(ref CampSpot spot)
    {
        if (!spot && (spot = CampSpot.getRandom_ignoreUsersField())) ai.SetDestinationSafe(spot.Object.Position);
        if (!ai.hasAgentReachedTarget()) return;
        ai.StopSafe();
        spot = null;
    }

    protected void shootIfEnemyInSight()
    {
        if (!isEnemyInSight()) return;
        if (canDoNowGrenadeThrow()) ai.bWantsGrenade = true;
        else ai.bWantsFire = true;
    }
}
