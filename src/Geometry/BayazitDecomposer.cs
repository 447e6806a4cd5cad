using System.Numerics;

namespace Pellan.Geometry;

/// <summary>
/// Splits simple outlines into convex pieces: from a vertex that bends inwards to the best vertex it can see, or to a point
/// between two when it sees none. Outlines may run in either direction; the pieces run counter-clockwise.
/// </summary>
public static class BayazitDecomposer
{
    /// <summary>Metres by which a vertex may miss a straight line and still count as lying on it.</summary>
    const double STRAIGHT = 0.001;

    /// <summary>Share of a segment at its ends where another one only touches it.</summary>
    const double TOUCHING = 1e-9;

    /// <summary>
    /// Cuts that any outline may take; longer ones get one more for each vertex. Outlines that cross themselves would never end.
    /// </summary>
    const int MAX_CUTS = 100;

    /// <summary>The pieces of an outline that lies flat along one axis; their points are 0 on that axis.</summary>
    public static List<List<Vector3>> ConvexPartition2DSkipAxis(List<Vector3> vertices, int skipAxis)
        => partitionFlat(vertices, skipAxis, partitionByVertices);

    /// <summary>The same, but cut along the edges that meet at inner corners, as rooms are.</summary>
    public static List<List<Vector3>> ConvexPartition2(List<Vector3> vertices, int skipAxis)
        => partitionFlat(vertices, skipAxis, partitionByRays);

    public static Vector3 calcCenter(List<Vector3> poly) => dVec3.pointCenter(poly.ConvertAll(p => new dVec3(p)));

    public static fBounds calcPolyBounds(List<Vector3> poly)
    {
        var around = new fBounds(poly.FirstOrDefault());
        poly.ForEach(around.addPoint);
        return around;
    }

    /// <summary>Vertex i of a closed outline; -1 is the last one.</summary>
    public static dVec2 At(int i, List<dVec2> vertices) => vertices[(i % vertices.Count + vertices.Count) % vertices.Count];

    /// <summary>The vertices i to j, both included, past the end if need be.</summary>
    public static List<dVec2> Copy(int i, int j, List<dVec2> vertices)
    {
        while (j < i)
            j += vertices.Count;
        var part = new List<dVec2>(j - i + 2);
        for (; i <= j; i++)
            part.Add(At(i, vertices));
        return part;
    }

    public static double GetSignedArea(List<dVec2> vertices)
    {
        double area = 0;
        for (int i = 0; i < vertices.Count; i++)
        {
            dVec2 a = vertices[i], b = At(i + 1, vertices);
            area += a.x * b.y - a.y * b.x;
        }
        return area / 2;
    }

    public static void ForceCounterClockWise(List<dVec2> vertices)
    {
        if (vertices.Count > 2 && GetSignedArea(vertices) <= 0)
            vertices.Reverse();
    }

    /// <summary>Removes vertices that nearly lie on their neighbour or on a straight run.</summary>
    public static void ClearBadVertices(List<dVec2> vertices)
    {
        for (int i = 0; i < vertices.Count;)
        {
            dVec2 a = vertices[i], b = At(i + 1, vertices), c = At(i + 2, vertices);
            bool bBad = a.distanceSq(b) < 0.001 || b.distanceSq(c) < 0.001
                || ((a - b).getNormalized().dotProduct((b - c).getNormalized()) > 0.9999 && IsOnLine(a, c, b));
            if (bBad)
                vertices.RemoveAt((i + 1) % vertices.Count);
            i = bBad ? 0 : i + 1;
        }
    }

    /// <summary>Without the vertices whose triangle with both neighbours has, doubled, no more area than the tolerance.</summary>
    public static List<dVec2> CollinearSimplify(List<dVec2> vertices, double tolerance)
        => vertices.Count < 3 ? vertices
            : [.. vertices.Where((v, i) => Math.Abs(Area(At(i - 1, vertices), v, At(i + 1, vertices))) > tolerance)];

    /// <summary>Whether the straight way between two vertices stays inside the outline and touches no other vertex.</summary>
    public static bool CanSee(int i, int j, List<dVec2> vertices)
    {
        dVec2 from = At(i, vertices), to = At(j, vertices);
        if (!opensTowards(i, to, vertices) || !opensTowards(j, from, vertices))
            return false;
        for (int k = 0; k < vertices.Count; k++)
        {
            dVec2 a = vertices[k], b = At(k + 1, vertices);
            if (k != i && k != j && IsOnLine(from, to, a))
                return false;
            if (LineIntersect2(from, to, a, b, out _))
                return false;
        }
        return true;
    }

    /// <summary>Where two endless lines meet; the origin for parallel ones.</summary>
    public static dVec2 LineIntersect(dVec2 p1, dVec2 p2, dVec2 q1, dVec2 q2)
    {
        dVec2 p = p2 - p1, q = q2 - q1;
        double det = cross(p, q);
        return det == 0 ? dVec2.zero : p1 + p * (cross(q1 - p1, q) / det);
    }

    /// <summary>Whether two segments cross; touching ends do not count.</summary>
    public static bool LineIntersect2(dVec2 a0, dVec2 a1, dVec2 b0, dVec2 b1, out dVec2 point)
    {
        point = dVec2.zero;
        dVec2 a = a1 - a0, b = b1 - b0;
        double det = cross(a, b), alongA = cross(b0 - a0, b) / det, alongB = cross(b0 - a0, a) / det;
        if (!(alongA > TOUCHING && alongA < 1 - TOUCHING && alongB > TOUCHING && alongB < 1 - TOUCHING))
            return false;
        point = a0 + a * alongA;
        return true;
    }

    /// <summary>The edge that a ray meets first, or -1. Edges at the two given vertices are left out.</summary>
    public static int RayPolygon(List<dVec2> l, dVec2 o, dVec2 d, int skipVert, int skipVert2, out dVec2 hitPoint)
    {
        int hitIndex = -1;
        double nearest = double.MaxValue;
        hitPoint = dVec2.zero;
        for (int i = 0; i < l.Count; i++)
        {
            int next = (i + 1) % l.Count;
            if (i == skipVert || i == skipVert2 || next == skipVert || next == skipVert2)
                continue;
            // A little longer than it is, or a ray along a row of corners slips past one of them.
            dVec2 rounding = (l[next] - l[i]).getNormalized() * STRAIGHT;
            if (RayToLineSegment(o, d, l[i] - rounding, l[next] + rounding, out dVec2 v) && v.distanceSq(o) < nearest)
            {
                nearest = v.distanceSq(o);
                hitPoint = v;
                hitIndex = i;
            }
        }
        return hitIndex;
    }

    public static bool RayToLineSegment(dVec2 o, dVec2 d, dVec2 a, dVec2 b, out dVec2 v)
    {
        double det = cross(d, b - a), alongRay = cross(a - o, b - a) / det, alongSegment = cross(a - o, d) / det;
        bool bHit = alongRay >= 0 && alongSegment >= 0 && alongSegment <= 1;
        v = bHit ? o + d * alongRay : dVec2.zero;
        return bHit;
    }

    /// <summary>Whether a point lies on a segment.</summary>
    public static bool IsOnLine(dVec2 a, dVec2 b, dVec2 p)
    {
        dVec2 along = b - a;
        double fraction = along.lenSq() > 0 ? Math.Clamp((p - a).dotProduct(along) / along.lenSq(), 0, 1) : 0;
        return p.distance(a + along * fraction) < STRAIGHT;
    }

    /// <summary>Works in double precision from the first vertex on, so that far outlines are split like near ones.</summary>
    static List<List<Vector3>> partitionFlat(List<Vector3> vertices, int skipAxis, Func<List<dVec2>, List<List<dVec2>>> partition)
    {
        if (vertices.Count <= 2 || skipAxis is < 0 or > 2)
            return [];
        int u = skipAxis == 0 ? 1 : 0, v = skipAxis == 2 ? 1 : 2;
        var origin = new dVec2(vertices[0][u], vertices[0][v]);
        List<dVec2> outline = vertices.ConvertAll(p => new dVec2(p[u], p[v]) - origin);
        ForceCounterClockWise(outline);
        ClearBadVertices(outline);
        return outline.Count == 0 ? [] : partition(outline).ConvertAll(piece => piece.ConvertAll(lift));

        Vector3 lift(dVec2 p)
        {
            Vector3 lifted = Vector3.Zero;
            lifted[u] = (float)(p.x + origin.x);
            lifted[v] = (float)(p.y + origin.y);
            return lifted;
        }
    }

    static List<List<dVec2>> partitionByVertices(List<dVec2> outline)
    {
        var pieces = new List<List<dVec2>>();
        int cuts = 0;
        ConvexPartition_R(outline, pieces, ref cuts, MAX_CUTS + outline.Count);
        return pieces;
    }

    static void ConvexPartition_R(List<dVec2> vertices, List<List<dVec2>> pieces, ref int cuts, int maxCuts)
    {
        int reflex = findReflex(vertices);
        if (reflex < 0)
        {
            pieces.Add(vertices);
            return;
        }
        if (cuts++ >= maxCuts)
        {
            if (cuts == maxCuts + 1)
                GeometryLog.Warning($"BayazitDecomposer::ConvexPartition: depth is {maxCuts}, suspecting stack overflow!");
            return;
        }

        List<dVec2> first, second;
        findReach(reflex, vertices, out int lower, out dVec2 lowerEnd, out int upper, out dVec2 upperEnd);
        if (lower == (upper + 1) % vertices.Count)
        {
            dVec2 between = (lowerEnd + upperEnd) / 2;
            first = [.. Copy(reflex, upper, vertices), between];
            second = [.. Copy(lower, reflex, vertices), between];
        }
        else
        {
            int best = findBestPartner(reflex, lower, upper, vertices);
            first = Copy(reflex, best, vertices);
            second = Copy(best, reflex, vertices);
        }
        ConvexPartition_R(first, pieces, ref cuts, maxCuts);
        ConvexPartition_R(second, pieces, ref cuts, maxCuts);
    }

    /// <summary>
    /// Both edges of an inner corner, drawn on into the outline, end on its far side. A cut that ends between these two points
    /// leaves no inner corner behind.
    /// </summary>
    static void findReach(int i, List<dVec2> vertices, out int lower, out dVec2 lowerEnd, out int upper, out dVec2 upperEnd)
    {
        dVec2 before = At(i - 1, vertices), at = vertices[i], after = At(i + 1, vertices);
        double lowerDist = double.MaxValue, upperDist = double.MaxValue;
        lower = upper = 0;
        lowerEnd = upperEnd = dVec2.zero;
        for (int j = 0; j < vertices.Count; j++)
        {
            dVec2 previous = At(j - 1, vertices), current = vertices[j], next = At(j + 1, vertices);
            if (Area(before, at, current) > 0 && Area(before, at, previous) <= 0)
            {
                dVec2 p = LineIntersect(before, at, current, previous);
                if (Area(after, at, p) < 0 && at.distanceSq(p) < lowerDist)
                {
                    lowerDist = at.distanceSq(p);
                    lowerEnd = p;
                    lower = j;
                }
            }
            if (Area(after, at, next) > 0 && Area(after, at, current) <= 0)
            {
                dVec2 p = LineIntersect(after, at, current, next);
                if (Area(before, at, p) > 0 && at.distanceSq(p) < upperDist)
                {
                    upperDist = at.distanceSq(p);
                    upperEnd = p;
                    upper = j;
                }
            }
        }
    }

    /// <summary>The visible vertex that is near and takes other inner corners away as well.</summary>
    static int findBestPartner(int i, int lower, int upper, List<dVec2> vertices)
    {
        int n = vertices.Count, best = lower;
        double bestScore = 0;
        if (upper < lower)
            upper += n;
        for (int k = lower; k <= upper; k++)
        {
            int j = k % n;
            if (!CanSee(i, j, vertices))
                continue;
            double score = 1 / (vertices[i].distanceSq(vertices[j]) + 1);
            if (!Reflex(j, vertices))
                score += 1;
            else if (Area(At(j - 1, vertices), vertices[j], vertices[i]) <= 0 && Area(At(j + 1, vertices), vertices[j], vertices[i]) >= 0)
                score += 3;
            else
                score += 2;
            if (score > bestScore)
            {
                bestScore = score;
                best = j;
            }
        }
        return best;
    }

    static List<List<dVec2>> partitionByRays(List<dVec2> outline)
    {
        var pieces = new List<List<dVec2>>();
        while (cutByRay(ref outline, out List<dVec2> piece))
            pieces.AddRange(partitionByVertices(piece));
        pieces.AddRange(partitionByVertices(outline));
        return pieces.FindAll(p => p.Count > 2);
    }

    /// <summary>Cuts off the first piece whose vertices have all been passed when its last edge, drawn on, closes it.</summary>
    static bool cutByRay(ref List<dVec2> outline, out List<dVec2> piece)
    {
        int n = outline.Count;
        var visited = new bool[n];
        for (int i = 0; i < n; i++)
        {
            Array.Clear(visited);
            for (int j = 0; j < n; j++)
            {
                int s = (i + j) % n, next = (s + 1) % n;
                visited[s] = true;
                if (!Reflex(s, outline))
                    continue;
                int hit = RayPolygon(outline, outline[s], outline[s] - outline[next], s, next, out dVec2 end);
                if (hit < 0 || !visited[hit])
                    continue;
                piece = withoutRepeats([end, .. Copy(hit + 1, s, outline)]);
                outline = withoutRepeats([end, .. Copy(next, hit, outline)]);
                return true;
            }
        }
        piece = [];
        return false;
    }

    /// <summary>A ray may end right at a vertex.</summary>
    static List<dVec2> withoutRepeats(List<dVec2> vertices)
        => [.. vertices.Where((v, i) => v.distance(At(i + 1, vertices)) > STRAIGHT)];

    static int findReflex(List<dVec2> vertices)
    {
        for (int i = 0; i < vertices.Count; i++)
        {
            if (Reflex(i, vertices))
                return i;
        }
        return -1;
    }

    static bool Reflex(int i, List<dVec2> vertices)
    {
        dVec2 before = At(i - 1, vertices), after = At(i + 1, vertices);
        return Area(before, vertices[i], after) < -STRAIGHT * before.distance(after);
    }

    /// <summary>Whether the corner at vertex i is open towards a point.</summary>
    static bool opensTowards(int i, dVec2 point, List<dVec2> vertices)
    {
        dVec2 before = At(i - 1, vertices), at = vertices[i], after = At(i + 1, vertices);
        bool bLeftOfAfter = Area(at, after, point) > 0, bRightOfBefore = Area(at, before, point) < 0;
        return Reflex(i, vertices) ? bLeftOfAfter || bRightOfBefore : bLeftOfAfter && bRightOfBefore;
    }

    /// <summary>Twice the area of a triangle, positive when it turns left.</summary>
    static double Area(dVec2 a, dVec2 b, dVec2 c) => cross(b - a, c - a);

    static double cross(dVec2 a, dVec2 b) => a.x * b.y - a.y * b.x;
}
