/*
 * Builds a list of cards, from maps or from town roles, and starts or unlocks what a clicked card
 * stands for. A click stores the card in the static UICampagainElement.lastClicked and opens a
 * question; the answer arrives in onMSGBox_Yes, which acts on that card. A locked map is
 * downloaded, after a video unless it is free, and the download reports back through the listener
 * methods, which work the locks out again. Starting fills the static match set-up first and loads
 * the scene after that.
 */
using static Pellan.Game.FreeRoamStartingRole;
using Role = (string Name, string Start, Pellan.Game.FreeRoamStartingRole Kind, bool IsLocked);

namespace Pellan.Game;

/// <summary>
/// The story's levels as cards. They are the maps of the content list, which the window fills itself where no server has.
/// The town's editions show the roles to start as instead.
/// </summary>
public class UICampagain : Published<UICampagain>, IMapDownloadedListener
{
    /// <summary>Titles of the scenes from Map_PellanStory_Level1 on, as their films show them.</summary>
    public static readonly string[] storyLevels =
        ["Night post", "Mill road", "Cellar", "Parts run", "Ridge", "Old trenches", "Fog", "High house", "Iron", "Signal"];

    /// <summary>
    /// A role's Kind is what the town map receives through MapDef; Name and Start are texts for the
    /// card's two lines.
    /// </summary>
    static readonly Role[] townRoles =
    [
        ("Citizen", "Start without items at the park", Citizen, false),
        ("Medic", "Start at Hospital with medical equipment and do Medic missions", Medic, false),
        ("Police", "Start at Police station with weapon and do arrest missions", Police, false),
        ("Driver", "Start at Tuning Garage so you can tune cars", Driver, false),
        ("Tanker", "Start with the Tank", Tanker, false),
        ("Bomber", "Start with some bombs and have some fun", Bomber, false),
        ("Plasma Hero", "Start as Plasma Hero", FlyingHero_PlasmaGun, true),
        ("Rocket Hero", "Start as Rocket Hero", FlyingHero_Rocketeer, true),
    ];

    static readonly Role[] heroRoles =
    [
        ("Plasmer", "Start with plasma gun", FlyingHero_PlasmaGun, false),
        ("Rockeeter", "Start with heavy rocket launcher", FlyingHero_Rocketeer, false),
        ("Gunner", "Start with machine gun and lots of ammo", FlyingHero_AK47, false),
        ("Police", "Start at Police station", Police, false),
        ("Tanker", "Start with the Tank", Tanker, false),
    ];

    /// <summary>Hidden; the cards are its copies, share its picture and are its neighbours.</summary>
    public UICampagainElement pfb_elem;
    /// <summary>Always hidden.</summary>
    public Button btnResetAll;
    /// <summary>Each is called like the scene that it shows. A map without one has the picture of the hidden card.</summary>
    public List<Texture> levelPictures = [];
    /// <summary>Scenes may set them; nothing reads them.</summary>
    public Sprite icon_driver, icon_police, icon_medic, icon_citizien;

    [NotStored] public List<UICampagainElement> elements = [];

    static BundlesManager catalogue => BundlesManager.Singleton;
    static UICampagainElement chosen => UICampagainElement.lastClicked;

    public override void OnCreate()
    {
        btnResetAll.setVisibleSafe(false);
        base.OnCreate();
        // The template stays inactive, so addElement has to switch each copy on.
        pfb_elem.Object.SetActive(false);
        MessageBoxYesNoAd.route(MsgBoxType.UnlockCampagainLevel, onMSGBox_Yes);
        MessageBoxYesNoAd.route(MsgBoxType.StartCampagainLevel, onMSGBox_Yes);
    }

    public override void OnFirstFrame()
    {
        // In the town's editions the main menu asks for the role cards itself, through
        // showAllTownModes.
        if (!CurrentProjectName.isTownEdition()) showAllMaps();
    }

    public void showAllMaps()
    {
        claerElements();
        var maps = catalogue.allAvailableMaps;
        // An empty list is filled from storyLevels: index 0 gives the scene PellanStory_Level1
        // with the title "Night post". The prefer-assets flag lets isAvailable accept such a map
        // when the build contains its scene, without a purchase record.
        if (maps.Count == 0)
            maps.AddRange(storyLevels.Select((title, i) =>
                new MapWrapper { sceneName = $"PellanStory_Level{i + 1}", displayName = title, bPreferMapFromAssetsIfPresent = true }));
        foreach (var map in maps)
        {
            // The number is worked out before addElement appends the card, so an empty list gives
            // "Level 1".
            var card = addElement($"Level {elements.Count + 1}", map.getDisplayNameOrSceneName());
            // Must be set before beginImageDownload, which reads the picture's address from it.
            card.map = map;
            var picture = levelPictures.Find(x => map.isMap(x.Name));
            // This picture serves until the download is done, and stays if that yields none.
            if (picture) card.levelIcon.Texture = picture;
            card.beginImageDownload();
        }
        // Cards are created locked; this opens those whose map can be played now.
        refreshMapAvailability();
    }

    public void showAllMaps_ifNoneElements()
    {
        // Cards that already stand are kept, and with them the pictures they have loaded.
        if (elements.Count == 0) showAllMaps();
    }

    public void showAllTownModes()
    {
        claerElements();
        foreach (var role in CurrentProjectName.offersHeroRoles() ? heroRoles : townRoles)
        {
            // The card gets no map. Its type sends unlockLevelCallback down the path without a
            // download, and its role is read when the game starts.
            var card = addElement(role.Name, role.Start);
            (card.type, card.freeRoamStartingRole) = (CampagainElementType.TownFreeRoamGameMode, role.Kind);
            card.setLocked(role.IsLocked);
        }
    }

    /// <summary>
    /// A card keeps its own locked flag and does not watch the catalogue, so this has to be called
    /// after maps were downloaded or removed.
    /// </summary>
    public void refreshMapAvailability() => elements.ForEach(x => x.setLocked(x.map != null && !isAvailable(x.map)));

    public void claerElements()
    {
        foreach (var card in elements)
        {
            card.Object.SetActive(false);           // or the grid shows the old cards beside the new ones for a frame
            Destroy(card.Object);
        }
        // The list must let go of the destroyed cards, or the next refresh would reach for them,
        // and the level numbers would run on from the old count.
        elements.Clear();
    }

    public UICampagainElement addElement(string label, string desc)
    {
        // The copy goes under the template's own parent, which makes it a neighbour in the same
        // grid.
        var card = pfb_elem.Clone(pfb_elem.Object.Parent);
        card.Object.SetActive(true);
        (card.levelIndex.Value, card.levellName.Value) = (label, desc);
        elements.Add(card);
        return card;
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    [Operation(ByHand = true)] public void resetAll()
    {
        // Maps that the build itself contains can stay open after this, because isAvailable looks
        // there too.
        catalogue.removeAllMaps();
        refreshMapAvailability();
    }

    /// <summary>In this edition every level is in the build, so a locked card starts as an open one does.</summary>
    public void onMSGBox_Yes(MsgBoxType kind)
    {
        // lastClicked is static and is not cleared with the cards, so an answer is dropped when no
        // card stands behind it.
        if (!chosen) return;
        if (kind == MsgBoxType.UnlockCampagainLevel && !CurrentProjectName.hasAllLevelsInBuild())
        {
            // A role's card has no map, so isForFree is false and it takes the way through the
            // video.
            if (chosen.isForFree) beginDownloadingLastClickedMap();
            else MyAdsLib.showRewardVideo(unlockLevelCallback);
        }
        else if (CurrentProjectName.isTownEdition())
        {
            // The role has to be in MapDef before startAlone begins loading the town.
            MapDef.freeRoamStartingRole = chosen.freeRoamStartingRole;
            startAlone(GameMode.FreeRoamTown, "Map_Town1");
        }
        else startAlone(GameMode.CustomScriptableMode, $"Map_{chosen.map.sceneName}");
    }

    public void unlockLevelCallback(MyAdResult result)
    {
        Log.Info($"UICampagain::unlockLevelCallback: {result}!");
        if (result == MyAdResult.Failed) MessageBoxYesNoAd.inform("Ad not available now, please try again later!");
        if (result == MyAdResult.Skipped) MessageBoxYesNoAd.inform("Ad skipped!");
        // Skipped and Failed end here after their notice. The card is tested again because time
        // has passed since the video began.
        if (result != MyAdResult.Finished || !chosen) return;
        // A level is not opened here: its lock goes when the download has finished and isAvailable
        // finds the map. A role has nothing to fetch and opens at once.
        if (chosen.type == CampagainElementType.Level) beginDownloadingLastClickedMap();
        else
        {
            MessageBoxYesNoAd.inform("Mode unlocked for this session!");
            chosen.setLocked(false);
        }
    }

    public void beginDownloadingLastClickedMap()
    {
        MessageBoxYesNoAd.inform("Level unlocked, please wait for download to finish!");
        // Passing this window as the listener is what brings the lock refresh when the download
        // ends.
        UICanvasAssetDownload.beginDownloadMap(chosen.map, this);
    }

    public void onDownloadSuccess() => refreshMapAvailability();
    /// <summary>
    /// A failed download refreshes too, so the locks follow what the catalogue really holds.
    /// </summary>
    public void onDownloadError(int retryIndex, string errorText, string urlName) => refreshMapAvailability();
    public void onDownloadProgress(int whichDone, int totalDownloads, string currentTargetName) { }

    /// <summary>
    /// Either side is enough. The first accepts a scene in the build under one of its spellings, if
    /// the map prefers that; the second a bought map that needs no update. A bought but outdated
    /// map thus counts as locked unless the build has it.
    /// </summary>
    static bool isAvailable(MapWrapper map) =>
        map.bPreferMapFromAssetsIfPresent && Array.Exists(MapWrapper.spellingsOf(map.sceneName), ScenesHelper.isSceneKnown)
        || catalogue.hasMapBought(map.sceneName) && !map.bRequiresUpdate;

    /// <summary>
    /// Both team counts are set to 0, so that numbers from an earlier set-up do not reach this
    /// game.
    /// </summary>
    static void startAlone(GameMode mode, string scene)
    {
        (MapDef.curMode, MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (mode, 0, 0);
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(scene);
    }
}
