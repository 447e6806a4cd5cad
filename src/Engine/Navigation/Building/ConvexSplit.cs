using System.Numerics;
using static Pellan.Engine.GridPoint;

namespace Pellan.Engine;

/// <summary>
/// Last stage of a tile: cuts what lies within the rings of a sheet into convex polygons. Each corner that points inwards gets a
/// short cut to a corner that it sees. A cut to another ring joins a hole, a cut to the own ring parts it: both are the same step.
/// </summary>
sealed class ConvexSplit
{
    /// <summary>An edge of a ring, which begins at a corner.</summary>
    struct Edge
    {
        public GridPoint At;
        public int Before, After;
        public bool Done;
    }

    Edge[] edges = new Edge[256];
    int count, ringStart;
    readonly List<Vector2> corners = [];

    public void Clear() => count = ringStart = 0;

    public void Add(GridPoint corner, bool closesRing)
    {
        int added = NewEdge(corner);
        if (added > ringStart) Chain(added - 1, added);
        if (!closesRing) return;
        Chain(added, ringStart);
        ringStart = count;
    }

    /// <param name="origin">Where the tile's first cell lies in the world, in cells.</param>
    public void Split(GridPoint origin, Sheet sheet, List<NavPolygon> into)
    {
        int firstCut = count;
        for (int i = 0; i < count; i++)
            while (PointsInwards(i) && BestPartner(i) is >= 0 and int partner) Cut(i, partner);
        for (int i = firstCut; i < count; i += 2) RemoveIfNeedless(i, i + 1);
        for (int i = 0; i < count; i++)
            if (!edges[i].Done && ReadRing(i, origin + origin)) into.Add(new([.. corners], sheet));
    }

    GridPoint At(int edge) => edges[edge].At;
    GridPoint Before(int edge) => edges[edges[edge].Before].At;
    GridPoint After(int edge) => edges[edges[edge].After].At;
    bool PointsInwards(int edge) => Turn(Before(edge), At(edge), After(edge)) < 0;

    int NewEdge(GridPoint at)
    {
        if (count == edges.Length) Array.Resize(ref edges, 2 * count);
        edges[count] = new() { At = at };
        return count++;
    }

    void Chain(int first, int second) => (edges[first].After, edges[second].Before) = (second, first);

    /// <summary>The nearest corner in sight. One that settles this corner, or better both, may be further away.</summary>
    int BestPartner(int corner)
    {
        var (best, lowest) = (-1, int.MaxValue);
        for (int other = 0; other < count; other++)
        {
            int cost = (At(other) - At(corner)).LengthSquared;
            if (cost >= lowest || !Faces(corner, At(other)) || !Faces(other, At(corner))) continue;
            if (!Settles(corner, At(other))) cost *= 8;
            if (!PointsInwards(other) || !Settles(other, At(corner))) cost *= 3;
            if (cost < lowest && IsClear(At(corner), At(other))) (best, lowest) = (other, cost);
        }
        return best;
    }

    /// <summary>Whether the way from a corner to a point begins on the inside.</summary>
    bool Faces(int corner, GridPoint point)
    {
        bool leftOfArriving = Turn(Before(corner), At(corner), point) > 0, leftOfLeaving = Turn(At(corner), After(corner), point) > 0;
        return PointsInwards(corner) ? leftOfArriving || leftOfLeaving : leftOfArriving && leftOfLeaving;
    }

    /// <summary>Whether a cut to this point leaves both halves of a corner convex.</summary>
    bool Settles(int corner, GridPoint point) =>
        Turn(Before(corner), At(corner), point) >= 0 && Turn(At(corner), After(corner), point) >= 0;

    bool IsClear(GridPoint a, GridPoint b)
    {
        for (int i = 0; i < count; i++)
            if (Meet(a, b, At(i), After(i))) return false;
        return true;
    }

    void Cut(int a, int b)
    {
        int there = NewEdge(At(a)), back = NewEdge(At(b)), beforeA = edges[a].Before, beforeB = edges[b].Before;
        Chain(beforeA, there);
        Chain(there, b);
        Chain(beforeB, back);
        Chain(back, a);
    }

    /// <summary>Later cuts may have made an earlier one needless.</summary>
    void RemoveIfNeedless(int there, int back)
    {
        int fromA = edges[back].After, fromB = edges[there].After;
        if (Turn(Before(there), At(there), After(fromA)) < 0 || Turn(Before(back), At(back), After(fromB)) < 0) return;
        Chain(edges[there].Before, fromA);
        Chain(edges[back].Before, fromB);
        edges[there].Done = edges[back].Done = true;
    }

    /// <summary>Collects the true corners of a ring, in metres. False when they make no convex polygon.</summary>
    bool ReadRing(int start, GridPoint origin)
    {
        corners.Clear();
        bool convex = true;
        for (int i = start; !edges[i].Done; i = edges[i].After)
        {
            edges[i].Done = true;
            int turn = Turn(Before(i), At(i), After(i));
            var corner = origin + At(i);
            if (turn > 0) corners.Add(new Vector2(corner.X, corner.Z) * (NavGrid.Cell / 2));
            convex &= turn >= 0;
        }
        return convex && corners.Count >= 3;
    }
}
