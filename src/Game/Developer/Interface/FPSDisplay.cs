/*
 * Keeps a running average of the real frame time and writes it as milliseconds and rate. The first
 * frame settles which text is written to, and hideSafe lets other code switch the display off
 * without knowing whether one exists.
 */
namespace Pellan.Game;

/// <summary>Frame time and rate, in its own text or in the upper right corner.</summary>
public class FPSDisplay : Published<FPSDisplay>
{
    const float Smoothing = 0.1f;

    Text txt;
    float deltaTime;
    int prevFPS;

    public static void hideSafe()
    {
        if (Singleton) Singleton.Object.SetActive(false);
    }

    public override void OnFirstFrame()
    {
        if (MyDebugConfig.bRemove_FPSCounter) Destroy(Object);
        else txt = Get<Text>() ? Get<Text>() : MakeLabel();
    }

    public override void OnFrame()
    {
        // Each frame moves the average a tenth of the way to the newest time. It starts at 0, so
        // at a steady 16 ms it first reads 1.6 ms and then climbs.
        deltaTime += (Time.RealDelta - deltaTime) * Smoothing;
        float fps = 1 / deltaTime;
        if (!txt || (int)fps == prevFPS) return;
        prevFPS = (int)fps;
        txt.Value = $"{deltaTime * 1000:0.0} ms ({fps:0.} fps)";
    }

    Text MakeLabel()
    {
        var label = new SceneObject("Label", Object.GetOrAdd<Canvas>().Object).Add<Text>();
        (label.Alignment, label.Size, label.Color) = (TextAlignment.UpperRight, Screen.Height * 2 / 25, new(0, 0, 0.5f));
        label.Object.UiRect.Anchor = Anchor.Fill;
        return label;
    }
}
