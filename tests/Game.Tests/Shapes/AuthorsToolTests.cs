/*
 * Exercises the tools for building and reducing shapes: arena and tube generators, level-of-detail
 * reducers, hole fillers, solid and flat brushes. Some tests call the classes directly; others
 * open a test scene and send an order of the form "object Component.action values" through
 * EditorActions, or post keys and pointer moves. Results are judged by measures such as triangle
 * counts, open edges, areas, volumes and log lines, since the exact meshes are too large to write
 * down. Where log lines are compared or counted, the log is often cleared after the scene has
 * opened, so that only the action under test is heard.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Pellan.Geometry;

namespace Pellan.Game.Tests;

public class AuthorsToolTests : GameTest
{
    static readonly Vector3 up = Vector3.UnitY, ahead = Vector3.UnitZ;

    /// <summary>In a closed surface that faces one way throughout, each edge is run once in each direction.</summary>
    static int OpenEdges(Mesh mesh)
    {
        // Corners are compared by place and not by index, because faces often have vertices of
        // their own. Scaling by 20 and rounding puts them on a grid of 0.05, so 1 and 1.001 both
        // become 20 and count as one corner.
        var runs = mesh.Triangles.Select(i => Vector3.Round(mesh.Positions[i] * 20)).Chunk(3)
            .SelectMany(t => new[] { (t[0], t[1]), (t[1], t[2]), (t[2], t[0]) }).ToHashSet();
        // A run without its opposite lies on a border: a single triangle gives 3, a closed box 0.
        // An edge that has shrunk to one point is its own opposite and is not counted.
        return runs.Count(run => !runs.Contains((run.Item2, run.Item1)));
    }

    /// <summary>
    /// The numbers are corners and walls. For the rectangle, 24 is six faces of four corners; for
    /// the triangle, 18 is two caps of three and three sides of four. Faces therefore share no
    /// vertices, which gives each its own normals.
    /// </summary>
    [Theory]
    [InlineData(ArenaType.ARENA_ROUND, 160, 16)]
    [InlineData(ArenaType.ARENA_ROUND_WITH_HOLE, 512, 64)]
    [InlineData(ArenaType.ARENA_ROUND_WITH_HOLE_WITH_MARGIN, 768, 64)]
    [InlineData(ArenaType.ARENA_ROUND_WITH_ROUND_BAND, 2112, 32)]
    [InlineData(ArenaType.ARENA_ROUND_WITH_ROUND_BAND_AND_HOLE, 2304, 64)]
    [InlineData(ArenaType.ARENA_ROUND_WITH_FLAT, 288, 16)]
    [InlineData(ArenaType.ARENA_MULTIRING, 288, 12)]
    [InlineData(ArenaType.ARENA_ROUND_FAN2, 108, 12)]
    [InlineData(ArenaType.ARENA_RECT, 24, 4)]
    [InlineData(ArenaType.ARENA_TRIANGLE, 18, 3)]
    [InlineData(ArenaType.ARENA_ROUND_STAR, 120, 12)]
    [InlineData(ArenaType.ARENA_ROUND_FAN, 216, 24)]
    public void ArenasAreClosedSlabsWithWalls(ArenaType type, int points, int walls)
    {
        var library = new ProceduralGeneratorLibrary();
        var mesh = library.CreateTestMesh(type);
        // Each wall puts four points into colData, hence the division. It is read after
        // CreateTestMesh, which fills it.
        Assert.Equal((points, walls, 0), (mesh.Positions.Length, library.colData.points.Count / 4, OpenEdges(mesh)));
    }

    [Fact]
    public void TubesTilesAndGridsHaveTheirFaces()
    {
        var library = new ProceduralGeneratorLibrary();
        Vector3 end = new(19, 0, 0);
        Assert.Equal(152, Quads(library.createSceneObjectForPipeStraight(default, end, Color.Red)));
        Assert.Equal(72, Quads(library.createSceneObjectForTunnelStraight(default, end, Color.Red)));
        Assert.Equal(288, Quads(library.createSceneObjectForTunnel2Straight(default, end, Color.Red)));
        // The pattern only gives the mesh a name inside the expression. A tile of 2 by 0.5 is
        // centered on the origin, so its upper corner is at half its size.
        Assert.Equal((24, new Vector3(1, 0.25f, 1)),
            library.CreateTile(2, 0.5f) is var tile ? (tile.Positions.Length, tile.Bounds.Max) : default);

        foreach (var type in new[] { ArenaType.ARENA_QUADRAHOLES, ArenaType.ARENA_QUADRAHOLESANDJUMPS })
        {
            var grid = library.CreateTestMesh(type);
            // Keeps the middles of triangles lying wholly on the underside at -2. Two of them make
            // one square, which is why the count is halved below.
            var bottoms = SubmeshedMeshDivider.calcCentroids(grid).Where(x => x.Y == -2).ToList();
            Assert.InRange(bottoms.Count / 2, 376, 396);
            // No underside may have its middle in this square, so there is a hole at this place in
            // both kinds of grid.
            Assert.DoesNotContain(bottoms, x => x.X is > -96 and < -72 && x.Z is > -96 and < -72);
            Assert.Equal((0, 0), (OpenEdges(grid), library.colData.points.Count));
            Assert.Equal(new(120, type == ArenaType.ARENA_QUADRAHOLES ? 0 : 2, 120), grid.Bounds.Max);
        }

        static int Quads(SceneObject made) => ExtraCollaper.getMeshFilterTrisCount(made) / 2;
    }

    /// <summary>
    /// A bar separates the expected log lines, and a star stands for any text within them.
    /// </summary>
    [Theory]
    [InlineData("Reduced LODTool.buildLODs", "SceneObject created: LOD1 and parented to Reduced.|SceneObject created: LOD2 and parented "
        + "to Reduced.|New lod 0 screenRelativeTransitionHeight 0.666*|New lod 1 *|New lod 2 screenRelativeTransitionHeight 0")]
    [InlineData("ReducedFigure AnimatedLODGen.fPrintLODstats", "Base has 1104 tris |LOD 0 has 1104 tris - 100.00%|LOD 1 *|LOD 2 *|LOD 3 *")]
    [InlineData("Divided SubmeshedMeshDivider.DoTestDivide", "DoTestDivide|Base triangle count of zone 2018 - 3200*")]
    [InlineData("Hill MeshInfoTool.fprintMeshInfo", "Mesh name - Hill|Mesh has no uv|Mesh has no uv2|Mesh has colorss - 1681")]
    [InlineData("Hill PrintSubmeshesInfo.fprintSubsmeshesInfo", "Submesh 0 has 1600 triangles|Submesh 1 has 1600 triangles")]
    [InlineData("Grouped InspectorPrintLodInfo.PrintLODInfo", "LOD 0/2 - 1104 triangles.|LOD 1/2 - 60 triangles.")]
    [InlineData("Filled FillMeshHolesOnInspectorButton.fillNextHole",
        "[BEFORE] Mesh  has 0 open edges and 396 total edges.|[AFTER] Mesh  has 0 open edges and 396 total edges.")]
    public void TheToolsTellWhatTheyDo(string order, string lines)
    {
        OpenAndRun("Test_MeshTools");
        // Added here for the sake of the last order, and before the log is cleared, so nothing it
        // says is counted.
        World.Find("Filled").Add<FillMeshHolesOnInspectorButton>();
        log.Clear();
        EditorActions.Run(order);
        // Escape turns bars and stars into plain characters, and the stars alone are then opened
        // up again. Only the prefix of information lines is removed, so a warning or an error
        // keeps its own and spoils the match.
        Assert.Matches($"^{Regex.Escape(lines).Replace(@"\*", ".*")}$", string.Join('|', log).Replace("Information: ", ""));
    }

    /// <summary>In any order, and whatever the ones before have left.</summary>
    [Theory]
    [InlineData("Test_Brushes", "Front wall"), InlineData("Test_Generators", "Generators"), InlineData("Test_MeshTools", "Tools")]
    public void EveryActionThatNeedsNoValueRuns(string scene, string tools)
    {
        OpenAndRun(scene);
        DebugLines.On = true;
        // One holder for each type of component is enough; inactive objects are passed over.
        foreach (var holder in World.Find(tools).GetAllBelow<Component>(inactive: false).DistinctBy(x => x.GetType()))
            foreach (var action in holder.GetType().GetMethods().Where(x => x.GetParameters().Length == 0
                && x.IsDefined(typeof(EditorActionAttribute), inherit: true)).OrderBy(_ => Rng.Value))
            {
                // An earlier action may have destroyed the holder, which then counts as false and
                // is skipped. The order is random, so a failure may not return on the next run;
                // the last log line is given as the message to help find it.
                if (holder) Assert.True(EditorActions.Run($"{holder.Name} {holder.GetType().Name}.{action.Name}"), log[^1]);
                Frames();
            }
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    [Theory]
    [InlineData("Pipe 0")]
    [InlineData("Cave -3")]
    [InlineData("Tiles 2 2 4 1 0")]
    [InlineData("Tiles -1 2 4 1 1")]
    [InlineData("Tiles 99999 99999 4 1 1")]
    public void ASizeThatIsNoGoodGivesOneErrorAndChangesNothing(string action)
    {
        OpenAndRun("Test_Generators");
        // The shape already there before the order. It must still be alive afterwards, so a value
        // has to be refused before the old shape is cleared away.
        var pipe = World.Find("Pipe").Children[0];
        log.Clear();
        Assert.Null(EditorActions.Run($"Pipe ShapeGenerator.{action}"));
        // RemoveAll returns how many lines it took out and serves as a count here: exactly one
        // error.
        Assert.Equal((1, true), (log.RemoveAll(x => x.StartsWith("Error")), (bool)pipe));
    }

    [Fact]
    public void AToolThatWorksInPlaceLeavesASharedMeshAlone()
    {
        var (shared, tool) = (TestShape.Hill(6), new SceneObject("Flat").Add<FastFixMeshOnStart>());
        // Flattened, the hill lies in one plane and offers the tool vertices it can do without.
        shared.Positions = Array.ConvertAll(shared.Positions, x => x.Flat());
        tool.Add<MeshRenderer>().Mesh = shared;
        tool.FixNextVertices10();
        // Hill(6) has 6 * 6 squares of two triangles, so 72 triangles with three indices each. The
        // shared mesh must keep them all while the renderer ends up with another mesh.
        Assert.Equal(72 * 3, shared.Triangles.Length);
        Assert.NotSame(shared, tool.Get<MeshRenderer>().Mesh);
    }

    [Fact]
    public void AMergedSurfaceIsShownFaceByFace()
    {
        // A box has six sides, and each must appear as one object of its own.
        dBSPSimple.buildBSP([Brush.brushFromSizes(1, 2, 3)], true).showGeometry();
        Assert.Equal(6, World.AllNamed("DebugWinding").Count);
    }

    /// <summary>
    /// The three are set from the weakest to the strongest without taking any back, so each step
    /// shows that the later one overrides what is still set. A table of one color leaves nothing to
    /// chance.
    /// </summary>
    [Fact]
    public void AnArenaWearsItsMaterialOrElseItsTextureOrElseAColorOfTheTable()
    {
        var library = new ProceduralGeneratorLibrary();
        library.setRandomColorsTable([Color.Blue]);
        Assert.Equal(Color.Blue, Dress().Color);
        library.setTexture(Texture.OfColor(Color.Yellow));
        Assert.Same(library.mainTexture, Dress().Texture);
        library.setMaterial(new(Shader.Standard, "Marble"));
        Assert.Equal("Marble", Dress().Name);

        Material Dress()
        {
            library.CreateTestArena(ArenaType.ARENA_RECT);
            // The arenas of earlier calls stay in the world, so the last one is the new one.
            return World.AllNamed("MyArena")[^1].Get<MeshRenderer>().SharedMaterial;
        }
    }

    [Fact]
    public void AnObjectOfSinglePointsIsRedWhateverColorIsAskedFor()
    {
        var made = new ProceduralGeneratorLibrary();
        made.addTri(made.addVertex(default, Vector2.Zero), made.addVertex(ahead, Vector2.UnitY),
            made.addVertex(new(1, float.NaN, 0), Vector2.UnitX));
        Assert.Null(made.GenerateObject("Sail", "Sail", Color.Blue, true));
        // The two checks answer true when they find trouble: the point with NaN is found, the
        // indices are in order. The three points survive the failed attempt, so replacing the bad
        // one is enough to try again.
        Assert.Equal((true, false, 3), (made.validateVerticesData(), made.validateIndicesData(), made.points.Count));
        made.points[2] = Vector3.UnitX;
        var sail = made.GenerateObject("Sail", "Sail", Color.Blue, true);
        Assert.Equal("RedMaterial", sail.Get<MeshRenderer>().SharedMaterial.Name);
        // The spot (0.2, 0.2) lies inside the triangle, since the two add up to less than 1, so
        // the ray meets the sail only if it has a collider facing up.
        Assert.True(Physics.Ray(new(0.2f, 1, 0.2f), -up, out _));
    }

    [Fact]
    public void AFigureIsReducedBesideItselfAndAStatueBelowItself()
    {
        OpenAndRun("Test_MeshTools");
        var skin = World.Find("Figure").Child("Skin");
        var tool = skin.Add<LODTool>();
        // The level asks for 20 percent, but the check below allows up to half, as a reducer need
        // not hit the share exactly.
        tool.lods = [new() { percentage = 20 }];
        tool.buildLODs();
        // The coarse skin is a sibling of the first and uses the same bones, so one skeleton moves
        // both.
        var coarse = skin.Parent.Child("Skin_LOD1").Get<SkinnedRenderer>();
        Assert.Equal(skin.Get<SkinnedRenderer>().Bones, coarse.Bones);
        Assert.InRange(coarse.Mesh.Triangles.Length, 3, skin.Get<SkinnedRenderer>().Mesh.Triangles.Length / 2);
        tool.clearConfiguration();
        Assert.False(skin.Parent.Child("Skin_LOD1") || skin.Get<LevelOfDetail>());
        log.Clear();
        // The parent has no renderer itself, which gives an empty result and one log line instead
        // of an exception.
        Assert.Empty(tool.generateLODsForSingleObj(skin.Parent));
        Assert.Equal(["Information: no mr or smr"], log);

        var statue = World.Find("ReducedTogether").Child("Left");
        // A child without a mesh, there to show which of the copies take the children along.
        new SceneObject("Lamp", statue);
        var generator = statue.Parent.Add<AnimatedLODGen>();
        (generator.tgs, generator.levels) = ([statue.Get<MeshRenderer>()], [1, 0.1f]);
        (generator.maxIslandVerts, generator.minEdgeLens, generator.minTriangleAreas) = ([0, 99999], [0, 0], [0, 0]);
        // At the second level, pieces of up to 99999 vertices are dropped, which is the whole
        // figure. The level is skipped with a message, so only LOD0 comes out.
        generator.fGenLODs();
        Assert.Equal("Left_LOD0", Assert.Single(generator.generated).Name);
        Assert.Contains("Information: Skipping mesh Figure_LOD1 because it has 0 tris (was stripped down to 0 by LOD)", log);
        Assert.False(statue.Active);
        // With no limit both levels are made. Only the first copy carries the children, and the
        // list holds two entries although the run before was not cleared.
        generator.maxIslandVerts = [0, 0];
        generator.fGenLODs();
        Assert.Equal([statue.Children.Count, 0], generator.generated.ConvertAll(x => x.Children.Count));
        generator.fClearLODs();
        Assert.True(statue.Active);
    }

    [Fact]
    public void AJumpGoesUpAlongAndDown()
    {
        var track = new SingleTrack(new(5, 7, 0), 40);
        track.addJaw(2, 3);
        // The track starts and ends at 0 and runs at the height of 2 given to addJaw in between.
        Assert.Equal([0, 2, 2, 2, 2, 2, 0f], track.verticesA.Select(p => p.Y));
        Assert.Equal(new(65, 0, 20), track.verticesB[^1]);
    }

    [Fact]
    public void AllThatIsGeneratedCanBeStoodOn()
    {
        OpenAndRun("Test_Generators");
        foreach (var generator in World.All<ShapeGenerator>())
        {
            // Drops up to thirty rays from 9 above, 3 apart along the generator's own x axis,
            // until one lands on a child of it. A normal above 0.7 means a slope of less than
            // about 45 degrees.
            Assert.Contains(Enumerable.Range(0, 30), step =>
                Physics.Ray(generator.Object.Point(new Vector3(0.1f, 0, 2) + new Vector3(3, 0, 0) * step) + up * 9, -up, out var hit)
                && hit.Collider.Object.Parent == generator.Object && hit.Normal.Y > 0.7f);
        }
        Assert.Equal(13, World.Find("Tiles").Children.Count);
        Assert.Equal(new(6.2f, 10, 8.3f), World.Find("Tiles").Child("BandsObject").Get<MeshCollider>().Mesh.Bounds.Max, Near);
    }

    [Fact]
    public void ThePlayerWalksOnEveryArenaAndTrackAndUpARamp()
    {
        Play("Test_Generators");
        var player = MovementControllerTarnwick.Singleton;
        foreach (var floor in World.All<ShapeGenerator>().Where(x => x.Name is not ("Tunnel" or "Pipe" or "Cave")))
        {
            var ground = floor.Object.GetAllBelow<MeshRenderer>(inactive: false)[0];
            // Triangles are moved into the world first, since a turned or scaled object would
            // falsify slope and size. The cross product gives both: its direction is the normal,
            // its length twice the area.
            var faces = ground.Mesh.Triangles.Chunk(3).Select(t => Array.ConvertAll(t, i => ground.Object.Point(ground.Mesh.Positions[i])))
                .Select(t => (corners: t, middle: (t[0] + t[1] + t[2]) / 3, area: Vector3.Cross(t[1] - t[0], t[2] - t[0])))
                .Where(x => x.area.Normalized().Y > 0.85f).OrderByDescending(x => x.area.Length()).ToList();
            // The largest face that slopes less than about 32 degrees, which gives the player the
            // most room.
            var (corners, middle, _) = faces[0];
            var start = middle + up * 1.4f;
            player.Object.Position = start;
            player.face((corners.MaxBy(x => Vector3.Distance(x, middle)) - middle).Yaw());         // where it reaches farthest
            // At 0.02 s a frame this is 0.4 s to land; the walk that follows lasts 0.3 s.
            Frames(20);
            Input.Post(InputEvent.Down("W"));
            Frames(15);
            Input.ReleaseAll();
            Frames(10);
            Assert.True((player.Object.Position - start).Flat().Length() > 0.6f, $"Stuck on {floor.Name}");
            // Only layer 8 is asked, so the ray cannot stop at a collider on another layer. Having
            // moved is not enough: there must still be ground within 1.6 below.
            Assert.True(Physics.Ray(player.Object.Position, -up, out var hit, 1.6f, 1 << 8), $"Fell from {floor.Name}");
        }
    }

    [Theory]
    [InlineData("ARENA_ROUND_WITH_FLAT", 0, 10, 0, 10, 13.75f)]         // up the slope, as far as the invisible wall
    [InlineData("Tunnel", 0, -1, 0.2f, 12, 60)]
    public void ThePlayerWalksOnIt(string name, float x, float y, float z, float least, float most)
    {
        Play("Test_Generators");
        var (floor, player) = (World.Find(name), MovementControllerTarnwick.Singleton);
        var start = floor.Point(new(x, y, z)) + up * 1.2f;
        player.Object.Position = start;
        Input.Post(InputEvent.Down("W"));
        // Five seconds of walking, long enough to reach the wall on the slope, whose place sets
        // the upper limit of the first case.
        Frames(250);
        Input.ReleaseAll();
        Assert.InRange((player.Object.Position - start).Flat().Length(), least, most);
        Assert.True(player.Object.Position.Y > start.Y - 1);
    }

    /// <summary>
    /// Sizes such as 6.2 are the result of float sums, so bounds are compared with a tolerance of
    /// 0.001.
    /// </summary>
    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;

    [Theory]
    [InlineData("Test_Generators", "Pipe ShapeGenerator.Pipe 19")]
    [InlineData("Test_Generators", "Tiles ShapeGenerator.Tiles 1 1 2 1 0.5")]
    [InlineData("Test_MeshTools", "Divided SubmeshedMeshDivider.DoFullDivide")]
    [InlineData("Test_MeshTools", "ReducedFigure AnimatedLODGen.fGenLODs")]
    public void AWrittenResultLoadsAgain(string scene, string order)
    {
        OpenAndRun(scene);
        var made = EditorActions.Run(order);
        string text = Written(made);
        // The error count belongs to the whole run and may not be 0 here, so only its growth is
        // checked.
        int errors = Log.Errors;
        var again = SceneObjectOf(text);
        Assert.Equal(errors, Log.Errors);
        Assert.Equal(Looks(made), Looks(again));

        static string Written(SceneObject o) => new TemplateWriter(o, x => x is Renderer or LevelOfDetail or Collider or Body).Write();

        static SceneObject SceneObjectOf(string text)
        {
            // The written text becomes one item of a list, so each further line is moved in by two
            // to stay below its dash.
            SceneFiles.Add("Written", "objects:\n- " + text.Replace("\n", "\n  "));
            Scenes.Add("Written");
            Frames(2);
            // The name is the first text in single quotes. The object it was written from may
            // still be in the world under the same name, so only one without a parent that belongs
            // to a scene is taken.
            return World.AllNamed(text.Split('\'')[1]).Single(x => !x.Parent && x.Scene != null);
        }

        static uint PixelOf(Material m) => m.Texture ? m.Texture.Pixels[0] : 0;
        static string BoneOf(Renderer r) => r is SkinnedRenderer skinned ? skinned.Bones[1].Name : "";

        // Reduces an object to lines of text that can be compared: places, colors, sizes and level
        // heights. Triangles go in as the sum of their indices, which is short but still notices
        // most changes.
        static string[] Looks(SceneObject o) =>
        [
            .. o.GetAllBelow<Renderer>(inactive: true)
                .Select(r => (r, mesh: r is MeshRenderer plain ? plain.Mesh : ((SkinnedRenderer)r).Mesh))
                .Select(x => $"{x.r.Name} {x.r.Enabled} {x.r.SharedMaterial.Color} {PixelOf(x.r.SharedMaterial)} {x.mesh.Bounds} "
                    + $"{x.mesh.Triangles.Sum()} {x.mesh.Colors.Length} {x.mesh.Weights.Length} {BoneOf(x.r)}"),
            .. o.GetAllBelow<LevelOfDetail>(inactive: true).SelectMany(g => g.Levels).Select(l => $"{l.Height} {l.Renderers[0].Name}"),
        ];
    }

    [Fact]
    public void ALoneTriangleStaysAndARepeatedCornerIsLeftOut()
    {
        // The second face names corner 1 twice, so it is reported and left out. In the map, vertex
        // 2 goes to 1 and 1 to 0, while the least count of 3 keeps the remaining triangle whole.
        new LODGen3().ProgressiveMesh([default, up, ahead], [0, 1, 2, 1, 1, 2], out var map, out var permutation, out int least);
        Assert.Equal([2, 1, 0], permutation);
        Assert.Equal([0, 0, 1], map);
        Assert.Equal(3, least);
        var single = new LODGen3();
        single.AddVertex([default, up, ahead]);
        single.AddFaces([0, 1, 2]);
        Assert.Equal(100_000, single.ComputeEdgeCollapseCost(single.vertices[0], single.vertices[1]));
        Assert.Contains(log, x => x.Contains("LODGen3: Degenerate face 1, indices 1,1,2"));
    }

    [Fact]
    public void BadMeshesEndInEveryTool()
    {
        Vector3[] points = [default, up, ahead, Vector3.UnitX, -ahead, up];
        // In turn: no triangle, one without any area, three sharing the edge from 0 to 1, and one
        // seen from both sides beside others that use point 5, which lies exactly on point 1.
        int[][] cases = [[], [0, 0, 0], [0, 1, 2, 0, 1, 3, 1, 0, 4], [0, 1, 2, 2, 1, 0, 0, 5, 3, 1, 5, 4]];
        foreach (var mesh in cases.Select(t => new Mesh { Positions = points, Triangles = t }).Append(new()).Append(TestShape.Figure(6)))
        {
            foreach (var reducer in new VertexReducer[] { new LODGen(), new LODGen2(), new LODGen3(), new LODGen4() })
            {
                reducer.ProgressiveMesh(mesh.Positions, mesh.Triangles, out var map, out _);
                // Each vertex after the first must go to an earlier one. Following the map
                // therefore always ends and never runs in a circle.
                Assert.All(map.Index().Skip(1), x => Assert.True(x.Item < x.Index));
            }
            FillMeshHoles.fillMeshHoles(mesh, int.MaxValue);
            Assert.Same(mesh, FastMeshFixer.removeMeshIslands(mesh, 9));
            Assert.Empty(new UnnecessaryVerticesRemover().removeUnnecessaryVertices(mesh, out _).Positions);
            var collapser = new ExtraCollaper { meshToUse = mesh };
            collapser.BuildBaseData();
            // Stops only when the tool finds nothing more to collapse; one that kept reporting
            // success would hang the test.
            while (collapser.collapseSingle()) { }
        }
        Assert.Contains(log, x => x.Contains("ERROR - EDGE SHARED BY ORE THAN TWO TRIS"));
    }

    [Theory, InlineData(typeof(LODTool)), InlineData(typeof(NewLODTool)), InlineData(typeof(AnimatedLODGen))]
    public void AModelWithCoarserCopiesOfItsOwnIsDrawnOnce(Type kind)
    {
        SceneFiles.Add("Kiosk", "objects: [{name: Kiosk, model: Kiosk_Ices}]");
        OpenAndRun("Kiosk");
        var source = World.First<LevelOfDetail>().Get<MeshRenderer>();
        // The reducers sit on the object they reduce, while AnimatedLODGen works from an object of
        // its own and is told its sources through tgs.
        var tool = kind == typeof(AnimatedLODGen) ? new SceneObject("Levels") : source.Object;
        tool.Attach((Component)Activator.CreateInstance(kind));
        // The var pattern matches null as well; it is the second half that decides whether there
        // is a reducer.
        if (tool.Get<LODToolBase>() is var reducer && reducer) reducer.buildSingleLowestLOD();
        else
        {
            tool.Get<AnimatedLODGen>().tgs = [source];
            tool.Get<AnimatedLODGen>().fGenLODs();
        }
        var levels = tool.Get<LevelOfDetail>().Levels.SelectMany(x => x.Renderers);
        var drawn = World.All<MeshRenderer>().Where(x => x.Enabled);
        // Enabled renderers in the whole world must be exactly those of the new levels. A copy the
        // model brought along would show up as one path too many.
        Assert.Equal(levels.Select(x => x.Object.Path).Order(), drawn.Select(x => x.Object.Path).Order());
    }

    [Fact]
    public void TheToolsSimplifyAndCloseAndLeaveTheirSourcesAlone()
    {
        OpenAndRun("Test_MeshTools");
        var hill = TestShape.Hill(40);
        foreach (string name in new[] { "Reduced", "ReducedApart" })
        {
            var coarse = (MeshRenderer)World.Find(name).Get<LevelOfDetail>().Levels[^1].Renderers[0];
            Assert.Equal(hill.Positions, World.Find(name).Get<MeshRenderer>().Mesh.Positions);
            Assert.InRange(coarse.Mesh.Triangles.Length, 300, hill.Triangles.Length / 4);
            // As many open edges as before means that the border of the hill has not been eaten
            // into; both submeshes keep their material.
            Assert.Equal((2, 2, OpenEdges(hill)), (coarse.Mesh.SubmeshCount, coarse.Materials.Length, OpenEdges(coarse.Mesh)));
            // Equal sets, although the triangles are far fewer: the coarse mesh still holds every
            // place with its color. The figure further down only has to use a part of its own.
            Assert.Equal(hill.Positions.Zip(hill.Colors).ToHashSet(), coarse.Mesh.Positions.Zip(coarse.Mesh.Colors).ToHashSet());
        }
        EditorActions.Run("ReducedApart NewLODTool.clearLODs");
        Assert.True(World.Find("ReducedApart").Get<MeshRenderer>().Enabled);

        var figure = TestShape.Figure(24);
        var last = World.Find("Skin_LOD3").Get<SkinnedRenderer>().Mesh;
        Assert.InRange(last.Triangles.Length, 100, figure.Triangles.Length / 8);
        Assert.Subset(figure.Positions.Zip(figure.Weights).ToHashSet(), last.Positions.Zip(last.Weights).ToHashSet());

        // The pieces together have as many triangles as the hill, so none is lost or doubled where
        // it is cut.
        Assert.Equal(hill.Triangles.Length / 3, World.Find("Divided").Children.Sum(ExtraCollaper.getMeshFilterTrisCount));
        Assert.InRange(hill.Triangles.Length / 3 - ExtraCollaper.getMeshFilterTrisCount(World.Find("Straightened")), 10, 30);
        // The holed mesh proves that the measure sees holes at all, which gives the 0 of the
        // filled one its meaning.
        Assert.Equal(20, OpenEdges(World.Find("Holed").Get<MeshRenderer>().Mesh));
        Assert.Equal(0, OpenEdges(World.Find("Filled").Get<MeshRenderer>().Mesh));
    }

    [Theory]
    [InlineData("Test_BrushFromBounds", "Y", "DebugBrush", 2)]
    [InlineData("Test_BrushPyramid", "", "DebugBrush", 1)]
    [InlineData("Test_BrushSphere", "Q Q Q W E", "DebugBrush", 1)]
    [InlineData("Test_CSGRoomSimple", "W T Y U", "SidesObject", 1)]
    [InlineData("Test_PolylineHouseSimplest", "B", "SidesObject", 1)]
    [InlineData("Test_SimpleBSP", "1 2 4 5 6 8 7", "DebugBrush", 4)]
    [InlineData("Test_SimpleCSG", "Y", "DebugBrush", 6)]
    [InlineData("Test_SimpleCSG", "A S D Y R", "DebugBrush", 2)]
    [InlineData("Test_TexturedBrush", "", "DebugBrush", 1)]
    [InlineData("Test_TexturedCSG", "J J J J B", "SidesObject", 1)]
    public void BrushScenesAnswerTheirKeys(string scene, string keys, string shown, int count)
    {
        OpenAndRun(scene);
        // Keys are pressed one after another in the order given; an empty text presses none and
        // checks the scene as it opens.
        foreach (string key in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Key(key);
        Assert.Equal(count, World.AllNamed(shown).Count);
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    [Fact]
    public void AClickCutsAPieceOutOfTheWall()
    {
        OpenAndRun("Test_TexturedCSG");
        float before = Left();
        Input.Post(InputEvent.Pointer(new(Screen.Width * 0.55f, Screen.Height * 0.5f)));
        Key("MouseLeft");
        // Volume is compared and not the number of brushes, since a cut may split the wall into
        // any number of pieces.
        Assert.InRange(before - Left(), 0.05f, 0.2f);

        static float Left() => World.AllNamed("DebugBrush").Sum(x => Measures.Volume(x.Get<MeshRenderer>().Mesh));
    }

    [Fact]
    public void FlatBrushesAreCutOutOfEachOther()
    {
        Brush2D square = Brush2D.createPolygon(4, 2), cutter = Brush2D.createPolygon(4, 1);
        // A square made with radius r has the area 2 * r * r, so 8 for the large one and 2 for the
        // cutter.
        Assert.Equal(8 - 2, Test_2D_CSG.subtractBrush(square, cutter).Sum(Area), 3);
        Assert.Equal(8 - 2 - 0.5, Test_2D_CSG.cutBrushListFromBrushList([square], [cutter, onSideOf(square)]).Sum(Area), 3);
        cutter.translate(new dVec2(9, 0));
        // A cutter that does not touch gives back the very same brush and no copy.
        Assert.Same(square, Assert.Single(Test_2D_CSG.subtractBrush(square, cutter)));

        // A small square on the middle of a side: half of it lies within.
        static Brush2D onSideOf(Brush2D of)
        {
            // With this radius the area is 1, and the half lying within takes away 0.5. It does
            // not reach the cutter in the middle, so the two losses simply add up.
            var small = Brush2D.createPolygon(4, MathF.Sqrt(0.5f));
            small.translate((of.points[0] + of.points[1]) / 2);
            return small;
        }
    }

    [Fact]
    public void FlatBrushesAreDrawnAndCutWithTheMouse()
    {
        OpenAndRun("Test_2D_CSG");
        var drawn = World.First<Test_2D_CSG>();
        DragAcross(0.4f, 0.6f);
        double whole = Area(Assert.Single(drawn.brushes));
        Key("A");
        DragAcross(0.45f, 0.55f);
        // The cutter is half as wide and half as high as the brush, so it removes a quarter.
        Assert.Equal(0.75, drawn.brushes.Sum(Area) / whole, 0.01);
        // Pressed and released at one spot, the drag spans no area and must leave the brushes as
        // they are.
        DragAcross(0.5f, 0.5f);
        Assert.Equal(0.75, drawn.brushes.Sum(Area) / whole, 0.01);

        OpenAndRun("Test_2D_Plane");
        // Needed for the counts below, which are taken from the debug lines.
        DebugLines.On = true;
        Input.Post(InputEvent.Pointer(new(Screen.Width / 2f, 0)));
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames();
        Assert.Equal(2, DebugLines.Count);
        Input.Post(InputEvent.Pointer(new(Screen.Width / 2f, Screen.Height)));
        Frames();
        Assert.Equal(2 + 2 + 32, DebugLines.Count);             // a star where the dragged line crosses the other one
        Input.ReleaseAll();

        OpenAndRun("Test_2D_Brush");
        var cut = World.First<Test_2D_Brush>();
        whole = Area(Assert.Single(cut.brushes));
        DragAcross(0.2f, 0.8f);
        Assert.Equal(2, cut.brushes.Count);
        // The cut only divides: two pieces, and together the same area as before.
        Assert.Equal(whole, cut.brushes.Sum(Area), 1e-6);

        static void DragAcross(float from, float to)
        {
            // Each step gets a frame of its own, so that the press is seen at the first place and
            // the release at the second.
            foreach (var step in new[] { PointerAt(from), InputEvent.Down("MouseLeft"), PointerAt(to), InputEvent.Up("MouseLeft") })
            {
                Input.Post(step);
                Frames();
            }
        }

        static InputEvent PointerAt(float share) => InputEvent.Pointer(new(Screen.Width * share, Screen.Height / 2f));
    }

    /// <summary>
    /// The shoelace formula, with the first point repeated to close the outline. Corners that run
    /// clockwise count as positive: (0,0), (0,1), (1,1), (1,0) gives (0 + 1 + 1 + 0) / 2 = 1, and
    /// the reverse order gives -1.
    /// </summary>
    static double Area(Brush2D b) => b.points.Zip([.. b.points.Skip(1), b.points[0]], (p, q) => q.x * p.y - p.x * q.y).Sum() / 2;
}
