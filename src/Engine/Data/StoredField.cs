using System.Reflection;

namespace Pellan.Engine;

/// <summary>One stored field or property.</summary>
sealed class StoredField(MemberInfo member, Type type)
{
    readonly FieldInfo field = member as FieldInfo;
    readonly PropertyInfo property = member as PropertyInfo;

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
}
