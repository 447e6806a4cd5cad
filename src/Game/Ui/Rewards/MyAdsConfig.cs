namespace Pellan.Game;

/// <summary>What an advertising service would have to know.</summary>
public static class MyAdsConfig
{
    /// <summary>Set by whoever publishes this edition with such a service.</summary>
    public static string ownAdsID = "";

    public static string adsID => CurrentProjectName.hasOwnAdsID() ? ownAdsID : "123";
}
