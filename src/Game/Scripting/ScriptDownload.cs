/*
 * Fetches one web address for a script and keeps the outcome. The script manager runs fetch, which
 * waits frame by frame for the download, lets take store the text or picture, and then sets the
 * state. Results are to be read once the state is Success.
 */
namespace Pellan.Game;

public enum ScriptDownloadType { NotSet, Sprite, Texture, String }
/// <summary>
/// Pending must stay first: a new download does not set its state and relies on the zero default.
/// </summary>
public enum ScriptDownloadState { Pending, Failed, Success }

/// <summary>A picture or text that a script fetches from the web. Its thread waits until this has ended.</summary>
public sealed class ScriptDownload(string url, ScriptDownloadType type) : IScriptDownload
{
    public string url { get; } = url;
    public ScriptDownloadType type { get; } = type;
    public ScriptDownloadState state { get; private set; }
    public Texture texture { get; private set; }
    public Sprite sprite { get; private set; }
    public string textString { get; private set; }

    public bool isPending => state == ScriptDownloadState.Pending;

    /// <summary>A new sprite of the whole picture.</summary>
    public Sprite getOrAllocSprite() => sprite = new Sprite(texture);

    internal IEnumerator<Wait> fetch(Component owner)
    {
        var download = Http.Get(owner, url, maxBytes: type == ScriptDownloadType.String ? ScriptLimits.TextCharacters : 16 << 20);
        while (!download.Done) yield return Wait.NextFrame;
        // Set last, after take has stored its result, so whoever sees Success finds the text or
        // picture in place.
        state = download.Error == null && take(download) ? ScriptDownloadState.Success : ScriptDownloadState.Failed;
    }

    bool take(Download download)
    {
        if (type == ScriptDownloadType.String) textString = download.Text;
        else
        {
            texture = download.ReadPicture(url);
            if (!texture) return false;
            if (type == ScriptDownloadType.Sprite) getOrAllocSprite();
        }
        return true;
    }
}
