/*
 * Fights a duel in which the drawn style decides, once a frame in lateUpdateBehaviour, whether he
 * charges, goes to the centre or alternates between distance and attack. restartMeleeArenaBeh
 * draws the style when the behaviour is added and at each respawn. Damage may raise
 * bStopStandingNow, which ends WaitAtCenter and WaitAtSpawn through startRandomChargeAttackMode.
 */
namespace Pellan.Game;

public enum Melee1vs1Style { JustChargeAtEnemy, WaitAtCenter, WaitAtSpawn, FleeFromEnemy, KeepDistanceAndAttackFromTimeToTime }

/// <summary>The opponent in a duel. Each round he fights in another style.</summary>
public class VxBehaviourAttackMelee1vs1 : VxBehaviourAttack
{
    const float KeptDistance = 4;

    public Melee1vs1Style style;

    bool bRunToCenter, bStopStandingNow;
    float timeSpentAtArenaCenter, timeToLeaveCenter, keepDistTimeLeft, keepDist_DoAttack_TimeLeft;

    public override void onBehaviourAdded() => restartMeleeArenaBeh();
    public override void onRespawned() => restartMeleeArenaBeh();
    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt) => bStopStandingNow |= Rng.Range(0, 100) > 25;
    /// <summary>
    /// The inherited version calls lateUpdateBehaviour, which would run the timers here twice a
    /// frame.
    /// </summary>
    public override bool updateBehaviour() => false;

    public override bool lateUpdateBehaviour()
    {
        if (!canFight()) return false;
        switch (style)
        {
            case Melee1vs1Style.JustChargeAtEnemy: simpleBehAttack_Melee(); break;
            case Melee1vs1Style.WaitAtCenter: waitAtCenter(); break;
            case Melee1vs1Style.FleeFromEnemy: simpleBehKeepDistToEnemy(Time.Delta, KeptDistance); break;
            case Melee1vs1Style.KeepDistanceAndAttackFromTimeToTime: comeAndGo(); break;
            case Melee1vs1Style.WaitAtSpawn:
                simpleBehAttack_Melee();
                if (bStopStandingNow) startRandomChargeAttackMode();
                break;
        }
        return false;
    }

    public void restartMeleeArenaBeh()
    {
        style = Rng.Range(0, 7) switch
        {
            0 => Melee1vs1Style.WaitAtSpawn,
            1 or 2 => Melee1vs1Style.WaitAtCenter,
            6 => Melee1vs1Style.JustChargeAtEnemy,
            _ => Melee1vs1Style.KeepDistanceAndAttackFromTimeToTime,
        };
        bRunToCenter = Rng.Range(0, 100) > 25;
        // Called through base, since the override in this class would lead back here without end.
        base.onBehaviourAdded();
        timeToLeaveCenter = Rng.Range(2f, 15f);
    }

    public void startRandomChargeAttackMode() =>
        style = Rng.Range(0, 100) > 50 ? Melee1vs1Style.KeepDistanceAndAttackFromTimeToTime : Melee1vs1Style.JustChargeAtEnemy;

    void waitAtCenter()
    {
        var center = ArenaCenterMarkerSingleton.Singleton;
        ai.bRunning = bRunToCenter;
        if (center) ai.SetDestinationSafe(center.Object.Position);
        aimAndDoMeleeAttackIfEnemyNear();
        // Time counts only while he is at his goal: with 5 drawn, he leaves after just over five
        // seconds there, however long the way took.
        if (bStopStandingNow || ai.hasAgentReachedTarget() && (timeSpentAtArenaCenter += Time.Delta) > timeToLeaveCenter)
            startRandomChargeAttackMode();
    }

    void comeAndGo()
    {
        // Both timers start at 0, so the first frame takes the lower branch, drops
        // keepDistTimeLeft below 0 and draws an attack time; he charges from the next frame on.
        // Each timer that runs out draws the other.
        if (keepDist_DoAttack_TimeLeft > 0)
        {
            if ((keepDist_DoAttack_TimeLeft -= Time.Delta) < 0) keepDistTimeLeft = Rng.Range(3, 10);
            simpleBehAttack_Melee();
        }
        else
        {
            if ((keepDistTimeLeft -= Time.Delta) < 0) keepDist_DoAttack_TimeLeft = Rng.Range(2, 6);
            simpleBehKeepDistToEnemy(Time.Delta, KeptDistance);
        }
    }
}
