using System.Collections.Concurrent;
using System.Reflection;

namespace Pellan.Engine;

/// <summary>
/// An operation of a component that data names: what a button does when it is clicked. Written as "Component.method" or
/// "path/Component.method", with a value in brackets for methods that take one.
/// </summary>
public sealed class Call
{
    static readonly ConcurrentDictionary<(Type type, string name), MethodInfo> found = [];

    readonly Component target;
    readonly MethodInfo method;
    readonly object[] arguments;

    Call(Component target, MethodInfo method, object[] arguments) =>
        (this.target, this.method, this.arguments) = (target, method, arguments);

    /// <summary>Null when the component has no operation of this name.</summary>
    public static Call To(Component target, string operation, params object[] arguments) =>
        Find(target.GetType(), operation) is { } method ? new Call(target, method, arguments) : null;

    /// <summary>Only what is marked as an operation can be reached by name.</summary>
    internal static MethodInfo Find(Type type, string name) => found.GetOrAdd((type, name), static x => Search(x.type, x.name));

    static MethodInfo Search(Type type, string name)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        return type.GetMethods(all | BindingFlags.FlattenHierarchy)
            .FirstOrDefault(x => x.Name == name && x.GetCustomAttribute<OperationAttribute>() != null);
    }

    /// <summary>Does nothing when the component is gone or the method lacks an argument.</summary>
    public void Invoke() => Invoke(target, method, arguments);

    /// <summary>Does nothing when the component has no operation of this name.</summary>
    internal static void Invoke(Component target, string operation) => Invoke(target, Find(target.GetType(), operation), []);

    static void Invoke(Component target, MethodInfo method, object[] arguments)
    {
        if (!target || method?.GetParameters().Length != arguments.Length) return;
        try { method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null); }
        catch (Exception e) { Log.Exception(e, target); }
    }

    internal Call Repointed(Func<object, object> repoint) => new((Component)repoint(target), method, [.. arguments.Select(repoint)]);
}
