/*
 * Sets an object's layer and, on request, recurses through the children to cover the whole tree.
 */
namespace Pellan.Game;

public static class SceneObjectExtension
{
    public static void SetLayer(this SceneObject o, int layer, bool includeChildren)
    {
        o.Layer = layer;
        if (!includeChildren) return;
        foreach (var child in o.Children) child.SetLayer(layer, true);
    }
}
