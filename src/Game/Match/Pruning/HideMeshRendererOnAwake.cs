namespace Pellan.Game;

/// <summary>For shapes that only authors are to see.</summary>
public class HideMeshRendererOnAwake : Component
{
    public override void OnCreate()
    {
        var renderer = Get<Renderer>();
        if (renderer) renderer.Enabled = false;
    }
}
