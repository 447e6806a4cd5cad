namespace Pellan.Game;

/// <summary>The coins in the corner, away while a film runs.</summary>
public class UICanvasGold : Published<UICanvasGold>
{
    public static void setActiveSafe(bool active) => Singleton.setVisibleSafe(active);
}
