using System.Numerics;

namespace Pellan.Game;

/// <summary>Flames for whatever burns.</summary>
public class FireTemplate : Published<FireTemplate>
{
    /// <summary>The fire that is copied.</summary>
    public SceneObject pfb;

    /// <summary>Null where the map has none.</summary>
    public static SceneObject instantiate() => Singleton && Singleton.pfb ? Singleton.pfb.Clone() : null;

    public static void instantiateAndParent(SceneObject parent, Vector3 offset, int scale)
    {
        var fire = instantiate();
        if (!fire) return;
        fire.SetParentLocal(parent);
        (fire.LocalPosition, fire.LocalScale) = (offset, new Vector3(scale));
        fire.SetActive(true);
    }
}
