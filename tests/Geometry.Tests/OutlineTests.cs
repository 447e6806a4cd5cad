/*
 * Checks how BayazitDecomposer splits outlines in the XZ plane into convex pieces. Random outlines
 * come from CellOutline, which walks around grid cells, and Star, which goes once around the
 * origin; both are turned, moved and partly reversed before Check judges the pieces by area,
 * convexity and point counts. The helpers Area, Contains and IsOnEdge calculate in double, so that
 * their own rounding stays small far from the origin. Fixed outlines cover the exact result and
 * degenerate input.
 */
using System.Numerics;

namespace Pellan.Geometry.Tests;

public class OutlineTests
{
    /// <summary>Outlines of random cells of a grid and random stars, turned, in both directions, at home and far away.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(true, 3000)]
    [InlineData(false, 0)]
    [InlineData(false, 3000)]
    public void Convex_pieces_cover_an_outline_exactly(bool bCells, float far)
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            List<Vector3> outline = bCells ? CellOutline(random) : Star(random);
            Matrix4x4 place = Matrix4x4.CreateRotationY(seed % 4 * 0.7f) * Matrix4x4.CreateTranslation(far, 0, -far);
            outline = outline.ConvertAll(p => Vector3.Transform(p, place));
            // Even seeds run the other way round. The pieces must come out in the same direction
            // regardless, since Check takes the absolute value for the outline's area only.
            if (seed % 2 == 0)
                outline.Reverse();

            Check(outline, BayazitDecomposer.ConvexPartition2DSkipAxis(outline, 1), random, seed);
            Check(outline, BayazitDecomposer.ConvexPartition2(outline, 1), random, seed);
        }
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(0.1, 4)]
    public void Vertices_in_line_with_their_neighbours_are_dropped(double tolerance, int left)
    {
        // (1, 0) lies exactly between its neighbours and goes even at tolerance 0, which leaves 5
        // points and makes (2, 0) the first. (1, 2.04) is off by 0.04 and goes only at 0.1. The
        // given list must keep its 6.
        List<dVec2> square = [new(1, 0), new(2, 0), new(2, 2), new(1, 2.04), new(0, 2), new(0, 0)];
        List<dVec2> simple = BayazitDecomposer.CollinearSimplify(square, tolerance);
        Assert.Equal((left, square[1], 6), (simple.Count, simple[0], square.Count));
    }

    static void Check(List<Vector3> outline, List<List<Vector3>> pieces, Random random, int seed)
    {
        double area = Math.Abs(Area(outline));
        // Neighbouring floats near 3000 are about 0.00024 apart, so moved outlines cannot keep
        // their area exactly.
        Assert.True(Math.Abs(area - pieces.Sum(Area)) < 0.003 + area * 1e-4, $"area, outline {seed}");
        foreach (List<Vector3> piece in pieces)
        {
            for (int i = 0; i < piece.Count; i++)
            {
                Vector3 a = piece[i], b = piece[(i + 1) % piece.Count], c = piece[(i + 2) % piece.Count];
                // A triangle's area is half its base times its height, so this lets b lie at most
                // 0.004 inside the line from a to c. A piece that runs the wrong way round fails
                // here too.
                Assert.True(Area([a, b, c]) >= -0.002 * Vector3.Distance(a, c), $"convex, outline {seed}");
            }
        }
        for (int i = 0; i < 20; i++)
        {
            Vector3 point = outline[0] + new Vector3(random.NextSingle() * 10 - 5, 0, random.NextSingle() * 10 - 5);
            // Near an edge of the outline or of a piece, rounding decides the side, so such points
            // are left out. Elsewhere a count of 2 means overlapping pieces, and 0 inside the
            // outline a gap.
            if (!pieces.Append(outline).Any(p => IsOnEdge(p, point)))
                Assert.Equal(Contains(outline, point) ? 1 : 0, pieces.Count(p => Contains(p, point)));
        }
    }

    [Fact]
    public void An_inner_corner_is_joined_to_the_vertex_it_sees()
    {
        // The L turns inwards at (1, 1), and the cut runs from there to (0, 0). Both pieces have
        // an area of 1.5. The expected lists also fix the order of the pieces and the vertex each
        // begins with.
        List<List<Vector3>> pieces = BayazitDecomposer.ConvexPartition2DSkipAxis(Flat(0, 0, 2, 0, 2, 1, 1, 1, 1, 2, 0, 2), 1);
        Assert.Equal([Flat(1, 1, 1, 2, 0, 2, 0, 0), Flat(0, 0, 2, 0, 2, 1, 1, 1)], pieces);
    }

    [Fact]
    public void Outlines_that_enclose_nothing()
    {
        Assert.Empty(BayazitDecomposer.ConvexPartition2DSkipAxis(Flat(0, 0, 1, 0), 1));
        Assert.Empty(BayazitDecomposer.ConvexPartition2DSkipAxis(Flat(1, 1, 1, 1, 1, 1, 1, 1), 1));
        // Points on one line, unlike equal ones, still give a piece, reduced to its two ends. A
        // brush made from it must have no sides.
        List<Vector3> line = Assert.Single(BayazitDecomposer.ConvexPartition2DSkipAxis(Flat(0, 0, 1, 0, 2, 0, 3, 0), 1));
        Assert.Equal(2, line.Count);
        Assert.Empty(Brush.fromPathConvex(line, 3, 0).sides);
        // One that crosses itself and one with a hole in its numbers must come to an end.
        BayazitDecomposer.ConvexPartition2DSkipAxis(Flat(0, 0, 4, 4, 4, 0, 0, 4, 2, -1, 5, 2), 1);
        BayazitDecomposer.ConvexPartition2(Flat(0, 0, float.NaN, 4, 4, 0, 0, 4, 1e30f, -1e30f), 1);
    }

    /// <summary>
    /// Takes x and z in turn, with y at 0. The count must be even, or the last chunk has no second
    /// number and the access throws.
    /// </summary>
    static List<Vector3> Flat(params float[] xz) => [.. xz.Chunk(2).Select(p => new Vector3(p[0], 0, p[1]))];

    static List<Vector3> Star(Random random)
    {
        int n = random.Next(5, 25);
        return [.. Enumerable.Range(0, n).Select(i =>
        {
            // The shift is below half a step, so the angles keep rising and the star cannot cross
            // itself. With at least 5 points the gaps stay below 1.5 / 5 of a turn, or 108
            // degrees, which keeps the origin inside.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + random.NextSingle() / 2) / n);
            return new Vector3(cos, 0, sin) * (1 + random.NextSingle() * 8);
        })];
    }

    /// <summary>Around a random patch of unit cells without holes; straight runs keep their points.</summary>
    static List<Vector3> CellOutline(Random random)
    {
        while (true)
        {
            HashSet<(int X, int Z)> cells = [(0, 0)];
            for (int wanted = random.Next(2, 20); cells.Count < wanted;)
            {
                (int x, int z) = cells.ElementAt(random.Next(cells.Count));
                // A step of -1, 0 or 1 along one axis keeps the patch joined by whole edges. A
                // cell that is already there changes nothing in the set, and the loop draws again.
                cells.Add(random.Next(2) == 0 ? (x + random.Next(3) - 1, z) : (x, z + random.Next(3) - 1));
            }
            var next = new Dictionary<(int, int), (int, int)>();
            bool bTouchesItself = false;
            foreach ((int x, int z) in cells)
            {
                // A side with no cell beyond it becomes a link from one corner to the next. The
                // four sides run in the direction that Area counts as positive, so the links of
                // adjoining cells form one chain.
                edge((x, z - 1), (x, z), (x + 1, z));
                edge((x + 1, z), (x + 1, z), (x + 1, z + 1));
                edge((x, z + 1), (x + 1, z + 1), (x, z + 1));
                edge((x - 1, z), (x, z + 1), (x, z));
            }
            if (bTouchesItself)
                continue;
            var outline = new List<Vector3>();
            (int X, int Z) start = next.Keys.First(), at = start;
            do
            {
                outline.Add(new Vector3(at.X, 0, at.Z));
                at = next[at];
            }
            while (at != start);
            // A hole has a ring of links of its own that the walk misses. Eight cells around an
            // empty one give 12 + 4 links, but the walk finds only 12 or 4, so another patch is
            // drawn.
            if (outline.Count == next.Count)
                return outline;

            // TryAdd runs only for a side without a neighbour. It fails when a link already starts
            // at that corner, which happens where two cells meet in just a point.
            void edge((int, int) neighbour, (int, int) from, (int, int) to)
                => bTouchesItself |= !cells.Contains(neighbour) && !next.TryAdd(from, to);
        }
    }

    /// <summary>
    /// Sums signed triangles fanned out from the first point; where the outline turns inwards, they
    /// cancel the surplus. The sign gives the direction, and fewer than 3 points give 0.
    /// </summary>
    static double Area(List<Vector3> p)
    {
        double sum = 0;
        for (int i = 1; i < p.Count - 1; i++)
        {
            dVec3 start = p[0], second = p[i], third = p[i + 1], a = second - start, b = third - start;
            sum += a.x * b.z - a.z * b.x;
        }
        return sum / 2;
    }

    static bool Contains(List<Vector3> outline, Vector3 p)
    {
        bool inside = false;
        for (int i = 0, j = outline.Count - 1; i < outline.Count; j = i++)
        {
            dVec3 a = outline[i], b = outline[j];
            // Counts the edges crossed on the way towards larger x; an odd number means inside. An
            // edge with both ends at one height fails the first test, so the division never meets
            // a zero.
            if (a.z > p.Z != b.z > p.Z && p.X - a.x < (b.x - a.x) * (p.Z - a.z) / (b.z - a.z))
                inside = !inside;
        }
        return inside;
    }

    static bool IsOnEdge(List<Vector3> outline, Vector3 p)
    {
        for (int i = 0; i < outline.Count; i++)
        {
            dVec3 at = p, a = outline[i], b = outline[(i + 1) % outline.Count], along = b - a;
            // Clamping keeps the nearest point between the ends of the edge. The lower bound of
            // 1e-9 lets an edge of no length count as its start point instead of dividing by zero.
            double fraction = Math.Clamp((at - a).dotProduct(along) / Math.Max(along.lenSq(), 1e-9), 0, 1);
            if ((a + along * fraction).distance(at) < 0.01)
                return true;
        }
        return false;
    }
}
