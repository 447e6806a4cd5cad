/*
 * Gathers by reflection which members of a class are stored, once per type, and keeps the result
 * in a static table that Of fills on demand. The constructor sorts the members into plain values,
 * which CopyValues copies, and Links, which it leaves to its caller. Find serves lookups by name.
 */
using System.Reflection;

namespace Pellan.Engine;

/// <summary>What data may set and copies take over of a class: its public fields and its [Stored] properties, base class first.</summary>
sealed class StoredType
{
    static readonly Dictionary<Type, StoredType> known = [];

    readonly Dictionary<string, StoredField> byName = [], byAnyCase = new(StringComparer.OrdinalIgnoreCase);
    readonly StoredField[] values;

    public readonly StoredField[] Fields;
    /// <summary>Those that a copy cannot take over as they are.</summary>
    public readonly StoredField[] Links;

    StoredType(Type type)
    {
        var fields = new List<StoredField>();
        Collect(type, fields);
        Fields = [.. fields];
        values = [.. fields.Where(x => x.Kind == DataKind.Value)];
        Links = [.. fields.Where(x => x.Kind != DataKind.Value)];
        foreach (var field in fields)
        {
            // An exact name goes to the last member that bears it, so a derived class wins over
            // its base. Regardless of case the first stays: with "Speed" in the base and "speed"
            // below it, "SPEED" finds the base's.
            byName[field.Name] = field;
            byAnyCase.TryAdd(field.Name, field);
        }
    }

    public static StoredType Of(Type type)
    {
        if (!known.TryGetValue(type, out var stored)) known[type] = stored = new StoredType(type);
        return stored;
    }

    /// <summary>The engine's properties begin with a capital letter, data need not.</summary>
    public StoredField Find(string name) =>
        byName.TryGetValue(name, out var field) || byAnyCase.TryGetValue(name, out field) ? field : null;

    public void CopyValues(object from, object to)
    {
        foreach (var field in values) field.Copy(from, to);
    }

    static void Collect(Type type, List<StoredField> into)
    {
        if (type == null || type == typeof(object) || type == typeof(ValueType)) return;
        // Each level adds only what it declares itself, so inherited members are not listed twice.
        Collect(type.BaseType, into);
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(own))
        {
            // Public fields are stored unless readonly, marked as not stored, or of a type without
            // a data kind. Properties need the attribute, and their kind is not checked.
            bool isStored = !field.IsInitOnly && field.GetCustomAttribute<NotStoredAttribute>() == null;
            if (isStored && DataKinds.Of(field.FieldType) != DataKind.None) into.Add(new StoredField(field, field.FieldType));
        }
        foreach (var property in type.GetProperties(own))
            if (property.GetCustomAttribute<StoredAttribute>() != null) into.Add(new StoredField(property, property.PropertyType));
    }
}
