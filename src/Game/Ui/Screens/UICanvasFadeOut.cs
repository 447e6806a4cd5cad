namespace Pellan.Game;

public enum FadeState { None, Out, In }
public enum FadeMode { FadeEverything, Fade3DViewAndControls }

/// <summary>Darkens the view to black at the end of a game. It stays black until the scene changes.</summary>
[Needs<Canvas>]
public class UICanvasFadeOut : Published<UICanvasFadeOut>
{
    const int AboveTheControls = 1, AboveEverything = 999;

    public Image img;

    [NotStored] public FadeState state;
    [NotStored] public FadeMode mode;
    [NotStored] public float delayNow, delayTotal;
    [NotStored] public Canvas canvas;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        canvas = Get<Canvas>();
        img.Object.SetActive(false);
    }

    public static void startFadeOutSafe(float delay, FadeMode wmode)
    {
        if (Singleton) Singleton.startFadeOut(delay, wmode);
    }

    public void startFadeOut(float delay, FadeMode wmode)
    {
        (delayNow, delayTotal, state, mode) = (0, delay, FadeState.Out, wmode);
        canvas.SortingOrder = wmode == FadeMode.FadeEverything ? AboveEverything : AboveTheControls;
        img.Object.SetActive(true);
        darken();
    }

    public override void OnFrame()
    {
        if (state != FadeState.Out) return;
        darken();
        delayNow = Math.Min(delayTotal, delayNow + Time.Delta);
    }

    void darken() => img.Color = Color.Black.WithAlpha(delayTotal > 0 ? delayNow / delayTotal : 1);
}
