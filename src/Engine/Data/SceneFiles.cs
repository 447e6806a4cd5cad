namespace Pellan.Engine;

/// <summary>Scenes as text files: which there are, and how their objects are made.</summary>
public static partial class SceneFiles
{
    public static bool Exists(string scene) => false;

    /// <summary>The scene's root objects, complete and with resolved references, but not placed anywhere yet.</summary>
    internal static List<SceneObject> Build(string scene) => [];

    /// <summary>Takes over sky and fog from the scene's head, if it has them.</summary>
    internal static void ApplyHead(Scene scene) { }
}
