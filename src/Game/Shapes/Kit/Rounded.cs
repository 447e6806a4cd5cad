using System.Numerics;

namespace Pellan.Game;

/// <summary>Turns the corners of its outline into arcs, before any piece reads it.</summary>
[Needs<Polyline>]
public class Rounded : Component
{
    const float DegreesAStep = 11, ShortestEdge = 0.02f;

    /// <summary>In metres. Where edges are too short for it, the arc is as wide as they allow.</summary>
    public float radius = 10;

    bool done;

    public override void OnCreate() => apply();

    public void apply()
    {
        var line = Get<Polyline>();
        if (done || !line || line.nodes.Count < 3) return;
        done = true;
        if (!(radius > 0)) { Report("the radius must be more than 0"); return; }
        var (nodes, rounded) = (line.nodes, new List<Vector3>());
        for (int i = 0; i < nodes.Count; i++)
        {
            if (!line.bCloseLoop && (i == 0 || i == nodes.Count - 1)) rounded.Add(nodes[i]);
            else addArc(rounded, nodes[(i + nodes.Count - 1) % nodes.Count], nodes[i], nodes[(i + 1) % nodes.Count]);
        }
        // Two arcs may meet, and an edge of next to no length would have no direction.
        line.nodes = [.. rounded.Where((p, i) => Vector3.Distance(p, rounded[(i + 1) % rounded.Count]) > ShortestEdge || isEnd(i))];

        bool isEnd(int i) => !line.bCloseLoop && i == rounded.Count - 1;
    }

    void addArc(List<Vector3> to, Vector3 before, Vector3 corner, Vector3 after)
    {
        Vector3 back = before - corner, ahead = after - corner;
        float bend = Maths.Angle(-back.Flat(), ahead.Flat()), lengthBack = back.Flat().Length(), lengthAhead = ahead.Flat().Length();
        float cut = Math.Min(radius * MathF.Tan(Math.Min(bend, 170) / 2 * Maths.Radians), Math.Min(lengthBack, lengthAhead) / 2);
        if (!(cut > 10 * ShortestEdge)) { to.Add(corner); return; }
        Vector3 start = corner + back * (cut / lengthBack), end = corner + ahead * (cut / lengthAhead);
        // With this pull of the corner the curve is part of a circle.
        float pull = MathF.Cos(bend / 2 * Maths.Radians);
        for (int i = 0, steps = (int)MathF.Ceiling(bend / DegreesAStep); i <= steps; i++)
        {
            float t = (float)i / steps, a = (1 - t) * (1 - t), b = 2 * t * (1 - t) * pull, c = t * t;
            to.Add(corner + ((start - corner) * a + (end - corner) * c) / (a + b + c));
        }
    }
}
