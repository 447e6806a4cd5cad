namespace Pellan.Game;

/// <summary>What the game calls on an event: a scene object and up to four values, absent ones as null.</summary>
public delegate void NativeEventHandler(SceneObject self, ScriptValue arg, ScriptValue arg2, ScriptValue arg3, ScriptValue arg4);

/// <summary>The script functions, named FILE::FUNCTION, and the game's own handlers that run on one event.</summary>
public sealed class SVMCallbackList
{
    readonly List<string> toCall = [];
    NativeEventHandler toCallActions;

    /// <summary>Set when the list belongs to a group.</summary>
    public string eventName { get; init; } = "";

    /// <summary>Takes the place of all functions. The game's handlers stay.</summary>
    public void setSingle(string name)
    {
        toCall.Clear();
        toCall.Add(name);
    }

    public void addNext(string name)
    {
        if (toCall.Count < ScriptLimits.Handlers) toCall.Add(name);
        else Log.Error($"Script: the event {eventName} has {ScriptLimits.Handlers} handlers already, {name} is not added");
    }

    public void addNext(NativeEventHandler handler) => toCallActions += handler;
    public void clearAll() => toCall.Clear();

    /// <summary>Starts each function with up to two arguments.</summary>
    public void executeAll(SceneObject self, ScriptValue arg, ScriptValue arg2)
    {
        for (int i = 0, count = toCall.Count; i < Math.Min(count, toCall.Count); i++)
            ScriptManager.Singleton.runScriptFileOn(self, toCall[i], arg, arg2);
        toCallActions?.Invoke(self, arg, arg2, null, null);
    }

    public void executeAllGo(SceneObject self, SceneObject o) => executeAll(self, o ? ScriptValue.from(o) : null, null);
    public void executeAllStr(SceneObject self, string text, string text2) => executeAll(self, textOrNull(text), textOrNull(text2));
    public void executeAllFloat(SceneObject self, float f) => executeAll(self, new ScriptValue(f), null);
    public void executeAllInteger(SceneObject self, int n) => executeAllFloat(self, n);

    /// <summary>
    /// Starts each function with the arguments from an offset on. When they are to be processed now, each runs its first step at once,
    /// and the last value that one returns in it is the result.
    /// </summary>
    public ScriptValue executeAll(SceneObject self, ScriptValue[] args, int argsOffset, bool bProcessNow)
    {
        ScriptValue result = null;
        // A function may change the list. What it adds waits for the next event.
        for (int i = 0, count = toCall.Count; i < Math.Min(count, toCall.Count); i++)
        {
            string name = toCall[i];
            var thread = ScriptManager.Singleton.runScriptFileOn(self, name, args, argsOffset);
            if (thread == null && bProcessNow) Log.Warning($"SVMCallbackList: failed to create tread for {name} for event {eventName}!");
            if (thread == null && ScriptManager.Singleton.isFull) break;        // the others would be refused too
            if (thread == null || !bProcessNow) continue;
            thread.updateThread(0);
            result = thread.lastReturnValue ?? result;
        }
        toCallActions?.Invoke(self, getSafe(args, argsOffset), getSafe(args, argsOffset + 1),
            getSafe(args, argsOffset + 2), getSafe(args, argsOffset + 3));
        return result;
    }

    public static ScriptValue getSafe(ScriptValue[] args, int offset) =>
        args != null && (uint)offset < (uint)args.Length ? args[offset] : null;

    static ScriptValue textOrNull(string text) => text == null ? null : new ScriptValue(text);
}
