namespace Pellan.Game;

/// <summary>One property that scripts see on things of a kind. Without a setter it is read-only.</summary>
public sealed record ClassAccessor<T>(string name, Func<T, ScriptValue> GetProperty, Func<T, ScriptValue, ScriptValue> SetProperty = null);

/// <summary>The properties of a kind of thing by name. Names compare exactly.</summary>
public sealed class ClassAccessorManager<T>
{
    readonly Dictionary<string, ClassAccessor<T>> dict = [];

    public ClassAccessorManager(ClassAccessor<T>[] list)
    {
        foreach (var accessor in list) dict.Add(accessor.name, accessor);
    }

    public bool has(string name) => dict.ContainsKey(name);

    public ScriptValue getPropertyValue(T target, string name, out bool found)
    {
        found = dict.TryGetValue(name, out var accessor);
        return found ? accessor.GetProperty(target) : null;
    }

    public ScriptValue setPropertyValue(T target, string name, ScriptValue value, out bool found)
    {
        found = dict.TryGetValue(name, out var accessor);
        return accessor?.SetProperty?.Invoke(target, value);
    }
}
