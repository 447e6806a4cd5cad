/*
 * Runs matches frame by frame in a window and prints the median frame time, a row for each place
 * and a column for each quality level. Run picks levels and places out of the given words and
 * takes all of a kind when none is named. Measure then starts a match in one place and times
 * Loop.Frame at each level in turn.
 */
using System.Diagnostics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>
/// Milliseconds for a whole frame in a window of 1280 x 720, seen from where ten places begin: <c>frames [PLACE...] [QUALITY...]</c>.
/// </summary>
static class FramesBench
{
    const double Frame = 1 / 60.0;
    const int FramesBefore = 60, Rounds = 3, WarmUp = 3, FramesARound = 12;

    static readonly string[] places =
    [
        "Map_Training", "Map_MilitaryBase", "Map_Village", "Map_DesertTown", "Map_Town1", "Map_Forest", "Map_Tomb", "Map_Frontline2",
        "Map_SkyScraper_Aim_1", "Map_Arena_1",
    ];

    public static void Run(params string[] words)
    {
        bool hasDisplay = !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null;
        if (!Window.Open("Bench", 1280, 720, offscreen: !hasDisplay)) return;
        // With vertical sync a frame would wait for the screen, and the figures would show its
        // refresh rate instead of the work.
        Window.VerticalSync = false;
        BattlesBench.Prepare();
        var levels = Quality.Levels.Where(x => words.Contains(x.Name)).ToList();
        if (levels.Count == 0) levels = [.. Quality.Levels];
        // The rows keep the order of the table above, whatever the order of the words; a word that
        // names neither a place nor a level changes nothing.
        var wanted = places.Where(words.Contains).ToList();
        Console.WriteLine($"{"The median frame in ms; target at Low: 18",-42}{string.Concat(levels.Select(x => $"{x.Name,10}"))}");
        foreach (string place in wanted.Count > 0 ? wanted : [.. places])
            Console.WriteLine($"  {place,-40}{string.Concat(Measure(place, levels).Select(x => $"{x,10:0.0}"))}");
        Window.Close();
    }

    /// <summary>The qualities take turns, so that whatever else the machine does meets them all.</summary>
    static IEnumerable<double> Measure(string place, List<Quality> levels)
    {
        Graphics.On = false;
        Rng.Seed(1);
        TestMatch.Begin(place, GameMode.NotSet);
        for (int i = 0; i < FramesBefore; i++) Loop.Frame(Frame);
        Graphics.On = true;
        var times = levels.ConvertAll(_ => new List<double>());
        for (int round = 0; round < Rounds; round++)
            for (int i = 0; i < levels.Count; i++)
            {
                Quality.Current = levels[i];
                // Three frames after each switch go untimed, so that what a new level has to set
                // up does not count.
                for (int frame = 0; frame < WarmUp; frame++) Loop.Frame(Frame);
                for (int frame = 0; frame < FramesARound; frame++)
                {
                    long start = Stopwatch.GetTimestamp();
                    Loop.Frame(Frame);
                    times[i].Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                }
            }
        // Each level has 3 * 12 = 36 times, so index 18 takes the upper of the two middle ones.
        return times.Select(x => x.Order().ElementAt(x.Count / 2));
    }
}
