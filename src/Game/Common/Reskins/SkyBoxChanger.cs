namespace Pellan.Game;

/// <summary>Draws the map's sky by lot.</summary>
public class SkyBoxChanger : Component
{
    /// <summary>Materials of skies, such as Sky_Morning. An empty entry keeps the scene's own.</summary>
    public List<Material> mats = [];

    public override void OnFirstFrame() => applyRandomSkyBoxMaterial();

    [EditorAction]
    public void applyRandomSkyBoxMaterial()
    {
        if (mats.Count == 0) return;
        var drawn = Rng.Pick(mats);
        if (drawn && Sky.OfMaterial(drawn.Name) is { } sky) Sky.Current = sky;
    }
}
