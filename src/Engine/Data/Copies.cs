using System.Collections;
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Copies of components, and of the values in their fields.</summary>
public static class Copies
{
    /// <summary>Copies the whole object and returns the same component on the copy.</summary>
    public static T Clone<T>(this T source) where T : Component => On(source.Object.Clone(), source);
    public static T Clone<T>(this T source, SceneObject parent) where T : Component => On(source.Object.Clone(parent), source);
    public static T Clone<T>(this T source, Vector3 position, Quaternion rotation, SceneObject parent = null) where T : Component =>
        On(source.Object.Clone(position, rotation, parent), source);

    static T On<T>(SceneObject copy, T source) where T : Component
    {
        int index = 0;
        while (!ReferenceEquals(source.Object.Components[index], source)) index++;
        return (T)copy.Components[index];
    }

    internal static void TakeOver(object from, object to)
    {
        foreach (var field in StoredType.Of(from.GetType()).Fields) field.Set(to, Copy(field.Get(from), field.Kind));
    }

    static object Copy(object value, DataKind kind)
    {
        if (value == null) return null;
        switch (kind)
        {
            case DataKind.Reference: return Repointed(value);
            case DataKind.Call: return ((Call)value).Repointed(Repointed);
            case DataKind.List: return CopyList((IList)value);
            case DataKind.Record:
                object record = Activator.CreateInstance(value.GetType());
                TakeOver(value, record);
                return record;
            default: return value;
        }
    }

    /// <summary>References inside the copied tree go to the copy's own parts, others stay.</summary>
    static object Repointed(object value) => value is EngineObject known && (object)known.copy != null ? known.copy : value;

    static IList CopyList(IList list)
    {
        var entryType = DataKinds.EntryType(list.GetType());
        var kind = DataKinds.Of(entryType);
        if (list is Array array)
        {
            var same = (Array)array.Clone();
            if (kind != DataKind.Value)
                for (int i = 0; i < same.Length; i++) same.SetValue(Copy(array.GetValue(i), kind), i);
            return same;
        }
        var copy = (IList)Activator.CreateInstance(list.GetType(), list);
        if (kind != DataKind.Value)
            for (int i = 0; i < copy.Count; i++) copy[i] = Copy(list[i], kind);
        return copy;
    }
}
