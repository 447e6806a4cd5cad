/*
 * Gives scripts their log functions, which differ only in level and prefix and send their lines to
 * ScriptWorld.log.
 */
namespace Pellan.Game;

// Lines for the log, one for each argument.
public static partial class FunctionAccessors
{
    /// <summary>
    /// fatalError merely logs at the Error level and doesn't stop the script. consolePrintf drops
    /// its arguments.
    /// </summary>
    static FunctionAccessor[] log =>
    [
        Print("printf", ScriptLogLevel.Information, "[SVM]: "),
        Print("printf2", ScriptLogLevel.Information, "[SVM2]: "),
        Print("printf3", ScriptLogLevel.Information, "[SVM3]: "),
        Print("warning", ScriptLogLevel.Warning, "[SVM]: "),
        Print("error", ScriptLogLevel.Error, "[SVM]: "),
        Print("fatalError", ScriptLogLevel.Error, "[SVM ERROR] : "),
        new("consolePrintf", (_, _) => null),
    ];

    static FunctionAccessor Print(string name, ScriptLogLevel level, string prefix) => new(name, (_, args) =>
    {
        // Without arguments or without a listener nothing is logged. A null value is logged as
        // "NULL".
        foreach (var value in args ?? []) ScriptWorld.log?.Invoke(level, prefix + ScriptValue.getStringSafe(value, "NULL"));
        return null;
    });
}
