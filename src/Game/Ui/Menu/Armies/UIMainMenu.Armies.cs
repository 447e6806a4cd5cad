namespace Pellan.Game;

// The ways to the front line (map, season, role), to team rounds and to the sniper's levels.
public partial class UIMainMenu
{
    /// <summary>The maps with trenches, which have a winter too. On all others the front line is the endless battle.</summary>
    public const string TrenchesMap = "Map_Frontline2", VillageMap = "Map_WaterMillVillage";

    public UIChooseMap chooseMap;
    public UIChooseSeason chooseSeason;
    public UIChooseRole chooseRole;
    /// <summary>These two take the place of the menu.</summary>
    public UICustomGame customGame;
    public UIViewManyLevels manyLevels;

    string chosenMapName = "";
    bool bChosenOldFrontlineMode;

    [Operation] public void showMapSelect() => chooseMap.setVisibleSafe(true);
    [Operation] public void showSeasonSelect() => chooseSeason.setVisibleSafe(true);
    [Operation] public void showChooseRole() => chooseRole.setVisibleSafe(true);

    [Operation] public bool tryToShowConfigurableGameStart() => giveWayTo(customGame);
    [Operation] public bool showManyLevelsView() => giveWayTo(manyLevels);

    public void onMapChoosen(string sceneName)
    {
        (chosenMapName, bChosenOldFrontlineMode) = (sceneName, sceneName is TrenchesMap or VillageMap);
        if (bChosenOldFrontlineMode) showSeasonSelect();
        else showChooseRole();
    }

    public void onSeasonChosen(MissionSeason season)
    {
        MapDef.curSeason = season;
        showChooseRole();
    }

    public void onRoleChosen(MissionRole role)
    {
        MapDef.curRole = role;
        (MapDef.curMode, MapDef.chosenTeam, MapDef.setting_playerTeamCount) = bChosenOldFrontlineMode
            ? (GameMode.FrontlineAttack, AI_Team.Player, 0) : (GameMode.TeamDeathMatch_Endless, AI_Team.Attackers, 3);
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(chosenMapName);
    }

    void hideArmiesWindows()
    {
        foreach (var window in (ReadOnlySpan<Component>)[manyLevels, customGame, chooseMap, chooseSeason, chooseRole])
            window.setVisibleSafe(false);
    }
}
