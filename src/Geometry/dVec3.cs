/*
 * Carries the vector arithmetic that planes, boxes and the space-cutting tree calculate with. Work
 * stays in double precision and is rounded to float only when a value is converted to Vector3.
 * Operators and the get methods return new values; normalize and the indexer's setter change the
 * vector in place. Angles are degrees in rotate but radians in polar.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Geometry;

/// <summary>A point or direction in double precision; y is up.</summary>
public struct dVec3
{
    /// <summary>Vectors shorter than this have no direction and are left as they are.</summary>
    internal const double SHORTEST = 1e-9;

    public double x, y, z;

    public static readonly dVec3 zero = new(0, 0, 0);
    public static readonly dVec3 up = new(0, 1, 0);
    public static readonly dVec3 down = new(0, -1, 0);
    public static readonly dVec3 const001 = new(0, 0, 1);
    public static readonly dVec3 const100 = new(1, 0, 0);

    public dVec3(double x, double y, double z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }

    public dVec3(Vector3 v) : this(v.X, v.Y, v.Z) { }

    public static implicit operator dVec3(Vector3 v) => new(v);
    /// <summary>
    /// Implicit, so the rounding to float happens without a cast; going out and back can move a
    /// point slightly.
    /// </summary>
    public static implicit operator Vector3(dVec3 v) => new((float)v.x, (float)v.y, (float)v.z);

    public static dVec3 operator +(dVec3 a, dVec3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static dVec3 operator -(dVec3 a, dVec3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static dVec3 operator -(dVec3 a) => new(-a.x, -a.y, -a.z);
    public static dVec3 operator *(dVec3 v, double s) => new(v.x * s, v.y * s, v.z * s);
    public static dVec3 operator *(double s, dVec3 v) => v * s;
    public static dVec3 operator /(dVec3 v, double s) => new(v.x / s, v.y / s, v.z / s);

    /// <summary>The component of axis 0, 1 or 2. Any other axis reads 0 and ignores what is written.</summary>
    public double this[int axis]
    {
        readonly get => axis switch { 0 => x, 1 => y, 2 => z, _ => 0 };
        set
        {
            switch (axis)
            {
                case 0: x = value; break;
                case 1: y = value; break;
                case 2: z = value; break;
            }
        }
    }

    public readonly double dotProduct(dVec3 b) => x * b.x + y * b.y + z * b.z;

    /// <summary>
    /// The order matters: x cross y is +z and y cross x is -z. dPlane.fromThreePoints gets the
    /// direction of its normal from it, so swapping operands there would turn planes round.
    /// </summary>
    public readonly dVec3 crossProduct(dVec3 b) => new(y * b.z - z * b.y, z * b.x - x * b.z, x * b.y - y * b.x);

    public readonly double len() => Math.Sqrt(lenSq());

    public readonly double lenSq() => x * x + y * y + z * z;

    public readonly double lenXZSq() => x * x + z * z;

    public readonly double distance(dVec3 o) => (this - o).len();

    public readonly double distanceSq(dVec3 o) => (this - o).lenSq();

    public readonly double distanceXZSq(dVec3 o) => (this - o).lenXZSq();

    public void normalize()
    {
        double length = len();
        // Guards the division, so a zero vector stays zero and does not become NaN. Callers that
        // need a unit vector must rule out such input themselves.
        if (length >= SHORTEST)
            this /= length;
    }

    public readonly dVec3 getNormalized()
    {
        dVec3 v = this;
        v.normalize();
        return v;
    }

    /// <summary>
    /// A vector that points straight up or down has nothing left and comes back as zero.
    /// </summary>
    public readonly dVec3 setYTo0AndGetNormalized() => new dVec3(x, 0, z).getNormalized();

    public readonly bool hasCoordLargenThan(double f) => Math.Abs(x) > f || Math.Abs(y) > f || Math.Abs(z) > f;

    public readonly int getLargestAxis()
    {
        double ax = Math.Abs(x), ay = Math.Abs(y), az = Math.Abs(z);
        // On ties z wins over x, and y is chosen only when it is strictly larger than both: (1, 1,
        // 1) gives 2 and (2, 2, 1) gives 0.
        if (ax > az)
            return ay > ax ? 1 : 0;
        return ay > az ? 1 : 2;
    }

    public readonly int getSmallestAxis()
    {
        double ax = Math.Abs(x), ay = Math.Abs(y), az = Math.Abs(z);
        // Ties go as in getLargestAxis: z before x, and y only when strictly smaller than both.
        if (ax < az)
            return ay < ax ? 1 : 0;
        return ay < az ? 1 : 2;
    }

    public readonly int getLargestAxisExceptY() => Math.Abs(x) > Math.Abs(z) ? 0 : 2;

    /// <summary><paramref name="it"/> without its part along <paramref name="normal"/>.</summary>
    public static dVec3 getProjected(dVec3 it, dVec3 normal)
    {
        double lengthSq = normal.lenSq();
        // Dividing by the squared length lets the normal have any length: (3, 4, 0) with normal
        // (0, 2, 0) gives 8 / 4 = 2, takes away (0, 4, 0) and leaves (3, 0, 0). A zero normal has
        // no direction to remove.
        return lengthSq == 0 ? it : it - normal * (it.dotProduct(normal) / lengthSq);
    }

    /// <summary>A unit vector at right angles to this one, near the axis that this one has least of.</summary>
    public readonly dVec3 getPerpendicular()
    {
        int axis = 0;
        // Only components below 1 compete. If there are none, axis 0 stays, which still works: y
        // and z are then not zero, so this vector is not parallel to x.
        double smallest = 1;
        for (int i = 0; i < 3; i++)
        {
            if (Math.Abs(this[i]) < smallest)
            {
                smallest = Math.Abs(this[i]);
                axis = i;
            }
        }
        dVec3 direction = zero;
        direction[axis] = 1;
        // Taking out the part along this vector leaves the right angle. For a zero vector nothing
        // is taken out and the result is (1, 0, 0).
        return getProjected(direction, this).getNormalized();
    }

    /// <summary>A unit vector at right angles to this one that lies flat if there is such a one.</summary>
    public readonly dVec3 getPerpendicularXZ()
    {
        dVec3 p = getPerpendicular();
        if (Math.Abs(p.y) < 1e-5)
            return p;
        // The second candidate is at right angles to both this vector and p. For (1, 0, 0) p is
        // (0, 1, 0), which is not level, but c is (0, 0, 1) and is returned.
        dVec3 c = crossProduct(p);
        if (Math.Abs(c.y) < 1e-5)
            return c;
        return (Math.Abs(p.y) <= Math.Abs(c.y) ? p : c).setYTo0AndGetNormalized();
    }

    /// <summary>Turns by the angles of <paramref name="rot"/> in degrees: about x, then y, then z.</summary>
    public readonly dVec3 rotate(dVec3 rot)
    {
        dVec3 v = this;
        for (int axis = 0; axis < 3; axis++)
        {
            // Skipping a zero angle keeps the components exactly as they were.
            if (rot[axis] == 0)
                continue;
            var (sin, cos) = Math.SinCos(rot[axis] * Math.PI / 180);
            // The two axes that follow in the cycle x, y, z span the plane of the turn. For y they
            // are z and x, so 90 degrees take (0, 0, 1) to about (1, 0, 0).
            int ia = (axis + 1) % 3, ib = (axis + 2) % 3;
            // Both old values are read first, because the second line still needs a after v[ia] is
            // overwritten.
            double a = v[ia], b = v[ib];
            v[ia] = cos * a - sin * b;
            v[ib] = sin * a + cos * b;
        }
        return v;
    }

    /// <summary>
    /// This vector is taken as an offset from the point, not as a position: it is turned about the
    /// origin and then added.
    /// </summary>
    public readonly dVec3 rotateAround(dVec3 point, dVec3 rot) => point + rotate(rot);

    /// <summary>Takes a point through a matrix without rounding it on the way.</summary>
    public readonly dVec3 transform(Matrix4x4 m) => new(
        x * m.M11 + y * m.M21 + z * m.M31 + m.M41,
        x * m.M12 + y * m.M22 + z * m.M32 + m.M42,
        x * m.M13 + y * m.M23 + z * m.M33 + m.M43);

    /// <summary>
    /// The fraction is not clamped: 0 gives a, 0.5 the middle, and values outside 0 to 1 run past
    /// the ends.
    /// </summary>
    public static dVec3 lerp(dVec3 a, dVec3 b, double fr) => a + (b - a) * fr;

    /// <summary>
    /// The span reads the list's own storage without a copy.
    /// </summary>
    public static dVec3 pointCenter(List<dVec3> points) => pointCenter(CollectionsMarshal.AsSpan(points));

    /// <summary>
    /// The mean of the points, not the centre of the area. For a convex polygon it still lies
    /// within it, so the tree can use it as a spot on a splitting face.
    /// </summary>
    public static dVec3 pointCenter(ReadOnlySpan<dVec3> points)
    {
        dVec3 sum = zero;
        foreach (dVec3 p in points)
            sum += p;
        return points.Length == 0 ? zero : sum / points.Length;
    }

    /// <summary>
    /// Theta turns from x towards y and phi lifts towards z: radius 2, theta 0 and phi pi / 2 give
    /// about (0, 0, 2).
    /// </summary>
    public static dVec3 polar(double radius, double theta, double phi) => new(
        radius * Math.Cos(theta) * Math.Cos(phi), radius * Math.Sin(theta) * Math.Cos(phi), radius * Math.Sin(phi));

    public override readonly string ToString() => $"{x} {y} {z}";
}
