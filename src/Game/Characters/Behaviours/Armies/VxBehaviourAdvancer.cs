namespace Pellan.Game;

/// <summary>A comrade at the front. He runs to the node that he is given and fights from there, or follows the player.</summary>
public class VxBehaviourAdvancer : VxBehaviourBase
{
    public AdvancerNode target;
    /// <summary>Seconds since he got there.</summary>
    public float campTimeSpent;
    public float followDist = Rng.Range(2f, 6f);
    /// <summary>Metres within which an enemy makes him stop on his way and fight.</summary>
    public float myStopWhenEnemyWithinDist = Rng.Range(5f, 20f);
    /// <summary>What is left of such a stop.</summary>
    public float restTime;

    public override bool isAttack() => true;
    public override bool canAddBehaviourOnTopOfThat() => false;

    public override void onKilled(AITargetBase atker) => leaveNode();

    /// <summary>Another one may hold his node by now.</summary>
    public override void onRevived(AITargetBase medic)
    {
        if (target && AdvancerController.Singleton.getNearestToPlayer() is [var free, ..]) setTarget(free);
    }

    public override bool updateBehaviour()
    {
        ai.detachUnlessPassenger();
        ai.bRunning = true;
        if (ai.flank == FlankType.FollowPlayer) doAdvancer_FollowPlayer();
        else doAdvancer_Flanking();
        return false;
    }

    public void setTarget(AdvancerNode advancerNode)
    {
        leaveNode();
        (target, advancerNode.user, campTimeSpent) = (advancerNode, ai, 0);
    }

    public void doAdvancer_FollowPlayer() => simpleFollowLeader(MovementControllerTarnwick.Singleton, followDist);

    public void doAdvancer_Flanking()
    {
        if (restTime > 0)
        {
            restTime -= Time.Delta;
            doSimpleAimAndShoot();
            ai.StopSafe();
            return;
        }
        if (!target) return;
        ai.SetDestinationSafe(target.Object.Position);
        if (ai.hasAgentReachedTarget()) holdNode();
        else
        {
            if (isEnemyClose()) restTime = Rng.Range(2f, 5f);
            doSimpleWalkingTorso();
        }
    }

    bool isEnemyClose() => hasLivingEnemy() && ai.calcDistToMyEnemy() < myStopWhenEnemyWithinDist;

    void holdNode()
    {
        if (ai.myEnemy) doSimpleAimAndShoot();
        else rotateTorsoTowardsLastHeardDirection();
        campTimeSpent += Time.Delta;
    }

    void leaveNode()
    {
        if (target && target.user == ai) target.user = null;
    }
}
