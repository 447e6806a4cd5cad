/*
 * Chooses between idling, chasing and roaming each frame in updateBehaviour. The first chase sets
 * bHadEnemy for good, so he roams instead of idling once an enemy is gone. These steps replace the
 * inherited gun and melee ones, and lateUpdateBehaviour is emptied so that those don't run as
 * well.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Idles until he has an enemy, chases him, and roams once he is gone.</summary>
public class VxBehaviourZombie : VxBehaviourAttack
{
    static readonly string[] anims = ["zombie_idle_pain", "zombie_idle", "zombie_idle_2", "zombie_scratch_idle"];

    bool bAnimDirty = true, bPlayingIdle, bHadEnemy;
    int idleStyle;
    float timeBeforeNextFire;

    public override bool isInspect() => true;
    public override bool canAddBehaviourOnTopOfThat() => false;
    public override void onBehaviourAdded() => idleStyle = Rng.Range(0, anims.Length);
    /// <summary>
    /// The end of the idle animation makes idle() play the same one again, but no longer once he
    /// has had an enemy.
    /// </summary>
    public override void onFullBodyAnimDone(string animName) => bAnimDirty |= !bHadEnemy;
    public override bool lateUpdateBehaviour() => false;

    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt)
    {
        if (ai.myEnemy) ai.switchMyEnemyToIfNearer(attacker);
    }

    public override bool updateBehaviour()
    {
        if (!ai.bIsAlive) return false;
        if (ai.myEnemy) chase(ai.myEnemy.Object.Position);
        else if (bHadEnemy) roam();
        else idle();
        return false;
    }

    void idle()
    {
        ai.StopSafe();
        if (!bAnimDirty) return;
        (bAnimDirty, bPlayingIdle) = (false, true);
        ai.playFullBody(anims[idleStyle], false);
    }

    void roam()
    {
        if (!ai.hasAgentReachedTarget()) return;
        var direction = (Rng.OnUnitSphere.Flat() + Vector3.UnitX * Rng.Range(-0.1f, 0.1f)).Normalized();
        ai.SetDestinationSafe(ai.Object.Position + direction * Rng.Range(1f, 10f));
    }

    void chase(Vector3 enemy)
    {
        bHadEnemy = true;
        if (bPlayingIdle)
        {
            bPlayingIdle = false;
            ai.stopFullBody();
            ai.forceSetState(ai.getDefaultStateName());
        }
        ai.rotateTowards(enemy, 1);
        ai.closeIn(StopsBeforeEnemy);
        // Height counts a quarter: an enemy 1.5 m ahead and 4 m higher gives about 1.8, still
        // within the StrikeReach of 2.
        var way = (enemy - ai.Object.Position) * new Vector3(1, 0.25f, 1);
        // Written on every chasing frame, false included, so a strike isn't held through the pause
        // drawn below. That pause runs down only while he chases.
        ai.bWantsFire = way.Length() < StrikeReach && timeBeforeNextFire < 0;
        if (ai.bWantsFire) timeBeforeNextFire = Rng.Range(0.25f, 1.5f);
        if (timeBeforeNextFire >= 0) timeBeforeNextFire -= Time.Delta;
    }
}
