namespace Pellan.Engine;

/// <summary>
/// Searches over all open scenes, in the order of loading and depth-first. Active objects only, unless the name says otherwise.
/// </summary>
public static class World
{
    public static int ObjectCount => ObjectIndex.ObjectCount;

    public static T First<T>() where T : class
    {
        Component first = null;
        foreach (var list in ObjectIndex.Matching(typeof(T)))
            foreach (var c in list)
                if (c.Object.Active && (first is null || CompareOrder(c, first) < 0)) first = c;
        return first as T;
    }

    public static void All<T>(List<T> into) where T : class => Collect(into, false);

    public static List<T> All<T>() where T : class
    {
        var found = new List<T>();
        Collect(found, false);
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
        string name = path[(path.LastIndexOf('/') + 1)..];
        SceneObject first = null;
        foreach (var o in ObjectIndex.Named(name))
            if (o.Active && EndsWith(o, path) && (first is null || SceneObject.CompareOrder(o, first) < 0)) first = o;
        return first;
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
        SceneObject first = null;
        foreach (var o in ObjectIndex.Tagged(tag))
            if (o.Active && (first is null || SceneObject.CompareOrder(o, first) < 0)) first = o;
        return first;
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
        int start = into.Count;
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
