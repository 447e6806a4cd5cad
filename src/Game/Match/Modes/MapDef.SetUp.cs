namespace Pellan.Game;

// How a game begins. What each mode brings into the map stands in the file of that mode.
public partial class MapDef
{
    const float AnnouncementTime = 7;

    public void spawnEnemies_initGameMode()
    {
        BundlesManager.Singleton.runSceneStartScripts(curSceneName);
        if (getAnnouncement() is { } text) UICanvasMobile.setCenterTextSafe(text, AnnouncementTime);
        setUpMode();
        if (curMode is GameMode.TeamDeathMatch_Round or GameMode.SoloSurvivalPlayerVsAll_Rounds or GameMode.SniperGame)
            roundsGameState = RoundsGameState.Active;
        if (World.All<SpawnWeaponOnGround>().Count > 4 && CurrentProjectName.current != ProjectName.ProjVantor)
            AddNotification("Remember that you can pick up weapons from the ground.", Color.White);
        if (BundlesManager.Singleton.findMap_onlyDownloaded(curSceneName) is { } listed) listed.runLinkedScripts("OnMapReady");
        else Log.Warning($"There is no MapWrapper for {curSceneName}");         // only downloaded maps have one
        GenericEvents.postGenericEvent("onMapReady", null, 0, true);
        Log.Info($"MapDef::spawnEnemied_initGameMode: mode is {curMode}");
        if (curMode != GameMode.CustomScriptableMode || SessionGlobalVariables.getSessionGlobalBooleanSafe("bAlwaysProposeFreeGun", false))
            showGetStartingBonusDialog();
    }

    public void showGetStartingBonusDialog()
    {
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.showShopMenu();
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.StartingBonus,
            "Would you like to get extra Assault Rifle, Bandages and Grenades for totally free today?", null);
    }

    static string getAnnouncement() => curMode switch
    {
        GameMode.PlayerSoloAttackingBase => "Attack enemy base and kill all enemies!",
        GameMode.PlayerSoloDefendingBase => "Defend yourself against all attacks!",
        GameMode.Training or GameMode.TrainingWithTargetsOnAnyMap => "Welcome to training!",
        GameMode.TankAttack => "Attack enemy base with your tank!",
        GameMode.ArenaDeathmatch => "Welcome to arena! Deathmatch game!",
        GameMode.ArenaPlayerVersusAll => "Welcome to arena! Player versus all!",
        GameMode.TombExploration => "Find your way inside the tomb and search for treasure!",
        GameMode.FrontlineAttack => "Attack! Storm frontline! Take enemy bunkers!",
        GameMode.EscapeStealth => "Escape undetected! They must not see you!",
        GameMode.EscapeAny => "Escape by all means! Even if they detect you!",
        GameMode.EscapeRoomMystery => "Find items and use them wisely to escape!",
        GameMode.TeamDeathMatch_Endless => "Welcome to battle! Reach enemy base spawn to win!",
        GameMode.TeamDeathMatch_Round => "Welcome to round-based team game!",
        GameMode.BombDisarm when chosenTeam == AI_Team.Attackers => "Plant the bomb or eliminate all enemies!",
        GameMode.BombDisarm => "Defend bombsite and eliminate all enemies!",
        GameMode.Melee1vs1 => "Prepare to fight! 1 vs 1 challenge!",
        GameMode.SoloSurvivalPlayerVsAll_Rounds => "You are against all! Survive!",
        GameMode.SniperGame => getSniperTask(),
        _ => null,
    };

    /// <summary>In the modes that are not named here, the map brings its own people.</summary>
    void setUpMode()
    {
        switch (curMode)
        {
            case GameMode.PlayerSoloAttackingBase: setUpAttack(counterAttackers: 10, extraSoldiers: Rng.Range(3, 6)); break;
            case GameMode.PlayerSoloDefendingBase: setUpDefence(); break;
            case GameMode.TankAttack: setUpTankAttack(); break;
            case GameMode.ArenaDeathmatch: spawnArenaFighters(AI_Team.Deathmatch); break;
            case GameMode.ArenaPlayerVersusAll: spawnArenaFighters(AI_Team.Reds); break;
            case GameMode.TeamDeathMatch_Endless: spawnBothTeams(setting_extraEnemiesToAddOnSpawnWithoutRespawn); break;
            case GameMode.TeamDeathMatch_Round: spawnBothTeams(); break;
            case GameMode.BombDisarm: setUpBombGame(); break;
            case GameMode.Melee1vs1: setUpDuel(); break;
            case GameMode.SoloSurvivalPlayerVsAll_Rounds: spawnAllAgainstPlayer(); break;
            case GameMode.SniperGame: spawnSniperEnemies(); break;
            case GameMode.TrainingWithTargetsOnAnyMap:
                AddNotification("Welcome to training!", Color.White);
                AddNotification("Shoot the targets!", Color.White);
                break;
        }
    }
}
