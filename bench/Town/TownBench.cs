/*
 * Measures one town scene by checks that are chosen by word, and reports each result beside its
 * target. Run either starts a process for each of four checks or, given a check's name, runs it
 * here. Frames and Life let a TownTour lead the player and hang their measuring on its frame
 * callback, while Doors and Triangles set him down themselves and use a bare TestPlayer. These
 * four each open the town anew before they measure.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>
/// What the town costs, and whether it stays alive: <c>town [load] [frames] [doors] [life] [triangles] [minutes=30] [seed=1]</c>.
/// Without a check all but the triangles run; those are quick with GALLIUM_NOOP=1, see DrawingBench.
/// </summary>
static class TownBench
{
    static readonly Trial town = new("Map_Town1", GameMode.NotSet, Seeds: 1, TakesBonus: false) { ReadyWithin = 6 };

    public static void Run() => Run([]);

    public static void Run(string[] words)
    {
        bool IsWanted(string check) => words.Contains(check);
        var wishes = new Wishes(words);

        // All is also true of no words, so both "town" and "town minutes=5" come here. A child
        // gets a check's name before the options, fails this test and so starts no children of its
        // own.
        if (words.All(x => x.Contains('=')))
        {
            // Each in a process of its own: the towns before would count in its memory.
            foreach (string check in new[] { "load", "frames", "doors", "life" })
                using (var bench = Process.Start("dotnet", [typeof(TownBench).Assembly.Location, "town", check, .. words]))
                    bench.WaitForExit();
            return;
        }
        if (IsWanted("triangles") && !Window.Open("Bench", 320, 180, offscreen: true)) return;
        BattlesBench.Prepare();
        Head(town.Scene);
        if (IsWanted("load")) SpeedChecks.Load(town);
        if (IsWanted("frames")) Frames();
        if (IsWanted("doors")) Doors();
        if (IsWanted("life")) Life(wishes.Number("minutes", 30), wishes.Number("seed", 1));
        if (IsWanted("triangles")) Triangles();
        Row("memory: MB of the whole process at its most", Process.GetCurrentProcess().PeakWorkingSet64 / 1e6, "700");
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    /// <summary>From the first frame in the car, so that all that happens for the first time counts.</summary>
    static void Frames()
    {
        town.Open();
        List<(double ms, Vector3 place)> frames = [];
        var tour = new TownTour(1, seconds =>
        {
            double start = ThreadClock.Now;
            Loop.Frame(seconds);
            // Frames on foot, such as those spent walking to a car, are simulated but left out.
            if (Player.curVeh) frames.Add((ThreadClock.Now - start, Player.Object.Position));
        });
        while (tour.Seconds < 240) tour.DriveOn();
        // Ascending, so the slow frames are at the end: of 1,000 frames index 500 is the median,
        // and index 990 has nine slower ones after it.
        frames.Sort((a, b) => a.ms.CompareTo(b.ms));
        Row($"frames: median ms in {frames.Count} at the wheel", frames[frames.Count / 2].ms, "3");
        Row("frames: p99 ms", frames[frames.Count * 99 / 100].ms, "8");
        Row($"frames: the worst, at {frames[^1].place:0}; the next had {frames[^2].ms:0}, {frames[^3].ms:0}", frames[^1].ms, "33");
    }

    static void Doors()
    {
        town.Open();
        double worst = 0;
        var tester = new TestPlayer
        {
            Frame = seconds =>
            {
                long start = Stopwatch.GetTimestamp();
                Loop.Frame(seconds);
                worst = Math.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            },
        };
        foreach (var door in TownTour.Doors)
        {
            PutPlayer(door.Object.Point(new(0, -0.3f, 2)));
            // The condition is never met, so two full seconds pass. Only then is the worst reset,
            // which keeps the cost of arriving out of the visit.
            tester.WaitUntil(() => false, 2);
            worst = 0;
            // The way back is tried only when the way in worked, and the figure covers both. A
            // failed visit shows NaN, not a time that looks good.
            bool visited = tester.GoThrough(door) && tester.GoThrough(door.pair);
            Row($"doors: longest frame of a visit to {door.targetInterior}, ms", visited ? worst : double.NaN, "");
        }
    }

    static void Life(int minutes, int seed)
    {
        town.Open(seed);
        var watch = new TownWatch();
        var tour = new TownTour(seed, seconds =>
        {
            Loop.Frame(seconds);
            watch.Look();
        });
        // Collects first, so that only what is still referenced counts, not garbage that awaits
        // its turn.
        double Megabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        while (tour.StreetsLeft > 0 && tour.Seconds < minutes * 60) tour.DriveOn();
        // Where tests the clock door by door, so once the minutes are up the remaining doors are
        // skipped; a visit under way is finished.
        foreach (var door in TownTour.Doors.Where(_ => tour.Seconds < minutes * 60)) tour.Visit(door);
        // The yardstick is taken after the streets and doors, so that first-time loading is in it
        // and growth during the roaming stands out. If the minutes are already up, no roaming
        // follows.
        var (seen, seenAt, objects) = (Megabytes(), tour.Seconds, World.ObjectCount);
        while (tour.Seconds < minutes * 60) tour.Roam();

        Row($"life: minutes, with {watch.CarsMet} cars met and {tour.CarsWrecked} of his own wrecked", tour.Seconds / 60, $"{minutes}");
        Row("life: streets not visited", tour.StreetsLeft, "0");
        Row($"life: longest halt without a reason, s, at {watch.LongestHalt.Where}", watch.LongestHalt.Seconds, "60");
        foreach (var (name, counts) in new[] { ("cars", watch.CarCounts), ("people", watch.PeopleCounts) })
        {
            // Averages each run of 60 counts and takes the lowest. 150 counts make runs of 60, 60
            // and 30, and the short one weighs as much as the others.
            Row($"life: {name} in the emptiest minute; mean {counts.Average():0.#}", counts.Chunk(60).Min(x => x.Average()), "> 2");
            Row($"life: {name} at the most", counts.Max(), name == "cars" ? "9" : "12");
        }
        Row("life: per cent of the walkers who are in the road", 100.0 * watch.InTheRoad / (watch.InTheRoad + watch.OnWalkway), "2");
        Row($"life: MB at the end; the target is that after {seenAt / 60:0} minutes", Megabytes(), $"{seen:0.##}");
        Row("life: objects, likewise", World.ObjectCount, $"{objects}");
        Row("life: faults, and errands that he gave up", watch.Faults.Count + tour.GivenUp.Count, "0");
        watch.Faults.Concat(tour.GivenUp).Take(20).ToList().ForEach(Remark);
    }

    /// <summary>Four ways from every junction and from the middle of every street, and in each interior.</summary>
    static void Triangles()
    {
        town.Open();
        Quality.Current = Quality.Levels.First(x => x.Name == "High");
        var roads = RoadsManager.Singleton;
        List<(int triangles, string view)> views = [];
        // Append takes the player's position now, before the loop moves him, so the place where
        // the town opened is viewed too.
        foreach (var place in roads.hubs.Select(x => x.Object.Position).Concat(TownTour.Streets).Append(Player.Object.Position))
        {
            if (!Navigation.Nearest(place, 12, out var pavement, NavDistanceUtil.MASK_PEDWALK)) continue;
            PutPlayer(pavement);
            PedsManager.Singleton.respawnPedsForPlayerPos();
            // Cars left from the last place go from both scene and list, and a frame passes,
            // before new ones are asked for.
            roads.traffic.ForEach(x => Lifetime.Destroy(x.Object));
            roads.traffic.Clear();
            Loop.Frame(0.02);
            roads.onSpawnEnemies();
            LookAround(views);
        }
        // Tuples sort by triangles first and by text only on a tie, so the heaviest views come
        // last.
        views.Sort();
        Row($"triangles: median of {views.Count} views", views[views.Count / 2].triangles, "");
        Row("triangles: views over the target", views.Count(x => x.triangles > 500_000), "0");
        foreach (var (triangles, view) in views.TakeLast(5)) Row($"triangles: at {view}", triangles, "500000");

        views.Clear();
        var tester = new TestPlayer();
        foreach (var door in TownTour.Doors)
        {
            PutPlayer(door.Object.Point(new(0, -0.3f, 2)));
            tester.GoThrough(door);
            LookAround(views);
            tester.GoThrough(door.pair);
        }
        Row($"triangles: indoors, at {views.Max().view}", views.Max().triangles, "500000");
    }

    static void LookAround(List<(int, string)> views)
    {
        Player.curHealth = Immortal;
        for (int i = 0; i < 100; i++) Loop.Frame(0.02);         // until grass and small things have come
        for (int yaw = 0; yaw < 360; yaw += 90)
        {
            Player.rotation = new(0, yaw);
            Player.doRotationFromRotationValue();
            Loop.Frame(0.02);
            // Drawing is on just for the view to be counted: yaw 0, 90, 180 and 270 give four
            // counts for a place.
            Graphics.On = true;
            Graphics.Draw();
            views.Add((Graphics.Triangles, $"{Player.Object.Position:0}, yaw {yaw}"));
            Graphics.On = false;
        }
    }
}
