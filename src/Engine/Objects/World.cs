namespace Pellan.Engine;

/// <summary>
/// Searches over all open scenes, in the order of loading and depth-first. Active objects only, unless the name says otherwise.
/// </summary>
public static class World
{
    const int Many = 64;            // from so many matches on, it may be quicker to walk the scenes than to sort

    // Copies share their names and scripts search in loops: what was found holds until anything comes, goes or changes places.
    static readonly Dictionary<(Type type, string path, string tag), EngineObject> firsts = [];
    static long firstsOf;

    public static int ObjectCount => ObjectIndex.ObjectCount;

    public static T First<T>() where T : class => First(typeof(T)) as T;

    public static Component First(Type type)
    {
        if (IsKnown((type, null, null), out var known)) return (Component)known;
        Component first = null;
        foreach (var list in ObjectIndex.Matching(type))
            foreach (var c in list)
                if (c.Object.Active && (first is null || CompareOrder(c, first) < 0)) first = c;
        return Keep((type, null, null), first);
    }

    public static void All<T>(List<T> into) where T : class => Collect(into, false);

    public static List<T> All<T>() where T : class
    {
        var found = new List<T>();
        Collect(found, false);
        return found;
    }

    public static List<Component> All(Type type)
    {
        List<Component> found = [.. ObjectIndex.Matching(type).SelectMany(x => x).Where(x => x.Object.Active)];
        found.Sort(CompareOrder);
        return found;
    }

    /// <summary>Inactive ones and templates included.</summary>
    public static List<T> AllLoaded<T>() where T : class
    {
        var found = new List<T>();
        Collect(found, true);
        return found;
    }

    /// <summary>An active object by its exact name, or by a path: "Car/Door" from anywhere, "/Car/Door" from a root.</summary>
    public static SceneObject Find(string path)
    {
        if (IsKnown((null, path, null), out var known)) return (SceneObject)known;
        string name = path[(path.LastIndexOf('/') + 1)..];
        SceneObject first = null;
        foreach (var o in ObjectIndex.Named(name))
            if (o.Active && EndsWith(o, path) && (first is null || SceneObject.CompareOrder(o, first) < 0)) first = o;
        return Keep((null, path, null), first);
    }

    /// <summary>The first object of this name in a scene, switched off or not.</summary>
    public static SceneObject Find(Scene scene, string name)
    {
        SceneObject first = null;
        foreach (var o in ObjectIndex.Named(name))
            if (o.Scene == scene && (first is null || SceneObject.CompareOrder(o, first) < 0)) first = o;
        return first;
    }

    /// <summary>All loaded objects of this name, in no order; the list is the index's own.</summary>
    public static IReadOnlyList<SceneObject> Named(string name) => ObjectIndex.Named(name);

    /// <summary>All objects of this name, inactive ones and templates included: those in scenes first.</summary>
    public static List<SceneObject> AllNamed(string name)
    {
        var found = new List<SceneObject>(ObjectIndex.Named(name));
        found.Sort(SceneObject.CompareOrder);
        return found;
    }

    public static SceneObject WithTag(string tag)
    {
        if (IsKnown((null, null, tag), out var known)) return (SceneObject)known;
        SceneObject first = null;
        foreach (var o in ObjectIndex.Tagged(tag))
            if (o.Active && (first is null || SceneObject.CompareOrder(o, first) < 0)) first = o;
        return Keep((null, null, tag), first);
    }

    static bool IsKnown((Type, string, string) question, out EngineObject answer)
    {
        if (firstsOf != ObjectIndex.Version) firsts.Clear();
        firstsOf = ObjectIndex.Version;
        return firsts.TryGetValue(question, out answer);
    }

    static T Keep<T>((Type, string, string) question, T answer) where T : EngineObject
    {
        firsts[question] = answer;
        return answer;
    }

    static bool EndsWith(SceneObject o, ReadOnlySpan<char> path)
    {
        while (o is not null)
        {
            int slash = path.LastIndexOf('/');
            if (!path[(slash + 1)..].SequenceEqual(o.Name)) return false;
            if (slash < 0) return true;
            if (slash == 0) return o.Parent is null;
            path = path[..slash];
            o = o.Parent;
        }
        return false;
    }

    static void Collect<T>(List<T> into, bool all) where T : class
    {
        int start = into.Count, matches = 0;
        foreach (var list in ObjectIndex.Matching(typeof(T))) matches += list.Count;
        if (!all && matches > Math.Max(Many, ObjectCount / 16))
        {
            for (int i = 0; i < Scenes.Open.Count; i++)
                foreach (var root in Scenes.Open[i].roots) root.GetAllBelow(into, inactive: false);
            return;
        }
        foreach (var list in ObjectIndex.Matching(typeof(T)))
            foreach (var c in list)
                if (all || c.Object.Active) into.Add(c as T);
        into.Sort(start, into.Count - start, HierarchyOrder<T>.Instance);
    }

    static int CompareOrder(Component a, Component b)
    {
        int order = SceneObject.CompareOrder(a.Object, b.Object);
        return order != 0 || ReferenceEquals(a, b) ? order : a.Object.PlaceOf(a).CompareTo(b.Object.PlaceOf(b));
    }

    sealed class HierarchyOrder<T> : IComparer<T>
    {
        public static readonly HierarchyOrder<T> Instance = new();
        public int Compare(T x, T y) => CompareOrder(x as Component, y as Component);
    }
}
