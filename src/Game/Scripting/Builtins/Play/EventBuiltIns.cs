/*
 * Builds the table of script functions that bind handlers to named events and raise those events.
 * Bind and Post give the rows their shared checks, and the work is done by GenericEvents, which
 * receives the event name, an optional own object and the whole argument array.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Scripts and the bus of named events.</summary>
static class EventBuiltIns
{
    /// <summary>
    /// The number passed to postGenericEvent is the index where the event's own arguments begin: 1
    /// after the name, 2 when an object stands between. The last flag is false for postGenericEvent
    /// and true for both functions that process at once. Of these, processGenericEventNow gives the
    /// result to the script, and the _Self form drops it.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Bind("addGenericEventHandler(event, function)", GenericEvents.addGenericEventHandler),
        Bind("setGenericEventHandler(event, function)", GenericEvents.setGenericEventHandler),
        Post(Does("postGenericEvent(event, arguments...)", a => GenericEvents.postGenericEvent(a.text(0), null, a.values, 1, false))),
        Post(Gives("processGenericEventNow(event, arguments...)", a => GenericEvents.postGenericEvent(a.text(0), null, a.values, 1, true))),
        Post(Does("processGenericEventNow_Self(event, self?, arguments...)",
            a => GenericEvents.postGenericEvent(a.text(0), a.sceneObject(1), a.values, 2, true))),

        Inert("setVariableChangeHandler").Warns(FewerThan(3), "requires NON-null arg").WantsArgument(0).WantsArgument(1).WantsArgument(2)
            .Warns(NoObject(0) | NoText(1), "requires NON-null object"),
        Inert("sendCustomElementEvent").Warns(FewerThan(2), "requires two arguments - object and function name").WantsObject(),
        .. Each("setServerEventHandler setOnPlayerUIAction", name => EventAndFunction(Inert(name))),
    ];

    /// <summary>
    /// NeedsFunction(1) is added here and not in EventAndFunction, because only these rows go on to
    /// use a.function(1).
    /// </summary>
    static BuiltIn Bind(string signature, Action<string, string> bind) =>
        EventAndFunction(Does(signature, a => bind(a.text(0), a.function(1)))).NeedsFunction(1);

    static BuiltIn EventAndFunction(BuiltIn row) =>
        row.Warns(FewerThan(2), "requires NON-null arg").WantsArgument(0).WantsArgument(1).Warns(NoText(0), "requires NON-null object");

    /// <summary>
    /// Asks for no more than the event name, so an event may be raised without arguments.
    /// </summary>
    static BuiltIn Post(BuiltIn row) =>
        row.Warns(FewerThan(1), "requires NON-null arg").WantsArgument(0).Warns(NoText(0), "requires NON-null object");
}
