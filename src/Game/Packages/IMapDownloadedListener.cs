namespace Pellan.Game;

/// <summary>Hears from the download window.</summary>
public interface IMapDownloadedListener
{
    /// <summary>Every package is stored.</summary>
    void onDownloadSuccess();

    /// <summary>The download gave up, or did not start.</summary>
    void onDownloadError(int retryIndex, string errorText, string urlName);

    /// <summary>The package of this number is about to be fetched.</summary>
    void onDownloadProgress(int whichDone, int totalDownloads, string currentTargetName);
}
