/*
 * Runs equal loops in the game's script language and in JavaScript through Jint, checks that both
 * return the same, and prints nanoseconds and bytes for a round of the loop. Run then measures
 * waiting threads, access to objects by name, searches, movers and greedy scripts. The order
 * matters, since the scene keeps growing: the searches use the object named Target that Run makes,
 * and one greedy script looks for the objects that MeasureMovers leaves behind. RunToEnd drives a
 * script function to its end for the comparisons, the access by name and the searches. Time
 * returns nanoseconds, which the callers convert.
 */
using System.Diagnostics;
using System.Numerics;
using Jint;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Script;

/// <summary>The same loops in the game's script language and in JavaScript, taking turns. And what waiting threads cost.</summary>
static class ScriptBench
{
    const int Rounds = 31;
    /// <summary>
    /// In seconds of real time, shared by both languages, which take turns from the start.
    /// </summary>
    const double WarmUpSeconds = 1.5;

    /// <summary>
    /// Main has to be the first function of each script, because Compare takes funcs[0]. Both
    /// versions must return the same value, or Compare throws. The count is what Main gets as n,
    /// and times are divided by it, so it has to match the rounds that the loop makes.
    /// </summary>
    static readonly (string name, int count, string ours, string javaScript)[] loops =
    [
        ("arithmetic", 200_000,
            "void Main(var n) { x = 0; for(i = 0; i < n; i += 1) { x = x * 0.5 + i - 3; } return x; }",
            "function Main(n) { let x = 0; for (let i = 0; i < n; i += 1) { x = x * 0.5 + i - 3; } return x; }"),
        ("call", 200_000,
            "void Main(var n) { x = 0; for(i = 0; i < n; i += 1) { x = next(x, i); } return x; }"
                + " void next(var a, var b) { return a * 0.5 + b; }",
            "function Main(n) { let x = 0; for (let i = 0; i < n; i += 1) { x = next(x, i); } return x; }"
                + " function next(a, b) { return a * 0.5 + b; }"),
        ("property", 200_000,
            "void Main(var n) { self.hits = 0; o = self; for(i = 0; i < n; i += 1) { o.hits = o.hits * 0.5 + i; } return o.hits; }",
            "const self = {}; function Main(n) { self.hits = 0; let o = self;"
                + " for (let i = 0; i < n; i += 1) { o.hits = o.hits * 0.5 + i; } return o.hits; }"),
        ("text", 20_000,
            "void Main(var n) { s = \"\"; for(i = 0; i < n; i += 1) { s += \"ab\"; s += i; } return s; }",
            "function Main(n) { let s = ''; for (let i = 0; i < n; i += 1) { s += 'ab'; s += i; } return s; }"),
        Calling("sin", "x = x * 0.5 + sin(i);", "x = x * 0.5 + game.sin(i);"),
        Calling("element", "x = x * 0.5 + getArrayElement(a, 1);", "x = x * 0.5 + game.getArrayElement(a, 1);"),
        Calling("distance", "x = x * 0.5 + distanceBetween(o, v);", "x = x * 0.5 + game.distanceBetween(o, v);"),
        Calling("read place", "x = x * 0.5 + o.position.x;", "x = x * 0.5 + o.position.x;"),
        Calling("write place", "o.position.x = i; x = i;", "o.position.x = i; x = i;"),
    ];

    /// <summary>A loop that goes out to the game in each round, with an object o, an array a and a vector v.</summary>
    static (string, int, string, string) Calling(string name, string ours, string javaScript) => (name, 50_000,
        "void Main(var n) { x = 0; o = self; o.position.x = 1.2345; a = makeArray(1, 1.2345); v = makeVec3(0, 0, 0);"
            + $" for(i = 0; i < n; i += 1) {{ {ours} }} return x; }}",
        "function Main(n) { let x = 0; const o = game.self; o.position.x = 1.2345; const a = game.array, v = game.origin;"
            + $" for (let i = 0; i < n; i += 1) {{ {javaScript} }} return x; }}");

    /// <summary>The same game as JavaScript would see it.</summary>
    public sealed class Host
    {
        public sealed class Thing(SceneObject o)
        {
            /// <summary>
            /// Position is an object of its own, so that o.position.x takes two steps in JavaScript
            /// too.
            /// </summary>
            public Place position { get; } = new(o);
        }

        public sealed class Place(SceneObject o)
        {
            public Vector3 all => o.Position;
            /// <summary>
            /// Position is a vector held by value, so writing x reads the whole place, changes a
            /// copy and stores it back.
            /// </summary>
            public float x { get => o.Position.X; set => o.Position = o.Position with { X = value }; }
        }

        public Thing self { get; } = new(new SceneObject("Theirs"));
        public Thing origin { get; } = new(new SceneObject("Origin"));
        /// <summary>
        /// Element 1 holds 1.2345, the same value that the script's makeArray puts there. Otherwise
        /// the sums would differ.
        /// </summary>
        public List<object> array { get; } = [1.0, 1.2345];

        public double sin(double x) => Math.Sin(x);
        public object getArrayElement(List<object> list, int i) => list[i];
        public double distanceBetween(Thing a, Thing b) => Vector3.Distance(a.position.all, b.position.all);
    }

    public static void Run()
    {
        var self = ScriptValue.from(new SceneObject("Target"));
        // This comes before the first script runs and holds for all measurements below.
        ScriptWorld.log = null;
        Console.WriteLine("script          ns a round   JavaScript    ratio   bytes a round     (each ratio above 1)");
        foreach (var (name, count, ours, javaScript) in loops) Compare(name, count, ours, javaScript, self);
        MeasureWaiting(1000);
        MeasureObjects(2000);
        MeasureSearches(10_000);
        MeasureMovers(1000);
        MeasureAbuse();
    }

    static void Compare(string name, int count, string ours, string javaScript, ScriptValue self)
    {
        var function = new ScriptParser().parseText(ours, name).funcs[0];
        // Each comparison has its own engine and its own Host, which adds two objects to the
        // scene.
        var engine = new Jint.Engine().SetValue("game", new Host());
        // Running the text once defines Main, which the rounds below then call by name.
        engine.Execute(Jint.Engine.PrepareScript(javaScript));

        var (times, theirs) = (new List<double>(), new List<double>());
        long bytes = 0;
        long start = Stopwatch.GetTimestamp();
        while (times.Count < Rounds)
        {
            string result = null, expected = null;
            // Taken anew in each round, so the bytes printed are those of the last one.
            long before = GC.GetAllocatedBytesForCurrentThread();
            times.Add(Time(() => result = RunToEnd(function, self, count)));
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            theirs.Add(Time(() => expected = engine.Invoke("Main", count).ToString()));
            // During the warm-up the lists are thrown away after each round, so the 31 rounds that
            // count begin after it. The results are still compared.
            if (Stopwatch.GetElapsedTime(start).TotalSeconds < WarmUpSeconds) (times, theirs) = ([], []);
            if (!Agree(result, expected)) throw new InvalidOperationException($"{name}: {result} is not {expected}");
        }
        // A median of 4 ms for 200,000 rounds gives 20 ns a round. The ratio is JavaScript's time
        // divided by ours, so above 1 the game's language is quicker.
        double mine = Median(times) / count, other = Median(theirs) / count;
        Console.WriteLine($"{name,-12} {mine,13:0.0} {other,12:0.0} {other / mine,8:0.0} {(double)bytes / count,15:0.00}");
    }

    /// <summary>
    /// Equal text agrees, and so do two numbers less than a thousandth apart: 1000 and 1000.9 pass,
    /// 1000 and 1002 do not. Text that is no number has to match exactly.
    /// </summary>
    static bool Agree(string ours, string theirs) =>
        ours == theirs || double.TryParse(ours, out double a) && double.TryParse(theirs, out double b) && Math.Abs(a / b - 1) < 0.001;

    /// <summary>
    /// Scheduler and thread are made anew for each call, so their cost is part of the measured
    /// time, spread over the rounds of the loop. The updates pass 0 seconds, so no script time goes
    /// by until the thread has finished.
    /// </summary>
    static string RunToEnd(ScriptFunction function, ScriptValue self, int count)
    {
        var scheduler = new ScriptScheduler();
        var thread = new ScriptThread();
        thread.addFunctionCall(function, [new ScriptValue((float)count)]);
        thread.setSelf(self);
        scheduler.add(thread);
        while (!thread.isFinished()) scheduler.update(0);
        return thread.lastReturnValue.getStringValue();
    }

    static void MeasureWaiting(int count)
    {
        var function = new ScriptParser().parseText("void Main() { delay_s(1000); }", "wait").funcs[0];
        var scheduler = new ScriptScheduler();
        for (int i = 0; i < count; i++)
        {
            var thread = new ScriptThread();
            thread.addFunctionCall(function, null);
            scheduler.add(thread);
        }
        // Lets the threads start and reach their delay, so that the timed updates find them
        // waiting.
        scheduler.update(0);
        var times = new List<double>();
        // A thousand updates of 0.0001 s make 0.1 s, far less than the delay of 1000 s, so no
        // thread wakes up while it is measured.
        for (int i = 0; i < 1000; i++) times.Add(Time(() => scheduler.update(0.0001f)));
        Console.WriteLine($"{count} waiting threads: {Median(times) / 1e6:0.0000} ms a frame");
    }

    /// <summary>Access to objects by name, with so many in the scene that scripts know.</summary>
    static void MeasureObjects(int count)
    {
        // Hides the constant of the class: here it is the number of rounds in the script's loop,
        // by which the time is divided.
        const int Rounds = 10_000;
        for (int i = 0; i < count; i++) ScriptManager.getSVMObject(new SceneObject($"Object{i}"));
        Loop.Frame(0.02);
        // The first object, the last and one that does not exist show whether the place in the
        // scene or a miss changes the cost.
        foreach (string name in (string[])["Object0", $"Object{count - 1}", "Missing"])
        {
            // The dollar sign inside the text is part of the script, so for Object0 the loop reads
            // $Object0.
            string text = $"void Main(var n) {{ for(i = 0; i < n; i += 1) {{ x = ${name}; }} return i; }}";
            var function = new ScriptParser().parseText(text, name).funcs[0];
            var times = new List<double>();
            for (int i = 0; i < 100; i++) times.Add(Time(() => RunToEnd(function, null, Rounds)));
            Console.WriteLine($"${name} among {count}: {Median(times) / Rounds:0} ns");
        }
    }

    /// <summary>Every search follows a change of the scene, so that no answer is known from the one before.</summary>
    static void MeasureSearches(int count)
    {
        const int Rounds = 1000;
        // Fills the scene up to count instead of adding that many. The numbers start at the
        // objects already there, so the last one made is Object9999.
        for (int i = World.ObjectCount; i < count; i++) new SceneObject($"Object{i}");
        foreach (string search in (string[])["findSceneObjectByName", "findSceneObjects", "findInActiveObjectByName"])
            foreach (string name in (string[])[$"Object{count - 1}", "Missing"])
            {
                // Writing self.tag is the change of the scene, and its cost is in the time too.
                string text = $"void Main(var n) {{ for(i = 0; i < n; i += 1) {{ self.tag = i; x = {search}(\"{name}\"); }} return i; }}";
                var function = new ScriptParser().parseText(text, name).funcs[0];
                var self = ScriptValue.from(World.Find("Target"));
                double took = Median([.. Enumerable.Range(0, 200).Select(_ => Time(() => RunToEnd(function, self, Rounds)))]);
                Console.WriteLine($"{search}({name}) among {count}: {took / Rounds:0} ns (under 5,000)");
            }
    }

    static void MeasureMovers(int count)
    {
        // The median of 2,000 frames in microseconds. One call moves the game on by 40 s.
        static double Frame() => Median([.. Enumerable.Range(0, 2000).Select(_ => Time(() => Loop.Frame(0.02)))]) / 1000;
        var objects = Enumerable.Range(0, count).Select(_ => new SceneObject("Mover")).ToList();
        // A first call whose result is dropped, as a warm-up for the one after it.
        Frame();
        double without = Frame();
        foreach (var o in objects)
        {
            o.Add<ScriptMover>().beginMovementTowards(new(0, 0, 45), 1);
            o.Add<ScriptRotater>().beginRotationTowards(new(0, 45, 0), 1);
        }
        // The order is needed: the second call goes on where the first ended, 40 s of game time
        // later.
        double moving = Frame(), arrived = Frame();
        Console.WriteLine($"a frame: {without:0.0} us; {count} movers on their way {moving:0.0}, arrived {arrived:0.0} (as without)");
    }

    /// <summary>Scripts that take all they can get.</summary>
    static void MeasureAbuse()
    {
        // Each text becomes the body of Main, so a script that names Main starts or calls itself
        // again.
        string[] abuses =
        [
            "addGenericEventHandler(\"e\", \"Main\"); postGenericEvent(\"e\");",
            "startThread(\"Main\"); while (1) { delay_s(nope); }",
            "startThread(\"Main\"); while (1) { s = createBinaryStream(); seek(s, 16000000); writeByte(s, 1); }",
            "startThread(\"Main\"); while (1) { findSceneObjects(\"Mover\"); }",
        ];
        foreach (string abuse in abuses)
        {
            // Fetched again for each script, because the end of the loop destroys the object of
            // the manager used before.
            var host = ScriptManager.Singleton;
            host.runScriptFileOn(null, host.createFile($"void Main() {{ {abuse} }}", "abuse"), "");
            double took = Median([.. Enumerable.Range(0, 15).Select(_ => Time(() => Loop.Frame(0.02)))]);
            Console.WriteLine($"{took / 1e6,6:0.0} ms a frame: {abuse}");
            Lifetime.DestroyNow(host.Object);
            // Handlers are cleared separately from the manager, so that those of one script do not
            // run on into the next measurement.
            GenericEvents.resetEventHandlers();
        }
    }

    static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalNanoseconds;
    }

    /// <summary>
    /// Sorts the caller's list in place and needs at least one time in it.
    /// </summary>
    static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
