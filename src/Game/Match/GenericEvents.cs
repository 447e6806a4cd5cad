namespace Pellan.Game;

/// <summary>
/// Where scripts and the game meet by the name of an event. Whoever is bound to a name stays bound when the map changes,
/// so map scripts bind with setGenericEventHandler.
/// </summary>
public static class GenericEvents
{
    static SVMCallbacksGroup eventHandlers;

    /// <summary>Makes a script function, named FILE::FUNCTION, the only one of the event. The game's handlers stay.</summary>
    public static void setGenericEventHandler(string eventName, string fqfn) => Handlers.setSingle(eventName, fqfn);
    public static void addGenericEventHandler(string eventName, string fqfn) => Handlers.addNext(eventName, fqfn);
    public static void addGenericEventHandler(string eventName, NativeEventHandler handler) => Handlers.addNext(eventName, handler);
    public static void resetEventHandlers() => eventHandlers = null;

    public static int getGenericEventsCount() => eventHandlers?.getTypesCount() ?? 0;
    public static string getGenericEventName(int i) => eventHandlers?.getTypeName(i) ?? "";

    /// <summary>
    /// Runs whatever is bound to the name, with the arguments from an offset on. When it is to be processed now, the functions run
    /// their first step at once, and the last value returned in it is the result. Handlers of the content list run too, but give none.
    /// </summary>
    public static ScriptValue postGenericEvent(string action, SceneObject self, ScriptValue[] args, int argsOffset, bool bProcessNow)
    {
        var result = eventHandlers?.executeAll(action, self, args, argsOffset, bProcessNow);
        BundlesManager.Singleton.postGenericEvent(action, self, args, argsOffset);
        return result;
    }

    public static ScriptValue postGenericEvent(string action, SceneObject self, int argInteger, bool bProcessNow) =>
        postGenericEvent(action, self, [new ScriptValue((float)argInteger)], 0, bProcessNow);

    public static ScriptValue postGenericEvent(string action, SceneObject self, string argStr, bool bProcessNow) =>
        postGenericEvent(action, self, [new ScriptValue(argStr)], 0, bProcessNow);

    public static ScriptValue postGenericEventSafe(string action, SceneObject self, ScriptValue[] args, int argsOffset, bool bProcessNow) =>
        postGenericEvent(action, self, args, argsOffset, bProcessNow);
    public static ScriptValue postGenericEventSafe(string action, SceneObject self, int argInteger, bool bProcessNow) =>
        postGenericEvent(action, self, argInteger, bProcessNow);
    public static ScriptValue postGenericEventSafe(string action, SceneObject self, string argStr, bool bProcessNow) =>
        postGenericEvent(action, self, argStr, bProcessNow);

    public static void onDisconnectedFromServer(string reason) =>
        eventHandlers?.executeAll("onDisconnectedFromServer", null, new ScriptValue(reason));
    public static void onReconnectedFromServer(string reason) =>
        eventHandlers?.executeAll("onReconnectedFromServer", null, new ScriptValue(reason));

    static SVMCallbacksGroup Handlers => eventHandlers ??= new();
}
