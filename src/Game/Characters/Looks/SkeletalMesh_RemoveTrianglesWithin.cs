/*
 * Works once, on the first frame: poses both meshes as their bones stand then, and drops the
 * triangles whose three corners all lie within the cutter.
 */
namespace Pellan.Game;

/// <summary>Takes from this object's skinned mesh what lies within another one.</summary>
[Needs<SkinnedRenderer>]
public class SkeletalMesh_RemoveTrianglesWithin : Component
{
    /// <summary>With a skinned renderer.</summary>
    public SceneObject cutter;

    public override void OnFirstFrame()
    {
        SkinnedRenderer own = Get<SkinnedRenderer>(), cover = cutter.Get<SkinnedRenderer>();
        var (shapeOfCover, shape) = (SkinnedMeshHelper.GetPosedMesh(cover), SkinnedMeshHelper.GetPosedMesh(own));
        bool[] inside = SkinnedMeshHelper.findPointsWithin(cover, shapeOfCover, shape);
        // Own copy first, because keepUncovered writes to own.Mesh while reading the whole one,
        // which other renderers may share.
        var whole = SimpleClothSystem.duplicateMesh(Object);
        SkinnedMeshHelper.keepUncovered(whole, inside, own.Mesh);
        Log.Info($"Removed {(whole.Triangles.Length - own.Mesh.Triangles.Length) / 3} tris");
        Log.Info($"Verts inside {inside.Count(x => x)}, of total {inside.Length}!");
    }
}
