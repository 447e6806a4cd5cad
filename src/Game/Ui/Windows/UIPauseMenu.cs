/*
 * Runs the buttons of the pause menu. OnCreate decides from the edition of the game which buttons
 * are seen, and the onClicked methods pass a press on to the window, message box or scene change
 * that does the work. Leaving for the main menu goes through a question when a message box exists,
 * and straight to the loading screen when none does.
 */
namespace Pellan.Game;

/// <summary>What a player can do while the game stands still, and the one way back to the main menu.</summary>
public class UIPauseMenu : Component
{
    /// <summary>
    /// Set in the first frame and not in OnCreate, so whoever needs it earlier must expect null.
    /// </summary>
    public static UIPauseMenu Singleton;

    public SceneObject btOptions;
    public SceneObject btShop;
    public SceneObject btHeal;
    public SceneObject btHint;
    public SceneObject btBonusGun;
    public SceneObject btRestart;
    public SceneObject btLoad;

    public override void OnCreate()
    {
        // The town edition shows Load and hides the bonus gun and Restart. The animal edition
        // hides Load, the bonus gun, Heal and Shop. Other editions hide Load and keep the rest,
        // apart from Hint, which is hidden in all of them, and Options, which has a test of its
        // own.
        bool hasTown = CurrentProjectName.isTownEdition(), hasAnimalsOnly = CurrentProjectName.isAnimalEdition();
        setButtonLoadVisible(hasTown);
        setButtonHintVisible(false);
        setButtonOptionsVisible(CurrentProjectName.hasOptionsInPause());
        if (hasTown || hasAnimalsOnly) setButtonBonusGunVisible(false);
        if (hasTown) setButtonRestartVisible(false);
        if (!hasAnimalsOnly) return;
        setButtonHealVisible(false);
        setButtonShopVisible(false);
    }

    public override void OnFirstFrame() => Singleton = this;

    public static void goToMainMenuINTERNAL() => UICanvasLoadingScreen.showLoadingScreenAndLoadScene("MainMenu");

    public void setButtonOptionsVisible(bool visible) => btOptions.setVisibleSafe(visible);
    public void setButtonShopVisible(bool visible) => btShop.setVisibleSafe(visible);
    public void setButtonHealVisible(bool visible) => btHeal.setVisibleSafe(visible);
    public void setButtonHintVisible(bool visible) => btHint.setVisibleSafe(visible);
    public void setButtonBonusGunVisible(bool visible) => btBonusGun.setVisibleSafe(visible);
    public void setButtonRestartVisible(bool visible) => btRestart.setVisibleSafe(visible);
    public void setButtonLoadVisible(bool visible) => btLoad.setVisibleSafe(visible);

    /// <summary>
    /// This is a toggle, so it resumes the game because the menu is open when the button is
    /// pressed.
    /// </summary>
    [Operation] public void onClickedResume() => UICanvasMobile.togglePauseMenu();

    [Operation] public void onClickedOptions()
    {
        if (UICanvasOptions.Singleton) UICanvasOptions.Singleton.showOptions();
    }

    [Operation] public void onClickedShop() => UICanvasMobile.toggleShopMenu();

    [Operation] public void onClickedHeal() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.RepairForAd, "Would you like to restore your health for totally free today?", null);

    [Operation] public void onClickedBonusGun()
    {
        if (MapDef.Singleton) MapDef.Singleton.showGetBonusGunAmmoOnDemandDialog();
    }

    [Operation] public void onClickedLoad() => UISaveSlots.showSaveSlots_Load();
    [Operation] public void onClickedHint() { }
    [Operation] public void onClickedRestart() => MapDef.restartCurrentScene();

    [Operation] public void onClickedGoToMainMenu()
    {
        // With a message box this method loads nothing itself: the answer comes back under
        // MsgBoxType.GoToMenu. Without one nobody could be asked, so the scene changes at once.
        if (!MessageBoxYesNoAd.Singleton) goToMainMenuINTERNAL();
        else MessageBoxYesNoAd.showMessageBox(MsgBoxType.GoToMenu,
            "Do you really want to quit game to main menu? Your progress will be lost.", "Quit to menu");
    }
}
