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

/// <summary>A method that data and scripts may call by name: clicks of buttons, events of clips, messages.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OperationAttribute : Attribute;
