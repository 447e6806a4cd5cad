namespace Pellan.Geometry;

/// <summary>All points p with normal · p = dist. The planes of a brush point into the solid.</summary>
public struct dPlane
{
    public dVec3 normal;
    public double dist;

    public static readonly dPlane up = new(dVec3.up, 0);
    public static readonly dPlane zero = new(dVec3.zero, 0);

    public dPlane(dVec3 normal, double dist)
    {
        this.normal = normal;
        this.dist = dist;
    }

    public dPlane(dVec3 a, dVec3 b, dVec3 c) => fromThreePoints(a, b, c);

    public dPlane(dVec3[] p) : this(p[0], p[1], p[2]) { }

    /// <summary>False, with a normal that is next to nothing, when the points lie on a line.</summary>
    public bool fromThreePoints(dVec3 a, dVec3 b, dVec3 c)
    {
        normal = (c - a).crossProduct(b - a);
        if (!(normal.len() >= 1e-5))
            return false;
        normal.normalize();
        dist = normal.dotProduct(a);
        return true;
    }

    /// <summary>The plane through the first point and the first two others that span one with it.</summary>
    public bool fromArray(dVec3[] ar)
    {
        for (int i = 1; i < ar.Length; i++)
        {
            for (int j = i + 1; j < ar.Length; j++)
            {
                if (fromThreePoints(ar[0], ar[i], ar[j]))
                    return true;
            }
        }
        return false;
    }

    public readonly double distanceTo(dVec3 p) => normal.dotProduct(p) - dist;

    public readonly dPlane getInversed() => new(-normal, -dist);

    public void swapPlane() => this = getInversed();

    /// <summary>The point of the plane that is nearest to the origin.</summary>
    public readonly dVec3 getCenterPoint() => normal * dist;

    public readonly bool isWallPlane() => Math.Abs(normal.y) < 1e-4;

    /// <summary>The plane of a face that is seen from below.</summary>
    public readonly bool isDownFacing() => normal.y > 0.9;

    /// <summary>The plane of a face that is seen from above.</summary>
    public readonly bool isUpFacing() => normal.y < -0.9;

    public readonly bool isZero() => normal.dotProduct(normal) < 1e-5;

    public readonly bool comparePlaneTo(dPlane o) => !(Math.Abs(dist - o.dist) > 0.01) && (normal - o.normal).len() <= 0.01;
}
