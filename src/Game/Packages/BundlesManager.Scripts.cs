namespace Pellan.Game;

// The scripts that come with the list, its packages and its maps, and when they run.
public sealed partial class BundlesManager
{
    /// <summary>Runs the list's own handlers of the event.</summary>
    public void postGenericEvent(string action, SceneObject self, ScriptValue[] args, int argsOffset)
    {
        foreach (var entry in allAvailableHandlers)
            foreach (var handler in entry.handlers)
                if (handler.eventName == action) handler.runScript(self, args, argsOffset);
    }

    public void callMainXMLReadyIfInMenu()
    {
        if (!isInMenu()) return;
        Log.Error("onMainXMLReadyInMenu");
        postGenericEvent("onMainXMLReadyInMenu", null, null, 0);
    }

    public void startAutoRunPackages()
    {
        const string tag = "BundlesManager::startAutoRunPackages_internal:";
        Log.Info($"{tag} There are {allAvailablePacks.Count} allAvailablePacks.");
        foreach (var pack in allAvailablePacks.FindAll(x => x.hasAutoRunOnStart() && x.hasPresentPackages()))
        {
            Log.Info($"{tag} need to start {pack.getNameOrAlias()}");
            if (!string.IsNullOrEmpty(pack.scriptPath)) runScriptOf(pack);
        }
        Log.Info($"{tag} Packages have been started.");
        initEvents?.onEverythingReady();
        postGenericEvent("onPostStartAutoRunPackages", null, null, 0);
    }

    /// <summary>"OnMapStarted" in the scripts of a downloaded map: those in its lighting bundle, then the linked ones.</summary>
    public void runSceneStartScripts(string requestedMapName)
    {
        if (findMap_onlyDownloaded(requestedMapName) is not { } map)
        {
            Log.Info($"Map {requestedMapName} has no xml entry");
            return;
        }
        var texts = registerBundle_Vexa(map.package_lighting)?.LoadTexts();
        Log.Info(texts == null ? $"Map {map.sceneName} has no package for assets" : $"Map {map.sceneName} hhas {texts.Count} text assets");
        foreach (var text in texts ?? []) ScriptManager.Singleton.runScriptFileOn(null, text, "OnMapStarted");
        map.runLinkedScripts("OnMapStarted");
    }

    public bool isScriptDeploymentRequiredByCurrentProject(string dir) =>
        allAvailablePacks.Exists(x => x.single_class != null && lastPartOf(x.single_class) == lastPartOf(dir) + ScriptArchive.Ending);

    /// <summary>Its first step runs at once: the menu takes the place of this scene and its scripts before the next frame.</summary>
    void runScriptOf(PackageWrapper pack)
    {
        var host = ScriptManager.Singleton;
        if (registerBundle_Vexa(pack.package) is { } assets)
        {
            var text = assets.LoadText(ScriptManager.getFileName(pack.scriptPath));
            if (text) host.runScriptFileOn(null, text, ScriptManager.getFileFunction(pack.scriptPath))?.stepAtOnce();
            else if (pack.single_class == null) Log.Warning($"The package {pack.getNameOrAlias()} has no script {pack.scriptPath}");
        }
        if (registerBundle(pack.single_class) is { } scripts)
            host.runScriptFileOn(null, $"{scripts.path}/{pack.scriptPath}", null, false)?.stepAtOnce();
    }
}
