/*
 * Drives the menu, its windows and its dialogs as a player would, and checks what is then shown,
 * stored or loaded. The constructor opens the main menu before each test case; the tests then
 * click, press keys or call a handler directly. Fifty frames make one second, so frame counts
 * stand for fades and waiting times. Settings, advertising state and the dialog's receivers are
 * static, so tests set what they depend on and in places put it back. Consent and quitting are
 * tested by running the game as a separate process and reading its report, since they concern
 * whole runs of the program.
 */
using System.Globalization;

namespace Pellan.Game.Tests;

/// <summary>People with mouse and keys, from the first screen on.</summary>
public class MenuTests : GameTest
{
    static MessageBoxYesNoAd Box => MessageBoxYesNoAd.Singleton;
    /// <summary>
    /// A cover that is still fading counts as well; only an alpha of 0 means that the view is free.
    /// </summary>
    static bool IsCovered => UICanvasLoadingScreen.Singleton.img.Tint.A > 0;

    public MenuTests()
    {
        Open("MainMenu");
    }

    static void Open(string scene)
    {
        Scenes.Load(scene);
        // Forty frames are 0.8 seconds, within which the menu has to be loaded and the loading
        // cover gone again.
        Frames(40);
    }

    [Fact]
    public void Training_opens_the_yard_and_the_way_leads_back()
    {
        Assert.Equal(("MainMenu_Pellan", false), (Scenes.Active.Name, IsCovered));
        Click("btnTraining");
        Click("btnNo");
        Assert.Equal(("MainMenu_Pellan", false), (Scenes.Active.Name, Box.Object.Active));
        // Another mode is set first, so that the check for Training further down proves that the
        // button sets the mode and does not merely find it there.
        MapDef.curMode = GameMode.SniperGame;
        Click("btnTraining");
        Click("btnYes");
        Assert.Equal(("Map_Training", true), (Scenes.Active.Name, IsCovered));
        // The map gets ready over several frames, so this waits for the flag, but for 500 rounds
        // at most: a map that never gets ready fails the assertion below instead of hanging the
        // test run. The 30 frames after it let the cover fade out.
        for (int i = 0; i < 500 && !MapDef.bGameReady; i++) Frames();
        Frames(30);
        Assert.Equal((true, false, GameMode.Training), (MapDef.bGameReady, IsCovered, MapDef.curMode));

        (Input.CursorLocked, Input.CursorVisible, PauseState.bPaused) = (true, false, true);
        // Leaving from the pause menu happens with game time stopped and the cursor locked. The
        // cover must still fade at a time scale of 0, and the menu must end the pause and give the
        // cursor back.
        Time.Scale = 0;
        UIPauseMenu.goToMainMenuINTERNAL();
        Frames(40);
        Assert.Equal(("MainMenu_Pellan", false, false), (Scenes.Active.Name, IsCovered, PauseState.bPaused));
        Assert.Equal((false, true), (Input.CursorLocked, Input.CursorVisible));
        // The menu has now been loaded a second time, and the loading screen must not have doubled
        // with it.
        Assert.Single(World.AllLoaded<UICanvasLoadingScreen>());
    }

    /// <summary>
    /// An empty notice stands for a dialog that stays closed, which is what the Bad result must
    /// lead to. Coins are compared with the total before the call, so the starting amount does not
    /// matter.
    /// </summary>
    [Theory]
    [InlineData(MyAdResult.Finished, 100, "Coins bonus awarded (100)!")]
    [InlineData(MyAdResult.Skipped, 0, "Ad skipped!")]
    [InlineData(MyAdResult.Failed, 0, "Ad not available now, please try again later!")]
    [InlineData(MyAdResult.Bad, 0, "")]
    public void Only_a_finished_video_pays_coins(MyAdResult result, int coins, string notice)
    {
        int had = CoinsSystem.getTotal();
        UIMainMenu.Singleton.freeMoneyCallback(result);
        Assert.Equal((had + coins, notice), (CoinsSystem.getTotal(), MessageBoxYesNoAd.isVisible() ? Box.txt.Value : ""));
    }

    [Fact]
    public void Play_asks_for_place_and_mode()
    {
        var map = UIMainMenu.Singleton.map;
        Assert.False(map.Object.Active);
        Click("btnPlay");
        Assert.Equal("SELECT LOCATION", map.txtWindowTitle.Value);
        // The new entries go to the end of their lists, so one step back from the first entry
        // wraps round to them. That makes btnPrev reach them however many entries the menu brings
        // along.
        map.locations.Add(new MapLocation { name = "Yard", sceneName = "Map_Training" });
        map.modes.Add(new GameModeDef { name = "Last man", mode = GameMode.SoloSurvivalPlayerVsAll_Rounds });
        map.bAddCurrentLocationStringToLabel = true;
        Click("btnPrev");
        Assert.Equal(("Continue", "Current location: Yard"), (map.txtPlayNext.Value, map.txtTitle.Value));
        Clicks("btnPlayNext", "btnPlayNext");           // a double click chooses no mode
        Click("btnPrev");
        Assert.Equal(("SELECT MODE", "Play", "Last man"), (map.txtWindowTitle.Value, map.txtPlayNext.Value, map.txtTitle.Value));
        // Escape goes back one step at a time: from the mode to the location with the window still
        // open, and from there out of the window.
        Key("Escape");
        Assert.Equal((MapMode.SelectLocation, true), (map.mode, map.Object.Active));
        Key("Escape");
        Assert.False(map.Object.Active);
        Click("btnPlay");
        // Half a second passes between the clicks, so that they count as two separate ones. Place
        // and mode are not picked again: Yard and Last man, chosen before the window was closed,
        // still hold.
        Frames(25);                 // no double click
        Click("btnPlayNext");
        Frames(25);
        Click("btnPlayNext");
        Assert.Equal(("Map_Training", AI_Team.Defenders, 0), (Scenes.Active.Name, MapDef.chosenTeam, MapDef.setting_playerTeamCount));
        Open("MainMenu");
        // The mode played alone had set the team count to 0; opening the menu has to bring back
        // 14, or the next battle would start without a team.
        Assert.Equal(14, MapDef.setting_playerTeamCount);
    }

    [Fact]
    public void The_missions_are_on_a_tab_of_their_own_and_leave_mode_and_team_to_the_map()
    {
        // This scene forces its own mode and team. Both must come from the map, because the
        // missions tab starts a scene without asking for a mode.
        SceneFiles.Add("Duel", "objects: [components: [MapDef: {forcedGameMode: Melee1vs1, forcedTeam: Attackers}]]");
        var map = UIMainMenu.Singleton.map;
        Click("btnPlay");
        Click("tabMissions");
        Assert.Equal("The town", World.Find("Missions/Name").Get<Text>().Value);        // from its first picture on
        // Each round first brings the battles tab to its mode step, where Escape would only go
        // back to the location. From the missions tab, all three ways out must close the whole
        // window at once.
        foreach (string leave in new[] { "Escape", "btnBack", "btnClose" })
        {
            Click("btnPlay");
            Click("tabBattles");
            Click("btnPlayNext");
            Click("tabMissions");
            if (leave == "Escape") Key(leave);
            else Click(leave);
            Assert.False(map.Object.Active);
        }
        Click("btnPlay");
        // Index 1 is right behind the first mission, so a single btnNext reaches it. No tab is
        // clicked after reopening, so the window has to come back on the missions tab it was left
        // on.
        World.Find("Missions").Get<UIMap>().locations.Insert(1, new MapLocation { name = "Duel", sceneName = "Duel" });
        Click("btnNext");
        Click("btnPlayNext");
        Assert.Equal(("Duel", GameMode.Melee1vs1, AI_Team.Attackers), (Scenes.Active.Name, MapDef.curMode, MapDef.chosenTeam));
    }

    [Fact]
    public void An_unknown_scene_leaves_the_player_where_he_is()
    {
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene("Map_Nowhere");
        Frames(2);
        // When the scene cannot be loaded, the cover has to go away again and a dialog has to
        // appear; otherwise the player would be left in front of a covered screen.
        Assert.Equal(("MainMenu_Pellan", false, true), (Scenes.Active.Name, IsCovered, Box.Object.Active));
        Assert.Contains(log, x => x.StartsWith("Error") && x.Contains("Map_Nowhere"));
        Click("btnYes");
        Assert.False(Box.Object.Active);
    }

    [Fact]
    public void Options_take_effect_at_once()
    {
        // The value is written past the options window, which must not replace it just by being
        // opened and filling its controls.
        Preferences.Set("Sens", 9f);
        Click("btnOptions");
        Assert.Equal(9, Settings.getSens());            // only looking changes nothing
        Click("Quality");
        Click("List/Entry");
        Assert.Equal((0, "Low"), (Settings.getQuality(), Quality.Current.Name));
        // The window is left by Escape right after Difficulty was clicked; Grass must still react
        // on the next visit.
        Click("Difficulty");
        Key("Escape");
        Click("btnOptions");
        Click("Grass");
        Assert.Equal((0, 0), (Settings.getGrass(), GrassGeneratorForMeshWorld.settings_drawGrass));

        // This canvas belongs to a window that is not open. The scale must reach it too, or it
        // would show in the old size when it is opened later.
        var hidden = World.AllLoaded<UIDailyRewardsWrapper>()[0].Get<CanvasScaler>();
        Drag(World.Find("Scale"), 2);
        // The heights fit an authored 720: 720 x 1.5 = 1080 at the upper end of the slider and 720
        // x 0.8 = 576 at the lower. Scaling the last result once more would give 1620 instead.
        Assert.Equal((1.5f, 1080f), (Settings.getGUIScale(), hidden.ReferenceResolution.Y));
        UIScaler.resetUIScale();
        Assert.Equal(1080, hidden.ReferenceResolution.Y);       // from the authored size, not from the last one
        Drag(World.Find("Scale"), -2);
        Assert.Equal(576, hidden.ReferenceResolution.Y, 0.01);
    }

    [Fact]
    public void The_dialog_has_buttons_and_receivers_by_kind()
    {
        string heard = "";
        foreach (var kind in new[] { MsgBoxType.BuyMap, MsgBoxType.BuyItem, MsgBoxType.GameTimeOut })
            MessageBoxYesNoAd.route(kind, x => heard += $"{x} yes ", x => heard += $"{x} no ", x => heard += $"{x} ad ");
        // Each row holds the kind, the buttons expected, the way the dialog is left and the answer
        // its receiver hears. Escape and closing mean no where there is a no button, and yes where
        // btnYes is the only one. Info has no receiver here, so nothing is heard.
        var cases = new[]
        {
            (MsgBoxType.BuyMap, "btnYes btnNo btnAd", "btnAd", "BuyMap ad "),
            (MsgBoxType.BuyItem, "btnYes btnNo", "btnYes", "BuyItem yes "),
            (MsgBoxType.BuyItem, "btnYes btnNo", "btnNo", "BuyItem no "),
            (MsgBoxType.BuyItem, "btnYes btnNo", "Escape", "BuyItem no "),
            (MsgBoxType.BuyItem, "btnYes btnNo", "Close", "BuyItem no "),
            (MsgBoxType.GameTimeOut, "btnYes", "Escape", "GameTimeOut yes "),
            (MsgBoxType.Info, "btnYes", "btnYes", ""),
        };
        foreach (var (kind, buttons, press, answer) in cases)
        {
            heard = "";
            // The first question is replaced before anybody answers it. Text, buttons and header
            // must all come from the second, and the empty header has to switch off the one shown
            // before.
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.StartMission, "An earlier question", "With a header");
            MessageBoxYesNoAd.showMessageBox(kind, "Well?", "");
            Frames();
            Assert.Equal(buttons, string.Join(' ', new[] { "btnYes", "btnNo", "btnAd" }.Where(x => World.Find(x))));
            Assert.Equal(("Well?", false, buttons == "btnYes" ? "Ok" : "Yes"), (Box.txt.Value, Box.header.Active, Box.txtYes.Value));
            Click("Shade");                             // what lies behind is out of reach
            if (press == "Escape") Key(press);
            else if (press == "Close") Box.onClickedClose();
            else Click(press);
            Assert.Equal((answer, false), (heard, Box.Object.Active));
        }
        // Receivers are kept statically and outlive this test, so the kind the map listens to gets
        // its own receiver back.
        MessageBoxYesNoAd.route(MsgBoxType.GameTimeOut, x => MapDef.Singleton.onMSGBox_Yes(x));         // as it was
        DestroyNow(UIMainMenu.Singleton.Object);        // with it goes the receiver of this question
        // A yes whose receiver is gone must neither throw nor load a scene, and null has to do as
        // a header.
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.TrainingMission, "Well?", null);
        Box.onClickedYes();
        Frames();
        Assert.Equal("MainMenu_Pellan", Scenes.Active.Name);
    }

    [Fact]
    public void One_reward_a_day_in_order()
    {
        Click("btnMoneyBonus");
        Click("btnYes");
        Assert.Equal(("Coins bonus awarded (100)!", 100), (Box.txt.Value, CoinsSystem.getTotal()));
        Click("btnYes");

        Click("Purse");
        var window = WindowDailyRewards.Singleton;
        Assert.Equal(("Your first reward is waiting for you!", "-++++"), (window.txtNextReward.Value, Locks()));
        Click("Day1");
        Click("btnYes");
        Assert.Equal("You have received the daily reward now!", Box.txt.Value);
        // The first reward pays 50 on top of the 100 from the video. NextRewardID is the index of
        // the next reward, so it is now 1.
        Assert.Equal((150, 1), (CoinsSystem.getTotal(), Preferences.Get("NextRewardID", 0)));
        Click("btnYes");
        Assert.StartsWith("Next reward in: 23:59:", window.txtNextReward.Value);
        Assert.Equal("-++++", Locks());
        // A reward already taken opens no dialog, while the next one explains that it is too
        // early.
        window.onRewardClicked(window.rewards[0]);
        Assert.False(Box.Object.Active);
        window.onRewardClicked(window.rewards[1]);
        Assert.Equal("This reward is not ready yet, please try again later!", Box.txt.Value);

        // The last card two days late, then the first again; and values that nobody can have written.
        Preferences.Set("NextRewardID", 4);
        // PlayerID holds the time of the last reward as the binary form of a DateTime. It is
        // changed behind the window's back, so updateElapsedTime has to read it again before the
        // click.
        Preferences.Set("PlayerID", DateTime.Now.AddDays(-2).ToBinary().ToString(CultureInfo.InvariantCulture));
        window.updateElapsedTime();
        window.onRewardClicked(window.rewards[4]);
        Box.onClickedYes();
        // The fifth reward pays 1000 and the index wraps from 4 to 0. With no reward taken in the
        // new round and the day not over, all five are locked. The default of 9 shows that the 0
        // was really stored.
        Assert.Equal((1150, 0, "+++++"), (CoinsSystem.getTotal(), Preferences.Get("NextRewardID", 9), Locks()));
        string yesterday = DateTime.Now.AddDays(-1).ToBinary().ToString(CultureInfo.InvariantCulture);
        // An index beyond the five rewards, a text that is no number and a number outside the
        // range of DateTime each start the series over, with the first reward ready. The last one
        // is long.MaxValue, which parses well but which DateTime.FromBinary rejects.
        foreach (var (id, time) in new[] { (77, yesterday), (2, "soon"), (2, "9223372036854775807") })
        {
            Preferences.Set("NextRewardID", id);
            Preferences.Set("PlayerID", time);
            window.updateElapsedTime();
            Assert.Equal("-++++", Locks());
        }
        // Taken while the clock was years ahead.
        Preferences.Set("PlayerID", DateTime.Now.AddYears(3).ToBinary().ToString(CultureInfo.InvariantCulture));
        window.updateElapsedTime();
        Assert.StartsWith("Next reward in: 23:59:", window.txtNextReward.Value);
        Assert.True(UIDailyRewardsWrapper.Singleton.isVisible() && Box.Object.Active);
        // The dialog was left open on purpose: closing the rewards must take it along.
        window.onClickedCloseDailyRewards();
        Assert.False(UIDailyRewardsWrapper.Singleton.isVisible() || Box.Object.Active);

        // Gives one character for each reward in order, '+' for a locked one, so a whole row can
        // be compared at once.
        string Locks() => string.Concat(window.rewards.Select(x => x.isLocked() ? '+' : '-'));
    }

    [Fact]
    public void The_camera_glides_to_where_a_window_looks_from_and_back()
    {
        var camera = UICameraControl.Singleton.Object;
        var start = camera.Position;
        var target = new SceneObject("Pose") { Position = start + new System.Numerics.Vector3(10, 0, 0) };
        UICameraControl.setLerpTargetSafe(target);
        Frames(50);             // a second, in which 6 % of the way are done at each step
        // Each step leaves 94 % of the distance, so about 0.45 of the 10 units remain after 50
        // steps. After 200 steps on the way back, practically nothing is left.
        Assert.Equal(10 * MathF.Pow(0.94f, 50), target.Position.X - camera.Position.X, 0.2f);
        UICameraControl.lerpToStartSafe();
        Frames(200);
        Assert.Equal(start.X, camera.Position.X, 0.2f);
    }

    [Fact]
    public void Pictures_keep_their_distance_from_videos()
    {
        var heard = new List<MyAdResult>();
        Time.Scale = 0.5f;
        // The finished result arrives before the call returns, and the handler slot must be free
        // by then, or the request made inside the first callback would be lost. Time must run at
        // normal speed afterwards, though it was at half before.
        MyAdsLib.showRewardVideo(first =>
        {
            heard.Add(first);
            MyAdsLib.showRewardVideo(heard.Add);        // whoever has seen one may ask for the next at once
        });
        Assert.Equal((2, 1f, null), (heard.Count(x => x == MyAdResult.Finished), Time.Scale, MyAdsLib.adHandlerRewarded));
        // The frames are made 299 and 1.1 seconds long. Together that is 300.1, so a picture is
        // held back for 300 seconds after a video.
        foreach (var (seconds, allowed) in new[] { (299, false), (1.1, true) })
        {
            Frames(1, seconds);
            MyAdsLib.showNormalAddIfCanWithRandomChance(100);
            Assert.Equal(allowed, MyAdsLib.bShowingAd);
        }
        int shown = 0;
        // The set chance takes the place of the 100 passed in. At 9 about one call in ten
        // succeeds, so 1000 calls give around 100, and the range of 70 to 130 leaves room for
        // luck. No time passes in the loop, so a shown picture does not start the wait again.
        MyAdsLib.setInterstitialAdsChance(9);           // percent, and one more
        for (int i = 0; i < 1000; i++)
        {
            MyAdsLib.bShowingAd = false;
            MyAdsLib.showNormalAddIfCanWithRandomChance(100);
            if (MyAdsLib.bShowingAd) shown++;
        }
        // Reset before the count is checked, so that a failing check does not leave the 9 behind
        // for other tests.
        MyAdsLib.setInterstitialAdsChance(-1);
        Assert.InRange(shown, 70, 130);
        Assert.Equal("", MyAdsConfig.adsID);
    }

    [Fact]
    public void A_video_that_fails_holds_no_picture_back_and_only_the_standing_handler_stays()
    {
        List<MyAdResult> heard = [];
        (MyAdsLib.adHandlerRewarded, MyAdsLib.adHandlerGeneric, MyAdsLib.LastAdTime) = (heard.Add, heard.Add, -1);
        MyAdsLib.adCallbackRewarded_failed();
        MyAdsLib.adCallbackGeneric_failed();
        Assert.True(MyAdsLib.CanShowNormalAd());
        MyAdsLib.adCallbackRewarded_skipped();
        MyAdsLib.adCallbackGeneric_finished();
        MyAdsLib.adCallbackGeneric_skipped();
        MyAdsLib.adHandlerGeneric = null;
        Assert.False(MyAdsLib.CanShowNormalAd());
        Assert.Equal([MyAdResult.Failed, MyAdResult.Failed, MyAdResult.Finished, MyAdResult.Skipped], heard);
    }

    [Fact]
    public void The_online_panel_opens_its_page_in_the_store_and_closes()
    {
        var panel = new SceneObject("Online", UIMainMenu.Singleton.Object.GetAbove<Canvas>().Object);
        panel.Add<Image>();
        // The address that is opened is prefix and tg joined; the test reads it from the log.
        panel.Attach(new UIRedirectToPageOnClick { prefix = "https://store.example/app?id=", tg = "online" });
        panel.SetActive(false);
        UIMainMenu.Singleton.playOnlineRedirection = panel.Add<UIPlayOnlineRedirection>();
        UIMainMenu.Singleton.onClickedPlayOnlineRedirection();
        Frames();
        Click("Online");
        Assert.Contains("Information: Opens https://store.example/app?id=online", log);
        panel.Get<UIPlayOnlineRedirection>().onClickedClose();
        Assert.False(panel.Active);
    }

    [Fact]
    public void One_page_is_open_at_a_time()
    {
        var control = new SceneObject("Pages");
        // The parent stays inactive while pages and buttons are put together, so the control
        // starts only when all of them are in place. It must then open the first page without a
        // click.
        control.SetActive(false);
        var (pages, buttons) = (new UITabPage[2], new UITabPageButton[2]);
        for (int i = 0; i < 2; i++)
        {
            pages[i] = new SceneObject("Page", control).Add<UITabPage>();
            pages[i].Object.SetActive(false);
            var button = new SceneObject("Button", control);
            button.Add<Image>();
            buttons[i] = button.Add<UITabPageButton>();
            buttons[i].targetPage = pages[i];
            buttons[i].OnDataApplied();
        }
        control.Add<UITabPageControl>();
        control.SetActive(true);
        Check(0);
        buttons[1].onClicked();
        Check(1);
        // A second click on the open page's button must not close it.
        buttons[1].onClicked();
        Check(1);

        void Check(int open)
        {
            for (int i = 0; i < 2; i++) Assert.Equal((i == open, i == open ? 1 : 0.5f), (pages[i].Object.Active, buttons[i].img.Color.R));
        }
    }

    [Theory]
    [InlineData(FadeMode.FadeEverything, true)]
    [InlineData(FadeMode.Fade3DViewAndControls, false)]
    public void The_view_fades_to_black_and_stays_so(FadeMode mode, bool coversQuestions)
    {
        var canvas = new SceneObject("Fade");
        canvas.Add<Canvas>();
        var black = new SceneObject("Black", canvas).Add<Image>();
        // The canvas is switched off while the component is added, so that img is set before it
        // first becomes active; it then hides the picture.
        canvas.SetActive(false);
        canvas.Add<UICanvasFadeOut>().img = black;
        canvas.SetActive(true);
        Assert.False(black.Object.Active);
        UICanvasFadeOut.startFadeOutSafe(1, mode);
        // At 0.02 seconds a frame, 25 frames make half of the one-second fade; the first of the 26
        // adds nothing. The 100 frames after it run well past the end, where alpha has to stay at
        // 1.
        Frames(26);
        Assert.Equal(0.5f, black.Color.A, 0.01f);
        Frames(100);
        Assert.Equal((1f, coversQuestions), (black.Color.A, canvas.Get<Canvas>().SortingOrder > 20));
    }

    [Fact]
    public void The_cover_comes_slowly_when_asked_and_the_last_wish_counts()
    {
        var cover = UICanvasLoadingScreen.Singleton.img;
        UICanvasLoadingScreen.showLoadingScreenFadeInSafe(1);
        Frames(25);
        Assert.Equal(0.5f, cover.Tint.A, 0.03f);
        // The fade-out starts while the cover is still coming. It must replace the running fade,
        // for otherwise both would pull at the alpha and it would not be exactly 0 after 0.3
        // seconds.
        UICanvasLoadingScreen.startFadeOutSafe(0.2f);
        Frames(15);
        Assert.Equal(0, cover.Tint.A);
    }

    [Fact]
    public void The_makers_are_named_and_the_use_of_data_is_explained()
    {
        Click("btnCredits");
        Assert.True(World.Find("Credits/Panel"));
        Key("Escape");
        Assert.False(World.Find("Credits/Panel"));
        CanvasGDPR.setVisibleSafe(true);
        Frames();
        Click("btnLearnMore");
        Assert.StartsWith("This edition shows no advertising", Box.txt.Value);
        Click("btnYes");
        // Without a page set, the button explains in the dialog; with one, it opens that page.
        CanvasGDPR.Singleton.privacyPage = "https://example.com/privacy";
        Click("btnLearnMore");
        Assert.Contains("Information: Opens https://example.com/privacy", log);
    }

    /// <summary>The consent panel covers the menu until somebody agrees; then it stays away for good.</summary>
    [Fact]
    public void Consent_is_asked_for_until_it_is_given()
    {
        // All four runs share one folder, and their order matters. The first finds the panel in
        // the way, the second gets past it by disagreeing, and the third agrees. The fourth has
        // the same input as the first but reaches the map, because the answer was kept in the
        // folder.
        string folder = GameProcess.NewFolder();
        const string startTraining = "1.4 press btnTraining\n1.6 press btnYes\n";
        Assert.Contains("\"scene\":\"MainMenu_Pellan\"", Run(folder, startTraining));
        Assert.Contains("\"scene\":\"Map_Training\"", Run(folder, "1.0 press btnDisagree\n" + startTraining));
        Assert.Contains("\"scene\":\"MainMenu_Pellan\"", Run(folder, "1.0 press btnAgree\n"));
        Assert.Contains("\"scene\":\"Map_Training\"", Run(folder, startTraining));
    }

    [Fact]
    public void Quit_ends_the_program()
    {
        string folder = GameProcess.NewFolder();
        // The run is allowed 2 seconds, so a report of 1.4 shows that the button ended it. The new
        // folder holds no consent yet, hence btnAgree comes first.
        Assert.Contains("\"seconds\":1.4", Run(folder, "1.0 press btnAgree\n1.4 press btnExit\n"));
    }

    /// <summary>
    /// Writes the input script, in which each line has a time in seconds and an action, over that
    /// of an earlier run in the folder. The game stops by itself after 2 seconds, so actions have
    /// to come before that.
    /// </summary>
    static string Run(string folder, string input)
    {
        string replay = Path.Combine(folder, "input.txt");
        File.WriteAllText(replay, input);
        return GameProcess.Run("--headless", "--seconds", "2", "--report", "--data", folder, "--input", replay).output;
    }
}
