/*
 * Works out in each frame whether a window is open and publishes the answer in bPaused. Between
 * creation and destruction it also listens to Window.LeftAlone, and opens the pause menu then if
 * the game is ready and no window is open.
 */
namespace Pellan.Game;

/// <summary>The game stands still while a window is open. Time goes on: whatever must stop asks here.</summary>
public class PauseState : Component
{
    public static bool bPaused;

    public override void OnCreate() => Window.LeftAlone += pause;
    /// <summary>
    /// The handler is static and would outlive this object; left in place, it would run once more
    /// for each PauseState created later.
    /// </summary>
    public override void OnDestroy() => Window.LeftAlone -= pause;

    public override void OnFrame()
    {
        bPaused = isAnyWindowVisible();
        UICanvasMobile.setOrderButtonVisibleSafe(
            CurrentProjectName.current == ProjectName.ProjDrovik && MovementControllerTarnwick.commanding_lastBest);
    }

    public static bool isAnyWindowVisible()
    {
        var hud = UICanvasMobile.Singleton;
        // The && binds tighter than the ||, so a missing hud skips only its own three menus and
        // the other windows are still asked.
        return hud && (IsShown(hud.pauseMenu) || IsShown(hud.shopMenu) || IsShown(hud.invMenu))
            || IsShown(UISaveSlots.Singleton)
            || IsShown(UICanvasTuning.Singleton)
            || IsShown(MessageBoxYesNoAd.Singleton)
            || IsShown(UICanvasWorldMap.Singleton)
            || UIDailyRewardsWrapper.Singleton && IsShown(UIDailyRewardsWrapper.Singleton.win)
            || UICanvasHighScores.Singleton && UICanvasHighScores.Singleton.isWindowVisible()
            || IsShown(UIKeyboard.Singleton)
            || UICanvasOrderMenuRadial.isVisible()
            || UIControllerFindTargetPosition.Singleton && UIControllerFindTargetPosition.Singleton.bTargeting
            || IsShown(UIGameStatsWindow.Singleton);
    }

    static void pause()
    {
        // The call is a toggle: with the pause menu already open it would close it, hence the
        // check for open windows.
        if (MapDef.bGameReady && !isAnyWindowVisible()) UICanvasMobile.togglePauseMenu();
    }

    static bool IsShown(Component window) => window && window.Object.Active;
}
