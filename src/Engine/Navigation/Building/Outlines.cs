using static Pellan.Engine.Footholds;

namespace Pellan.Engine;

/// <summary>
/// Fourth stage of a tile: the rings around a sheet and around its holes, with the sheet on their left. Along walls they are
/// straightened; where the ground goes on into another sheet or tile they stay as they are, so that both sides match.
/// </summary>
sealed class Outlines(Footholds footholds)
{
    /// <summary>How far a straightened line may stray, in half cells: towards the wall, and away from it.</summary>
    const float TowardsWall = 1.5f, AwayFromWall = 2.3f;

    static readonly GridPoint[] towards = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    /// <summary>Stands for the points of a ring from one to another. To may be counted on past the ring's end.</summary>
    readonly record struct Line(int Ring, int From, int To, GridPoint A, GridPoint B);

    readonly List<(GridPoint At, bool OnSeam)> points = [];
    readonly List<(int First, int Count)> rings = [];
    readonly List<Line> lines = [];

    /// <summary>Whether the ground goes on somewhere beyond the sheet.</summary>
    public bool HasSeam { get; private set; }

    public void Trace(List<int> sheet)
    {
        points.Clear();
        rings.Clear();
        HasSeam = false;
        var all = footholds.All;
        foreach (int i in sheet)
        {
            // Every ring has a piece that faces south.
            ref var f = ref all[i];
            if (all[f.Next[South]].Sheet != f.Sheet && (f.Traced & 1 << South) == 0) TraceRing(all, i);
        }
    }

    public void Straighten(ConvexSplit into)
    {
        lines.Clear();
        for (int ring = 0; ring < rings.Count; ring++) Straighten(ring);
        while (PartLinesThatMeet() || OpenFlatRings()) { }
        into.Clear();
        for (int i = 0; i < lines.Count; i++) into.Add(lines[i].A, closesRing: EndsRing(i));
    }

    void TraceRing(Foothold[] all, int start)
    {
        int first = points.Count, at = start, side = South, seamSide = -1;
        do
        {
            ref var f = ref all[at];
            int beyond = f.Next[side], left = (side + 1) & 3;
            if (all[beyond].Sheet == f.Sheet)
            {
                (at, side) = (beyond, (side + 3) & 3);
                continue;
            }
            f.Traced |= (byte)(1 << side);
            var middle = new GridPoint(2 * f.X + 1, 2 * f.Z + 1) + towards[side];
            if (all[beyond].Free)
            {
                if (seamSide == side) points.RemoveAt(points.Count - 1);
                else if (seamSide < 0) points.Add((middle - towards[left], true));
                points.Add((middle + towards[left], true));
                (seamSide, HasSeam) = (side, true);
            }
            else
            {
                points.Add((middle, false));
                seamSide = -1;
            }
            side = left;
        }
        while (at != start || side != South);
        if (points[^1].At == points[first].At) points.RemoveAt(points.Count - 1);
        rings.Add((first, points.Count - first));
    }

    (GridPoint At, bool OnSeam) Point(int ring, int number)
    {
        var (first, count) = rings[ring];
        while (number >= count) number -= count;
        return points[first + number];
    }

    Line LineOf(int ring, int from, int to) => new(ring, from, to, Point(ring, from).At, Point(ring, to).At);

    bool EndsRing(int line) => line + 1 == lines.Count || lines[line + 1].Ring != lines[line].Ring;

    void Straighten(int ring)
    {
        int count = rings[ring].Count, start = 0;
        while (start < count && !Point(ring, start).OnSeam) start++;
        if (start == count) start = Furthest(LineOf(ring, 0, count), out _);        // a corner for certain
        for (int from = start, to = start + 1; to <= start + count; to++)
        {
            if (to < start + count && !Point(ring, to).OnSeam) continue;
            AddStraightened(LineOf(ring, from, to));
            from = to;
        }
    }

    void AddStraightened(Line line)
    {
        int furthest = Furthest(line, out float stray);
        if (stray <= 1)
        {
            lines.Add(line);
            return;
        }
        AddStraightened(LineOf(line.Ring, line.From, furthest));
        AddStraightened(LineOf(line.Ring, furthest, line.To));
    }

    /// <summary>The point that a line misses most, and by how many times what is allowed.</summary>
    int Furthest(Line line, out float stray)
    {
        var way = line.B - line.A;
        float perLength = 1 / MathF.Sqrt(way.LengthSquared);
        int furthest = line.From + 1;
        stray = 0;
        for (int i = line.From + 1; i < line.To; i++)
        {
            var p = Point(line.Ring, i).At;
            int along = GridPoint.Dot(p - line.A, way), turn = GridPoint.Turn(line.A, line.B, p);
            float distance = along <= 0 ? MathF.Sqrt((p - line.A).LengthSquared)
                : along >= way.LengthSquared ? MathF.Sqrt((p - line.B).LengthSquared)
                : Math.Abs(turn) * perLength;
            distance /= turn < 0 ? AwayFromWall : TowardsWall;
            if (distance > stray) (furthest, stray) = (i, distance);
        }
        return furthest;
    }

    /// <summary>In a narrow passage the lines of both sides may have met, which would close it.</summary>
    bool PartLinesThatMeet()
    {
        bool changed = false;
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            for (int k = i + 1; k < lines.Count; k++)
            {
                if (!GridPoint.Meet(line.A, line.B, lines[k].A, lines[k].B) || !(Refine(k) | Refine(i))) continue;
                changed = true;
                break;
            }
        }
        return changed;
    }

    /// <summary>The ring around a thin strip may have lost its inside, or turned it out.</summary>
    bool OpenFlatRings()
    {
        for (int i = 0, first = 0, area = 0; i < lines.Count; i++)
        {
            area += GridPoint.Turn(default, lines[i].A, lines[i].B);
            if (!EndsRing(i)) continue;
            if (Math.Sign(area) != Math.Sign(AreaOf(lines[i].Ring)))
            {
                bool changed = false;
                for (int k = i; k >= first; k--) changed |= Refine(k);
                if (changed) return true;
            }
            (first, area) = (i + 1, 0);
        }
        return false;
    }

    int AreaOf(int ring)
    {
        int area = 0;
        for (int i = 0; i < rings[ring].Count; i++) area += GridPoint.Turn(default, Point(ring, i).At, Point(ring, i + 1).At);
        return area;
    }

    bool Refine(int number)
    {
        var line = lines[number];
        int furthest = Furthest(line, out float stray);
        if (stray == 0) return false;
        lines[number] = LineOf(line.Ring, line.From, furthest);
        lines.Insert(number + 1, LineOf(line.Ring, furthest, line.To));
        return true;
    }
}
