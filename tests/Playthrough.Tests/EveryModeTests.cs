/*
 * Goes through the game's modes in one run, without a restart between them, to find state that
 * leaks from one game into the next. The table pairs each mode with the clicks that lead to it;
 * the test walks down the table, checks that the mode has started, and leaves again through
 * Quit(). Each turn relies on the one before having returned to the main menu. Errors in the log
 * are judged once at the end, for all games together.
 */
using static Pellan.Game.GameMode;

namespace Pellan.Game.Tests;

/// <summary>One sitting at the game: from the menu into every mode and back, by clicks alone. No game may shape the next.</summary>
public class EveryModeTests : GameTest
{
    /// <summary>
    /// The order is the order of play. A mode that is added to the enum needs a row here, or the
    /// test fails before the first game.
    /// </summary>
    static readonly (GameMode Mode, Action Choose)[] ways =
    [
        (SoloSurvivalPlayerVsAll_Rounds, () => Battle(0, SoloSurvivalPlayerVsAll_Rounds)),
        (PlayerSoloAttackingBase, () => Battle(1, PlayerSoloAttackingBase)),
        (SniperGame, () => Clicks("btnSniper", "Level")),
        (ArenaDeathmatch, () => Clicks("btnArena", "btnEnter")),
        (TeamDeathMatch_Round, () => Clicks("btnTeamRounds", "btnPlay")),
        (ArenaPlayerVersusAll, ArenaAgainstAll),
        (CustomScriptableMode, () => Clicks("btnStory", "Card", "btnYes")),
        (PlayerSoloDefendingBase, () => Battle(2, PlayerSoloDefendingBase)),
        (TrainingWithTargetsOnAnyMap, () => Battle(0, TrainingWithTargetsOnAnyMap)),
        (Training, () => Clicks("btnTraining", "btnYes")),
        (FrontlineAttack, () => Clicks("btnFrontLine", "Trenches", "Summer", "Cards/Soldier")),
        (TeamDeathMatch_Endless, () => Clicks("btnFrontLine", "Desert town", "btnAd", "btnYes", "Desert town", "Cards/Soldier")),
        (FreeRoamTown, () => ChooseMission("Map_Town1")),
        (TankAttack, () => ChooseMission("Map_TankAttack")),
        (TombExploration, () => ChooseMission("Map_Tomb")),
        (KestroveArena, () => ChooseMission("Map_Kestrove")),
        (EscapeStealth, () => ChooseMission("Map_Stealth")),
        (EscapeAny, () => ChooseMission("Map_Breakout")),
        (EscapeRoomMystery, () => ChooseMission("Map_EscapeRooms")),
        (BombDisarm, () => ChooseMission("Map_BombAttack")),
        (MeleeTraining, () => ChooseMission("Map_MeleeTraining")),
        (Melee1vs1, () => ChooseMission("Map_Duel")),
        (ZombiesForest, () => ChooseMission("Map_Forest")),
    ];

    [Fact]
    public void The_menu_leads_into_every_mode_and_the_pause_menu_back()
    {
        // Compares the sorted modes with all enum values but the first, so a missing row and a
        // doubled one both fail.
        Assert.Equal(Enum.GetValues<GameMode>().Skip(1), ways.Select(x => x.Mode).Order());
        OpenAndRun("MainMenu");
        foreach (var (mode, choose) in ways)
        {
            // Gives the menu time to load, both at the start and after each quit.
            Frames(40);
            Assert.Equal("MainMenu_Pellan", Scenes.Active.Name);
            choose();
            Frames(150);
            // KestroveArena is the one mode that is not yet ready at this point, and the check
            // holds it to that.
            Assert.Equal((mode, mode != KestroveArena), (MapDef.curMode, MapDef.bGameReady));
            Quit();
        }
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    /// <summary>
    /// The place is the number of clicks on Next from the first one, so 2 is the third place. This
    /// counts on the menu opening at its first entry each time.
    /// </summary>
    static void Battle(int place, GameMode mode)
    {
        var map = UIMainMenu.Singleton.map;
        Clicks(["btnPlay", .. Enumerable.Repeat("btnNext", place), "btnPlayNext"]);
        Frames(25);                 // no double click
        // The mode's index gives the number of clicks. A mode that the menu lacks gives -1, and
        // Repeat throws on it.
        Clicks([.. Enumerable.Repeat("btnNext", map.modes.FindIndex(x => x.mode == mode)), "btnPlayNext"]);
    }

    static void ArenaAgainstAll()
    {
        Clicks("btnArena", "btnSettings");
        Frames(2);
        Click(World.All<DropDown>()[0].Object);
        // The option's text is looked up while the list is open. The last text with that value is
        // taken, because the same words may stand elsewhere too.
        Click(World.All<Text>().FindLast(x => x.Value == World.All<DropDown>()[0].Options[1]).Object);
        Click("btnStartMatch");
    }

    /// <summary>
    /// A drag over no distance is a click, here on an object already found instead of one looked up
    /// by name.
    /// </summary>
    static void Click(SceneObject target) => Drag(target, 0);

    /// <summary>Past the film, or the offer and the shop, that a game begins with.</summary>
    static void Quit()
    {
        // Both loops have a limit, so a film or dialog that does not go away leads to a failed
        // click and not to an endless run.
        for (int i = 0; i < 300 && TestStory.IsFilm; i++) Key("Space");
        for (int i = 0; i < 5 && !World.Find("btQuit"); i++) Key("Escape");
        Click("btQuit");
        // Only some games ask before they are left.
        if (MessageBoxYesNoAd.isVisible()) Click("btnYes");
    }
}
