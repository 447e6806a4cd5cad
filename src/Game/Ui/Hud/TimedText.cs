namespace Pellan.Game;

/// <summary>A line that stands for some seconds of play and then fades. A pause stops its clock, but not its fade.</summary>
public abstract class TimedText : Component
{
    const float FadeTime = 1;
    static readonly Color gone = Color.White.WithAlpha(0);

    public Text txt;

    [NotStored] public float remTime = -1;

    /// <summary>Switching off has undone the fade of a line that is over.</summary>
    public override void OnEnable()
    {
        if (remTime < 0 && txt) clearCenterText();
    }

    public override void OnFrame()
    {
        if (PauseState.bPaused || remTime < 0) return;
        remTime -= Time.Delta;
        if (remTime > 0) return;
        remTime = -1;
        txt.FadeTo(gone, FadeTime);
    }

    public bool isShown() => remTime >= 0 && Object.Active;

    public void clearCenterText()
    {
        txt.Color = gone;
        remTime = -1;
    }

    protected void show(string text, float seconds, Color color)
    {
        // Off and on again ends the fade of the line before.
        Object.SetActive(false);
        Object.SetActive(true);
        txt.Object.SetActive(false);
        txt.Object.SetActive(true);
        txt.Value = text;
        txt.Color = color;
        remTime = seconds;
    }
}
