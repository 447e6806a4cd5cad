namespace Pellan.Game;

/// <summary>The sheet of the crosshair, away while a film runs.</summary>
public class UICanvasCrosshair : Published<UICanvasCrosshair>
{
    public static void setActiveSafe(bool active) => Singleton.setVisibleSafe(active);
}
