/*
 * Keeps the smallest and largest corner of a set of points and answers overlap, containment and
 * size questions from those two corners. The constructors start from one point and grow through
 * addPoint, which only ever widens the box. After resetBounds the corners are inverted, so points
 * must be added before sizes or centre mean anything. Methods change the instance in place, so a
 * holder that needs its own box takes the copying constructor.
 */
using System.Numerics;

namespace Pellan.Geometry;

/// <summary>An axis-aligned box in single precision that its users share.</summary>
public class fBounds
{
    public Vector3 mins, maxs;

    public fBounds(Vector3 a) => mins = maxs = a;

    public fBounds(Vector3 a, Vector3 b) : this(a) => addPoint(b);

    public fBounds(Vector3 a, Vector3 b, Vector3 c) : this(a, b) => addPoint(c);

    public fBounds(fBounds other)
    {
        mins = other.mins;
        maxs = other.maxs;
    }

    /// <summary>Makes the box inside out, so that the first point added becomes the whole box.</summary>
    public void resetBounds()
    {
        // Coordinates must stay within 99999 of zero, or the first point would not replace both
        // corners.
        mins = new(99999, 999999, 99999);
        maxs = -mins;
    }

    public void addPoint(Vector3 p)
    {
        mins = Vector3.Min(mins, p);
        maxs = Vector3.Max(maxs, p);
    }

    public void addPoints(ReadOnlySpan<Vector3> points)
    {
        foreach (Vector3 p in points)
            addPoint(p);
    }

    /// <summary>True also when the boxes only touch.</summary>
    public bool intersect(fBounds o)
        => mins.X <= o.maxs.X && maxs.X >= o.mins.X
        && mins.Y <= o.maxs.Y && maxs.Y >= o.mins.Y
        && mins.Z <= o.maxs.Z && maxs.Z >= o.mins.Z;

    public bool isInside(Vector3 p)
        => p.X >= mins.X && p.X <= maxs.X && p.Y >= mins.Y && p.Y <= maxs.Y && p.Z >= mins.Z && p.Z <= maxs.Z;

    public Vector3 getSizes() => maxs - mins;

    public Vector3 getCenter() => (mins + maxs) / 2;

    /// <summary>
    /// One short axis is enough: sizes 10, 2, 10 with f = 3 give true.
    /// </summary>
    public bool hasBoundsSizeSmallerThan(float f)
    {
        Vector3 sizes = getSizes();
        return sizes.X < f || sizes.Y < f || sizes.Z < f;
    }

    public void expand(float v)
    {
        mins -= new Vector3(v);
        maxs += new Vector3(v);
    }

    public void extendX(float v) => extendAxis(0, v);

    public void extendY(float v) => extendAxis(1, v);

    public void extendZ(float v) => extendAxis(2, v);

    public void extendAxis(int axis, float v)
    {
        if (axis is < 0 or > 2)
            return;
        mins[axis] -= v;
        maxs[axis] += v;
    }

    /// <summary>
    /// Each side moves by v, so sizes X 4 and Z 10 with v = 1 make X 6. Equal sizes extend Z.
    /// </summary>
    public void extendSmallerDimensionsXZ(float v)
    {
        Vector3 sizes = getSizes();
        extendAxis(sizes.X < sizes.Z ? 0 : 2, v);
    }
}
