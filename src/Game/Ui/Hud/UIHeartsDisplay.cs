namespace Pellan.Game;

/// <summary>How often the player may still come back.</summary>
public class UIHeartsDisplay : Published<UIHeartsDisplay>
{
    public Text txtCount;

    public static void setTextSafe(string text)
    {
        if (Singleton && Singleton.txtCount) Singleton.txtCount.Value = text;
    }
}
