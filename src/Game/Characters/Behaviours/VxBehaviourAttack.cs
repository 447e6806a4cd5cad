using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Fights his enemy on foot: closes in, shoots or strikes, and goes to look for him once he is out of sight for long.
/// Its step runs twice a frame, so that his turning is twice as quick and his waiting half as long.
/// </summary>
public class VxBehaviourAttack : VxBehaviourBase
{
    protected const float StrikeReach = 2, StopsBeforeEnemy = 1;
    const float BeforeVehicle = 14, StepBack = 2;               // metres

    /// <summary>Until he stops shooting from where he stands.</summary>
    public float standTimeLeft;
    public float keepDistRefreshTimeLeft;
    /// <summary>He is only brave against an unarmed enemy.</summary>
    public bool bFleeWhenPlayerDrawsGun;

    public override bool isAttack() => true;

    public void beginAnew() => (standTimeLeft, keepDistRefreshTimeLeft, bFleeWhenPlayerDrawsGun, bDebugDrawOrder) = (0, 0, false, false);

    public override void onBehaviourAdded()
    {
        if (ai.stat_dontWalkFirstTowardsEnemy) standTimeLeft = Rng.Range(5f, 15f);
    }

    public override bool updateBehaviour() => lateUpdateBehaviour();

    public override bool lateUpdateBehaviour()
    {
        if (ai.timeSinceSeenEnemy > ai.stat_timeToStartFollowingEscaper && ai.bSet_lastSeenEnemyPosition)
        {
            ai.addInspectBehaviourToTop(ai.lastSeenEnemyPosition);
            return true;
        }
        if (!canFight()) return false;
        if (bFleeWhenPlayerDrawsGun && ai.myEnemy.hasGun())
        {
            ai.forceAddFleeBehaviourIgnoringLimits();
            return true;
        }
        if (ai.hasGun()) simpleBehAttack_Gun();
        else simpleBehAttack_Melee();
        return false;
    }

    public void simpleBehAttack_Gun()
    {
        ai.bRunning = true;
        bool stands = standTimeLeft > 0;
        if (stands) standTimeLeft -= Time.Delta;
        if (isTooNearVehicle()) drawBack();
        else if (stands || isNearEnough()) ai.holdPlace();
        else ai.gatherAt(ai.myEnemy.Object.Position);
        var head = ai.myEnemy.getHeadPosOrOrigin();
        float off = ai.rotateTowards(head, 1);
        ai.pointWeaponAt(head);
        if (off < AimedWellEnough) shootIfEnemyInSight();
    }

    public void simpleBehAttack_Melee()
    {
        ai.bRunning = true;
        ai.closeIn(StopsBeforeEnemy);
        aimAndDoMeleeAttackIfEnemyNear();
    }

    public void aimAndDoMeleeAttackIfEnemyNear()
    {
        float off = ai.aimTowards(ai.myEnemy.getHeadPosOrOrigin());
        if (squareToEnemy() < StrikeReach * StrikeReach && off < 45 && isEnemyInSight()) ai.bWantsFire = true;
    }

    /// <summary>Closes in or backs off. He makes up his mind only a few times a second.</summary>
    public void simpleBehKeepDistToEnemy(float dt, float wantedDist)
    {
        if (keepDistRefreshTimeLeft > 0)
        {
            keepDistRefreshTimeLeft -= dt;
            return;
        }
        keepDistRefreshTimeLeft = Rng.Range(0.25f, 1);
        var way = wayToEnemy();
        float tooNear = wantedDist - way.Length();
        runAndStrike(tooNear < 0 ? ai.myEnemy.Object.Position - way.Normalized() * wantedDist : findRetreat(tooNear, 0.75f, 0.2f));
    }

    public void simpleBehFleeFromEnemy(float dt, float maxFleeDist) => runAndStrike(findRetreat(maxFleeDist, 0.25f, 0));

    protected bool canFight() => ai.nma.Enabled && ai.myEnemy;

    /// <summary>
    /// Each stops at another distance from a vehicle: one shell would kill the heap that gathers there. Those with grenades stand in
    /// front, since nobody throws over his comrades.
    /// </summary>
    float distanceToVehicle => BeforeVehicle + (ai.hasGrenadesAmmoLeft() ? 0.1f : 0.3f) * ai.stat_stopApproachingDist;

    /// <summary>Nobody throws a grenade at it while he stands there.</summary>
    bool isTooNearVehicle() => ai.myEnemy.isInVehicle() && ai.calcDistToMyEnemy() < distanceToVehicle - StepBack && isLineFree();

    /// <summary>A few metres at a time: on a slope or beside a rock no straight way leads all the distance back.</summary>
    void drawBack() => simpleBehKeepDistToEnemy(Time.Delta, ai.calcDistToMyEnemy() + StepBack);

    bool isNearEnough() => (ai.myEnemy.isInVehicle()
        ? ai.calcDistToMyEnemy() <= distanceToVehicle + ai.getBrakingDistance()
        : squareToEnemy() <= ai.stat_stopApproachingDist) && isLineFree();

    /// <summary>On the other side of a tent's wall he is near, and yet neither sees nor hits his enemy.</summary>
    bool isLineFree() => !Physics.Line(ai.getHeadPosOrOrigin(), ai.myEnemy.getHeadPosOrOrigin(), out _, Layers.Default);

    float squareToEnemy() => Vector3.DistanceSquared(ai.Object.Position, ai.myEnemy.Object.Position);
    Vector3 wayToEnemy() => (ai.myEnemy.Object.Position - ai.Object.Position).Flat();

    void runAndStrike(Vector3 goal)
    {
        ai.bRunning = true;
        ai.SetDestinationSafe(goal);
        ai.nma.StoppingDistance = StopsBeforeEnemy;
        aimAndDoMeleeAttackIfEnemyNear();
    }

    /// <summary>The farthest place behind him that he reaches with hardly a detour; where he stands when he is cornered.</summary>
    Vector3 findRetreat(float distance, float leastShare, float detour)
    {
        Vector3 here = ai.Object.Position, ahead = wayToEnemy().Normalized(), side = Vector3.Cross(ahead, Vector3.UnitY);
        for (float share = 1; share >= leastShare; share -= 0.25f)
        {
            float reach = distance * share;
            foreach (float aside in (ReadOnlySpan<float>)[0.45f, -0.25f, 0])
            {
                var behind = here - (ahead + side * aside).Normalized() * reach;
                if (Navigation.Nearest(behind, reach, out var place, NavDistanceUtil.MASK_COMMON)
                    && NavDistanceUtil.GetNavDist(here, place) <= reach + detour) return place;
            }
        }
        return here;
    }
}
