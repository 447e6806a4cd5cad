namespace Pellan.Game;

public class UIPlayerBars : Published<UIPlayerBars>
{
    public static void setHealthName(string name) { }
    public static void setHealthFracSafe(float part) { }
}
