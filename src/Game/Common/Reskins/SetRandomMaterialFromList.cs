namespace Pellan.Game;

/// <summary>Draws one of several materials, so that copies of a thing differ.</summary>
public class SetRandomMaterialFromList : Component
{
    public List<Material> mats = [];
    /// <summary>Who wears it. None: all meshes on and below this object.</summary>
    public Renderer[] meshRenderersToUseOptional = [];

    public override void OnCreate()
    {
        if (mats.Count == 0) return;
        var drawn = Rng.Pick(mats);
        IEnumerable<Renderer> wearers =
            meshRenderersToUseOptional is { Length: > 0 } ? meshRenderersToUseOptional : Object.GetAllBelow<MeshRenderer>(inactive: true);
        foreach (var renderer in wearers)
            if (renderer) renderer.SharedMaterial = drawn;
    }
}
