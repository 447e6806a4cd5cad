/*
 * Makes a hilly map with houses and trees and measures navigation on it: building the mesh,
 * finding ways, carving, a chase and long errands. Run's order matters, since MakeMap fills rooms,
 * from which the later parts draw, and Meshes builds the mesh they search. Frames runs the loop
 * and times each frame, and Row prints a figure beside its target. Ways lets all its searches
 * write into the one shared path, so status and length must be read before the next search.
 */
using System.Numerics;
using Pellan.Engine;
using static NavigationLevelBench;

/// <summary>A hilly map with houses of several floors and a wood: its mesh, ways, carving, and crowds that must never get stuck.</summary>
static class NavigationBench
{
    const float Storey = 2.8f;

    /// <summary>
    /// One point for each room, in the order of building: house by house, floor by floor, two to a
    /// floor. House 0 has 8 floors and so holds indices 0 to 15, house 1 has 16 to 21, and house 2
    /// starts at 22. All 20 houses give 4 * 16 + 16 * 6 = 160 rooms.
    /// </summary>
    static readonly List<Vector3> rooms = [];
    static readonly NavPath path = new();

    public static void Run()
    {
        Rng.Seed(1);
        MakeMap();
        Meshes();
        Ways();
        Carving();
        Chase();
        Errands();
    }

    static void Row(string what, double figure, string unit, string target = "") =>
        Console.WriteLine($"{what,-58} {figure,10:0.###} {unit,-3} {target}");

    static void Meshes()
    {
        Row("mesh of 260 x 200 m, 20 houses, 400 trees, the first time", Milliseconds(Navigation.Build), "ms", "under 1000");
        // The sources are collected once, outside the timing, so the next two rows show the
        // building of a fresh mesh alone and differ only in the number of threads.
        var (sources, limits) = (new List<NavSource>(), new List<Bounds>());
        SceneGround.Collect(sources, limits);
        Row("  again on all cores", Median(() => new NavMesh().Build(sources, limits, Environment.ProcessorCount)), "ms");
        Row("  on one core", Median(() => new NavMesh().Build(sources, limits, 1)), "ms");
        Row("  renewed when nothing has changed", Median(Navigation.Build), "ms");
        Row("  polygons", Navigation.Mesh.Polygons.Count(), "");
    }

    static void Ways()
    {
        // Both tests are needed, because a search can succeed and still give a path that is not
        // complete.
        int missed = rooms.Count(room => !Navigation.FindPath(rooms[0], room, path) || path.Status != NavPathStatus.Complete);
        Row($"rooms of {rooms.Count} that cannot be reached", missed, "", "0");
        // 27 * 50 = 1,350 pairs. ToArray fixes them, so that each repetition, and later the way
        // there and the way back, get the same spots.
        var pairs = Enumerable.Range(0, 1350).Select(_ => (From: Anywhere(), To: Anywhere())).ToArray();
        Row("27 bots ask the way to 50 spots each, across the map", Median(() =>
        {
            foreach (var (from, to) in pairs) Navigation.FindPath(from, to, path);
        }), "ms");

        // There and back are searched apart: where they differ, one of them is too long by so much.
        float Length(Vector3 from, Vector3 to) =>
            Navigation.FindPath(from, to, path) && path.Status == NavPathStatus.Complete ? path.Length : 0;
        // A way back of length 0 makes the division infinite or NaN, and the pair drops out.
        // Taking the larger of r and 1 / r folds both directions together: 0.8 and 1.25 both count
        // as 1.25, and 1 means equally long.
        var ratios = pairs.Select(p => Length(p.From, p.To) / Length(p.To, p.From)).Where(float.IsFinite)
            .Select(r => Math.Max(r, 1 / r)).Order().ToArray();
        Row("  there against back, median", ratios[ratios.Length / 2], "");
        Row("  there against back, worst", ratios[^1], "");
    }

    static void Carving()
    {
        var car = new SceneObject("Car").Add<NavObstacle>();
        (car.Size, car.Carving, car.CarveOnlyStationary) = (new(2, 1.5f, 4.5f), true, false);
        // The car jumps in each frame, so the mesh has to heal in one place and be cut in another
        // each time; CarveOnlyStationary is off, since the car never rests.
        var times = Frames(3000, () => car.Object.SetPose(Anywhere(), Maths.Euler(0, Rng.Range(0, 360f), 0)));
        Row("a car that carves elsewhere in each frame, median", times[times.Length / 2], "ms");
        // Index 3000 * 99 / 100 = 2970 of the sorted times leaves 29 frames above it.
        Row("  p99", times[times.Length * 99 / 100], "ms", "under 2");
        Lifetime.DestroyNow(car.Object);
    }

    static void Chase()
    {
        var runner = Agent(6);
        var hunters = Enumerable.Range(0, 30).Select(_ => Agent(4.5f)).ToArray();
        void Steer()
        {
            // The runner gets a new goal only when it has no path left or pending, but the hunters
            // are given his latest position in each frame. How many of these requests end in a
            // search from scratch is what the row of full searches tells.
            if (!runner.PathPending && !runner.HasPath) runner.Destination = Anywhere();
            foreach (var hunter in hunters) hunter.Destination = runner.Object.Position;
        }
        // These frames are not counted; they let the chase get going and the buffers grow before
        // bytes and searches are read.
        Frames(3000, Steer);
        long searches = WaySearch.Count, bytes = GC.GetAllocatedBytesForCurrentThread();
        var times = Frames(6000, Steer);
        // Frames allocates its array of times within the span, 6,000 * 8 = 48,000 bytes, which are
        // not the agents' and are taken off. A remainder under 6,000 bytes, such as the array's
        // header, vanishes in the whole division below.
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes - times.Length * sizeof(double);
        Row("30 agents after a runner, median frame", times[times.Length / 2], "ms");
        Row("  p99", times[times.Length * 99 / 100], "ms");
        Row("  full searches a frame", (WaySearch.Count - searches) / 6000.0, "");
        Row("  bytes a frame", bytes / 6000, "", "0");
        foreach (var agent in hunters.Append(runner)) Lifetime.DestroyNow(agent.Object);
    }

    /// <summary>Half an hour from room to room of two houses, while crates come and go.</summary>
    static void Errands()
    {
        var agents = Enumerable.Range(0, 28).Select(i => Agent(i % 2 == 0 ? 4.5f : 1.25f)).ToArray();
        // Select makes its objects one by one as they are asked for, so Take(6) leads to six
        // crates and not 28.
        var crates = agents.Select(_ => new SceneObject("Crate").Add<NavObstacle>()).Take(6).ToArray();
        // Where each agent was when its clock last started, and when that was; the time spent on
        // one spot is counted from here.
        var anchors = agents.Select(agent => (Place: agent.Object.Position, Since: Time.Now)).ToArray();
        float longest = 0, furthest = 0;
        int arrivals = 0, off = 0;
        // The upper end is left out, so this draws rooms 0 to 23: houses 0 and 1 and the ground
        // floor of house 2.
        Vector3 Room() => rooms[Rng.Range(0, 24)] + Rng.InUnitSphere.Flat() * 1.5f;
        // 90,000 frames of 0.02 s are 1,800 s, the half hour.
        Frames(90_000, () =>
        {
            // The crates take turns of 100 frames: frames 700 to 799 belong to crate 7 % 6 = 1. A
            // crate moves in the first frame of its turn and then stays for 600 frames, or 12 s.
            var crate = crates[Time.FrameCount / 100 % crates.Length];
            if (Time.FrameCount % 100 == 0) crate.Object.SetPose(Room() + Vector3.UnitY / 2, Maths.Euler(0, Rng.Range(0, 90f), 0));
            crate.Carving = true;
            for (int i = 0; i < agents.Length; i++)
            {
                var (agent, at) = (agents[i], agents[i].Object.Position);
                bool arrived = !agent.PathPending && !agent.HasPath;
                if (arrived) (agent.Destination, arrivals) = (Room(), arrivals + 1);
                // The clock starts anew on arrival or once the agent is more than 1 m from its
                // anchor, so one that trembles or circles within 1 m still counts as standing on
                // one spot.
                if (arrived || Vector3.Distance(at, anchors[i].Place) > 1) anchors[i] = (at, Time.Now);
                longest = Math.Max(longest, Time.Now - anchors[i].Since);
                // The ray starts 0.5 above the feet and reaches 0.5 below them, so on the ground
                // its distance is 0.5. A distance of 0.62 means feet 0.12 too high, and no hit at
                // all counts as off.
                if (!agent.OnMesh || !Physics.Ray(at + Vector3.UnitY / 2, -Vector3.UnitY, out var ground, 1)) off++;
                else furthest = Math.Max(furthest, MathF.Abs(ground.Distance - 0.5f));
            }
        });
        Row("28 agents on errands for 30 minutes: arrivals", arrivals, "");
        Row("  longest on one spot", longest, "s", "under 20");
        Row("  frames off the mesh or without ground", off, "", "0");
        Row("  feet furthest from the ground", furthest, "m", "a step");
    }

    /// <summary>Their times, sorted.</summary>
    static double[] Frames(int count, Action before)
    {
        var times = new double[count];
        for (int i = 0; i < count; i++)
        {
            // Runs outside the timing, so steering and moving things does not count, only the
            // frame that has to deal with it.
            before();
            times[i] = Milliseconds(static () => Loop.Frame(0.02));
        }
        // Callers take the median and the 99th percentile by index, which needs sorted times.
        Array.Sort(times);
        return times;
    }

    static NavAgent Agent(float speed)
    {
        var agent = new SceneObject("Agent") { Position = rooms[Rng.Range(0, 24)] }.Add<NavAgent>();
        agent.Speed = speed;
        return agent;
    }

    /// <summary>
    /// About half the spots are rooms, and the others lie on the hills, at least 5 m inside the
    /// edge of the map.
    /// </summary>
    static Vector3 Anywhere() =>
        Rng.Range(0, 2) == 0 ? rooms[Rng.Range(0, rooms.Count)] : OnHills(Rng.Range(-125, 125f), Rng.Range(-95, 95f));

    /// <summary>The ground is level around each point of a grid of 50 m, where the houses stand.</summary>
    static Vector3 OnHills(float x, float z)
    {
        static float Wild(float x, float z) => 5 * MathF.Sin(x / 31) * MathF.Cos(z / 23) + 0.4f * MathF.Sin(x / 3.1f + z / 4.3f);
        // The site nearest in the grid of houses: (60, 60) belongs to (50, 75). It lies 18 m away,
        // so the share of the wild height below is (18 - 12) / 12 = 0.5; it is 0 at 12 m from a
        // site and 1 at 24 m.
        var site = new Vector2(MathF.Round(x / 50) * 50, MathF.Floor(z / 50) * 50 + 25);
        return new(x, Maths.Lerp(Wild(site.X, site.Y), Wild(x, z), (Vector2.Distance(site, new(x, z)) - 12) / 12), z);
    }

    static void MakeMap()
    {
        var (points, corners) = (new List<Vector3>(), new List<int>());
        for (int z = 0; z <= 200; z++)
            for (int x = 0; x <= 260; x++)
            {
                // A row has 261 points, so b is the neighbour of a in the next row. That row may
                // not exist yet, but the last row and column start no cell, so no corner points
                // past the end.
                int a = points.Count, b = a + 261;
                points.Add(OnHills(x - 130, z - 100));
                if (x < 260 && z < 200) corners.AddRange([a, b, a + 1, a + 1, b, b + 1]);
            }
        new SceneObject("Hills").Add<MeshCollider>().Mesh = new() { Positions = [.. points], Triangles = [.. corners] };
        // These are the sites that OnHills levels, x from -100 to 100 and z from -75 to 75. The
        // first house of each row of five gets 8 floors.
        for (int i = 0; i < 20; i++) MakeHouse(OnHills(i % 5 * 50 - 100, i / 5 * 50 - 75), i % 5 == 0 ? 8 : 3);
        // The count rises only where a tree is really made, in its name, so spots too near a room
        // are drawn anew until 400 stand. The houses must come first, as they fill rooms.
        for (int trees = 0; trees < 400;)
        {
            var at = OnHills(Rng.Range(-130, 130f), Rng.Range(-100, 100f));
            if (rooms.Exists(room => Vector3.Distance(room, at) < 9)) continue;
            var trunk = new SceneObject($"Tree {trees++}") { Position = at }.Add<CapsuleCollider>();
            (trunk.Radius, trunk.Height) = (0.3f, 10);
        }
    }

    /// <summary>On each floor a corridor of 1.2 m with two rooms on one side and a flight of stairs on the other.</summary>
    static void MakeHouse(Vector3 at, int floors)
    {
        var house = new SceneObject("House") { Position = at, Rotation = Maths.Euler(0, Rng.Range(0, 360f), 0) };
        for (int floor = 0; floor < floors; floor++)
        {
            float level = floor * Storey + 0.1f;
            // Corners are given in the house's own space with y counted from this floor. All boxes
            // sit on the one house object and so turn with it.
            void Block(float x, float y, float z, float toX, float toY, float toZ)
            {
                var box = house.Add<BoxCollider>();
                var bounds = new Bounds(new(x, level + y, z), new(toX, level + toY, toZ));
                (box.Center, box.Size) = (bounds.Center, bounds.Size);
            }
            // The slab is three pieces that leave a hole for the stairs, x from -1.4 to 0 and z
            // from -2 to 1.5.
            Block(0, -0.2f, -5, 6.4f, 0, 5);
            Block(-1.4f, -0.2f, -5, 0, 0, -2);
            Block(-1.4f, -0.2f, 1.5f, 0, 0, 5);
            // The top floor has no stairs. Step 13 ends at 13 * 0.2 + 0.2 = 2.8, the height of a
            // storey, and at z = 13 * 0.25 - 1.75 = 1.5, where the slab above begins, so the
            // flight meets it without a gap.
            for (int step = 0; step < 14 && floor < floors - 1; step++)
                Block(-1.4f, step * 0.2f - 0.1f, step * 0.25f - 2, -0.2f, step * 0.2f + 0.2f, step * 0.25f - 1.75f);
            Block(-0.2f, 0, -2, 0, Storey, 1.5f);
            Block(-1.6f, 0, -5, -1.4f, Storey, 5);
            Block(6.4f, 0, -5, 6.6f, Storey, 5);
            Block(-1.4f, 0, 5, 6.4f, Storey, 5.2f);
            Block(-1.4f, 0, -5.2f, 0, Storey, -5);
            // On the ground floor this wall starts at 1.06 instead of 0, which leaves the end of
            // the corridor open as the door of the house.
            Block(floor == 0 ? 1.06f : 0, 0, -5.2f, 6.4f, Storey, -5);
            Block(1.4f, 0, -0.1f, 6.4f, Storey, 0.1f);
            // Three boxes for each room leave a doorway 1.06 wide and 1.93 high between corridor
            // and room.
            foreach (float z in (float[])[-5, 0])
            {
                Block(1.2f, 0, z, 1.4f, Storey, z + 2);
                Block(1.2f, 1.93f, z + 2, 1.4f, Storey, z + 3.06f);
                Block(1.2f, 0, z + 3.06f, 1.4f, Storey, z + 5);
                // The point lies on the floor in line with the doorway, 2.6 m in from its wall.
                rooms.Add(house.Point(new(4, level, z + 2.5f)));
            }
        }
    }
}
