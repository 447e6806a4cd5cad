using System.Numerics;

namespace Pellan.Game;

// The line as a closed outline: what lies inside, its shape, its middle and its bounds.
public partial class Polyline
{
    const int Tries = 50;

    /// <summary>A corner that turns less than this, for each metre of its sides, is straight.</summary>
    const float Straight = 1e-5f;

    /// <summary>Seen from above.</summary>
    public bool localContainsPointXZ(Vector3 point)
    {
        bool inside = false;
        for (int i = 0, j = nodes.Count - 1; i < nodes.Count; j = i++)
        {
            Vector3 a = nodes[i], b = nodes[j];
            if (a.Z > point.Z != b.Z > point.Z && point.X - a.X < (b.X - a.X) * (point.Z - a.Z) / (b.Z - a.Z)) inside = !inside;
        }
        return inside;
    }

    public bool isInsideXZ(float x, float z) => isInsideXZ(new Vector3(x, 0, z));
    public bool isInsideXZ(Vector3 v) => localContainsPointXZ(Object.InversePoint(v));

    /// <summary>On the ground plane of the object. An outline without area answers its middle.</summary>
    public Vector3 getRandomLocalPointInsideXZ()
    {
        var bounds = getLocalBounds();
        for (int i = 0; i < Tries; i++)
        {
            float x = Rng.Range(bounds.Min.X, bounds.Max.X), z = Rng.Range(bounds.Min.Z, bounds.Max.Z);
            if (localContainsPointXZ(new(x, 0, z))) return new(x, 0, z);
        }
        return calcLocalCenter();
    }

    public Vector3 getRandomWorldPointInsideXZ() => Object.Point(getRandomLocalPointInsideXZ());

    public bool isConvex()
    {
        determineAxes(out int axis0, out int axis1);
        bool left = false, right = false;
        for (int i = 0; i < nodes.Count; i++)
        {
            Vector3 a = nodes[i], b = nodes[(i + 1) % nodes.Count], c = nodes[(i + 2) % nodes.Count];
            float turn = CrossProductLength(a[axis0], a[axis1], b[axis0], b[axis1], c[axis0], c[axis1]);
            if (MathF.Abs(turn) <= Straight * (Vector3.Distance(a, b) + Vector3.Distance(b, c))) continue;
            left |= turn < 0;
            right |= turn > 0;
        }
        return !(left && right);
    }

    /// <summary>The plane that the outline lies in.</summary>
    public void determineAxes(out int axis0, out int axis1)
    {
        bool variesX = varies(0);
        axis0 = variesX ? 0 : 1;
        axis1 = variesX && varies(1) ? 1 : 2;

        bool varies(int axis)
        {
            for (int i = 1; i < nodes.Count; i++)
                if (MathF.Abs(nodes[i][axis] - nodes[i - 1][axis]) > 0.001f) return true;
            return false;
        }
    }

    public static float CrossProductLength(float Ax, float Ay, float Bx, float By, float Cx, float Cy) =>
        (Ax - Bx) * (Cy - By) - (Ay - By) * (Cx - Bx);

    /// <summary>The outline moved inwards when it runs counter-clockwise seen from above, each corner by exactly this distance.</summary>
    public List<Vector3> generateInnerLine(float ofs)
    {
        var line = new List<Vector3>(nodes.Count);
        for (int i = 0; i < nodes.Count; i++)
            line.Add(nodes[i] - ofs * (normalOfEdge(i) + normalOfEdge(i + nodes.Count - 1)).Normalized());
        return line;

        Vector3 normalOfEdge(int edge) =>
            Vector3.Cross(Vector3.UnitY, (nodes[(edge + 1) % nodes.Count] - nodes[edge % nodes.Count]).Normalized());
    }

    public Vector3 getLocalCenter() => calcLocalCenter();
    public Vector3 getWorldCenter() => calcWorldCenter();
    public Vector3 calcWorldCenter() => Object.Point(calcLocalCenter());

    public Vector3 calcLocalCenter()
    {
        var sum = Vector3.Zero;
        foreach (var node in nodes) sum += node;
        return nodes.Count > 0 ? sum / nodes.Count : Vector3.Zero;
    }

    public Bounds getLocalBounds() => boundsOf(nodes);
    public Bounds calcLocalBounds() => boundsOf(nodes);
    /// <summary>Around the local box, so wider than need be when the object is turned.</summary>
    public Bounds calcWorldBounds() => boundsOf(nodes).Transformed(Object.LocalToWorld);
    public Bounds getWorldBounds() => boundsOf(getWorldNodes());

    static Bounds boundsOf(List<Vector3> points)
    {
        var bounds = Bounds.Empty;
        foreach (var p in points) bounds = bounds.With(p);
        return points.Count > 0 ? bounds : default;
    }
}
