/*
 * Pins down the small value types: vectors, planes and bounds in double precision, and fBounds in
 * single. The tests concentrate on edge cases that callers can come to rely on, such as ties,
 * missing directions, indices out of range and mere touching. Most use fixed numbers; one compares
 * both kinds of bounds on random whole numbers, seeded so that it repeats.
 */
using System.Numerics;

namespace Pellan.Geometry.Tests;

public class ValueTests
{
    [Fact]
    public void Vectors_without_a_direction_stay_as_they_are()
    {
        // A length of 5e-10 counts as none, so normalize leaves the vector alone instead of
        // blowing it up to length 1.
        var tiny = new dVec3(5e-10, 0, 0);
        tiny.normalize();
        Assert.Equal(5e-10, tiny.x);
        Assert.Equal(dVec3.zero, dVec3.zero.getNormalized());
        Assert.Equal(dVec2.zero, dVec2.zero.getNormalized());

        var v = new dVec3(1, 2, 3);
        // There is no axis 3: writing to it is ignored and reading it gives 0, without an
        // exception.
        v[3] = 7;
        Assert.Equal(new dVec3(1, 2, 3), v);
        Assert.Equal(0, v[3]);
    }

    /// <summary>
    /// The ties follow a fixed rule: z wins over x for the largest and the smallest, while x wins
    /// over y for the largest, as (2, 2, 1) shows.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 1, 1, 2)]
    [InlineData(2, 2, 1, 0, 2)]
    [InlineData(1, 0, 1, 2, 1)]
    [InlineData(1, 1, 1, 2, 2)]
    public void Of_equal_axes_one_wins(double x, double y, double z, int largest, int smallest)
    {
        Assert.Equal(largest, new dVec3(x, y, z).getLargestAxis());
        Assert.Equal(smallest, new dVec3(x, y, z).getSmallestAxis());
    }

    [Fact]
    public void Perpendiculars_and_rotations()
    {
        Assert.Equal(new dVec3(0, 1, 0), dVec3.const100.getPerpendicular());
        Assert.Equal(new dVec3(1, 0, 0), dVec3.const001.getPerpendicular());
        foreach (dVec3 v in new dVec3[] { new(1, 0.2, 0), new(0.3, -0.9, 0.1), new(0, 1, 0), new(5, 5, 5) })
        {
            Assert.Equal(0, v.getPerpendicular().dotProduct(v), 1e-9);
            // (0, 1, 0) has no direction in the XZ plane, yet a vector of length 1 must come back
            // for it too.
            Assert.Equal(1, v.getPerpendicularXZ().len(), 1e-9);
        }
        // A positive yaw turns z towards x, as everywhere in the game.
        Assert.True(dVec3.const001.rotate(new dVec3(0, 90, 0)).distance(dVec3.const100) < 1e-9);
        // The turn about x comes first and takes y to z, which the turn about z leaves in place.
        // In the other order y would end on the x axis.
        Assert.True(new dVec3(0, 1, 0).rotate(new dVec3(90, 0, 90)).distance(dVec3.const001) < 1e-9);
    }

    [Fact]
    public void Planes_of_points_on_a_line()
    {
        var plane = new dPlane(dVec3.up, 4);
        // Points on one line have no normal. The call reports that and clears the normal but keeps
        // the old distance, so isZero must not go by the distance.
        Assert.False(plane.fromThreePoints(dVec3.zero, dVec3.up, dVec3.up * 2));
        Assert.Equal(4, plane.dist);
        Assert.True(plane.isZero());

        // The first three points lie on a line, so fromArray has to go on to the fourth to find
        // the plane.
        Assert.True(plane.fromArray([dVec3.zero, dVec3.const100, dVec3.const100 * 2, dVec3.const001]));
        Assert.Equal(0, plane.dist);
        Assert.Equal(1, Math.Abs(plane.normal.y));

        // Distances may differ by about 0.01. Opposite normals do not match even at distance 0,
        // where both planes hold the same points.
        Assert.True(new dPlane(dVec3.up, 1).comparePlaneTo(new dPlane(dVec3.up, 1.0099)));
        Assert.False(new dPlane(dVec3.up, 1).comparePlaneTo(new dPlane(dVec3.up, 1.011)));
        Assert.False(new dPlane(dVec3.up, 0).comparePlaneTo(new dPlane(dVec3.down, 0)));
    }

    [Fact]
    public void Boxes()
    {
        var bb = new dBounds();
        // After a reset the box contains nothing, not even the origin, so the first point added
        // becomes both of its corners.
        bb.resetBounds();
        Assert.False(bb.isInside(dVec3.zero));
        bb.addPoint(new dVec3(1, 2, 3));
        Assert.Equal(dVec3.zero, bb.getSizes());
        bb.addPoint(new dVec3(3, 1, 5));
        // The box now runs from (1, 1, 3) to (3, 2, 5). Corner 3 takes the largest x and y with
        // the smallest z; the numbers end at 7, and 8 gives zero.
        Assert.Equal(new dVec3(3, 2, 3), bb.getCorner(3));
        Assert.Equal(dVec3.zero, bb.getCorner(8));
        // Sharing a single corner point already counts as intersecting.
        Assert.True(bb.intersect(new dBounds(new dVec3(3, 2, 5), new dVec3(9, 9, 9))));
        Assert.False(bb.intersect(new dBounds(new dVec3(3.1, 2, 5), new dVec3(9, 9, 9))));

        var shared = new fBounds(new Vector3(1, 2, 3), new Vector3(3, 1, 5));
        // The sizes are (2, 1, 2). Of the equal x and z only z grows, by 1 at both ends, which
        // makes it 4.
        shared.extendSmallerDimensionsXZ(1);
        Assert.Equal(new Vector3(2, 1, 4), shared.getSizes());
    }

    [Fact]
    public void Boxes_of_both_precisions_agree()
    {
        var random = new Random(1);
        // Small whole numbers and their halves are exact in float and double, so the results can
        // be compared without a tolerance. The narrow range also makes flat and touching boxes
        // frequent.
        Vector3 any() => new(random.Next(-4, 5), random.Next(-4, 5), random.Next(-4, 5));
        for (int i = 0; i < 200; i++)
        {
            Vector3 a = any(), b = any(), c = any(), p = any(), q = any();
            dBounds wide = new(a, b, c), other = new(p, q);
            fBounds narrow = new(a, b, c), shared = new(p, q);
            Assert.Equal(wide.intersect(other), narrow.intersect(shared));
            Assert.Equal(wide.isInside(p), narrow.isInside(p));
            Assert.Equal(wide.hasBoundsSizeSmallerThan(2), narrow.hasBoundsSizeSmallerThan(2));
            Assert.Equal((Vector3)wide.getCenter(), narrow.getCenter());

            var copy = new fBounds(narrow);
            wide.expand(1);
            wide.extendY(2);
            wide.extendZ(-0.5);
            narrow.expand(1);
            // extendX(0) and, further down, extendAxis with the missing axis 3 have no counterpart
            // on wide: they must change nothing.
            narrow.extendX(0);
            narrow.extendY(2);
            narrow.extendZ(-0.5f);
            narrow.extendAxis(3, 9);
            Assert.Equal((wide.mins, wide.maxs), ((dVec3)narrow.mins, (dVec3)narrow.maxs));

            narrow.resetBounds();
            narrow.addPoints([a, b, c]);
            // The copy was taken before narrow was changed, so it must still hold the bounds of a,
            // b and c.
            Assert.Equal((copy.mins, copy.maxs), (narrow.mins, narrow.maxs));
        }
    }

    [Fact]
    public void A_mirrored_polygon_lies_around_the_same_middle()
    {
        dVec2 middle = new Vector2(3, -1);
        List<dVec2> corners = [.. Enumerable.Range(0, 5).Select(i => middle + 2 * dVec2.polar(i * Math.Tau / 5, 1))];
        // Mirroring through the middle puts a corner 2 away from it on the opposite side, hence
        // the distance of 4 for each pair.
        List<dVec2> mirrored = corners.ConvertAll(p => -(p - middle) + middle);
        Assert.True(Vector2.Distance(middle, dVec2.pointCenter(mirrored)) < 1e-6f);
        Assert.All(corners.Zip(mirrored), pair => Assert.Equal(4, pair.First.distance(pair.Second), 1e-9));
        // The axis goes by absolute value, so -2 beats 1; when the values are equal, x wins.
        Assert.Equal((1, 0), (new dVec2(1, -2).getLargestAxis(), new dVec2(2, -2).getLargestAxis()));
    }

    [Fact]
    public void Lines_of_the_plane()
    {
        // The line is x = 0. A segment has to pass through it: one that stays on a side fails, and
        // so does one that only begins on it. A parallel line has no hit.
        dPlane2D line = dPlane2D.fromTwoPoints(new dVec2(0, 0), new dVec2(0, 2));
        Assert.True(line.intersectLineSegment(new dVec2(-1, 1), new dVec2(1, 1), out dVec2 hit));
        Assert.Equal(new dVec2(0, 1), hit);
        Assert.False(line.intersectLineSegment(new dVec2(1, 1), new dVec2(2, 1), out _));
        Assert.False(line.intersectLineSegment(new dVec2(0, 1), new dVec2(2, 1), out _));
        Assert.False(line.intersectLineInfinite(new dVec2(1, 0), new dVec2(1, 1), out _));
    }
}
