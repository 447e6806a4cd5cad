/*
 * Checks the mesh tools on small shapes whose right answer can be worked out by hand: volumes,
 * index lists, texture coordinates and counts. Two helpers turn brushes into meshes, one of them a
 * wall whose cut faces leave corners in the middle of edges, and a slow search over all points
 * serves as the yardstick for the fast joint fixer. FastMeshFixer keeps its graph, its open edges
 * and its ray threshold in static members, so a test loads a mesh and sets the threshold before it
 * asks whether a point is inside. Many tools change the mesh they are given, which is why tests
 * take copies or build the shape anew. Messages are read back from the log that the base class
 * provides.
 */
using System.Numerics;
using Pellan.Geometry;
using static Pellan.Game.Tests.Measures;

namespace Pellan.Game.Tests;

public class MeshToolTests : GameTest
{
    /// <summary>A wall with openings, as its faces come out of the merge: full of corners in the middle of edges.</summary>
    static Mesh Wall(int openings)
    {
        // Each opening takes 2 units of the wall's length, so five openings give a wall 10 long, 3
        // high and 0.3 thick.
        var wall = Brush.brushFromBounds(0, 0, 0, 2 * openings, 3, 0.3f);
        List<Brush> cutters = [];
        // The cutters reach from z -1 to 1 and so pass right through the wall. Their lower edge
        // cycles through 0, 0.4 and 0.8 while the top stays at 2.2. The differing heights put
        // corners of one face along the edges of its neighbours.
        for (int i = 0; i < openings; i++)
            cutters.Add(Brush.brushFromBounds(2 * i + 0.5f, i % 3 * 0.4f, -1, 2 * i + 1.3f, 2.2f, 1));
        List<Material> materials = [];
        var faces = dBSPSimple.buildBSP(Brush.cutBrushListFromBrushList([wall], cutters), true).getAllGeometry();
        return Brush.convertBrushSidesToMesh(faces, ref materials);
    }

    static Mesh Solid(Brush brush)
    {
        List<Material> materials = [];
        return brush.getMesh(ref materials);
    }

    /// <summary>The first corner in the middle of an edge, looked for everywhere.</summary>
    static (int triangle, int edge, int corner) FindJunction(List<Vector3> points, List<int> triangles)
    {
        // Triangles, edges and points are tried in a fixed order and the first match wins. The
        // order matters, because the caller compares the resulting lists index by index with those
        // of the fixer.
        for (int t = 0; t < triangles.Count; t += 3)
            for (int j = 0; j < 3; j++)
            {
                Vector3 a = points[triangles[t + j]], b = points[triangles[t + (j + 1) % 3]], c = points[triangles[t + (j + 2) % 3]];
                // The cross product is as long as twice the triangle's area, so triangles with an
                // area below 0.005 are passed over. Without this a nearly flat triangle could be
                // split again and again.
                if (Vector3.Cross(a - b, a - c).LengthSquared() < 1e-4f) continue;
                for (int i = 0; i < points.Count; i++)
                {
                    // Points within 0.1 of either end count as that end. This also rules out the
                    // two corners themselves and their duplicates, which would otherwise lie at
                    // distance 0 from the edge.
                    if (Vector3.Distance(points[i], a) < 0.1f || Vector3.Distance(points[i], b) < 0.1f) continue;
                    if (Polyline.distanceToSegment(points[i], a, b) < 0.002f) return (t, j, i);
                }
            }
        // The loop in the caller ends on a negative triangle; the other two numbers then have no
        // meaning.
        return (-1, 0, 0);
    }

    [Fact]
    public void Corners_in_the_middle_of_edges_are_joined_as_in_the_obvious_way()
    {
        // Five openings give enough joints for the order of the splits to matter, which the check
        // for more than 10 splits makes sure of.
        var mesh = Wall(5);
        var fixedMesh = MeshTJunctionFixer.fixTJunctions(mesh, -1, out int count);

        List<Vector3> points = [.. mesh.Positions];
        List<int> triangles = [.. mesh.Triangles];
        int splits = 0;
        // The search starts afresh after each split, since the split moves later triangles forward
        // and appends new ones that may hold joints of their own.
        for (var found = FindJunction(points, triangles); found.triangle >= 0; found = FindJunction(points, triangles))
        {
            int t = found.triangle;
            int a = triangles[t + found.edge], b = triangles[t + (found.edge + 1) % 3], c = triangles[t + (found.edge + 2) % 3];
            // The corner is added again as a new point although its position exists already. The
            // split edge belongs to another face, so the new point needs texture coordinates of
            // its own.
            points.Add(points[found.corner]);
            triangles.RemoveRange(t, 3);
            // Triangle a, b, c becomes a, new, c and new, b, c. Both keep the winding of the old
            // one and go to the end of the list, the order that the fixer must reproduce.
            triangles.AddRange([a, points.Count - 1, c, points.Count - 1, b, c]);
            splits++;
        }
        Assert.True(splits > 10);
        Assert.Equal(splits, count);
        Assert.Equal(points, fixedMesh.Positions);
        Assert.Equal(triangles, fixedMesh.Triangles);
        // A split lies on the edge to within 0.002, so the volume may shift only by rounding.
        Assert.Equal(Volume(mesh), Volume(fixedMesh), 1e-3f);
        Assert.Equal((mesh.Name + "_fixed", points.Count), (fixedMesh.Name, fixedMesh.UV.Length));

        // The second argument caps the number of splits: -1 sets no cap, 1 stops after one, and 0
        // adds no point at all.
        MeshTJunctionFixer.fixTJunctions(mesh, 1, out count);
        Assert.Equal(1, count);
        Assert.Equal(mesh.Positions.Length, MeshTJunctionFixer.fixTJunctions(mesh, 0, out _).Positions.Length);
    }

    [Fact]
    public void Inside_is_what_every_view_finds_closed()
    {
        var ball = Brush.createBrushSphere(1, 8);
        FastMeshFixer.addMesh(Solid(ball));
        FastMeshFixer.MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE = 1;
        // Every edge of a closed ball has a triangle on both sides, so no open edge is left.
        Assert.Empty(FastMeshFixer.oEdges);
        var random = new Random(1);
        for (int i = 0; i < 2000; i++)
        {
            // Random numbers from 0 to 1 are stretched to the range -1.2 to 1.2, so that points
            // fall both inside the ball and around it. The fixed seed keeps the points the same in
            // every run.
            var p = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2.4f - new Vector3(1.2f);
            // Points whose least plane distance is within 0.0001 of zero are left out, because
            // rounding may put them on either side and the two methods could then rightly
            // disagree.
            bool isOnSurface = Math.Abs(ball.sides.Min(s => s.plane.distanceTo(p))) <= 1e-4;
            if (!isOnSurface) Assert.Equal(ball.isInside(p, 0), FastMeshFixer.isPointInside(p));
        }
        // The threshold is the number of rays that must find the outside before a point counts as
        // outside. Zero is reached without any such ray, so even the centre is then reported as
        // outside.
        FastMeshFixer.MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE = 0;
        Assert.False(FastMeshFixer.isPointInside(Vector3.Zero));
    }

    [Fact]
    public void Openings_are_found_and_closed()
    {
        var box = Brush.brushFromSizes(2, 2, 2);
        // Without top and bottom the box is a tube with two square holes, which makes 2 groups of
        // 4 open edges, 8 in all.
        box.sides.RemoveAll(s => s.plane.isUpFacing() || s.plane.isDownFacing());
        var tube = Solid(box);
        var renderer = new SceneObject("trousers_LOD0").Add<SkinnedRenderer>();
        FastMeshFixer.setMinRequiredRaycastsHittingOutsideFromTargetMeshRenderer(renderer);
        FastMeshFixer.debugDrawOpenEdgeLoops(tube, null, false);
        Assert.Equal((2, 8), (FastMeshFixer.openEdgeGroups, FastMeshFixer.oEdges.Count));
        Assert.False(FastMeshFixer.isPointInside(Vector3.Zero));
        // The last argument decides whether the loops are filled. With false the edges were only
        // counted and the centre stayed outside; with true they are used up and the centre becomes
        // enclosed.
        FastMeshFixer.debugDrawOpenEdgeLoops(tube, null, true);
        Assert.Empty(FastMeshFixer.oEdges);
        Assert.True(FastMeshFixer.isPointInside(Vector3.Zero));
        Assert.False(FastMeshFixer.isPointInside(new(0, 3, 0)));
    }

    [Fact]
    public void An_open_box_is_closed_corner_by_corner_and_its_triangles_know_their_neighbours()
    {
        var box = Brush.brushFromSizes(2, 2, 2);
        box.sides.RemoveAll(s => s.plane.isUpFacing());
        FastMeshFixer.addMesh(Solid(box));
        FastMeshFixer.MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE = 1;
        Assert.False(FastMeshFixer.isPointInside(new(0.1f, 0, 0.2f)));
        // The square hole has four open edges. The first triangle uses two of them and adds one,
        // leaving three; the second closes those three; the third call finds nothing to do and
        // returns false.
        Assert.Equal((true, true, false), (FastMeshFixer.addNextTri(), FastMeshFixer.addNextTri(), FastMeshFixer.addNextTri()));
        Assert.True(FastMeshFixer.isPointInside(new(0.1f, 0, 0.2f)));

        var graph = FastMeshFixer.graph;
        // Each face of the box lies 1 away from the origin, so the normal times any corner of the
        // face gives 1. A face turned inwards would give -1, which also covers the two triangles
        // added to close the hole.
        Assert.All(graph.wTris, tri => Assert.Equal(1, tri.normal.dotProduct(tri.a.pos), 4));           // all face outwards
        Assert.All(graph.wEdges, edge =>
        {
            Assert.Same(edge, edge.triA.findCommonEdge(edge.triB));
            // Two neighbours with the same winding run along their common edge in opposite
            // directions, so exactly one of them sees it as increasing.
            Assert.NotEqual(edge.triA.isIncreasingOrderEdge(edge), edge.triB.isIncreasingOrderEdge(edge));
            // An edge lies in the plane of its triangle and is therefore at right angles to the
            // normal.
            Assert.Equal(0, edge.calcDirection().dotProduct(edge.triB.normal), 4);
            Assert.True(edge.getVertex(0).isConnectedTo(edge.getVertex(1)) && edge.isConnectedTo(edge.triB.eA));
        });
        // The last edge does not belong to the first triangle. The question is answered with false
        // and a logged error, not with an exception.
        Assert.False(graph.wTris[0].isIncreasingOrderEdge(graph.wEdges[^1]));
        Assert.Equal("Error: isIncreasingOrderEdge: edge not on tri!", log[^1]);
    }

    [Fact]
    public void Points_within_flat_faces_are_drawn_to_the_corners()
    {
        // The joints are fixed first so that neighbouring triangles share whole edges.
        var mesh = MeshTJunctionFixer.fixTJunctions(Wall(2), -1, out _);
        int before = mesh.Triangles.Length;
        float volume = Volume(mesh);
        // A second argument of 0 leaves the number of triangles alone, while 4 lets points be
        // merged. The mesh is changed in place, so its size is read before the calls.
        FastMeshFixer.fastFixMesh(mesh, 0);
        Assert.Equal(before, mesh.Triangles.Length);
        FastMeshFixer.fastFixMesh(mesh, 4);
        Assert.True(mesh.Triangles.Length < before);
        // Points may only move within flat faces, so fewer triangles must still enclose the same
        // volume.
        Assert.Equal(volume, Volume(mesh), 0.01f);
    }

    [Fact]
    public void Equal_points_become_one()
    {
        // Two triangles with a common edge; at one end of it they disagree about the texture.
        Mesh make() => new("Two")
        {
            Positions = [new(0, 0, 0), new(0, 0, 1), new(1, 0, 0), new(1, 0, 0), new(0, 0, 1), new(1, 0, 1), new(9, 9, 9)],
            UV = [new(0, 0), new(0, 1), new(1, 0), new(0.5f, 0), new(0, 1), new(1, 1), new(0, 0)],
            Normals = [.. Enumerable.Repeat(Vector3.UnitY, 7)],
            Triangles = [0, 1, 2, 3, 4, 5],
        };
        // Points 1 and 4 agree in place and texture and are merged. Points 2 and 3 share a place
        // but differ in texture, so both stay. Seven points become six, and the indices 3, 4, 5
        // turn into 3, 1, 4.
        var mesh = MeshRemoveDoubles.removeDoubles(make(), out int merged);
        Assert.Equal((1, 6), (merged, mesh.Positions.Length));
        Assert.Equal([0, 1, 2, 3, 1, 4], mesh.Triangles);
        // The sixth point, at (9, 9, 9), belongs to no triangle, so only the first five normals
        // are checked.
        Assert.All(mesh.Normals[..5], n => Assert.Equal(1, n.Y, 1e-5f));

        mesh = make();
        // Here only the place counts. Points 1 and 4 become one, so the added triangle 1, 4, 5
        // shrinks to a line and is dropped.
        mesh.Triangles = [.. mesh.Triangles, 1, 4, 5];
        MeshRemoveDuplicatedVertices.removeAllDuplicatedVertices(mesh);
        // Of the seven points, two pairs fall together and the unused one goes, which leaves four.
        // The first point of a pair keeps its texture coordinates: place 2 holds (1, 0) and not
        // (0.5, 0).
        Assert.Equal(4, mesh.Positions.Length);
        Assert.Equal([0, 1, 2, 2, 1, 3], mesh.Triangles);
        Assert.Equal(new(1, 0), mesh.UV[2]);
    }

    [Fact]
    public void Repairs_leave_every_triangle_of_a_model_its_colors()
    {
        var crate = Templates.Get("Crate").GetBelow<MeshRenderer>(inactive: true).Mesh;
        // The two welding tools work in place and get a copy each, so the crate stays intact for
        // the comparison. The joint fixer returns a mesh of its own.
        Mesh welded = crate.Copy(), single = crate.Copy(), split = MeshTJunctionFixer.fixTJunctions(crate, -1, out _);
        MeshRemoveDoubles.removeDoubles(welded, out int merged);
        MeshRemoveDuplicatedVertices.removeAllDuplicatedVertices(single);
        Assert.True(merged > 0);
        // Colors are compared corner by corner through the triangle lists, since welding renumbers
        // the points. Number and order of the triangles must therefore stay the same too.
        Assert.All([welded, single], mesh => Assert.Equal(crate.Triangles.Select(crate.PaintOf), mesh.Triangles.Select(mesh.PaintOf)));
        Assert.Equal(split.Positions.Length, split.Colors.Length);
    }

    [Fact]
    public void Empty_submeshes_and_loose_pieces_go()
    {
        var mesh = Solid(Brush.brushFromSizes(1, 1, 1));
        var box = mesh.Triangles;
        // The box has four points for each of its six sides, 24 in all, so the three new points
        // get the numbers 24 to 26.
        mesh.Positions = [.. mesh.Positions, new(5, 0, 0), new(5, 1, 0), new(5, 0, 1)];
        mesh.Triangles = [];
        mesh.SubmeshCount = 3;
        // Submesh 0 stays empty, submesh 1 holds the box with a loose triangle, and submesh 2
        // holds the loose triangle alone.
        mesh.SetTriangles(1, [.. box, 24, 25, 26]);
        mesh.SetTriangles(2, [24, 25, 26]);
        var renderer = new SceneObject("Box").Add<MeshRenderer>();
        Material a = new(Shader.Standard, "a"), b = new(Shader.Standard, "b"), c = new(Shader.Standard, "c");
        (renderer.Mesh, renderer.Materials) = (mesh, [a, b, c]);

        // A single triangle survives a limit of 3 and falls to a limit of 4, so the limit counts
        // its corners and not its triangles.
        RemoveSkinnedMeshIslands.removeSkinnedMeshIslands(mesh, 3, 0, 0);
        Assert.Equal(box.Length + 3, mesh.GetTriangles(1).Length);
        RemoveSkinnedMeshIslands.removeSkinnedMeshIslands(mesh, 4, 0, 0);
        Assert.Equal(box, mesh.GetTriangles(1));
        Assert.Contains("Information: [BrushMesh] SM 1 TRIS REMOVED BY ISLAND COUNT 1", log);
        // Submesh 2 lost its only triangle in the step before, so submeshes 0 and 2 both go, and
        // materials a and c go with them. What remains must still be paired with b.
        RemoveEmptySubmeshes.removeEmptySubmeshes(renderer);
        Assert.Equal([b], renderer.Materials);
        Assert.Equal(box, mesh.Triangles);
        // With the count at 0, the next limit of 0.6 is enough to take away the whole box with
        // sides of 1.
        RemoveSkinnedMeshIslands.removeSkinnedMeshIslands(mesh, 0, 0.6f, 0);
        Assert.Empty(mesh.Triangles);
    }

    [Fact]
    public void Meshes_made_by_code()
    {
        var made = new ProceduralGeneratorLibrary();
        // With no points and no triangles there is nothing to build: the answer is null, and two
        // messages say what is missing.
        Assert.Null(made.GenerateObject("Nothing", "Nothing", null, true));
        Assert.Equal(2, log.Count(x => x.Contains("ValidateAll - There are no")));

        made.addBeamFromTo(dVec3.zero, new dVec3(0, 0, 2), 4, 1, true);
        // The beam has four sides with four points each. Around a radius of 1 the texture advances
        // by a quarter of the circumference per side, from 1 to 5, so the seam has points of its
        // own and does not jump back to 1.
        Assert.Equal([1, 2, 3, 4, 5], made.uvs.Take(16).Select(t => MathF.Round(t.X / (MathF.Tau / 4))).Distinct());
        made.addRect3D(10, 0, 1, 2, 3);
        made.addFourQuadTube(new(20, 0, 0), new(20, 0, 1), 0.2f);
        // Only the tube lies beyond x 15. Its width of 0.2 is spread evenly about the axis, so it
        // reaches 0.1 to each side.
        Assert.Equal(new(20.1f, 0.1f, 1), made.points.Where(p => p.X > 15).Aggregate(Vector3.Max));
        made.addTriangle(Vector3.Zero, new(0.03f, 0, 0), Vector3.UnitY);
        // Counted beforehand, because building the object empties the generator and sets
        // curSubmesh back to -1.
        int points = made.points.Count;
        var o = made.GenerateObject("Beam", "Beam mesh", null, true);
        var mesh = o.Get<MeshRenderer>().Mesh;
        Assert.Equal((points, 0, -1), (mesh.Positions.Length, made.points.Count, made.curSubmesh));
        Assert.Same(mesh, o.Get<MeshCollider>().Mesh);

        made.addQuadPlaneY(0, 0, 1, 1, 2);
        // Jumping straight to submesh 2 still creates 0 and 1, which stay empty. The 6 indices are
        // the two triangles of one quad.
        made.curSubmesh = 2;
        made.addQuadPlaneY(1, 0, 1, 1, 2);
        Assert.Equal([0, 0, 6], Submeshes(made.generateVexaMesh("Floor")));

        // One point above the limit of 65000 is enough to get null and a message in place of a
        // mesh.
        made.points.AddRange(new Vector3[65001]);
        Assert.Null(made.generateVexaMesh("Too large"));
        Assert.Equal("Information: TOO MANY VERTICES. MAXIMUM IS 65000. THERE ARE 65001", log[^1]);

        static int[] Submeshes(Mesh m) => [.. Enumerable.Range(0, m.SubmeshCount).Select(i => m.GetTriangles(i).Length)];
    }

    [Fact]
    public void A_board_has_a_picture_on_its_front_and_another_behind()
    {
        Vector3[] corners = [new(0, 0, 0), new(0, 1, 0), new(2, 1, 0), new(2, 0, 0)];
        var made = new ProceduralGeneratorLibrary { curSubmesh = 0 };
        made.addQuadUVMirrorY(true, corners[0], corners[1], corners[2], corners[3]);
        made.curSubmesh = 1;
        // The corners are given in reverse, and the texture is repeated 4 times across and 2 times
        // up. On the front it fills the quad once, with v running downwards.
        made.addQuadInv(corners[3], corners[2], corners[1], corners[0], 4, 2);
        Material front = new(Shader.Standard, "Front"), back = new(Shader.Standard, "Back");
        var board = made.GenerateObject("Board", [front, back], false);
        var mesh = board.Get<MeshRenderer>().Mesh;
        Assert.Equal([front, back], board.Get<MeshRenderer>().Materials);
        Assert.Equal((2, false), (mesh.SubmeshCount, (bool)board.Get<MeshCollider>()));
        Assert.Equal([Vector3.UnitZ, -Vector3.UnitZ], mesh.Normals.Distinct());
        Assert.Equal([new(0, 1), new(0, 0), new(1, 0), new(1, 1), new(0, 0), new(0, 2), new(4, 2), new(4, 0)], mesh.UV);
    }

    [Theory]
    [InlineData(0.5f, 1), InlineData(2.5f, 3)]
    public void A_wide_line_is_strokes_side_by_side(float width, int strokes)
    {
        new SceneObject("Eye") { Position = new(0, 0, -9), Tag = "MainCamera" }.Add<Camera>();
        DebugLines.On = true;
        ExtraCollaper.DrawLine(Vector3.Zero, Vector3.UnitX, width);
        Assert.Equal(strokes, DebugLines.Count);
    }

    /// <summary>Six faces on either side of the line along which two materials meet. One point of the line stands out.</summary>
    [Theory]
    [InlineData(0, 16), InlineData(0.3f, 16), InlineData(0.7f, 20), InlineData(1.1f, 24)]
    public void A_border_of_materials_keeps_its_ends_and_its_bends(float bend, int left)
    {
        var made = new ProceduralGeneratorLibrary();
        // The submesh number doubles as the row: 0 fills the strip below the border, 1 the strip
        // above it. Twelve quads give 24 triangles.
        for (int x = 0; x < 6; x++)
            for (made.curSubmesh = 0; made.curSubmesh < 2; made.curSubmesh++)
                made.addQuad(at(x, made.curSubmesh - 1), at(x, made.curSubmesh),
                    at(x + 1, made.curSubmesh), at(x + 1, made.curSubmesh - 1));
        var strip = new ExtraCollaper { meshToUse = made.generateVexaMesh("Strip") };
        strip.BuildBaseData();
        // Inner points of the border touch two border edges and its ends only one. This count
        // tells an end, which has to stay, from a point along the line.
        Assert.Equal([1, 2, 2, 2, 2, 2, 1],
            Enumerable.Range(0, 7).Select(x => strip.points.Find(p => p.pos == at(x, 0)).countBorderEdges()));
        // Collapsing goes on until nothing more is found, then the base data is rebuilt for the
        // next pass.
        for (int pass = 0; pass < 5; pass++, strip.BuildBaseData())
            while (strip.collapseSingle()) { }
        // The strip starts with 24 triangles, so 24 left means that a bend of 1.1 stops every
        // collapse.
        Assert.Equal(left, strip.tris.Count);

        // The rows lie at z -4, 0 and 4. Only the middle point of the border, at x 3, is moved by
        // the bend.
        Vector3 at(int x, int z) => new(x, 0, z == 0 && x == 3 ? bend : 4 * z);
    }

    /// <summary>All closed shapes face outwards.</summary>
    [Fact]
    public void Boxes_and_beams_enclose_their_volume()
    {
        var box = new MeshData();
        box.addRect3D(1, 1, 2, 3, 4);
        // The sizes 2, 3 and 4 give 24. The volume carries a sign, so a positive result also shows
        // that the faces point outwards.
        Assert.Equal(24, Volume(box.generateVexaMesh("Box")), 1e-4f);
        var beam = new ProceduralGeneratorLibrary();
        beam.addBeamFromTo(new dVec3(1, 2, 3), new dVec3(4, 6, 3), 4, 1, true);
        // A square with corners at radius 1 has an area of 2, and the ends are 5 apart (3, 4, 0),
        // which makes 10. The sign is dropped here.
        Assert.Equal(10, MathF.Abs(Volume(beam.generateVexaMesh("Beam"))), 1e-4f);
    }

    [Fact]
    public void Directions_turn_about_the_vertical()
    {
        // The first argument is the axis and the second the direction that is turned: a quarter
        // turn about Y takes +X to -Z.
        var turned = ProceduralGeneratorLibrary.RotatePointAroundVector(Vector3.UnitY, Vector3.UnitX, 90);
        Assert.True(Vector3.Distance(-Vector3.UnitZ, turned) < 1e-6f);
    }

    [Fact]
    public void Heights_of_levels_of_detail()
    {
        var o = new SceneObject("Gun");
        var lods = o.Add<MyLODGroup>();
        // Levels are added from last to first; the index passed along, and not the order of the
        // calls, must decide their place.
        for (int i = 2; i >= 0; i--)
        {
            var part = new SceneObject("LOD" + i, o).Add<MeshRenderer>();
            part.Mesh = Solid(Brush.brushFromSizes(1, 1, 1));
            lods.addLOD(part.Object, i);
        }
        lods.applyLODS();
        Assert.Equal([0.25f, 0.125f, 0.01f], Heights());
        // Every height is doubled, from 0.25, 0.125 and 0.01 to 0.5, 0.25 and 0.02.
        LodScalingTool.makeBetterLodScales(o);
        Assert.Equal([0.5f, 0.25f, 0.02f], Heights());
        o.Add<SetLODGroupsForBestQualityOnStart>();
        // The component does its work only once frames run. It replaces the heights by 0.001
        // divided by 1, 2 and 3.
        Frames();
        Assert.Equal([0.001f, 0.0005f, 0.001f / 3], Heights());
        o.Add<InspectorPrintLodInfo>().PrintLODInfo();
        Assert.Equal("Information: LOD 2/3 - 12 triangles.", log[^1]);

        float[] Heights() => [.. o.Get<LevelOfDetail>().Levels.Select(x => x.Height)];
    }

    [Fact]
    public void A_sliver_is_not_split_at_its_own_corner()
    {
        // The third corner is 0.001 from the middle of the first edge. Twice the area is 0.02, too
        // much to be passed over as flat, so the fixer must recognise the triangle's own corner.
        var sliver = new Mesh { Positions = [default, new(20, 0, 0), new(10, 0, 0.001f)], Triangles = [0, 1, 2] };
        Assert.Equal([0, 1, 2], MeshTJunctionFixer.fixTJunctions(sliver, -1, out _).Triangles);
    }

    /// <summary>The fourth point lies within the tolerance of an edge, but a split there would leave the triangle as it is.</summary>
    [Theory]
    [InlineData(0.04f, 0.05f, 0), InlineData(0, -0.2f, 0.0097f)]
    public void A_sliver_is_not_split_over_and_over(float end, float corner, float height)
    {
        var sliver = new Mesh
        {
            Positions = [new(4, 0, end), new(corner, 0, height), new(-2, 0, 0), new(-corner, 0, height)],
            Triangles = [0, 1, 2],
        };
        // No cap is set, so splits that kept undoing each other would never let this call return.
        var split = MeshTJunctionFixer.fixTJunctions(sliver, -1, out int splits);
        Assert.InRange(splits, 0, 2);
        // A split divides a triangle without covering more or less ground, so the area tells
        // whether pieces were lost or doubled.
        Assert.Equal(Area(sliver), Area(split), 0.001f);

        static float Area(Mesh m) => m.Triangles.Chunk(3).Sum(t =>
            Vector3.Cross(m.Positions[t[1]] - m.Positions[t[0]], m.Positions[t[2]] - m.Positions[t[0]]).Length() / 2);
    }

    [Theory]
    [InlineData(0.5f, 1), InlineData(2, 0), InlineData(3, 4), InlineData(-1, -2)]
    public void A_texture_goes_on_evenly_within_and_beyond_a_triangle(float x, float z)
    {
        // The triangle is 2 wide and 4 deep and its texture spans 1 each way, so x 3, z 4 gives
        // (2.5, 2). Points outside must be carried on and not clamped to the edges.
        var uv = MeshTJunctionFixer.calcUV(new(x, 0, z), default, new(2, 0, 0), new(0, 0, 4), new(1, 1), new(2, 1), new(1, 2));
        Assert.InRange(Vector2.Distance(new(1 + x / 2, 1 + z / 4), uv), 0, 1e-5f);
    }

    [Fact]
    public void A_prism_of_polygons_is_closed_and_can_be_turned_inside_out()
    {
        Vector2[][] squares = [[new(0, 0), new(2, 0), new(2, 3), new(0, 3)], [new(5, 0), new(6, 0), new(6, 1), new(5, 1)]];
        // The outlines have areas of 6 and 1, and the prisms reach from z 1 to 5, so the volume is
        // 7 times 4.
        Assert.Equal(28, Volume(prisms().generateVexaMesh("Prisms")), 1e-4f);
        var turned = prisms();
        turned.swapIndices();
        Assert.Equal(-28, Volume(turned.generateVexaMesh("Turned")), 1e-4f);
        // The side walls are added last: eight edges with four points each are the final 32. The
        // longer outline measures 10 around. The shorter one starts again from 0, or the maximum
        // would be higher.
        Assert.Equal(10 * 0.15f, prisms().uvs[^32..].Max(uv => uv.X), 1e-5f);       // once around the longer outline

        ProceduralGeneratorLibrary prisms()
        {
            var made = new ProceduralGeneratorLibrary();
            // The two caps get opposite windings so that both face away from the body; the walls
            // then close the gap between them.
            made.addPolyListZ(squares, 1, bSwapTris: true);
            made.addPolyListZ(squares, 5, bSwapTris: false);
            made.addPolyListZ_OnlyEdges(squares, 1, 5, bSwapTris: false);
            return made;
        }
    }

    [Fact]
    public void Textures_are_laid_on_one_submesh_or_on_all()
    {
        Vector3[] floor = [new(1, 9, 0), new(1, 9, 2), new(3, 9, 2), new(3, 9, 0)];
        Assert.True(ProceduralGeneratorLibrary.isPolyYConvex(floor));
        // The added point lies in the middle of the square and pulls its last side inwards.
        Assert.False(ProceduralGeneratorLibrary.isPolyYConvex([.. floor, new(2, 9, 1)]));
        var made = new ProceduralGeneratorLibrary { curSubmesh = 0 };
        made.addPolyY(floor, 7, false);
        made.curSubmesh = 1;
        made.addQuadYHeight_twoSided(4, 0, 5, 0, 2);
        // Only submesh 1 is given coordinates, so the floor keeps zeros while the wall takes its x
        // and z. The next call covers every submesh.
        made.calcSubmeshTexCoordsXZ(1);
        Assert.Equal((Vector2.Zero, new Vector2(4, 0)), (made.uvs[0], made.uvs[6]));
        made.calcAllTexCoordsXY();
        // The height is 7, from the argument of addPolyY, and not the 9 of the given points.
        Assert.Equal(new(1, 7), made.uvs[0]);
        Assert.Equal([Vector3.UnitY, -Vector3.UnitZ, Vector3.UnitZ], made.generateVexaMesh("Room").Normals.Distinct());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Invisible_walls_stand_around_a_box_and_face_one_way(bool bSwap)
    {
        new ProceduralGeneratorLibrary().spawnInvisibleWallsAround(new(Vector3.Zero, new(4, 2, 6)), bSwap, false);
        var walls = World.Find("BandsObject");
        Assert.False(walls.Get<Renderer>());
        // The walls follow the box in x and z but reach 9 further down and up.
        Assert.Equal(new(new(0, -9, 0), new(4, 11, 6)), walls.Get<MeshCollider>().Mesh.Bounds);
        // The ray starts in the middle of the box, 2 from the wall at x 4, and meets only faces
        // turned towards it. Swapped walls face outwards and let it through.
        Assert.Equal(!bSwap, Physics.Ray(new(2, 1, 3), Vector3.UnitX, out _, 3));
        new ProceduralGeneratorLibrary().buildInvisibleWalls(true);
        Assert.Equal(Color.Red, World.AllNamed("BandsObject")[^1].Get<MeshRenderer>().SharedMaterial.Color);
    }

    [Fact]
    public void A_point_is_drawn_onto_another_by_number_and_a_level_is_cut_as_one_submesh()
    {
        var fan = new Mesh { Positions = new Vector3[5], Triangles = [0, 1, 2, 0, 2, 3, 0, 3, 4] };
        // Point 2 is replaced by 1. The first triangle then has two equal corners and is dropped,
        // and the second becomes 0, 1, 3. All positions are equal, so only the numbers can guide
        // the result.
        ExtraCollaper.collapseVertexSmart(fan, 0, 2, 1);
        Assert.Equal([0, 1, 3, 0, 3, 4], fan.Triangles);

        var reduction = new AnimatedLODGenForSingle(TestShape.Hill(8));
        Mesh apart = reduction.MakeLevel("Apart", 0.6f), joined = reduction.MakeLevel("Joined", 1);
        // The full level is reduced in place and its submeshes are joined, yet the triangles must
        // come out as in the level made with the same share directly.
        reduction.setupLOD_OLD(joined, 0.6f);
        Assert.Equal(apart.Triangles, joined.Triangles);
        Assert.Equal((2, 1), (apart.SubmeshCount, joined.SubmeshCount));
    }

    [Fact]
    public void Components_show_open_edges_and_close_cracks_in_their_first_frame()
    {
        var (hill, wall) = (new SceneObject("Hill").Add<MeshRenderer>(), new SceneObject("Wall").Add<MeshRenderer>());
        (hill.Mesh, wall.Mesh) = (TestShape.Hill(6), Wall(2));
        hill.Add<TestFillMeshHoles>();
        var fixer = wall.Add<RemoveUnnecessaryVerticesOnStart>();
        Frames();
        Assert.Contains("Information: There are 1 open edge groups.", log);
        // Each split puts two triangles in the place of one and so adds 3 indices. A freshly built
        // wall gives the count before the fix.
        Assert.Equal(Wall(2).Triangles.Length + 3 * fixer.totalTJunctionsFixed, wall.Mesh.Triangles.Length);
        Assert.NotEqual(0, fixer.totalTJunctionsFixed);
    }

    [Fact]
    public void Matrices_are_multiplied_row_by_column()
    {
        var product = new float[3, 3];
        float[,] numbers = { { 1, 2, 3 }, { 4, 5, 6 }, { 7, 8, 9 } }, nextColumn = { { 0, 0, 1 }, { 1, 0, 0 }, { 0, 1, 0 } };
        // The second matrix moves columns: the row 1, 2, 3 becomes 2, 3, 1. With the factors
        // exchanged, whole rows would move instead.
        ProceduralGeneratorLibrary.MatrixMultiply(numbers, nextColumn, product);
        Assert.Equal([2, 3, 1, 5, 6, 4, 8, 9, 7], product.Cast<float>());
    }
}
