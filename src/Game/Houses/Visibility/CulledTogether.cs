namespace Pellan.Game;

/// <summary>Meshes and lamps that leave the picture together. Their objects stay as they are: solid, and there for everybody.</summary>
public sealed class CulledTogether
{
    readonly List<Renderer> renderers = [];
    readonly List<Light> lights = [];
    bool bShown = true;

    /// <summary>An object and all below it, but for furniture further down: that goes with its room.</summary>
    public void add(SceneObject o)
    {
        renderers.AddRange(o.Components.OfType<Renderer>());
        lights.AddRange(o.Components.OfType<Light>());
        foreach (var child in o.Children)
            if (!child.Get<FurnitureRoomIndex>()) add(child);
    }

    public void show(bool visible)
    {
        if (visible == bShown) return;
        bShown = visible;
        foreach (var renderer in renderers)
            if (renderer) renderer.Culled = !visible;
        foreach (var light in lights)
            if (light) light.Culled = !visible;
    }
}
