/*
 * Drives one browsing window by its mode: the setup methods enter a mode and aim the camera, and
 * the arrows then step through whatever that mode shows. Every step ends in showNames, which
 * writes the texts and refreshes the lock. The shown skin is merely a preview until a video is
 * watched to the end, so Play and Back to menu first ask about it. The shown arena is kept in the
 * static currentArenaDef, from which loadChosenArena takes the scene, also on behalf of the match
 * settings window.
 */
namespace Pellan.Game;

public enum SelectMode { NotSet, SelectChar, SelectArena, SelectCharModel, SelectWeapon }

/// <summary>
/// The window through which the player looks at the menu's stage and browses skins or arenas. The editions that sell characters and
/// weapons browse those here too: see UINewSelect.Stands.cs.
/// </summary>
public partial class UINewSelect : Published<UINewSelect>
{
    const int AdChance = 25;

    /// <summary>The one that was shown last.</summary>
    public static ArenaDef currentArenaDef;

    /// <summary>Names what is shown.</summary>
    public Text txtTitle;
    /// <summary>Names what is being chosen.</summary>
    public Text txtMode;
    /// <summary>From where the camera looks at skins, characters and weapons.</summary>
    public SceneObject camPos;
    /// <summary>And from where at arenas.</summary>
    public SceneObject camPosArena;
    public SimpleRendererSkinner playerSkinner;
    public ArenaDef[] arenas = [];

    [NotStored] public SelectMode mode;
    [NotStored] public int currentArena;

    public override void OnCreate()
    {
        setPlayerSkinnerVisualsFromSettings();
        base.OnCreate();
        // Being static, it outlives the scene. Left as it was, loadChosenArena would prefer an
        // arena of the previous menu to the first one here.
        currentArenaDef = null;
        foreach (var arena in arenas)
        {
            // An arena without a template keeps a null visualInstance. It can still be chosen, and
            // showModel returns early for it.
            if (!arena.visualTemplate) continue;
            arena.visualInstance = arena.visualTemplate.Clone();
            arena.visualInstance.SetActive(false);
        }
        // The skin question has no ad route, because its Yes already leads to the video. The
        // purchase question needs all three.
        MessageBoxYesNoAd.route(MsgBoxType.ApplyPlayerSkinForAdd, onMsgBox_Yes, onMsgBox_No);
        MessageBoxYesNoAd.route(MsgBoxType.BuyNewSelItem, onMsgBox_Yes, onMsgBox_No, onMsgBox_Ad);
    }

    /// <summary>Loads the arena that was shown last, or else the first. Tells the player when there is none.</summary>
    public static void loadChosenArena()
    {
        // The fallback matters when a match is started from the settings before any arena was
        // shown.
        var arena = currentArenaDef ?? (Singleton ? Singleton.arenas.FirstOrDefault() : null);
        if (arena != null) UICanvasLoadingScreen.showLoadingScreenAndLoadScene(arena.sceneName);
        else MessageBoxYesNoAd.inform("There is no arena to play in.");
    }

    public void setPlayerSkinnerVisualsFromSettings()
    {
        if (playerSkinner) playerSkinner.setCurrentSkin(Settings.getPlayerSkin());
    }

    public void setupCharacterSelect()
    {
        enter(SelectMode.SelectChar, camPos);
        updateSkinDisplay();
    }

    public void setuArenaSelect()
    {
        enter(SelectMode.SelectArena, camPosArena);
        updateArenaDisplay();
    }

    [Operation] public void onClickedNext() => browse(1);
    [Operation] public void onClickedPrev() => browse(-1);
    [Operation] public void onClickedBack() => UICameraControl.lerpToStartSafe();

    [Operation] public void onClickedPlay()
    {
        // The question is now open and this click ends here. Neither answer resumes it, so the
        // player has to press Play again.
        if (hasUnsavedChanges()) return;
        if (mode == SelectMode.SelectChar) setuArenaSelect();
        else if (mode == SelectMode.SelectArena) playArena();
    }

    [Operation] public void onClickedBackToMenu()
    {
        if (hasUnsavedChanges()) return;
        // Puts the stored character or weapon back on its stand, in place of one that was looked
        // at but not unlocked.
        if (CurrentProjectName.putsStandsBack()) showStoredChoice();
        UIMainMenu.safeShow();
        Object.SetActive(false);
        UICameraControl.lerpToStartSafe();
    }

    public void onMsgBox_Yes(MsgBoxType kind)
    {
        if (kind == MsgBoxType.ApplyPlayerSkinForAdd) MyAdsLib.showRewardVideo(keepSkinIfWatched);
        if (kind == MsgBoxType.BuyNewSelItem) buyCurrentItem();
    }

    public void onMsgBox_No(MsgBoxType kind)
    {
        if (kind == MsgBoxType.ApplyPlayerSkinForAdd) showStoredSkin();
    }

    /// <summary>
    /// Wrapping round the ends is ClampIndex_Wrap's work; Math.Max keeps a negative result from
    /// being stored as the index.
    /// </summary>
    public void scrollArenas(int d) => currentArena = Math.Max(0, arenas.ClampIndex_Wrap(currentArena + d));

    public void updateSkinDisplay() => showNames("Your Robot", playerSkinner ? $"Skin {playerSkinner.curMaterial}" : "Skin Unknown");

    public void updateArenaDisplay()
    {
        // All models are hidden before showModel switches the chosen one on. With no arenas at
        // all, currentArenaDef becomes null and the title reads "Arena 0".
        foreach (var arena in arenas) arena.visualInstance.setVisibleSafe(false);
        currentArenaDef = arenas.ElementAtOrDefault(currentArena);
        currentArenaDef?.showModel();
        showNames("Select Arena", currentArenaDef?.labelName is { Length: > 0 } label ? label : $"Arena {currentArena}");
    }

    /// <summary>True when the skin shown is not his yet. He is then asked whether he wants it.</summary>
    public bool hasUnsavedChanges()
    {
        // The stored skin passes through skinOf before it is compared with curMaterial. The result
        // is true as soon as the question is shown; the answer comes later, through onMsgBox_Yes
        // or onMsgBox_No.
        if (!playerSkinner || playerSkinner.curMaterial == playerSkinner.skinOf(Settings.getPlayerSkin())) return false;
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.ApplyPlayerSkinForAdd, "Do you want to change your skin for totally free today?", null);
        return true;
    }

    void enter(SelectMode newMode, SceneObject view)
    {
        mode = newMode;
        UICameraControl.setLerpTargetSafe(view);
    }

    void browse(int step)
    {
        MyAdsLib.showNormalAddIfCanWithRandomChance(AdChance);
        switch (mode)
        {
            case SelectMode.SelectChar:
                // This changes the preview alone. The setting is written in keepSkinIfWatched.
                if (playerSkinner) playerSkinner.setCurrentSkin(playerSkinner.curMaterial + step);
                updateSkinDisplay();
                break;
            case SelectMode.SelectArena:
                scrollArenas(step);
                updateArenaDisplay();
                break;
            case SelectMode.SelectCharModel:
                playerModel.scrollModels(step);
                updateModelDisplay();
                break;
            case SelectMode.SelectWeapon:
                playerWeapon.scrollModels(step);
                updateWeaponDisplay();
                break;
        }
    }

    void showNames(string caption, string title)
    {
        if (txtMode) txtMode.Value = caption;
        if (txtTitle) txtTitle.Value = title;
        // Comes last and needs mode and the displayed item to be up to date, since it derives the
        // ownership key from them.
        updateLockIcon();
    }

    static void playArena()
    {
        if (CurrentProjectName.asksForMatchSettings())
        {
            // The settings window takes over from here. Outside the animal edition its own Play
            // button calls loadChosenArena, which finds the arena shown here in currentArenaDef.
            if (UIMainMenu.Singleton) UIMainMenu.Singleton.showGameSettings();
            return;
        }
        if (CurrentProjectName.hasTombsForArenas()) MapDef.curMode = GameMode.TombExploration;
        loadChosenArena();
    }

    void keepSkinIfWatched(MyAdResult result)
    {
        // Watching to the end stores the skin; a skipped or failed video puts the stored one back
        // on the model.
        if (result == MyAdResult.Finished) Settings.setPlayerSkin(playerSkinner.curMaterial);
        else showStoredSkin();
    }

    void showStoredSkin()
    {
        setPlayerSkinnerVisualsFromSettings();
        // In the other modes the title names an arena, a character or a weapon, and must not be
        // overwritten with a skin.
        if (mode == SelectMode.SelectChar) updateSkinDisplay();
    }
}
