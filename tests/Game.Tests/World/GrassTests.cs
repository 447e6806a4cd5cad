/*
 * Drives the grass generator through small scenes and checks its cells, their tufts and the meshes
 * built from them. Most tests call open to load a scene and then reach the generator through its
 * singleton, either letting frames pass so that it grows by itself or calling its methods
 * directly. Tufts are kept in a cell apart from its mesh, so a mesh can be cut, deleted and
 * rebuilt while the list stays. The last test checks the packing of normals into two bytes and
 * needs no scene.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class GrassTests : GameTest
{
    const string Plain = "{name: Grass, components: [MeshRenderer, GrassGeneratorForMeshWorld: {bRealtimeGeneration: true}]}";

    static GrassGeneratorForMeshWorld grass => GrassGeneratorForMeshWorld.Singleton;
    /// <summary>
    /// Evaluated afresh at each read, so it follows the current state; a cell that has no renderer
    /// yet counts as not shown.
    /// </summary>
    static IEnumerable<GrassCell> shown => grass.cells.Where(x => x.myMr && x.myMr.IsRunning);
    static Vector3[] tufts => [.. grass.cells.SelectMany(x => x.grass).Select(x => x.center)];

    [Fact]
    public void The_disc_follows_the_camera_and_the_option()
    {
        open(Plain, "{name: Floor, scale: [900, 1, 900], components: [BoxCollider, GrassableMesh: {bAlwaysIsGrass: true}]}");
        Camera.Main.Object.Position = new(16, 2, 48);
        Frames(30);
        Assert.Empty(grass.cells);
        // Nothing grows before this call, as the empty list after 30 frames shows; tests that
        // never make it can register cells by hand without others appearing.
        grass.onGameReady();
        while (grass.cells.Count == 0) Frames();
        // The numbers fit cells 32 wide with halves rounded to even: 16 / 32 = 0.5 gives 0 and 48
        // / 32 = 1.5 gives 2. The camera's own cell comes first.
        Assert.Equal((37, 0, 2, "Cell_0_2"), (grass.cells.Count, grass.lastX, grass.lastZ, grass.cells[0].Object.Name));
        Frames(900);
        // 29 is the number of whole-number cells within 3 of the centre, and 113 the number within
        // 6, so cells are grown well before they are shown.
        Assert.Equal((29, 113), (shown.Count(), grass.cells.Count));
        Assert.All(grass.cells, x => Assert.Equal((49, 49 * 12), (x.grass.Count, x.myMr.Mesh.Positions.Length)));

        Settings.setGrass(0);
        Camera.Main.Object.Position = new(64, 2, 64);
        Frames(15);
        // Switching the option off hides the cells but keeps them, and the camera's move adds none
        // meanwhile.
        Assert.Equal((0, 113), (shown.Count(), grass.cells.Count));
        Settings.setGrass(1);
        Frames(15);
        // The camera at 64 is in cell 2, so a radius of 3 spans -1 to 5.
        Assert.Equal((29, -1, 5), (shown.Count(), shown.Min(x => x.cellX), shown.Max(x => x.cellX)));

        Camera.Main.Object.Position = new(300, 2, -300);        // a film cuts to another place
        Frames(1);
        // A single frame must fill the whole disc here, not just begin it. 300 / 32 rounds to 9,
        // and 9 - 3 = 6.
        Assert.Equal((29, 29 * 49, 6), (shown.Count(), shown.Sum(x => x.grass.Count), shown.Min(x => x.cellX)));
    }

    [Fact]
    public void A_map_waits_for_its_grass_which_keeps_off_paths_floors_zones_and_refused_places()
    {
        SceneFiles.Add("Meadow", """
            objects:
            - template: MapBase
            - {name: Land, components: [Terrain: {size: [64, 64], layers: [Grass, Dirt], hills: {height: 0}}]}
            - template: Grass_Meadow
            - {name: Path, components: [Polyline: {nodes: [[-40, 0, 10], [40, 0, 10]]}, GroundPaint: {layer: Dirt, width: 6}]}
            - {name: Floor, position: [10, 0.1, -10], scale: [8, 0.2, 8], components: [BoxCollider]}
            - name: Zone
              components: [Polyline: {nodes: [[-20, 0, -15], [-5, 0, -15], [-5, 0, -5], [-20, 0, -5]]}, SkipGrassZoneXZ]
            - {name: Start, position: [0, 1.3, 0], components: [Spawn]}
            """);
        Scenes.Load("Meadow");
        Frames();
        // Must be in the scene before the grass grows, since it is asked about places only while
        // tufts are being set.
        new SceneObject("Veto").Add<NothingFarNorth>();
        // The limit of 200 frames makes a map that never gets ready fail the checks below instead
        // of hanging the run.
        for (int i = 0; i < 200 && !MapDef.bGameReady; i++) Frames();
        Assert.Contains("Information: Extra loading screen delay given for grass", log);
        Assert.True(shown.Count() >= 29 && tufts.Length > 1000, "the meadow stands when the cover fades");
        // The painted path covers z from 7 to 13, but only its middle is checked, which leaves
        // room for a soft edge. The height check catches tufts on top of the floor, whose upper
        // face is at 0.2.
        Assert.DoesNotContain(tufts, p => p is { Z: > 8.5f and < 11.5f } or { Z: > 25 } or { Y: > 0.01f }
            or { X: > 6 and < 14, Z: > -14 and < -6 } or { X: > -20 and < -5, Z: > -15 and < -5 });
        Assert.Equal(6, grass.cells.SelectMany(x => x.grass).DistinctBy(x => x.typeIndex).Count());
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    /// <summary>
    /// With colors on, the submesh number no longer decides: the third row asks for submesh 1 but
    /// grows on the first triangle. The last two rows put the steepest allowed slope between 45 and
    /// 46.5 degrees.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 1, 0)]
    [InlineData(1, false, 0, 0, 1)]
    [InlineData(1, true, 0, 1, 0)]          // the second triangle has one white corner
    [InlineData(0, false, 45, 1, 0)]
    [InlineData(0, false, 46.5f, 0, 0)]
    public void On_a_mesh_it_grows_by_submesh_or_color_unless_that_is_too_steep(int submesh, bool colors, float slope, int first,
        int second)
    {
        open(Plain);
        Vector4 red = new(1, 0, 0, 1);
        var mesh = new Mesh
        {
            Positions = [new(-9, 0, -9), new(-9, 0, 9), new(9, 0, 9), new(9, 0, -9)], Colors = [red, red, red, Vector4.One],
            SubmeshCount = 2,
        };
        mesh.SetTriangles(0, [0, 1, 2]);
        mesh.SetTriangles(1, [0, 2, 3]);
        var ground = new SceneObject("Ground") { EulerAngles = new(slope, 0, 0) };
        ground.Add<MeshRenderer>().Mesh = mesh;
        ground.Add<MeshCollider>();
        ground.Attach(new GrassableMesh { grassMatIndex = submesh, bUseMeshColors = colors });
        // The cells merely collect the results. The point (-5, 0) lies in the first triangle and
        // (5, 0) in the second, and the cell is passed in rather than worked out from the point.
        GrassCell west = grass.registerCell(-1, 0), east = grass.registerCell(1, 0);
        grass.tryToPlaceGrass2(-5, 0, west);
        grass.tryToPlaceGrass2(5, 0, east);
        Assert.Equal((first, second), (west.grass.Count, east.grass.Count));
    }

    [Fact]
    public void A_tuft_is_three_leaning_blades_and_grows_back_after_a_cut_when_its_mesh_is_rebuilt()
    {
        open(Plain);
        (grass.grassTypes, grass.globalScale) = ([new() { scale = 2 }], 1.5f);
        var cell = grass.registerCell(0, 0);
        for (int i = 0; i < 250; i++) cell.addSimpleGrass(new(i, 0, 0));
        int steps = 1;
        // Starts at 1 to count the final MoveNext that returns false, so 5 steps are four pauses
        // and the finish.
        for (var build = cell.buildMesh(); build.MoveNext();) steps++;
        Vector3[] whole = [.. cell.myMr.Mesh.Positions];
        Assert.Equal((5, 3000, false), (steps, whole.Length, cell.myMr.Enabled));
        // Type scale 2 times global scale 1.5 is 3: the blade is 3 wide at its foot, 1.5 at its
        // top, 1.5 high and leans 0.75 along x.
        Assert.Equal([new(0, 0, -1.5f), new(0, 0, 1.5f), new(0.75f, 1.5f, 0.75f), new(0.75f, 1.5f, -0.75f)], whole[..4]);

        // The nearest tuft, at x = 5, is 0.71 away here and out of reach; the next call is 0.4
        // away and cuts it.
        Assert.False(grass.cutNearestGrass(new(5, 0.71f, 0), out _));
        Assert.True(grass.cutNearestGrass(new(5.4f, 0, 0), out int kind) && kind == 0);
        // Tuft 5 owns vertices 60 to 71. Cutting moves them all onto the first, so its triangles
        // have no area while the vertex count and the other tufts' places stay the same.
        Assert.Equal([.. whole[..60], .. Enumerable.Repeat(whole[60], 12), .. whole[72..]], cell.myMr.Mesh.Positions);
        cell.deleteMesh();
        grass.showCell(0, 0, bCanGenerateNew: false);
        Assert.Equal(whole, shown.Single().myMr.Mesh.Positions);

        // A shell hole stays bare, though its grass comes up only later.
        cell.deleteMesh();
        // The radius of 0.5 takes in tuft 5 at 0.4 but not tuft 6 at 0.6. With no mesh to change,
        // the cut has to be remembered until showCell builds one.
        grass.cutGrassAround(new(5.4f, 0, 0), 0.5f);
        grass.showCell(0, 0, bCanGenerateNew: false);
        Assert.Equal([.. whole[..60], .. Enumerable.Repeat(whole[60], 12), .. whole[72..]], shown.Single().myMr.Mesh.Positions);
    }

    [Fact]
    public void An_author_grows_the_whole_lawn_at_once_and_clears_it()
    {
        open("""
            name: Lawn
              scale: [20, 1, 20]
              components:
              - MeshRenderer: {mesh: Cube}
              - BoxCollider
              - GrassableMesh: {bAlwaysIsGrass: true}
              - GrassGeneratorForMeshWorld: {step: 2, randomOffsetStepMult: 0, grassTypes: [{scale: 1}]}
            """);
        grass.RegenerateGrassAndBuildMeshes();
        // A side of 20 at step 2 gives 10 by 10 places. Places refused at the edge still count as
        // done, so 100 is not the number of tufts.
        Assert.Equal((100, 100, true), (grass.expectedToDo, grass.totalDone, grass.bDone));
        Assert.DoesNotContain(tufts, p => p.X < -9.7f);             // half of it would hang over the edge
        Assert.Equal(17, grass.cells.Single().myMr.Bounds.Size.X, 1f);       // the lawn's scale is not the cell's
        grass.TestCompressData();
        Assert.Contains($"Information: TestCompressData: uncompressed: {16 + 13 * tufts.Length} b, 1 KB", log);
        grass.ShowCurrentStats();
        Assert.Contains($"Information: Grass instances: {tufts.Length}", log);

        grass.RegenerateGrassWithoutMeshes();
        Assert.Empty(shown);
        // Builds from the tufts still held in the cell, 12 vertices each, without growing them
        // again.
        grass.RebuildMeshInstances();
        Assert.Equal(12 * tufts.Length, grass.cells.Single().myMr.Mesh.Positions.Length);
        grass.ClearMeshInstances();
        Assert.Empty(shown);
        grass.DisableGrassSettingsInOptions();
        grass.PrintGrassSettings();
        grass.EnableGrassSettingsInOptions();
        grass.PrintGrassSettings();
        // Takes the last character of each printed setting, in order: 0 after disabling, 1 after
        // enabling.
        Assert.Equal("01", string.Concat(log.Where(x => x.Contains("settings_drawGrass is ")).Select(x => x[^1])));

        grass.ClearEverything();
        Assert.Equal((0, 0, true), (grass.cells.Count, grass.Object.Children.Count, grass.findCell(0, 0) == null));
    }

    [Fact]
    public void A_step_of_nothing_is_one_error_and_no_grass()
    {
        // Setting bGameReady in the scene lets the generator start without onGameReady, so the bad
        // step is met during plain frames.
        open("{template: Grass_Meadow, set: {GrassGeneratorForMeshWorld.step: 0, GrassGeneratorForMeshWorld.bGameReady: true}}");
        Frames(30);
        Assert.Contains(".yaml:", Assert.Single(log, x => x.StartsWith("Error")));
        Assert.False(grass);
    }

    /// <summary>
    /// The bytes wrap: 193 is 256 - 63, so up and down differ only in the sign of the second value.
    /// Decoding is inexact, hence the tolerance.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -1, 128, 0)]
    [InlineData(0, 1, 0, 63, 63)]
    [InlineData(0, -1, 0, 63, 193)]
    public void A_normal_fits_two_bytes(float x, float y, float z, int a, int b)
    {
        Normal2Bytes.Encode(new(x, y, z), out byte first, out byte second);
        Assert.Equal((a, b), (first, second));
        Assert.True(Vector3.Distance(new(x, y, z), Normal2Bytes.Decode(first, second)) < 0.05f);
    }

    /// <summary>
    /// Each object becomes a list item behind "- ", so the further lines of a multi-line object
    /// must be indented by two spaces to line up with its first key.
    /// </summary>
    static void open(params string[] objects)
    {
        SceneFiles.Add("Lawn", "objects:\n- {name: Eye, tag: MainCamera, components: [Camera]}\n- " + string.Join("\n- ", objects));
        Scenes.Load("Lawn");
        Frames(2);
    }

    sealed class NothingFarNorth : GrassGenPlugin
    {
        public override bool canPlaceGrass(Vector3 p) => p.Z <= 25;
    }
}
