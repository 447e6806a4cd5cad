/*
 * Checks cutting brushes out of brushes and out of single faces by the number, volume and material
 * of what is left. Expected volumes are worked out by hand or, for random cutters, taken from
 * BoxUnion. Where nothing is cut, the tests demand the very same object back, not an equal copy;
 * the static block is shared by several tests for that comparison.
 */
namespace Pellan.Geometry.Tests;

public class SubtractionTests
{
    static readonly Brush block = Brush.brushFromBounds(-5, -5, -5, 5, 5, 5);

    [Fact]
    public void The_pieces_around_a_hole()
    {
        Brush cutter = Brush.brushFromBounds(-2, -2, -2, 8, 2, 2);
        cutter.setAllSidesMaterial("hole");
        List<Brush> pieces = Brush.subtractBrush(block, cutter);
        Assert.Equal(5, pieces.Count);
        // The cutter leaves the block at x = 5, so the hole is 7 long and 4 by 4 wide. Its five
        // other sides each split off one piece, and that piece carries the cutter's material where
        // it borders the hole.
        Assert.Equal(1000 - 7 * 16, pieces.Sum(p => p.Volume()), 1e-9);
        Assert.All(pieces, p => Assert.Contains(p.sides, s => Equals(s.material, "hole")));
    }

    /// <summary>
    /// The cutters lie apart, touch at x = 5, and reach in by 0.005, which still counts as
    /// touching.
    /// </summary>
    [Theory]
    [InlineData(6, 6, 6, 8, 8, 8)]
    [InlineData(5, -5, -5, 8, 5, 5)]
    [InlineData(4.995f, -5, -5, 8, 5, 5)]
    public void A_cutter_that_does_not_reach_in_changes_nothing(float x, float y, float z, float x2, float y2, float z2)
        => Assert.Same(block, Assert.Single(Brush.subtractBrush(block, Brush.brushFromBounds(x, y, z, x2, y2, z2))));

    [Fact]
    public void Whole_brushes_vanish_inside_a_cutter_and_broken_cutters_cut_nothing()
    {
        Assert.Empty(Brush.subtractBrush(block, Brush.brushFromSizes(20, 20, 20)));
        foreach (Brush broken in new[] { new Brush(), Brush.brushFromSizes(1, 0, 1), Brush.brushFromSizes(1e9, 1e9, 1e9) })
            Assert.Same(block, Assert.Single(Brush.cutBrushListFromBrushList([block], [broken])));
    }

    [Fact]
    public void Many_random_cutters_leave_the_right_volume()
    {
        for (int seed = 0; seed < 50; seed++)
        {
            var random = new Random(seed);
            // This query is lazy and draws from random whenever it is enumerated. The spread below
            // does so once; a second pass would give other boxes.
            var boxes = Enumerable.Range(0, 8).Select(_ => Brush.brushFromBounds(Corner(), Corner()));
            Brush[] cutters = [.. boxes.Where(b => b.isValidBrush())];
            List<Brush> pieces = Brush.cutBrushListFromBrushList([Brush.brushFromBounds(0, 0, 0, 2, 2, 2)], [.. cutters]);
            var whole = new dBounds(dVec3.zero, new dVec3(2, 2, 2));
            List<dBounds> holes = [.. cutters.Select(c => c.getBounds())];
            // The volume of everything together minus that of the holes is what remains of the
            // whole, however the holes overlap one another.
            double expected = new BoxUnion([.. holes, whole]).Volume - new BoxUnion(holes).Volume;
            Assert.Equal(expected, pieces.Sum(p => p.Volume()), 1e-6);

            dVec3 Corner() => new dVec3(random.Next(41), random.Next(41), random.Next(41)) * 0.05;
        }
    }

    [Fact]
    public void Faces_lose_what_lies_inside_a_brush()
    {
        var face = new BrushSide(new dWinding(new(0, 0, 0), new(0, 0, 2), new(2, 0, 2), new(2, 0, 0)), "stone");
        Brush cube = Brush.brushFromBounds(1, -0.5f, 1, 2, 0.5f, 2);
        // The cube takes a corner of 1 by 1 from a face of 2 by 2. The L that remains is not
        // convex, so it needs two pieces.
        List<BrushSide> rest = Brush.cutBrushFromSide(face, cube);
        Assert.Equal(2, rest.Count);
        Assert.Equal(3, rest.Area(), 1e-9);
        Assert.All(rest, s => Assert.Equal("stone", s.material));

        // The face lies in the bottom plane of this box, not inside it, so it stays whole; the
        // brush without sides cuts nothing either.
        Assert.Same(face, Assert.Single(Brush.cutBrushesFromSide(face, [Brush.brushFromBounds(0, 0, 0, 2, 2, 2), new Brush()])));
        Assert.Empty(Brush.cutBrushFromSide(face, block));
    }
}
