using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Not every post of a gate is the corner of a wall: where tiles, areas or pieces meet, it stands in the open.
/// A line that bends there is shorter on the post's other side.
/// </summary>
static class FreePosts
{
    const float SamePost = 0.005f * 0.005f;
    const int MostAround = 16;

    static readonly List<NavPolygon> ring = new(32);

    /// <summary>Leads a way past the other side of a post of one of its gates. False when a wall is there.</summary>
    public static bool GoRound(List<NavPolygon> way, int gate, Vector2 post, int areas)
    {
        ring.Clear();
        NavPolygon before = way[gate + 1], polygon = way[gate];
        while (Onwards(polygon, before, post) is var next && next != way[gate + 1])
        {
            if (next == null || (next.AreaBit & areas) == 0 || ring.Count == MostAround) return false;
            ring.Add(next);
            (before, polygon) = (polygon, next);
        }
        way.InsertRange(gate + 1, ring);
        for (int i = Math.Max(0, gate - ring.Count); i < Math.Min(way.Count, gate + ring.Count + 1); i++)
            way.RemoveRange(i, way.LastIndexOf(way[i]) - i);
        return true;
    }

    static NavPolygon Onwards(NavPolygon polygon, NavPolygon before, Vector2 post)
    {
        foreach (ref var gate in polygon.Gates.AsSpan())
            if (gate.To != before && (IsAt(gate.Left, post) || IsAt(gate.Right, post))) return gate.To;
        return null;
    }

    static bool IsAt(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < SamePost;
}
