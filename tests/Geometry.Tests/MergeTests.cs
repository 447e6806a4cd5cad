/*
 * Checks the surface that a tree from dBSPSimple.buildBSP gives for overlapping brushes, and the
 * joining of its faces. The random tests seed Random with the loop counter, so a failing set comes
 * again on the next run. Upright boxes are measured against BoxUnion, which serves as the truth;
 * slanted shapes are tested for being closed instead. RandomBoxes and RandomShape supply the
 * input, CompareWithTruth and MergePlainly the judgement.
 */
namespace Pellan.Geometry.Tests;

public class MergeTests
{
    /// <summary>Boxes with all corners on a grid of 5 cm: crowded, touching, sharing planes and buried in one another.</summary>
    [Theory]
    [InlineData(2, 6, 200)]
    [InlineData(5, 10, 100)]
    [InlineData(20, 24, 20)]
    [InlineData(60, 60, 3)]
    public void The_merged_surface_is_that_of_the_union(int count, int cells, int sets)
    {
        for (int seed = 0; seed < sets; seed++)
        {
            List<dBounds> boxes = RandomBoxes(new Random(seed), count, cells);
            var truth = new BoxUnion(boxes);
            // The second argument alternates with the seed, so both ways of building must agree
            // with the same truth.
            dBSPSimple tree = dBSPSimple.buildBSP(boxes.ConvertAll(Brush.brushFromBounds), seed % 2 == 0);
            List<BrushSide> faces = tree.getAllGeometry();

            CompareWithTruth(truth, faces, seed);
            // MergePlainly overwrites windings and removes sides, so it works on clones; otherwise
            // the merge below would start from faces that are already joined.
            List<BrushSide> plain = MergePlainly([.. faces.Select(f => f.cloneSide())]);
            CompareWithTruth(truth, Brush.mergeBrushSides(faces), seed);
            // This reads faces itself, not the list that mergeBrushSides returned: the joined
            // faces must stand in the given list, in the same order and with the same first points
            // as the plain way leaves them.
            Assert.Equal(plain.Select(f => f.winding!.p), faces.Select(f => f.winding!.p));
            foreach ((dVec3 middle, dVec3 outwards) in truth.Surface)
            {
                // The probe goes 0.02 off the surface, less than half the grid step of 0.05, so it
                // cannot reach the next plane that a box may have.
                Assert.False(tree.isInSolid(middle + outwards * 0.02), $"solid outside, set {seed}");
                Assert.True(tree.isInSolid(middle - outwards * 0.02), $"air inside, set {seed}");
            }
        }
    }

    /// <summary>
    /// Spheres, pyramids and boxes at any angle: from inside the surface must be closed, from outside there must be none.
    /// </summary>
    [Fact]
    public void Slanted_brushes_leave_no_cracks()
    {
        for (int seed = 0; seed < 60; seed++)
        {
            var random = new Random(seed);
            List<Brush> brushes = [.. Enumerable.Range(0, random.Next(2, 12)).Select(_ => RandomShape(random))];
            dBSPSimple tree = dBSPSimple.buildBSP(brushes, true);
            List<BrushSide> faces = tree.getAllGeometry();
            for (int i = 0; i < 60; i++)
            {
                // Shapes are moved by 0 to 3 on each axis, so points from -1 to 4 fall inside as
                // well as around them.
                dVec3 point = RandomPoint(random, 5) - new dVec3(1, 1, 1);
                bool inside = Brush.isInsideAnyOf(brushes, point, 0);
                // Points for which a margin of 0.05 changes the answer lie too near a brush's face
                // for rounding to be ruled out, so they are skipped.
                if (brushes.Exists(b => b.isInside(point, -0.05) && !b.isInside(point, 0.05)))
                    continue;
                Assert.Equal(inside, tree.isInSolid(point));
                // The sign of the enclosure depends only on which way the faces look, hence the
                // absolute value. A missing face shows as a fraction between 0 and 1.
                Assert.Equal(inside ? 1 : 0, Math.Abs(faces.Enclosure(point)), 0.01);
            }
        }
    }

    /// <summary>What is left of a brush after slanted cuts has slivers among its pieces; together they are closed all the same.</summary>
    [Fact]
    public void Pieces_of_a_cut_brush_fit_together_again()
    {
        for (int seed = 0; seed < 600; seed++)
        {
            var random = new Random(seed);
            List<Brush> cutters = [.. Enumerable.Range(0, random.Next(1, 5)).Select(_ => RandomShape(random))];
            List<Brush> pieces = Brush.cutBrushListFromBrushList([RandomShape(random)], cutters);
            // Area times normal, summed over a closed surface, is the zero vector. A gap leaves
            // its own area over: a missing patch of 0.1 by 0.1 gives a length of 0.01 and fails.
            dVec3 open = dVec3.zero;
            foreach (BrushSide f in dBSPSimple.buildBSP(pieces, true).getAllGeometry())
                open += f.plane.normal * f.winding!.Area();
            Assert.True(open.len() < 0.01, $"open by {open.len()}, set {seed}");
        }
    }

    [Fact]
    public void Touching_boxes_of_different_size_keep_the_larger_face()
    {
        // The boxes alone have 6 and 10 of surface. They touch in a square of 1 by 1, which
        // vanishes from both: 16 - 2 = 14, with one unit of the larger face left standing.
        var boxes = new List<Brush> { Brush.brushFromBounds(0, 0, 0, 1, 1, 1), Brush.brushFromBounds(1, 0, 0, 2, 2, 1) };
        foreach (bool flag in new[] { true, false })
            Assert.Equal(14, dBSPSimple.buildBSP(boxes, flag).getAllGeometry().Area(), 1e-9);
    }

    /// <summary>Hand-placed brushes have faces some hundredths of a millimetre apart, several side by side.</summary>
    [Theory, InlineData(4e-5), InlineData(1e-5)]
    public void Faces_a_hairs_breadth_apart_are_neither_lost_nor_doubled(double breadth)
    {
        for (int seed = 0; seed < 400; seed++)
        {
            var random = new Random(seed);
            // With 4 cells the corners lie between 0 and 0.15, so many faces share a plane before
            // the nudging sets them up to three breadths apart.
            List<dBounds> boxes = RandomBoxes(random, random.Next(3, 7), 4);
            List<Brush> brushes = boxes.ConvertAll(b => Brush.brushFromBounds(Nudged(b.mins), Nudged(b.maxs)));
            double area = dBSPSimple.buildBSP(brushes, seed % 2 == 0).getAllGeometry().Area();
            // The truth comes from the boxes before nudging. The smallest grid square has an area
            // of 0.0025, so a single one lost or doubled exceeds the tolerance of 0.001.
            Assert.True(Math.Abs(new BoxUnion(boxes).Area - area) < 0.001, $"{area} m2, set {seed}");

            dVec3 Nudged(dVec3 p) => p + new dVec3(random.Next(4), random.Next(4), random.Next(4)) * breadth;
        }
    }

    /// <summary>Level authors shift things by a millimetre, so that they do not flicker.</summary>
    [Fact]
    public void A_face_a_millimetre_below_the_surface_is_buried()
    {
        // The first box has 20 of surface, and the end of the second that sticks out of it adds 4
        // at its sides. The face at 0.501 would add 1 more if it were kept, a hundred times the
        // tolerance.
        List<Brush> boxes =
        [
            Brush.brushFromBounds(new dVec3(0.5, 0, 0), new dVec3(2, 2, 2)),
            Brush.brushFromBounds(new dVec3(0.501, 0, 0), new dVec3(3, 1, 1)),
        ];
        double area = dBSPSimple.buildBSP(boxes, true).getAllGeometry().Area();
        Assert.Equal(new BoxUnion(boxes.ConvertAll(b => b.getBounds())).Area, area, 0.01);
    }

    [Fact]
    public void Nothing_and_broken_brushes_give_an_empty_surface()
    {
        // Without brushes there is nothing to split by, so the tree is a single leaf and no node.
        dBSPSimple tree = dBSPSimple.buildBSP([], true);
        Assert.Equal((0, 1), (tree.getNodesCount(), tree.getLeafCount()));
        // The brushes fail in different ways: no sides, a size that is not a number, one far
        // beyond the 262144 that a base winding reaches, and a thickness of a millimetre. None may
        // leave a face or throw.
        Brush nan = Brush.brushFromSizes(1, double.NaN, 1), huge = Brush.brushFromSizes(1e7, 1e7, 1e7);
        Assert.Empty(dBSPSimple.buildBSP([new Brush(), nan, huge, Brush.brushFromSizes(1, 0.001, 1)], true).getAllGeometry());
    }

    /// <summary>A house's rooms colour the walls around them and learn which faces those are.</summary>
    [Fact]
    public void Rooms_paint_and_collect_their_walls()
    {
        Brush block = Brush.brushFromSizes(4, 3, 4), air = Brush.brushFromSizes(3, 2, 3);
        air.setAllSidesMaterial("wallpaper");
        dBSPSimple tree = dBSPSimple.buildBSP(Brush.subtractBrush(block, air), true);
        // Brick goes on everything first; painting from the air brush then replaces it on the
        // inner walls. In the other order the brick would cover the wallpaper.
        foreach (dBSPSimpleNode leaf in tree.nodes)
            leaf.setGeometryMaterial("brick");
        tree.paintMaterialsFrom([air]);
        var room = new Room { brushes = { air } };
        tree.filterRooms([room]);

        double inner = air.sides.Area(), outer = block.sides.Area();
        Assert.Equal(inner, tree.getAllGeometry().Where(s => Equals(s.material, "wallpaper")).Area(), 1e-9);
        Assert.Equal(outer, tree.getAllGeometry().Where(s => Equals(s.material, "brick")).Area(), 1e-9);
        // Distinct compares the sides themselves, so a face that the room lists twice counts once.
        Assert.Equal(inner, room.geometry.Distinct().Area(), 1e-9);
    }

    /// <summary>
    /// The least that filterRooms needs: it reads the brushes and adds the faces it finds to
    /// geometry. Both lists exist from the start, so the initializer above can add to brushes
    /// without a setter.
    /// </summary>
    class Room : IBrushRoom
    {
        public List<Brush> brushes { get; } = [];
        public List<BrushSide> geometry { get; } = [];
    }

    static Brush RandomShape(Random random)
    {
        // Of the four equally likely numbers, 2 and 3 both give a box, so half of the shapes are
        // boxes. Adding 0.3 keeps them from being flat.
        Brush b = random.Next(4) switch
        {
            0 => Brush.createBrushSphere(0.5 + random.NextDouble(), random.Next(3, 8)),
            1 => Brush.brushPyramidFromBounds(new dVec3(-1, -0.5, -1), new dVec3(1, 1, 1)),
            _ => Brush.brushFromSizes(RandomPoint(random, 2) + new dVec3(0.3, 0.3, 0.3))
        };
        // Turning comes before moving, as the turn is about the origin and would otherwise swing
        // the shape away. The windings are made last, for the final position.
        b.rotateAround(RandomPoint(random, 360), dVec3.zero);
        b.translate(RandomPoint(random, 3));
        b.createBrushWindings();
        return b;
    }

    static dVec3 RandomPoint(Random random, double size) =>
        new dVec3(random.NextDouble(), random.NextDouble(), random.NextDouble()) * size;

    /// <summary>The obvious way: look for the first pair that fits, join it, start over.</summary>
    static List<BrushSide> MergePlainly(List<BrushSide> sides)
    {
        for (int j = 0; j < sides.Count; j++)
        {
            for (int k = j + 1; k < sides.Count; k++)
            {
                if (!sides[j].plane.comparePlaneTo(sides[k].plane)) continue;
                if (sides[j].winding!.tryToMergeWith(sides[k].winding!, sides[j].plane) is not { } merged) continue;
                sides[j].winding = merged;
                sides.RemoveAt(k);
                // The loop's increment turns -1 into 0, so the search starts over: a joined face
                // may fit one that its halves did not. Each join removes a side, so this ends.
                j = -1;
                break;
            }
        }
        return sides;
    }

    static void CompareWithTruth(BoxUnion truth, List<BrushSide> faces, int seed)
    {
        Assert.Equal(truth.Area, faces.Area(), 1e-6);
        Assert.Equal(truth.Volume, faces.Volume(), 1e-6);
        foreach ((dVec3 middle, dVec3 outwards) in truth.Surface)
        {
            // Normals of these faces point into the solid, so a face that belongs here has a
            // product near -1 with the outward direction. A count of 0 is a hole, 2 a doubled
            // face; equal areas alone would not tell where.
            int covering = faces.Count(f => f.plane.normal.dotProduct(outwards) < -0.99 && f.Covers(middle));
            Assert.True(covering == 1, $"{covering} faces at {middle}, set {seed}");
        }
    }

    static List<dBounds> RandomBoxes(Random random, int count, int cells)
    {
        var boxes = new List<dBounds>();
        while (boxes.Count < count)
        {
            // Sizes are multiples of 0.05, so the limit of 0.04 rejects just the boxes whose
            // corners share a coordinate. With fewer than 2 cells that would be all of them, and
            // the loop would not end.
            var box = new dBounds(Corner(), Corner());
            if (!box.hasBoundsSizeSmallerThan(0.04))
                boxes.Add(box);
        }
        return boxes;

        dVec3 Corner() => new dVec3(random.Next(cells), random.Next(cells), random.Next(cells)) * 0.05;
    }
}
