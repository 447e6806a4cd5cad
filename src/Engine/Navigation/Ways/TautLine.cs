using System.Numerics;
using static Pellan.Engine.FromAbove;

namespace Pellan.Engine;

/// <summary>The shortest line through a row of polygons: a string pulled tight, which bends only at the posts of gates.</summary>
static class TautLine
{
    /// <summary>Points nearer to each other than the root of this are one.</summary>
    const float SamePlace = 1e-6f;

    /// <summary>A post hides a gate only when that lies behind it by more than rounding could explain.</summary>
    const float Hidden = 1e-4f;

    const int MostDetours = 32;

    static (Vector2 Left, Vector2 Right)[] gates = new (Vector2, Vector2)[256];

    /// <summary>Writes the corners, with both ends. Where the string slips past a free post, the row changes with it.</summary>
    public static void Pull(List<NavPolygon> way, Vector2 start, Vector2 end, int areas, List<Vector3> corners)
    {
        for (int detours = 0; !TryPull(way, start, end, detours < MostDetours ? areas : 0, corners);) detours++;
    }

    public static float Length(List<Vector3> corners)
    {
        float length = 0;
        for (int i = 1; i < corners.Count; i++) length += Vector3.Distance(corners[i - 1], corners[i]);
        return length;
    }

    static bool TryPull(List<NavPolygon> way, Vector2 from, Vector2 end, int areas, List<Vector3> corners)
    {
        int last = way.Count - 1;
        if (gates.Length <= last) gates = new (Vector2, Vector2)[2 * last];
        for (int i = 0; i < last; i++)
        {
            ref readonly var gate = ref way[i].GateTo(way[i + 1]);
            gates[i] = (gate.Left, gate.Right);
        }
        gates[last] = (end, end);

        corners.Clear();
        corners.Add(way[0].OnGround(from));
        for (int first = 0; NextBend(from, first, last) is ( >= 0 and var gate, var post); (from, first) = (post, gate + 1))
        {
            if (Vector2.DistanceSquared(post, end) < SamePlace) break;
            if (FreePosts.GoRound(way, gate, post, areas)) return false;
            corners.Add(way[gate].OnGround(post));
        }
        corners.Add(way[last].OnGround(end));
        return true;
    }

    /// <summary>
    /// Looks from a point through gate after gate, each of which may narrow the view. When one lies wholly beside the view,
    /// the line bends at the post that hides it. The gate is -1 when the end is in sight.
    /// </summary>
    static (int Gate, Vector2 Post) NextBend(Vector2 from, int first, int last)
    {
        while (first < last && StandsIn(gates[first], from)) first++;
        Vector2 left = gates[first].Left - from, right = gates[first].Right - from;
        int leftGate = first, rightGate = first;
        for (int i = first + 1; i <= last; i++)
        {
            Vector2 nextLeft = gates[i].Left - from, nextRight = gates[i].Right - from;
            if (Cross(right, nextRight) >= 0)
            {
                if (Cross(left, nextRight) > Hidden) return (leftGate, gates[leftGate].Left);
                (right, rightGate) = (nextRight, i);
            }
            if (Cross(left, nextLeft) <= 0)
            {
                if (Cross(right, nextLeft) < -Hidden) return (rightGate, gates[rightGate].Right);
                (left, leftGate) = (nextLeft, i);
            }
        }
        return (-1, default);
    }

    static bool StandsIn((Vector2 Left, Vector2 Right) gate, Vector2 point) =>
        Vector2.DistanceSquared(NearestOnLine(gate.Left, gate.Right, point), point) < SamePlace;
}
