/*
 * Feeds 500 random outlines through decomposition, brush building, cutting, BSP and meshing, and
 * fails on an exception or a mesh point out of bounds. The seed is fixed, so a failure comes back
 * on the next run; adding or moving a random call changes the inputs after it.
 */
using System.Numerics;

namespace Pellan.Geometry.Tests;

public class BadInputTests
{
    /// <summary>Repeated points, huge numbers and no numbers at all, through everything from outline to mesh.</summary>
    [Fact]
    public void Whatever_comes_in_the_work_ends_without_an_exception()
    {
        var random = new Random(1);
        for (int i = 0; i < 500; i++)
        {
            var outline = new List<Vector3>();
            // The count is drawn once, from 0 to 13, so empty outlines and ones too short for a
            // polygon occur too.
            for (int count = random.Next(14); outline.Count < count;)
            {
                bool isTwin = outline.Count > 0 && random.Next(5) == 0;
                outline.Add(isTwin ? outline[^1] : new Vector3(Number(), random.Next(4) == 0 ? Number() : 0, Number()));
            }

            List<Brush> brushes = BayazitDecomposer.ConvexPartition2DSkipAxis(outline, 1)
                .ConvertAll(piece => Brush.fromPathConvex(piece, 3, Number()));
            BayazitDecomposer.ConvexPartition2(outline, 1);
            brushes.Add(Brush.fromPathConvex(outline, 3, 0));
            brushes.Add(Brush.fromPoints([.. outline.Take(5).Select(p => new dVec3(p))]));
            brushes.Add(Brush.fromPlanes([.. outline.Select(p => new dPlane(p, Number()))]));
            brushes.Add(Brush.brushFromBounds(Number(), Number(), Number(), Number(), Number(), Number()));
            List<Brush> pieces = Brush.cutBrushListFromBrushList([Brush.brushFromSizes(4, 4, 4), .. brushes], brushes);
            List<BrushSide> faces = Brush.mergeBrushSides(dBSPSimple.buildBSP(pieces, true).getAllGeometry());
            // A comparison with NaN is false, so this rejects NaN as well as infinite and far-off
            // points.
            Assert.All(Brush.convertBrushSidesToMesh(faces, _ => "").points, p => Assert.True(p.Length() < 2 * dWinding.MAX_WORLD_COORD));
        }

        // Ten of the sixteen cases give ordinary values from -3.0 to 2.9, so that part of the
        // input still forms real shapes.
        float Number() => random.Next(16) switch
        {
            0 => float.NaN,
            1 => float.PositiveInfinity,
            2 => -1e30f,
            3 => 1e6f,
            4 or 5 => 0,
            _ => random.Next(-30, 30) * 0.1f
        };
    }
}
