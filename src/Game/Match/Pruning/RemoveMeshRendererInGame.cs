namespace Pellan.Game;

/// <summary>The object stays and keeps working, but only authors see its shape.</summary>
public class RemoveMeshRendererInGame : Component
{
    public override void OnFirstFrame()
    {
        var renderer = Get<MeshRenderer>();
        if (!renderer) return;
        renderer.Enabled = false;
        Destroy(renderer);
    }
}
