namespace Pellan.Game;

/// <summary>A point of the pavements that passers-by walk to.</summary>
public class PedNode : Component
{
    /// <summary>The nodes that can be walked to from here. Name an edge at one of its ends; the other learns of it.</summary>
    public List<PedNode> connectedTo = [];

    /// <summary>The last search that came by.</summary>
    [NotStored] public int visitedCount;
    [NotStored] public float score;

    public override void OnCreate() => connectedTo.ForEach(other => other.connectedTo.AddUnique(this));

    public void connectTo(PedNode other)
    {
        if (other == this) return;
        connectedTo.AddUnique(other);
        other.connectedTo.AddUnique(this);
    }
}
