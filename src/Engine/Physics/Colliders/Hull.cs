using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>The outermost points of meshes: few enough for quick collision tests, shared by all copies.</summary>
static class Hull
{
    const int Directions = 64, MostSizes = 8;

    sealed record Known(int Version, Vector3[] Points, Dictionary<Vector3, PointCloudShape> Shapes);

    static readonly ConditionalWeakTable<Mesh, Known> known = [];

    /// <summary>To weigh a new shape takes a millisecond, so copies of the same size share theirs too.</summary>
    public static PointCloudShape Of(Mesh mesh, Vector3 scale)
    {
        if (!known.TryGetValue(mesh, out var hull) || hull.Version != mesh.Version)
            known.AddOrUpdate(mesh, hull = new(mesh.Version, Outermost(mesh.Positions), []));
        var size = Vector3.Round(scale * 10_000);           // the scale of what has changed its parent is a hair off
        if (hull.Shapes.TryGetValue(size, out var shape)) return shape;
        if (hull.Shapes.Count == MostSizes) hull.Shapes.Clear();
        return hull.Shapes[size] = new(Scaled(hull.Points, scale));
    }

    static JVector[] Scaled(Vector3[] points, Vector3 scale) => Array.ConvertAll(points, x => (JVector)(x * scale));

    /// <summary>The furthest point in each of many directions, spread evenly over the sphere, and along the axes.</summary>
    static Vector3[] Outermost(Vector3[] points)
    {
        var found = new HashSet<Vector3>();
        for (int i = 0; i < Directions; i++)
        {
            float y = 1 - (2 * i + 1f) / Directions, around = i * 2.3999632f, r = MathF.Sqrt(1 - y * y);
            found.Add(Furthest(points, new(MathF.Cos(around) * r, y, MathF.Sin(around) * r)));
        }
        foreach (int x in (ReadOnlySpan<int>)[-1, 1])
            foreach (int y in (ReadOnlySpan<int>)[-1, 1])
                foreach (int z in (ReadOnlySpan<int>)[-1, 1]) found.Add(Furthest(points, new(x, y, z)));
        return [.. found];
    }

    static Vector3 Furthest(Vector3[] points, Vector3 direction)
    {
        var best = points[0];
        foreach (var p in points)
            if (Vector3.Dot(p, direction) > Vector3.Dot(best, direction)) best = p;
        return best;
    }
}
