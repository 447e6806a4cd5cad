namespace Pellan.Engine;

/// <summary>All loaded objects by name and all components by class: searches over everything cost what they find.</summary>
static class ObjectIndex
{
    static readonly Dictionary<string, List<SceneObject>> byName = [];
    static readonly Dictionary<string, HashSet<SceneObject>> byTag = [];
    static readonly List<SceneObject> noneNamed = [];
    static readonly HashSet<SceneObject> noneTagged = [];
    static readonly Dictionary<Type, List<Component>> byClass = [];
    static readonly Dictionary<Type, List<List<Component>>> matching = [];       // asked type: the lists of all classes that fit it

    public static int ObjectCount { get; private set; }

    /// <summary>Counts up whenever a search could find something else than before.</summary>
    public static long Version { get; private set; }

    public static void Changed() => Version++;

    public static void Add(SceneObject o)
    {
        if (!byName.TryGetValue(o.Name, out var list)) byName[o.Name] = list = [];
        AddTo(list, o);
        ChangeTag(o, "", o.Tag);
        ObjectCount++;
    }

    public static void Remove(SceneObject o)
    {
        if (!byName.TryGetValue(o.Name, out var list) || !RemoveFrom(list, o)) return;
        if (list.Count == 0) byName.Remove(o.Name);
        ChangeTag(o, o.Tag, "");
        ObjectCount--;
    }

    public static void ChangeTag(SceneObject o, string from, string to)
    {
        Changed();
        if (from != "") byTag[from].Remove(o);
        if (to == "") return;
        if (!byTag.TryGetValue(to, out var tagged)) byTag[to] = tagged = [];
        tagged.Add(o);
    }

    public static HashSet<SceneObject> Tagged(string tag) => byTag.TryGetValue(tag, out var tagged) ? tagged : noneTagged;

    public static void Add(Component c) => AddTo(ListOf(c.GetType()), c);
    public static void Remove(Component c) => RemoveFrom(ListOf(c.GetType()), c);

    public static List<SceneObject> Named(string name) => byName.TryGetValue(name, out var list) ? list : noneNamed;

    /// <summary>The components of this class, of classes derived from it, or that implement it.</summary>
    public static List<List<Component>> Matching(Type type)
    {
        return matching.TryGetValue(type, out var lists) ? lists : matching[type] = FindMatching(type);
    }

    static List<List<Component>> FindMatching(Type type) => [.. byClass.Where(x => type.IsAssignableFrom(x.Key)).Select(x => x.Value)];

    static List<Component> ListOf(Type type)
    {
        if (byClass.TryGetValue(type, out var list)) return list;
        byClass[type] = list = [];
        foreach (var (asked, lists) in matching)
            if (asked.IsAssignableFrom(type)) lists.Add(list);
        return list;
    }

    static void AddTo<T>(List<T> list, T entry) where T : EngineObject
    {
        Changed();
        entry.indexPlace = list.Count;
        list.Add(entry);
    }

    // Searches sort what they find, so the order in the lists is free and the last entry can fill the hole.
    static bool RemoveFrom<T>(List<T> list, T entry) where T : EngineObject
    {
        int place = entry.indexPlace;
        if (place >= list.Count || !ReferenceEquals(list[place], entry)) return false;
        Changed();
        var last = list[^1];
        list[place] = last;
        last.indexPlace = place;
        list.RemoveAt(list.Count - 1);
        return true;
    }
}
