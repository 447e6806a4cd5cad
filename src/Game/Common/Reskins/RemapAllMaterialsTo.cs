namespace Pellan.Game;

/// <summary>Everything on and below this object gets one material.</summary>
public class RemapAllMaterialsTo : Component
{
    public Material target;

    public override void OnFirstFrame()
    {
        if (!target) return;
        foreach (var renderer in Object.GetAllBelow<Renderer>(inactive: true))
            renderer.Materials = Array.ConvertAll(renderer.Materials, _ => target);
    }
}
