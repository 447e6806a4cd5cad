namespace Pellan.Engine;

/// <summary>Searches over all open scenes, in the order of loading and depth-first. Active objects only, unless the name says otherwise.</summary>
public static class World
{
    public static int ObjectCount => ObjectIndex.ObjectCount;

    public static T First<T>() where T : class
    {
        Component first = null;
        foreach (var list in ObjectIndex.Matching(typeof(T)))
            foreach (var c in list)
                if (c.Object.Active && (first is null || SceneObject.CompareOrder(c.Object, first.Object) < 0)) first = c;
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

    /// <summary>An active object by its exact name, or by a path with slashes from anywhere.</summary>
    public static SceneObject Find(string path)
    {
        int slash = path.LastIndexOf('/');
        string name = path[(slash + 1)..];
        SceneObject first = null;
        foreach (var o in ObjectIndex.Named(name))
            if (o.Active && (slash < 0 || EndsWith(o.Parent, path.AsSpan(0, slash))) && (first is null || SceneObject.CompareOrder(o, first) < 0)) first = o;
        return first;
    }

    /// <summary>All objects of this name, inactive ones and templates included: those in scenes first.</summary>
    public static List<SceneObject> AllNamed(string name)
    {
        var found = new List<SceneObject>(ObjectIndex.Named(name));
        found.Sort(SceneObject.CompareOrder);
        return found;
    }

    public static SceneObject WithTag(string tag)
    {
        foreach (var scene in Scenes.Open)
            foreach (var root in scene.Roots)
                if (WithTag(root, tag) is { } found) return found;
        return null;
    }

    static SceneObject WithTag(SceneObject o, string tag)
    {
        if (!o.Active) return null;
        if (o.Tag == tag) return o;
        foreach (var child in o.Children)
            if (WithTag(child, tag) is { } found) return found;
        return null;
    }

    static bool EndsWith(SceneObject o, ReadOnlySpan<char> path)
    {
        path = path.TrimStart('/');
        while (o is not null)
        {
            int slash = path.LastIndexOf('/');
            if (!path[(slash + 1)..].SequenceEqual(o.Name)) return false;
            if (slash < 0) return true;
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

    sealed class HierarchyOrder<T> : IComparer<T>
    {
        public static readonly HierarchyOrder<T> Instance = new();

        public int Compare(T x, T y)
        {
            var (a, b) = (x as Component, y as Component);
            int order = SceneObject.CompareOrder(a.Object, b.Object);
            return order != 0 || ReferenceEquals(a, b) ? order : IndexOf(a).CompareTo(IndexOf(b));
        }

        static int IndexOf(Component c)
        {
            for (int i = 0; i < c.Object.Components.Count; i++)
                if (ReferenceEquals(c.Object.Components[i], c)) return i;
            return -1;
        }
    }
}
