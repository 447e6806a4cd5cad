/*
 * Gives scripts named variables in two separate stores, one for the session and one for the map.
 * Set and Get do the work for both and are told which store to use, so the same name can hold
 * different values in each. The checks listed with a row cover the arguments that its action reads
 * without testing.
 */
namespace Pellan.Game;

// Variables that outlive their script: for the run of the program, or until the map changes.
public static partial class FunctionAccessors
{
    /// <summary>
    /// isSessionGlobal doesn't ask whether a name exists: it compares the stored value with the
    /// second argument through myEquals. The setters refuse a null value, so a variable can't be
    /// set to null by these rows.
    /// </summary>
    static FunctionAccessor[] globals =>
    [
        Checked("setSessionGlobal", (_, args) => Set(SessionGlobalVariables.Singleton, args),
            (FewerThan(2), "requires 2 args, check thread "), (Absent(0), "requires NON-null arg [0], check thread "),
            (Absent(1), "requires NON-null arg [1], check thread "), (NoText(0), "requires NON-null object, check thread ")),
        Checked("getSessionGlobal", (_, args) => Get(SessionGlobalVariables.Singleton, args),
            (FewerThan(1), "requires 1 arg, check thread "), (Absent(0), "requires NON-null arg [0], check thread "),
            (NoText(0), "requires NON-null object, check thread ")),
        Checked("isSessionGlobal",
            (_, args) => ScriptValue.myEquals(SessionGlobalVariables.Singleton.getVariable(args[0].getStringValue()), args[1]),
            nameAndValue),
        Checked("setMapGlobal", (_, args) => Set(MapGlobalVariables.Singleton, args), nameAndValue),
        Checked("getMapGlobal", (_, args) => Get(MapGlobalVariables.Singleton, args),
            (FewerThan(1), "requires 1 arg"), (Absent(0), "requires NON-null arg [0]"), (NoText(0), "requires NON-null object")),
    ];

    /// <summary>
    /// The count comes first, because the other tests look at single arguments.
    /// </summary>
    static (Fault, string)[] nameAndValue =>
    [
        (FewerThan(2), "requires 2 args"), (Absent(0), "requires NON-null arg [0]"),
        (Absent(1), "requires NON-null arg [1]"), (NoText(0), "requires NON-null object"),
    ];

    static ScriptValue Set(GlobalVariables store, ScriptValue[] args)
    {
        store.setVariable(args[0].getStringValue(), args[1]);
        return null;
    }

    /// <summary>The second argument stands in for what was never set.</summary>
    static ScriptValue Get(GlobalVariables store, ScriptValue[] args) =>
        store.getVariable(args[0].getStringValue()) ?? SVMCallbackList.getSafe(args, 1);
}
