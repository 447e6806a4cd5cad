/*
 * Measures how long houses take to build and to hide. Town clones sixty of them together and is
 * run twice, because the first time includes costs that come only once; Visibility times the
 * manager's modes among a hundred; Single rebuilds one house fifteen times and splits the time
 * into stages. Each of the three destroys what it made before it returns, so the next one doesn't
 * measure its houses too.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>Sixty houses at the start of a map, and single ones stage by stage.</summary>
static class HousesBench
{
    const int Rounds = 15;

    const string Street = """
        objects:
        - template: HouseLists
        - name: Twelve rooms
          template: HouseStyle_Town
          active: false
          components:
          - HousePlan:
              roof: ShapeV
              floors:
              - |
                ###W###W#D###W###W###W###
                #.....#...#.....#.......#
                #..L..#.B.#..K..#...L...#
                #.....#...#.....#.......#
                ###D###D#####D#####D#####
                #.................D.....W
                #...>>>>>>>>>.....#..O..#
                #...>>>>>>>>>.....#.....#
                #D#############W#####W###
              - |
                ###W###W#####W###W###W###
                #.....#...#.....#.......#
                #..L..#.B.#..K..#...L...#
                #.....#...#.....#.......#
                ###D###D#####D###D#######
                #.................D.....W
                #.................#..O..#
                #.................D.....W
                ###W###W###W###W#####W###
        """;

    public static void Run()
    {
        SceneFiles.Add("Street", Street);
        // What any map's start costs the first time is not the houses' doing. The yard has none that is built from a plan.
        Pellan.Game.Tests.TestMatch.Begin("Map_Training", GameMode.Training);
        Scenes.Load("Street");
        Loop.Frame(0.02);
        Town("the first time");
        Town("once more");
        Visibility();
        Single(World.AllNamed("Twelve rooms")[0], "two floors, twelve rooms", " (target 100)");
        Single(Templates.Get("House_Cottage"), "cottage", "");
        Single(Templates.Get("House_Tower"), "tower of eight floors", "");
    }

    /// <summary>
    /// The list is built anew at each access, so callers keep it in a local. Sorting by name fixes
    /// which plan stands at which place.
    /// </summary>
    static SceneObject[] Plans => [.. Templates.Names.Where(name => name.StartsWith("House_")).Order().Select(Templates.Get)];

    /// <summary>With all doors open, so that the walks are long.</summary>
    static void Visibility()
    {
        var (plans, town, manager) = (Plans, new SceneObject("Town"), World.First<HouseVisManager>());
        // Ten by ten houses, 30 apart, with the plans taken in turn. House 23 stands at (90, 0,
        // 60), turned by 851 degrees, which is 131.
        for (int i = 0; i < 100; i++) plans[i % plans.Length].Clone(new Vector3(i % 10, 0, i / 10) * 30, Maths.Euler(0, i * 37, 0), town);
        Loop.Frame(0.02);
        foreach (var door in World.All<Door>()) door.Object.LocalRotation = Maths.Euler(0, 80, 0);
        var eye = new SceneObject("Eye", town) { Tag = "MainCamera" }.Add<Camera>().Object;
        (string name, Vector3 place)[] views =
            [("in the street", new(15, 2, 15)), ("in a hall", World.Find("House_Tower").Point(new(-3, 5, 0)))];
        // The street view at (15, 2, 15) lies midway between four neighbouring houses; the hall
        // view is given in the space of a tower.
        foreach (var (name, place) in views)
        {
            eye.SetPose(place, Maths.Euler(0, 40, 0));
            // The loop counts in the manager's own field, so the mode is in force while update
            // runs. It ends on MaxVisTypes, which is no mode to leave behind; hence the assignment
            // after the loops.
            for (manager.visType = VisType.None; manager.visType < VisType.MaxVisTypes; manager.visType++)
            {
                // A second and a half of calls lets the runtime optimise the code for this mode
                // before the contest counts.
                for (var warm = Stopwatch.StartNew(); warm.Elapsed.TotalSeconds < 1.5;) manager.update();
                Contest.Run($"Visibility of 100 houses {name} (target 0.1)", (manager.visType.ToString(), manager.update));
            }
        }
        manager.visType = VisType.OnlyCurrentHouse;
        Lifetime.DestroyNow(town);
    }

    static void Town(string when)
    {
        var plans = Plans;
        var town = new SceneObject("Town");
        long start = Stopwatch.GetTimestamp();
        double own = ThreadClock.Now;
        TimeSpan busy = Environment.CpuUsage.TotalTime, paused = GC.GetTotalPauseDuration();
        for (int i = 0; i < 60; i++) plans[i % plans.Length].Clone(new Vector3(i % 8, 0, i / 8) * 30, Maths.Euler(0, i * 37, 0), town);
        // These two frames belong to the measured time, so building that is done in the frames
        // after cloning is included.
        Loop.Frame(0.02);
        Loop.Frame(0.02);
        (busy, paused) = (Environment.CpuUsage.TotalTime - busy, GC.GetTotalPauseDuration() - paused);
        // Processor time and pauses were fixed just above, so composing this text doesn't add to
        // them. The processor time of several cores can exceed the elapsed time.
        Console.WriteLine($"60 houses of {plans.Length} plans, {when}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms " +
            $"(target 1500); {busy.TotalMilliseconds:0} ms on all cores together, {ThreadClock.Now - own:0} ms of it on the game's " +
            $"thread, {paused.TotalMilliseconds:0} ms collecting garbage");
        // Two seconds of game time pass first, so that the contest sees the houses standing, not
        // being built.
        for (int i = 0; i < 100; i++) Loop.Frame(0.02);
        Contest.Run("While they stand", ("a frame", () => Loop.Frame(0.02)));
        Lifetime.DestroyNow(town);
    }

    /// <summary>
    /// Takes an active or inactive original, lets a clone build itself once in the ordinary way,
    /// and then repeats only the clearing and building on that clone.
    /// </summary>
    static void Single(SceneObject original, string title, string target)
    {
        var made = original.Clone();
        made.SetActive(true);
        Loop.Frame(0.02);
        var house = made.GetBelow<HouseGrid>(inactive: false);
        var times = new List<(string stage, double ms)>();
        long bytes = 0;
        for (int round = 0; round < Rounds; round++)
        {
            // Clearing comes before the clocks start, so only building is measured.
            house.clearBuild();
            long before = GC.GetTotalAllocatedBytes(), start = Stopwatch.GetTimestamp();
            var busy = Environment.CpuUsage.TotalTime;
            house.createHouse();
            Physics.Ray(Vector3.Zero, Vector3.UnitY, out _, 1);         // colliders come into being when they are first needed
            double all = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Counts all threads, and is overwritten each round, so the last round's figure is
            // printed.
            bytes = GC.GetTotalAllocatedBytes() - before;
            var stages = house.geometry.stages.ConvertAll(x => (x.stage, ms: x.time.TotalMilliseconds));
            // What the stages don't account for gets a line of its own: with stages of 20 and 30
            // ms and 70 ms in all, it is 20.
            times.AddRange([.. stages, ("objects, colliders, furniture", all - stages.Sum(x => x.ms)), ("all" + target, all)]);
            times.Add(("time on the processor", (Environment.CpuUsage.TotalTime - busy).TotalMilliseconds));
        }
        int triangles = house.geometry.parts.Sum(part => part.Mesh.Triangles.Length / 3);
        Console.WriteLine($"{title}: {house.hRooms.Count} rooms, {triangles} triangles, {bytes / 1e6:0.0} MB allocated");
        // Groups come in the order in which their names first appeared, so the lines follow the
        // order of the work. Index 7 of 15 sorted times is the median, provided that a stage is
        // listed once a round.
        foreach (var stage in times.GroupBy(x => x.stage, x => x.ms))
            Console.WriteLine($"  {stage.Key,-48} {stage.Order().ElementAt(Rounds / 2),9:0.0} ms");
        Lifetime.DestroyNow(made);
    }
}
