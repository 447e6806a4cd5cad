/*
 * Checks the last steps from brush sides to a drawable mesh: grouping by material, texture
 * coordinates and the merging of faces in one plane. Sides carry inward normals while the mesh
 * faces outwards, and a texture repeats after 2.8 units.
 */
using System.Numerics;

namespace Pellan.Geometry.Tests;

public class FaceMeshTests
{
    [Fact]
    public void One_submesh_for_each_material_in_the_order_of_their_names()
    {
        Brush b = Brush.brushFromBounds(0, 0, 0, 1, 1, 1);
        // Two materials may share a name; they still must not alternate.
        object oak = new[] { "wood" }, ash = new[] { "wood" }, clay = new[] { "clay" };
        object?[] materials = [oak, ash, clay, oak, ash, null];
        for (int i = 0; i < 6; i++)
            b.sides[i].material = materials[i];
        // A material that only a side without a face has.
        object zinc = new[] { "zinc" };
        b.addSide(dPlane.up, zinc);
        FaceMesh mesh = Brush.convertBrushSidesToMesh(b.sides, m => m is string[] names ? names[0] : "");

        // The null material sorts first by its empty name. Zinc has no face and so no submesh;
        // being last, it shifts no index between the two lists.
        Assert.Equal([null, clay, oak, ash, zinc], mesh.materials);
        Assert.Equal([6, 6, 12, 12], mesh.submeshes.Select(s => s.Count));
        Assert.Equal(24, mesh.points.Count);
        foreach (int[] t in mesh.submeshes.SelectMany(s => s.Chunk(3)))
        {
            Vector3 a = mesh.points[t[0]], normal = Vector3.Cross(mesh.points[t[1]] - a, mesh.points[t[2]] - a);
            Assert.Equal(1, Vector3.Dot(normal, mesh.normals[t[0]]), 1e-5f);
            // The triangle's own normal must point away from the middle of the cube, or the face
            // would be seen from inside only.
            Assert.True(Vector3.Dot(normal, a - new Vector3(0.5f)) > 0);
        }
    }

    [Fact]
    public void Textures_follow_the_world()
    {
        Brush b = Brush.brushFromBounds(0, 4, 0, 5.6f, 6, 2.8f);
        // Normals point inwards, so the top is found with down.
        BrushSide wall = b.findFirstSideWithNormal(dVec3.const001)!, top = b.findFirstSideWithNormal(dVec3.down)!;
        Vector2[] onWall = Brush.computeSideTexCoords(wall), onTop = Brush.computeSideTexCoords(top);
        for (int i = 0; i < 4; i++)
        {
            // The wall is 2 high: v is 1 at y = 6 and 2 / 2.8 less at y = 4.
            Assert.Equal(wall.winding!.p[i].y == 6 ? 1 : 0.8 / 2.8, onWall[i].Y, 1e-5);
            Assert.Equal(top.winding!.p[i].x / 2.8, onTop[i].X, 1e-5);
            Assert.Equal(top.winding!.p[i].z / 2.8, onTop[i].Y, 1e-5);
        }
    }

    [Fact]
    public void Faces_of_one_plane_merge_and_take_their_texture_along()
    {
        BrushSide left = Square(0, "a"), right = Square(1, "b"), above = Square(0, "c");
        above.winding!.translate(dVec3.up);
        // Moving the polygon has to be followed by this, so that the side's plane matches its new
        // height.
        above.recalcPlane();
        Brush.calcTexCoords2(left, dVec3.zero, 0);
        List<BrushSide> merged = Brush.mergeBrushSides([left, above, right]);
        // The left side itself grows over the right one and keeps its own material, although
        // theirs differ. The one above is parallel but in another plane, so it stays separate.
        Assert.Equal([left, above], merged);
        Assert.Equal("a", left.material);
        Assert.Equal(2, left.winding!.Area(), 1e-9);
        Assert.Equal(left.winding.p.Count, left.externalTexCoords!.Length);
        // Only the left square was given coordinates; they must stretch over the 2 units of the
        // merged face.
        Assert.Equal(2 / 2.8f, left.externalTexCoords.Max(t => t.X) - left.externalTexCoords.Min(t => t.X), 1e-5f);
        left.setAllTexVsTo(0.5f);
        Assert.All(left.externalTexCoords, t => Assert.Equal(0.5f, t.Y));

        static BrushSide Square(double x, object material)
            => new(new dWinding(new(x, 0, 0), new(x, 0, 1), new(x + 1, 0, 1), new(x + 1, 0, 0)), material);
    }
}
