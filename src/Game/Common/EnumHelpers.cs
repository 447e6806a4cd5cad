namespace Pellan.Game;

/// <summary>Members of an enumeration by name, letter case ignored.</summary>
public static class EnumHelpers<T> where T : struct, Enum
{
    static readonly Dictionary<string, T> values = build();

    /// <summary>The zero member when there is none of that name.</summary>
    public static T Convert(string name) => TryParse(name, out var value) ? value : default;
    public static bool TryParse(string name, out T value) => values.TryGetValue(name ?? "", out value);

    static Dictionary<string, T> build()
    {
        var table = new Dictionary<string, T>(StringComparer.OrdinalIgnoreCase);
        foreach (string name in Enum.GetNames<T>()) table.TryAdd(name, Enum.Parse<T>(name));
        return table;
    }
}
