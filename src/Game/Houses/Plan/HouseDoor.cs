using System.Numerics;

namespace Pellan.Game;

/// <summary>Below a <see cref="House"/>: the floor of a doorway.</summary>
public class HouseDoor : Component
{
    /// <summary>Four corners, relative to the object; a square metre unless given.</summary>
    public Vector3[] nodes;

    public override void OnFirstFrame()
    {
        var corners = getWorldNodes();
        for (int i = 0; i < corners.Length; i++)
            DebugLines.Show(corners[i], corners[(i + 1) % corners.Length], new(0.5f, 0.5f, 0.5f), float.MaxValue);
    }

    public void allocNodesIfNeeded() => nodes ??= [new(-0.5f, 0, -0.5f), new(0.5f, 0, -0.5f), new(0.5f, 0, 0.5f), new(-0.5f, 0, 0.5f)];

    public Vector3[] getWorldNodes()
    {
        allocNodesIfNeeded();
        return Array.ConvertAll(nodes, Object.Point);
    }
}
