/*
 * Swaps the shader of materials for the one that Resources gives under the same name. All ways in,
 * from a scene, objects, renderers or the sky, narrow down to fixMaterial, which changes the
 * material itself. The BundlesManager part offers this as editor actions, at once, after a delay,
 * or once a scene has loaded.
 */
namespace Pellan.Game;

/// <summary>Gives materials the game's own shader of the same name, for scenes that were made with other shaders.</summary>
public static class BundlesMaterialsFixer
{
    public static void fixMaterial(Material material)
    {
        if (!material || !material.Shader) return;
        // Read before the swap and written back after it, so the material keeps its place in the
        // drawing order whatever the new shader brings along.
        int queue = material.RenderQueue;
        material.Shader = Resources.Get<Shader>(material.Shader.Name);
        material.RenderQueue = queue;
    }

    public static void fixMaterials(IEnumerable<Material> materials)
    {
        foreach (var material in materials) fixMaterial(material);
    }

    public static void fixRenderers(IEnumerable<Renderer> renderers) => fixMaterials(renderers.SelectMany(x => x.Materials));

    /// <summary>
    /// Inactive objects are included, so those switched on later are already done.
    /// </summary>
    public static void fixMaterialsFromObject(params IEnumerable<SceneObject> objects) =>
        fixRenderers(objects.SelectMany(x => x.GetAllBelow<Renderer>(inactive: true)));

    public static void fixSceneMaterials(Scene scene)
    {
        // A null scene also lands in the warning, hence the null check on its name.
        if (scene is { Loaded: true }) fixMaterialsFromObject(scene.Roots);
        else Log.Warning($"BundlesMaterialsFixer: given Invalid scene {scene?.Name} ....");
    }

    public static void fixCurrentSkyboxMaterial() => fixMaterial(Sky.Current.Material);

    public static void fixAllSceneMaterials()
    {
        fixCurrentSkyboxMaterial();
        fixRenderers(World.All<Renderer>());
    }
}

// The same as actions for authors.
public sealed partial class BundlesManager
{
    [EditorAction] public void freloadMaterials() => BundlesMaterialsFixer.fixAllSceneMaterials();

    [EditorAction] public void freloadMaterials_delay(float f) => After(f, freloadMaterials);

    [EditorAction] public void fixSceneMaterialsAfterDelay_forEditor(string sceneName) => Run(fixOnceLoaded(sceneName));

    [EditorAction] public void fDisableAllLightmaps() => World.All<MeshRenderer>().ForEach(x => x.LightmapIndex = -1);

    static IEnumerator<Wait> fixOnceLoaded(string sceneName)
    {
        // Looks four times, half a second apart, and gives up silently after 2 seconds. The first
        // look that finds the scene loaded ends the loop.
        for (int look = 0; look < 4; look++)
        {
            yield return Wait.Seconds(0.5f);
            if (Scenes.Find(sceneName) is not { Loaded: true } scene) continue;
            BundlesMaterialsFixer.fixSceneMaterials(scene);
            break;
        }
    }
}
