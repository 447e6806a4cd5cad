/*
 * Clones scene objects by way of one of their components, and carries stored fields from one
 * object to another. TakeOver copies plain values in one go and sends each link through Copy,
 * which picks the way by DataKind and comes back to TakeOver for records. A reference is
 * redirected only if the copy field of what it points to is already filled, so that has to happen
 * before TakeOver runs; otherwise it stays on the source's part.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>Copies of components, and of the values in their fields.</summary>
public static class Copies
{
    /// <summary>Copies the whole object and returns the same component on the copy.</summary>
    public static T Clone<T>(this T source) where T : Component => On(source.Object.Clone(), source);
    public static T Clone<T>(this T source, SceneObject parent) where T : Component => On(source.Object.Clone(parent), source);
    public static T Clone<T>(this T source, Vector3 position, Quaternion rotation, SceneObject parent = null) where T : Component =>
        On(source.Object.Clone(position, rotation, parent), source);

    /// <summary>
    /// The copy must hold its components in the same order as the source, since the place found in
    /// one is the index into the other.
    /// </summary>
    static T On<T>(SceneObject copy, T source) where T : Component => (T)copy.Components[source.Object.PlaceOf(source)];

    static readonly Dictionary<Type, Func<object, object>> listCopiers = [];

    internal static void TakeOver(object from, object to)
    {
        var stored = StoredType.Of(from.GetType());
        stored.CopyValues(from, to);
        foreach (var field in stored.Links) field.Set(to, Copy(field.Get(from), field.Kind));
    }

    static object Copy(object value, DataKind kind)
    {
        if (value == null) return null;
        switch (kind)
        {
            case DataKind.Reference: return Repointed(value);
            case DataKind.Call: return ((Call)value).Repointed(Repointed);
            case DataKind.List: return CopyList(value);
            case DataKind.Record:
                // A structure is boxed here. TakeOver fills that very box, and the box is
                // returned, so its fields are not lost.
                object record = Activator.CreateInstance(value.GetType());
                TakeOver(value, record);
                return record;
            default: return value;
        }
    }

    /// <summary>References inside the copied tree go to the copy's own parts, others stay.</summary>
    static object Repointed(object value) => value is EngineObject known && (object)known.copy != null ? known.copy : value;

    static object CopyList(object list)
    {
        var type = list.GetType();
        if (!listCopiers.TryGetValue(type, out var copier))
        {
            string name = type.IsArray ? nameof(CopyArray) : nameof(CopyListOf);
            var method = typeof(Copies).GetMethod(name, BindingFlags.NonPublic | BindingFlags.Static);
            listCopiers[type] = copier = method.MakeGenericMethod(DataKinds.EntryType(type)).CreateDelegate<Func<object, object>>();
        }
        return copier(list);
    }

    static object CopyArray<T>(object from)
    {
        var copy = (T[])((T[])from).Clone();
        CopyEntries(copy.AsSpan());
        return copy;
    }

    static object CopyListOf<T>(object from)
    {
        var copy = new List<T>((List<T>)from);
        // The span lies on the list's own storage, so entries are replaced in place. The list must
        // not grow meanwhile.
        CopyEntries(CollectionsMarshal.AsSpan(copy));
        return copy;
    }

    static void CopyEntries<T>(Span<T> entries)
    {
        // Plain entries came over with the caller's shallow copy: a List<float> ends here, a list
        // of scene objects goes on to be repointed.
        if (entries.Length == 0 || DataKinds.Of(typeof(T)) is var kind && kind == DataKind.Value) return;
        foreach (ref var entry in entries) entry = (T)Copy(entry, kind);
    }
}
