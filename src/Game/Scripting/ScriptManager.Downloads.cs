namespace Pellan.Game;

// What scripts fetch from the web, kept by its address as long as the host lives.
public sealed partial class ScriptManager
{
    readonly Dictionary<string, ScriptDownload> downloads = [];

    /// <summary>Joins a download of this address that is still running; one that has ended is fetched anew.</summary>
    public ScriptDownload setupDownload(string url, ScriptDownloadType type)
    {
        if (downloads.TryGetValue(url, out var known) && known.isPending && known.type == type) return known;
        var download = downloads[url] = new ScriptDownload(url, type);
        Run(download.fetch(this));
        return download;
    }

    public string findDownloadedString(string url) => findDownloaded(url)?.textString;
    public Texture findDownloadedTexture(string url) => findDownloaded(url)?.texture;

    public Sprite findDownloadedSprite(string url)
    {
        var found = findDownloaded(url);
        return found != null && found.texture ? found.getOrAllocSprite() : null;
    }

    ScriptDownload findDownloaded(string url)
    {
        var found = downloads.GetValueOrDefault(url);
        if (found?.state == ScriptDownloadState.Success) return found;
        if (found == null) Log.Info($"findDownloaded: no such download {url}!");
        else Log.Info($"findDownloaded: this download {(found.isPending ? "is pending" : "has failed")} {url}!");
        return null;
    }
}
