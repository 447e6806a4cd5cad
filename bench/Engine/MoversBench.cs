/*
 * Times what the engine pays for leaving a scene, for searches, and for colliders, cars, running
 * soldiers and ragdolls that move among 5,000 props. Run's order matters: Leaving starts other
 * scenes, so ground and props are made after it, and the figures that Runners has moved are used
 * again by Ragdolls. Compare turns a case into rounds of whole steps and hands them to
 * Contest.Run. Movers and Wheels destroy what they made, so that it does not weigh on the cases
 * after them.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>Many things that move, come and go among many that stand still. What counts is how the cost grows.</summary>
static class MoversBench
{
    const int StepsInARound = 20;

    /// <summary>
    /// The fixed seed gives the same places and turns in each run, but only while the calls keep
    /// their order: one more draw shifts all that follow.
    /// </summary>
    static readonly Random random = new(1);

    public static void Run()
    {
        Leaving();
        new SceneObject("Ground") { LocalScale = new(80, 1, 80) }.Add<MeshCollider>().Mesh = Resources.Get<Mesh>("Plane");
        Props(5000);
        Searches();
        Movers();
        Wheels();
        var figures = Enumerable.Range(0, 40).Select(i => Figure(new(i % 8 * 3, 0, i / 8 * 3))).ToArray();
        Runners(figures);
        Ragdolls(figures);
    }

    static void Leaving()
    {
        SceneFiles.Add("Empty", "objects: []");
        var times = new Dictionary<int, List<double>> { [5000] = [], [20_000] = [] };
        // Both counts take turns, so that a slow spell of the machine meets both. The frame and
        // the collection come before the clock starts, so that just the leaving is timed and not
        // the garbage left by making the props.
        for (int round = 0; round < 9; round++)
            foreach (var (count, took) in times)
            {
                Props(count);
                Loop.Frame(Time.Step);
                GC.Collect();
                var clock = System.Diagnostics.Stopwatch.StartNew();
                Loop.Start("Empty");
                took.Add(clock.Elapsed.TotalMilliseconds);
            }
        // The fastest of nine rounds is the least disturbed one. Four times the props at a steady
        // cost for each would give a ratio of 4, while a cost that grows with the square would
        // give 16.
        double few = times[5000].Min(), many = times[20_000].Min();
        Console.WriteLine($"leaving a scene: 5,000 props {few:0} ms, 20,000 props {many:0} ms, ratio {many / few:0.0} (under 6)\n");
    }

    /// <summary>
    /// These go to Contest.Run without Compare, so no frame runs in between and the times are those
    /// of the searches alone.
    /// </summary>
    static void Searches() => Contest.Run("searches among 5,000 props",
        ("100 times a common name", () => { for (int i = 0; i < 100; i++) World.Find("Sandbags"); }),
        ("100 times the first collider", () => { for (int i = 0; i < 100; i++) World.First<Collider>(); }),
        ("all renderers", () => World.All<MeshRenderer>()));

    static void Movers()
    {
        var movers = new BoxCollider[1000];
        for (int i = 0; i < movers.Length; i++) movers[i] = new SceneObject("Mover") { Position = Somewhere(3) }.Add<BoxCollider>();
        // All 1,000 movers exist in both cases and differ only in how many are pushed. A cost in
        // step with the number pushed gives 1000 / 400 = 2.5, which stays under the 3 in the
        // title.
        Compare("movers among 5,000 props (under 3, 0 bytes)", ("400", () => Move(400)), ("1,000", () => Move(1000)));
        foreach (var mover in movers) Lifetime.DestroyNow(mover.Object);

        void Move(int count)
        {
            for (int i = 0; i < count; i++) movers[i].Object.Position += new Vector3(0.02f, 0, 0);
        }
    }

    static void Wheels()
    {
        // ToArray makes the cars once; a query left open would make new ones each time it is gone
        // through.
        var cars = Enumerable.Range(0, 10).Select(_ => new SceneObject("Car") { Position = Somewhere(5) }.Add<BoxCollider>()).ToArray();
        var wheels = cars.SelectMany(car => Enumerable.Range(0, 4).Select(_ => new SceneObject("Wheel", car.Object))).ToArray();
        foreach (var wheel in wheels) wheel.Add<MeshCollider>().Mesh = Resources.Get<Mesh>("Cylinder");
        // Without gravity the cars, which start 5 up, glide level along z instead of dropping onto
        // the ground.
        foreach (var body in cars.Select(x => x.Add<Body>())) (body.Gravity, body.Velocity) = (false, Vector3.UnitZ);
        Compare("10 cars", ("roll", () => { }), ("and turn their wheels", () => { foreach (var x in wheels) x.Turn(Vector3.UnitX, 20); }));
        foreach (var car in cars) Lifetime.DestroyNow(car.Object);
    }

    /// <summary>A running soldier with his hit boxes, and without a mind.</summary>
    static Animator Figure(Vector3 at)
    {
        var soldier = Templates.Get("SoldierDefender").Clone(at, Quaternion.Identity);
        // The agent and the components from the assembly of MapDef must go before SetActive(true),
        // or the soldier would be switched on with them still in place.
        foreach (var part in soldier.GetAllBelow<Component>(inactive: true))
            if (part is NavAgent || part.GetType().Assembly == typeof(MapDef).Assembly) Lifetime.DestroyNow(part);
        soldier.SetActive(true);
        var animator = soldier.Get<Animator>();
        animator.SetBool("OnGround", true);
        animator.SetFloat("Forward", 1);
        return animator;
    }

    /// <summary>Each figure is moved, turned and bent in every frame, and looks around after each of the three.</summary>
    static void Runners(Animator[] figures)
    {
        // The numbers are layer masks: 0 makes Look skip its ray, and 1 has only the bit of layer
        // 0 set.
        Compare("40 running figures (Default: under 1.5)", ("without rays", () => Run(0)), ("three rays each on Default", () => Run(1)),
            ("three rays each on all layers", () => Run(Layers.All)));

        void Run(int layers)
        {
            foreach (var figure in figures)
            {
                var root = figure.Object;
                // Since it also turns a little in each frame, a figure runs in a circle and stays
                // near its start however long the contest lasts.
                root.Position += root.Forward * 0.08f;
                Look(root, -Vector3.UnitY, 2, layers);
                root.Turn(Vector3.UnitY, 1);
                Look(root, root.Forward, 20, layers);
                figure.Bone(HumanBone.Spine).Turn(Vector3.UnitY, 5);
                Look(root, root.Right, 20, layers);
            }
        }

        static void Look(SceneObject from, Vector3 way, float length, int layers)
        {
            // Rays start 1 above the object's position, so the one of length 2 that points down
            // reaches 1 below it.
            if (layers != 0) Physics.Ray(from.Position + Vector3.UnitY, way, out _, length, layers);
        }
    }

    static void Ragdolls(Animator[] figures)
    {
        // Runners has left the figures elsewhere, so they go back to a grid, 8 to a row and 3
        // apart: figure 10 gets x = 2 * 3 = 6 and z = 1 * 3 = 3.
        for (int i = 0; i < figures.Length; i++) figures[i].Object.Position = new(i % 8 * 3, 1, i / 8 * 3);
        foreach (var figure in figures[..20]) Toss(figure);
        foreach (var figure in figures[20..]) figure.Object.SetActive(false);
        // The tossed 20 need these steps to come to rest, or the next row would time falling
        // bodies. The other 20 are switched off meanwhile, and five of them come back for the
        // second contest.
        for (int i = 0; i < 500; i++) Loop.Frame(Time.Step);
        Compare("ragdolls", ("20 settled", () => { }));
        foreach (var figure in figures[20..25]) figure.Object.SetActive(true);
        Compare("ragdolls", ("and 5 tossed about", () =>
        {
            // A new throw every 50 steps keeps the five from settling during the contest.
            if (Time.StepCount % 50 == 0) Array.ForEach(figures[20..25], Toss);
        }));

        static void Toss(Animator figure)
        {
            // With the Animator still on, animation and physics would both drive the same bones.
            figure.Enabled = false;
            // Limbs with a trigger collider are left alone. For the others the assignments run
            // from left to right, so a limb is no longer kinematic when it gets its speed.
            foreach (var limb in figure.Object.GetAllBelow<Body>(inactive: false))
                if (!limb.Get<Collider>().Trigger) (limb.Kinematic, limb.Velocity) = (false, new(0.5f, 3, 0));
        }
    }

    /// <summary>Frames of one step, each after what the contestant does.</summary>
    static void Compare(string title, params (string name, Action before)[] contestants)
    {
        // A round is 20 times the contestant's own move followed by a frame of the whole scene. A
        // contestant with an empty action therefore shows the base that the others pay too.
        var rounds = contestants.Select(x => (x.name, action: (Action)(() =>
        {
            for (int i = 0; i < StepsInARound; i++)
            {
                x.before();
                Loop.Frame(Time.Step);
            }
        }))).ToArray();
        for (int i = 0; i < 5; i++)
        {
            foreach (var round in rounds) round.action();
            Thread.Sleep(150);          // the compiler improves the code meanwhile
        }
        Console.WriteLine($"\n{StepsInARound} steps");
        Contest.Run(title, rounds);
    }

    static void Props(int count)
    {
        var prop = Templates.Get("Sandbags");
        for (int i = 0; i < count; i++) prop.Clone(Somewhere(0), Maths.Euler(0, random.Next(360), 0));
    }

    static Vector3 Somewhere(float height) => new(random.NextSingle() * 800 - 400, height, random.NextSingle() * 800 - 400);
}
