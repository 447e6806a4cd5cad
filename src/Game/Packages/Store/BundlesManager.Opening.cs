/*
 * Turns bundle names into open bundles and keeps these in one list, so that a second request gets
 * the same wrapper back. registerBundle is the way in for everything here: scripts reach it
 * through readFromArchive, maps through precacheMap or its spread-out twin, package scenes through
 * precachePackageScene. Preparing a map opens its lighting first, then its scenes, and at the end
 * writes the scene's real name into the MapWrapper. Failures come back as null or an early return,
 * not as exceptions about damaged data.
 */
namespace Pellan.Game;

// Bundles are opened once and stay open until the manager is reset. A damaged one counts as missing.
public sealed partial class BundlesManager
{
    /// <summary>
    /// Holds only bundles that opened without an error, at most one for each sanitised name.
    /// </summary>
    readonly List<BundleWrapper> loaded = [];

    /// <summary>Null when it is not on the device.</summary>
    public BundleWrapper registerBundle(string bundleName)
    {
        if (string.IsNullOrEmpty(bundleName)) return null;
        if (findLoaded(bundleName) is { } known) return known;
        // The sanitised name is the key in the list, so an address and a plain name for the same
        // bundle meet in one wrapper.
        var opened = new BundleWrapper(sanitizeBundleName(bundleName));
        if (constructBundleZipPath(opened.path) is not { } file || Storage.Read(file) is not { } bytes) return null;
        try
        {
            // A script archive is the whole file. Assets lie one level deeper, as an entry without
            // the platform prefix: "maps/andr_town.zip" must contain "town".
            if (isClassFileName(opened.path)) opened.zf = new ScriptArchive(bytes);
            else opened.bundle = new AssetArchive(new Zip(bytes).Read(getIndependentPath(opened.path)));
        }
        catch (InvalidDataException e)
        {
            Log.Error($"The bundle {opened.path} cannot be opened: {e.Message}");
            return null;
        }
        // Reached only on success, so a missing or damaged bundle is looked for on disk again at
        // the next call.
        loaded.Add(opened);
        return opened;
    }

    public AssetArchive registerBundle_Vexa(string bundleName) => registerBundle(bundleName)?.bundle;

    public AssetArchive findLoadedBundle(string bundleName) => findLoaded(bundleName)?.bundle;

    /// <summary>A script archive cannot be read again afterwards.</summary>
    public void freeZipFile(string bundleName) => findLoaded(bundleName)?.zf = null;

    /// <summary>A script out of an archive: "ARCHIVE.class/ENTRY". Empty when there is none.</summary>
    public string readAllText(string fileName, bool bPrintOpenFailed) =>
        readFromArchive(fileName, bPrintOpenFailed, (archive, entry) => archive.read(entry)) ?? "";

    /// <summary>
    /// Whatever follows ".class" in the name is ignored. Null, not an empty list, when the archive
    /// cannot be had.
    /// </summary>
    public List<string> listFilesInArchive(string fileName) => readFromArchive(fileName, true, (archive, _) => archive.entries);

    /// <summary>Opens the bundles of a downloaded map, so that its scene can be loaded. Null for all other scenes.</summary>
    public MapWrapper precacheMap(string s)
    {
        Log.Info($"BundlesManager::precacheMap: called for {s}!");
        var map = findMap_onlyDownloaded(s);
        if (map == null) Log.Info($"BundlesManager::precacheMap: didn't find {s}!");
        else precacheMap(map);
        return map;
    }

    public void precacheMap(MapWrapper m)
    {
        // The order matters: built-in scenes need no bundle, and a map whose named lighting cannot
        // be opened is given up before its scenes are touched. realSceneNameForVexa then keeps its
        // old value.
        if (!beginPrecache(m) || !tryOpenLighting(m, out var lighting) || registerBundle_Vexa(m.package_map) is not { } scenes) return;
        lighting?.LoadAll();
        endPrecache(m, scenes);
    }

    /// <summary>The same, spread over frames.</summary>
    public IEnumerator<Wait> precacheMapAsync(MapWrapper m)
    {
        if (!beginPrecache(m)) yield break;
        yield return Wait.NextFrame;
        if (!tryOpenLighting(m, out var lighting)) yield break;
        yield return Wait.NextFrame;
        if (registerBundle_Vexa(m.package_map) is not { } scenes) yield break;
        yield return Wait.NextFrame;
        // The scene name is set only after the lighting has loaded in full, so a caller must let
        // this run to its end before using it.
        if (lighting != null) yield return Wait.End(Run(lighting.LoadAllInSteps()));
        endPrecache(m, scenes);
    }

    /// <summary>
    /// The two prefixes count as built in without a lookup. Other names do so if one of their
    /// spellings is found in a folder source.
    /// </summary>
    public static bool isMapSceneBuiltInIntoVexa_IgnoreBundles(string s) =>
        s.StartsWith("DoubleIsland-", StringComparison.Ordinal) || s.StartsWith("RandomIsland-", StringComparison.Ordinal)
        || Array.Exists(MapWrapper.spellingsOf(s), x => Content.Find("scenes", x)?.Source is FolderSource);

    public void precachePackageScene(string s)
    {
        if (findPackage_forModuleScene(s) is { } package) precachePackageScene(package);
    }

    public void precachePackageScene(PackageWrapper package) => registerBundle(package.package);

    BundleWrapper findLoaded(string bundleName)
    {
        // Expects a name that is not null, since sanitising takes it apart.
        string path = sanitizeBundleName(bundleName);
        return loaded.Find(x => x.path == path);
    }

    T readFromArchive<T>(string fileName, bool bPrintOpenFailed, Func<ScriptArchive, string, T> read) where T : class
    {
        fileName = fileName.Replace("$XMLNAME$", CurrentProjectName.xmlName);
        // "maps.class/start" gives the archive "maps.class" and the entry "/start";
        // ScriptArchive.read drops the slash. A name without ".class" ends here, with no warning.
        if (!ScriptArchive.trySplit(fileName, out string name, out string entry)) return null;
        var archive = registerBundle(name);
        // zf is null for an archive that freeZipFile has let go, although its wrapper is still in
        // the list. That ends like a missing entry.
        var found = archive?.zf == null ? null : read(archive.zf, entry);
        if (found != null || !bPrintOpenFailed) return found;
        string reason = archive == null ? $"because there is no bundle {name}" : $"from bundle {archive.path}";
        Log.Warning($"BundlesManager::readAllText: failed to open {fileName} {reason}");
        return null;
    }

    /// <summary>False when the game has the scene itself.</summary>
    static bool beginPrecache(MapWrapper m)
    {
        Log.Info($"BundlesManager::precacheMap: caching {m.sceneName}!");
        if (!isMapSceneBuiltInIntoVexa_IgnoreBundles(m.sceneName)) return true;
        Log.Info("BundlesManager::precacheMap: determined that this map is already in build settings!");
        return false;
    }

    /// <summary>A map need not have such a bundle.</summary>
    bool tryOpenLighting(MapWrapper m, out AssetArchive lighting) =>
        (lighting = registerBundle_Vexa(m.package_lighting)) != null || string.IsNullOrEmpty(m.package_lighting);

    static void endPrecache(MapWrapper m, AssetArchive scenes)
    {
        // Takes the first scene of the bundle, or null if it has none.
        m.realSceneNameForVexa = scenes.SceneNames.FirstOrDefault();
        Log.Info($"BundlesManager::precacheMap: loaded {m.sceneName} from bundle, scene name: {m.realSceneNameForVexa}!");
    }
}
