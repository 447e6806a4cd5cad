/*
 * Feeds the script language with texts and threads that ask for too much, and checks that each is
 * refused, ended or put off with a message. Texts go through world.parse; running scripts go
 * through start, which hands a thread to the scheduler, and then need calls of scheduler.update to
 * get anywhere. The expected numbers follow from limits on nesting, size, memory, threads and work
 * per frame.
 */
using System.Text;

namespace Pellan.Script.Tests;

/// <summary>No text, however broken, deep, long or recursive, may overflow the stack, fill the memory or hold up a frame.</summary>
public class LimitTests
{
    /// <summary>
    /// Doubles two characters 17 times, which makes 262144: allowed as a single text, but some
    /// sixty of them fill a step.
    /// </summary>
    const string LongText = "s = \"ab\"; for(i = 0; i < 17; i += 1) { s += s; }";
    const string StepIsFull = "the texts of one step may have 16000000 characters";

    readonly TestWorld world = new();
    readonly ScriptScheduler scheduler = new();

    static string repeat(string text, int count) => new StringBuilder().Insert(0, text, count).ToString();

    /// <summary>
    /// Only for scripts that parse. Whether the scheduler took the thread is not reported.
    /// </summary>
    ScriptThread start(string script)
    {
        var thread = TestWorld.start(world.parse(script)!);
        scheduler.add(thread);
        return thread;
    }

    /// <summary>
    /// The last value tells whether the text must be parsed. Deep nesting and overlong files are
    /// refused, while great numbers of things side by side are accepted. A sum nests one level per
    /// operand: 1 with 249 additions makes the 250 levels that are allowed.
    /// </summary>
    public static TheoryData<string, string, bool> Texts => new()
    {
        { "deep parentheses", $"void Main() {{ x = {repeat("(1+", 100_000)}1{repeat(")", 100_000)}; }}", false },
        { "deep calls", $"void Main() {{ x = {repeat("f(", 100_000)}1{repeat(")", 100_000)}; }}", false },
        { "a long sum", $"void Main() {{ x = 1{repeat("+1", 300_000)}; }}", false },
        { "250 levels are allowed", $"void Main() {{ x = 1{repeat("+1", 249)}; }}", true },
        { "many operands", $"void Main() {{ x = f({repeat("1,", 400_000)}1); }}", true },
        { "a long name", $"void Main() {{ x = a{repeat(".a", 400_000)}; }}", true },
        { "too long", repeat(" ", ScriptLimits.FileCharacters + 1), false },
        { "deep blocks", $"void Main() {repeat("{ if(1) ", 100_000)}{{ {repeat("}", 100_001)}", true },
        { "many statements", $"void Main() {{ {repeat("x=1;", 200_000)} }}", true },
        { "many variables", $"void Main() {{ {string.Concat(Enumerable.Range(0, 80_000).Select(i => $"x{i}=1;"))} }}", true },
        { "many statics", string.Concat(Enumerable.Range(0, 40_000).Select(i => $"static_var x{i}=1;")), true },
        { "many functions", string.Concat(Enumerable.Range(0, 30_000).Select(i => $"void f{i}(){{f{i}();}}")), true },
        { "many loops", $"void Main() {{ {repeat("while(0){break;}", 50_000)} }}", true },
        { "many labels", $"void Main() {{ {string.Concat(Enumerable.Range(0, 40_000).Select(i => $"a{i}:goto a{i};"))} }}", true },
        { "many enumerations", $"{repeat("enum A{B,C};", 50_000)}", true },
        { "many for headers", $"void Main() {{ {repeat("for(i=1;0;i+=1){}", 50_000)} }}", true },
        { "many conditions", repeat("#if 1\n", 150_000), true },
        { "unknown directives", repeat("#", 900_000), true },
        { "open comments", repeat("/*", 400_000), true },
    };

    [Theory, MemberData(nameof(Texts))]
    public void ATextIsParsedOrRefused(string what, string text, bool isParsed)
    {
        var file = world.parse(text);
        Assert.True(isParsed == (file != null), what);
        // A text full of mistakes may not flood the log either.
        Assert.InRange(world.log.Count(x => !x.StartsWith("console")), 0, 250);
    }

    [Fact]
    public void InclusionsEnd()
    {
        world.texts["self"] = "#include self\nstatic_var a = 1;";
        world.texts["one"] = "#include two\nstatic_var b = 2;";
        world.texts["two"] = "#include \"one\"\nstatic_var c = 3;";
        world.texts["twice"] = "static_var d = 4;";
        world.texts["list/main"] = "static_var e = 5;";
        // The file named self fails at its second opening, and one fails when two asks for it
        // again; two's variable comes before one's, as the inclusion stands on top. A file
        // included twice counts once, and what #if 0 skips is not even looked for.
        var file = world.parse("#include self\n#include one\n#include twice\n#include twice\n#include $XMLNAME$/main\n#include missing\n"
            + "#if 0\n#include unread\n#endif\n")!;
        Assert.Equal("a=1, c=3, b=2, d=4, e=5", file.getStaticVarsString());
        Assert.Equal(["self", "one", "missing"], world.log.Where(x => x.Contains("Failed")).Select(x => x.Split(' ')[^1].TrimEnd('!')));

        // Which files were already included is remembered for one parse only.
        Assert.Equal("d=4", world.parse("#include twice")!.getStaticVarsString());

        // A last line without an end is a line all the same.
        world.texts["one"] = "static_var b = 2;\n#include two";
        world.texts["two"] = "#include one";
        Assert.Equal("b=2, f=6", world.parse("#include one\nstatic_var f = 6;")!.getStaticVarsString());
        Assert.Equal("error Failed to open include file one!", world.log[^1]);

        world.texts["big"] = repeat(" ", 1000);
        // The text itself has just 65000 characters, but the included ones add up to 5000 times
        // 1000.
        Assert.Null(world.parse(repeat("#include big\n", 5000)));
        Assert.Contains("inclusions counted", world.log[^1]);
    }

    [Fact]
    public void EndlessRecursionEndsTheThread()
    {
        var thread = start("void Main() { a = 1; b = Main(); }");
        for (int i = 0; i < 10; i++) scheduler.update(0.1f);
        Assert.True(thread.isFinished());
        Assert.Single(world.log, x => x.Contains("1000 functions have called each other"));
    }

    /// <summary>
    /// The first two cases outgrow a single text at the 19th doubling, with 1048576 characters. In
    /// the next three each text is allowed, but joining, comparing or passing it on uses up the
    /// step. A missing label is noticed only when the jump is run.
    /// </summary>
    [Theory]
    [InlineData("s = \"ab\"; while(1) { s += s; }", "a text may have 1000000 characters")]
    [InlineData("s = \"ab\"; while(1) { s = s + s; }", "a text may have 1000000 characters")]
    [InlineData($"{LongText} while(1) {{ t = s + 1; }}", StepIsFull)]
    [InlineData($"{LongText} t = s + 1; u = s + 1; while(1) {{ x = t == u; }}", StepIsFull)]
    [InlineData($"{LongText} while(1) {{ nothing(s); }}", StepIsFull)]
    [InlineData("goto nowhere;", "Operand_Goto nowhere leads nowhere.")]
    public void AThreadThatUsesUpTooMuchEnds(string body, string reason)
    {
        var thread = start($"void Main() {{ {body} }}");
        for (int i = 0; i < 3; i++) scheduler.update(0.1f);
        Assert.True(thread.isFinished());
        Assert.Single(world.log, x => x.Contains(reason) && x.Contains("test::Main(line 1)"));
    }

    /// <summary>Each single text is allowed.</summary>
    [Fact]
    public void WhoKeepsMoreAndMoreEnds()
    {
        // Each call of Keep holds four texts of about 524289 characters, at two bytes each some 4
        // MB, so 1024 MB are full after roughly 256 calls. That is well before 1000 nested calls,
        // and the delay keeps each step below its own limit.
        var thread = start($"void Main() {{ {LongText} s += s; x = Keep(s); }}"
            + " void Keep(var s) { a = s + 1; b = s + 2; c = s + 3; d = s + 4; delay_frames(1); x = Keep(s); }");
        // Makes new texts as well but keeps only the latest, so it must survive the other's end.
        var other = start("void Main() { while(1) { s = \"a\" + i; i += 1; delay_frames(1); } }");
        for (int i = 0; i < 400 && !thread.isFinished(); i++) scheduler.update(0.1f);
        Assert.True(thread.isFinished() && !other.isFinished());
        Assert.Single(world.log, x => x.Contains("scripts keep more than 1024 MB") && x.Contains("test::Keep(line 1)"));
    }

    [Fact]
    public void AVeryLongTextIsNoNumber()
    {
        // Were the 262144 digits read as a number, it would happen 400 times over; instead the
        // text counts as 0.
        var thread = start("void Main() { s = \"11\"; for(i = 0; i < 17; i += 1) { s += s; }"
            + " for(i = 0; i < 400; i += 1) { x = s * 2; } return x; }");
        for (int i = 0; i < 3; i++) scheduler.update(0.1f);
        Assert.Equal(0, thread.lastReturnValue!.getFloatValue());
    }

    [Fact]
    public void OnlySoManyThreadsRun()
    {
        // Fills the scheduler exactly to its limit. No frame is played, so none of the threads can
        // finish and make room.
        for (int i = 0; i < ScriptLimits.Threads; i++) start("void Main() { delay_s(1); }");
        Assert.Empty(world.log);
        var file = world.parse("void Main() { }")!;
        Assert.False(scheduler.add(TestWorld.start(file)));
        Assert.Single(world.log);
    }

    [Fact]
    public void AFrameHasRoomForSoMuchWorkAndTheRestComesFirstNext()
    {
        // None of these ever ends or waits, so each uses all the time it is given.
        var threads = Enumerable.Range(0, 500).Select(_ => start("void Main() { i = 0; while(1) { i += 1; } }")).ToArray();
        scheduler.update(0.1f);
        // A thread that has not had its turn has no i yet and counts as 0.
        int[] rounds() => [.. threads.Select(x => ScriptValue.getIntSafe(x.getVariable("i"), 0))];
        Assert.InRange(rounds().Count(x => x > 0), 150, 250);
        scheduler.update(0.1f);
        scheduler.update(0.1f);
        // If a frame serves 150 to 250 of 500 threads, three frames reach all of them only when
        // those left over go first.
        Assert.DoesNotContain(0, rounds());
        // The shares must be roughly fair: if the slowest has 100 rounds, the fastest may have
        // 250.
        Assert.InRange(rounds().Max(), 1, rounds().Min() * 5 / 2);
    }

    [Fact]
    public void VeryLongStatementsCountForMore()
    {
        var thread = start($"void Main() {{ while(1) {{ i += 1; x = nothing({repeat("1,", 100_000)}1); }} }}");
        scheduler.update(0.1f);
        // A call with 100001 arguments must use up far more of the frame than a short one, so only
        // a few rounds fit in.
        Assert.InRange(thread.getVariable("i")!.getIntValue(), 1, 20);
    }

    [Fact]
    public void AFaultInTheGameEndsOnlyTheCall()
    {
        // The counter is static and may already have been raised by other tests, so only the
        // difference counts.
        int before = FunctionAccessor.caughtExceptions;
        start("void Main() { x = broken() + 1; printf(x); }");
        scheduler.update(0.1f);
        // The failed call counts as 0 in the sum, and the thread goes on to the next statement.
        Assert.Equal("prints 1", world.log[^1]);
        Assert.Equal(before + 1, FunctionAccessor.caughtExceptions);
    }
}
