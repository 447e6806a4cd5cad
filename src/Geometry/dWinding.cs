using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pellan.Geometry;

/// <summary>
/// A flat, convex polygon. For three points a, b, c in a row (c - a) x (b - a) is the normal of its plane, which for the
/// faces of a brush points into the solid: the visible side is the other one.
/// </summary>
public partial class dWinding
{
    public const int SIDE_FRONT = 0, SIDE_BACK = 1, SIDE_ON = 2, SIDE_CROSS = 3;

    /// <summary>World coordinates end here; a winding that reaches so far was never closed.</summary>
    public const double MAX_WORLD_COORD = 65536;

    public List<dVec3> p;

    public dWinding() => p = [];

    public dWinding(int emptySize)
    {
        p = new(emptySize);
        allocPoints(emptySize);
    }

    public dWinding(List<Vector3> poly)
    {
        p = new(poly.Count);
        foreach (Vector3 v in poly)
            p.Add(v);
    }

    public dWinding(dVec3 a, dVec3 b, dVec3 c, dVec3 d) => p = [a, b, c, d];

    internal dWinding(ReadOnlySpan<dVec3> points) => p = [.. points];

    /// <summary>The square that covers the whole world in a plane.</summary>
    public static dWinding baseWindingForPlane(dPlane plane)
    {
        dVec3 n = plane.normal, u = dVec3.zero;
        double largest = 0.56;
        for (int axis = 0; axis < 3; axis++)
        {
            if (!(Math.Abs(n[axis]) > largest))
                continue;
            largest = Math.Abs(n[axis]);
            u = axis == 2 ? new(0, -n.z, n.y) : new(-n.y, n.x, 0);
        }
        if (largest == 0.56)
            GeometryLog.Error("BaseWindingForPlaneAccu: no dominant axis found because normal is too short");

        dVec3 up = u * (4 * MAX_WORLD_COORD), right = n.crossProduct(up), o = plane.getCenterPoint();
        return new(o - up + right, o + up + right, o + up - right, o - up - right);
    }

    public dWinding cloneWinding() => new(CollectionsMarshal.AsSpan(p));

    public void allocPoints(int v)
    {
        p.Clear();
        for (int i = 0; i < v; i++)
            p.Add(dVec3.zero);
    }

    public bool isEmpty() => p.Count == 0;

    public bool isHuge()
    {
        foreach (dVec3 v in p)
        {
            if (!(Math.Abs(v.x) < MAX_WORLD_COORD && Math.Abs(v.y) < MAX_WORLD_COORD && Math.Abs(v.z) < MAX_WORLD_COORD))
                return true;
        }
        return false;
    }

    public dPlane getPlane()
    {
        if (findPlane() is { } plane)
            return plane;
        GeometryLog.Error("failed to make plane for winding");
        return dPlane.zero;
    }

    /// <summary>None for a sliver: its points lie on a line.</summary>
    internal dPlane? findPlane()
    {
        dPlane plane = dPlane.zero;
        int n = p.Count;
        for (int i = 0; i < n; i++)
        {
            if (plane.fromThreePoints(p[i], p[(i + 1) % n], p[(i + 2) % n]))
                return plane;
        }
        for (int i = 0; i < n; i++)
        {
            if (plane.fromThreePoints(p[0], p[i], p[(i + 1) % n]))
                return plane;
        }
        return null;
    }

    public dVec3 getCenter() => dVec3.pointCenter(p);

    public bool hasColinearVertex()
    {
        int n = p.Count;
        for (int i = 0; i < n; i++)
        {
            dVec3 a = p[i];
            if ((a - p[(i + 1) % n]).crossProduct(a - p[(i + 2) % n]).lenSq() < 0.001)
                return true;
        }
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool findFirstCommonVertex(dWinding b, out dVec3 commonVert, double epsilon)
    {
        foreach (dVec3 mine in p)
        {
            foreach (dVec3 other in b.p)
            {
                if (mine.distanceSq(other) < epsilon * epsilon)
                {
                    commonVert = other;
                    return true;
                }
            }
        }
        commonVert = dVec3.zero;
        return false;
    }

    /// <summary>From the point at <paramref name="pos"/>, the neighbour that lies in a horizontal direction. Moves nothing.</summary>
    public bool findVertexAndMove(dVec3 pos, dVec3 dir, out dVec3 res)
    {
        int n = p.Count;
        for (int i = 0; i < n; i++)
        {
            if (p[i].distanceXZSq(pos) > 0.001)
                continue;
            foreach (int neighbour in (ReadOnlySpan<int>)[(i + n - 1) % n, (i + 1) % n])
            {
                res = p[neighbour];
                if (dir.dotProduct((res - p[i]).setYTo0AndGetNormalized()) > 0.98)
                    return true;
            }
        }
        res = dVec3.zero;
        return false;
    }

    public void addPointsTo(ref dBounds bb) => bb.addPoints(CollectionsMarshal.AsSpan(p));

    public List<Vector3> getPointsAsVector3()
    {
        var points = new List<Vector3>(p.Count);
        foreach (dVec3 v in p)
            points.Add(v);
        return points;
    }

    public List<Vector3> getPointsVexa() => getPointsAsVector3();

    /// <summary>Removes each point that lies on the next one; returns how many.</summary>
    public int removeDoubles(double maxSqrDist)
    {
        int before = p.Count;
        for (int i = 0; i < p.Count;)
        {
            if (p[i].distanceSq(p[(i + 1) % p.Count]) < maxSqrDist)
                p.RemoveAt(i);
            else
                i++;
        }
        return before - p.Count;
    }

    public void clearWinding() => p.Clear();

    public void reverse() => p.Reverse();

    public void translate(dVec3 v)
    {
        foreach (ref dVec3 point in CollectionsMarshal.AsSpan(p))
            point += v;
    }

    /// <summary>Turns the winding about a point, by degrees about x, then y, then z.</summary>
    public void rotateAround(dVec3 r, dVec3 center)
    {
        foreach (ref dVec3 point in CollectionsMarshal.AsSpan(p))
            point = (point - center).rotateAround(center, r);
    }

    /// <summary>Moves the points that lie on one of <paramref name="toMove"/>.</summary>
    public void moveVertices(List<dVec3> toMove, dVec3 delta)
    {
        foreach (ref dVec3 point in CollectionsMarshal.AsSpan(p))
        {
            foreach (dVec3 place in toMove)
            {
                if (place.distanceSq(point) < 1e-4)
                {
                    point += delta;
                    break;
                }
            }
        }
    }

    public void transformWinding(Matrix4x4 localToWorld)
    {
        foreach (ref dVec3 point in CollectionsMarshal.AsSpan(p))
            point = point.transform(localToWorld);
    }

    public void transformWindingInverse(Matrix4x4 localToWorld)
    {
        Matrix4x4.Invert(localToWorld, out Matrix4x4 worldToLocal);
        transformWinding(worldToLocal);
    }
}
