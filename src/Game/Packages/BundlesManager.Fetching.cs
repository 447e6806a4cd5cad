/*
 * Brings the content list from the server or the cache and has the bundles fetched that it wants
 * at the start. downloadMapsList repeats fetchList until there is a text and passes it to
 * parseMapsSettings; tryToLoadDefaultSettingsFromMemory goes there directly with the cached copy.
 * The reading completes the addresses, marks outdated entries and gives the wanted bundles to the
 * download window, which reports back through the onDownload methods. These coroutines share
 * state: bParsingMapSettingsNow makes one reading wait for another, and bOfflineMode tells where
 * the list came from.
 */
namespace Pellan.Game;

// From the request for the list to the moment when all that is wanted at the start lies on the device.
public sealed partial class BundlesManager : IMapDownloadedListener
{
    /// <summary>
    /// The list may have at most 4 &lt;&lt; 20 = 4,194,304 bytes. Attempts count from 0, so 0 and 1
    /// use the first address, and 2 to 4 the server.
    /// </summary>
    const int Attempts = 5, FallbackAttempt = 2, LongestList = 4 << 20;
    const float RetryDelay = 0.5f, PatienceWithCache = 4, PatienceWithoutCache = 120;       // seconds

    /// <summary>For developers: tells when each stage is reached; stops after the reading of the list.</summary>
    public static bool bPrintTimeMarkers, bSpecialMode_DoItInOneFrame;

    /// <summary>Who waits for the start.</summary>
    [NotStored] public BundlesInitEvents initEvents;
    [NotStored] public bool bParsingMapSettingsNow;

    /// <summary>The list is the copy on the device, not the server's.</summary>
    public static bool bOfflineMode { get; set; }

    /// <summary>This edition asks no server: whoever waits for the list hears that none comes.</summary>
    public void tryToGetMapsListAgain(BundlesInitEvents eve) => eve?.onFirstRequestGaveUp();

    /// <summary>Without server and cache it tries for ever.</summary>
    public IEnumerator<Wait> downloadMapsList()
    {
        markTime("asking for the list");
        string list = "";
        while (true)
        {
            // A coroutine cannot return a value, so fetchList hands its text over through the
            // callback before it ends.
            yield return Wait.End(Run(fetchList(text => list = text)));
            if (list != "") break;
            yield return Wait.RealSeconds(RetryDelay);
        }
        yield return Wait.End(Run(parseMapsSettings(list)));
    }

    public void tryToLoadDefaultSettingsFromMemory()
    {
        // Maps that are already known are kept, and the cache is not read again.
        if (allAvailableMaps.Count > 0) return;
        bOfflineMode = true;
        string list = loadXMLFromCache();
        Log.Info($"[BundlesManager] Cache len is {list.Length} chars.");
        Run(parseMapsSettings(list));
    }

    /// <summary>Reads the list and sees to it that what it wants at the start is fetched.</summary>
    public IEnumerator<Wait> parseMapsSettings(string xmlText)
    {
        while (bParsingMapSettingsNow) yield return Wait.NextFrame;
        bParsingMapSettingsNow = true;
        markTime("reading the list");
        // A list without maps is still a valid one, as it may declare packages; any other failure
        // ends the reading here.
        if (parseMapSettingsInternal(xmlText) is not (ParseMapSettingsResult.Ok or ParseMapSettingsResult.ThereWere0Maps)) yield break;
        // The wanted names serve as download addresses further down, so relative ones need their
        // folder before that.
        completeAddresses();
        if (bSpecialMode_DoItInOneFrame) yield break;
        yield return Wait.End(Run(checkForRequiredUpdatesAndRefreshDataFromNet_coro(false)));
        markTime("updates are known");

        // The check has to be over by now, because the choice depends on bRequiresUpdate.
        var wanted = listWantedBundles();
        initEvents?.onFirstRequestOk(wanted.Count);
        Log.Info($"[BundlesManager] There are {wanted.Count} downloads.");
        // With nothing to fetch, the steps of onDownloadSuccess are taken here, as no window will
        // call it. Packages run by themselves only during the game's start.
        if (wanted.Count == 0)
        {
            if (isDuringGameStart()) startAutoRunPackages();
            callMainXMLReadyIfInMenu();
        }
        else if (!isDuringGameStart()) resetBundlesManagerAndGoToMainMenu();        // open bundles cannot be exchanged
        else
        {
            while (UICanvasAssetDownload.isBusy()) yield return Wait.NextFrame;
            // The download is not waited for: its end arrives at onDownloadSuccess or
            // onDownloadError.
            UICanvasAssetDownload.beginDownload(wanted.ConvertAll(redirectToLocalFolder), null, this);
        }
        bParsingMapSettingsNow = false;
    }

    /// <summary>Marks the entries whose bundles on the device differ from those of the list.</summary>
    public IEnumerator<Wait> checkForRequiredUpdatesAndRefreshDataFromNet_coro(bool bFastMode)
    {
        double began = Time.Real;
        int checks = 0;
        foreach (var entry in getEntries())
        {
            // The mark of an earlier check must go, since the loop below can only set it.
            entry.bRequiresUpdate = false;
            foreach (var (name, md5) in entry.getBundles())
            {
                checks++;
                string file = fileOf(name);
                // A missing bundle is no update; listWantedBundles finds such entries through
                // hasPresentPackages.
                if (!File.Exists(file)) continue;
                // Null means that the comparison is still running. It is done in the background,
                // and the coroutine waits frame by frame for the answer.
                bool? differs = null;
                Background.Run(() => Task.FromResult(differsFromChecksum(file, md5)), x => differs = x);
                yield return Wait.Until(() => differs != null);
                // One differing bundle is enough to mark the whole entry, and a later one that
                // matches does not take the mark back.
                entry.bRequiresUpdate |= differs.Value;
            }
            // Resting a frame after each entry spreads the work; the fast mode leaves this out.
            if (!bFastMode) yield return Wait.NextFrame;
        }
        if (UICampagain.Singleton) UICampagain.Singleton.refreshMapAvailability();
        yield return Wait.NextFrame;
        int stale = getEntries().Count(x => x.bRequiresUpdate);
        Log.Info($"[BundlesManager] The update check took {Time.Real - began:0.00} s for {checks} checks; {stale} require an update.");
    }

    public void onDownloadSuccess()
    {
        markTime("all is downloaded");
        startAutoRunPackages();
        callMainXMLReadyIfInMenu();
    }

    /// <summary>The window has told the player.</summary>
    public void onDownloadError(int retryIndex, string errorText, string urlName) { }

    public void onDownloadProgress(int whichDone, int totalDownloads, string currentTargetName) =>
        initEvents?.onDownloadProgress(whichDone, totalDownloads, currentTargetName);

    public static bool isInMenu() => !MapDef.Singleton && UIMainMenu.Singleton;

    public static bool isDuringGameStart()
    {
        bool starting = MainMenuLoader.Singleton;
        Log.Info($"BundlesManager::isDuringGameStart: bIsDuringGameStart is {starting}");
        return starting;
    }

    /// <summary>
    /// Full addresses, http and https alike, stay as they are, and so does an empty one, so that a
    /// missing package does not turn into the bare folder.
    /// </summary>
    public static string preppendPathIfNeeded(string s, string pathToPreppend) =>
        string.IsNullOrEmpty(s) || s.StartsWith("http", StringComparison.Ordinal) ? s : pathToPreppend + s;

    /// <summary>One round of attempts. Hands over the server's text, or else the cached one, which may be empty.</summary>
    IEnumerator<Wait> fetchList(Action<string> take)
    {
        string server = $"{Constants.serverPath}/{Constants.maps_file}";
        string first = BundlesConfig.bDownloadFromLocalFileSystem ? BundlesConfig.debug_local_path + Constants.maps_file : server;
        Log.Info($"Using URL {first}");
        yield return Wait.NextFrame;
        // Ten characters or fewer count as no cache. With a usable copy each attempt gets 4
        // seconds, as there is something to fall back on; without one it gets 120.
        float patience = loadXMLFromCache().Length > 10 ? PatienceWithCache : PatienceWithoutCache;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            Log.Info($"Will do ttry {attempt} of {Attempts}");
            // When authors use a local folder, the last three attempts still turn to the server;
            // otherwise both addresses are the same.
            var request = BundlesConfig.fetch(this, attempt < FallbackAttempt ? first : server, patience, LongestList);
            while (!request.Done)
            {
                UIFirstScreenProgressPercent.setProgressMessageSafe($"Maps: {request.Progress:0.00}");
                yield return Wait.NextFrame;
            }
            // After a failed request the next attempt follows without a pause; only a malformed
            // answer is followed by half a second's wait.
            if (request.Error != null) initEvents?.onFirstRequestFailed(attempt);
            else if (!isXMLWellFormed(request.Text))
            {
                Log.Error($"XML has been downloaded but it's not well formed, it's lenght is {request.Text.Length}!");
                yield return Wait.RealSeconds(RetryDelay);
            }
            else
            {
                string fetched = fixXMLString(request.Text);
                // Only a text that passed the check gets here, so a broken answer does not replace
                // a good copy on the device.
                saveXMLToCache(fetched);
                bOfflineMode = false;
                take(fetched);
                yield break;
            }
        }
        // All five attempts have failed. If the cache is empty too, downloadMapsList starts
        // another round.
        bOfflineMode = true;
        string cached = loadXMLFromCache();
        Log.Info($"[BundlesManager] was forced to use disk cache, loaded {cached.Length} bytes from disk path {getMapsXMLCachePath()}");
        take(cached);
    }

    void completeAddresses()
    {
        string folder = $"{Constants.serverPath}/{CurrentProjectName.xmlName}/";
        foreach (var map in allAvailableMaps)
        {
            map.package_lighting = preppendPathIfNeeded(map.package_lighting, folder);
            map.package_map = preppendPathIfNeeded(map.package_map, folder);
        }
        foreach (var pack in allAvailablePacks) pack.package = preppendPathIfNeeded(pack.package, folder);
    }

    List<string> listWantedBundles()
    {
        // Two separate reasons, as && binds tighter than ||: the entry is to be loaded at the
        // start and is not all there, or it is to be kept up to date and the check has marked it.
        static bool isWanted(PackageBase x) =>
            x.hasAutoDownloadOnStart() && !x.hasPresentPackages() || x.hasAutoUpdateOnStart() && x.bRequiresUpdate;

        var ofMaps = allAvailableMaps.Where(isWanted).SelectMany(x => x.getOwnBundles());
        var ofPackages = allAvailablePacks.Where(isWanted).SelectMany(x => x.getBundles());
        return [.. ofMaps.Concat(ofPackages).Select(x => x.name)];
    }

    /// <summary>
    /// Only addresses below the server's path are changed. The rest keeps its leading slash,
    /// although the local path ends in one; BundlesConfig.fetch trims it when reading from a
    /// folder.
    /// </summary>
    static string redirectToLocalFolder(string address) =>
        BundlesConfig.bDownloadFromLocalFileSystem && address.StartsWith(Constants.serverPath + "/", StringComparison.Ordinal)
            ? BundlesConfig.debug_local_path + address[Constants.serverPath.Length..]
            : address;

    static void markTime(string stage)
    {
        // Written at error level although nothing has failed.
        if (bPrintTimeMarkers) Log.Error($"[{Time.FrameCount},{Time.Real}] TimeMarker - {stage}");
    }
}
