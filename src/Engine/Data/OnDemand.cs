namespace Pellan.Engine;

/// <summary>
/// A template that data names as any other, but that is read, with its models and sounds, only when somebody needs it: for long lists
/// of which a game uses few.
/// </summary>
public sealed class OnDemand<T> : IParsable<OnDemand<T>> where T : Component
{
    T template;

    OnDemand(string name, T template) => (Name, this.template) = (name, template);

    /// <summary>Known without reading it.</summary>
    public string Name { get; }

    public override string ToString() => Name;

    /// <summary>Whether there is one; this does not read it.</summary>
    public static implicit operator bool(OnDemand<T> x) => x != null;
    public static implicit operator T(OnDemand<T> x) => x?.Read();
    public static implicit operator OnDemand<T>(T template) => template ? new(template.Object.Name, template) : null;

    public static OnDemand<T> Parse(string name, IFormatProvider provider) =>
        TryParse(name, provider, out var result) ? result : throw new FormatException($"there is no template \"{name}\"");

    public static bool TryParse(string name, IFormatProvider provider, out OnDemand<T> result) =>
        result = Templates.Exists(name) ? new(name, null) : null;

    T Read()
    {
        if (template) return template;
        var root = Templates.Get(Name);
        template = root ? root.Get<T>() : null;
        if (!template) Log.Error($"The template \"{Name}\" has no {typeof(T).Name}");
        return template;
    }
}
