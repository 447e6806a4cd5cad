/*
 * Keeps a link to a renderer's mesh on the same object, so that meshOf can still return it once
 * another mesh is put in for drawing.
 */
namespace Pellan.Game;

/// <summary>Remembers the mesh that hits and grass should read when another one is drawn.</summary>
public class UncombinedMeshRef : Component
{
    public Mesh originalMesh;

    public static Mesh meshOf(MeshRenderer renderer) =>
        renderer.Get<UncombinedMeshRef>() is var known && known && known.originalMesh ? known.originalMesh : renderer.Mesh;

    /// <summary>
    /// Overwrites what was stored before, so call it while the renderer still has its own mesh.
    /// </summary>
    public static void automaticallyAddFor(MeshRenderer mrToUse) =>
        mrToUse.Object.GetOrAdd<UncombinedMeshRef>().originalMesh = mrToUse.Mesh;

    [EditorAction]
    public void SaveOriginalMeshRef()
    {
        var renderer = Get<MeshRenderer>();
        if (!renderer)
        {
            Log.Info("[SaveOriginalMeshRef] There is no mesh renderer!");
            return;
        }
        originalMesh = renderer.Mesh;
        Log.Info("[SaveOriginalMeshRef] Saved!");
    }
}
