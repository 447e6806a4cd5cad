namespace Pellan.Game;

/// <summary>Much of the interface is optional: what is absent is neither shown nor hidden.</summary>
public static class VisibilityExt
{
    public static void setVisibleSafe(this SceneObject o, bool visible)
    {
        if (o) o.SetActive(visible);
    }

    public static void setVisibleSafe(this Component c, bool visible)
    {
        if (c) c.Object.SetActive(visible);
    }
}
