/*
 * Checks where a placed decal leaves its marks. place loads two walls that meet at x = 0 with a
 * poster across the seam, and each mark is a mesh hung below the wall that it lies on. The tests
 * recut the decal under different filters, modes or meshes and compare the names of the carrying
 * walls.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>A decal that an author lays across two walls, each a metre wide, with the seam in its middle.</summary>
public class PlacedDecalTests : GameTest
{
    /// <summary>
    /// fields goes inside the Decal component; beside follows it and must begin with a comma to add
    /// another component.
    /// </summary>
    Decal place(string fields = "", string beside = "")
    {
        SceneFiles.Add("Walls", $$"""
            objects:
            - {name: Left, position: [-0.5, 0, 0.5], components: [MeshRenderer: {mesh: Cube, materials: Bricks}, BoxCollider]}
            - name: Right
              position: [0.5, 0, 0.5]
              scale: [1, 9, 1]
              components: [MeshRenderer: {mesh: Cube, materials: Plaster}, BoxCollider]
            - {name: Poster, rotation: [0, 0, 90], scale: [0.5, 0.5, 0.5], components: [Decal: { {{fields}} }{{beside}}]}
            """);
        Scenes.Load("Walls");
        Frames(2);
        return World.First<Decal>();
    }

    static IEnumerable<MeshRenderer> marks => World.All<MeshRenderer>().Where(x => x.Mesh.Name == "DecalMesh");
    /// <summary>
    /// Names are sorted and repeated for each mark, so a wall marked twice would read "Left Left"
    /// and none gives an empty string.
    /// </summary>
    static string carriers => string.Join(' ', marks.Select(x => x.Object.Parent.Name).Order());

    [Theory]
    [InlineData("", "Left Right")]
    [InlineData("whiteList: [/Left]", "Left")]
    [InlineData("ignoreList: [/Left]", "Right")]
    [InlineData("applyOnlyOnThisMaterial: Plaster", "Right")]
    public void It_lies_once_on_what_it_may_however_often_it_is_cut(string fields, string on)
    {
        var decal = place(fields);
        decal.fForceDecalUpdate();
        decal.fCorrectNormalAndDecalUpdate();
        decal.fUpdateALLDecals();
        Frames();
        Assert.Equal(on, carriers);
        // The right wall is stretched 9 times in Y, yet its mark must keep the poster's 0.5 m.
        Assert.All(marks, x => Assert.Equal(0.5f, x.Bounds.Size.Y, 0.03f));
    }

    [Fact]
    public void The_tester_chooses_the_walls_and_a_turned_picture_is_a_change()
    {
        var decal = place("maxAngle: 60", ", MyDecalTester: {affected: [/Left]}");
        Assert.Equal(("Left", false), (carriers, decal.HasChanged()));
        // The seam halves the picture, and the quarter turn puts the halves along V: the left wall
        // shows 0.5 and up, and after a turn by 180 degrees 0.5 and down.
        Assert.Equal(0.5f, marks.Single().Mesh.UV.Min(x => x.Y), 3);
        decal.uvAngle = 180;
        // Asking also remembers the present state, so the second answer is false.
        Assert.Equal((true, false), (decal.HasChanged(), decal.HasChanged()));
        decal.CalculateDecal();
        Frames();
        Assert.Equal(0.5f, marks.Single().Mesh.UV.Max(x => x.Y), 3);
    }

    [Theory]
    [InlineData("MESH_COLLIDER", "Left")]
    [InlineData("MESH_FILTER", "")]
    public void It_is_cut_from_what_is_solid_or_from_what_is_drawn(string mode, string on)
    {
        var decal = place($"whiteList: [/Left], decalMode: {mode}");
        var wall = World.Find("Left").Get<MeshRenderer>();
        wall.Add<MeshCollider>().Mesh = wall.Mesh;
        // The drawn mesh moves far aside while the collider keeps the old one, so the two modes
        // must disagree.
        wall.Mesh = new Mesh("Aside") { Positions = [new(9, 0, 0), new(9, 1, 0), new(10, 0, 0)], Triangles = [0, 1, 2] };
        decal.FullDecalUpdate();
        Assert.Equal(on, carriers);
    }

    [Fact]
    public void Marks_and_hits_read_the_remembered_mesh_when_another_one_is_drawn()
    {
        var decal = place("whiteList: [/Left]");
        var wall = World.Find("Left").Get<MeshRenderer>();
        wall.Add<UncombinedMeshRefAdder>().Object.IsStatic = true;
        // The mesh must be remembered before the next line swaps it, or the merged one would be
        // remembered.
        wall.Get<UncombinedMeshRefAdder>().faddUncombinedMeshRefsToChilrenMeshRenderers();
        wall.Mesh = new Mesh("Merged") { Positions = [new(9, 0, 0), new(9, 1, 0), new(10, 0, 0)], Triangles = [0, 1, 2] };
        decal.FullDecalUpdate();
        Assert.Equal("Left", carriers);
        (float distance, Material found) = (float.MaxValue, null);
        // Nothing is drawn near x = 0 any more, so only the remembered mesh can be hit.
        Assert.True(RayMeshFast.collideRayMeshRenderer(new(new(0, 0, -1), Vector3.UnitZ), wall, ref distance, ref found));
    }
}
