/*
 * Measures ray, sphere and overlap queries and then whole frames with a physics step, in one scene
 * that Run changes from row to row. Ask times queries and Step times frames; both warm up first,
 * then print a median and the bytes allocated. The rows depend on their order, because each one
 * starts with the crates, hit boxes and settings that the lines before it left. Places and
 * directions come from one shared random generator, so a query added in between moves those that
 * follow. At the end the hills make way for two flat floors and for a comparison of how mesh
 * colliders are prepared.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;

/// <summary>Queries per millisecond and the cost of a physics step, over 50,000 triangles of hills with 300 crates.</summary>
static class PhysicsBench
{
    /// <summary>
    /// 158 x 158 cells of two triangles are 49,928 triangles, and 158 x 1.25 m make hills 197.5 m
    /// wide. An odd number of rounds has a true middle one.
    /// </summary>
    const int Rounds = 7, Cells = 158;
    const float Cell = 1.25f;

    /// <summary>
    /// The fixed seed gives the same sequence of places in each run of the program, so that runs
    /// can be compared.
    /// </summary>
    static readonly Random random = new(1);
    /// <summary>
    /// Made once and filled again by the queries, so that no array for results shows up in their
    /// bytes.
    /// </summary>
    static readonly Hit[] hits = new Hit[64];
    static readonly Collider[] found = new Collider[256];

    public static void Run()
    {
        var clock = Stopwatch.StartNew();
        var ground = new SceneObject("Hills").Add<MeshCollider>();
        ground.Mesh = Hills(Cells);
        // A query comes before the clock is read, so that work put off until the first query is in
        // the time as well.
        Physics.Ray(Vector3.UnitY * 50, -Vector3.UnitY, out _);
        Console.WriteLine($"hills with {ground.Mesh.Triangles.Length / 3} triangles ready after {clock.ElapsedMilliseconds} ms\n");
        var crates = new List<Body>();
        for (int i = 0; i < 300; i++) crates.Add(Crate(Above(0.6f)));
        // The crates start a little above the ground. These frames let them fall and settle before
        // the queries and before the row that has them asleep.
        Steps(400);

        Console.WriteLine("queries                          a ms    bytes");
        Ask("ray 10 m down", () => Physics.Ray(Above(5), -Vector3.UnitY, out _, 10));
        Ask("ray 15 m level", () => Physics.Ray(Above(1.5f), Level(), out _, 15));
        Ask("ray 100 m level", () => Physics.Ray(Above(1.5f), Level(), out _, 100));
        Ask("all hits of 100 m", () => Physics.RayAll(Above(1.5f), Level(), hits, 100));
        Ask("sphere of 0.1 m, 15 m level", () => Physics.SphereCast(Above(1.5f), 0.1f, Level(), out _, 15));
        Ask("sphere of 0.3 m, 100 m level", () => Physics.SphereCast(Above(1.5f), 0.3f, Level(), out _, 100));
        Ask("overlap of 10 m", () => Physics.OverlapSphere(Above(1), 10, found));
        // Asks the tree of the mesh directly, without going through Physics.
        var tree = MeshTree.Of(ground.Mesh);
        Ask("triangle under a bullet hole", () => tree.Ray(Above(0.5f), -Vector3.UnitY, 1, out _, out _));

        Console.WriteLine("\nsteps                              ms    bytes");
        Step("300 crates asleep");
        var listeners = crates.ConvertAll(crate => crate.Add<Listener>());
        Step("the same, each listening");
        foreach (var listener in listeners) Lifetime.Destroy(listener);
        // A SleepSpeed of 0 is set before waking them, so that they do not doze off again during
        // the measured frames.
        foreach (var crate in crates) crate.SleepSpeed = 0;
        foreach (var crate in crates) crate.Wake();
        Step("300 crates awake");
        foreach (var crate in crates) Destroy(crate.Object);
        var hitBoxes = new List<SceneObject>();
        for (int i = 0; i < 100 * 11; i++) hitBoxes.Add(HitBox(Above(1)));
        Step("1,100 hit boxes stand still");
        // The boxes move 0.01 m a frame, thus 4 m over the 400 frames of the row. In the next row
        // they stand still again, as this action is not passed there.
        Step("1,100 hit boxes move", () => { foreach (var x in hitBoxes) x.Position += new Vector3(0.01f, 0, 0); });
        var walker = Walker();
        Step("and the player walks among them", () => walker.MoveBy(new Vector3(0.08f, 0, 0)));
        foreach (var x in hitBoxes) Destroy(x);
        Destroy(walker.Object);
        var bullets = Enumerable.Range(0, 200).Select(_ => Bullet()).ToArray();
        int frame = 0;
        Step("200 bullets in the air", () =>
        {
            // The count runs on through the warm-up. One frame in 50 turns the bullets round, too
            // few to shift the median.
            if (++frame % 50 != 0) return;
            foreach (var x in bullets) x.Velocity = -x.Velocity;        // they stay over the hills
        });
        foreach (var x in bullets) Destroy(x.Object);
        // The hills have to be gone before the flat floors appear in the same place.
        Lifetime.DestroyNow(ground.Object);
        CompareFloors();
        TimeTrees();
    }

    sealed class Listener : Component
    {
        public override void OnContactBegin(Contact contact) { }
    }

    sealed class PointCounter : Component
    {
        public int Points;

        /// <summary>
        /// Keeps the number from the latest contact and does not add up several. That suffices
        /// where a crate touches nothing but the floor.
        /// </summary>
        public override void OnContactStay(Contact contact) => Points = contact.Points.Length;
    }

    /// <summary>A crate holds on to each triangle below it with points of its own, and every point has to be solved.</summary>
    static void CompareFloors()
    {
        // With a height of 1 and its centre at -0.5, the top of the box is at 0, level with the
        // flat mesh.
        var box = new SceneObject("Floor") { Position = new(0, -0.5f, 0) }.Add<BoxCollider>();
        box.Size = new(400, 1, 400);
        StepCratesOn(box, "a box");
        // Stretched by 3.2, a cell is 4 m wide and the floor 632 m.
        var mesh = new SceneObject("Floor") { LocalScale = new(3.2f, 1, 3.2f) }.Add<MeshCollider>();
        mesh.Mesh = Hills(Cells);
        mesh.Mesh.Positions = [.. mesh.Mesh.Positions.Select(x => x with { Y = 0 })];
        StepCratesOn(mesh, "a flat mesh");
    }

    static void StepCratesOn(Collider floor, string name)
    {
        // Twenty to a row and 3 m apart, so that they do not touch each other: number 47 stands at
        // x 21, z 6.
        var crates = Enumerable.Range(0, 300).Select(i => Crate(new(i % 20 * 3, 0.5f, i / 20 * 3))).ToList();
        foreach (var crate in crates) crate.SleepSpeed = 0;
        Step($"300 crates awake on {name}");
        // The counters come after the timed row, so their callbacks cost nothing there. The two
        // frames then give them contacts to count.
        var counters = crates.ConvertAll(crate => crate.Add<PointCounter>());
        Steps(2);
        Console.WriteLine($"  {counters.Average(x => x.Points):0.0} points of contact a crate");
        foreach (var crate in crates) Destroy(crate.Object);
        Destroy(floor.Object);
        // A frame passes after the crates and the floor are destroyed, before the caller makes the
        // next floor.
        Steps(1);
    }

    /// <summary>Meshes as large as those of houses, as a level brings them: all in one frame.</summary>
    static void TimeTrees()
    {
        Mesh[] houses() => [.. Enumerable.Range(0, 60).Select(_ => Hills(63))];
        // Two separate sets, so that the second cannot profit from what was prepared for the
        // first.
        var (apart, together) = (houses(), houses());
        var clock = Stopwatch.StartNew();
        Array.ForEach(apart, MeshCollider.Prepare);
        Console.WriteLine($"\n60 meshes of 7,938 triangles sorted one by one: {clock.ElapsedMilliseconds} ms");
        clock.Restart();
        foreach (var mesh in together) new SceneObject("House").Add<MeshCollider>().Mesh = mesh;
        Physics.Ray(Vector3.UnitY * 50, -Vector3.UnitY, out _);
        Console.WriteLine($"the same as the colliders of a level: {clock.ElapsedMilliseconds} ms");
    }

    static void Destroy(SceneObject o) => Lifetime.Destroy(o);

    /// <summary>
    /// Points lie row by row, cells + 1 to a row, so the neighbour in the next row is cells + 1
    /// further on. With 158 cells the point x 0, z 1 is number 159 and the one behind it 318. The
    /// last row and column add points but start no cell. The corners run so that the triangles face
    /// up.
    /// </summary>
    static Mesh Hills(int cells)
    {
        var points = new List<Vector3>();
        var corners = new List<int>();
        for (int z = 0; z <= cells; z++)
            for (int x = 0; x <= cells; x++)
            {
                float px = (x - cells / 2) * Cell, pz = (z - cells / 2) * Cell;
                points.Add(new(px, Height(px, pz), pz));
                if (x == cells || z == cells) continue;
                int a = z * (cells + 1) + x, b = a + cells + 1;
                corners.AddRange([a, b, a + 1, a + 1, b, b + 1]);
            }
        return new Mesh("Hills") { Positions = [.. points], Triangles = [.. corners] };
    }

    static float Height(float x, float z) => 2 * MathF.Sin(x * 0.1f) * MathF.Cos(z * 0.13f);

    static Vector3 Above(float height)
    {
        // Places reach 80 m from the middle, while the hills reach 98.75 m, so there is ground
        // below each of them.
        float x = random.NextSingle() * 160 - 80, z = random.NextSingle() * 160 - 80;
        return new(x, Height(x, z) + height, z);
    }

    static Vector3 Level()
    {
        float angle = random.NextSingle() * MathF.Tau;
        return new(MathF.Cos(angle), 0, MathF.Sin(angle));
    }

    static Body Crate(Vector3 at) => new SceneObject("Crate") { Position = at }.Add<BoxCollider>().Add<Body>();

    static SceneObject HitBox(Vector3 at)
    {
        var o = new SceneObject("Hit box") { Position = at, Layer = 11 };
        var capsule = o.Add<CapsuleCollider>();
        (capsule.Radius, capsule.Height) = (0.08f, 0.4f);
        o.Add<Body>().Kinematic = true;
        return o;
    }

    static Body Walker()
    {
        var capsule = new SceneObject("Player") { Position = Above(1), Layer = 10 }.Add<CapsuleCollider>();
        (capsule.Radius, capsule.Height) = (0.3f, 1.8f);
        var body = capsule.Add<Body>();
        (body.FreezeRotation, body.SleepSpeed, body.Mass) = (true, 0, 80);
        return body;
    }

    static Body Bullet()
    {
        var sphere = new SceneObject("Bullet") { Position = Above(20), Layer = 23 }.Add<SphereCollider>();
        sphere.Radius = 0.01f;
        var body = sphere.Add<Body>();
        body.Gravity = false;
        body.Velocity = Level() * 100;
        return body;
    }

    static void Steps(int count)
    {
        for (int i = 0; i < count; i++) Loop.Frame(Time.Step);
    }

    /// <summary>
    /// Prints queries per millisecond from the median round: 2,000 in 4 ms are 500. The time
    /// includes picking the random places inside the question. Bytes are an average over the 14,000
    /// measured calls, cut to a whole number, so less than one byte a call shows as 0.
    /// </summary>
    static void Ask(string name, Action question)
    {
        const int count = 2000;
        for (int i = 0; i < 10 * count; i++)
        {
            question();
            if (i % count == 0) Thread.Sleep(100);          // the compiler improves the code meanwhile
        }
        var times = new double[Rounds];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < count; i++) question();
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(times);
        Console.WriteLine($"{name,-32} {count / times[Rounds / 2],5:0} {bytes / (Rounds * count),8}");
    }

    /// <summary>Median frame with one step, and what is done before it.</summary>
    static void Step(string name, Action before = null)
    {
        var times = new double[300];
        long bytes = 0;
        // Frames with a negative number are warm-up: they run in full but are not recorded, and
        // the count of bytes starts at frame 0.
        for (int i = -100; i < times.Length; i++)
        {
            if (i == 0) bytes = GC.GetAllocatedBytesForCurrentThread();
            double start = ThreadClock.Now;
            before?.Invoke();
            Loop.Frame(Time.Step);
            if (i >= 0) times[i] = ThreadClock.Now - start;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(times);
        Console.WriteLine($"{name,-32} {times[times.Length / 2],5:0.000} {bytes / times.Length,8}");
    }
}
