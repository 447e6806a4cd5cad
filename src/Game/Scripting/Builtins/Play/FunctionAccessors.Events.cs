/*
 * Builds accessors for the same named events in the other form, where a body receives the caller
 * and the raw argument array. Handler and Post wrap each body in Checked together with its
 * conditions and messages, and GenericEvents does the work.
 */
namespace Pellan.Game;

// Scripts and the bus of named events.
public static partial class FunctionAccessors
{
    /// <summary>
    /// A body must return a value, so those with nothing to give return null;
    /// processGenericEventNow alone passes on the result of the event.
    /// </summary>
    static FunctionAccessor[] events =>
    [
        Handler("addGenericEventHandler", GenericEvents.addGenericEventHandler),
        Handler("setGenericEventHandler", GenericEvents.setGenericEventHandler),
        Post("postGenericEvent", (name, args) =>
        {
            GenericEvents.postGenericEvent(name, null, args, 1, false);
            return null;
        }),
        Post("processGenericEventNow", (name, args) => GenericEvents.postGenericEvent(name, null, args, 1, true)),
        Post("processGenericEventNow_Self", (name, args) =>
        {
            // The own object may be left out: getSafe and the null test then give null, where
            // args[1] would fail on an array of one.
            GenericEvents.postGenericEvent(name, SVMCallbackList.getSafe(args, 1)?.getSceneObject(), args, 2, true);
            return null;
        }),
    ];

    static FunctionAccessor Handler(string name, Action<string, string> bind) => Checked(name, (caller, args) =>
    {
        // The function name is completed with the caller, so the handler is stored under its full
        // name. Both indexes rely on the checks listed after this body.
        bind(args[0].getStringValue(), args[1].getFullFunctionName(caller));
        return null;
    }, (FewerThan(2), "requires NON-null arg"), (Absent(0), "requires NON-null arg [0]"),
        (Absent(1), "requires NON-null arg [1]"), (NoText(0), "requires NON-null object"));

    /// <summary>
    /// The body gets the name already read as text, plus the full array, in which index 0 is still
    /// that name.
    /// </summary>
    static FunctionAccessor Post(string name, Func<string, ScriptValue[], ScriptValue> post) =>
        Checked(name, (_, args) => post(args[0].getStringValue(), args),
            (FewerThan(1), "requires NON-null arg"), (Absent(0), "requires NON-null arg [0]"), (NoText(0), "requires NON-null object"));
}
