namespace Pellan.Game;

/// <summary>What comes after the last node. Both loops go on at the first.</summary>
public enum PatrolBehaviour { CloseLoop, PingPong, StopForeverAtEnd }

/// <summary>The way of a patrol: its children are the nodes, in their order.</summary>
public class PatrolPath : Component
{
    public PatrolBehaviour type;

    /// <summary>The first one for any number past the end; null on a path without nodes.</summary>
    public SceneObject getNode(int index)
    {
        var nodes = Object.Children;
        if (nodes.Count > 0) return nodes[index < nodes.Count ? index : 0];
        Log.Warning($"PatrolPath[{Name}] has no nodes");
        return null;
    }

    public List<SceneObject> getNodes() => [.. Object.Children];
}
