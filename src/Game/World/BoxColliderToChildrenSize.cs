/*
 * Joins the renderer bounds of the direct children and writes them into the root's box collider,
 * adding one if needed; deeper descendants do not count.
 */
namespace Pellan.Game;

public static class BoxColliderToChildrenSize
{
    public static Bounds TransformBounds(SceneObject o, Bounds localBounds) => localBounds.Transformed(o.LocalToWorld);

    /// <summary>Puts one box around everything that stands directly below an object.</summary>
    public static void createOrFitBoxColliderToChildren(SceneObject root)
    {
        var around = Bounds.Empty;
        foreach (var child in root.Children)
        {
            var renderer = child.Get<Renderer>();
            if (renderer) around = around.With(renderer.Bounds);
        }
        // Without a single renderer the bounds are still empty, and default gives zero size.
        if (around.IsEmpty) around = default;
        var box = root.GetOrAdd<BoxCollider>();
        box.Center = around.Center - root.Position;
        box.Size = around.Size;
    }
}
