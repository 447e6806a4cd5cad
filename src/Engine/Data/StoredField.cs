/*
 * Reads, writes and copies one member of an object by reflection, whether it is a field or a
 * property. Get and Set look the member up at each call, while Copy builds a delegate on first use
 * and keeps it. Setting a value on a boxed struct changes that box.
 */
using System.Reflection;

namespace Pellan.Engine;

/// <summary>One stored field or property.</summary>
sealed class StoredField(MemberInfo member, Type type)
{
    readonly FieldInfo field = member as FieldInfo;
    readonly PropertyInfo property = member as PropertyInfo;
    Action<object, object> copy;

    public readonly string Name = member.Name;
    public readonly Type Type = type;
    public readonly DataKind Kind = DataKinds.Of(type);

    public object Get(object of) =>
        field != null ? field.GetValue(of) : property.GetValue(of, BindingFlags.DoNotWrapExceptions, null, null, null);

    public void Set(object of, object value)
    {
        if (field != null) field.SetValue(of, value);
        else property.SetValue(of, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    /// <summary>Every shot copies hundreds of values. Through Get and Set each would be boxed.</summary>
    public void Copy(object from, object to) => (copy ??= MakeCopier())(from, to);

    Action<object, object> MakeCopier()
    {
        // Accessors of a struct take their owner by reference, which the delegates below cannot
        // bind to, so these and plain fields go through Get and Set.
        if (property == null || property.DeclaringType.IsValueType) return (from, to) => Set(to, Get(from));
        var maker = typeof(StoredField).GetMethod(nameof(PropertyCopier), BindingFlags.NonPublic | BindingFlags.Instance);
        return (Action<object, object>)maker.MakeGenericMethod(property.DeclaringType, Type).Invoke(this, null);
    }

    Action<object, object> PropertyCopier<TOwner, TValue>()
    {
        // Typed delegates pass the value unboxed; both accessors must exist.
        var get = property.GetMethod.CreateDelegate<Func<TOwner, TValue>>();
        var set = property.SetMethod.CreateDelegate<Action<TOwner, TValue>>();
        return (from, to) => set((TOwner)to, get((TOwner)from));
    }
}
