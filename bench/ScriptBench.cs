/*
 * Times four small loops in both languages, then a scheduler full of waiting threads, and last the
 * lookup of scene objects by name. Compare runs a script through RunToEnd and its JavaScript twin
 * through Jint in turn, so that a disturbance of the machine touches both. Time gives nanoseconds
 * and Median picks the figure that is printed. The results of both languages are compared too, so
 * a loop that computes something else is noticed.
 */
using System.Diagnostics;
using Jint;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Script;

/// <summary>The same loops in the game's script language and in JavaScript, taking turns. And what waiting threads cost.</summary>
static class ScriptBench
{
    const int Rounds = 31;
    /// <summary>
    /// Rounds that end within this time are thrown away, since code still being compiled or
    /// optimised would distort them.
    /// </summary>
    const double WarmUpSeconds = 1.5;

    /// <summary>
    /// Both texts of an entry must compute the same value, and Main must stand first in ours
    /// because Compare takes the first function. The result needs at least five characters, which
    /// are what is compared.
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
    ];

    public static void Run()
    {
        var self = ScriptValue.from(new SceneObject("Target"));
        ScriptWorld.log = null;
        Console.WriteLine("script          ns a round   JavaScript    ratio   bytes a round");
        // All loops share one target object. The property loop sets its field to zero at the
        // start, so no round depends on the one before.
        foreach (var (name, count, ours, javaScript) in loops) Compare(name, count, ours, javaScript, self);
        MeasureWaiting(1000);
        MeasureObjects(2000);
    }

    static void Compare(string name, int count, string ours, string javaScript, ScriptValue self)
    {
        var function = new ScriptParser().parseText(ours, name).funcs[0];
        // The JavaScript is parsed and executed once, outside the timing, just as our text is
        // parsed once above. The rounds time the calls alone.
        var engine = new Jint.Engine();
        engine.Execute(Jint.Engine.PrepareScript(javaScript));

        var (times, theirs) = (new List<double>(), new List<double>());
        long bytes = 0;
        long start = Stopwatch.GetTimestamp();
        while (times.Count < Rounds)
        {
            string result = null, expected = null;
            long before = GC.GetAllocatedBytesForCurrentThread();
            times.Add(Time(() => result = RunToEnd(function, self, count)));
            // Overwritten in each round, so what gets printed is the allocation of the last one,
            // and of our language only.
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            theirs.Add(Time(() => expected = engine.Invoke("Main", count).ToString()));
            // Emptying the lists also sets the loop's count back to zero, so 31 full rounds follow
            // the warm-up.
            if (Stopwatch.GetElapsedTime(start).TotalSeconds < WarmUpSeconds) (times, theirs) = ([], []);
            // Five characters leave room for different rounding in the later digits. For "text"
            // they cover just the beginning, "ab0ab".
            if (result[..5] != expected[..5]) throw new InvalidOperationException($"{name}: {result} is not {expected}");
        }
        // Divided by the passes of the loop inside the script. The ratio printed below is
        // JavaScript's time over ours: above 1 our language is the faster.
        double mine = Median(times) / count, other = Median(theirs) / count;
        Console.WriteLine($"{name,-12} {mine,13:0.0} {other,12:0.0} {other / mine,8:0.0} {(double)bytes / count,15:0.00}");
    }

    /// <summary>
    /// Makes a new scheduler and thread for each call, which is part of the time measured. The
    /// updates pass no time, so the function must not wait for any.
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
        // Lets the threads start and reach their delay, so that the timed updates meet nothing but
        // waiting ones.
        scheduler.update(0);
        var times = new List<double>();
        // A thousand updates of 0.0001 s add up to 0.1 s, far from the 1000 s of the delay: no
        // thread wakes while it is timed.
        for (int i = 0; i < 1000; i++) times.Add(Time(() => scheduler.update(0.0001f)));
        Console.WriteLine($"{count} waiting threads: {Median(times) / 1e6:0.0000} ms a frame");
    }

    /// <summary>Access to objects by name, with so many in the scene that scripts know.</summary>
    static void MeasureObjects(int count)
    {
        // Passes of the loop within one script call. It hides the class's constant of the same
        // name.
        const int Rounds = 10_000;
        for (int i = 0; i < count; i++) ScriptManager.getSVMObject(new SceneObject($"Object{i}"));
        Loop.Frame(0.02);
        // The first object, the last and one that does not exist show whether the cost depends on
        // the place in the scene or on a miss.
        foreach (string name in (string[])["Object0", $"Object{count - 1}", "Missing"])
        {
            // The single dollar before the braces is part of the script: for Object0 the text
            // reads "x = $Object0;".
            string text = $"void Main(var n) {{ for(i = 0; i < n; i += 1) {{ x = ${name}; }} return i; }}";
            var function = new ScriptParser().parseText(text, name).funcs[0];
            var times = new List<double>();
            for (int i = 0; i < 100; i++) times.Add(Time(() => RunToEnd(function, null, Rounds)));
            Console.WriteLine($"${name} among {count}: {Median(times) / Rounds:0} ns");
        }
    }

    static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalNanoseconds;
    }

    /// <summary>
    /// Sorts the caller's list in place. With an even number it takes the upper of the two middle
    /// values, such as index 50 of 100; an empty list throws.
    /// </summary>
    static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
