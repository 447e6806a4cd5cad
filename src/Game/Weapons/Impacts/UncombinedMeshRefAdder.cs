namespace Pellan.Game;

/// <summary>Adds an <see cref="UncombinedMeshRef"/> to everything below this object that never moves.</summary>
public class UncombinedMeshRefAdder : Component
{
    [EditorAction]
    public void faddUncombinedMeshRefsToChilrenMeshRenderers()
    {
        int count = 0;
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>(inactive: false))
        {
            if (!renderer.Object.IsStatic) continue;
            UncombinedMeshRef.automaticallyAddFor(renderer);
            count++;
        }
        Log.Info($"Ensured that {count} has MeshRef");
    }
}
