/*
 * Checks dWinding, a polygon held as a list of points whose order decides which way its plane
 * faces. The tests make windings from planes or with Square, then split, chop, merge or clean them
 * and compare the points, areas and planes. Chopping changes a winding in place, so the order of
 * steps inside a test matters.
 */
namespace Pellan.Geometry.Tests;

public class WindingTests
{
    static readonly dPlane atHalf = new(dVec3.const100, 0.5);

    /// <summary>A square of the ground plane, seen from above.</summary>
    static dWinding Square(double x, double z, double size = 1)
        => new(new(x, 0, z), new(x, 0, z + size), new(x + size, 0, z + size), new(x + size, 0, z));

    [Fact]
    public void The_base_winding_spans_the_world()
    {
        var plane = new dPlane(dVec3.up, 3);
        dWinding w = dWinding.baseWindingForPlane(plane);
        // The corners lie 262144 from the middle on both axes. Their order is part of the
        // expectation, since it must yield the same plane again.
        Assert.Equal([new(262144, 3, 262144), new(-262144, 3, 262144), new(-262144, 3, -262144), new(262144, 3, -262144)], w.p);
        Assert.Equal(plane, w.getPlane());
        Assert.True(w.isHuge());
        foreach (dVec3 n in new dVec3[] { new(0.6, 0, 0.8), new(0.5, 0.5, Math.Sqrt(0.5)), new(-1, 0, 0), new(0, 0, -1) })
            Assert.True(dWinding.baseWindingForPlane(new dPlane(n, -2)).getPlane().comparePlaneTo(new dPlane(n, -2)));
    }

    [Fact]
    public void Cut_by_a_plane()
    {
        dWinding w = Square(0, 0);
        Assert.Equal(dWinding.SIDE_CROSS, w.onPlaneSide(atHalf, 0.01));
        w.splitWinding(atHalf, 0.01, out dWinding? front, out dWinding? back);
        Assert.Equal(0.5, front!.Area(), 1e-12);
        Assert.Equal(0.5, back!.Area(), 1e-12);
        Assert.All(front.p, p => Assert.True(p.x >= 0.5));
        Assert.Equal(w.getPlane(), front.getPlane());

        // Chopping keeps the front part, here x from 0.5 to 1. The plane at 0.2 then has all of it
        // in front and must leave the points as they are.
        w.chopWindingInPlace(atHalf, 0);
        Assert.Equal(front.p, w.p);
        w.chopWindingInPlace(new dPlane(dVec3.const100, 0.2), 0);
        Assert.Equal(front.p, w.p);
    }

    [Fact]
    public void On_the_plane_counts_as_behind()
    {
        dWinding w = Square(0, 0);
        Assert.Equal(dWinding.SIDE_ON, w.onPlaneSide(dPlane.up, 0));
        // Two corners lie on the plane and do not count; the other two decide the side.
        Assert.Equal(dWinding.SIDE_FRONT, w.onPlaneSide(new dPlane(dVec3.const100, 0), 0));
        Assert.Equal(dWinding.SIDE_BACK, w.onPlaneSide(new dPlane(dVec3.const100, 1), 0));
        w.splitWinding(dPlane.up, 0.01, out dWinding? front, out dWinding? back);
        Assert.Null(front);
        Assert.Equal(w.p, back!.p);
        // A winding within the plane goes to the back when split, and chopping keeps only the
        // front, so nothing is left.
        w.chopWindingInPlace(dPlane.up, 0);
        Assert.True(w.isEmpty());
    }

    [Fact]
    public void Only_neighbours_merge()
    {
        dWinding merged = Square(0, 0).tryToMergeWith(Square(1, 0), Square(0, 0).getPlane())!;
        // The two ends of the shared edge now lie in the middle of straight sides and are dropped,
        // which leaves 4 of 6 points.
        Assert.Equal(4, merged.p.Count);
        Assert.Equal(2, merged.Area(), 1e-12);
        Assert.Equal(Square(0, 0).getPlane(), merged.getPlane());

        dWinding turned = Square(1, 0);
        turned.reverse();
        // None of these fits: one touches at a corner, one has a longer edge, one stands apart,
        // and one runs the other way round.
        foreach (dWinding other in new[] { Square(1, 1), Square(1, 0, 2), Square(3, 0), turned })
            Assert.Null(Square(0, 0).tryToMergeWith(other, Square(0, 0).getPlane()));
    }

    [Fact]
    public void Repeated_points_are_removed()
    {
        dWinding w = Square(0, 0);
        w.p.Add(w.p[0]);
        Assert.Equal(1, w.removeDoubles(1e-6));
        Assert.Equal(4, w.p.Count);
        w.clearWinding();
        Assert.Equal(w.p, new dWinding().p);
        // Five equal points are all removed, without keeping one, and the winding then has no
        // plane.
        var point = new dWinding(5);
        Assert.Equal(5, point.removeDoubles(1e-6));
        Assert.Equal(dPlane.zero, point.getPlane());
    }
}
