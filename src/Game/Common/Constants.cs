namespace Pellan.Game;

/// <summary>Where the content server keeps what.</summary>
public static class Constants
{
    public const string url_prefix = "https://", games_file = "games.xml", maps_file = packagesDir + ".xml";
    public const string curGameName = CurrentProjectName.xmlName, packagesDir = CurrentProjectName.xmlName;

    /// <summary>Host name. This edition has no server.</summary>
    public static string serverHost = "";

    public static string serverPath => url_prefix + serverHost;
}
