namespace Pellan.Game;

public class UIHeartsDisplay : Published<UIHeartsDisplay>
{
    public static void setTextSafe(string text) { }
}
