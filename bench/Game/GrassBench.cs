/*
 * Measures what growing grass adds to whole frames, first around a camera just put into a meadow
 * and then around one that moves steadily through it. FirstDisc loads the meadow anew at each call
 * and returns the longest of 600 frames. Walk loads nothing: it goes on from the place where the
 * last FirstDisc left the camera, so it has to come after. Both take their times from Timed.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>Whole frames of a scene in which nothing happens but that grass grows around a camera.</summary>
static class GrassBench
{
    const double Frame = 1 / 60.0;

    public static void Run()
    {
        Preferences.Set("Grass", 1);
        Physics.WarmUp();
        SceneFiles.Add("Empty", "objects: []");
        Loop.Start("Empty");
        for (int i = 0; i < 120; i++) Paced();          // two seconds of menu, as in every run of the game
        SceneFiles.Add("Meadow", """
            objects:
            - {name: Land, components: [Terrain: {size: [450, 450], layers: [Grass, Dirt], steep: Stone, hills: {height: 14, width: 80}}]}
            - template: Grass_Meadow
            - {name: Eye, tag: MainCamera, components: [Camera]}
            """);
        Console.WriteLine($"{"grass, ms a frame",-66} {"figure",8} {"target",8}");
        // Where x + z is negative all of the first cells grow in the same frame.
        Row("first disc, the run's first map: longest frame", FirstDisc(new(0, 2, 0)), 8);
        Row("first disc, a later map: longest frame", FirstDisc(new(0, 2, 0)), 8);
        Row("first disc, all cells in one frame: longest frame", FirstDisc(new(-150, 2, -150)), 8);
        var (frames, nearestGap) = Walk(metresASecond: 6);
        Row("running through it at 6 m/s: mean", frames.Average(), 0.3);
        Console.WriteLine($"  longest frame {frames.Max():0.00} ms; the nearest cell without grass was {nearestGap:0} m away");
    }

    static void Row(string name, double figure, double target) => Console.WriteLine($"  {name,-64} {figure,8:0.000} {target,8}");

    static double FirstDisc(Vector3 at)
    {
        Scenes.Load("Meadow");
        for (int i = 0; i < 5; i++) Loop.Frame(Frame);
        Camera.Main.Object.Position = at;
        // Collecting now makes it less likely that garbage from loading is collected during a
        // timed frame.
        GC.Collect();
        GrassGeneratorForMeshWorld.Singleton.onGameReady();
        // The first 30 frames are paced; their waits lie outside the measured time.
        return Enumerable.Range(0, 600).Max(frame => frame < 30 ? Paced() : Timed());
    }

    static (double[] frames, float nearestGap) Walk(float metresASecond)
    {
        var (eye, frames, nearestGap) = (Camera.Main.Object, new double[60 * 50], float.MaxValue);
        for (int i = 0; i < frames.Length; i++)
        {
            // The direction has length 1, so 6 m/s is 0.1 m a frame and 300 m over the 3,000
            // frames.
            eye.Position += new Vector3(0.8f, 0, 0.6f) * metresASecond * (float)Frame;
            frames[i] = Timed();
            nearestGap = Math.Min(nearestGap, GapAhead(eye.Position));
        }
        return (frames, nearestGap);
    }

    static float GapAhead(Vector3 from)
    {
        var grass = GrassGeneratorForMeshWorld.Singleton;
        // Looks ahead along the walking direction in steps of one metre until a cell is missing or
        // its grass isn't running; that is the only way out of the loop. 0 means that the camera's
        // own cell has no grass.
        for (int metres = 0; ; metres++)
        {
            var at = (from + new Vector3(0.8f, 0, 0.6f) * metres) / grass.cellSize;
            // Rounding puts a cell's centre at a multiple of the cell size: with a size of 10, x =
            // 14 falls in cell 1 and x = 16 in cell 2.
            var cell = grass.findCell((int)MathF.Round(at.X), (int)MathF.Round(at.Z));
            if (!cell || !cell.myMr || !cell.myMr.IsRunning) return metres;
        }
    }

    /// <summary>After a wait as for the display: the runtime optimises in that time.</summary>
    static double Paced()
    {
        Thread.Sleep(16);
        return Timed();
    }

    static double Timed()
    {
        double start = ThreadClock.Now;
        Loop.Frame(Frame);
        return ThreadClock.Now - start;
    }
}
