/*
 * Two editor actions that log facts about the mesh of the renderer beside them: which data its
 * points carry, and how many triangles each submesh has. Both end silently when there is no
 * renderer or no mesh.
 */
namespace Pellan.Game;

/// <summary>Tells what the points of this object's mesh carry.</summary>
public class MeshInfoTool : Component
{
    [EditorAction]
    public void fprintMeshInfo()
    {
        var mesh = Get<MeshRenderer>() ? Get<MeshRenderer>().Mesh : null;
        if (!mesh) return;
        Log.Info($"Mesh name - {mesh.Name}");
        Log.Info(mesh.UV.Length > 0 ? $"Mesh has uvs - {mesh.UV.Length}" : "Mesh has no uv");
        Log.Info(mesh.UV2.Length > 0 ? $"Mesh has uv2 - {mesh.UV2.Length}" : "Mesh has no uv2");
        Log.Info(mesh.Colors.Length > 0 ? $"Mesh has colorss - {mesh.Colors.Length}" : "Mesh has no colors");
    }
}

/// <summary>Tells how large its submeshes are.</summary>
public class PrintSubmeshesInfo : Component
{
    [EditorAction]
    public void fprintSubsmeshesInfo()
    {
        var mesh = Get<MeshRenderer>() ? Get<MeshRenderer>().Mesh : null;
        if (!mesh) return;
        // The indices come in threes, so a submesh with 300 of them is logged as 100 triangles.
        for (int s = 0; s < mesh.SubmeshCount; s++) Log.Info($"Submesh {s} has {mesh.GetTriangles(s).Length / 3} triangles");
    }
}
