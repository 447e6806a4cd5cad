using System.Reflection;

namespace Pellan.Engine;

/// <summary>What data may set and copies take over of a class: its public fields and its [Stored] properties, base class first.</summary>
sealed class StoredType
{
    static readonly Dictionary<Type, StoredType> known = [];

    readonly Dictionary<string, StoredField> byName = [], byAnyCase = new(StringComparer.OrdinalIgnoreCase);

    public readonly StoredField[] Fields;

    StoredType(Type type)
    {
        var fields = new List<StoredField>();
        Collect(type, fields);
        Fields = [.. fields];
        foreach (var field in fields)
        {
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
    public StoredField Find(string name) => byName.TryGetValue(name, out var field) || byAnyCase.TryGetValue(name, out field) ? field : null;

    static void Collect(Type type, List<StoredField> into)
    {
        if (type == null || type == typeof(object) || type == typeof(ValueType)) return;
        Collect(type.BaseType, into);
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(own))
            if (!field.IsInitOnly && field.GetCustomAttribute<NotStoredAttribute>() == null && DataKinds.Of(field.FieldType) != DataKind.None)
                into.Add(new StoredField(field.Name, field.FieldType, field, null));
        foreach (var property in type.GetProperties(own))
            if (property.GetCustomAttribute<StoredAttribute>() != null) into.Add(new StoredField(property.Name, property.PropertyType, null, property));
    }
}

/// <summary>One stored field or property.</summary>
sealed class StoredField(string name, Type type, FieldInfo field, PropertyInfo property)
{
    public readonly string Name = name;
    public readonly Type Type = type;
    public readonly DataKind Kind = DataKinds.Of(type);

    public object Get(object of) => field != null ? field.GetValue(of) : property.GetValue(of);

    public void Set(object of, object value)
    {
        if (field != null) field.SetValue(of, value);
        else property.SetValue(of, value);
    }
}
