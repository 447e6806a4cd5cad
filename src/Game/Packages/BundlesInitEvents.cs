namespace Pellan.Game;

/// <summary>Hears how the first look at the content server goes.</summary>
public interface BundlesInitEvents
{
    void onFirstRequestFailed(int attempt);
    void onFirstRequestGaveUp();
    void onFirstRequestOk(int remainingToDownloadOrUpdate);
    void onEverythingReady();
    void onDownloadProgress(int whichDone, int totalDownloads, string currentTargetName);
}
