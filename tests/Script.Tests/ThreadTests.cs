/*
 * Checks how script threads wait, resume and take turns. Most tests wrap a body into Main, hand
 * its thread to the scheduler, step it with update and then read the world's log or the thread's
 * own state; where the order among threads doesn't matter, a thread is updated directly. The test
 * runner makes a new instance for each test, so world, scheduler and log start empty. The world is
 * needed first, since parsing goes through it and messages end up in its log.
 */
namespace Pellan.Script.Tests;

/// <summary>Threads over several frames: waits, events, and the order in which they run.</summary>
public class ThreadTests
{
    readonly TestWorld world = new();
    readonly ScriptScheduler scheduler = new();

    /// <summary>
    /// Nothing of the script runs here; it begins with the next update. The functions are appended
    /// without a line break, so a test that checks line numbers must bring its own.
    /// </summary>
    ScriptThread start(string body, params string[] functions)
    {
        var thread = TestWorld.start(world.parse($"void Main() {{ {body} }} {string.Concat(functions)}")!);
        Assert.True(scheduler.add(thread));
        return thread;
    }

    /// <summary>In which frames, from the first on, something was printed.</summary>
    string framesThatPrint(int frames, float dt = 0.1f)
    {
        var found = new List<int>();
        for (int frame = 1; frame <= frames; frame++)
        {
            // Clearing before each update makes a print count for its own frame, but it also
            // discards whatever a test had logged before.
            world.log.Clear();
            scheduler.update(dt);
            if (world.log.Any(x => x.StartsWith("prints"))) found.Add(frame);
        }
        return string.Join(" ", found);
    }

    /// <summary>
    /// The first frame runs up to the wait. With frames of 0.4 s a delay of 1 s has 0.6, 0.2 and
    /// then nothing left after frames 2, 3 and 4, so the print comes in frame 4. The two halves add
    /// up before the wait begins and give the same frame. Even 0.01 s costs one frame.
    /// </summary>
    [Theory]
    [InlineData("delay_frames(1)", 0.1f, "2")]
    [InlineData("delay_frames(3)", 0.1f, "4")]
    [InlineData("delay_frames(0)", 0.1f, "1")]
    [InlineData("delay_s(1)", 0.4f, "4")]               // what goes beyond a delay is dropped
    [InlineData("x = delay_s(0.5) + delay_s(0.5)", 0.4f, "4")]
    [InlineData("delay_s(0.01)", 0.4f, "2")]
    public void DelaysEndInTheirFrame(string wait, float dt, string expected)
    {
        start($"{wait}; printf(1);");
        Assert.Equal(expected, framesThatPrint(6, dt));
    }

    [Fact]
    public void AResultStaysWhatItWasWhenItWasReturned()
    {
        var file = world.parse("static_var kept = 1; void Main() { kept = \"a\" + 1; return kept; } void Add() { kept += \"b\"; }")!;
        var (first, second) = (TestWorld.start(file), new ScriptThread());
        first.updateThread(0);
        // Add appends "b" to the same static variable after the first thread has returned it. If
        // the result shared its value with the variable, it would read "a1b".
        second.addFunctionCall(file.funcs[1], null);
        second.updateThread(0);
        Assert.Equal("a1", first.lastReturnValue!.getStringValue());
    }

    /// <summary>What reaches beyond the game, as a page in the browser does.</summary>
    [Fact]
    public void WhoLeavesTheGameWaitsAloneUntilTheNextFrame()
    {
        // A local function, so each call reads the log anew; it leaves out messages that are not
        // prints.
        string[] shown() => [.. world.log.Where(x => x.StartsWith("prints"))];
        var leaving = start("leaveGame(); printf(1); leaveGame(); printf(2);");
        start("printf(3);");
        scheduler.update(0.1f);
        Assert.Equal(["prints 3"], world.log);
        start("leaveGame(); printf(4);");
        start("printf(5);");
        scheduler.update(0.1f);         // the second one in a frame fills it
        Assert.Equal(["prints 3", "prints 1"], shown());
        // In the frame before, the first thread printed 1 and left again, and the thread with 4
        // left too, which held back the thread with 5. That one now comes first, ahead of 2 and 4.
        for (int i = 0; i < 3; i++) scheduler.update(0.1f);
        Assert.Equal(["prints 3", "prints 1", "prints 5", "prints 2", "prints 4"], shown());
    }

    [Fact]
    public void AKeyEndsAWaitOnlyInTheFrameInWhichItGoesDown()
    {
        start("waitForKeyDownEvent(\"E\"); printf(1);");
        Assert.Equal("", framesThatPrint(2));
        world.keyDown = "Q";
        Assert.Equal("", framesThatPrint(1));
        // The frames are counted anew at each call, so "1" below is the first frame with E down,
        // though it is the fourth of this test.
        world.keyDown = "E";
        Assert.Equal("1", framesThatPrint(1));
    }

    [Fact]
    public void AnEventReleasesOnlyWhoWaitsForItsSource()
    {
        // Neither thread has run yet: the waits are set by hand before the first update, so a
        // print would mean that a wait was ignored.
        var moved = start("printf(1);");
        var skipped = start("printf(1);");
        (moved.waitingFor, moved.waitingForSource) = (EventForThreadToWait.WaitForMoveDone, world.door);
        skipped.waitingFor = EventForThreadToWait.WaitForCinematicSkip;

        // Both events have the right kind but the wrong source: another door for the first thread,
        // and a door for the second, which waits without a source.
        scheduler.broadcastScriptEvent(EventForThreadToWait.WaitForMoveDone, new TestWorld.Door());
        scheduler.broadcastScriptEvent(EventForThreadToWait.WaitForCinematicSkip, world.door);
        scheduler.update(0.1f);
        Assert.Empty(world.log);

        scheduler.broadcastScriptEvent(EventForThreadToWait.WaitForMoveDone, world.door);
        scheduler.update(0.1f);
        Assert.True(moved.isFinished() && !skipped.isFinished());
        // A null source matches the thread whose waitingForSource was never set. Once finished, it
        // leaves the scheduler's list as well.
        scheduler.broadcastScriptEvent(EventForThreadToWait.WaitForCinematicSkip, null);
        scheduler.update(0.1f);
        Assert.Empty(scheduler.threads);
    }

    [Fact]
    public void ALoopRuns1501BlocksAFrame()
    {
        var thread = start("for(i = 0; i < 1000; i += 1) { }");
        scheduler.update(0.1f);
        // Header, brace, for header; then two braces a round.
        Assert.Equal(749, thread.getVariable("i")!.getIntValue());
        Assert.Equal(["error Interrupting thread because of high loop count. Check test::Main::block3 ()!"], world.log);
        // The interruption is a pause, not an end: the loop goes on from the i it had reached, and
        // the remaining 251 rounds, about 502 blocks, stay below the limit. Hence there is no
        // second message.
        scheduler.update(0.1f);
        Assert.True(thread.isFinished());
        Assert.Single(world.log);
    }

    [Fact]
    public void AThreadTellsWhereItStands()
    {
        var thread = start("\n x = inner(1); ", "\nvoid inner(var a) { \n\n delay_s(1); }");
        scheduler.update(0.1f);
        Assert.Equal("test::inner::block3 ()", thread.getFullThreadDesc());
        Assert.Equal("test::inner(line 5)<-test::Main(line 3)", thread.getCallStack());
        int file = thread.getTopCall()!.getFile()!.uniqueFileID;
        Assert.Equal($"ThreadID: {thread.uniqueThreadID} (top call file: {file})", thread.getCurrentThreadUniqueIDsString());
        // A bare name is completed with the file of the running call; one that already has "::"
        // stays as it is.
        Assert.Equal("test::onHit", new ScriptValue("onHit").getFullFunctionName(thread));
        Assert.Equal("level1::onHit", new ScriptValue("level1::onHit").getFullFunctionName(thread));
        Assert.Equal(("Main", "inner"), (thread.getPrevCall()!.getFuncName(), thread.stack[^1].getFuncName()));
        thread.forceStop();
        Assert.Equal("[EmptyThread]", thread.getFullThreadDesc());
    }

    [Fact]
    public void AThreadChecksItsVariables()
    {
        // The delay holds the thread inside Main, so that its variables can still be read from
        // outside.
        var thread = start("a = 5; b = \"hi\"; delay_s(1);");
        scheduler.update(0.1f);
        // Numbers are compared with some tolerance: 5.0005 passes for 5, while 6 doesn't. The list
        // is evaluated from left to right, which fixes the order of the messages below.
        Assert.Equal([ScriptThread.TestResult.Ok, ScriptThread.TestResult.Ok, ScriptThread.TestResult.Error, ScriptThread.TestResult.Error],
            [thread.assertVariableValue("a", 5.0005f), thread.assertVariableValue("b", "hi"), thread.assertVariableValue("a", 6),
                thread.assertVariableValue("c", "hi")]);
        Assert.Equal(
        [
            "information AssertVariableValue: - a is OK (its 5.0005)",
            "information AssertVariableValue: - b is OK (its hi)",
            "error AssertVariableValue: - ERROR - var a should be 6, it is 5",
            "error AssertVariableValue: - ERROR - not found c",
        ], world.log);
    }

    [Fact]
    public void ArgumentsGivenFromOutsideMustBeDeclared()
    {
        var thread = new ScriptThread();
        var file = world.parse("void Main(var a) { return a; } void Bare() { }")!;
        thread.addFunctionCall(file.funcs[0], null);
        // Copying starts at index 1 of the array, so "given" becomes argument 0. "ignored" would
        // be argument 1, which Main lacks, and is dropped without a message, whereas setArgument
        // reports the same index.
        thread.setArguments([new("skipped"), new("given"), new("ignored")], 1);
        thread.setArgument(1, "too many");
        thread.updateThread(0);
        Assert.Equal("given", thread.lastReturnValue!.getStringValue());
        // The finished thread is used again; arguments now refer to Bare, the call added last.
        thread.addFunctionCall(file.funcs[1], null);
        thread.setArgument(0, "none");
        Assert.Equal(
        [
            "error ScriptThread::setArgument: index 1 out of range <0,1) for test::Main",
            "error ScriptThread::setArgument: this function/thread has no arguments, but you tried to set one - check test::Bare",
        ], world.log);
    }
}
