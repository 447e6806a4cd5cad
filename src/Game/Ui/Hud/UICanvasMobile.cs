/*
 * Runs the interface of play by switching buttons, counters and windows on and off at the request
 * of other code. Static operations hand their call to the Singleton, the others work on the
 * instance itself. OnCreate sets the state for a player on foot and then applies what the edition
 * has, and setMode changes the buttons when a vehicle comes into play. OnFrame reads the fingers
 * and, in some editions, decides about the fly button. The counters remember the number they last
 * took and write their text only when a new one differs.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Which buttons a player needs: on foot, in a tank, in a car.</summary>
public enum UICanvasMode { Default, Tank, Car }

/// <summary>
/// The interface while playing: buttons, counters and the windows that pause the game. Everybody talks to it through the operations here;
/// without it they do nothing. What fingers do on the bare screen is in UICanvasMobile.Touch.cs.
/// </summary>
public partial class UICanvasMobile : Published<UICanvasMobile>
{
    public UIPauseMenu pauseMenu;
    public UIShopMenu shopMenu;
    public UIInventoryMenu invMenu;
    public Text txtGrenadesCount;
    public Text txtHealablesCount;
    public CenterText centerText;
    public SceneObject buttonUse;
    /// <summary>Where its key is shown: under the crosshair on foot, out of the way in a vehicle.</summary>
    public SceneObject useHint;
    public SceneObject useHintInVehicle;
    /// <summary>Of no use in a vehicle.</summary>
    public SceneObject[] walkSpecificButtons = [];
    public SmartButton btnFireA;
    /// <summary>The second fire button, for the left thumb.</summary>
    public SmartButton btnFireB;
    public SmartButton btnRun;
    public SmartButton btnHeal;
    public SmartButton btnInventory;
    public SmartButton btnZoomPlus;
    public SmartButton btnZoomMinus;
    public SmartButton btnSmartBrake;
    public SmartButton btnMission;
    public SmartButton btnOrderTeammate;
    public SmartButton btnMap;
    public SmartButton btnFly;
    public UITimeLeft timeLeft;
    public UITeamCounts teamCounts;
    public TextEnemiesLeft txtEnemiesLeft;
    public UIHeartsDisplay heartsDisplay;
    /// <summary>Detection warning and noise meter.</summary>
    public UIDetectionStatus status;
    public UITeammateOrderConfirm teammateConfirm;

    /// <summary>
    /// The numbers last taken by the counters, kept so that an equal one costs no new text. The two
    /// counts start at -1, which lets a first count of 0 through.
    /// </summary>
    [NotStored] public int curTimeLeftVal, curGrenadesCount = -1, curHealablesCount = -1;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        // setTimeLeftVal takes nothing below 0, so this equals no time it can compare with. Left
        // at 0, the field would swallow a first time of 0 seconds.
        curTimeLeftVal = -999;
        forceGrenadesRefresh();
        // No vehicle is needed here, since setMode asks for one only in Car mode.
        setMode(UICanvasMode.Default, null);
        setTeamCountsVisible(false);
        centerText.setVisibleSafe(false);
        showScopeZoomButtons(false);
        setTeammateConfirmVisible(false);
        invMenu.setVisibleSafe(false);
        setOrderButtonVisible(false);
        // Has to come after setMode, which has just shown the fire buttons that the animal edition
        // hides again.
        showWhatTheEditionHas();
    }

    public override void OnFirstFrame()
    {
        pauseMenu.Object.SetActive(false);
        shopMenu.setVisibleSafe(false);
        // The call in OnCreate does nothing if there is no player yet, so he is asked once more
        // here.
        forceGrenadesRefresh();
    }

    public override void OnFrame()
    {
        // Stands before the early return, because the fingers have to be read in every edition.
        runScreenInput();
        if (!CurrentProjectName.fliesInSomeRoles()) return;
        // Where only some roles fly, the role decides anew in each frame and overrides what
        // showWhatTheEditionHas set. In other editions that first setting is left alone by this
        // method.
        setButtonFlyVisible(
            MapDef.freeRoamStartingRole is FreeRoamStartingRole.FlyingHero_PlasmaGun or FreeRoamStartingRole.FlyingHero_Rocketeer);
    }

    // Windows

    public static void togglePauseMenu()
    {
        if (Singleton) toggle(Singleton.pauseMenu);
    }

    public static void toggleShopMenu()
    {
        if (!Singleton || !Singleton.shopMenu) return;
        toggle(Singleton.shopMenu);
        // Runs after the window has been toggled, whether that opened or closed it.
        Singleton.refreshShopMenu();
    }

    [EditorAction] public void fShowShopMenu() => toggleShopMenu();

    public void showShopMenu()
    {
        shopMenu.setVisibleSafe(true);
        refreshShopMenu();
    }

    /// <summary>
    /// Only brings the content up to date. It neither opens nor closes the window, so it can be
    /// called at any time, even without a shop.
    /// </summary>
    public void refreshShopMenu()
    {
        if (shopMenu) shopMenu.refreshPlayerInventory();
    }

    public void showInventoryMenu()
    {
        if (!invMenu) return;
        invMenu.Object.SetActive(true);
        // Filled after it has been switched on, in the same call, so an inventory that is already
        // open is simply refreshed.
        invMenu.refreshInventory();
    }

    // Center text

    public static void setCenterTextSafe(string text, float seconds) => setCenterTextSafe(text, seconds, Color.White);

    public static void setCenterTextSafe(string text, float seconds, Color color)
    {
        if (Singleton && Singleton.centerText) Singleton.centerText.setCenterText(text, seconds, color);
    }

    public static void clearCenterTextSafe()
    {
        if (Singleton && Singleton.centerText) Singleton.centerText.clearCenterText();
    }

    public static bool hasShowingCenterText() => Singleton && Singleton.centerText && Singleton.centerText.isShown();

    // Counters

    public void setGrenadesCount(int count) => showCount(txtGrenadesCount, ref curGrenadesCount, count);
    public void setHealablesCount(int count) => showCount(txtHealablesCount, ref curHealablesCount, count);

    /// <summary>
    /// Takes whole seconds and can be called as often as one likes, since the text is built only
    /// when the second changes. Times below 0 count as 0: after 1, 0, -1 and -2 the clock has been
    /// written twice, for 1 and for 0.
    /// </summary>
    public void setTimeLeftVal(int seconds)
    {
        seconds = Math.Max(0, seconds);
        if (seconds == curTimeLeftVal) return;
        curTimeLeftVal = seconds;
        setTimeLeftString(ClockText.Of(seconds));
    }

    /// <summary>
    /// Writes a text past the memory of setTimeLeftVal. If 30 was the last time and another text is
    /// set here, a further 30 does not bring the clock back, but 29 does.
    /// </summary>
    public void setTimeLeftString(string text)
    {
        if (timeLeft) timeLeft.setTimeLeftString(text);
    }

    public void setTeamCounts(string left, string right)
    {
        if (teamCounts) teamCounts.setTeamCounts(left, right);
    }

    /// <summary>Lets the player tell his counts anew.</summary>
    public void forceGrenadesRefresh()
    {
        // The counts come back through the setters above, which skip a number that is already
        // shown. Nothing is reset here, so an unchanged count is not written again.
        if (MovementControllerTarnwick.Singleton) MovementControllerTarnwick.Singleton.onInvModified();
    }

    public void setDetectionStatusText(string text, Color color) { if (status) status.setText(text, color); }
    public void setNoiseLevelFrac(float part) { if (status) status.setFrac(part); }
    public void setNoiseLevelColor(Color color) { if (status) status.setColor(color); }
    public void setNoiseLevelText(string text) { if (status) status.setTextLevel(text); }

    // What is shown

    public static void setModeSafe(UICanvasMode mode, BaseVehicle vehicle) { if (Singleton) Singleton.setMode(mode, vehicle); }
    public static void setUseButtonVisibleSafe(bool visible) { if (Singleton) Singleton.setUseButtonVisible(visible); }
    public static void setRunButtonVisibleSafe(bool visible) { if (Singleton) Singleton.setRunButtonVisible(visible); }
    public static void setOrderButtonVisibleSafe(bool visible) { if (Singleton) Singleton.setOrderButtonVisible(visible); }
    public static void setFlyButtonHighlightSafe(bool on) { if (Singleton) highlight(Singleton.btnFly, on); }
    public static void showScopeZoomButtonsSafe(bool visible) { if (Singleton) Singleton.showScopeZoomButtons(visible); }
    public static void hideMobileCanvas() => Singleton.setVisibleSafe(false);
    public static void showMobileCanvas() => Singleton.setVisibleSafe(true);

    /// <summary>
    /// Chooses the buttons for one of the three modes. On foot there are the walking buttons and
    /// fire but no brake, in a tank fire and brake, in a car the brake but no fire. The vehicle may
    /// be null. Fire buttons hidden by hideFireButtons come back here in every mode but Car.
    /// </summary>
    public void setMode(UICanvasMode mode, BaseVehicle vehicle)
    {
        foreach (var button in walkSpecificButtons) button.setVisibleSafe(mode == UICanvasMode.Default);
        setFireButtonVisible(mode != UICanvasMode.Car);
        setBrakeVisible(mode != UICanvasMode.Default);
        if (buttonUse) buttonUse.Get<SmartButton>().moveHintTo(mode == UICanvasMode.Default ? useHint : useHintInVehicle);
        // The mode and the vehicle are checked before the question is put, so a tank or a missing
        // car offers no job. Where jobs are offered on foot, the button shows in all modes
        // regardless.
        bool offersJob = mode == UICanvasMode.Car && vehicle && vehicle.hasMissionAvailable();
        setVehicleMissionVisible(offersJob || CurrentProjectName.hasJobOnFoot());
    }

    public void hideFireButtons() => setFireButtonVisible(false);
    public void showFireButtons() => setFireButtonVisible(true);

    /// <summary>
    /// Both fire buttons go together, so neither thumb keeps one that the other has lost.
    /// </summary>
    public void setFireButtonVisible(bool visible)
    {
        btnFireA.setVisibleSafe(visible);
        btnFireB.setVisibleSafe(visible);
    }

    public void showScopeZoomButtons(bool visible)
    {
        btnZoomPlus.setVisibleSafe(visible);
        btnZoomMinus.setVisibleSafe(visible);
    }

    public void setVehicleMissionVisible(bool visible) => btnMission.setVisibleSafe(visible);
    public void setBrakeVisible(bool visible) => btnSmartBrake.setVisibleSafe(visible);
    public void setButtonFlyVisible(bool visible) => btnFly.setVisibleSafe(visible);
    public void setButtonMapVisible(bool visible) => btnMap.setVisibleSafe(visible);
    public void setInventoryButtonVisible(bool visible) => btnInventory.setVisibleSafe(visible);
    public void setRunButtonVisible(bool visible) => btnRun.setVisibleSafe(visible);
    public void setUseButtonVisible(bool visible) => buttonUse.setVisibleSafe(visible);
    public void setOrderButtonVisible(bool visible) => btnOrderTeammate.setVisibleSafe(visible);
    public void setHealButtonVisible(bool visible) => btnHeal.setVisibleSafe(visible);
    public void setTeamCountsVisible(bool visible) => teamCounts.setVisibleSafe(visible);
    public void setTeammateConfirmVisible(bool visible) => teammateConfirm.setVisibleSafe(visible);
    public void setTextEnemiesLeftVisible(bool visible) => txtEnemiesLeft.setVisibleSafe(visible);
    public void setHeartDisplayVisible(bool visible) => heartsDisplay.setVisibleSafe(visible);
    public void setDetectionStatusVisible(bool visible) => status.setVisibleSafe(visible);
    public void setMissionButtonOutline(bool on) => highlight(btnMission, on);

    /// <summary>
    /// Applies the fixed differences between editions once, from OnCreate. Later calls to the
    /// setters can still change each of these.
    /// </summary>
    void showWhatTheEditionHas()
    {
        setButtonFlyVisible(CurrentProjectName.fliesInEveryRole());
        setButtonMapVisible(CurrentProjectName.isTownEdition());
        setDetectionStatusVisible(CurrentProjectName.showsNoise());
        setInventoryButtonVisible(CurrentProjectName.hasInventoryButton());
        setHeartDisplayVisible(CurrentProjectName.showsLives());
        // Lives and enemies left exclude each other at the start: exactly one of the two is asked
        // to show.
        setTextEnemiesLeftVisible(!CurrentProjectName.showsLives());
        // What follows only takes buttons away, and only in the animal edition.
        if (!CurrentProjectName.isAnimalEdition()) return;
        setRunButtonVisible(false);
        hideFireButtons();
    }

    /// <summary>
    /// Reads the window's own switch, the one that SetActive turns, so two calls in a row end where
    /// they began.
    /// </summary>
    static void toggle(Component window) => window.Object.SetActive(!window.Object.ActiveSelf);

    /// <summary>
    /// Shared by both counters; the ref lets it update the remembered number of whichever one
    /// calls. The number is remembered even without a text to write it to.
    /// </summary>
    static void showCount(Text text, ref int shown, int count)
    {
        if (count == shown) return;
        shown = count;
        if (text) text.Value = count.ToString();
    }

    /// <summary>
    /// Marks a button on both of its pictures, the face and the key hint. Either may be missing, as
    /// the overload below skips it.
    /// </summary>
    static void highlight(SmartButton button, bool on)
    {
        if (!button) return;
        highlight(button.face, on);
        highlight(button.hint, on);
    }

    static void highlight(SceneObject picture, bool on)
    {
        if (!picture) return;
        // The outline is added at the first call and reused from then on. Switching the highlight
        // off only disables it, so repeated calls don't pile up outlines.
        var outline = picture.GetOrAdd<Outline>();
        (outline.Enabled, outline.Color, outline.Distance) = (on, Color.Green, new Vector2(2));
    }
}
