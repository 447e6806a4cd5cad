/*
 * Packs the submeshes that have triangles to the front of the mesh and rebuilds the renderer's
 * material list from the same old indices.
 */
namespace Pellan.Game;

/// <summary>Drops submeshes without triangles together with their materials.</summary>
public static class RemoveEmptySubmeshes
{
    public static void removeEmptySubmeshes(MeshRenderer sm) => remove(sm, sm.Mesh);
    public static void removeEmptySubmeshes(SkinnedRenderer sm) => remove(sm, sm.Mesh);

    static void remove(Renderer renderer, Mesh mesh)
    {
        if (!mesh) return;
        var materials = renderer.Materials;
        int[] kept = [.. Enumerable.Range(0, mesh.SubmeshCount).Where(s => mesh.GetTriangles(s).Length > 0)];
        // kept rises, so kept[i] >= i and no list is overwritten before it is read.
        for (int i = 0; i < kept.Length; i++) mesh.SetTriangles(i, mesh.GetTriangles(kept[i]));
        mesh.SubmeshCount = kept.Length;
        renderer.Materials = [.. kept.Select(s => s < materials.Length ? materials[s] : null)];
    }
}
