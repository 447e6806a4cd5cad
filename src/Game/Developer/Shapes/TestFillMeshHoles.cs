namespace Pellan.Game;

/// <summary>Shows where this object's mesh is open.</summary>
public class TestFillMeshHoles : Component
{
    public override void OnFirstFrame()
    {
        var renderer = Get<MeshRenderer>();
        if (renderer && renderer.Mesh) FastMeshFixer.debugDrawOpenEdgeLoops(renderer.Mesh, Object, false);
    }
}
