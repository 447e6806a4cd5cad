namespace Pellan.Game;

/// <summary>The game stands still while a window is open. Time goes on: whatever must stop asks here.</summary>
public class PauseState : Component
{
    public static bool bPaused;

    public override void OnFrame()
    {
        if (Window.IsLeftAlone) pause();
        bPaused = isAnyWindowVisible();
        updateCursor();
        UICanvasMobile.setOrderButtonVisibleSafe(CurrentProjectName.givesOrders() && MovementControllerTarnwick.commanding_lastBest);
    }

    public static bool isAnyWindowVisible() => GameWindow.isAnyOpen() || MovementControllerTarnwick.isTargeting();

    /// <summary>Not the player's own business: in a film, or with the clock stopped, he takes no step in which he could let go.</summary>
    static void updateCursor()
    {
        if (Input.IsPhone) return;
        bool looksAround = (isShown(MovementControllerTarnwick.Singleton) || isShown(PlayerAnimalController.Singleton))
            && (!bPaused || MovementControllerTarnwick.isTargeting());
        (Input.CursorLocked, Input.CursorVisible) = (looksAround, !looksAround);
    }

    /// <summary>A film waits for him by itself, and hides the menu until it is over.</summary>
    static void pause()
    {
        bool plays = MapDef.Singleton ? MapDef.Singleton.isUnderWay() : MapDef.bGameReady;
        if (plays && isShown(UIInnerGUIParent.Singleton) && !isAnyWindowVisible()) UICanvasMobile.togglePauseMenu();
    }

    static bool isShown(Component window) => window && window.Object.Active;
}
