/*
 * Grows an axis-aligned box around points and answers size, overlap and containment questions from
 * its two corners. A default box is the single point at the origin, so a box that collects points
 * is first turned inside out by resetBounds, then fed through addPoint or addPoints, and read
 * last, as findMiddleSplitter does. Axis numbers are those of the dVec3 indexer: 0 for x, 1 for y,
 * 2 for z.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Geometry;

/// <summary>An axis-aligned box in double precision.</summary>
public struct dBounds
{
    public dVec3 mins, maxs;

    public dBounds(dVec3 a) => mins = maxs = a;

    public dBounds(dVec3 a, dVec3 b) : this(a) => addPoint(b);

    public dBounds(dVec3 a, dVec3 b, dVec3 c) : this(a, b) => addPoint(c);

    public dBounds(dBounds other) => this = other;

    /// <summary>Makes the box inside out, so that the first point added becomes the whole box.</summary>
    public void resetBounds()
    {
        mins = new(99999, 999999, 99999);
        maxs = -mins;
    }

    public void addPoint(dVec3 p)
    {
        // Both ends are tested independently, because the first point after resetBounds must lower
        // mins and raise maxs at once: x = 5 is below 99999 and above -99999, so both become 5.
        if (p.x < mins.x) mins.x = p.x;
        if (p.y < mins.y) mins.y = p.y;
        if (p.z < mins.z) mins.z = p.z;
        if (p.x > maxs.x) maxs.x = p.x;
        if (p.y > maxs.y) maxs.y = p.y;
        if (p.z > maxs.z) maxs.z = p.z;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void addPoints(ReadOnlySpan<dVec3> points)
    {
        foreach (dVec3 p in points)
            addPoint(p);
    }

    /// <summary>True also when the boxes only touch.</summary>
    public readonly bool intersect(dBounds o) => intersect(o, 0);

    /// <summary>True when the boxes come closer than <paramref name="margin"/> on every axis.</summary>
    public readonly bool intersect(dBounds o, double margin)
        => mins.x <= o.maxs.x + margin && maxs.x + margin >= o.mins.x
        && mins.y <= o.maxs.y + margin && maxs.y + margin >= o.mins.y
        && mins.z <= o.maxs.z + margin && maxs.z + margin >= o.mins.z;

    /// <summary>
    /// The border counts as inside; a box that is still inside out contains nothing.
    /// </summary>
    public readonly bool isInside(dVec3 p)
        => p.x >= mins.x && p.x <= maxs.x && p.y >= mins.y && p.y <= maxs.y && p.z >= mins.z && p.z <= maxs.z;

    public readonly dVec3 getSizes() => maxs - mins;

    public readonly dVec3 getCenter() => (mins + maxs) / 2;

    /// <summary>
    /// One thin axis is enough: sizes of 5, 0.1 and 5 pass for f = 0.5.
    /// </summary>
    public readonly bool hasBoundsSizeSmallerThan(double f)
    {
        dVec3 sizes = getSizes();
        return sizes.x < f || sizes.y < f || sizes.z < f;
    }

    public readonly int getLargestAxis() => getSizes().getLargestAxis();

    public readonly int getSmallestAxis() => getSizes().getSmallestAxis();

    public readonly int getLargestAxisExceptY() => getSizes().getLargestAxisExceptY();

    public void expand(double v)
    {
        extendX(v);
        extendY(v);
        extendZ(v);
    }

    public void extendX(double v) => extendAxis(0, v);

    public void extendY(double v) => extendAxis(1, v);

    public void extendZ(double v) => extendAxis(2, v);

    /// <summary>
    /// Each end moves by v, so the size grows by 2v. A negative v shrinks the box and turns it
    /// inside out once it takes more than half the size.
    /// </summary>
    public void extendAxis(int axis, double v)
    {
        mins[axis] -= v;
        maxs[axis] += v;
    }

    public void extendSmallerDimensionsXZ(double v)
    {
        dVec3 sizes = getSizes();
        // Sizes of 1 in x and 4 in z become 3 and 4 with v = 1; on a tie z grows.
        extendAxis(sizes.x < sizes.z ? 0 : 2, v);
    }

    public void extendMaxY(float extendUp) => maxs.y += extendUp;

    /// <summary>Corner 0 to 7: bit 0 takes x, bit 1 y and bit 2 z from the far end.</summary>
    public readonly dVec3 getCorner(int ci) => ci is < 0 or > 7 ? dVec3.zero : new(
        (ci & 1) != 0 ? maxs.x : mins.x, (ci & 2) != 0 ? maxs.y : mins.y, (ci & 4) != 0 ? maxs.z : mins.z);
}
