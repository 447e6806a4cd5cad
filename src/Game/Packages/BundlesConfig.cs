namespace Pellan.Game;

/// <summary>Where downloads come from. This edition has no server.</summary>
public static class BundlesConfig
{
    /// <summary>The server's host name in two parts, which a dot joins.</summary>
    public static string target_site_url = "", target_site_ext = "";

    /// <summary>For authors: <see cref="debug_local_path"/> stands in for the server.</summary>
    public static bool bDownloadFromLocalFileSystem;
    /// <summary>An address that ends in a slash: "file:///..." or "http://...".</summary>
    public static string debug_local_path = "";

    /// <summary>Only what comes from the game's own server, over https, is trusted without a checksum.</summary>
    public static bool isOwnServer(string address) =>
        Http.IsAddress(address, out var asked) && Http.IsAddress(Constants.serverPath, out var own)
        && asked.Scheme == own.Scheme && asked.Authority == own.Authority;

    /// <summary>Fetches from the web, or from the authors' folder while that stands in for the server.</summary>
    public static Download fetch(Component owner, string address, float timeoutSeconds, int maxBytes)
    {
        bool isLocal = bDownloadFromLocalFileSystem && address.StartsWith(debug_local_path, StringComparison.Ordinal);
        return isLocal && Uri.TryCreate(debug_local_path, UriKind.Absolute, out var folder) && folder.IsFile
            ? Http.GetFile(owner, folder.LocalPath, Uri.UnescapeDataString(address[debug_local_path.Length..]).TrimStart('/'))
            : Http.Get(owner, address, timeoutSeconds, maxBytes);
    }
}
