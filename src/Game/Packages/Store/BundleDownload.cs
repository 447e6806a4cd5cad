using System.Security.Cryptography;

namespace Pellan.Game;

/// <summary>One bundle on its way into the bundle folder. What lies there stays until the new file is whole and checked.</summary>
public sealed class BundleDownload
{
    const int MostBytes = 256 << 20;
    const float Patience = 3600;        // seconds; a server that falls silent is given up much sooner
    const string FileScheme = "file:///";

    public readonly string address;
    /// <summary>Null when there is nowhere to fetch it from, or nowhere to put it. The log says why.</summary>
    public readonly string file;

    public Download request { get; private set; }
    /// <summary>Of the last attempt; null when it went well.</summary>
    public string error { get; private set; }
    public string fileName => Path.GetFileName(file);

    /// <summary>An address, or a name on the content server.</summary>
    public BundleDownload(string target)
    {
        address = target.Contains("://") ? target : $"{Constants.serverPath}/{target}";
        try { file = BundlesManager.inBundleFolder(withoutLocalFolder(new Uri(address).LocalPath)); }
        catch (UriFormatException e) { Log.Error($"Somehow URL {address} was malforemd! Error: {e.Message}"); }
    }

    public void beginRequest(Component owner) => request = BundlesConfig.fetch(owner, address, Patience, MostBytes);

    /// <summary>Once the request is done. The slow part happens on another thread.</summary>
    public IEnumerator<Wait> checkAndStore()
    {
        error = request.Error ?? (request.Bytes.Length == 0 ? "the answer is empty" : null);
        if (error != null) yield break;
        string listed = BundlesManager.Singleton.findChecksum(file);
        if (listed == null && !BundlesConfig.isOwnServer(request.Address))
        {
            error = "the list gives no checksum";
            yield break;
        }
        bool done = false;
        Background.Run(() => Task.FromResult(store(request.Bytes, listed)), fault => (error, done) = (fault, true));
        yield return Wait.Until(() => done);
    }

    string store(byte[] bytes, string listed)
    {
        if (listed != null && !BundlesManager.isSameChecksum(listed, Convert.ToHexString(MD5.HashData(bytes)))) return "wrong checksum";
        try { Storage.Replace(file, bytes); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return e.Message; }
        return null;
    }

    /// <summary>The authors' folder stands for the server, so it is no part of a bundle's name.</summary>
    static string withoutLocalFolder(string path)
    {
        string folder = BundlesConfig.debug_local_path;
        path = path.Replace('\\', '/').TrimStart('/');
        if (folder.StartsWith(FileScheme, StringComparison.Ordinal)) folder = Uri.UnescapeDataString(folder[FileScheme.Length..]);
        return path.StartsWith(folder, StringComparison.Ordinal) ? path[folder.Length..] : path;
    }
}
