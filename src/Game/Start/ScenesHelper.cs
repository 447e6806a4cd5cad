namespace Pellan.Game;

public static class ScenesHelper
{
    /// <summary>Whether the build holds the scene, by its own name or as an interior.</summary>
    public static bool isSceneKnown(string s) => SceneFiles.Exists(s) || SceneFiles.Exists("Additive_" + s);
}
