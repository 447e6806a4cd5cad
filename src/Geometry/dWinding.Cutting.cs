using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pellan.Geometry;

// Which side of a plane a winding lies on, cutting it there, and joining two windings again.
public partial class dWinding
{
    const double SMALLEST_EPSILON = 1.1921e-7 / 2;

    /// <summary>Polygons of up to this many points are cut without scratch memory.</summary>
    const int POINTS_ON_STACK = 32;

    public int onPlaneSide(dPlane pl, double eps) => sideOf(CollectionsMarshal.AsSpan(p), pl, eps);

    /// <summary>Keeps what lies in front of a plane. A winding that lies in the plane ends up empty.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void chopWindingInPlace(dPlane plane, double crudeEpsilon)
    {
        double eps = Math.Max(crudeEpsilon, SMALLEST_EPSILON);
        int side = onPlaneSide(plane, eps);
        if (side == SIDE_FRONT)
            return;
        Span<dVec3> kept = p.Count <= POINTS_ON_STACK ? stackalloc dVec3[2 * p.Count] : new dVec3[2 * p.Count];
        int count = side == SIDE_CROSS ? cut(CollectionsMarshal.AsSpan(p), plane, eps, kept) : 0;
        p.Clear();
        p.AddRange(kept[..count]);
    }

    /// <summary>Cuts the winding in two. A part that does not exist is null; a winding in the plane counts as behind it.</summary>
    public void splitWinding(dPlane pl, double epsilon, out dWinding? wf, out dWinding? wb)
    {
        int side = onPlaneSide(pl, epsilon);
        ReadOnlySpan<dVec3> points = CollectionsMarshal.AsSpan(p);
        wf = side is SIDE_FRONT or SIDE_CROSS ? new(partInFront(points, pl, epsilon)) : null;
        wb = side != SIDE_FRONT ? new(partInFront(points, pl.getInversed(), epsilon)) : null;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static int sideOf(ReadOnlySpan<dVec3> points, dPlane pl, double eps)
    {
        bool front = false, back = false;
        foreach (dVec3 v in points)
        {
            double d = pl.distanceTo(v);
            front |= d > eps;
            back |= d < -eps;
            if (front && back)
                return SIDE_CROSS;
        }
        return back ? SIDE_BACK : front ? SIDE_FRONT : SIDE_ON;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static dVec3[] partInFront(ReadOnlySpan<dVec3> points, dPlane plane, double eps)
    {
        Span<dVec3> kept = points.Length <= POINTS_ON_STACK ? stackalloc dVec3[2 * points.Length] : new dVec3[2 * points.Length];
        return kept[..cut(points, plane, eps, kept)].ToArray();
    }

    /// <summary>
    /// The convex winding made of this one and <paramref name="b"/>, which must share an edge of it, or null. Points on
    /// the straight run of a joint are left out.
    /// </summary>
    public dWinding? tryToMergeWith(dWinding b, dPlane pl)
    {
        ReadOnlySpan<dVec3> mine = CollectionsMarshal.AsSpan(p), other = CollectionsMarshal.AsSpan(b.p);
        int n = mine.Length, m = other.Length;
        if (!findSharedEdge(mine, other, out int i, out int j))
            return null;

        dVec3 p1 = mine[i], p2 = mine[(i + 1) % n];
        dVec3 normal = pl.normal.crossProduct(p1 - mine[(i + n - 1) % n]).getNormalized();
        double turnAtP1 = (other[(j + 2) % m] - p1).dotProduct(normal);
        normal = pl.normal.crossProduct(mine[(i + 2) % n] - p2).getNormalized();
        double turnAtP2 = (other[(j + m - 1) % m] - p2).dotProduct(normal);
        if (turnAtP1 > 0.001 || turnAtP2 > 0.001)
            return null;

        var merged = new List<dVec3>(n + m - 2);
        for (int k = turnAtP2 < -0.001 ? 1 : 2; k < n; k++)
            merged.Add(mine[(i + k) % n]);
        for (int k = turnAtP1 < -0.001 ? 1 : 2; k < m; k++)
            merged.Add(other[(j + k) % m]);
        return new(CollectionsMarshal.AsSpan(merged));
    }

    /// <summary>An edge i of one winding that is edge j of the other, run the other way.</summary>
    static bool findSharedEdge(ReadOnlySpan<dVec3> a, ReadOnlySpan<dVec3> b, out int i, out int j)
    {
        for (i = 0; i < a.Length; i++)
        {
            for (j = 0; j < b.Length; j++)
            {
                if (isSamePoint(a[i], b[(j + 1) % b.Length]) && isSamePoint(a[(i + 1) % a.Length], b[j]))
                    return true;
            }
        }
        j = 0;
        return false;
    }

    static bool isSamePoint(dVec3 a, dVec3 b)
        => Math.Abs(a.x - b.x) <= 0.001 && Math.Abs(a.y - b.y) <= 0.001 && Math.Abs(a.z - b.z) <= 0.001;

    /// <summary>Writes down what lies in front of a plane; returns the number of points.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int cut(ReadOnlySpan<dVec3> points, dPlane plane, double eps, Span<dVec3> kept)
    {
        int count = 0;
        double d = points.Length > 0 ? plane.distanceTo(points[0]) : 0;
        for (int i = 0; i < points.Length; i++)
        {
            dVec3 next = points[i + 1 < points.Length ? i + 1 : 0];
            double nextD = plane.distanceTo(next);
            if (d >= -eps)
                kept[count++] = points[i];
            if ((d > eps && nextD < -eps) || (d < -eps && nextD > eps))
                kept[count++] = pointOnPlane(plane, points[i], next, d / (d - nextD));
            d = nextD;
        }
        return count;
    }

    /// <summary>Cuts along an axis land exactly on the plane, so that neighbours share their points to the last bit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static dVec3 pointOnPlane(dPlane plane, dVec3 from, dVec3 to, double fraction)
    {
        dVec3 middle = dVec3.lerp(from, to, fraction), n = plane.normal;
        return new(
            Math.Abs(n.x) == 1 ? n.x * plane.dist : middle.x,
            Math.Abs(n.y) == 1 ? n.y * plane.dist : middle.y,
            Math.Abs(n.z) == 1 ? n.z * plane.dist : middle.z);
    }
}
