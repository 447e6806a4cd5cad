using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What a built-in is called with, and by whom. Every reader copes with an argument that is missing or of another kind.
/// </summary>
public readonly struct Arguments(ScriptThread caller, ScriptValue[] values)
{
    /// <summary>Absent while a file is parsed.</summary>
    public readonly ScriptThread caller = caller;
    /// <summary>Absent for a call with empty parentheses. An element is absent where the argument yielded nothing.</summary>
    public readonly ScriptValue[] values = values;

    public int count => values?.Length ?? 0;
    public ScriptValue this[int i] => SVMCallbackList.getSafe(values, i);
    public bool has(int i) => this[i] != null;

    public float number(int i, float otherwise = 0) => ScriptValue.getFloatSafe(this[i], otherwise);
    public int whole(int i, int otherwise = 0) => ScriptValue.getIntSafe(this[i], otherwise);
    public string text(int i, string otherwise = "") => ScriptValue.getStringSafe(this[i], otherwise);
    public bool flag(int i) => this[i]?.isTrue() ?? false;

    /// <summary>For those who would never get rid of an infinite or invalid number: it counts as missing.</summary>
    public float finite(int i, float otherwise = 0) => float.IsFinite(number(i)) ? number(i, otherwise) : otherwise;

    /// <summary>This argument and the next.</summary>
    public Vector2 pair(int i) => new(finite(i), finite(i + 1));

    /// <summary>Zero for every other kind, objects included.</summary>
    public Vector3 vector(int i) => this[i]?.vec3 ?? Vector3.Zero;

    /// <summary>A vector, or where an object stands.</summary>
    public Vector3 place(int i) => this[i]?.getVec3OrPosition() ?? Vector3.Zero;

    public bool isVector(int i) => this[i]?.isVec3() ?? false;
    public Vector3 numbers(int i) => new(number(i), number(i + 1), number(i + 2));
    public Vector3 vectorOrNumbers(int i) => isVector(i) ? vector(i) : numbers(i);

    public Vector2 vectorOrPair(int i) =>
        !isVector(i) ? pair(i) : float.IsFinite(vector(i).X + vector(i).Y) ? vector(i).AsVector2() : Vector2.Zero;

    public SVMObjectAccessor handle(int i) => this[i]?.valueGo;
    public List<ScriptValue> array(int i) => this[i]?.handle?.array;
    public SceneObject sceneObject(int i) => handle(i)?.getSceneObject();

    /// <summary>The first component of this kind on the argument's object.</summary>
    public T part<T>(int i) where T : Component
    {
        var o = sceneObject(i);
        return o ? o.Get<T>() : null;
    }

    /// <summary>Does nothing when the object has no such component.</summary>
    public void withPart<T>(int i, Action<T> act) where T : Component
    {
        var found = part<T>(i);
        if (found) act(found);
    }

    /// <summary>The name of a function that is to run later. A bare name means the caller's file.</summary>
    public string function(int i) => this[i].getFullFunctionName(caller);

    public string callStack => caller?.getCallStack();
}
