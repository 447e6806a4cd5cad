/*
 * Sorts callbacks by event: the dictionary finds a list by its name, and the list beside it keeps
 * the order that getTypeName counts in. registerList fills both together, and all binding goes
 * through it. Running an event only looks it up, so an unbound event does nothing and leaves no
 * entry behind.
 */
namespace Pellan.Game;

/// <summary>Callback lists by the name of their event, in the order in which the names came. Names compare exactly.</summary>
public sealed class SVMCallbacksGroup
{
    readonly List<SVMCallbackList> list = [];
    readonly Dictionary<string, SVMCallbackList> toCall = [];

    public SVMCallbackList find(string eventName) => toCall.GetValueOrDefault(eventName);

    public SVMCallbackList registerList(string eventName)
    {
        if (find(eventName) is { } known) return known;
        var made = new SVMCallbackList { eventName = eventName };
        if (list.Count == ScriptLimits.Names)
        {
            Log.Error($"Script: there are {ScriptLimits.Names} events already, nothing is bound to {eventName}");
            // The caller still gets a usable list and needs no null check, but the group does not
            // keep it, so a function bound here is not run by executeAll.
            return made;
        }
        list.Add(made);
        return toCall[eventName] = made;
    }

    public void setSingle(string eventName, string name) => registerList(eventName).setSingle(name);
    public void addNext(string eventName, string name) => registerList(eventName).addNext(name);
    public void addNext(string eventName, NativeEventHandler handler) => registerList(eventName).addNext(handler);

    /// <summary>
    /// Null means either that the event is unknown or that no function returned a value.
    /// </summary>
    public ScriptValue executeAll(string eventName, SceneObject self, ScriptValue[] args, int argsOffset, bool bProcessNow) =>
        find(eventName)?.executeAll(self, args, argsOffset, bProcessNow);

    public void executeAll(string eventName, SceneObject self, ScriptValue arg) => find(eventName)?.executeAll(self, arg, null);
    public void executeAll(string eventName, SceneObject self, SceneObject o) => find(eventName)?.executeAllGo(self, o);
    public void executeAll(string eventName, SceneObject self, string text, string text2) =>
        find(eventName)?.executeAllStr(self, text, text2);

    public int getTypesCount() => list.Count;
    public string getTypeName(int i) => list[i].eventName;
}
