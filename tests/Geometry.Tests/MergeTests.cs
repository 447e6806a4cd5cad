namespace Pellan.Geometry.Tests;

public class MergeTests
{
    /// <summary>Boxes with all corners on a grid of 5 cm: crowded, touching, sharing planes and buried in one another.</summary>
    [Theory]
    [InlineData(2, 6, 400)]
    [InlineData(5, 10, 200)]
    [InlineData(20, 24, 30)]
    [InlineData(60, 60, 5)]
    public void The_merged_surface_is_that_of_the_union(int count, int cells, int sets)
    {
        for (int seed = 0; seed < sets; seed++)
        {
            List<dBounds> boxes = RandomBoxes(new Random(seed), count, cells);
            var truth = new BoxUnion(boxes);
            dBSPSimple tree = dBSPSimple.buildBSP(boxes.ConvertAll(Brush.brushFromBounds), seed % 2 == 0);
            List<BrushSide> faces = tree.getAllGeometry();

            CompareWithTruth(truth, faces, seed);
            CompareWithTruth(truth, Brush.mergeBrushSides(faces), seed);
            foreach ((dVec3 middle, dVec3 outwards) in truth.Surface)
            {
                Assert.False(tree.isInSolid(middle + outwards * 0.02), $"solid outside, set {seed}");
                Assert.True(tree.isInSolid(middle - outwards * 0.02), $"air inside, set {seed}");
            }
        }
    }

    private static void CompareWithTruth(BoxUnion truth, List<BrushSide> faces, int seed)
    {
        Assert.Equal(truth.Area, faces.Area(), 1e-6);
        Assert.Equal(truth.Volume, faces.Volume(), 1e-6);
        foreach ((dVec3 middle, dVec3 outwards) in truth.Surface)
        {
            int covering = faces.Count(f => f.plane.normal.dotProduct(outwards) < -0.99 && f.Covers(middle));
            Assert.True(covering == 1, $"{covering} faces at {middle}, set {seed}");
        }
    }

    private static List<dBounds> RandomBoxes(Random random, int count, int cells)
    {
        var boxes = new List<dBounds>();
        while (boxes.Count < count)
        {
            var box = new dBounds(Corner(), Corner());
            if (!box.hasBoundsSizeSmallerThan(0.04))
                boxes.Add(box);
        }
        return boxes;

        dVec3 Corner() => new dVec3(random.Next(cells), random.Next(cells), random.Next(cells)) * 0.05;
    }
}
