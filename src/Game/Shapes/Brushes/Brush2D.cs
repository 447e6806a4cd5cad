/*
 * Builds, moves, copies and splits convex polygons in the plane. The corners in points are the
 * source and sides is derived from them: calcPlanes must run after each change of points, as
 * createPolygon, translate and cloneBrush see to. For the two pieces of a real cut, splitBrush
 * leaves that call to its caller.
 */
using Pellan.Geometry;

namespace Pellan.Game;

public record struct BrushSide2D(dPlane2D plane);

/// <summary>A convex polygon, clockwise, with the line of each side facing outwards.</summary>
public class Brush2D
{
    public const double Epsilon = 0.001;

    public readonly List<dVec2> points = [];
    /// <summary>Pieces of a split have none until <see cref="calcPlanes"/>.</summary>
    public readonly List<BrushSide2D> sides = [];

    public static Brush2D createPolygon(int sides, double radius)
    {
        var made = new Brush2D();
        for (int i = 0; i < sides; i++)
        {
            // Starts on the positive y axis and turns clockwise: four sides of radius 1 give about
            // (0, 1), (1, 0), (0, -1), (-1, 0).
            var (sin, cos) = Math.SinCos(360.0 / sides * i * Maths.Radians);
            made.points.Add(new(sin * radius, cos * radius));
        }
        made.calcPlanes();
        return made;
    }

    public void calcPlanes()
    {
        sides.Clear();
        for (int i = 0; i < points.Count; i++)
        {
            var plane = dPlane2D.fromTwoPoints(points[i], after(i));
            sides.Add(new(plane));
            foreach (double off in new[] { plane.distanceTo(points[i]), plane.distanceTo(after(i)) })
                if (Math.Abs(off) > Epsilon) Log.Error($"Brush2D::calcPlanes: plane calculation went wrong? D {off}");
        }
    }

    public void translate(dVec2 delta)
    {
        for (int i = 0; i < points.Count; i++) points[i] += delta;
        calcPlanes();
    }

    public Brush2D cloneBrush()
    {
        var copy = new Brush2D();
        copy.points.AddRange(points);
        copy.calcPlanes();
        return copy;
    }

    /// <summary>Null for a side on which nothing lies.</summary>
    public void splitBrush(dPlane2D pl, out Brush2D front, out Brush2D back, double epsilon)
    {
        (front, back) = (null, null);
        // A point within epsilon of the line counts as on it. A polygon with no point in front,
        // even one lying wholly on the line, goes to back as a clone with its sides calculated.
        if (!points.Exists(p => sideOf(p) > 0)) back = cloneBrush();
        else if (!points.Exists(p => sideOf(p) < 0)) front = cloneBrush();
        if (front != null || back != null) return;

        (front, back) = (new(), new());
        for (int i = 0; i < points.Count; i++)
        {
            int side = sideOf(points[i]);
            if (side >= 0) front.points.Add(points[i]);
            if (side <= 0) back.points.Add(points[i]);
            // Only an edge whose ends lie strictly on opposite sides is cut. Points on the line
            // have already gone to both pieces, so a crossing there would double them.
            if (side * sideOf(after(i)) >= 0) continue;
            var crossing = crossingOf(pl, points[i], after(i));
            front.points.Add(crossing);
            back.points.Add(crossing);
        }

        int sideOf(dVec2 p) => Math.Abs(pl.distanceTo(p)) > epsilon ? Math.Sign(pl.distanceTo(p)) : 0;
    }

    /// <summary>Despite its name in the plane of x and y.</summary>
    public void debugDrawVertsLineXZ(Color col, float time)
    {
        for (int i = 0; i < points.Count; i++) DebugLines.Show(points[i].toVector3XY(), after(i).toVector3XY(), col, time);
    }

    dVec2 after(int i) => points[(i + 1) % points.Count];

    /// <summary>Exact for lines along an axis.</summary>
    static dVec2 crossingOf(dPlane2D pl, dVec2 a, dVec2 b)
    {
        // The ends lie on opposite sides, so the divisor is not zero. With distances -1 and 3 the
        // fraction is -1 / -4 = 0.25, a quarter of the way from a to b.
        var crossing = a + (b - a) * (pl.distanceTo(a) / (pl.distanceTo(a) - pl.distanceTo(b)));
        for (int k = 0; k < 2; k++)
            if (Math.Abs(pl.normal[k]) == 1) crossing[k] = pl.normal[k] * pl.dist;
        return crossing;
    }
}
