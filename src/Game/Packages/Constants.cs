namespace Pellan.Game;

/// <summary>Where the content server keeps what.</summary>
public static class Constants
{
    public const string url_prefix = "https://", games_file = "games.xml", maps_file = packagesDir + ".xml";
    public const string curGameName = CurrentProjectName.xmlName, packagesDir = CurrentProjectName.xmlName;

    /// <summary>Empty where there is no server.</summary>
    public static string serverHost =>
        BundlesConfig.target_site_url == "" ? "" : $"{BundlesConfig.target_site_url}.{BundlesConfig.target_site_ext}";

    public static string serverPath => url_prefix + serverHost;
}
