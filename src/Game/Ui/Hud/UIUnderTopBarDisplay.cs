namespace Pellan.Game;

/// <summary>A line under the counters at the top, such as the countdown of a bomb.</summary>
public class UIUnderTopBarDisplay : TimedText
{
    public static UIUnderTopBarDisplay Singleton;

    public override void OnCreate()
    {
        Singleton = this;
        clearCenterText();
    }

    public static void setTextSafe(string text, float seconds)
    {
        if (Singleton) Singleton.setText(text, seconds);
    }

    public static void clearCenterTextSafe()
    {
        if (Singleton) Singleton.clearCenterText();
    }

    public void setText(string text, float seconds) => show(text, seconds, Color.White);
}
