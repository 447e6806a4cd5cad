using System.Numerics;
using static Pellan.Engine.FromAbove;

namespace Pellan.Engine;

/// <summary>Finds the polygons that lead from one place of the mesh to another.</summary>
static class WaySearch
{
    /// <summary>So many times longer a way counts outside the preferred areas.</summary>
    const float Reluctance = 6;

    static readonly PriorityQueue<NavPolygon, float> open = new();
    static readonly List<NavPolygon> near = new(128);
    static int visit;

    /// <summary>How many full searches there have been.</summary>
    public static int Count { get; private set; }

    /// <summary>How many polygons they have met, all together: what they cost.</summary>
    public static long PolygonsMet { get; private set; }

    /// <summary>Gives the place where the way ends: the goal, or the nearest to it that can be reached.</summary>
    public static NavPlace Find(NavMesh mesh, NavPlace start, NavPlace goal, int areas, List<NavPolygon> way, int preferred = -1)
    {
        Count++;
        int island = start.Polygon.Whole.Island;
        if (goal.Polygon.Whole.Island != island)
        {
            // Spares looking at the whole island, only to learn that the goal is not on it.
            goal = mesh.Nearest(goal.Point, Vector3.Distance(start.Point, goal.Point), areas, 0, island);
            if (!goal.Exists) goal = start;
        }
        var end = Search(start, goal, areas, preferred) ? goal : NearestVisited(goal.Point);
        PolygonsMet += near.Count;
        ReadWay(end.Polygon, way);
        return end;
    }

    /// <summary>Goes a short way straight towards a point, sliding along walls, and gives the place where that ends.</summary>
    public static NavPlace Slide(NavPlace start, Vector2 to, int areas, List<NavPolygon> way)
    {
        Begin(start);
        var middle = (start.At + to) / 2;
        float reach = Vector2.Distance(start.At, to) / 2 + 0.01f, least = float.MaxValue;
        var best = start;
        near.Add(start.Polygon);
        for (int i = 0; i < near.Count && least > 0; i++)
        {
            var polygon = near[i];
            var at = polygon.Nearest(to);
            if (Vector2.DistanceSquared(at, to) < least) (best, least) = (new(polygon, at), Vector2.DistanceSquared(at, to));
            foreach (ref var gate in polygon.Gates.AsSpan())
            {
                if (gate.To.Visit == visit || (gate.To.AreaBit & areas) == 0) continue;
                if (Vector2.Distance(NearestOnLine(gate.Left, gate.Right, middle), middle) > reach) continue;
                (gate.To.Visit, gate.To.CameFrom) = (visit, polygon);
                near.Add(gate.To);
            }
        }
        ReadWay(best.Polygon, way);
        return best;
    }

    static void Begin(NavPlace start)
    {
        var first = start.Polygon;
        (first.Visit, first.Settled, first.Cost, first.Entry, first.CameFrom) = (++visit, false, 0, start.At, null);
        near.Clear();
    }

    /// <summary>Always goes on from the polygon whose way so far and straight line to the goal are the shortest together.</summary>
    static bool Search(NavPlace start, NavPlace goal, int areas, int preferred)
    {
        Begin(start);
        open.Clear();
        open.Enqueue(start.Polygon, 0);
        while (open.TryDequeue(out var polygon, out _))
        {
            if (polygon == goal.Polygon) return true;
            if (polygon.Settled) continue;
            polygon.Settled = true;
            near.Add(polygon);
            float weight = (polygon.AreaBit & preferred) == 0 ? Reluctance : 1;
            foreach (ref var gate in polygon.Gates.AsSpan())
            {
                var next = gate.To;
                bool known = next.Visit == visit;
                if (known && next.Settled || (next.AreaBit & areas) == 0) continue;
                var entry = Crossing(gate, polygon.Entry, goal.At);
                float cost = polygon.Cost + weight * Vector2.Distance(polygon.Entry, entry);
                float whole = cost + Vector2.Distance(entry, goal.At);
                if (known && whole >= next.Cost + Vector2.Distance(next.Entry, goal.At)) continue;
                (next.Visit, next.Settled, next.Cost, next.Entry, next.CameFrom) = (visit, false, cost, entry, polygon);
                if (next.Gates.Length > 1 || next == goal.Polygon) open.Enqueue(next, whole);
                else near.Add(next);            // a dead end
            }
        }
        return false;
    }

    /// <summary>The point of a gate over which the way from one point to another is the shortest.</summary>
    static Vector2 Crossing(in Gate gate, Vector2 from, Vector2 to)
    {
        var across = gate.Left - gate.Right;
        (from, to) = (from - gate.Right, to - gate.Right);
        float before = MathF.Abs(Cross(across, from)) + 1e-6f, behind = MathF.Abs(Cross(across, to));
        float along = (Vector2.Dot(from, across) * behind + Vector2.Dot(to, across) * before)
            / ((before + behind) * across.LengthSquared());
        return gate.Right + across * float.MinNative(float.MaxNative(along, 0), 1);
    }

    static NavPlace NearestVisited(Vector3 point)
    {
        var (best, least) = (default(NavPlace), float.MaxValue);
        foreach (var polygon in near)
        {
            var place = new NavPlace(polygon, polygon.Nearest(point.XZ()));
            float distance = Vector3.DistanceSquared(place.Point, point);
            if (distance < least) (best, least) = (place, distance);
        }
        return best;
    }

    static void ReadWay(NavPolygon last, List<NavPolygon> way)
    {
        way.Clear();
        for (var polygon = last; polygon != null; polygon = polygon.CameFrom) way.Add(polygon);
        way.Reverse();
    }
}
