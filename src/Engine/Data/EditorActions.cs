/*
 * Carries out one line of text as a method call on a component in the world. Run cuts the line
 * into object name, action and values, finds object, component and method in turn, and reads the
 * values as the method's parameter types. A step that finds nothing ends in Refuse, which logs the
 * reason and gives null.
 */
using System.Reflection;

namespace Pellan.Engine;

/// <summary>Runs what authors ask for in words: "Garden wall Polyline.Reverse", with the method's values behind its name.</summary>
public static class EditorActions
{
    /// <summary>
    /// Methods that are not public count too, because the attribute decides what is offered and not
    /// the visibility.
    /// </summary>
    const BindingFlags All =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;

    /// <summary>The object that was worked on. Null, with an error in the log, when the order could not be carried out.</summary>
    public static SceneObject Run(string order)
    {
        string[] words = order.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The last word that fits is the action: "Garden wall Polyline.Reverse" gives 2, so words
        // 0 and 1 are the name and no values follow. A value such as 1.5 also has two halves, but
        // no component is called "1". Below 1 there is either no action or no name before it.
        int at = Array.FindLastIndex(words, x => x.Split('.') is [var type, _] && ComponentTypes.Find(type) != null);
        if (at < 1) return Refuse(order, "this should be \"OBJECT Component.action\"");
        string name = string.Join(' ', words[..at]);
        string[] action = words[at].Split('.'), values = words[(at + 1)..];

        var o = World.Find(name);
        if (!o) o = World.AllNamed(name).Find(x => x.Scene != null);
        if (!o) return Refuse(order, $"there is no object \"{name}\"");
        var target = o.Get(ComponentTypes.Find(action[0]));
        if (!target) return Refuse(order, $"{name} has no {action[0]}");
        var offered = Array.FindAll(target.GetType().GetMethods(All), IsOffered);
        // Overloads are told apart by the number of values alone, which also lets Zip below pair
        // them without a rest.
        var method = Array.Find(offered, x => x.Name == action[1] && x.GetParameters().Length == values.Length);
        if (method == null) return Refuse(order, $"{action[0]} offers: {string.Join(", ", offered.Select(Usage))}");

        object[] arguments;
        try { arguments = [.. method.GetParameters().Zip(values, (parameter, text) => ValueReader.Parse(parameter.ParameterType, text))]; }
        catch (Exception e) { return Refuse(order, e.Message); }
        // Without the flag the log would show the wrapper of reflection instead of the method's
        // own exception.
        try { method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null); }
        catch (Exception e)
        {
            Log.Exception(e, target);
            return null;
        }
        return o;
    }

    static bool IsOffered(MethodInfo method) =>
        method.IsDefined(typeof(EditorActionAttribute)) || method.IsDefined(typeof(OperationAttribute));

    static string Usage(MethodInfo method) => string.Join(' ', [method.Name, .. method.GetParameters().Select(x => x.Name.ToUpper())]);

    static SceneObject Refuse(string order, string reason)
    {
        Log.Error($"\"{order}\": {reason}");
        return null;
    }
}
