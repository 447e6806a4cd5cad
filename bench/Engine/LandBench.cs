/*
 * Weighs a scene with a terrain and 5,000 trees against a bare one and prints each figure beside
 * its target. Run registers both scenes, takes the frame time and memory of the bare one as a base
 * and reports what the other adds. Open times a load with its first frames, and Frame gives the
 * median of many. The triangle counts come last because they need a window; if none opens, the
 * rows before them still stand.
 */
using System.Diagnostics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>What a large terrain with a wood adds to a map: at its start, to a frame, and in triangles.</summary>
static class LandBench
{
    /// <summary>
    /// The empty last line matters: a raw string drops the line break before its closing quotes, so
    /// this line gives Bare one at its end, and the entries of Land start on a line of their own in
    /// the same list.
    /// </summary>
    const string Bare = """
        sky: Noon
        fog: {start: 50, end: 340}
        objects:
        - {name: Eye, tag: MainCamera, components: [Camera: {far: 500}]}

        """;

    const string Land = Bare + """
        - components: [Terrain: {size: 450, layers: [Grass, Dirt], steep: Stone, hills: {height: 24, width: 80}}]
        - components:
          - Polyline: {nodes: [[-225, 0, -20], [-20, 0, 0], [10, 0, 225]]}
          - Rounded: {radius: 30}
          - GroundShape: {mode: Smooth, width: 6}
          - GroundPaint: {layer: Dirt, width: 4.4}
        - name: Wood
          components:
          - Polyline: {bCloseLoop: true, nodes: [[-225, 0, -225], [225, 0, -225], [225, 0, 225], [-225, 0, 225]]}
          - PolylineForestGen: {templates: [Tree_Spruce, Tree_Beech, Tree_Pine, Tree_Oak], treesCount: 5000, minDistBetweenTreesXZ: 4}
          - PlantOnStart
        """;

    public static void Run()
    {
        SceneFiles.Add("Bare", Bare);
        SceneFiles.Add("Land", Land);
        Loop.Start("Bare");
        Open("Bare");
        double bareFrame = Frame();
        // Passing true has garbage collected first, here and in the later reading, so the
        // difference is what stays alive on the managed heap.
        long before = GC.GetTotalMemory(true);
        // The two are evaluated from left to right, so own holds the thread's clock from before
        // Open ran.
        double own = ThreadClock.Now, first = Open("Land");
        own = ThreadClock.Now - own;
        double memory = (GC.GetTotalMemory(true) - before) / 1e6, frame = Frame() - bareFrame;
        // The second opening of Land has to start from the same scene as the first one did.
        Open("Bare");
        Console.WriteLine($"{"450 x 450 m with 5,000 trees",-44} {"figure",9} {"target",9}");
        Row("start, ms", first, 1000);
        Row("of that, work of the game's thread, ms", Math.Round(own), 1000);
        Row("start once more, ms", Open("Land"), 1000);
        Row("memory, MB", memory, 100);
        Row("added to a frame without drawing, ms", frame, 0);

        if (!Window.Open("Bench", 640, 360, offscreen: true)) return;
        foreach (var (level, target) in new[] { (2, 500_000), (0, 200_000) })
        {
            Quality.Current = Quality.Levels[level];
            Row($"most triangles of 24 views at {Quality.Current.Name}", Enumerable.Range(0, 24).Max(Triangles), target);
        }
        Window.Close();
    }

    static void Row(string what, double figure, int target) => Console.WriteLine($"  {what,-42} {figure,9:0.###} {target,9}");

    static double Open(string scene)
    {
        long start = Stopwatch.GetTimestamp();
        Scenes.Load(scene);
        // Work that a scene puts off to its first three frames counts as part of the start.
        for (int i = 0; i < 3; i++) Loop.Frame(0.02);
        return Math.Round(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    static double Frame()
    {
        var times = new double[501];
        for (int i = 0; i < times.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Loop.Frame(0.02);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return times.Order().ElementAt(times.Length / 2);
    }

    /// <summary>Towards the middle from ever further out, from a man's height and from a tower.</summary>
    static int Triangles(int view)
    {
        var eye = Camera.Main.Object;
        eye.EulerAngles = new(5, view * 67, 0);
        // View 3 looks along 3 * 67 = 201 degrees from about 27 m behind the middle and, being
        // odd, from 25 m above the ground. The last, view 23, stands about 207 m out.
        var place = -eye.Forward.Flat() * view * 9;
        eye.Position = place with { Y = World.First<Terrain>().HeightAt(place) + (view % 2 == 0 ? 1.7f : 25) };
        // The count read next belongs to this frame, so the camera must be in place before it.
        Loop.Frame(0.02);
        return Graphics.Triangles;
    }
}
