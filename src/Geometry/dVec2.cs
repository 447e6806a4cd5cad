/*
 * Does the arithmetic for points and directions of the plane, on which dPlane2D builds its lines.
 * Operators and the get methods return new values, while normalize and the indexer's setter change
 * the vector in place. Values come in from System.Numerics without loss and are rounded to float
 * on the way out.
 */
using System.Numerics;

namespace Pellan.Geometry;

/// <summary>A point or direction of the plane in double precision.</summary>
public struct dVec2
{
    public double x, y;

    public static readonly dVec2 zero = new(0, 0);
    public static readonly dVec2 up = new(0, 1);
    public static readonly dVec2 down = new(0, -1);

    public dVec2(double x, double y)
    {
        this.x = x;
        this.y = y;
    }

    public dVec2(Vector2 v) : this(v.X, v.Y) { }

    public dVec2(Vector3 v) : this(v.X, v.Y) { }

    public static implicit operator dVec2(Vector2 v) => new(v);
    /// <summary>
    /// Drops z without a cast, so a Vector3 handed over where a dVec2 is expected is silently
    /// flattened along z.
    /// </summary>
    public static implicit operator dVec2(Vector3 v) => new(v);
    public static implicit operator Vector2(dVec2 v) => new((float)v.x, (float)v.y);

    public static dVec2 operator +(dVec2 a, dVec2 b) => new(a.x + b.x, a.y + b.y);
    public static dVec2 operator -(dVec2 a, dVec2 b) => new(a.x - b.x, a.y - b.y);
    public static dVec2 operator -(dVec2 a) => new(-a.x, -a.y);
    public static dVec2 operator *(dVec2 v, double s) => new(v.x * s, v.y * s);
    public static dVec2 operator *(double s, dVec2 v) => v * s;
    public static dVec2 operator /(dVec2 v, double s) => new(v.x / s, v.y / s);

    /// <summary>The component of axis 0 or 1. Any other axis reads 0 and ignores what is written.</summary>
    public double this[int axis]
    {
        readonly get => axis switch { 0 => x, 1 => y, _ => 0 };
        set
        {
            if (axis == 0)
                x = value;
            else if (axis == 1)
                y = value;
        }
    }

    public readonly double dotProduct(dVec2 b) => x * b.x + y * b.y;

    public readonly double len() => Math.Sqrt(lenSq());

    public readonly double lenSq() => x * x + y * y;

    public readonly double distance(dVec2 o) => (this - o).len();

    public readonly double distanceSq(dVec2 o) => (this - o).lenSq();

    public void normalize()
    {
        double length = len();
        // Dividing a zero vector by its length would give NaN. dPlane2D.intersectLineSegment
        // relies on the vector staying zero: an end that coincides with the hit then yields a dot
        // product of 0, which fails the test against -0.98.
        if (length >= dVec3.SHORTEST)
            this /= length;
    }

    public readonly dVec2 getNormalized()
    {
        dVec2 v = this;
        v.normalize();
        return v;
    }

    /// <summary>
    /// A quarter turn clockwise with y up, keeping the length: (0, 1) becomes (1, 0) and (1, 0)
    /// becomes (0, -1). The side that the normal of dPlane2D.fromTwoPoints points to depends on
    /// this sense.
    /// </summary>
    public readonly dVec2 getPerpendicular() => new(y, -x);

    /// <summary>
    /// On a tie x wins.
    /// </summary>
    public readonly int getLargestAxis() => Math.Abs(y) > Math.Abs(x) ? 1 : 0;

    public static dVec2 polar(double angleRadians, double radius)
    {
        // The angle runs from the x axis towards y: pi / 2 with radius 2 gives about (0, 2).
        var (sin, cos) = Math.SinCos(angleRadians);
        return new(radius * cos, radius * sin);
    }

    public static dVec2 pointCenter(List<dVec2> points)
    {
        dVec2 sum = zero;
        foreach (dVec2 p in points)
            sum += p;
        // Without the check an empty list would divide zero by zero and return NaN.
        return points.Count == 0 ? zero : sum / points.Count;
    }

    public readonly Vector3 toVector3XY() => new((float)x, (float)y, 0);

    /// <summary>Self-test of the developer scenes.</summary>
    public static void testPerpendiculars()
    {
        for (double angle = 0; angle < 720; angle += 0.5)
        {
            // Half-degree steps go round twice; the two products of the dot product should cancel,
            // and 0.001 leaves room for rounding.
            dVec2 v = polar(angle * Math.PI / 180, 1);
            if (Math.Abs(v.dotProduct(v.getPerpendicular())) > 0.001)
                GeometryLog.Error("GetPerpendicular went wrong?");
        }
        GeometryLog.Info("All 2D perpendicular tests done!");
    }

    public override readonly string ToString() => $"{x} {y}";
}
