/*
 * Presses the buttons of the main menu by name and reads the outcome from the message box, the
 * coin total, the stored preferences and the static fields of MapDef, which hold the match to be
 * started. The constructor opens the menu before a test begins, and tests about lasting purchases
 * call OpenMenu again. Starts belongs at the end of a test, since a successful press leaves the
 * menu. One test runs the program itself twice instead, with a shared data folder.
 */
namespace Pellan.Game.Tests;

/// <summary>The menu's ways to the front line, to team rounds and to the sniper's levels.</summary>
public class ArmiesMenuTests : GameTest
{
    static UIMainMenu Menu => UIMainMenu.Singleton;
    /// <summary>
    /// Empty unless a box is visible, so the text left in a closed box can't satisfy an assertion.
    /// </summary>
    static string Asked => MessageBoxYesNoAd.isVisible() ? MessageBoxYesNoAd.Singleton.txt.Value : "";

    /// <summary>
    /// xUnit builds a new instance for each test case, so this runs before each one.
    /// </summary>
    public ArmiesMenuTests()
    {
        OpenMenu();
    }

    static void OpenMenu()
    {
        Scenes.Load("MainMenu_Pellan");
        Frames(40);
    }

    /// <summary>The scene that a button opens, or else the complaint about it.</summary>
    string Starts(SceneObject button)
    {
        // Click takes a name, while Drag takes the object itself; a drag to 0 serves here as a
        // press on it.
        Drag(button, 0);
        // If the menu is still the active scene, the logged errors are returned. A caller that
        // uses Contains is also content with an error that names the wanted scene.
        return Scenes.Active.Name != "MainMenu_Pellan" ? Scenes.Active.Name : string.Join("|", log.Where(x => x.StartsWith("Error")));
    }

    [Fact]
    public void A_map_costs_its_price_once_and_too_few_coins_buy_nothing()
    {
        // One coin short of the price of 150, so the answer Yes must take nothing.
        CoinsSystem.addCoins(149);
        Clicks("btnFrontLine", "Desert town");
        Assert.Equal("Would you like to unlock this map for 150 gold?", Asked);
        Click("btnYes");
        Assert.Equal(("Sorry, you don't have enough coins!", 149), (Asked, CoinsSystem.getTotal()));
        // Now exactly 150, the least that is enough.
        CoinsSystem.addCoins(1);
        // The first Yes closes the complaint, the map then asks again, and the second Yes pays:
        // 150 - 150 leaves 0.
        Clicks("btnYes", "Desert town", "btnYes");
        Assert.Equal(("Map unlocked!", 0, 1), (Asked, CoinsSystem.getTotal(), Preferences.Get("Map_DesertTown", 0)));

        // The menu is built afresh, so the lock must now be read from the stored preference.
        OpenMenu();
        Clicks("btnFrontLine", "Desert town");
        // This map has no choice of season and goes straight to the roles.
        Assert.False(Menu.chooseSeason.Object.Active);
        Assert.Equal("Map_DesertTown", Starts(Menu.chooseRole.Object.Child("Panel/Cards/Soldier")));
        Assert.Equal((GameMode.TeamDeathMatch_Endless, AI_Team.Attackers, 3),
            (MapDef.curMode, MapDef.chosenTeam, MapDef.setting_playerTeamCount));
    }

    [Fact]
    public void What_was_bought_is_open_after_a_restart_of_the_program()
    {
        // Both runs get the same folder, so the second finds what the first one saved.
        string folder = GameProcess.NewFolder();
        string Presses(params string[] buttons)
        {
            string input = Path.Combine(folder, "input.txt");
            // One press every 0.3 seconds from 1.0 on: the eighth comes at 1 + 7 * 0.3 = 3.1,
            // still within the 4 seconds of the run. A longer list needs a longer run.
            File.WriteAllLines(input, buttons.Select((x, i) => $"{1 + i * 0.3:0.0} press {x}"));
            return GameProcess.Run("--scene", "MainMenu_Pellan", "--headless", "--seconds", "4",
                "--data", folder, "--input", input).errors;
        }
        Assert.Empty(Presses("btnAgree", "btnMoneyBonus", "btnYes", "btnYes", "btnFrontLine", "Trenches", "Winter", "btnYes"));
        // A press that finds no such button is reported as an error, and that error is the proof
        // here.
        Assert.Contains("press btnYes", Presses("btnFrontLine", "Trenches", "Winter", "btnYes"));          // nobody asks any more
    }

    [Fact]
    public void The_trenches_ask_for_season_and_role_which_a_video_unlocks()
    {
        // The role gets a lock of its own for this test, because a role without one can be taken
        // freely.
        var medic = Menu.chooseRole.modeMedic = Menu.chooseRole.Add<UIUnlockable>();
        // The advertisement only unlocks the season; it takes another press on Winter to choose
        // it.
        Clicks("btnFrontLine", "Trenches", "Winter", "btnAd");
        Assert.Equal(("Season unlocked for totally free today!", MissionSeason.NotSet), (Asked, MapDef.curSeason));
        Clicks("btnYes", "Winter");
        Menu.chooseRole.onClicked_Medic();
        Assert.Equal("Would you like to unlock this mode for 100 gold?", Asked);
        // The result is handed straight to the handler, as no film is played. A skipped one must
        // leave the lock closed.
        Menu.chooseRole.adUnlockHandler(MyAdResult.Skipped);
        Assert.Equal(("Unlock canceled by user!", false), (Asked, medic.isUnlocked()));
        Click("btnYes");
        Assert.Contains("Map_Frontline2", Starts(Menu.chooseRole.Object.Child("Panel/Cards/Soldier")));
        Assert.Equal((GameMode.FrontlineAttack, MissionSeason.Winter, MissionRole.Soldier),
            (MapDef.curMode, MapDef.curSeason, MapDef.curRole));
    }

    [Fact]
    public void Roles_without_a_lock_are_free()
    {
        Menu.onMapChoosen("Map_DesertTown");
        Menu.chooseRole.onClicked_Officer();
        Assert.Equal(MissionRole.Officer, MapDef.curRole);
        // Choosing another role replaces the last one but leaves the mode of the map as it was.
        Menu.chooseRole.onClicked_Sniper();
        Assert.Equal((MissionRole.Sniper, GameMode.TeamDeathMatch_Endless), (MapDef.curRole, MapDef.curMode));
    }

    [Fact]
    public void Team_rounds_keep_sliders_and_numbers_in_step_and_start_as_chosen()
    {
        Click("btnTeamRounds");
        Frames();
        var window = Menu.customGame;
        Assert.Equal(("AIM GAME", "REDS", "2", "4"),
            (window.dd_mode.Label.Value, window.dd_team.Label.Value, window.if_team_your.Value, window.if_team_enemy.Value));
        // A caption that begins with Map_ would be a bare scene name, so only the others count,
        // repeated ones once.
        Assert.Equal(9, window.dd_map.Options.Distinct().Count(x => !x.StartsWith("Map_")));
        Click("btnRandomize");
        // The pick is random, so the two figures are checked against each other and not against
        // fixed numbers.
        Assert.Equal(window.slider_team_your.Value + 4, int.Parse(window.if_team_enemy.Value));
        // To the far end of the slider, which is the 16 expected below.
        Drag(window.slider_team_enemy.Object, 1);
        window.if_team_your.Value = "7";
        // Not a number, so the 7 stays in force, as the started match shows.
        window.if_team_your.Value = "x";
        (window.dd_map.Value, window.dd_team.Value) = (2, 1);
        Drag(window.dd_map.Object, 0);
        Assert.True(window.dd_map.IsOpen);
        // The first Escape closes only the open list, the second the window.
        Key("Escape");
        Assert.Equal((false, true), (window.dd_map.IsOpen, window.Object.Active));
        Key("Escape");
        Assert.False(window.Object.Active);
        // Opening the window again must keep what was chosen before.
        Click("btnTeamRounds");
        Assert.Equal("16", window.if_team_enemy.Value);
        // Choices count from 0, so map 2 is the third one; likewise team 1 is Defenders.
        Assert.Contains("Map_Aim_Egypt_3", Starts(window.Object.Child("Panel/btnPlay")));
        Assert.Equal((GameMode.TeamDeathMatch_Round, AI_Team.Defenders, 7, 16),
            (MapDef.curMode, MapDef.chosenTeam, MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount));
    }

    /// <summary>Other editions offer more than team rounds.</summary>
    [Theory]
    [InlineData(GameMode.MeleeTraining, "Mode Enemies", "Map_MeleeTraining Defenders 0 0")]
    [InlineData(GameMode.ZombiesForest, "Map Mode Enemies", "Map_Aim_Egypt_1 Defenders 2 4")]
    [InlineData(GameMode.SoloSurvivalPlayerVsAll_Rounds, "Map Mode Enemies", "Map_Aim_Egypt_1 Defenders 0 4")]
    [InlineData(GameMode.TeamDeathMatch_Round, "Map Mode Team Friends Enemies", "Map_Aim_Egypt_1 Defenders 2 4")]
    public void A_mode_asks_only_for_what_it_needs(GameMode mode, string rows, string match)
    {
        Click("btnTeamRounds");
        Frames();
        var window = Menu.customGame;
        (window.modesCodes, window.dd_team.Value) = ([mode], 1);
        // The list of modes was replaced from outside, so the handler is called by hand to show
        // the rows that fit the only mode left.
        window.OnChange_dd_mode();
        // Names come in the order of the rows, so moving a row changes the expected text too.
        Assert.Equal(rows, string.Join(' ', window.Object.Child("Panel/Rows").Children.Where(x => x.Active).Select(x => x.Name)));
        string scene = Starts(window.Object.Child("Panel/btnPlay"));
        Assert.Equal((mode, match), (MapDef.curMode,
            $"{scene} {MapDef.chosenTeam} {MapDef.setting_playerTeamCount} {MapDef.setting_enemyTeamCount}"));
    }

    [Fact]
    public void A_sniper_level_is_unlocked_by_one_tap_and_started_by_the_next()
    {
        Click("btnSniper");
        var levels = World.All<UIViewManyLevel_Item>();
        // The first level is open from the start; the third, at index 2, is still locked.
        Assert.Equal((40, false, true), (levels.Count, levels[0].lockIcon.Object.Active, levels[2].lockIcon.Object.Active));
        Assert.Equal(("Village House (summer)", "Eliminate"), (levels[2].txtDesc.Value, levels[2].txtDesc2.Value));
        Drag(levels[2].Object, 0);
        Click("btnYes");
        // NotSet shows that unlocking alone starts nothing.
        Assert.Equal(("Level unlocked!", GameMode.NotSet), (Asked, MapDef.curMode));

        // A fresh menu must know the level as unlocked without another question.
        OpenMenu();
        Click("btnSniper");
        Assert.Contains("Map_WaterMillVillage_Sniper", Starts(World.All<UIViewManyLevel_Item>()[2].Object));
        Assert.Equal((GameMode.SniperGame, SniperGameMode.EliminateTarget, MissionSeason.Summer, 4, 2, 0), (MapDef.curMode,
            MapDef.sniperGameMode, MapDef.curSeason, MapDef.setting_enemiesCount, MapDef.currentLevelIndex, MapDef.setting_timeLeft));
    }
}
