/*
 * Lets the player set up a team game and starts it by filling the static settings of MapDef and
 * loading the scene. OnFirstFrame fills the lists and ties each slider to its text field, so that
 * a change in one is written to the other. A change of mode decides which rows are visible and
 * refreshes the maps. The lists on screen hold only captions: a choice is an index into maps or
 * modesCodes, which must therefore keep the order of the options.
 */
namespace Pellan.Game;

/// <summary>Sets up team rounds: the map, the player's side, and the sizes of both teams. Each control has its own row.</summary>
public class UICustomGame : Component
{
    /// <summary>What the list calls the scenes of team rounds.</summary>
    static readonly OrderedDictionary<string, string> titles = new()
    {
        ["Map_Aim_Egypt_1"] = "Desert town: caravan court",
        ["Map_Aim_Egypt_2"] = "Desert town: dyers' court",
        ["Map_Aim_Egypt_3"] = "Desert town: garden at night",
        ["Map_Aim_Egypt_4"] = "Desert town: potters' court",
        ["Map_Aim_Egypt_5"] = "Desert town: homes",
        ["Map_Aim_Egypt_6"] = "Desert town: temple",
        ["Map_Skyscraper_Aim_1"] = "Building site: high deck",
        ["Map_Skyscraper_Aim_2"] = "Building site: yard",
        ["Map_Aim_Shipment_1"] = "Harbour: quay",
    };

    /// <summary>
    /// Also sets the order of the maps in the list.
    /// </summary>
    public static IEnumerable<string> aimMaps => titles.Keys;

    public DropDown dd_map;
    public DropDown dd_mode;
    public DropDown dd_team;
    public InputField if_team_your;
    public Slider slider_team_your;
    public InputField if_team_enemy;
    public Slider slider_team_enemy;
    /// <summary>The largest team.</summary>
    public int MAX_TEAM = 16;
    /// <summary>The column of rows; may be left out.</summary>
    public VerticalLayout layoutLeft;
    /// <summary>Rows that modes without teams have no use for.</summary>
    public List<SceneObject> hideIfOnlyGameModeSelect = [];

    /// <summary>The maps are scenes; the list shows their titles.</summary>
    [NotStored] public List<string> maps = [], modes = [], teams = [];
    /// <summary>The mode behind each of the names.</summary>
    [NotStored] public List<GameMode> modesCodes = [];

    /// <summary>
    /// modes and modesCodes must have the same length and order, or a caption would start another
    /// mode.
    /// </summary>
    GameMode chosenMode => modesCodes[dd_mode.Value];

    public override void OnFirstFrame()
    {
        (modes, modesCodes, teams) = (["AIM GAME"], [GameMode.TeamDeathMatch_Round], ["REDS", "BLUES"]);
        dd_mode.SetOptions(modes);
        dd_team.SetOptions(teams);
        // A team has at least one member; only onClickedPlay writes a zero, for modes that have no
        // such team.
        slider_team_your.Min = slider_team_enemy.Min = 1;
        slider_team_your.Max = slider_team_enemy.Max = MAX_TEAM;
        slider_team_your.Changed += _ => OnChange_slider_team_your();
        slider_team_enemy.Changed += _ => OnChange_slider_team_enemy();
        if_team_your.Changed += _ => OnChange_text_team_your();
        if_team_enemy.Changed += _ => OnChange_text_team_enemy();
        setPlayerTeamCount(2);
        setEnemyTeamCount(4);
        dd_mode.Changed += _ => OnChange_dd_mode();
        // Called once by hand, because the map list is empty until the first refresh.
        OnChange_dd_mode();
    }

    [Operation] public void onClickedPlay()
    {
        // Who plays alone is a defender whatever the team list says. Otherwise index 0, REDS,
        // gives Attackers and index 1, BLUES, gives Defenders.
        bool alone = chosenMode == GameMode.SoloSurvivalPlayerVsAll_Rounds;
        // Cleared before the modes part ways, so that melee training, which returns early, does
        // not inherit the counts of an earlier game.
        MapDef.setting_enemiesCount = MapDef.setting_playerTeamCount = MapDef.setting_enemyTeamCount = 0;
        (MapDef.curMode, MapDef.chosenTeam) = (chosenMode, alone || dd_team.Value != 0 ? AI_Team.Defenders : AI_Team.Attackers);
        if (chosenMode == GameMode.MeleeTraining)
        {
            UICanvasLoadingScreen.showLoadingScreenAndLoadScene("Map_MeleeTraining");
            return;
        }
        MapDef.setting_playerTeamCount = alone ? 0 : (int)slider_team_your.Value;
        MapDef.setting_enemyTeamCount = (int)slider_team_enemy.Value;
        // The list shows titles, but its index is also that of the scene name in maps.
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(maps[dd_map.Value]);
    }

    [Operation] public void onClickedRandomize()
    {
        dd_map.Value = Rng.Range(0, maps.Count);
        dd_team.Value = Rng.Range(0, teams.Count);
        dd_mode.Value = Rng.Range(0, modes.Count);
        // The enemies get four more than the player's team, so 5 friends meet 9 enemies.
        int friends = Rng.Range(4, 8);
        setPlayerTeamCount(friends);
        setEnemyTeamCount(friends + 4);
    }

    [Operation] public void onClickedClose()
    {
        // The main menu gave way to this window, so it has to be brought back.
        Object.SetActive(false);
        UIMainMenu.safeShow();
    }

    [Operation] public void OnChange_dd_mode()
    {
        updateFieldsVisibility();
        refreshMaps();
    }

    [Operation] public void OnChange_text_team_your() => onTextBoxChange(if_team_your, slider_team_your);
    [Operation] public void OnChange_text_team_enemy() => onTextBoxChange(if_team_enemy, slider_team_enemy);
    [Operation] public void OnChange_slider_team_your() => onSliderChange(slider_team_your, if_team_your);
    [Operation] public void OnChange_slider_team_enemy() => onSliderChange(slider_team_enemy, if_team_enemy);

    /// <summary>
    /// Sets the slider and the field together, so that they agree without relying on the Changed
    /// handlers.
    /// </summary>
    public void setPlayerTeamCount(int count) => (slider_team_your.Value, if_team_your.Value) = (count, count.ToString());
    public void setEnemyTeamCount(int count) => (slider_team_enemy.Value, if_team_enemy.Value) = (count, count.ToString());

    public void refreshMaps() => setMaps([.. aimMaps]);

    /// <summary>The same list keeps its choice.</summary>
    public void setMaps(List<string> offered)
    {
        // Compares the contents, since refreshMaps builds a new list each time. Setting the
        // options again is what this avoids.
        if (offered.SequenceEqual(maps)) return;
        maps = offered;
        // A scene without a title is listed under its own name.
        dd_map.SetOptions(maps.Select(x => titles.GetValueOrDefault(x, x)));
    }

    public void updateFieldsVisibility()
    {
        // Modes with teams, such as TeamDeathMatch_Round, take the default branch. A new mode
        // lands there too unless it gets a case.
        switch (chosenMode)
        {
            case GameMode.MeleeTraining: setupOnlyModeSelectVisible(); break;
            case GameMode.Melee1vs1 or GameMode.ZombiesForest: setupOnlyModeAndMapSelectVisible(); break;
            case GameMode.SoloSurvivalPlayerVsAll_Rounds: setupOnlyModeAndMapAndEnemiesCountSelectVisible(); break;
            default: setupAllVisible(); break;
        }
    }

    void setupAllVisible()
    {
        // Undoes what the narrower setups hid, so that modes can be switched in any order.
        foreach (var row in hideIfOnlyGameModeSelect) row.setVisibleSafe(true);
        setFriendsTeamCountVisible(true);
        setSelectTeamCountVisible(true);
        setLayoutLeftForceExpand(true);
    }

    void setupOnlyModeSelectVisible()
    {
        foreach (var row in hideIfOnlyGameModeSelect) row.setVisibleSafe(false);
    }

    void setupOnlyModeAndMapSelectVisible()
    {
        // Hides first and then shows the map's row, which so stays visible even if it is in the
        // hidden list.
        setupOnlyModeSelectVisible();
        dd_map.Object.Parent.SetActive(true);
        setLayoutLeftForceExpand(false);
    }

    void setupOnlyModeAndMapAndEnemiesCountSelectVisible()
    {
        setupOnlyModeAndMapSelectVisible();
        setFriendsTeamCountVisible(false);
        setSelectTeamCountVisible(false);
    }

    /// <summary>
    /// The parent of a control is its row, so the caption goes with it.
    /// </summary>
    void setFriendsTeamCountVisible(bool visible) => if_team_your.Object.Parent.SetActive(visible);
    void setSelectTeamCountVisible(bool visible) => dd_team.Object.Parent.SetActive(visible);

    /// <summary>Whether the rows share the column's spare height.</summary>
    void setLayoutLeftForceExpand(bool expand)
    {
        if (!layoutLeft) return;
        // Includes inactive rows, so that a row has the right height by the time it is shown
        // again.
        foreach (var row in layoutLeft.Object.GetAllBelow<LayoutElement>(inactive: true)) row.FlexibleHeight = expand ? 1 : 0;
    }

    static void onSliderChange(Slider slider, InputField field) => field.Value = slider.Value.ToString();

    static void onTextBoxChange(InputField field, Slider slider)
    {
        // Text that is no whole number, such as an empty field during typing, leaves the slider
        // where it was.
        if (int.TryParse(field.Value, out int count)) slider.Value = count;
    }
}
