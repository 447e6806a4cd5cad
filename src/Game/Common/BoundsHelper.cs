namespace Pellan.Game;

public static class BoundsHelper
{
    static readonly List<Renderer> renderers = [];

    /// <summary>The box in the world around all that an object shows; empty at the origin when it shows nothing.</summary>
    public static Bounds GetBounds(SceneObject o)
    {
        renderers.Clear();
        o.GetAllBelow(renderers, inactive: false);
        var bounds = Bounds.Empty;
        foreach (var renderer in renderers)
            if (renderer.Enabled) bounds = bounds.With(renderer.Bounds);
        return bounds.IsEmpty ? default : bounds;
    }
}
