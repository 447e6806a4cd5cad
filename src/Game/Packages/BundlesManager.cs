namespace Pellan.Game;

/// <summary>
/// Looks after maps and packages from the content server: the list of them, their files on the device, and those that are open.
/// It comes when first asked for and outlives all scenes. Nothing in this edition fetches the list, so it stays empty.
/// </summary>
public sealed partial class BundlesManager : Component
{
    static BundlesManager sing;

    [NotStored] public List<MapWrapper> allAvailableMaps = [];
    [NotStored] public List<PackageWrapper> allAvailablePacks = [];
    [NotStored] public List<EventHandlerWrapper> allAvailableHandlers = [];
    [NotStored] public MapWrapper baseMap;

    public static BundlesManager Singleton
    {
        get
        {
            ensureExists();
            return sing;
        }
    }

    public static void ensureExists()
    {
        if (sing) return;
        sing = new SceneObject("BundlesManager").Add<BundlesManager>();
        Scenes.Keep(sing.Object);
    }

    public override void OnDestroy() => loaded.ForEach(x => x.close());

    /// <summary>Frees all that the bundles brought. The next manager begins with empty lists.</summary>
    public static void resetBundlesManagerInternal()
    {
        if (sing) DestroyNow(sing.Object);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
    }

    public static void resetBundlesManagerAndGoToMainMenu()
    {
        resetBundlesManagerInternal();
        Scenes.Load("MainMenu");
    }

    // Questions to the list. A map is downloaded, or bought, when its bundles are on the device.

    public MapWrapper findMap_any(string s) => allAvailableMaps.Find(x => x.isMap(s));
    public MapWrapper findMap_onlyDownloaded(string s) => allAvailableMaps.Find(x => x.isMap(s) && x.hasPresentPackages());
    public MapWrapper findFirstMap_StartsWith(string s) => allAvailableMaps.Find(x => x.isMap_StartsWith(s) && x.hasPresentPackages());
    public MapWrapper getBaseMapSafe() => baseMap;
    public bool hasMapAvailable(string s) => findMap_any(s) != null;
    public bool hasMapBought(string s) => findMap_onlyDownloaded(s) != null;
    public int countBoughtMaps() => allAvailableMaps.Count(x => hasMapBought(x.sceneName));
    public bool requiresUpdate(string s) => findMap_onlyDownloaded(s)?.bRequiresUpdate == true;
    public bool hasMapDisabledNamingAndSaving(string s) => findMap_onlyDownloaded(s)?.isDisabledGameNamingAndSaving() == true;
    public bool isMapDisabledForRandomGame(string s) => findMap_any(s)?.isDisableForRandomGame() == true;
    public PackageWrapper findPackageByAlias(string reqName) => allAvailablePacks.Find(x => x.hasAlias(reqName));
    public static bool hasPackageDownloaded(PackageBase m) => m.hasPresentPackages();

    public PackageWrapper findPackage_forModuleScene(string s) =>
        allAvailablePacks.Find(x => x.hasModuleScene(s) && x.hasPresentPackages());

    /// <summary>Leaves both numbers alone for a map that is not listed.</summary>
    public void tryToGetMaxEnemiesCount(string requestedMapName, ref int maxEnemiesTeamA, ref int maxEnemiesTeamB)
    {
        if (allAvailableMaps.FindLast(x => x.isMap(requestedMapName)) is { } map)
            (maxEnemiesTeamA, maxEnemiesTeamB) = (map.getMaxEnemiesTeamA(), map.getMaxEnemiesTeamB());
    }

    /// <summary>What the list gives as checksum of the bundle that is stored in this file. Null when it gives none.</summary>
    public string findChecksum(string file) =>
        getEntries().SelectMany(x => x.getBundles()).FirstOrDefault(x => !string.IsNullOrEmpty(x.md5) && fileOf(x.name) == file).md5;

    public bool startMapUpdateIfRequired(string s)
    {
        if (!requiresUpdate(s)) return false;
        UICanvasAssetDownload.beginDownloadMap(findMap_onlyDownloaded(s), null);
        return true;
    }

    public void removeAllMaps()
    {
        foreach (var (name, _) in allAvailableMaps.SelectMany(x => x.getOwnBundles())) deleteBundle(name);
    }

    public void removeAllPackages()
    {
        foreach (var (name, _) in allAvailablePacks.SelectMany(x => x.getBundles())) deleteBundle(name);
    }

    IEnumerable<PackageBase> getEntries() => [.. allAvailableMaps, .. allAvailablePacks];
}
