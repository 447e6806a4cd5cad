namespace Pellan.Engine;

/// <summary>
/// How data names other objects: "Part/Inner part" below this one, "../Neighbour" beside it, "/Root/Part" from the top of the file,
/// ".../Part" at any depth below. A name that no part has means a template.
/// </summary>
static class ScenePath
{
    /// <summary>The root objects of the scene that is being read: paths may lead from one to another.</summary>
    public static IReadOnlyList<SceneObject> Roots = [];

    public static SceneObject Find(SceneObject from, string path)
    {
        var at = from;
        if (path.StartsWith('/')) { at = null; path = path[1..]; }
        bool anywhere = false;
        foreach (string step in path.Split('/'))
        {
            if (step == "...") { anywhere = true; continue; }
            if (step == ".") continue;
            if (step == "..") { at = at is null ? null : at.Parent; continue; }
            at = Below(at, step, anywhere);
            anywhere = false;
            if (at is null) return null;
        }
        return at;
    }

    /// <summary>A scene object, or its component of the asked type.</summary>
    public static object Reference(Type type, DataNode node, SceneObject from)
    {
        var found = Find(from, node.Text) ?? (node.Text.Contains('/') ? null : Templates.Find(node.Text));
        return found is null || type == typeof(SceneObject) ? found : found.Get(type);
    }

    /// <summary>Without a path the component is looked for on this object, above it, and then in the whole file.</summary>
    public static Call Call(DataNode node, SceneObject from)
    {
        string text = node.Text;
        int open = text.IndexOf('('), end = open < 0 ? text.Length : open;
        int dot = text.LastIndexOf('.', end - 1), slash = text.LastIndexOf('/', end - 1);
        if (dot <= slash) return null;
        if (ComponentTypes.Find(text[(slash + 1)..dot]) is not { } type) return null;
        var target = slash < 0 ? Near(type, from) : Find(from, text[..slash])?.Get(type);
        if (target is null) return null;
        string operation = text[(dot + 1)..end];
        if (open < 0 || Engine.Call.Find(type, operation) is not { } method || method.GetParameters() is not [var parameter]) return Engine.Call.To(target, operation);
        return ValueReader.Read(parameter.ParameterType, node.With(text[(open + 1)..].TrimEnd(')')), from, null, out object argument)
            ? Engine.Call.To(target, operation, argument) : null;
    }

    static Component Near(Type type, SceneObject from)
    {
        for (var at = from; at is not null; at = at.Parent)
            if (at.Get(type) is { } above) return above;
        foreach (var root in Roots.Count > 0 ? Roots : [from.Root])
            if (First(type, root) is { } anywhere) return anywhere;
        return null;
    }

    static Component First(Type type, SceneObject at)
    {
        if (at.Get(type) is { } own) return own;
        foreach (var child in at.Children)
            if (First(type, child) is { } found) return found;
        return null;
    }

    static SceneObject Below(SceneObject at, string name, bool anywhere)
    {
        var children = at is null ? Roots : at.Children;
        foreach (var child in children)
            if (child.Name == name) return child;
        if (anywhere)
            foreach (var child in children)
                if (Below(child, name, true) is { } found) return found;
        return null;
    }
}
