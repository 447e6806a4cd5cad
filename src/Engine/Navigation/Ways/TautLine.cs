using System.Numerics;
using static Pellan.Engine.FromAbove;

namespace Pellan.Engine;

/// <summary>The shortest line through a row of polygons: a string pulled tight, which bends only at the posts of gates.</summary>
static class TautLine
{
    /// <summary>Corners nearer to each other than the root of this are one.</summary>
    const float SamePlace = 1e-6f;

    static (Vector2 Left, Vector2 Right)[] gates = new (Vector2, Vector2)[256];

    /// <summary>Writes the corners of the line, with both its ends.</summary>
    public static void Pull(List<NavPolygon> way, Vector2 start, Vector2 end, List<Vector3> corners)
    {
        int count = way.Count;
        if (gates.Length < count) gates = new (Vector2, Vector2)[2 * count];
        for (int i = 0; i < count - 1; i++)
        {
            ref readonly var gate = ref way[i].GateTo(way[i + 1]);
            gates[i] = (gate.Left, gate.Right);
        }
        gates[count - 1] = (end, end);

        corners.Clear();
        corners.Add(way[0].OnGround(start));
        for (int first = 0; NextBend(ref start, ref first, count);)
            if (Vector2.DistanceSquared(start, end) > SamePlace) corners.Add(way[first - 1].OnGround(start));
        corners.Add(way[^1].OnGround(end));
    }

    /// <summary>
    /// Looks from a point through gate after gate, each of which may narrow the view. When one lies wholly beside the view,
    /// the line bends at the post that hides it: point and first gate move on to there. False when the end is in sight.
    /// </summary>
    static bool NextBend(ref Vector2 from, ref int first, int count)
    {
        // A gate that one stands in hides nothing.
        while (first < count - 1 && Vector2.DistanceSquared(NearestOnLine(gates[first].Left, gates[first].Right, from), from) < SamePlace) first++;
        if (first >= count - 1) return false;
        Vector2 left = gates[first].Left - from, right = gates[first].Right - from;
        int leftGate = first, rightGate = first;
        for (int i = first + 1; i < count; i++)
        {
            Vector2 nextLeft = gates[i].Left - from, nextRight = gates[i].Right - from;
            if (Cross(right, nextRight) >= 0)
            {
                if (Cross(left, nextRight) > 0) { (from, first) = (gates[leftGate].Left, leftGate + 1); return true; }
                (right, rightGate) = (nextRight, i);
            }
            if (Cross(left, nextLeft) <= 0)
            {
                if (Cross(right, nextLeft) < 0) { (from, first) = (gates[rightGate].Right, rightGate + 1); return true; }
                (left, leftGate) = (nextLeft, i);
            }
        }
        return false;
    }

    public static float Length(List<Vector3> corners)
    {
        float length = 0;
        for (int i = 1; i < corners.Count; i++) length += Vector3.Distance(corners[i - 1], corners[i]);
        return length;
    }
}
