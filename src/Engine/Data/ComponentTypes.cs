using System.Reflection;

namespace Pellan.Engine;

/// <summary>The closed table of component classes that data and scripts may name.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> byName = [];
    static readonly HashSet<Assembly> assemblies = [];
    static readonly Dictionary<Type, Type[]> partners = [];

    static ComponentTypes() => Register(typeof(Component).Assembly);

    /// <summary>Takes in all public component classes of an assembly. The program does this once, before its first scene.</summary>
    public static void Register(Assembly assembly)
    {
        if (!assemblies.Add(assembly)) return;
        foreach (var type in assembly.GetExportedTypes())
            if (typeof(Component).IsAssignableFrom(type) && !type.IsAbstract) byName[type.Name] = type;
    }

    /// <summary>Null for an unknown name.</summary>
    public static Type Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>What the class and its bases say that they need on their object.</summary>
    internal static Type[] PartnersOf(Type type)
    {
        if (partners.TryGetValue(type, out var known)) return known;
        return partners[type] = [.. type.GetCustomAttributes<NeedsAttribute>().Select(x => x.Partner).Distinct()];
    }

    internal static bool IsOurs(Type type) => assemblies.Contains(type.Assembly);
}
