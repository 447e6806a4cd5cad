/*
 * Gives scripts the functions that delay the calling thread, make it wait for an event or key, or
 * start a further thread. The waiting functions return straight away and leave their request in
 * fields of the caller: curDelayFrames, curDelaySeconds, waitingFor with waitingForSource, or
 * waitingForKeyDown. Function_startThread is different: it makes a second thread, hands it the
 * remaining arguments and returns it to the script.
 */
namespace Pellan.Game;

// Waits of the calling thread, and further threads. A wait takes effect when the statement has ended.
public static partial class FunctionAccessors
{
    /// <summary>
    /// Several names share one action, so a change to Function_delay_frames or Delay reaches all of
    /// their spellings. The last argument of Wait tells whether the event belongs to an object that
    /// the script must pass.
    /// </summary>
    static FunctionAccessor[] flow =>
    [
        new("delay_frames", Function_delay_frames),
        new("waitframe", Function_delay_frames),
        new("delay_ms", (caller, args) => Delay(caller, args, 0.001f)),
        new("delay_s", (caller, args) => Delay(caller, args, 1)),
        new("delay_seconds", (caller, args) => Delay(caller, args, 1)),
        new("delaySeconds", (caller, args) => Delay(caller, args, 1)),
        new("waitForKeyDownEvent", Function_waitForKeyDownEvent),
        Wait("waitForGameReady", EventForThreadToWait.WaitForGameReady, false),
        Wait("waitForCinematicSkip", EventForThreadToWait.WaitForCinematicSkip, false),
        Wait("waitForMessageBoxClose", EventForThreadToWait.WaitForMessageBoxClose, false),
        Wait("waitForAimDone", EventForThreadToWait.WaitForAimDone, true),
        Wait("waitForMoveDone", EventForThreadToWait.WaitForMoveDone, true),
        Wait("waitForBehaviourDone", EventForThreadToWait.WaitForBehaviourDone, true),
        Wait("waitForRotationDone", EventForThreadToWait.WaitForRotationDone, true),
        Wait("waitForControlDone", EventForThreadToWait.WaitForControlDone, true),
        new("startThread", Function_startThread),
        new("getCurrentThreadUniqueIDsString", (caller, _) => new ScriptValue(caller.getCurrentThreadUniqueIDsString())),
    ];

    static ScriptValue Function_delay_frames(ScriptThread caller, ScriptValue[] args)
    {
        // The pattern fails for a null array as well as an empty one, so a bare waitframe() waits
        // one frame. The value is assigned, so a second call replaces the first.
        caller.curDelayFrames = args is { Length: > 0 } ? ScriptValue.getIntSafe(args[0], 1) : 1;
        return null;
    }

    /// <summary>
    /// The factor turns the script's unit into seconds: 250 with 0.001 adds 0.25. The sum grows
    /// with each call, so two delays of one second make two.
    /// </summary>
    static ScriptValue Delay(ScriptThread caller, ScriptValue[] args, float seconds)
    {
        caller.curDelaySeconds += args[0].getFloatValue() * seconds;
        return null;
    }

    static ScriptValue Function_waitForKeyDownEvent(ScriptThread caller, ScriptValue[] args)
    {
        // Only the name of the key is stored; the function itself doesn't look at the keyboard.
        caller.waitingForKeyDown = args[0].getStringValue();
        return new ScriptValue();
    }

    /// <summary>A wait for an event, from the object that is the first argument or from nobody in particular.</summary>
    static FunctionAccessor Wait(string name, EventForThreadToWait kind, bool hasSource) => new(name, (caller, args) =>
    {
        // Without a source the arguments aren't touched, so waitForGameReady and its like can be
        // called with none.
        var source = hasSource ? args[0].getSVMObject() : null;
        // Written even when there is no source. Otherwise the object of an earlier wait would stay
        // and be taken for the source of this one.
        caller.waitingForSource = source ? source.handle : null;
        caller.waitingFor = kind;
        return null;
    });

    static ScriptValue Function_startThread(ScriptThread caller, ScriptValue[] args)
    {
        if (args is not { Length: > 0 })
        {
            Log.Warning("Function_startThread: requires at least one argument");
            return null;
        }
        // A warning and no more: the object's text is still used as the name below.
        if (args[0].type == ValueType.SVMObject)
            Log.Warning("Function_startThread: first argument should be function name, you have passed SVMObject");
        string name = args[0].getStringValue();
        // Self is optional, and the calls below have to cope with its being null.
        var self = SVMCallbackList.getSafe(args, 1);
        // The caller's own file is searched first, so a local function hides a script file of the
        // same name. Only when none is found is the name run as a file, on the scene object of
        // self if there is one.
        var thread = caller.getTopCall().getFile()?.findFunction(name) is { } function
            ? ScriptManager.Singleton.createThread(self, function)
            : ScriptManager.Singleton.runScriptFileOn(self?.getSceneObject(), name, null, false);
        if (thread == null)
        {
            Log.Error($"Failed to find {name}");
            return null;
        }
        // Arguments 0 and 1 are the name and self, so argument 2 becomes argument 0 of the new
        // thread. With two or fewer the loop does nothing.
        for (int i = 2; i < args.Length; i++) thread.setArgument(i - 2, args[i]);
        return new ScriptValue(thread);
    }
}
