using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The controller of a map, one on every playable map. The menus choose a match in its static fields; it brings the modules that every
/// map needs, waits until they stand, puts the player into the map and runs the rules of the mode. The modes are rows in
/// Modes/MapDef.Modes.cs, and a file for each; deaths and endings in MapDef.Endings.cs, answers and rewards in MapDef.Answers.cs.
/// </summary>
public partial class MapDef : Component
{
    const float FirstSpawnAttempt = 0.25f;
    const AI_Team NoTeam = AI_Team.SpecialTeamSkip;
    const int UsualTime = 116, UsualEnemies = 4, UsualTeamSize = 14;

    // The match, as the menus set it up. It outlives the map.
    public static string curSceneName;
    public static MapDef Singleton;
    public static GameMode curMode = GameMode.TombExploration;
    public static MissionSeason curSeason;
    public static MissionRole curRole;
    public static FreeRoamStartingRole freeRoamStartingRole;
    public static AI_Team chosenTeam;
    public static int setting_timeLeft = UsualTime;
    /// <summary>In the arenas and the sniper's levels.</summary>
    public static int setting_enemiesCount = UsualEnemies;
    /// <summary>The player counts as one.</summary>
    public static int setting_playerTeamCount = UsualTeamSize;
    public static int setting_enemyTeamCount = UsualTeamSize;
    /// <summary>More enemies at the start of the endless battle.</summary>
    public static int setting_extraEnemiesToAddOnSpawnWithoutRespawn;
    public static SniperGameMode sniperGameMode;
    /// <summary>Of the sniper's levels.</summary>
    public static int currentLevelIndex;

    /// <summary>Its height is the bottom of the map.</summary>
    public static BelowThisYKiller outOfMapKiller;
    /// <summary>The entry of the content list for the scene that was loaded last, if it is a downloaded one.</summary>
    public static MapWrapper cur_bundle_map;
    /// <summary>The map is set up and the cover fades. Scripts and triggers wait for it.</summary>
    public static bool bGameReady;
    public static readonly int layer_decals = Layers.Number("Decals");

    /// <summary>Seconds, in the modes in which he comes back.</summary>
    public float playerRespawnTime = 5;
    /// <summary>Those whom the controller makes get no weapon: they must find one.</summary>
    public bool bHasWeaponsOnGround;
    /// <summary>Team and mode of the map's own game: when it is started without the menu, or the menu has chosen no mode.</summary>
    public AI_Team forcedTeam = NoTeam;
    public GameMode forcedGameMode;
    /// <summary>The player's lives on the front line.</summary>
    public int remainingRespawns = 3;
    /// <summary>Stands beside the action of that name and does nothing.</summary>
    public bool printCurrentMode;

    /// <summary>Seconds of play; a pause does not count.</summary>
    [NotStored, Operation] public float timeSpentOnMap;
    /// <summary>It comes from a slot: no mode has been set up, so nothing can be won or lost.</summary>
    [NotStored] public bool bLoadedGame;
    [NotStored] public bool bWantToCallSpawnEnemies;
    [NotStored] public float beforeSpawnEnemiesWaitTime;

    protected virtual bool hasFirstPersonPlayer => true;

    public override void OnCreate()
    {
        App.LowMemory += OnLowMemory;
        MyAdsLib.ensureExistsAds();
        curSceneName = Scenes.Active.Name;
        WantedLevel.resetWantedLevel();
        Interactionables.cacheLayerIndices();
        UICanvasLoadingScreen.loadLoadingScreenSceneIfNotPresent();
        if (MenuBackgroundMapLoader.catchMenuBackgroundMapDefAwake())
        {
            SceneActivatorTool.createActivatorFor(Object.Scene);
            Destroy(Object);
            return;
        }
        (bGameReady, roundsGameState) = (false, RoundsGameState.NotSet);
        if (!UIMainMenu.bWasEverMainMenuLoaded || curMode == GameMode.NotSet)
        {
            if (forcedTeam != NoTeam) chosenTeam = forcedTeam;
            if (forcedGameMode != GameMode.NotSet) curMode = forcedGameMode;
        }
        outOfMapKiller = Object.GetBelow<BelowThisYKiller>(inactive: false);
        if (!outOfMapKiller) outOfMapKiller = World.First<BelowThisYKiller>();
        Singleton = this;
        Settings.onGameStart();
        bWantToCallSpawnEnemies = true;
    }

    public override void OnDestroy() => App.LowMemory -= OnLowMemory;

    public override void OnFirstFrame()
    {
        UICanvasLoadingScreen.loadLoadingScreenSceneIfNotPresent();
        Interactionables.cacheLayerIndices();
        Log.Info($"MapDef::Start: at {Time.Now}, {Time.FrameCount} for inst {Object.Id}");
        Log.Info($"MapDef::Start: timescale is {Time.Scale}");
        if (Time.Scale < 0.1f)
        {
            Time.Scale = 1;
            Log.Info("Fixed timescale");
        }
        if (hasFirstPersonPlayer) Scenes.Add(CurrentProjectModules.playerModule);
        foreach (string module in CurrentProjectModules.requiredModules) Scenes.Add(module);
        foreach (var marker in World.All<LoadModuleForMapDef>())
        {
            BundlesManager.Singleton.precacheMap(marker.sceneName);
            Scenes.Add(marker.sceneName);
        }
        Settings.cacheSettingsVars();
    }

    public override void OnFrame()
    {
        if (bWantToCallSpawnEnemies)
        {
            beforeSpawnEnemiesWaitTime += Time.Delta;
            if (beforeSpawnEnemiesWaitTime > FirstSpawnAttempt) spawnEnemies();
        }
        else if (!PauseState.bPaused) play();
    }

    /// <summary>Puts everybody into the map, once all that is needed for it has come up.</summary>
    public virtual void spawnEnemies()
    {
        Log.Info("MapDef::spawnEnemies: called!");
        ReskinArmsMaterial_SciFi.onMapDefSpawnEnemies();
        if (!hasRequiredRefVXAIs() || !MovementControllerTarnwick.Singleton || !UICanvasMobile.Singleton || !UITargetArrow.Singleton)
        {
            Log.Info("Have to wait a hile more for alls cenes to load");
            return;
        }
        var grass = GrassGeneratorForMeshWorld.Singleton;
        if (grass) grass.onGameReady();
        Log.Info("MapDef::spawnEnemies: proceeds!");
        prepareNavigation();
        WorldLight.enableLightsForCurrentScene();
        WantedLevel.resetWantedLevel();
        timeLeftNow = setting_timeLeft;
        refreshTimeLeftGUI();
        bWantToCallSpawnEnemies = false;
        pointAtAttackGoal();
        MovementControllerTarnwick.Singleton.respawnPlayer();
        MapWeatherController.applyWeatherToCameraNow(null);
        timeSpentOnMap = 0;
        ScriptManager.makeForMap();
        bool loads = SaveLoad_Slots.isReadingGame();
        bLoadedGame = loads && SaveLoad_Slots.continueLoadingGame();
        if (!bLoadedGame) spawnEnemies_initGameMode();
        if (loads && !bLoadedGame) SaveLoad_Slots.tellDamage();
        if (RoadsManager.Singleton) RoadsManager.Singleton.onSpawnEnemies();
        if (PedsManager.Singleton) PedsManager.Singleton.onSpawnEnemies();
        refreshRespawnsCounter();
        refreshAliveDeadCounts();
        TownObjectsStreamer.onMapStart();
        UIScaler.resetUIScale();
        Log.Info("MapDef::spawnEnemies: only invoke left!");
        bool drawsGrass = grass && GrassGeneratorForMeshWorld.settings_drawGrass == 1;
        if (drawsGrass) Log.Info("Extra loading screen delay given for grass");
        After(0, Graphics.Rehearse);            // no earlier: cars get their paint in their first frame
        After(drawsGrass ? 1 : 0.5f, invoked_setGameReadyAndHideLoadingScreen);
    }

    /// <summary>Making the mesh takes some tenths of a second: behind the loading cover, wherever anything could bring people in.</summary>
    static void prepareNavigation()
    {
        bool peopleMayCome = !rules.isAlone || PedsManager.Singleton
            || World.First<AITemplateList>() || World.First<SpawnAIHereOnStart>() || World.First<RunScriptOnAwake>();
        if (peopleMayCome) Navigation.Build();
        else Navigation.Renew();
    }

    /// <summary>Two editions have no people of their own to wait for.</summary>
    public bool hasRequiredRefVXAIs() => CurrentProjectName.startsWithoutPeople() || AssetRefVxAI.hasAnyTemplate();

    public void invoked_setGameReadyAndHideLoadingScreen()
    {
        // Twice, so that all that the map has made counts as old. The first collection in play would otherwise cost two frames.
        GC.Collect(1);
        GC.Collect(1);
        bGameReady = true;
        UICanvasLoadingScreen.startFadeOutSafe(0.5f);
    }

    /// <summary>Most ways through the menu write only a part of the match: the rest must not be the last game's.</summary>
    public static void resetMatchSetUp()
    {
        (curMode, chosenTeam, curSeason) = (GameMode.NotSet, AI_Team.Player, MissionSeason.NotSet);
        (curRole, freeRoamStartingRole) = (MissionRole.NotSet, FreeRoamStartingRole.NotSet);
        (setting_timeLeft, setting_enemiesCount) = (UsualTime, UsualEnemies);
        setting_playerTeamCount = setting_enemyTeamCount = UsualTeamSize;
        setting_extraEnemiesToAddOnSpawnWithoutRespawn = currentLevelIndex = 0;
        sniperGameMode = SniperGameMode.EliminateAllEnemies;
        SaveLoad_Slots.saved_reader = null;
    }

    /// <summary>Begins the map anew.</summary>
    public static void restartCurrentScene() =>
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(Singleton ? curSceneName : Scenes.Active.Name);

    /// <summary>The player can play. One mode gets there without bGameReady.</summary>
    public virtual bool isUnderWay() => bGameReady;

    /// <summary>Until the map is set up he stands wherever his module has him, and nobody must take that for real.</summary>
    public static bool isPlayerUnplacedSafe() => Singleton && Singleton.bWantToCallSpawnEnemies;

    public static bool isBelowMap(Vector3 p) => outOfMapKiller && p.Y < outOfMapKiller.Object.Position.Y;

    public void refreshRespawnsCounter() => UIHeartsDisplay.setTextSafe(remainingRespawns.ToString());

    [EditorAction] public void fPrintCurrentMode() => Log.Info($"Current mode: {curMode}");

    void OnLowMemory()
    {
        Log.Warning("WARNING FROM MapDef::OnLowMemory !!!!");
        Log.Warning($"MapDef::OnLowMemory! At time {Time.Now}!");
        GC.Collect();
    }
}
