namespace Pellan.Game;

/// <summary>Sends a character on patrol.</summary>
public class SetAIPatrol : AISetUp
{
    const float StoppingDistanceOnPath = 2;

    public PatrolBehaviour patrolMode;
    public List<SceneObject> nodes = [];
    /// <summary>When there are no nodes.</summary>
    public PatrolPath path;

    /// <summary>After something else, such as a look into a noise, has kept him from it.</summary>
    [Operation] public void sendAgain() => applyTo(Get<VxThirdPersonAI>());

    protected override void applyTo(VxThirdPersonAI ai)
    {
        if (nodes.Count > 0) ai.startPatrol(nodes, patrolMode);
        else ai.startPatrol(path, patrolMode, StoppingDistanceOnPath);
    }
}
