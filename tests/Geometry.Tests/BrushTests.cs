/*
 * Checks how brushes are built, cut, moved, hit and written as text, mostly by comparing volumes
 * and side counts with values worked out by hand. A brush is a set of planes whose normals point
 * inwards, with the inside where normal · p is greater than the distance. A side's polygon, its
 * winding, is calculated from the planes and may be null, so the number of sides can exceed the
 * number of faces. The tests share no state; those with random input use a fixed seed.
 */
using System.Numerics;

namespace Pellan.Geometry.Tests;

public class BrushTests
{
    [Fact]
    public void A_box_between_corners_in_any_order()
    {
        Brush b = Brush.brushFromBounds(new dVec3(1, 2, 3), dVec3.zero);
        // Sides come in the order low x, y, z, then high x, y, z. Normals point inwards, so the
        // side at x = 1 has normal (-1, 0, 0) and distance -1. Other tests pick sides by this
        // order.
        Assert.Equal([0, 0, 0, -1, -2, -3], b.sides.Select(s => s.plane.dist));
        Assert.All(b.sides, s => Assert.Equal(4, s.winding!.p.Count));
        Assert.Equal(6, b.Volume(), 1e-12);

        Brush unit = Brush.brushFromSizes(1, 1, 1);
        Assert.True(unit.isInside(dVec3.zero, 0.4));
        // The margin must be less than the distance to the nearest side: 0.4 fits into the half
        // width of 0.5, but 0.5 does not. A point on a face therefore counts as outside even with
        // margin 0.
        Assert.False(unit.isInside(dVec3.zero, 0.5));
        Assert.False(unit.isInside(new dVec3(0.5, 0, 0), 0));
        Assert.False(Brush.brushFromSizes(1, 0.0005, 1).isValidBrush());
    }

    /// <summary>Every shape is closed, convex and as large as it should be, whichever way its points were given.</summary>
    [Theory]
    [InlineData("pyramid", 8, 2.0 / 3 * 2 * 4 / 4 * 3)]
    [InlineData("prism", 6, 3)]
    [InlineData("prism reversed", 6, 3)]
    [InlineData("prism with points on a straight run", 6, 3)]
    [InlineData("prism of an upright path", 6, 3)]
    [InlineData("frames", 6, 1)]
    [InlineData("hull", 6, 1)]
    [InlineData("planes facing outwards", 6, 1)]
    [InlineData("repeated planes", 6, 1)]
    public void Shapes(string shape, int faces, double volume)
    {
        Vector3[] path = [new(0, 0, 0), new(1, 0, 0), new(1, 0, 1), new(0, 0, 1)];
        Vector3[] straightRuns =
        [
            new(0, 0, 0), new(0.3f, 0, 0), new(0.6f, 0, 0), new(1, 0, 0), new(1, 0, 0), new(1, 0, 1), new(0, 0, 1), new(0, 0, 0.5f),
        ];
        dVec3[] low = [.. path.Select(p => new dVec3(p))], high = [.. low.Select(p => p + dVec3.up)];
        dPlane[] planes = [.. Brush.brushFromSizes(1, 1, 1).sides.Select(s => s.plane)];
        // The prisms span from the last argument to the one before it, so 3 and 0 give the same
        // height as 2 and -1. The other variants add what must leave no trace: reversed order,
        // points on a straight run, a point inside the hull, planes facing the wrong way or given
        // twice.
        Brush b = shape switch
        {
            "pyramid" => Brush.brushPyramidFromBounds(new dVec3(0, 0, 0), new dVec3(2, 3, 2)),
            "prism" => Brush.fromPathConvex(path, 3, 0),
            "prism reversed" => Brush.fromPathConvex([.. path.Reverse()], 2, -1),
            "prism with points on a straight run" => Brush.fromPathConvex(straightRuns, 3, 0),
            "prism of an upright path" => Brush.fromPathConvex([.. path.Select(p => new Vector3(5, p.X, p.Z))], 3, 0),
            "frames" => Brush.fromTwoFrames(low, high),
            "hull" => Brush.fromPoints([.. low, .. high, new dVec3(0.5, 0.5, 0.5)]),
            "planes facing outwards" => Brush.fromPlanes([.. planes.Select(p => p.getInversed())]),
            _ => Brush.fromPlanes([.. planes, .. planes])
        };
        // Sides without a polygon have to go first, or they would be counted as faces below.
        b.removeEmptyFaces();
        Assert.True(b.isValidBrush());
        Assert.Equal(faces, b.sides.Count);
        Assert.Equal(volume, b.Volume(), 1e-6);
        // Only the size is compared, since the sign is not part of what is promised here.
        Assert.Equal(1, Math.Abs(b.sides.Enclosure(b.getBounds().getCenter())), 1e-9);
    }

    [Fact]
    public void Sides_that_were_calculated_twice_count_once()
    {
        var random = new Random(1);
        for (int i = 0; i < 300; i++)
        {
            Brush box = Brush.brushFromSizes(1, 2, 3);
            box.rotateAround(new dVec3(random.NextDouble(), random.NextDouble(), random.NextDouble()) * 360, dVec3.zero);
            box.translate(new dVec3(random.NextDouble(), random.NextDouble(), random.NextDouble()) * 3000);
            // Three neighbouring corners in their own order give a plane that faces the same way,
            // but differs from the first by rounding, the more so up to 3000 units from the
            // origin. Both must end as one face, not as none or two.
            IEnumerable<dPlane> again = box.sides.Select(s => new dPlane(s.winding!.p[1], s.winding.p[2], s.winding.p[3]));
            Brush b = Brush.fromPlanes([.. box.sides.Select(s => s.plane), .. again]);
            Assert.Equal(6, b.Volume(), 1e-4);
            Assert.Equal(6, b.sides.Count(s => s.winding != null));
        }
    }

    [Fact]
    public void A_sphere_has_its_corners_on_the_radius()
    {
        Brush b = Brush.createBrushSphere(1, 5);
        Assert.Equal(25, b.sides.Count);
        Assert.All(b.sides.SelectMany(s => s.winding!.p), p => Assert.Equal(1, p.len(), 1e-6));
    }

    [Fact]
    public void A_brush_put_together_from_polygons_and_points()
    {
        Brush box = Brush.brushFromSizes(1, 2, 4), made = new();
        foreach (BrushSide s in box.sides.Take(4))
            made.addSide(new BrushSide(s.winding!.getPointsVexa()));
        made.addSide(new dPlane([.. box.sides[4].winding!.p]));
        List<dVec3> last = box.sides[5].winding!.p;
        // The corners are passed backwards and the plane is then inverted, so it ends up facing
        // inwards like the rest.
        made.addSideInv(last[2], last[1], last[0]);

        // The last two sides have no polygon yet: a cut must not lose them.
        made.splitBrush(new dPlane(dVec3.up, 0.5), null, out Brush? upper, out Brush? lower);
        // The box reaches from y = -1 to 1, so a cut at 0.5 leaves 0.5 · 1 · 4 = 2 above and 1.5 ·
        // 1 · 4 = 6 below.
        Assert.Equal((2, 6), (upper!.Volume(), lower!.Volume()));
        Assert.True(box.sides[0].winding!.getCenter().distance(new dVec3(-0.5, 0, 0)) < 1e-12);
        Assert.Empty(Brush.createBrushSphere(1, 2).sides);
    }

    [Fact]
    public void Split_by_a_plane()
    {
        Brush unit = Brush.brushFromBounds(0, 0, 0, 1, 1, 1);
        object oak = "oak", paint = "paint";
        unit.setAllSidesMaterial(oak);
        unit.splitBrush(new dPlane(dVec3.const100, 0.5), paint, out Brush? f, out Brush? b);
        Assert.Equal((0.5, 0.5), (f!.Volume(), b!.Volume()));
        Assert.Equal(6, f.sides.Count);
        // Normals point inwards, so in the front half (1, 0, 0) finds the new face at x = 0.5,
        // which takes the cutter's material, and the opposite normal finds the old one at x = 1.
        Assert.Same(paint, f.findFirstSideWithNormal(dVec3.const100)!.material);
        Assert.Same(oak, f.findFirstSideWithNormal(-dVec3.const100)!.material);

        // No slices thinner than a centimetre: the other part stays whole.
        foreach (double dist in new[] { 0.995, 2 })
        {
            // A cut at 0.995 would leave a slice of 0.005 in front, and one at 2 misses the brush.
            // Both give null for the front and the whole brush for the back.
            unit.splitBrush(new dPlane(dVec3.const100, dist), paint, out f, out b);
            Assert.Null(f);
            Assert.Equal((1, 6), (b!.Volume(), b.sides.Count));
        }

        // With this set, the new face gets its material from the brush and the cutter's is
        // ignored.
        unit.bNeverCopyMaterialFromCutter = true;
        unit.splitBrush(new dPlane(dVec3.const100, 0.5), paint, out f, out _);
        Assert.All(f!.sides, s => Assert.Same(oak, s.material));
    }

    [Fact]
    public void A_sphere_moves_against_a_box()
    {
        Brush unit = Brush.brushFromSizes(1, 1, 1);
        var ahead = new dRaycastHit { from = new dVec3(-3, 0, 0), to = new dVec3(1, 0, 0), radius = 0.5 };
        Assert.True(unit.internalCast(ahead));
        // The sphere touches the face at x = -0.5 when its centre is at -1, which is 2 of the 4
        // units of its way.
        Assert.Equal(0.5, ahead.fraction, 1e-5);
        Assert.Equal(-1, ahead.calcHitPos().X, 1e-4);

        var inside = new dRaycastHit { from = dVec3.zero, to = new dVec3(5, 0, 0) };
        Assert.True(unit.internalCast(inside));
        Assert.Equal(0, inside.fraction);

        var beside = new dRaycastHit { from = new dVec3(-3, 2, 0), to = new dVec3(3, 2, 0), radius = 0.5 };
        Assert.False(unit.internalCast(beside));
        Assert.Equal(1, beside.fraction);
    }

    [Fact]
    public void Moved_turned_and_pulled()
    {
        Brush b = Brush.brushFromSizes(1, 2, 4);
        b.translate(10, 0, 0);
        b.rotateAroundBBoxCenter(0, 90, 0);
        Assert.True(b.getBounds().getCenter().distance(new dVec3(10, 0, 0)) < 1e-9);
        // A quarter turn about y swaps the sizes along x and z and leaves the centre in place.
        Assert.True(b.getBounds().getSizes().distance(new dVec3(4, 2, 1)) < 1e-9);

        Matrix4x4 place = Matrix4x4.CreateRotationY(0.7f) * Matrix4x4.CreateTranslation(100, -5, 3);
        b.transformBrush(place);
        Assert.Equal(8, b.Volume(), 1e-5);
        b.transformBrushInverse(place);
        Assert.True(b.getBounds().getCenter().distance(new dVec3(10, 0, 0)) < 1e-4);

        Brush unit = Brush.brushFromSizes(1, 1, 1);
        // Side 4 is the upper one; pulled up by 1 it doubles the height and so the volume.
        Assert.True(unit.translateSide(unit.sides[4], dVec3.up));
        Assert.Equal(2, unit.Volume(), 1e-9);
    }

    /// <summary>
    /// Three numbers are sizes around the origin, six are two opposite corners in any order, and
    /// the text written back has the lower corner first. Plane normals need not have length one:
    /// the last plane means x + y + z ≤ 1, which cuts off a corner of 1/6.
    /// </summary>
    [Theory]
    [InlineData("box 4 3 0.3", "box -2 -1.5 -0.15 2 1.5 0.15", 3.6)]
    [InlineData("box 4 3 0.3 0 0 0", "box 0 0 0 4 3 0.3", 3.6)]
    [InlineData("planes 1 0 0 0, 0 1 0 0, 0 0 2 0, -1 -1 -1 -1", null, 1.0 / 6)]
    [InlineData("sphere 1 5", null, null)]
    public void Text(string text, string? written, double? volume)
    {
        Brush b = Brush.Parse(text, null), again = Brush.Parse(b.ToString(), null);
        Assert.Equal(b.Volume(), again.Volume(), 1e-9);
        Assert.Equal(b.sides.Count, again.sides.Count);
        if (written != null)
            Assert.Equal(written, b.ToString());
        if (volume != null)
            Assert.Equal(volume.Value, b.Volume(), 1e-9);
    }

    /// <summary>
    /// Assert.Throws accepts exactly this exception type, so an index or overflow error from deeper
    /// down would fail the test.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("box")]
    [InlineData("box 1 2")]
    [InlineData("box 1 2 3, 4 5 6")]
    [InlineData("box 1 0 1")]
    [InlineData("box 1 NaN 1")]
    [InlineData("box 1e9 1e9 1e9")]
    [InlineData("sphere 1 100000")]
    [InlineData("planes 1 0 0 0, 0 0 0 0")]
    [InlineData("cone 1 2 3")]
    public void Text_that_is_no_brush(string text) => Assert.Throws<FormatException>(() => Brush.Parse(text, null));

    [Theory]
    [InlineData(0.005, 6, 1), InlineData(0.25, 7, 0.75)]
    public void A_cut_on_a_side_that_is_there_adds_none(double at, int sides, double volume)
    {
        Brush b = Brush.brushFromBounds(0, 0, 0, 1, 1, 1);
        b.addCutSide(new dPlane(dVec3.const100, at), null);
        b.createBrushWindings();
        // The cut at 0.25 makes the side at x = 0 lose its face, yet it is still one of the seven
        // until the empty ones are removed. The cut at 0.005 is so close to that side that it
        // changes nothing.
        Assert.Equal(sides, b.sides.Count);
        b.removeEmptyFaces();
        Assert.Equal(volume, b.Volume(), 1e-9);
    }
}
