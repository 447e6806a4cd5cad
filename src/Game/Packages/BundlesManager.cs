namespace Pellan.Game;

/// <summary>
/// Looks after maps and packages that are fetched from the content server.
/// This edition starts no fetch, so there is none.
/// </summary>
public static partial class BundlesManager
{
    /// <summary>Whether the scene is one of the downloaded maps and stands ready on the device.</summary>
    public static bool precacheMap(string sceneName)
    {
        Log.Info($"BundlesManager::precacheMap: called for {sceneName}!");
        Log.Info($"BundlesManager::precacheMap: didn't find {sceneName}!");
        return false;
    }
}
