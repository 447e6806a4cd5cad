/*
 * Finds a property by name and runs its getter or setter on a target.
 */
namespace Pellan.Game;

/// <summary>The properties of a kind of thing by name. Names compare exactly.</summary>
public sealed class ClassAccessorManager<T>
{
    readonly Dictionary<string, ClassAccessor<T>> dict = [];

    public ClassAccessorManager(ClassAccessor<T>[] list)
    {
        // Add throws on a repeated name, so a duplicate in a table fails as soon as the table is
        // built.
        foreach (var accessor in list) dict.Add(accessor.name, accessor);
    }

    public IEnumerable<string> names => dict.Keys;
    public bool has(string name) => dict.ContainsKey(name);

    public ScriptValue getPropertyValue(T target, string name) => getPropertyValue(target, name, out _);
    public ScriptValue setPropertyValue(T target, string name, ScriptValue value) => setPropertyValue(target, name, value, out _);

    /// <summary>
    /// Null can mean an unknown name, a property without a getter or a getter that returned null.
    /// Only found tells the first case from the others, and SVMObjectAccessor relies on it to
    /// decide whether to look further.
    /// </summary>
    public ScriptValue getPropertyValue(T target, string name, out bool found)
    {
        found = dict.TryGetValue(name, out var accessor);
        return accessor?.GetProperty?.Invoke(target);
    }

    public ScriptValue setPropertyValue(T target, string name, ScriptValue value, out bool found)
    {
        found = dict.TryGetValue(name, out var accessor);
        return accessor?.SetProperty?.Invoke(target, value);
    }
}
