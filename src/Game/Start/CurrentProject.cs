namespace Pellan.Game;

/// <summary>The editions that grew out of this code. A few rules differ between them.</summary>
public enum ProjectName
{
    ProjUnset, ProjGuiProbe, ProjPellan, ProjMorvane, ProjTessaly, ProjDrovik, ProjKestrove, ProjQuillmoor, ProjSandervale, ProjLumbrin,
    ProjOstrel, ProjFennick, ProjGorran, ProjProbeCast, ProjProbeMine, ProjHalvard, ProjSpare, ProjProbeTown, ProjProbeAll, ProjCindral,
    ProjProbeHouse, ProjVantor, ProjProbeCity, ProjMurkhold, ProjAerin, ProjBrennock,
}

/// <summary>The edition that is built here.</summary>
public static class CurrentProjectName
{
    /// <summary>The game never changes it. Tests do, to run what the other editions do.</summary>
    public static ProjectName current = ProjectName.ProjPellan;
    /// <summary>Names the content list on the server and the folder of downloaded packages.</summary>
    public const string xmlName = "pellanOrvo_2022";
    /// <summary>Name the game to an advertising network. Whoever publishes with one sets them.</summary>
    public static string adsID_android = "", adsID_ios = "";

    /// <summary>The editions that play in an open town, with a world map and saved games.</summary>
    public static bool isTownEdition() => current is ProjectName.ProjHalvard or ProjectName.ProjMurkhold or ProjectName.ProjAerin;
}

/// <summary>The scenes that go with every map and with the menu, in the order of loading.</summary>
public static class CurrentProjectModules
{
    /// <summary>Comes before the others, in every map but the animals' arena.</summary>
    public const string playerModule = "Module_Player";

    public static readonly string[] requiredModules =
    [
        "BaseGame", "Module_Cinematic_Pellan", "Module_Options_Pellan", "Module_HumanAnimOffsets", "Module_MessageBox",
        "Module_ToonSoldiers", "Module_Character_Bartender", "Module_Character_PeasantMudeater", "Module_Character_Monk",
        "Module_Crosshair", "Module_GUI", "Module_Gold", "Module_DailyRewards", "Module_HealthBar3DAsset",
        "Module_ItemDefs_Pellan", "Module_Vehicle_MilitaryTruck", "Module_Vehicle_OpelTruck",
    ];

    public static readonly string[] requiredMainMenus = ["MainMenu_Pellan"];

    public static readonly string[] requiredMainMenuModules =
    [
        "Module_Options_Pellan", "Module_CrossPromotion", "Module_Gold", "Module_DailyRewards", "Module_MessageBox",
        "Module_HumanAnimOffsets", "Module_Download_Pellan", "Module_GDPR_Pellan",
    ];
}
