using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>The points of a mesh in cells of space, to find those near a line without looking at all.</summary>
public sealed class PointGrid
{
    const int FewCells = 8;

    /// <summary>An edge of a triangle. Points near its ends do not count as lying on it.</summary>
    public readonly record struct Edge(Vector3 A, Vector3 B, Vector3 Third, float NearEnd, float OffLine)
    {
        /// <summary>Share of the triangle that is left on either side when it is split at a point.</summary>
        const float SmallestPart = 1e-4f;

        public bool Holds(Vector3 p) =>
            Vector3.DistanceSquared(p, A) >= NearEnd * NearEnd && Vector3.DistanceSquared(p, B) >= NearEnd * NearEnd &&
            Polyline.distanceToSegment(p, A, B) < OffLine && Divides(p);

        /// <summary>A sliver's point may lie on two edges. Split there it would be itself again and something empty, for ever.</summary>
        bool Divides(Vector3 p)
        {
            var whole = Vector3.Cross(B - A, Third - A);
            return IsPart(Vector3.Cross(p - A, Third - A), whole) && IsPart(Vector3.Cross(B - p, Third - p), whole);
        }

        static bool IsPart(Vector3 part, Vector3 whole) =>
            Vector3.Dot(part, whole) / whole.LengthSquared() is > SmallestPart and < 1 - SmallestPart;
    }

    readonly Vector3[] points;
    /// <summary>The last point of each cell, and for each point the one before it there, or -1.</summary>
    readonly Dictionary<int, int> cells = [];
    readonly int[] before;
    readonly float size;

    public PointGrid(Vector3[] points)
    {
        this.points = points;
        var bounds = Bounds.Empty;
        foreach (var p in points) bounds = bounds.With(p);
        before = new int[points.Length];
        // A few points to a cell if they lie on a surface, as those of meshes do.
        size = Math.Max(0.1f, 3 * bounds.Size.Length() / MathF.Sqrt(points.Length + 1));
        var known = new HashSet<Vector3>(points.Length);
        for (int i = 0; i < points.Length; i++)
        {
            if (!known.Add(points[i])) continue;            // only the first at a place can be found
            var (x, y, z) = CellOf(points[i]);
            before[i] = LastIn(x, y, z);
            cells[Key(x, y, z)] = i;
        }
    }

    /// <summary>The first point in the order of the mesh that lies on an edge, or -1.</summary>
    public int FirstOn(in Edge edge)
    {
        int found = int.MaxValue;
        Search(edge.A, edge.B, edge, ref found);
        return found < int.MaxValue ? found : -1;
    }

    /// <summary>Halves the part from one point of the edge to another until it lies in a few cells.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Search(Vector3 from, Vector3 to, in Edge edge, ref int found)
    {
        var reach = new Vector3(edge.OffLine);
        var box = new Bounds(Vector3.Min(from, to) - reach, Vector3.Max(from, to) + reach);
        var (x, y, z) = CellOf(box.Min);
        var (endX, endY, endZ) = CellOf(box.Max);
        if ((endX - x + 1L) * (endY - y + 1L) * (endZ - z + 1L) > FewCells && Vector3.Distance(from, to) > size / 4)
        {
            var middle = (from + to) / 2;
            Search(from, middle, edge, ref found);
            Search(middle, to, edge, ref found);
            return;
        }
        for (int cx = x; cx <= endX; cx++)
            for (int cy = y; cy <= endY; cy++)
                for (int cz = z; cz <= endZ; cz++)
                    for (int i = LastIn(cx, cy, cz); i >= 0; i = before[i])
                        if (i < found && box.Contains(points[i]) && edge.Holds(points[i])) found = i;
    }

    int LastIn(int x, int y, int z) => cells.TryGetValue(Key(x, y, z), out int last) ? last : -1;

    /// <summary>Cells far apart may share one; that only costs a look.</summary>
    static int Key(int x, int y, int z) => x + (y << 10) + (z << 20);

    (int, int, int) CellOf(Vector3 p) => ((int)MathF.Floor(p.X / size), (int)MathF.Floor(p.Y / size), (int)MathF.Floor(p.Z / size));
}
