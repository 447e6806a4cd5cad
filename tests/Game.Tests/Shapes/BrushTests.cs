/*
 * Checks brushes by measuring what they build: mesh volumes, bounds, materials and ray hits are
 * compared with figures worked out by hand. Box parses a size string into a brush, and Hole and
 * Outline hang cutters below it. Built then calls CreateMesh and hands back the renderer of the
 * child named SidesObject, so cutters have to be in place before Built is called. The doorway and
 * room tests load named scenes instead and look at the result after some frames.
 */
using System.Numerics;
using Pellan.Geometry;
using static Pellan.Game.Tests.Measures;

namespace Pellan.Game.Tests;

public class BrushTests : GameTest
{
    static UBrush Box(string size, SceneObject parent = null, Vector3 position = default)
    {
        var brush = new SceneObject("Brush", parent) { LocalPosition = position }.Add<UBrush>();
        brush.br = Brush.Parse(size, null);
        return brush;
    }

    /// <summary>
    /// The component makes a cutter of an ordinary box; its position is local to the parent, so it
    /// is counted from the middle of the wall.
    /// </summary>
    static UBrush Hole(string size, SceneObject parent, Vector3 position = default)
    {
        var hole = Box(size, parent, position);
        hole.Add<CutMeFromParent>();
        return hole;
    }

    static Polyline Outline(SceneObject parent, params Vector3[] nodes)
    {
        var line = new SceneObject("Outline", parent).Add<Polyline>();
        line.nodes = [.. nodes];
        line.Add<CutMeFromParent>();
        return line;
    }

    static MeshRenderer Built(UBrush brush)
    {
        brush.CreateMesh();
        // Single fails on two as well as on none, so a rebuild that left the old sides beside the
        // new ones is caught here.
        return Assert.Single(brush.Object.Children, x => x.Name == "SidesObject").Get<MeshRenderer>();
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-2, false)]
    public void The_player_walks_through_the_doorway_but_not_through_the_wall(float x, bool passes)
    {
        Play("Test_Brushes");
        var player = MovementControllerTarnwick.Singleton.Object;
        player.Position = new(x, 1.3f, 0);
        player.EulerAngles = Vector3.Zero;
        Input.Post(InputEvent.Down("W"));
        Frames(150);
        Input.ReleaseAll();
        Assert.Equal(passes, player.Position.Z > 5.5f);
        // Without this the blocked case would also pass if the player never moved: he has to come
        // past 4 and, at x = -2, stop before 5.5.
        Assert.True(player.Position.Z > 4);
    }

    [Fact]
    public void A_ramp_is_half_of_its_box_and_rises_along_z()
    {
        // Half of 4 * 1 * 6 is 12.
        Assert.Equal(12, Volume(Built(Box("ramp 4 1 6")).Mesh), 1e-3f);
        Assert.True(Physics.Ray(new(0, 5, 1.5f), -Vector3.UnitY, out var hit));
        // The box reaches from -3 to 3 along z and from -0.5 to 0.5 in height, so at z = 1.5 the
        // ramp is at -0.5 + 4.5 / 6 = 0.25.
        Assert.Equal(0.25f, hit.Point.Y, 1e-3f);
    }

    [Fact]
    public void Holes_are_cut_wherever_brush_and_hole_stand()
    {
        var wall = Box("box 4 3 0.4");
        wall.Object.SetPose(new(3000, 20, -4000), Maths.Euler(0, 33, 0));
        var doorway = Hole("box 1 2 1", wall.Object, new(0, -0.5f, 0));
        doorway.Object.LocalEulerAngles = new(0, 180, 0);
        // An upright outline above it, convex but with points on a straight run.
        Outline(wall.Object, new(-1, 0.8f, 0), new(0, 0.8f, 0), new(1, 0.8f, 0), new(1, 1.2f, 0), new(-1, 1.2f, 0));
        // This hole would swallow the whole wall; being inactive it must neither cut nor be
        // counted among the cutters below.
        Hole("box 9 9 9", wall.Object).Object.SetActive(false);
        // The doorway takes 1 * 2 and the outline 2 * 0.4 from a face of 12, which leaves 9.2 *
        // 0.4 = 3.68.
        Assert.Equal((4 * 3 - 2 - 0.8f) * 0.4f, Volume(Built(wall).Mesh), 1e-3f);
        Assert.Equal(2, wall.debugDrawingCutters.Count);
    }

    [Fact]
    public void A_flat_outline_cuts_a_shaft()
    {
        var block = Box("box 4 4 4");
        // An L of three unit squares, concave at the origin; its nodes lie in one level plane, so
        // the cut runs through the full height of 4 and takes 12.
        Outline(block.Object, new(-1, 0, -1), new(1, 0, -1), new(1, 0, 0), new(0, 0, 0), new(0, 0, 1), new(-1, 0, 1));
        Assert.Equal(64 - 3 * 4, Volume(Built(block).Mesh), 1e-3f);
    }

    [Fact]
    public void An_outline_is_raised_where_it_stands()
    {
        var outline = Outline(null, new(-1, 0, -1), new(1, 0, -1), new(1, 0, 0), new(0, 0, 0), new(0, 0, 1), new(-1, 0, 1));
        outline.Object.SetPose(new(50, 7, 0), Maths.Euler(0, 30, 0));
        var (pieces, solids) = (outline.toConvexPolysWorldSpace(), outline.convertToBrushes(3, -1));
        Assert.Equal((2, 2), (pieces.Count, solids.Count));
        // The farthest corners of the L are 1.414 from its origin, so 1.5 holds only if the nodes
        // were turned and moved with the object.
        Assert.All(pieces.SelectMany(x => x), p => Assert.True(p.Y == 7 && Vector3.Distance(p, outline.Object.Position) < 1.5f));
        // The outline stands at 7, and the solids reach from 1 below it to 3 above it.
        Assert.Equal(6, solids.Min(x => x.getBounds().mins.y), 0.5);
        Assert.Equal(10, solids.Max(x => x.getBounds().maxs.y), 0.5);
    }

    [Fact]
    public void Built_again_the_old_mesh_goes_and_the_authors_children_stay()
    {
        var block = Box("box 1 2 1");
        var materials = block.Add<BrushMaterials>();
        materials.defaultMaterial = new(Shader.Standard, "Stone");
        materials.topMaterial = new(Shader.Standard, "Grass");
        // Two nodes enclose nothing, so this cutter takes no volume away and only causes the
        // warning looked for at the end.
        var outline = Outline(block.Object, new(5, 0, 5), new(6, 0, 5));
        Built(block);
        var built = Built(block);
        Assert.Equal(["Grass", "Stone"], built.Materials.Select(x => x.Name));
        // Six faces with four corners of their own and two triangles each.
        Assert.Equal((24, 12), (built.Mesh.Positions.Length, built.Mesh.Triangles.Length / 3));
        Assert.Same(built.Mesh, built.Get<MeshCollider>().Mesh);
        block.DeleteMesh();
        Assert.Equal([outline.Object], block.Object.Children);
        block.br = null;
        // With no brush the call only logs; the one child left is the outline.
        block.CreateMesh();
        Assert.Equal((1, "Information: Brush dont exist"), (block.Object.Children.Count, log[^1]));
        Assert.Contains(log, x => x.StartsWith("Warning") && x.Contains("Outline"));
    }

    [Fact]
    public void Built_at_the_start_it_keeps_what_hangs_below_it_and_passes_on_its_layer()
    {
        var wall = Box("box 1 2 1");
        wall.Object.Layer = Layers.Number("Vehicle");
        var lamp = new SceneObject("Lamp", wall.Object);
        wall.Add<BuildBrushOnStart>();
        Assert.True(lamp);
        // No frame is run in between, so the sides are already there once the component is added;
        // the layer has to be set before that.
        Assert.Equal(wall.Object.Layer, wall.Object.Child("SidesObject").Layer);
    }

    [Fact]
    public void Brushes_fill_the_boxes_of_the_scene_and_their_edges_can_be_seen()
    {
        var box = new Bounds(new(1, 2, 3), new(2, 4, 6));
        Brush full = Brush.brushFromBounds(box), pointed = Brush.brushPyramidFromBounds(box);
        Assert.Equal((box, box), (full.getBounds().toVexaBounds(), pointed.getBounds().toVexaBounds()));
        Assert.Equal(full.getBounds(), dBounds.from(box));
        List<Material> materials = [];
        var shown = Brush.getSceneObject(pointed.getMesh(ref materials), Color.Blue, "Pointed");
        // The box measures 1 * 2 * 3 = 6 between its two corners, and a pyramid fills a third of
        // it.
        Assert.Equal((Color.Blue, 2), (shown.Get<MeshRenderer>().SharedMaterial.Color, Volume(shown.Get<MeshCollider>().Mesh)));

        DebugLines.On = true;
        full.debugDrawEdges(Color.Red, 1);
        full.sides[0].debugDrawEdges(Color.Red, 1);
        // Edges are drawn side by side, so one shared by two sides counts twice: 24 for the box
        // and 4 more for the single side.
        Assert.Equal(6 * 4 + 4, DebugLines.Count);
    }

    [Fact]
    public void Copies_have_brushes_of_their_own()
    {
        var block = Box("box 1 2 1");
        var copy = block.Object.Clone().Get<UBrush>();
        Assert.NotSame(block.br, copy.br);
        Assert.Equal(block.br.ToString(), copy.br.ToString());
    }

    [Fact]
    public void The_room_of_the_test_scene_is_cut_and_merged()
    {
        Scenes.Load("Test_CSGRoomSimple");
        Frames(3);
        var room = World.First<Test_CSGRoomSimple>();
        // The walls are 0.2 thick, hence 0.4 less inside in each direction.
        const float shell = 5 * 3 * 10 - 4.6f * 2.6f * 9.6f, door = 0.2f * 1.8f, window = 0.2f * 1.4f;
        // The sum below takes four whole windows, although half of one, 0.14, is already gone with
        // the door; the tolerance of 0.2 covers that.
        room.buildBSP();
        // Two doors; of the four windows the last one overlaps the second door by half.
        Assert.Equal(shell - 2 * door - 4 * window, Volume(room.sidesObj.Get<MeshRenderer>().Mesh), 0.2f);
        room.bAddWindows = false;
        // The reset comes before the second build; the tight tolerance then shows that no window
        // is left in the walls.
        room.resetScene();
        room.buildBSP();
        Assert.Equal(shell - 2 * door, Volume(room.sidesObj.Get<MeshRenderer>().Mesh), 1e-3f);
    }
}
