/*
 * Holds the built-ins in a dictionary filled at construction and runs them through
 * FunctionAccessor.call, which turns an exception into a null result.
 */
namespace Pellan.Script;

/// <summary>The built-in functions by name. Names compare exactly.</summary>
public sealed class FunctionAccessorManager
{
    public static readonly FunctionAccessorManager Empty = new([]);

    readonly Dictionary<string, FunctionAccessor> dict = [];

    public FunctionAccessorManager(IEnumerable<FunctionAccessor> list)
    {
        // Add throws on a second function of the same name, so a clash shows at construction.
        foreach (var accessor in list) dict.Add(accessor.name, accessor);
    }

    public FunctionAccessor? find(string name) => dict.GetValueOrDefault(name);

    public ScriptValue? callFunction(ScriptThread? caller, string name, ScriptValue?[]? args, out bool found)
    {
        var accessor = find(name);
        // Tells an unknown name from a function that returned null.
        found = accessor != null;
        return accessor?.call(caller, args);
    }
}
