using System.Numerics;

namespace Pellan.Script;

/// <summary>What an object value points at: one thing of the game, or an array of values.</summary>
public abstract class ScriptHandle
{
    /// <summary>The elements, when this is an array. Every value that holds the array shares them.</summary>
    public List<ScriptValue?>? array;

    /// <summary>True when there is nothing behind the handle, or nothing any more.</summary>
    public abstract bool isEmpty { get; }

    /// <summary>Whether both point at the same thing. Neither is empty.</summary>
    public abstract bool denotesSameAs(ScriptHandle other);

    public abstract string getStringShortName();
    public abstract ScriptValue? getPropertyValue(string name);
    public abstract ScriptValue? setPropertyValue(string name, ScriptValue? value);

    /// <summary>
    /// The object's own variable behind a property, for reading and writing without a value in between. Null when the property means
    /// something else, or when there is no such variable and none is to be made.
    /// </summary>
    internal protected virtual ASTVariableValue? findVariable(string name, bool make) => null;

    /// <summary>Where the thing stands in the world, if it has a place.</summary>
    public abstract bool tryGetPosition(out Vector3 position);

    /// <summary>Two handles, or none, that mean the same; an empty one counts as none.</summary>
    public static bool same(ScriptHandle? a, ScriptHandle? b)
    {
        if (a == null || a.isEmpty) return b == null || b.isEmpty;
        return b != null && !b.isEmpty && (ReferenceEquals(a, b) || a.denotesSameAs(b));
    }
}
