using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>Partial: the way ends as near to the goal as one can get. Invalid: start or goal are not near the mesh.</summary>
public enum NavPathStatus { Complete, Partial, Invalid }

/// <summary>A way over the navigation mesh. Keep one and have it filled again: that allocates nothing.</summary>
public sealed class NavPath
{
    static readonly List<NavPolygon> way = new(128);

    readonly List<Vector3> corners = [];

    public NavPathStatus Status { get; private set; } = NavPathStatus.Invalid;

    /// <summary>The start, each bend and the end, all on the ground.</summary>
    public ReadOnlySpan<Vector3> Corners => CollectionsMarshal.AsSpan(corners);

    /// <summary>Along straight lines from corner to corner.</summary>
    public float Length => TautLine.Length(corners);

    public void Clear()
    {
        corners.Clear();
        Status = NavPathStatus.Invalid;
    }

    internal bool Find(NavMesh mesh, Vector3 from, Vector3 to, int areas)
    {
        Clear();
        NavPlace start = mesh.Under(from, Navigation.Near, areas), goal = mesh.Under(to, Navigation.Near, areas);
        if (!start.Exists || !goal.Exists) return false;
        var end = WaySearch.Find(mesh, start, goal, areas, way);
        TautLine.Pull(way, start.At, end.At, areas, corners);
        Status = end == goal ? NavPathStatus.Complete : NavPathStatus.Partial;
        return true;
    }
}
