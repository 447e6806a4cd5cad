using System.Numerics;

namespace Pellan.Game;

/// <summary>Finds out which parts of a figure lie within another skinned mesh.</summary>
public static class SkinnedMeshHelper
{
    const float LeastWeight = 0.00001f;

    static readonly List<int> kept = [];

    /// <summary>As its bones hold it now, in the renderer's own space.</summary>
    public static Mesh GetPosedMesh(SkinnedRenderer skin)
    {
        var mesh = skin.Mesh;
        var moves = mesh.BindPoses.Zip(skin.Bones, (bind, bone) => bind * bone.LocalToWorld).ToArray();
        return new() { Positions = [.. mesh.Positions.Zip(mesh.Weights, posed)], Triangles = mesh.Triangles };

        Vector3 posed(Vector3 p, BoneWeight w) =>
            share(p, w.Bone0, w.Weight0) + share(p, w.Bone1, w.Weight1) + share(p, w.Bone2, w.Weight2) + share(p, w.Bone3, w.Weight3);

        Vector3 share(Vector3 p, int bone, float weight) =>
            Math.Abs(weight) > LeastWeight ? skin.Object.InversePoint(Vector3.Transform(p, moves[bone])) * weight : Vector3.Zero;
    }

    /// <summary>For each point of a mesh, whether it lies within a cover whose openings are taken as closed.</summary>
    public static bool[] findPointsWithin(SkinnedRenderer cover, Mesh shapeOfCover, Mesh mesh)
    {
        FastMeshFixer.setMinRequiredRaycastsHittingOutsideFromTargetMeshRenderer(cover);
        FastMeshFixer.debugDrawOpenEdgeLoops(shapeOfCover, cover.Object, true);
        return Array.ConvertAll(mesh.Positions, FastMeshFixer.isPointInside);
    }

    /// <summary>Gives a copy of a mesh those of its triangles that have a corner in the open.</summary>
    public static void keepUncovered(Mesh whole, bool[] covered, Mesh copy)
    {
        for (int s = 0; s < whole.SubmeshCount; s++)
        {
            int[] all = whole.GetTriangles(s);
            kept.Clear();
            for (int i = 0; i < all.Length; i += 3)
                if (!covered[all[i]] || !covered[all[i + 1]] || !covered[all[i + 2]]) kept.AddRange(all.AsSpan(i, 3));
            copy.SetTriangles(s, [.. kept]);
        }
    }
}
