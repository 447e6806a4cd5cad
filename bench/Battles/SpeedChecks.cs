/*
 * Measures what a map costs in loading time, processor time a frame, memory and triangles, and
 * reports the figures as rows beside their targets. Each check opens the map itself through the
 * trial it is given, so it needs no other check to have run before it. From there it drives the
 * game by hand, with Loop.Frame or through a TestMatch, so game time passes only as frames are
 * run. The player, the map and the graphics switches are global, so the checks must run one after
 * another.
 */
using System.Diagnostics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>What a map costs.</summary>
static class SpeedChecks
{
    const int Crowd = 25, MostCorpses = 48, FramesASecond = 60, WarmUpSeconds = 20, Seconds = 120;

    /// <summary>From the menu. The waits behind the cover are simulated and cost only their frames.</summary>
    public static void Load(Trial trial)
    {
        foreach (string time in new[] { "the first time", "again" })
        {
            // Going back to the menu makes both passes begin at the same point. Its 20 frames run
            // before the clocks start, so they are not counted as loading.
            Scenes.Load("MainMenu_Pellan");
            for (int i = 0; i < 20; i++) Loop.Frame(0.02);
            var (start, work) = (Stopwatch.GetTimestamp(), ThreadClock.Now);
            trial.Open();
            Row($"load: seconds to a ready map, {time}; the main thread worked {(ThreadClock.Now - work) / 1000:0.0}",
                Stopwatch.GetElapsedTime(start).TotalSeconds, $"{trial.ReadyWithin}");
        }
    }

    /// <summary>The defence, with a new attacker for each one who falls.</summary>
    public static void Frames(Trial trial)
    {
        // Modes opens the map itself to look for groups, so the mode to be measured has to be
        // opened afterwards.
        if (!trial.Modes().Contains(GameMode.PlayerSoloDefendingBase)) return;
        (trial with { Mode = GameMode.PlayerSoloDefendingBase }).Open();
        Player.curHealth = Player.startHealth = Immortal;
        Player.addItem(ItemType.AmmoAssault, 5000);
        var (map, times) = (MapDef.Singleton, new List<double>());
        var match = new TestMatch(frame: seconds => times.Add(TimedFrame(seconds)), frameSeconds: 1.0 / FramesASecond);
        // Each pass is one second of the game: the crowd is filled up to 25, so with 22 alive 3
        // are spawned, and Math.Max keeps the number from going below zero.
        for (int second = 0; second < WarmUpSeconds + Seconds; second++)
        {
            map.spawnAttackers(Math.Max(0, Crowd - AITargetBase.countTeamAlive(AI_Team.Military)));
            if (AITargetBase.countDead() > MostCorpses) AITargetBase.removeDeadBodies();
            match.Tester.WaitUntil(() => false, 1);
        }
        // The warm-up has to be cut off while the times are still in the order they were taken: 20
        // s at 60 frames drop the first 1,200, and only the rest is sorted for the median and p99.
        times = [.. times.Skip(WarmUpSeconds * FramesASecond).Order()];
        Row($"frames: median ms with {Crowd} attackers, {Player.kills} of whom fell", times[times.Count / 2], "2");
        Row($"frames: p99 ms; the worst had {times[^1]:0}", times[times.Count * 99 / 100], "6");
    }

    /// <summary>Each figure is the least of three restarts: what scratch lists still hold of the last game varies.</summary>
    public static void Memory(Trial trial)
    {
        trial.Open();
        List<double> sizes = [];
        while (sizes.Count < 22)
        {
            new TestMatch().Play(5);
            MapDef.restartCurrentScene();
            TestMatch.AwaitStart();
            // Entry 0 is taken after the first restart, so sizes[1..4] holds restarts 2 to 4 and
            // sizes[^3..] holds 20 to 22.
            sizes.Add(GC.GetTotalMemory(forceFullCollection: true) / 1e6);
        }
        Row("memory: MB after 20 restarts; the target is that after 2", sizes[^3..].Min(), $"{sizes[1..4].Min():0.##}");
    }

    /// <summary>At the two highest qualities. Quick with GALLIUM_NOOP=1, see DrawingBench.</summary>
    public static void Triangles(Trial trial)
    {
        trial.OpenWithoutFilm();
        Player.bNoTarget = true;
        var views = new List<(string quality, int triangles, string view, string meshes)>();
        // The fixed random seed gives the same places on each run as long as the map does not
        // change.
        foreach (var place in Places(trial.Seeds * 3, new(1)).Append(Legs.Feet))
        {
            PutPlayer(place);
            for (int i = 0; i < 150; i++) Loop.Frame(0.02);         // until the grass has grown
            for (int yaw = 0; yaw < 360; yaw += 60)
            {
                Player.rotation.Y = yaw;
                Player.doRotationFromRotationValue();
                Loop.Frame(0.02);
                // Drawing is on only for the measured views, so the frames run for the grass are
                // not drawn.
                Graphics.On = true;
                foreach (var level in Quality.Levels.TakeLast(2))
                {
                    (Quality.Current, Graphics.Tally) = (level, []);
                    Graphics.Draw();
                    var dearest = Graphics.Tally.OrderByDescending(x => x.Value).Take(30).Select(x => $"{x.Key} {x.Value / 1000}");
                    views.Add((level.Name, Graphics.Triangles, $"{place:0}, yaw {yaw}", string.Join(", ", dearest)));
                }
                Graphics.On = false;
            }
        }
        // Tuples compare item by item: the quality is equal within a group, so Max picks the view
        // with the most triangles.
        foreach (var (quality, triangles, view, meshes) in views.GroupBy(x => x.quality).Select(x => x.Max()))
        {
            Row($"triangles: the most on {quality}, at {view}", triangles, quality == "High" ? "500000" : "");
            if (quality == "High") Remark($"in thousands: {meshes}");
        }
    }

    /// <summary>Milliseconds of the processor, on all threads together: other programs on the machine do not count.</summary>
    public static double TimedFrame(double seconds)
    {
        var start = Environment.CpuUsage.TotalTime;
        Loop.Frame(seconds);
        return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
    }
}
