using static Pellan.Game.ProjectName;

namespace Pellan.Game;

/// <summary>The games that grow out of this code. What each does differently is asked of <see cref="CurrentProjectName"/>.</summary>
public enum ProjectName
{
    /// <summary>No game yet: for a build that has not been given one.</summary>
    ProjUnset,
    /// <summary>A trial of the menus and the HUD.</summary>
    ProjGuiProbe,
    /// <summary>The sandbox that is built here: battles, snipers, sneaking, puzzles, a town and a story.</summary>
    ProjPellan,
    /// <summary>Fights in an arena whose mode, rivals and time the player sets himself.</summary>
    ProjMorvane,
    /// <summary>Tombs to explore, with animals for enemies.</summary>
    ProjTessaly,
    /// <summary>A battle of two teams in which the player commands soldiers and has a few lives.</summary>
    ProjDrovik,
    /// <summary>Animals on a floor that falls away beneath them. The player is one.</summary>
    ProjKestrove,
    /// <summary>Escape rooms: nobody to fight, and everything may be of use in the hand.</summary>
    ProjQuillmoor,
    /// <summary>Sneaking past guards who hear every step.</summary>
    ProjSandervale,
    /// <summary>A shooter that keeps to the common rules.</summary>
    ProjLumbrin,
    /// <summary>Two teams fight over a bomb and the site where it must be planted.</summary>
    ProjOstrel,
    /// <summary>Rounds between two teams.</summary>
    ProjFennick,
    /// <summary>Duels with swords. Coins buy better ones, and other fighters.</summary>
    ProjGorran,
    /// <summary>A trial of the characters.</summary>
    ProjProbeCast,
    /// <summary>A trial of a mine.</summary>
    ProjProbeMine,
    /// <summary>A town to live in: as citizen, policeman, medic or driver.</summary>
    ProjHalvard,
    /// <summary>Free for a game to come.</summary>
    ProjSpare,
    /// <summary>A trial of the town.</summary>
    ProjProbeTown,
    /// <summary>A trial of everything together.</summary>
    ProjProbeAll,
    /// <summary>Battles in which the player sets the size of both teams and picks his own.</summary>
    ProjCindral,
    /// <summary>A trial of the houses.</summary>
    ProjProbeHouse,
    /// <summary>Sniping, level after level, at armed men among innocents.</summary>
    ProjVantor,
    /// <summary>A trial of a city.</summary>
    ProjProbeCity,
    /// <summary>The town during an outbreak: zombies walk among people who fight back.</summary>
    ProjMurkhold,
    /// <summary>The town with a hero who flies and hunts aliens.</summary>
    ProjAerin,
    /// <summary>Soldiers' battles, armed as ours are.</summary>
    ProjBrennock,
}

/// <summary>The edition that is built here, and all that depends on it.</summary>
public static class CurrentProjectName
{
    /// <summary>The game never changes it. Tests do, to run what the other editions do.</summary>
    public static ProjectName current = ProjPellan;
    /// <summary>Names the content list on the server and the folder of downloaded packages.</summary>
    public const string xmlName = "pellanOrvo_2022";
    /// <summary>Name the game to an advertising network. Whoever publishes with one sets them.</summary>
    public static string adsID_android = "", adsID_ios = "";

    /// <summary>The editions that play in an open town, with a world map and saved games.</summary>
    public static bool isTownEdition() => current is ProjHalvard or ProjMurkhold or ProjAerin;

    // The town
    public static bool hasOutbreak() => current is ProjMurkhold;                // zombies among the passers-by
    public static bool townspeopleFightBack() => current is ProjMurkhold;
    public static bool soonForgetsSounds() => current is ProjMurkhold;          // whoever looks into a noise walks on after 10 s
    public static bool toleratesShots() => current is ProjMurkhold;             // nobody minds a shot that hurts nobody
    public static bool protectsPassersBy() => current is ProjMurkhold;          // the police want whoever hurts one
    public static bool offersHeroRoles() => current is ProjAerin;               // to start as, in place of the town's
    public static bool hasJobOnFoot() => current is ProjAerin;                  // the hero's; the others need a car
    public static bool fliesInEveryRole() => current is ProjAerin;
    public static bool fliesInSomeRoles() => current is ProjMurkhold;

    // Battles
    public static bool prefersAlliedSoldiers() => current is ProjPellan;        // for whoever has no uniform of his own
    public static bool hasServiceRifle() => current is ProjPellan or ProjBrennock; // soldiers carry it in place of a submachine gun
    public static bool hasThickSandstorms() => current is ProjPellan or ProjBrennock; // whatever sight the map gives
    public static bool givesOrders() => current is ProjDrovik;                  // to a soldier he has chosen
    public static bool comradesReturnSoon() => current is ProjDrovik;
    public static bool defendersStartAtPosts() => current is ProjDrovik;
    public static bool showsLives() => current is ProjDrovik;                   // in place of the enemies left
    public static bool showsTeamColors() => current is ProjOstrel or ProjFennick; // in the high scores
    public static bool needsSiteForBomb() => current is ProjOstrel;
    public static bool isSwordEdition() => current is ProjGorran;               // harder blows, and mercy on who gets up

    // Sniping
    public static bool hasInnocents() => current is ProjVantor;                 // the unarmed, whom he must not shoot
    public static bool autoAimTakesAnybody() => current is ProjVantor;
    public static bool hidesNamesUnderCrosshair() => current is ProjVantor;
    public static bool hidesWeaponHint() => current is ProjVantor;              // that weapons can be picked up from the ground
    public static bool enemiesHitFromAfar() => current is ProjVantor;
    public static bool losesRoundByDeath() => current is ProjVantor;
    public static bool goesOnToNextLevel() => current is ProjVantor;            // without asking

    // Other games
    public static bool isAnimalEdition() => current is ProjKestrove;            // nothing to shoot, heal or buy
    public static bool countsAnimalsAsEnemies() => current is ProjTessaly;
    public static bool startsWithoutPeople() => current is ProjTessaly or ProjVantor; // does not wait for their templates
    public static bool holdsAnythingInHand() => current is ProjQuillmoor;       // not only weapons
    public static bool usesOnlyWhatIsAimedAt() => current is ProjQuillmoor or ProjSandervale; // elsewhere looking roughly there will do
    public static bool showsNoise() => current is ProjSandervale;
    public static bool prefersBonusOfPickup() => current is ProjMorvane;        // when it names an item too

    // Buttons and options
    public static bool hasInventoryButton() => isTownEdition() || current is ProjPellan or ProjTessaly or ProjQuillmoor or ProjBrennock;
    public static bool keepsButtonInventory() => current is ProjPellan or ProjTessaly or ProjBrennock; // the component of that name
    public static bool hasOptionsInPause() => isTownEdition() || current is ProjPellan or ProjKestrove;
    public static bool hasFewerOptions() => current is ProjQuillmoor;           // no automatic aim, health bars or grass

    // The way into a game
    public static bool? offersTraining() => current switch { ProjSandervale => false, ProjVantor => true, _ => null }; // null: as authored
    public static bool hasOnlyEscapeRooms() => current is ProjQuillmoor;        // so he chooses the place, but no mode
    public static bool letsChooseTeams() => current is ProjCindral;
    public static bool asksForMatchSettings() => current is ProjMorvane;        // once the arena is chosen
    public static bool hasTombsForArenas() => current is ProjTessaly;
    public static bool hasAllLevelsInBuild() => current is ProjPellan;          // elsewhere they are downloaded or unlocked by a video
    public static bool fillsLevelListWhenOpened() => current is ProjPellan;

    // Coins and advertising
    public static bool sellsThings() => current is ProjGorran or ProjVantor;    // weapons and fighters, on stands in the menu
    public static bool sellsCharacters() => current is ProjGorran;              // in place of free skins
    public static bool putsStandsBack() => current is ProjGorran;               // to what he owns, when he leaves them
    public static bool sellsOnlySupplies() => current is ProjVantor;            // ammunition and bandages
    public static bool sellsOnlyBandages() => current is ProjGorran;
    public static bool hasOwnAdsID() => current is ProjPellan;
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
