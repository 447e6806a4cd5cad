namespace Pellan.Engine;

// Looking for components and children. Searches downwards always say whether inactive objects count.
public sealed partial class SceneObject
{
    /// <summary>The first component of this class, base class or interface.</summary>
    public T Get<T>() where T : class
    {
        foreach (var c in components)
            if (c is T found && !c.gone) return found;
        return null;
    }

    public Component Get(Type type)
    {
        foreach (var c in components)
            if (type.IsInstanceOfType(c) && !c.gone) return c;
        return null;
    }

    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (var c in components)
            if (c is T found && !c.gone) into.Add(found);
    }

    /// <summary>Of one of its components, in their order.</summary>
    internal int PlaceOf(Component component)
    {
        int place = 0;
        while (!ReferenceEquals(components[place], component)) place++;
        return place;
    }

    /// <summary>On this object or the nearest ancestor that has one.</summary>
    public T GetAbove<T>() where T : class
    {
        for (var o = this; (object)o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>On this object or below it, depth-first.</summary>
    public T GetBelow<T>(bool inactive) where T : class
    {
        if (!inactive && !Active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    public void GetAllBelow<T>(List<T> into, bool inactive) where T : class
    {
        if (!inactive && !Active) return;
        GetAll(into);
        foreach (var child in children) child.GetAllBelow(into, inactive);
    }

    public List<T> GetAllBelow<T>(bool inactive) where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, inactive);
        return found;
    }

    /// <summary>A child by name, or further down by a path with slashes; inactive ones too. ".." goes up.</summary>
    public SceneObject Child(string path)
    {
        var at = this;
        foreach (var step in new PathSteps(path))
        {
            if (step is "..") { at = at.Parent; if ((object)at == null) return null; continue; }
            SceneObject next = null;
            foreach (var child in at.children)
                if (step.SequenceEqual(child.name)) { next = child; break; }
            if ((object)next == null) return null;
            at = next;
        }
        return at;
    }

    /// <summary>Whether this is the other object or stands somewhere below it.</summary>
    public bool IsBelow(SceneObject other)
    {
        for (var o = this; (object)o != null; o = o.Parent)
            if ((object)o == (object)other) return true;
        return false;
    }

    /// <summary>Names from the root down, for messages.</summary>
    public string Path => (object)Parent == null ? name : Parent.Path + "/" + name;

    /// <summary>Order of a depth-first walk through all scenes; templates come last.</summary>
    internal static int CompareOrder(SceneObject a, SceneObject b)
    {
        if ((object)a == (object)b) return 0;
        int depthA = a.Depth, depthB = b.Depth;
        var (x, y) = (a, b);
        for (int d = depthA; d > depthB; d--) x = x.Parent;
        for (int d = depthB; d > depthA; d--) y = y.Parent;
        if ((object)x == (object)y) return depthA.CompareTo(depthB);
        while ((object)x.Parent != (object)y.Parent) (x, y) = (x.Parent, y.Parent);
        if ((object)x.Parent != null) return x.SiblingIndex.CompareTo(y.SiblingIndex);
        int sceneOrder = Scenes.OrderOf(x.Scene).CompareTo(Scenes.OrderOf(y.Scene));
        return sceneOrder != 0 ? sceneOrder : (object)x.Scene == null ? x.Id.CompareTo(y.Id) : x.SiblingIndex.CompareTo(y.SiblingIndex);
    }

    int Depth
    {
        get
        {
            int depth = 0;
            for (var o = Parent; (object)o != null; o = o.Parent) depth++;
            return depth;
        }
    }

    /// <summary>The parts of "a/b/c" without making strings.</summary>
    ref struct PathSteps(ReadOnlySpan<char> path)
    {
        ReadOnlySpan<char> rest = path;
        bool done = path.IsEmpty;
        public ReadOnlySpan<char> Current { get; private set; }
        public readonly PathSteps GetEnumerator() => this;

        public bool MoveNext()
        {
            if (done) return false;
            int slash = rest.IndexOf('/');
            Current = slash < 0 ? rest : rest[..slash];
            done = slash < 0;
            if (!done) rest = rest[(slash + 1)..];
            return true;
        }
    }
}
