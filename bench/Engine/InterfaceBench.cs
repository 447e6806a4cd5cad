/*
 * Measures the painting of canvases in milliseconds, in multiples of a still frame and in bytes
 * allocated. Run builds a HUD and 100 health bars and first times a frame in which nothing
 * changes; that median goes into still, by which Measure divides the later rows. The cases share
 * one world: Paint goes over all shown canvases, so what earlier steps left alive weighs on the
 * later figures as well.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;

/// <summary>
/// The interface without a graphics card: what a frame with 100 combatants costs beside one in which nothing changed,
/// and the rare heavy moments.
/// </summary>
static class InterfaceBench
{
    const int ROUNDS = 31;
    /// <summary>
    /// Zero until the first Measure has returned; until then Measure divides by its own median, so
    /// the first row shows a ratio of 1.
    /// </summary>
    static double still;

    public static void Run()
    {
        Console.WriteLine("interface                              ms    still frames   bytes");
        Canvas hud = Hud(out List<Text> texts, out List<UiRect> dots);
        List<Image> bars = HealthBars(100);
        int frame = 0;

        still = Measure("nothing changed", 200, Paint);
        Measure("HUD of 100 combatants", 200, () =>
        {
            frame++;
            // The remainder by 7 differs from one frame to the next, so all dots really move each
            // time.
            for (int i = 0; i < dots.Count; i++) dots[i].AnchoredPosition = new(i % 10 * 12 + frame % 7, i / 10 * 12);
            for (int i = 0; i < bars.Count; i++)
            {
                // The parent of a bar's image is the object of its canvas, so this moves the whole
                // canvas through the world.
                bars[i].Object.Parent.Position = new(i, 2, frame % 50);
                // One bar in ten changes its filling per frame: in frame 23 bars 3, 13 and so on
                // up to 93 are set to 0.23.
                if (i % 10 == frame % 10) bars[i].FillAmount = frame % 100 / 100f;
            }
            // The numbers move on once in four frames: frames 4 to 7 all give the first text "1 /
            // 90", so three of them set a value it already has.
            for (int i = 0; i < texts.Count; i++) texts[i].Value = numbers[(frame / 4 + i) % numbers.Length];
            Paint();
        });
        Measure("10,000 hit tests on it", 1, () =>
        {
            // 37 shares no factor with 1280, nor 61 with 720, so the points pass through all
            // columns and all rows before either repeats.
            for (int i = 0; i < 10000; i++) Pointers.Hit(new(i * 37 % 1280, i * 61 % 720));
        });

        SceneObject panel = Panel(hud.Object, 0, 0, 400, 300);
        panel.Add<VerticalLayout>();
        SceneObject row = new("Row", panel);
        row.Add<Text>();
        // The first child is the row that gets cloned, so clearing stops at one child. Each call
        // thus removes the 200 clones of the call before and makes new ones, and the time covers
        // both.
        Measure("200 notifications at once", 1, () =>
        {
            while (panel.Children.Count > 1) Lifetime.DestroyNow(panel.Children[^1]);
            for (int i = 0; i < 200; i++) row.Clone(panel).Get<Text>().Value = "You have picked up a bandage";
            Paint();
        });
        Lifetime.DestroyNow(panel);

        List<CanvasScaler> scalers = [];
        for (int i = 0; i < 30; i++)
        {
            Canvas canvas = new SceneObject("Window").Add<Canvas>();
            scalers.Add(canvas.Add<CanvasScaler>());
            // A panel within a panel, 100 times on each of 30 canvases, makes the 6,000 parts.
            for (int j = 0; j < 100; j++) Panel(Panel(canvas.Object, j, j, 200, 100), 5, 5, 20, 20);
        }
        Paint();
        Measure("new scale, 30 canvases, 6,000 parts", 1, () =>
        {
            frame++;
            // Five factors from 1 to 1.4 take turns, so no call finds the scale it would set
            // already in place.
            foreach (CanvasScaler scaler in scalers) scaler.ReferenceResolution = new Vector2(1280, 720) * (1 + frame % 5 * 0.1f);
            Paint();
        });
    }

    static readonly string[] numbers = [.. Enumerable.Range(0, 100).Select(x => $"{x} / 90")];

    static void Paint()
    {
        foreach (Canvas canvas in Canvas.AllShown) canvas.Paint();
    }

    static Canvas Hud(out List<Text> texts, out List<UiRect> dots)
    {
        Canvas canvas = new SceneObject("HUD").Add<Canvas>();
        canvas.Add<CanvasScaler>();
        texts = [];
        dots = [];
        for (int i = 0; i < 30; i++)
        {
            SceneObject button = Panel(canvas.Object, i * 40, 600, 36, 36);
            button.Add<Button>();
            Panel(button, 4, 4, 28, 28);
        }
        for (int i = 0; i < 12; i++)
        {
            Text text = new SceneObject("Text", canvas.Object).Add<Text>();
            text.Value = "Service rifle, 30 rounds";
            // The caller changes just these four; the other eight texts stand still and show what
            // unchanged text costs beside them.
            if (i < 4) texts.Add(text);
        }
        SceneObject radar = Panel(canvas.Object, 1100, 10, 150, 150);
        for (int i = 0; i < 100; i++) dots.Add(Panel(radar, 0, 0, 6, 6).UiRect);
        return canvas;
    }

    static List<Image> HealthBars(int count)
    {
        List<Image> bars = [];
        for (int i = 0; i < count; i++)
        {
            Canvas canvas = new SceneObject("Health").Add<Canvas>();
            canvas.InWorld = true;
            bars.Add(Panel(canvas.Object, 0, 0, 100, 10).Get<Image>());
        }
        return bars;
    }

    static SceneObject Panel(SceneObject parent, float left, float bottom, float width, float height)
    {
        SceneObject made = new("Panel", parent);
        made.Add<Image>();
        made.UiRect.Anchor = Anchor.BottomLeft;
        made.UiRect.AnchoredPosition = new(left, bottom);
        made.UiRect.SizeDelta = new(width, height);
        return made;
    }

    /// <summary>Median time of one call in milliseconds.</summary>
    static double Measure(string name, int calls, Action action)
    {
        // Three rounds' worth of calls go untimed, so that compiling and first-time work stay out
        // of both times and bytes.
        for (int i = 0; i < calls * 3; i++) action();
        var times = new List<double>();
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < ROUNDS; i++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int j = 0; j < calls; j++) action();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds / calls);
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        times.Sort();
        // The number of rounds is odd, so index 31 / 2 = 15 of the sorted times is the true
        // middle.
        double median = times[ROUNDS / 2];
        Console.WriteLine($"{name,-36} {median,7:0.000} {median / (still == 0 ? median : still),11:0} {bytes / (ROUNDS * calls),9}");
        return median;
    }
}
