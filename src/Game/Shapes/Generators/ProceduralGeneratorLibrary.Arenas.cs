/*
 * Builds arena floors by adding triangles and quads to the shared mesh data and marking edges for
 * walls. The round kinds take their points from Slab.Ring, where ring[0] is the top layer and
 * ring[1] the same points one thickness lower, and join them with the small add helpers. Index j
 * stands for the segment from point p, the one before it, to point j, so segment 0 closes the
 * circle. Undersides and walls of holes use the reversed corner order so that they face out of the
 * slab. Marks on outer edges run from p to j, those on holes from j to p.
 */
using System.Numerics;

namespace Pellan.Game;

// Floors of arenas as closed slabs. Their edges are marked for invisible walls. A ring is its top and its bottom layer of points.
// Related kinds take the same parameters, though not each of them uses all.
public partial class ProceduralGeneratorLibrary
{
    /// <summary>A cone from the middle to a lifted rim.</summary>
    public void generateArena_round(Vector3 up, Vector3 f, Vector3 center, float otherRadius, float otherHeightDelta, int segments,
        float thickness)
    {
        // With the test values the middle is at height 10 and the rim at 30; the underside has the
        // same shape 3 m lower, at 7 and 27. The thickness is thus measured along up and not at
        // right angles to the slope.
        var slab = new Slab(up, f, center, segments, thickness);
        var ring = slab.Ring(otherRadius, otherHeightDelta);
        for (int layer = 0; layer < 2; layer++) addDisc(slab, ring, layer);
        foreach (var (p, j) in around(segments)) addRim(ring, p, j);
        markRim(ring);
    }

    public void generateArena_roundWithHole(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness)
    {
        var slab = new Slab(up, f, center, segments, thickness);
        Vector3[][] inner = slab.Ring(innerRadius, 0), outer = slab.Ring(otherRadius, otherHeightDelta);
        addSurfaces(inner, outer);
        closeAndMark(inner, outer);
    }

    public void generateArena_roundWithHoleWithMargin(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float marginRadius, float otherHeightDelta, int segments, float thickness)
    {
        var slab = new Slab(up, f, center, segments, thickness);
        Vector3[][] inner = slab.Ring(innerRadius, 0), outer = slab.Ring(otherRadius, otherHeightDelta);
        var margin = slab.Ring(marginRadius, otherHeightDelta);
        for (int layer = 0; layer < 2; layer++)
            foreach (var (p, j) in around(segments))
            {
                addBetween(layer == 1, inner[layer], outer[layer], p, j);
                // The margin is passed as the inner ring although it lies further out, which
                // reverses the corners. The opposite flag, layer == 0 instead of layer == 1, makes
                // up for that. Both rings have the same lift, so this part is level.
                addBetween(layer == 0, margin[layer], outer[layer], p, j);
            }
        // The ring outer is now inside the floor, so only the hole and the far side of the margin
        // get walls and marks.
        closeAndMark(inner, margin);
    }

    public void generateArena_roundWithFlat(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness)
    {
        // Level up to innerRadius, then a slope: with 28, 55 and a lift of 4, the floor climbs 4 m
        // over the last 27 m. The disc fills the inner ring, so no wall is needed there.
        var slab = new Slab(up, f, center, segments, thickness);
        Vector3[][] inner = slab.Ring(innerRadius, 0), outer = slab.Ring(otherRadius, otherHeightDelta);
        addSurfaces(inner, outer);
        for (int layer = 0; layer < 2; layer++) addDisc(slab, inner, layer);
        foreach (var (p, j) in around(segments)) addRim(outer, p, j);
        markRim(outer);
    }

    /// <summary>Terraces around a hole: one height for each radius.</summary>
    public void generateArena_mutiRings(Vector3 up, Vector3 f, Vector3 center, float[] radiuses, float[] heights, int segments,
        float thickness)
    {
        var slab = new Slab(up, f, center, segments, thickness);
        // Two neighbouring rings of equal height make a level terrace and two of different height
        // a slope. Radii 20, 60, 120 with heights 0, 0, 10 are level up to 60 and then climb 10 m
        // up to 120. An empty radiuses fails below, where the first ring is read.
        Vector3[][][] rings = [.. radiuses.Select((radius, m) => slab.Ring(radius, heights[m]))];
        Vector3[][] first = rings[0], last = rings[^1];
        addSurfaces(rings);
        foreach (var (p, j) in around(segments))
        {
            addRim(last, p, j);
            markInvisibleWar(last[0][p], last[0][j], OuterEdge);
            addHoleWall(first, p, j);
            markInvisibleWar(first[0][j], first[0][p], EdgeOfHole);
        }
    }

    public void generateArena_star(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius, float otherHeightDelta,
        int segments, float thickness)
    {
        var slab = new Slab(up, f, center, segments, thickness);
        // The inner ring is turned by half a segment, so that tip j stands midway between inner
        // points p and j. With six segments the tips are at 0, 60, 120 degrees and so on, and the
        // inner points at 30, 90, 150.
        Vector3[][] inner = slab.Ring(innerRadius, 0, 0.5f), outer = slab.Ring(otherRadius, otherHeightDelta);
        for (int layer = 0; layer < 2; layer++)
        {
            addDisc(slab, inner, layer);
            // The third corner lies outside the ring here and not in the middle as in addDisc,
            // which reverses the order, hence layer == 0.
            foreach (var (p, j) in around(segments)) addTriangle(layer == 0, outer[layer][j], inner[layer][p], inner[layer][j]);
        }
        foreach (var (p, j) in around(segments))
        {
            // The two sides of a spike mirror each other, so one needs the plain and the other the
            // inverse quad. The marks follow the outline in one direction: inner p, tip j, inner
            // j.
            addQuad(outer[0][j], inner[0][p], inner[1][p], outer[1][j]);
            addQuadInv(outer[0][j], inner[0][j], inner[1][j], outer[1][j]);
            markInvisibleWar(inner[0][p], outer[0][j], OuterEdge);
            markInvisibleWar(outer[0][j], inner[0][j], OuterEdge);
        }
    }

    /// <summary>A disc with a blade on every second segment.</summary>
    public void generateArena_fan(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius, float otherHeightDelta,
        int segments, float thickness)
    {
        // segments should be even. Blades stand on the odd segments, so with an odd count the last
        // segment and segment 0 would both be gaps, and the side walls between them would belong
        // to no blade.
        var slab = new Slab(up, f, center, segments, thickness);
        Vector3[][] inner = slab.Ring(innerRadius, 0), outer = slab.Ring(otherRadius, otherHeightDelta);
        for (int layer = 0; layer < 2; layer++)
        {
            addDisc(slab, inner, layer);
            for (int j = 1; j < segments; j += 2) addBetween(layer == 1, inner[layer], outer[layer], j - 1, j);
        }
        foreach (var (p, j) in around(segments))
        {
            // A blade has its rim on the outer ring, a gap on the inner one.
            var edge = j % 2 == 1 ? outer : inner;
            addRim(edge, p, j);
            markInvisibleWar(edge[0][p], edge[0][j], OuterEdge);
            if (edge == outer) continue;
            // A gap also closes the blades beside it: point p ends the blade before and point j
            // starts the one after. Doing this only for gaps builds each side once.
            addQuad(outer[0][p], outer[1][p], inner[1][p], inner[0][p]);
            addQuadInv(outer[0][j], outer[1][j], inner[1][j], inner[0][j]);
            markInvisibleWar(outer[0][p], inner[0][p], OuterEdge);
            markInvisibleWar(inner[0][j], outer[0][j], OuterEdge);
        }
    }

    /// <summary>A flat disc with straight arms; every gapInterval-th is left out.</summary>
    public void generateArena_fan2(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float armLen, float otherHeightDelta,
        int segments, float thickness, int gapInterval)
    {
        var slab = new Slab(up, f, center, segments, thickness);
        var ring = slab.Ring(innerRadius, 0);
        for (int layer = 0; layer < 2; layer++) addDisc(slab, ring, layer);
        foreach (var (p, j) in around(segments))
        {
            // The test for 0 must come first, as the remainder by 0 would throw. A segment with an
            // arm gets no rim of its own, because the arm continues the slab there.
            if (gapInterval == 0 || j % gapInterval != 0) buildThickQuad(armLen, ring[0][j], ring[0][p], ring[1][p], ring[1][j], OuterEdge);
            else
            {
                addRim(ring, p, j);
                markInvisibleWar(ring[0][p], ring[0][j], OuterEdge);
            }
        }
    }

    /// <summary>An arm that grows out of a piece of rim. Its walls always count as outer edges.</summary>
    public void buildThickQuad(float len, Vector3 topA, Vector3 topB, Vector3 botA, Vector3 botB, int family)
    {
        // The corners go round the piece of rim, so botB lies under topA and botA under topB. The
        // first direction runs along the rim and the second straight up; their cross product
        // points away from the disc and has length 1 when they are at right angles, which makes
        // the arm exactly len long.
        var o = Vector3.Cross((topA - topB).Normalized(), (topA - botB).Normalized()) * len;
        addQuad(topA + o, topA, topB, topB + o);
        // This needs no inverse quad although it faces down: A and B have changed sides in the
        // bottom pair, which already reverses the order.
        addQuad(botA + o, botA, botB, botB + o);
        addQuad(botB, topA, topA + o, botB + o);
        addQuadInv(botA, topB, topB + o, botA + o);
        addQuadInv(topA + o, botB + o, botA + o, topB + o);
        markInvisibleWar(topB + o, topA + o, OuterEdge);
        markInvisibleWar(topA + o, topA, OuterEdge);
        markInvisibleWar(topB, topB + o, OuterEdge);
    }

    public void generateArena_rect(Vector3 up, Vector3 f, Vector3 center, float sizeForward, float sizeRight, float thickness)
    {
        // up and f must have length 1 and stand at right angles, or the sizes will not come out as
        // given. center is in the middle of the top face.
        Vector3 ahead = f * sizeForward / 2, right = Vector3.Cross(up, f) * sizeRight / 2, down = -up * thickness;
        Vector3 a = center + ahead + right, b = center - ahead + right, c = center - ahead - right, d = center + ahead - right;
        addQuad(a, b, c, d);
        addQuadInv(a + down, b + down, c + down, d + down);
        closePolygon([a, b, c, d], down);
    }

    public void generateArena_triangle(Vector3 up, Vector3 f, Vector3 center, float size, float thickness)
    {
        Vector3 ahead = f * size / 2, right = Vector3.Cross(up, f) * size / 2, down = -up * thickness;
        // The tip a points backwards and the side from b to c lies ahead. size is both the length
        // of that side and the depth, so the other two sides are longer: about 201 for a size of
        // 180.
        Vector3 a = center - ahead, b = center + ahead - right, c = center + ahead + right;
        addTriangle(a, b, c);
        addTriangleInv(a + down, b + down, c + down);
        closePolygon([a, b, c], down);
    }

    /// <summary>A level disc whose rim rises in a quarter circle.</summary>
    public void generateArena_roundWithRoundBand(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness, float borderRadius, int borderSegments, float midPointUpOfs)
    {
        // The lip comes first because its foot is the edge of the floor. It is built on the
        // world's Y axis, and so is the floor; up and f are not read.
        var foot = addLip(center, otherRadius, segments, thickness, borderRadius, borderSegments);
        // Lowered by borderRadius, the two middles are level with the two layers of the foot. Only
        // the middle takes midPointUpOfs; the foot stays where it is.
        var slab = Slab.Level(center + Vector3.UnitY * (midPointUpOfs - borderRadius), segments, thickness);
        for (int layer = 0; layer < 2; layer++) addDisc(slab, foot, layer);
    }

    public void generateArena_roundWithRoundBandAndHole(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness, float borderRadius, int borderSegments, float midPointUpOfs)
    {
        var foot = addLip(center, otherRadius, segments, thickness, borderRadius, borderSegments);
        // The lift of -borderRadius brings the edge of the hole to the height of the foot, so the
        // floor between them is level.
        var top = Slab.Level(center, segments, thickness).Ring(innerRadius, -borderRadius)[0];
        var bottom = Array.ConvertAll(top, p => p - up * thickness);
        foreach (var (p, i) in around(segments)) addQuad(top[i], top[p], foot[0][p], foot[0][i]);
        foreach (var (p, i) in around(segments)) addQuadInv(bottom[i], bottom[p], foot[1][p], foot[1][i]);
        foreach (var (p, i) in around(segments))
        {
            addQuad(bottom[i], bottom[p], top[p], top[i]);
            markInvisibleWar(bottom[i], bottom[p], EdgeOfHole);
        }
    }

    /// <summary>Answers the ring at the foot of the lip.</summary>
    Vector3[][] addLip(Vector3 center, float radius, int segments, float thickness, float borderRadius, int borderSegments)
    {
        // These are the centres of the quarter circles, one for each point of the rim, at the
        // height of center. borderSegments must be at least 1, since the first and last rows are
        // read below.
        var ring = Slab.Level(center, segments, thickness).Ring(radius, 0)[0];
        Vector3[][] lip = new Vector3[borderSegments][], under = new Vector3[borderSegments][];
        for (int k = 0; k < borderSegments; k++)
        {
            (lip[k], under[k]) = (new Vector3[segments], new Vector3[segments]);
            foreach (var (p, i) in around(segments))
            {
                // The direction starts straight down and swings outwards around the line to the
                // previous point. k stops one short of borderSegments, so the full 90 degrees are
                // not reached: 8 steps of 11.25 end at 78.75, which for a radius of 10 is about
                // 9.8 m out and 2 m below center.
                var outwards = RotatePointAroundVector((ring[p] - ring[i]).Normalized(), -Vector3.UnitY, 90f / borderSegments * k);
                (lip[k][i], under[k][i]) = (ring[i] + outwards * borderRadius, ring[i] + outwards * (borderRadius + thickness));
                if (k > 0) DebugLines.Show(lip[k - 1][i], lip[k][i], Color.Red, 10);
            }
        }
        // Row k - 1 lies further in than row k, so it takes the place of the inner ring. Starting
        // at k = 1 leaves out the foot, which the caller joins to its floor.
        foreach (var layer in new[] { lip, under })
            foreach (var (p, i) in around(segments))
                for (int k = 1; k < borderSegments; k++) addBetween(layer == under, layer[k - 1], layer[k], p, i);
        // Closes the gap between both layers at the upper end. under comes first here, the reverse
        // of addRim, so the quad has to be turned.
        foreach (var (p, i) in around(segments)) addBetween(true, under[^1], lip[^1], p, i);
        markRim([lip[^1]]);
        return [lip[0], under[0]];
    }

    /// <summary>Each point of a ring with the one before it.</summary>
    static IEnumerable<(int p, int j)> around(int count) => Enumerable.Range(0, count).Select(j => ((j + count - 1) % count, j));

    /// <summary>
    /// The strip of one segment between two rings. Not turned, it faces up when inner really lies
    /// inside outer; callers that swap the rings or build an underside pass true.
    /// </summary>
    void addBetween(bool turned, Vector3[] inner, Vector3[] outer, int p, int j) => addQuad(turned, inner[p], outer[p], outer[j], inner[j]);
    void addRim(Vector3[][] ring, int p, int j) => addBetween(false, ring[0], ring[1], p, j);
    /// <summary>
    /// The same quad as addRim but turned, because the wall of a hole faces the middle.
    /// </summary>
    void addHoleWall(Vector3[][] ring, int p, int j) => addBetween(true, ring[0], ring[1], p, j);

    /// <summary>
    /// Fans out from the middle of the layer. The ring may come from elsewhere, as the foot of a
    /// lip does, but must have slab.Segments points.
    /// </summary>
    void addDisc(Slab slab, Vector3[][] ring, int layer)
    {
        foreach (var (p, j) in around(slab.Segments)) addTriangle(layer == 1, slab.Middle(layer), ring[layer][p], ring[layer][j]);
    }

    /// <summary>
    /// Joins each ring to the next on both layers, going outwards, and leaves the edges open. The
    /// rings need equal numbers of points; a single ring adds nothing.
    /// </summary>
    void addSurfaces(params Vector3[][][] rings)
    {
        for (int layer = 0; layer < 2; layer++)
            foreach (var (p, j) in around(rings[0][0].Length))
                for (int m = 1; m < rings.Length; m++) addBetween(layer == 1, rings[m - 1][layer], rings[m][layer], p, j);
    }

    void closeAndMark(Vector3[][] hole, Vector3[][] rim)
    {
        foreach (var (p, j) in around(rim[0].Length))
        {
            addHoleWall(hole, p, j);
            addRim(rim, p, j);
        }
        // The marks of the rim all come before those of the hole.
        markRim(rim);
        foreach (var (p, j) in around(rim[0].Length)) markInvisibleWar(hole[0][j], hole[0][p], EdgeOfHole);
    }

    /// <summary>
    /// Expects the corners in the order of the top face, which is also the direction of the rings;
    /// the other way round, the walls would face inwards. The last corner is joined to the first.
    /// </summary>
    void closePolygon(Vector3[] corners, Vector3 down)
    {
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 a = corners[i], b = corners[(i + 1) % corners.Length];
            addQuadInv(a, b, b + down, a + down);
        }
        markAround(corners);
    }

    /// <summary>
    /// Reads only ring[0], the top layer, which is why addLip can pass its upper row alone.
    /// </summary>
    void markRim(Vector3[][] ring)
    {
        foreach (var (p, j) in around(ring[0].Length)) markInvisibleWar(ring[0][p], ring[0][j], OuterEdge);
    }

    void markAround(Vector3[] corners)
    {
        for (int i = 0; i < corners.Length; i++) markInvisibleWar(corners[i], corners[(i + 1) % corners.Length], OuterEdge);
    }

    /// <summary>Where a round slab lies and how finely it is divided.</summary>
    readonly record struct Slab(Vector3 Up, Vector3 Ahead, Vector3 Center, int Segments, float Thickness)
    {
        public static Slab Level(Vector3 center, int segments, float thickness) =>
            new(Vector3.UnitY, Vector3.UnitZ, center, segments, thickness);

        /// <summary>
        /// Layer 0 is the top and 1 the bottom, one Thickness further down along Up.
        /// </summary>
        public Vector3 Middle(int layer) => Center - Up * (layer * Thickness);

        /// <param name="turn">In segments.</param>
        public Vector3[][] Ring(float radius, float lift, float turn = 0)
        {
            Vector3[][] ring = [new Vector3[Segments], new Vector3[Segments]];
            for (int i = 0; i < Segments; i++)
            {
                // Point 0 lies along Ahead when turn is 0, and the others follow in equal steps,
                // 22.5 degrees for 16 segments. Both layers get the same offset, so matching
                // points lie exactly above each other and the walls run parallel to Up.
                var offset = RotatePointAroundVector(Up, Ahead, 360f / Segments * (i + turn)) * radius + Up * lift;
                (ring[0][i], ring[1][i]) = (Middle(0) + offset, Middle(1) + offset);
            }
            return ring;
        }
    }
}
