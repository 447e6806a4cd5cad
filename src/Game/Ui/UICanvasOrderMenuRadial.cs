namespace Pellan.Game;

public class UICanvasOrderMenuRadial : Published<UICanvasOrderMenuRadial>
{
    public static bool isVisible() => Singleton && Singleton.Object.Active;
}
