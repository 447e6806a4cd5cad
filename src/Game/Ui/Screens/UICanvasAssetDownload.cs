namespace Pellan.Game;

public enum DownloadStateForGUI { Off, Downloading, Done }

/// <summary>The window that fetches bundles one after the other, shows how far it is, and tries again when one fails.</summary>
public class UICanvasAssetDownload : Published<UICanvasAssetDownload>
{
    const int MostRetries = 10, QuickRetries = 3, FramesToRead = 10;
    const float QuickWait = 0.5f, SlowWait = 2;         // seconds

    static IMapDownloadedListener list;

    public Text txtInfo;
    public Text txtProgress;
    public Text txtPac;
    /// <summary>The close button, hidden while the window works.</summary>
    public SceneObject close;

    List<string> targets;
    bool bWorking;
    DownloadStateForGUI stateForGui;
    Download www;
    int currrentTargetIndex, retryCount;

    public override void OnCreate()
    {
        base.OnCreate();
        Object.SetActive(false);
    }

    public override void OnFrame()
    {
        if (www == null) return;
        if (www.Error == null) txtProgress.Value = $"{MathF.Ceiling(www.Progress * 100)}%";
        UIFirstScreenProgressPercent.setProgressMessageSafe(www.Error == null ? txtProgress.Value : "Error");
    }

    public static void beginDownloadMap(string curMap, IMapDownloadedListener liste) =>
        beginDownloadMap(BundlesManager.Singleton.findMap_any(curMap), liste);

    public static void beginDownloadMap(MapWrapper curMap, IMapDownloadedListener liste)
    {
        if (curMap != null) beginDownload([.. curMap.getOwnBundles().Select(x => x.name)], "DOWNLOADING NEW MAP...\n PLEASE WAIT.", liste);
        else
        {
            Log.Error("beginDownloadMap: Null map given");
            liste?.onDownloadError(-1, "Null map given", "Generic Error");
        }
    }

    /// <summary>Ask <see cref="isBusy"/> first: a running download would go on with these packages.</summary>
    public static void beginDownload(List<string> packages, string desc, IMapDownloadedListener liste)
    {
        if (packages is not { Count: > 0 } || !Singleton) return;
        Singleton.Object.SetActive(true);
        Singleton.setDesc(desc);
        Singleton.targets = packages;
        Singleton.startCoro();
        list = liste;
    }

    public static bool isBusy() => Singleton && Singleton.Object.ActiveSelf;

    public static float getDownloadProgressSafe() => !Singleton ? 0 : Singleton.stateForGui switch
    {
        DownloadStateForGUI.Done => 1,
        DownloadStateForGUI.Downloading => Singleton.www.Progress,
        _ => 0,
    };

    public static void hideNowSafe() => Singleton.setVisibleSafe(false);

    [Operation] public void onClose() => Object.SetActive(false);

    public void setDesc(string desc) => txtInfo.Value = string.IsNullOrEmpty(desc) ? "PREPARING GAME...\n PLEASE WAIT." : desc;

    public void startCoro()
    {
        if (bWorking)
        {
            Log.Error("UICanvasAssetDownload: already working!");
            return;
        }
        bWorking = true;
        close.SetActive(false);
        Run(fetchAll());
    }

    public void refreshPackageIndxex() =>
        txtPac.Value = $"Package {currrentTargetIndex} of {targets.Count}" + (retryCount > 0 ? $" (retry {retryCount})" : "");

    IEnumerator<Wait> fetchAll()
    {
        Log.Info($"UICanvasAssetDownload: there are {targets.Count} targets.");
        txtProgress.Value = "Starting...";
        yield return Wait.NextFrame;
        (currrentTargetIndex, retryCount) = (0, 0);
        while (currrentTargetIndex < targets.Count)
        {
            refreshPackageIndxex();
            list?.onDownloadProgress(currrentTargetIndex, targets.Count, targets[currrentTargetIndex]);
            var bundle = new BundleDownload(targets[currrentTargetIndex]);
            if (bundle.file != null) yield return Wait.End(Run(attempt(bundle)));
            if (bundle.file != null && retryCount <= MostRetries) continue;
            giveUp(bundle.error ?? "no address of a bundle", bundle.address);
            yield break;
        }
        yield return Wait.End(Run(finish()));
    }

    IEnumerator<Wait> attempt(BundleDownload bundle)
    {
        Log.Info($"Start fetching resource: {bundle.fileName} from URL: {bundle.address}");
        yield return Wait.NextFrame;
        bundle.beginRequest(this);
        (www, stateForGui) = (bundle.request, DownloadStateForGUI.Downloading);
        yield return Wait.Until(() => www.Done);
        stateForGui = DownloadStateForGUI.Done;
        yield return Wait.End(Run(bundle.checkAndStore()));
        www = null;
        if (bundle.error == null)
        {
            UIFirstScreenErrorMessage.setErrorMessageSafe("Downloading...", FirstErrorKind.Information);
            Log.Info($"ZIP saved to: {bundle.file}");
            (currrentTargetIndex, retryCount) = (currrentTargetIndex + 1, 0);
            yield break;
        }
        string warning = $"WARNING[retry {retryCount}] {bundle.error} for {bundle.fileName}";
        UIFirstScreenErrorMessage.setErrorMessageSafe(warning, FirstErrorKind.Warning);
        Log.Info($"Error is {bundle.error} for {bundle.address}");
        UIFirstScreenProgressPercent.setProgressMessageSafe("Error");
        if (++retryCount <= MostRetries) yield return Wait.RealSeconds(retryCount <= QuickRetries ? QuickWait : SlowWait);
    }

    void giveUp(string error, string address)
    {
        (txtPac.Value, txtProgress.Value) = ("Failed.", "Try again later.");
        close.SetActive(true);
        list?.onDownloadError(retryCount, error, address);
        bWorking = false;
    }

    IEnumerator<Wait> finish()
    {
        (txtProgress.Value, txtPac.Value) = ("100%", "...Finalizing download...");
        yield return Wait.Frames(FramesToRead);
        yield return Wait.End(Run(BundlesManager.Singleton.checkForRequiredUpdatesAndRefreshDataFromNet_coro(true)));
        yield return Wait.Frames(FramesToRead);
        txtPac.Value = "All packages ready.";
        close.SetActive(true);
        yield return Wait.Frames(FramesToRead);
        list?.onDownloadSuccess();
        bWorking = false;
    }
}
