/*
 * Checks how the interface depends on CurrentProjectName.current, which is set before any of the
 * interface is built. The first test loads the interface scenes, opens what can be opened and
 * compares the names of the visible controls with a list. The second makes a small location window
 * from a template, walks through its steps by the play button and reads the chosen match from
 * MapDef. Both are driven by their data rows, so a change to an edition usually means a change to
 * a row.
 */
namespace Pellan.Game.Tests;

/// <summary>What the interface does differently in other editions.</summary>
public class EditionTests : GameTest
{
    /// <summary>
    /// The names stand in the order of the table of controls below, so a new control must take the
    /// same place in both. The names order, hint and command occur in no row, which means they must
    /// be hidden in all these editions.
    /// </summary>
    [Theory]
    [InlineData(ProjectName.ProjPellan, "inventory run fire enemies options heal bonus restart grass name")]
    [InlineData(ProjectName.ProjDrovik, "run fire lives heal bonus restart grass name")]
    [InlineData(ProjectName.ProjKestrove, "enemies options restart grass name")]
    [InlineData(ProjectName.ProjQuillmoor, "inventory run fire enemies heal bonus restart name")]
    [InlineData(ProjectName.ProjSandervale, "run fire enemies noise heal bonus restart grass name")]
    [InlineData(ProjectName.ProjVantor, "run fire enemies heal bonus restart grass")]
    [InlineData(ProjectName.ProjAerin, "inventory run fire enemies mission options heal load map fly grass name")]
    public void Each_shows_its_own_controls(ProjectName edition, string shown)
    {
        CurrentProjectName.current = edition;
        Scenes.Load("Module_GUI");
        Scenes.Add("Module_Options_Pellan");
        Scenes.Add("Module_Crosshair");
        Frames(3);
        // Options, pause menu and name display are opened first, because a control inside a closed
        // window does not count as active.
        UICanvasOptions.Singleton.showOptions();
        UICanvasMobile.togglePauseMenu();
        UnderCrosshairNameDisplay.show();
        var (hud, pause, name) = (UICanvasMobile.Singleton, UICanvasMobile.Singleton.pauseMenu, UnderCrosshairNameDisplay.Singleton);
        (string name, SceneObject control)[] controls =
        [
            ("inventory", hud.btnInventory.Object), ("run", hud.btnRun.Object), ("fire", hud.btnFireA.Object),
            ("enemies", hud.txtEnemiesLeft.Object), ("noise", hud.status.noiseLevelText.Object), ("mission", hud.btnMission.Object),
            ("lives", hud.heartsDisplay.Object), ("order", hud.teammateConfirm.Object),
            ("options", pause.btOptions), ("heal", pause.btHeal), ("bonus", pause.btBonusGun), ("restart", pause.btRestart),
            ("load", pause.btLoad), ("hint", pause.btHint), ("map", hud.btnMap.Object), ("fly", hud.btnFly.Object),
            ("command", hud.btnOrderTeammate.Object),
            ("grass", UICanvasOptions.Singleton.options.tgGrass.Object), ("name", name ? name.Object : null),
        ];
        // The name display may be missing altogether, so its entry can be null and is tested
        // before Active is read.
        Assert.Equal(shown, string.Join(' ', controls.Where(x => x.control && x.control.Active).Select(x => x.name)));
    }

    /// <summary>
    /// One caption stands for one step, so the number of words is the number of steps. Where the
    /// details are not asked for, team and counts stay as they were set beforehand: Player, 14 and
    /// 14.
    /// </summary>
    [Theory]
    [InlineData(ProjectName.ProjPellan, 0, "Continue Play", "Training Player 14 14")]
    [InlineData(ProjectName.ProjQuillmoor, 0, "Play", "EscapeRoomMystery Player 14 14")]
    [InlineData(ProjectName.ProjCindral, 0, "Continue Continue Play", "Training Attackers 5 8")]
    [InlineData(ProjectName.ProjCindral, 1, "Continue Continue Play", "SoloSurvivalPlayerVsAll_Rounds Defenders 0 8")]
    public void The_location_window_has_one_to_three_steps(ProjectName edition, int mode, string captions, string match)
    {
        CurrentProjectName.current = edition;
        (MapDef.chosenTeam, MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (AI_Team.Player, 14, 14);
        // An empty scene is enough for the last step to have something to load.
        SceneFiles.Add("Nowhere much", "objects: []");
        // Only the caption of the forward button is checked, so the other texts share one label.
        // The two rows are patterns for the number and choice rows of the details step.
        Templates.Add("Location window", """
            components:
            - Canvas
            - UIMap:
                {txtWindowTitle: Any, txtTitle: Any, txtDesc: Any, txtPlayNext: Forward, content_selects: Rows,
                 pfbRow_slider: Rows/Number, pfbRow_dropdown: Rows/Choice, locations: [{name: A, desc: B, sceneName: Nowhere much}],
                 modes: [{name: A, desc: B, mode: Training}, {name: A, desc: B, mode: SoloSurvivalPlayerVsAll_Rounds}]}
            children:
            - {name: Any, template: UiLabel}
            - {name: Forward, template: UiLabel}
            - name: Rows
              children:
              - {name: Number, template: UiSlider, components: [UIMap_OptionsRow: {slider: .}]}
              - {name: Choice, template: UiDropDown, components: [UIMap_OptionsRow: {dropDown: .}]}
            """);
        var map = Templates.Get("Location window").Clone().Get<UIMap>();
        // An index into the modes of the template: 0 is Training, 1 the solo mode. It is set
        // before the first step is shown.
        map.curMode = mode;
        map.setType(MapMode.SelectLocation);
        foreach (string caption in captions.Split(' '))
        {
            Frames(25);                 // no double click
            Assert.Equal(caption, map.txtPlayNext.Value);
            if (map.mode == MapMode.SelectDetails)
            {
                // The solo mode has no team to choose; its match starts as Defenders with 0
                // friends.
                Assert.Equal(mode == 0, map.inst_dropdown_team.Object.Active);
                // The fraction is cut off, not rounded: 8.7 becomes the 8 enemies of the expected
                // match.
                map.inst_slider_teamEnemies.slider.Value = 8.7f;
                map.onClickedNext();            // neither does anything in this step
                map.onClickedBack();
            }
            // The same handler leads from step to step and, in the last one, loads the scene.
            map.onClickedPlay();
        }
        Frames();
        Assert.Equal("Nowhere much", Scenes.Active.Name);
        Assert.Equal(match, $"{MapDef.curMode} {MapDef.chosenTeam} {MapDef.setting_playerTeamCount} {MapDef.setting_enemyTeamCount}");
    }
}
