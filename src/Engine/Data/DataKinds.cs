/*
 * Sorts types into kinds and remembers the answers. Of looks a type up or asks Judge, where the
 * first test that fits wins, so their order matters. Judge asks Of again for the entries of lists,
 * and StoredType whether a class of ours has stored fields.
 */
using System.Reflection;

namespace Pellan.Engine;

/// <summary>Finds out how data and copies treat a type.</summary>
static class DataKinds
{
    const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<Type, DataKind> known = [];

    public static DataKind Of(Type type)
    {
        if (known.TryGetValue(type, out var kind)) return kind;
        known[type] = DataKind.Record;          // for classes that hold their own kind
        return known[type] = Judge(type);
    }

    /// <summary>The type of the entries of an array or list, or null.</summary>
    public static Type EntryType(Type type) =>
        type.IsArray ? type.GetElementType() :
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    public static bool IsParsable(Type type) =>
        type.GetInterfaces().Any(x =>
            x.IsGenericType && x.GetGenericTypeDefinition() == typeof(IParsable<>) && x.GetGenericArguments()[0] == type);

    static DataKind Judge(Type type)
    {
        if (type == typeof(Call)) return DataKind.Call;
        // Has to come before the test for EngineObject, or copies would share these instead of
        // pointing to their own parts.
        if (type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)) return DataKind.Reference;
        if (type.IsInterface) return ComponentTypes.IsOurs(type) ? DataKind.Reference : DataKind.None;
        if (type == typeof(string) || type.IsPrimitive || type.IsEnum || typeof(EngineObject).IsAssignableFrom(type)) return DataKind.Value;
        // A list is only as good as its entries: List<int> is a List, a list of delegates is None.
        if (EntryType(type) is { } entry) return Of(entry) == DataKind.None ? DataKind.None : DataKind.List;
        if (type.IsValueType && !HoldsReferences(type)) return DataKind.Value;
        if (typeof(Delegate).IsAssignableFrom(type)) return DataKind.None;
        if (!ComponentTypes.IsOurs(type)) return IsParsable(type) ? DataKind.Value : DataKind.None;
        // Copies make a new record for each old one, which takes a public constructor without
        // parameters. Structures do without.
        bool makeable = type.IsValueType || !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) != null;
        if (makeable && StoredType.Of(type).Fields.Length > 0) return DataKind.Record;
        return IsParsable(type) ? DataKind.Value : DataKind.None;
    }

    /// <summary>
    /// Primitives are ruled out first because int has a field of type int inside, which would go
    /// round without end. Vector3 holds only floats and gives false; a structure with a text gives
    /// true.
    /// </summary>
    static bool HoldsReferences(Type type) =>
        !type.IsPrimitive && !type.IsEnum && (!type.IsValueType || type.GetFields(all).Any(x => HoldsReferences(x.FieldType)));
}
