using System.Numerics;
using System.Runtime.CompilerServices;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>
/// What an eye sees through a convex polygon: a cone with one plane for each edge, open at both ends. The planes face inwards when
/// the eye sees the polygon run clockwise. For the game's thread only.
/// </summary>
public sealed class Frustum2
{
    public const int SIDE_FRONT = 0, SIDE_BACK = 1, SIDE_CROSS = 2, SIDE_ON = 3, SIDE_ERROR = 4;

    const int MostPoints = 64;
    /// <summary>Metres within which a point counts as on a plane.</summary>
    const float Band = 0.001f;

    static readonly int[] counts = new int[4], sides = new int[2 * MostPoints];
    static readonly float[] dists = new float[2 * MostPoints];

    public Vector3[] points = new Vector3[MostPoints];
    /// <summary>A clip writes here, and then the two change places.</summary>
    public Vector3[] altPoints = new Vector3[MostPoints];
    /// <summary>One for the edge that begins at each point.</summary>
    public readonly fPlane[] planes = new fPlane[MostPoints];
    public Vector3 eye;
    public fPlane clipPlane;
    /// <summary>0: nothing is seen, and the tests must not be asked.</summary>
    public int numPoints;

    public void setupFor4Points(Vector3 camEye, Vector3[] p)
    {
        (eye, numPoints) = (camEye, 4);
        Array.Copy(p, points, numPoints);
        rebuildPlanesForPoints();
    }

    /// <summary>Through the part of a polygon that another cone sees. bInverse: the polygon is seen from behind.</summary>
    public void setupClipped(Frustum2 of, Vector3[] ar, bool bInverse)
    {
        (eye, numPoints) = (of.eye, ar.Length);
        for (int k = 0; k < ar.Length; k++) points[bInverse ? ar.Length - 1 - k : k] = ar[k];
        for (int i = 0; i < of.numPoints && numPoints > 0; i++)
        {
            clipPlane = of.planes[i];
            clipByPlane();
        }
        rebuildPlanesForPoints();
    }

    /// <summary>Keeps what can be seen through this polygon too.</summary>
    public void adjustTo(Vector3[] p)
    {
        for (int i = 0; i < p.Length; i++)
        {
            clipPlane.Set3Points(p[i], p[(i + 1) % p.Length], eye);
            clipByPlane();
        }
        rebuildPlanesForPoints();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void rebuildPlanesForPoints()
    {
        for (int i = 0; i < numPoints; i++) planes[i].Set3Points(points[(i + 1) % numPoints], points[i], eye);
    }

    /// <summary>Keeps the part of the polygon in front of <see cref="clipPlane"/>.</summary>
    public void clipByPlane()
    {
        sortPointsBySide();
        if (counts[SIDE_FRONT] == 0) numPoints = 0;
        if (counts[SIDE_FRONT] == 0 || counts[SIDE_BACK] == 0) return;
        int kept = 0;
        for (int i = 0; i < numPoints; i++)
        {
            if (sides[i] != SIDE_BACK) altPoints[kept++] = points[i];
            if (sides[i] != SIDE_ON && sides[i + 1] != SIDE_ON && sides[i] != sides[i + 1]) altPoints[kept++] = crossingAfter(i);
        }
        (points, altPoints, numPoints) = (altPoints, points, kept);
    }

    public bool isInside(Vector3 v) => canSeeBounds(new Bounds(v, v));

    public bool canSee(dWinding w) => w.getPointsAsVector3().Any(isInside);

    public bool canSeeBounds(fBounds bb) => canSeeBounds(new Bounds(bb.mins, bb.maxs));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool canSeeBounds(in Bounds bb)
    {
        for (int i = 0; i < numPoints; i++)
            if (boxOnPlaneSide(bb, planes[i]) == SIDE_BACK) return false;
        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int boxOnPlaneSide(in Bounds box, in fPlane plane)
    {
        var against = Vector3.LessThan(plane.normal, Vector3.Zero);
        bool farthest = plane.GetDistanceToPoint(Vector3.ConditionalSelect(against, box.Min, box.Max)) >= 0;
        bool nearest = plane.GetDistanceToPoint(Vector3.ConditionalSelect(against, box.Max, box.Min)) >= 0;
        return farthest ? nearest ? SIDE_FRONT : SIDE_CROSS : nearest ? SIDE_ERROR : SIDE_BACK;
    }

    public static int boxOnPlaneSide(fBounds box, in fPlane plane) => boxOnPlaneSide(new Bounds(box.mins, box.maxs), plane);

    public static int boxOnPlaneSide(fBounds box, Plane plane) => boxOnPlaneSide(new Bounds(box.mins, box.maxs), plane);

    public static int boxOnPlaneSide(in Bounds box, Plane plane) =>
        boxOnPlaneSide(box, new fPlane { normal = plane.Normal, distance = plane.D });

    /// <summary>Takes the planes from an object's space into the world. Points and eye stay.</summary>
    public void transformFrustum(SceneObject t) => movePlanes(t.LocalToWorld, t.Rotation);

    public void inverseTransformFrustum(SceneObject t) => movePlanes(t.WorldToLocal, Quaternion.Inverse(t.Rotation));

    public Vector3 getTr(int i, SceneObject t) => t.Point(points[i]);

    public void debugDrawPoly(SceneObject t, Color colour, float time)
    {
        for (int i = 0; i < numPoints; i++)
            for (int j = 0; j < i; j++) DebugLines.Show(getTr(i, t), getTr(j, t), colour, time);
    }

    /// <summary>The first point is entered once more behind the last.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void sortPointsBySide()
    {
        Array.Clear(counts);
        for (int i = 0; i < numPoints; i++)
        {
            dists[i] = clipPlane.GetDistanceToPoint(points[i]);
            counts[sides[i] = dists[i] > Band ? SIDE_FRONT : dists[i] < -Band ? SIDE_BACK : SIDE_ON]++;
        }
        (sides[numPoints], dists[numPoints]) = (sides[0], dists[0]);
    }

    /// <summary>On a plane square to an axis it lies exactly.</summary>
    Vector3 crossingAfter(int i)
    {
        var p = points[i] + dists[i] / (dists[i] - dists[i + 1]) * (points[(i + 1) % numPoints] - points[i]);
        var square = Vector3.Equals(Vector3.Abs(clipPlane.normal), Vector3.One);
        return Vector3.ConditionalSelect(square, -clipPlane.normal * clipPlane.distance, p);
    }

    void movePlanes(in Matrix4x4 move, Quaternion turn)
    {
        foreach (ref var plane in planes.AsSpan(0, numPoints))
        {
            var onIt = -plane.normal * plane.distance;
            if (Math.Abs(plane.GetDistanceToPoint(onIt)) > 0.5f) Log.Error("Bad point");
            plane.SetNormalAndPosition(Vector3.Transform(plane.normal, turn), Vector3.Transform(onIt, move));
        }
    }
}
