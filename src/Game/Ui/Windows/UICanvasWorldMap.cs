namespace Pellan.Game;

/// <summary>The map of the town. There is no town yet.</summary>
public class UICanvasWorldMap : Published<UICanvasWorldMap>
{
    public static void showMapSafe() { }
}
