namespace Pellan.Game;

public class UICanvasWorldMap : Published<UICanvasWorldMap>
{
    public static void showMapSafe() { }
}
