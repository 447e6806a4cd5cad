using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// One property that scripts see on things of a kind. Without a getter it reads as nothing, without a setter it is read-only.
/// </summary>
public sealed record ClassAccessor<T>(
    string name, Func<T, ScriptValue> GetProperty = null, Func<T, ScriptValue, ScriptValue> SetProperty = null)
{
    /// <summary>Writing nothing changes nothing.</summary>
    public static ClassAccessor<T> Value(string name, Func<T, ScriptValue> get, Action<T, ScriptValue> set) =>
        Always(name, get, (x, value) => { if (value != null) set(x, value); });

    /// <summary>Its setter runs even when nothing is written.</summary>
    public static ClassAccessor<T> Always(string name, Func<T, ScriptValue> get, Action<T, ScriptValue> set) => new(name, get, (x, value) =>
    {
        set(x, value);
        return null;
    });

    public static ClassAccessor<T> Number(string name, Func<T, float> get, Action<T, float> set) =>
        Value(name, x => new(get(x)), (x, value) => { if (float.IsFinite(value.getFloatValue())) set(x, value.getFloatValue()); });

    public static ClassAccessor<T> Vector(string name, Func<T, Vector3> get, Action<T, Vector3> set = null) =>
        Value(name, x => new(get(x)), (x, value) => set?.Invoke(x, value.vec3));

    /// <summary>Reads as the member's name. Takes a name, whatever its letter case, or a number.</summary>
    public static ClassAccessor<T> Choice<TEnum>(string name, Func<T, TEnum> get, Action<T, TEnum> set) where TEnum : struct, Enum =>
        Value(name, x => new(get(x).ToString()), (x, value) => { if (value.tryGetMember(out TEnum member)) set(x, member); });

    /// <summary>Colors can only be written.</summary>
    public static ClassAccessor<T> Paint(Action<T, Color> set) => Value("color", null, (x, value) => set(x, value.getColor()));

    /// <summary>The function that runs on an event. A bare name means the file of the running thread, so it takes one.</summary>
    public static ClassAccessor<T> Callback(string name, Func<T, ScriptValue> get, Action<T, string> set) => Value(name, get, (x, value) =>
    {
        if (ScriptManager.currentThread != null || value.getStringValue().Contains("::"))
            set(x, value.getFullFunctionName(ScriptManager.currentThread));
    });
}
