namespace Pellan.Engine;

/// <summary>
/// A public property that data may set and copies take over. Copies write plain values first, then lists and references,
/// each in the order of declaration, base class first.
/// Public fields are stored without saying so.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;

/// <summary>A public field that data cannot set and copies do not take over: what is worked out at run time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>
/// A method that data and scripts may call by name: clicks of buttons, events of clips, messages. Or a field that scripts may read
/// and write.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Field)]
public sealed class OperationAttribute : Attribute
{
    /// <summary>It does what cannot be undone: a person has to press the button, scripts cannot call it.</summary>
    public bool ByHand { get; init; }
}

/// <summary>A method for authors, run from the command line. Neither data nor scripts can call it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EditorActionAttribute : Attribute;

/// <summary>The component only works with a partner on its object. The content check reports where that is missing.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public abstract class NeedsAttribute(Type partner) : Attribute
{
    public Type Partner { get; } = partner;
}

/// <inheritdoc cref="NeedsAttribute"/>
public sealed class NeedsAttribute<T>() : NeedsAttribute(typeof(T));
