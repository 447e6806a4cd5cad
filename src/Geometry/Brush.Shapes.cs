using System.Numerics;

namespace Pellan.Geometry;

// Brushes of other shapes than boxes.
public partial class Brush
{
    /// <summary>Nodes of a path that come closer to the line between their neighbours bound nothing.</summary>
    const double STRAIGHT_RUN = 0.001;

    /// <summary>Two pyramids, base to base, with their tips at the near and far end along z.</summary>
    public static Brush brushPyramidFromBounds(dVec3 _mins, dVec3 _maxs)
    {
        var bb = new dBounds(_mins, _maxs);
        dVec3 lo = bb.mins, hi = bb.maxs, center = bb.getCenter();
        dVec3 top = new(center.x, center.y, hi.z), bottom = new(center.x, center.y, lo.z);
        dVec3[] ring = [new(lo.x, lo.y, center.z), new(lo.x, hi.y, center.z), new(hi.x, hi.y, center.z), new(hi.x, lo.y, center.z)];

        var brush = new Brush();
        for (int k = 0; k < 4; k++)
        {
            dVec3 cur = ring[k], next = ring[(k + 1) % 4];
            brush.addSide(next, cur, top);
            brush.addSide(bottom, cur, next);
        }
        brush.createBrushWindings();
        return brush;
    }

    /// <summary>A ball of sides² facets; its poles lie on the z axis. Fewer than three sides enclose nothing.</summary>
    public static Brush createBrushSphere(double radius, int sides)
    {
        var brush = new Brush();
        if (sides < 3)
            return brush;
        double a = 2 * Math.PI / sides, b = Math.PI / sides;
        for (int i = 0; i < sides; i++)
        {
            double theta = a * i, phi;
            for (int j = 0; j < sides - 1; j++)
            {
                phi = b * j - Math.PI / 2;
                brush.addSide(
                    dVec3.polar(radius, theta + a, phi + b),
                    dVec3.polar(radius, theta, phi + b),
                    dVec3.polar(radius, theta, phi));
            }
        }
        for (int i = 0; i < sides; i++)
        {
            double theta = a * i, phi = (sides - 1) * b - Math.PI / 2;
            brush.addSide(dVec3.polar(radius, theta + a, phi), dVec3.polar(radius, theta + a, phi + b), dVec3.polar(radius, theta, phi));
        }
        brush.createBrushWindings();
        return brush;
    }

    /// <summary>The solid between two rings of points in matching order.</summary>
    public static Brush fromTwoFrames(dVec3[] frameA, dVec3[] frameB)
    {
        int n = frameA.Length;
        dVec3 center = dVec3.pointCenter(frameA.Concat(frameB).ToList());
        var brush = new Brush();
        dPlane plane = dPlane.zero;
        plane.fromArray(frameA);
        brush.addSideAround(center, plane);
        plane.fromArray(frameB);
        brush.addSideAround(center, plane);
        for (int j = 0; j < n; j++)
        {
            int next = (j + 1) % n;
            plane.fromThreePoints(frameA[j], frameA[next], frameB[next]);
            brush.addSideAround(center, plane);
        }
        GeometryLog.Info($"Brush from two frames has {brush.createBrushWindings()} windings!");
        return brush;
    }

    /// <summary>The convex hull of a set of points.</summary>
    public static Brush fromPoints(List<dVec3> pts)
    {
        var planes = new List<dPlane>();
        int n = pts.Count;
        for (int i = 0; i < n; i++)
        {
            for (int j = 0; j < n; j++)
            {
                for (int k = 0; k < n && j != i; k++)
                {
                    dPlane plane = dPlane.zero;
                    if (k == j || !plane.fromThreePoints(pts[i], pts[j], pts[k])) continue;
                    if (!isPlaneOnList(planes, plane) && areAllPointsBehind(pts, plane))
                        planes.Add(plane);
                }
            }
        }
        return fromPlanes([.. planes]);
    }

    /// <summary>The solid between planes that all point into it or all out of it.</summary>
    public static Brush fromPlanes(dPlane[] ar)
    {
        var brush = new Brush();
        foreach (dPlane plane in ar)
            brush.addSide(plane);
        brush.createWindingsEitherWay();
        return brush;
    }

    /// <summary>
    /// A prism over a convex closed path, along the axis that the path turns around. Too short a path gives an empty brush.
    /// </summary>
    public static Brush fromPathConvex(IReadOnlyList<Vector3> p, double posHeight, double negHeight)
    {
        var brush = new Brush();
        List<dVec3> path = withoutStraightRuns(p);
        if (path.Count < 3)
        {
            GeometryLog.Warning($"fromPathConvex: a path of {p.Count} points encloses nothing.");
            return brush;
        }

        dVec3 axis = findExtrusionAxis(path), pos = axis * posHeight, neg = axis * negHeight;
        for (int i = 0; i < path.Count; i++)
            brush.addSide(path[i] + pos, path[(i + 1) % path.Count], path[i]);
        brush.addSide(path[0] + neg, path[1] + neg, path[2] + neg);
        brush.addSide(path[2] + pos, path[1] + pos, path[0] + pos);
        brush.createWindingsEitherWay();
        return brush;
    }

    static bool areAllPointsBehind(List<dVec3> pts, dPlane pl)
    {
        foreach (dVec3 p in pts)
        {
            if (pl.distanceTo(p) > 1e-4f)
                return false;
        }
        return true;
    }

    static bool isPlaneOnList(List<dPlane> ar, dPlane pl)
    {
        foreach (dPlane other in ar)
        {
            if (other.comparePlaneTo(pl))
                return true;
        }
        return false;
    }

    /// <summary>Adds a plane, turned so that it points to the centre; one without a direction is left out.</summary>
    void addSideAround(dVec3 center, dPlane plane)
    {
        if (plane.normal.len() >= 0.01f)
            addSide(plane.distanceTo(center) < 0 ? plane.getInversed() : plane);
    }

    /// <summary>Planes that face outwards enclose nothing; then all are turned.</summary>
    void createWindingsEitherWay()
    {
        if (createBrushWindings() > 0)
            return;
        swapSidePlanes();
        createBrushWindings();
    }

    /// <summary>The axis nearest to the normal of a path, which may be uneven.</summary>
    static dVec3 findExtrusionAxis(List<dVec3> path)
    {
        dVec3 normal = dVec3.zero;
        for (int i = 1; i < path.Count - 1; i++)
            normal += (path[i] - path[0]).crossProduct(path[i + 1] - path[0]);
        dVec3 axis = dVec3.zero;
        axis[normal.getLargestAxis()] = 1;
        return axis;
    }

    /// <summary>Leaves out nodes on the line between their neighbours: they would put two sides on one plane.</summary>
    static List<dVec3> withoutStraightRuns(IReadOnlyList<Vector3> p)
    {
        List<dVec3> path = [.. p.Select(v => new dVec3(v))];
        for (int i = 0; i < path.Count && path.Count > 2;)
        {
            dVec3 before = path[(i + path.Count - 1) % path.Count], at = path[i], after = path[(i + 1) % path.Count];
            dVec3 along = after - before;
            double fraction = along.lenSq() > 0 ? Math.Clamp((at - before).dotProduct(along) / along.lenSq(), 0, 1) : 0;
            if (at.distance(before + along * fraction) < STRAIGHT_RUN)
            {
                path.RemoveAt(i);
                i = Math.Max(i - 1, 0);
            }
            else
            {
                i++;
            }
        }
        return path;
    }
}
