using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>
/// Follows a ray through the library's tree of boxes, the nearer box first. Most rays start among somebody's hit boxes and
/// meet nothing, so what counts is the price of one box: here it is three axes at once, without a division or a branch.
/// </summary>
ref struct RayWalk(DynamicTree tree, Vector3 from, Vector3 way, float length)
{
    const float Missed = float.PositiveInfinity, NearlyLevel = 1e-20f;

    readonly ReadOnlySpan<DynamicTree.Node> nodes = tree.Nodes;
    readonly Vector3 perMetre = Vector3.One / Vector3.CopySign(Vector3.Max(Vector3.Abs(way), new(NearlyLevel)), way);

    public IDynamicTreeProxy Entry;
    public JVector Normal;
    public float Distance = Math.Min(length, float.MaxValue);

    /// <summary>Finds the nearest among the wanted entries.</summary>
    public bool Run(DynamicTree.RayCastFilterPre wants)
    {
        if (tree.Root >= 0) Visit(tree.Root, wants);
        return Entry != null;
    }

    void Visit(int index, DynamicTree.RayCastFilterPre wants)
    {
        while (!nodes[index].IsLeaf)
        {
            var (near, far) = (nodes[index].Left, nodes[index].Right);
            var (nearAt, farAt) = (Enters(near), Enters(far));
            if (farAt <= nearAt) (near, far, nearAt, farAt) = (far, near, farAt, nearAt);
            if (nearAt > Distance) return;
            index = near;
            if (farAt > Distance) continue;
            Visit(near, wants);
            if (farAt > Distance) return;
            index = far;
        }
        var entry = nodes[index].Proxy;
        if (!wants(entry) || entry is not IRayCastable shape || !shape.RayCast(from, way, out var normal, out float distance)) return;
        if (distance < Distance && Physics.IsHit(entry, distance)) (Entry, Normal, Distance) = (entry, normal, distance);
    }

    /// <summary>Metres to a node's box; 0 from within it.</summary>
    readonly float Enters(int index)
    {
        ref readonly var box = ref nodes[index].ExpandedBox;
        Vector3 low = ((Vector3)box.Min - from) * perMetre, high = ((Vector3)box.Max - from) * perMetre;
        Vector3 first = Vector3.MinNative(low, high), last = Vector3.MaxNative(low, high);
        float enters = float.MaxNative(float.MaxNative(first.X, first.Y), float.MaxNative(first.Z, 0));
        return enters <= float.MinNative(float.MinNative(last.X, last.Y), last.Z) ? enters : Missed;
    }
}
