namespace Pellan.Game;

/// <summary>The bar below a film: its caption, and the button that lets the waiting scripts go on.</summary>
public class UICanvasCinematicBotBar : Published<UICanvasCinematicBotBar>
{
    public Text txt;
    public Button btnNext;

    public override void OnCreate()
    {
        base.OnCreate();
        Object.SetActive(false);
    }

    public static void setActiveSafe(bool active) => Singleton.setVisibleSafe(active);

    public static void setTextSafe(string text)
    {
        if (Singleton) Singleton.txt.Value = text;
    }

    public static void setSkipButtonVisibleSafe(bool visible)
    {
        if (Singleton) Singleton.btnNext.setVisibleSafe(visible);
    }

    [Operation]
    public void onClickedNext() => ScriptManager.Singleton.broadcastScriptEvent(EventForThreadToWait.WaitForCinematicSkip, null);
}
