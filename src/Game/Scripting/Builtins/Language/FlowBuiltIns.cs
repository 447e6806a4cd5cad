/*
 * Builds the table of script functions that make the calling thread wait, read keys or start
 * another thread. No row blocks: a wait only writes fields of a.caller, such as curDelayFrames,
 * curDelaySeconds, waitingFor or waitingForKeyDown, and returns. That is why these rows need a
 * thread. startThread creates a new thread, fills in its arguments and returns it as a value.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Waits of the calling thread, and further threads. A wait takes effect when the statement has ended.</summary>
static class FlowBuiltIns
{
    /// <summary>
    /// The factor passed to delay converts the unit to seconds, so delay_ms(250) adds 0.25. Frames
    /// are assigned, so a later delay_frames replaces an earlier one, while seconds add up.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Does("delay_frames(frames?)", a => a.caller.curDelayFrames = a.whole(0, 1)).Also("waitframe").NeedsThread(),
        Does("delay_ms(milliseconds)", a => delay(a, 0.001f)).NeedsThread(),
        Does("delay_s(seconds)", a => delay(a, 1)).Also("delay_seconds", "delaySeconds").NeedsThread(),
        Wait("waitForGameReady()", EventForThreadToWait.WaitForGameReady),
        Wait("waitForCinematicSkip()", EventForThreadToWait.WaitForCinematicSkip),
        Wait("waitForMessageBoxClose()", EventForThreadToWait.WaitForMessageBoxClose),
        WaitOn("waitForAimDone(object)", EventForThreadToWait.WaitForAimDone),
        WaitOn("waitForMoveDone(object)", EventForThreadToWait.WaitForMoveDone),
        WaitOn("waitForRotationDone(object)", EventForThreadToWait.WaitForRotationDone),
        WaitOn("waitForBehaviourDone(object)", EventForThreadToWait.WaitForBehaviourDone),
        WaitOn("waitForControlDone(object)", EventForThreadToWait.WaitForControlDone),
        OfKey(Gives("waitForKeyDownEvent(key)", waitForKeyDownEvent)).NeedsThread(),
        OfKey(Tells("getKeyHold(key)", a => Input.Held(a.text(0)))),
        Gives("startThread(function, self?, arguments...)", startThread)
            .Warns(FewerThan(1), "requires at least one argument").NeedsThread(),
        Gives("getCurrentThreadUniqueIDsString()", a => a.caller.getCurrentThreadUniqueIDsString()).NeedsThread(),
        Does("breakpoint()", a => Log.Warning($"Breakpoint in {a.caller.getTopCall()?.getFuncName()}")).NeedsThread(),

        Inert("setInterval").WantsList().Warns(FewerThan(3), "ust have at least 3 args").Warns(AnyAbsent(3), "NULL arrg given")
            .WantsObject(),
        Inert("setFunctionAlias").Warns(FewerThan(2), "NULL object given").Warns(AnyAbsent(2), "NULL str given"),
        Inert("stufftext"),
    ];

    static BuiltIn Wait(string signature, EventForThreadToWait kind) => Does(signature, a => wait(a, kind, null)).NeedsThread();

    /// <summary>
    /// For events that come from a certain object, which is the first argument.
    /// </summary>
    static BuiltIn WaitOn(string signature, EventForThreadToWait kind) =>
        Does(signature, a => wait(a, kind, a[0].getSVMObject())).NeedsThread();

    /// <summary>
    /// Only a key that was given is looked up, so a missing argument doesn't lead to the message
    /// about an unknown key.
    /// </summary>
    static BuiltIn OfKey(BuiltIn row) => row.Needs(new(a => a.has(0) && !Input.Knows(a.text(0))), "there is no such key");

    /// <summary>
    /// Both fields are written together, so the source of an earlier wait can't linger beside a new
    /// kind. The thread keeps the handle and not the object, and null when there is no live object.
    /// </summary>
    static void wait(Arguments a, EventForThreadToWait kind, SVMObject source) =>
        (a.caller.waitingFor, a.caller.waitingForSource) = (kind, source ? source.handle : null);

    /// <summary>An invalid number would stay in the sum, and the thread would never wait again.</summary>
    static void delay(Arguments a, float seconds)
    {
        // Delays add up: delay_s(1) and delay_ms(500) in one statement make 1.5 seconds.
        if (!float.IsNaN(a.number(0))) a.caller.curDelaySeconds += a.number(0) * seconds;
    }

    static ScriptValue waitForKeyDownEvent(Arguments a)
    {
        a.caller.waitingForKeyDown = a.text(0);
        return Null();
    }

    static ScriptValue startThread(Arguments a)
    {
        // This only warns. The call goes on and uses the object's text as the name.
        if (a[0].type == ValueType.SVMObject)
            Log.Warning("Function_startThread: first argument should be function name, you have passed SVMObject");
        string name = a.text(0);
        // A function in the file of the running call wins over a script file with the same name.
        // Without such a function, or without a current call, the name is taken as a script file
        // and run on the scene object in the second argument.
        var thread = a.caller.getTopCall()?.getFile()?.findFunction(name) is { } function
            ? ScriptManager.Singleton.createThread(a[1], function)
            : ScriptManager.Singleton.runScriptFileOn(a.sceneObject(1), name, null, false);
        if (thread == null)
        {
            Log.Error($"Failed to find {name}");
            return null;
        }
        // The first two arguments are the name and self, so the rest move down by two: in
        // startThread("f", obj, 7, 8) the new thread gets 7 as argument 0 and 8 as argument 1.
        for (int i = 2; i < a.count; i++) thread.setArgument(i - 2, a[i]);
        return new ScriptValue(thread);
    }
}
