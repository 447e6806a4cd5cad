namespace Pellan.Engine;

/// <summary>All loaded objects by name and all components by class: searches over everything cost what they find.</summary>
static class ObjectIndex
{
    static readonly Dictionary<string, List<SceneObject>> byName = [];
    static readonly Dictionary<Type, List<Component>> byClass = [];
    static readonly Dictionary<Type, List<List<Component>>> matching = [];       // asked type: the lists of all classes that fit it

    public static int ObjectCount { get; private set; }

    public static void Add(SceneObject o)
    {
        if (!byName.TryGetValue(o.Name, out var list)) byName[o.Name] = list = [];
        list.Add(o);
        ObjectCount++;
    }

    public static void Remove(SceneObject o)
    {
        if (!byName.TryGetValue(o.Name, out var list) || !RemoveFrom(list, o)) return;
        if (list.Count == 0) byName.Remove(o.Name);
        ObjectCount--;
    }

    public static void Add(Component c) => ListOf(c.GetType()).Add(c);
    public static void Remove(Component c) => RemoveFrom(ListOf(c.GetType()), c);

    public static IReadOnlyList<SceneObject> Named(string name) => byName.TryGetValue(name, out var list) ? list : [];

    /// <summary>The components of this class, of classes derived from it, or that implement it.</summary>
    public static List<List<Component>> Matching(Type type)
    {
        if (matching.TryGetValue(type, out var lists)) return lists;
        lists = [.. byClass.Where(x => type.IsAssignableFrom(x.Key)).Select(x => x.Value)];
        return matching[type] = lists;
    }

    static List<Component> ListOf(Type type)
    {
        if (byClass.TryGetValue(type, out var list)) return list;
        byClass[type] = list = [];
        foreach (var (asked, lists) in matching)
            if (asked.IsAssignableFrom(type)) lists.Add(list);
        return list;
    }

    // Searches sort what they find, so the order in the lists is free and the last entry can fill the hole.
    static bool RemoveFrom<T>(List<T> list, T entry) where T : class
    {
        int i = list.LastIndexOf(entry);
        if (i < 0) return false;
        list[i] = list[^1];
        list.RemoveAt(list.Count - 1);
        return true;
    }
}
