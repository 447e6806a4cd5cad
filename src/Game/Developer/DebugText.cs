namespace Pellan.Game;

/// <summary>Words at a place on the screen for one frame: who wants them to stay says them again in every frame.</summary>
public sealed class DebugText : Component
{
    static DebugText singleton;

    readonly List<Text> labels = [];
    int used;
    long frame;

    /// <summary>In pixels from the upper left corner.</summary>
    public static void Show(float x, float y, float width, float height, string text)
    {
        if (!singleton)
        {
            singleton = new SceneObject("DebugText").Add<DebugText>();
            singleton.Add<Canvas>().SortingOrder = 1000;
        }
        singleton.ShowNext(x, y, width, height, text);
    }

    /// <summary>Takes away what nobody said in this frame.</summary>
    public override void OnLateFrame()
    {
        for (int i = frame == Time.FrameCount ? used : 0; i < labels.Count; i++) labels[i].Object.SetActive(false);
    }

    void ShowNext(float x, float y, float width, float height, string text)
    {
        if (frame != Time.FrameCount) (frame, used) = (Time.FrameCount, 0);
        if (used == labels.Count)
        {
            var made = new SceneObject("Label", Object).Add<Text>();
            made.Alignment = TextAlignment.MiddleLeft;
            made.Object.UiRect.Anchor = Anchor.TopLeft;
            made.Object.UiRect.Pivot = new(0, 1);
            labels.Add(made);
        }
        var label = labels[used++];
        (label.Value, label.Size) = (text, height * 0.7f);
        label.Object.UiRect.AnchoredPosition = new(x, -y);
        label.Object.UiRect.SizeDelta = new(width, height);
        label.Object.SetActive(true);
    }
}
