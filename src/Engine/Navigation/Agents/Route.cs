using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The polygons from where an agent stands to where it goes. Both ends can be shifted a little without a new search,
/// which is all that walking and a running goal need in most frames.
/// </summary>
sealed class Route
{
    static readonly List<NavPolygon> steps = new(128);
    static readonly List<Vector3> otherCorners = new(32);

    // Room for a way across a map: they should not have to grow in the middle of a fight.
    readonly List<NavPolygon> way = new(128);
    readonly List<Vector3> corners = new(32);

    /// <summary>It makes detours to stay in these areas, and cuts no corner through others.</summary>
    public int Preferred = Navigation.AllAreas;

    public NavPlace Start { get; private set; }
    public NavPlace End { get; private set; }

    /// <summary>The line to walk, from the start to the end, as of the last Measure.</summary>
    public List<Vector3> Corners => corners;
    public float Length { get; private set; }

    /// <summary>Shifting has added polygons since the last search, so there may be a shorter way by now.</summary>
    public bool HasGrown { get; private set; }

    /// <summary>Whether all its polygons are still there, and may be walked on.</summary>
    public bool Holds(int areas)
    {
        for (int i = 0; i < way.Count; i++)
            if (way[i].Gone || i > 0 && (way[i].AreaBit & areas) == 0) return false;
        return true;
    }

    public void StandAt(NavPlace place)
    {
        (Start, End, Length, HasGrown) = (place, place, 0, false);
        way.Clear();
        corners.Clear();
        if (place.Exists) way.Add(place.Polygon);
    }

    /// <summary>Of two ways to the same end it keeps the shorter, or an agent could waver between them for ever.</summary>
    public void Search(NavMesh mesh, NavPlace goal, int areas)
    {
        var end = WaySearch.Find(mesh, Start, goal, areas, steps, Preferred);
        HasGrown = false;
        if (end == End)
        {
            Measure(areas);
            TautLine.Pull(steps, Start.At, end.At, areas & Preferred, otherCorners);
            if (TautLine.Length(otherCorners) >= Length) return;
        }
        End = end;
        way.Clear();
        way.AddRange(steps);
    }

    public void ShiftStart(Vector2 to, int areas)
    {
        Start = WaySearch.Slide(Start, to, areas, steps);
        for (int i = 1; i < steps.Count; i++)
        {
            int known = way.IndexOf(steps[i]);
            if (known >= 0) way.RemoveRange(0, known);
            else way.Insert(0, steps[i]);
            HasGrown |= known < 0;
        }
    }

    /// <summary>Whether a short straight way from the start meets no wall.</summary>
    public bool IsOpen(Vector2 to, int areas) => Vector2.DistanceSquared(WaySearch.Slide(Start, to, areas, steps).At, to) < 1e-4f;

    /// <summary>False, and no change, when the place cannot be reached from the present end by a straight step.</summary>
    public bool ShiftEnd(NavPlace to, int areas)
    {
        var reached = WaySearch.Slide(End, to.At, areas, steps);
        if (Vector3.DistanceSquared(reached.Point, to.Point) > 1e-4f) return false;
        End = reached;
        for (int i = 1; i < steps.Count; i++)
        {
            int known = way.LastIndexOf(steps[i]);
            if (known >= 0) way.RemoveRange(known + 1, way.Count - known - 1);
            else way.Add(steps[i]);
            HasGrown |= known < 0;
        }
        return true;
    }

    public void Measure(int areas)
    {
        TautLine.Pull(way, Start.At, End.At, areas & Preferred, corners);
        Length = TautLine.Length(corners);
    }
}
