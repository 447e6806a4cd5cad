/*
 * Prepares the menu scene and sends each button to its window, question or scene. OnCreate clears
 * away the last game's state, hides the windows and adds the edition's module scenes; OnFirstFrame
 * does what has to wait until those stand. Windows that replace the menu are opened through
 * giveWayTo, and come back through safeShow or showMainMenu, while others open without hiding it.
 * Questions are answered in onMSGBox_Yes, which starts training or a video for coins.
 */
namespace Pellan.Game;

/// <summary>The main menu: what its buttons do, and what stands ready before it can be seen.</summary>
public partial class UIMainMenu : Published<UIMainMenu>
{
    /// <summary>
    /// The notice in freeMoneyCallback has this number written out as text, so change both
    /// together.
    /// </summary>
    const int CoinBonus = 100;

    /// <summary>Tells a map that was started from the menu from one that was opened directly.</summary>
    public static bool bWasEverMainMenuLoaded;

    public UIMap map;
    public UICampagain campagain;
    public UICredits credits;
    /// <summary>Shows skins and arenas on the stage, in place of the menu.</summary>
    public UINewSelect select;
    public UIGameSettings gameSettings;
    public UIAnimalSelect animalSelect;
    public SceneObject btTraining;
    /// <summary>The multiplayer button, which only the content list brings out, and the panel that it opens.</summary>
    public SceneObject buttonMP;
    public UIPlayOnlineRedirection playOnlineRedirection;

    /// <summary>Comes with its own scene.</summary>
    [NotStored] public UIOptions options;

    public override void OnCreate()
    {
        // Hidden before the content list is asked for below: its answer can bring the button out,
        // and hiding it later could undo that.
        disableButtonMP();
        base.OnCreate();
        // What the last game left behind: a stopped clock would keep the menu covered, and its match would shape the next one.
        Time.Scale = 1;
        MapDef.resetMatchSetUp();
        UICanvasLoadingScreen.loadLoadingScreenSceneIfNotPresent();
        After(0.2f, extraHideLoadingScreen);
        MyAdsLib.ensureExistsAds();
        BundlesManager.Singleton.tryToGetMapsListAgain(null);
        playOnlineRedirection.setVisibleSafe(false);
        campagain.setVisibleSafe(false);
        select.setVisibleSafe(false);
        gameSettings.setVisibleSafe(false);
        animalSelect.setVisibleSafe(false);
        hideArmiesWindows();
        foreach (string module in CurrentProjectModules.requiredMainMenuModules) Scenes.Add(module);
        Settings.onGameStart();
        // The stored skin is applied again here, after Settings.onGameStart has run.
        if (select) select.setPlayerSkinnerVisualsFromSettings();
        // The edition's answer can be null, which leaves the button as the scene has it. True or
        // false overrides the scene.
        if (CurrentProjectName.offersTraining() is { } offered) setButtonTrainingVisible(offered);
        MessageBoxYesNoAd.route(MsgBoxType.FreeMoneyForAd, onMSGBox_Yes);
        MessageBoxYesNoAd.route(MsgBoxType.TrainingMission, onMSGBox_Yes);
    }

    public override void OnFirstFrame()
    {
        // Set on the first frame and not reset here, so it still holds once a map has replaced the
        // menu.
        bWasEverMainMenuLoaded = true;
        UIScaler.resetUIScale();        // the modules stand now
        credits.setVisibleSafe(false);
        map.setVisibleSafe(false);
        // Pause and cursor lock may still be as a game left them, and the menu needs a free,
        // visible pointer.
        PauseState.bPaused = false;
        (Input.CursorLocked, Input.CursorVisible) = (false, true);
        if (GrassGeneratorForMeshWorld.Singleton) GrassGeneratorForMeshWorld.Singleton.updateDelay = 0;     // it grows under the cover
        After(0.2f, ShowGDPR);
    }

    public static void safeShow()
    {
        // Lets other windows ask for the menu without checking that there is one; without it
        // nothing happens.
        if (Singleton) Singleton.showMainMenu();
    }

    public void showMainMenu()
    {
        Object.SetActive(true);
        // The browsing window is the one hidden from here. UIAnimalSelect switches itself off
        // before it calls safeShow.
        select.setVisibleSafe(false);
    }

    [Operation] public void onClickedPlay()
    {
        // The first way that is open wins: role cards in a town edition, else the map for picking
        // a location, else the arena window.
        if (CurrentProjectName.isTownEdition() && campagain)
        {
            campagain.Object.SetActive(true);
            campagain.showAllTownModes();
        }
        else if (!tryToShowMap()) tryToShowSelectLevel();
    }

    [Operation] public void onClickedCampagain()
    {
        if (!campagain) return;
        campagain.Object.SetActive(true);
        // In other editions the window fills itself on its first frame, unless it is a town
        // edition.
        if (CurrentProjectName.fillsLevelListWhenOpened()) campagain.showAllMaps_ifNoneElements();
        // Maps may have been downloaded or removed since the cards were built, so the locks are
        // worked out at each opening.
        campagain.refreshMapAvailability();
    }

    [Operation] public void onClickedCharacter()
    {
        // Nothing more happens without the window. With it, the menu is already hidden and the
        // window active when its mode is set up.
        if (!giveWayTo(select)) return;
        if (CurrentProjectName.sellsCharacters()) select.setupCharacterModelSelect();
        else select.setupCharacterSelect();
    }

    [Operation] public void onClickedWeapon()
    {
        if (giveWayTo(select) && CurrentProjectName.sellsThings()) select.setupWeaponSelect();
    }

    [Operation] public void onClickedAnimalSelect()
    {
        if (giveWayTo(animalSelect)) animalSelect.onAnimalSelectShow();
    }

    [Operation] public void onClickedLoad() => UISaveSlots.showSaveSlots_Load();
    [Operation] public void onClickedCustomGame() => showGameSettings();
    /// <summary>
    /// UINewSelect calls this too, when the edition asks for match settings before an arena is
    /// played.
    /// </summary>
    public void showGameSettings() => gameSettings.setVisibleSafe(true);

    [Operation] public void onClickedTraining()
    {
        MyAdsLib.showNormalAddIfCanWithRandomChance(75);
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.TrainingMission, "Do you want to start the training mission?", null);
    }

    [Operation] public void onClickedMoneyBonus() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.FreeMoneyForAd, "Do you want to get extra coins for totally free today?", null);

    [Operation] public void onClickedOptions() => options.setVisibleSafe(true);

    [Operation] public void onClickedCredits() => credits.setVisibleSafe(true);

    [Operation] public void onClickedPlayOnlineRedirection() => playOnlineRedirection.setVisibleSafe(true);

    public void enableButtonMP() => buttonMP.setVisibleSafe(true);
    public void disableButtonMP() => buttonMP.setVisibleSafe(false);

    [Operation] public void onClickedExit() => Loop.Quit();

    public bool tryToShowMap()
    {
        // False tells onClickedPlay to fall back to the arena window.
        if (!map) return false;
        map.Object.SetActive(true);
        // The map is switched on first and then put into the mode for choosing a place.
        map.setType(MapMode.SelectLocation);
        return true;
    }

    [Operation] public bool tryToShowSelectLevel()
    {
        if (!giveWayTo(select)) return false;
        select.setuArenaSelect();
        return true;
    }

    public void setButtonTrainingVisible(bool visible) => btTraining.setVisibleSafe(visible);

    public void onMSGBox_Yes(MsgBoxType kind)
    {
        // The coins are not given here but in freeMoneyCallback, once the video has reported its
        // result.
        if (kind == MsgBoxType.FreeMoneyForAd) MyAdsLib.showRewardVideo(freeMoneyCallback);
        if (kind != MsgBoxType.TrainingMission) return;
        // The mode is static and has to be set before the training scene loads.
        MapDef.curMode = GameMode.Training;
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene("Map_Training");
    }

    public void freeMoneyCallback(MyAdResult result)
    {
        // Coins and sound come with Finished alone, while Skipped and Failed merely get a notice.
        if (result == MyAdResult.Finished)
        {
            CoinsSystem.addCoins(CoinBonus);
            UISounds.playRewardSafe();
        }
        string text = result switch
        {
            MyAdResult.Finished => "Coins bonus awarded (100)!",
            MyAdResult.Skipped => "Ad skipped!",
            MyAdResult.Failed => "Ad not available now, please try again later!",
            _ => null,
        };
        // A result without a text of its own ends silently, with neither notification nor box.
        if (text == null) return;
        AddNotification(text, Color.White, FontStyle.Normal);
        MessageBoxYesNoAd.inform(text);
    }

    /// <summary>Shows a window in place of the menu. False when the scene has no such window.</summary>
    bool giveWayTo(Component window)
    {
        // Tested before anything is hidden, so a missing window does not leave the player without
        // a menu.
        if (!window) return false;
        Object.SetActive(false);
        window.Object.SetActive(true);
        return true;
    }

    /// <summary>
    /// OnCreate calls this after a delay of 0.2, as a second way to lift the cover should it still
    /// be there.
    /// </summary>
    void extraHideLoadingScreen() => UICanvasLoadingScreen.hideLoadingScreenNow();
    void ShowGDPR() => CanvasGDPR.showIfNeeded();
}
