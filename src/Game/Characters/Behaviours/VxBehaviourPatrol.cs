namespace Pellan.Game;

/// <summary>Walks from one node to the next, and waits at those that a trigger holds.</summary>
public class VxBehaviourPatrol : VxBehaviourBase
{
    public PatrolBehaviour patrolMode;
    public List<SceneObject> nodes = [];
    public int curNode;
    /// <summary>Metres from a node at which it counts as reached.</summary>
    public float stoppingDistance;
    public PatrolNode reachedNode;

    public override bool updateBehaviour()
    {
        if (nodes.Count == 0)
        {
            ai.StopSafe();
            return true;
        }
        if (reachedNode && reachedNode.waitForTriggerOnce)
        {
            turnAlong(reachedNode.Object.Forward);
            ai.StopSafe();
        }
        else if (nodes[curNode]) walkTo(nodes[curNode]);
        else takeNextNode();
        return false;
    }

    void walkTo(SceneObject node)
    {
        doSimpleWalkingTorso();
        ai.bRunning = false;
        ai.nma.StoppingDistance = stoppingDistance;
        ai.SetDestinationSafe(node.Position);
        if (!ai.hasAgentReachedTarget()) return;
        reachedNode = node.Get<PatrolNode>();
        if (patrolMode != PatrolBehaviour.StopForeverAtEnd || curNode < nodes.Count - 1) takeNextNode();
        else if (!hasLivingEnemy()) turnAlong(node.Forward);
    }

    void takeNextNode() => curNode = (curNode + 1) % nodes.Count;
}
