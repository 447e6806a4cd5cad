namespace Pellan.Game;

/// <summary>The defender of a trench runs to his camp and holds it until he is killed.</summary>
public class VxBehaviourFrontline : VxBehaviourBase
{
    const float ShotHoldsHisEyes = 30;          // seconds

    public FrontLineCamp target;

    public override bool isAttack() => true;
    public override bool canAddBehaviourOnTopOfThat() => false;

    public override void onKilled(AITargetBase atker)
    {
        if (target) target.user = null;
    }

    public override bool lateUpdateBehaviour()
    {
        if (!target) return false;          // a script may have removed the trench
        ai.detachUnlessPassenger();
        ai.bRunning = true;
        ai.SetDestinationSafe(target.Object.Position);
        if (!ai.hasAgentReachedTarget()) doSimpleWalkingTorso();
        else if (hasLivingEnemy()) doSimpleAimAndShoot();
        else if (ai.timeSinceLastHeardShot < ShotHoldsHisEyes) rotateTorsoTowardsLastHeardDirection();
        else ai.rotateTowards(target.Object.Position + target.Object.Forward * 100, 1);
        return false;
    }
}
