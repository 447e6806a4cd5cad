/*
 * Puts up the loading screen and adds the download module on creation, then loads the menu in its
 * first frame. The download callbacks write their progress to that loading screen, and
 * onEverythingReady goes to the menu by the same doScenesLoad.
 */
namespace Pellan.Game;

/// <summary>Carries the game from its first scene to the menu.</summary>
public class MainMenuLoader : Published<MainMenuLoader>, BundlesInitEvents
{
    [NotStored] public string lastPreparedString = "";

    public override void OnCreate()
    {
        base.OnCreate();
        UICanvasLoadingScreen.loadLoadingScreenSceneIfNotPresent();
        string module = chooseDownloadModule(CurrentProjectModules.requiredMainMenuModules);
        Log.Info(module);
        Scenes.Add(module);
    }

    public override void OnFirstFrame() => doScenesLoad(CurrentProjectModules.requiredMainMenus);

    /// <summary>
    /// The last matching name wins, so the required modules yield Module_Download_Pellan. A list
    /// without a match, even an empty one, yields Module_Download_Caution.
    /// </summary>
    public static string chooseDownloadModule(string[] modules) =>
        modules.LastOrDefault(x => x.StartsWith("Module_Download_")) is { } own ? own : "Module_Download_Caution";

    /// <summary>A single menu takes the place of all scenes; several are added.</summary>
    public static void doScenesLoad(string[] menus)
    {
        if (menus.Length == 1) Scenes.Load(menus[0]);
        else foreach (string menu in menus) Scenes.Add(menu);
    }

    public void onFirstRequestFailed(int attempt)
    {
        // The first failure passes in silence; the player reads about it from attempt 2 on.
        if (attempt > 1) UICanvasLoadingScreen.setDownloadTextSafe($"Please ensure you have internet connection... {attempt}");
    }

    public void onFirstRequestGaveUp() { }
    public void onFirstRequestOk(int remainingToDownloadOrUpdate) { }
    public void onEverythingReady() => doScenesLoad(CurrentProjectModules.requiredMainMenus);

    public void onDownloadProgress(int whichDone, int totalDownloads, string currentTargetName)
    {
        lastPreparedString = $"Preparing... {whichDone}/{totalDownloads}";
        UICanvasLoadingScreen.setDownloadTextSafe(lastPreparedString);
    }
}
