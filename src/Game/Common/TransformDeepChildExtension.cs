namespace Pellan.Game;

/// <summary>Searches for objects by name anywhere below another.</summary>
public static class TransformDeepChildExtension
{
    /// <summary>Direct children and paths first, then every child's own tree. The parent itself is never a result.</summary>
    public static SceneObject FindDeepChild(this SceneObject parent, string name)
    {
        var direct = parent.Child(name);
        if (direct) return direct;
        for (int i = 0; i < parent.Children.Count; i++)
        {
            var found = parent.Children[i].FindDeepChild(name);
            if (found) return found;
        }
        return null;
    }

    public static List<SceneObject> FindDeepChildren(this SceneObject parent, string name)
    {
        var found = new List<SceneObject>();
        Collect(parent);
        return found;

        void Collect(SceneObject at)
        {
            foreach (var child in at.Children)
                if (child.Name == name) found.Add(child);
            foreach (var child in at.Children) Collect(child);
        }
    }

    /// <summary>The first one, the parent included, whose name contains the text, letter case ignored.</summary>
    public static SceneObject FindDeepChildNameContaining(this SceneObject parent, string name)
    {
        if (parent.Name.Contains(name, StringComparison.OrdinalIgnoreCase)) return parent;
        foreach (var child in parent.Children)
        {
            var found = child.FindDeepChildNameContaining(name);
            if (found) return found;
        }
        return null;
    }

    /// <summary>All whose names contain the text exactly, the parent included; null when there are none.</summary>
    public static List<SceneObject> FindDeepChildrenNameContaining(this SceneObject parent, string name)
    {
        List<SceneObject> found = null;
        Collect(parent);
        return found;

        void Collect(SceneObject at)
        {
            if (at.Name.Contains(name)) (found ??= []).Add(at);
            foreach (var child in at.Children) Collect(child);
        }
    }
}
