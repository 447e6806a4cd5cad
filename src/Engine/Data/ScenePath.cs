namespace Pellan.Engine;

/// <summary>
/// How data names other objects: "Part/Inner part" below this one, "../Neighbour" beside it, "/Root/Part" from the top of the file,
/// ".../Part" at any depth below. A name that no part has means a template.
/// </summary>
static class ScenePath
{
    /// <summary>The root objects of the file that is being read: paths may lead from one to another.</summary>
    public static IReadOnlyList<SceneObject> Roots = [];

    public static SceneObject Find(SceneObject from, string path)
    {
        var at = from;                      // null stands for the file itself, above its roots
        if (path.StartsWith('/')) { at = null; path = path[1..]; }
        bool anywhere = false;
        foreach (string step in path.Split('/'))
        {
            if (step == ".") continue;
            if (step == "..") { at = at ? at.Parent : null; continue; }
            if (step == "...") { anywhere = true; continue; }
            at = Below(at ? at.Children : Roots, step, anywhere);
            anywhere = false;
            if (!at) return null;
        }
        return at;
    }

    /// <summary>A scene object, or its component of the asked type.</summary>
    public static object Reference(Type type, string path, SceneObject from)
    {
        var found = Find(from, path);
        if (!found && !path.Contains('/')) found = Templates.Find(path);
        return found && type != typeof(SceneObject) ? found.Get(type) : found;
    }

    /// <summary>Without a path the component is looked for on this object, above it, and then in the whole file.</summary>
    public static Call Operation(DataNode node, SceneObject from)
    {
        string text = node.Text;
        int open = text.IndexOf('('), end = open < 0 ? text.Length : open;
        int dot = text.LastIndexOf('.', end - 1), slash = text.LastIndexOf('/', end - 1);
        if (dot <= slash) return null;
        var type = ComponentTypes.Find(text[(slash + 1)..dot]);
        if (type == null) return null;
        var holder = slash < 0 ? Near(type, from) : Find(from, text[..slash]);
        var target = holder ? holder.Get(type) : null;
        if (!target) return null;
        string operation = text[(dot + 1)..end];
        if (open < 0 || Call.Find(type, operation)?.GetParameters() is not [var parameter]) return Call.To(target, operation);
        var argument = node.With(text[(open + 1)..].TrimEnd(')'));
        return ValueReader.Read(parameter.ParameterType, argument, from, null, out object value) ? Call.To(target, operation, value) : null;
    }

    static SceneObject Near(Type type, SceneObject from)
    {
        for (var at = from; at; at = at.Parent)
            if (at.Get(type)) return at;
        return With(type, Roots);
    }

    static SceneObject With(Type type, IReadOnlyList<SceneObject> objects)
    {
        foreach (var o in objects)
        {
            var found = o.Get(type) ? o : With(type, o.Children);
            if (found) return found;
        }
        return null;
    }

    public static SceneObject Below(IReadOnlyList<SceneObject> objects, string name, bool anywhere)
    {
        for (int i = 0; i < objects.Count; i++)
            if (objects[i].Name == name) return objects[i];
        for (int i = 0; anywhere && i < objects.Count; i++)
            if (Below(objects[i].Children, name, true) is var found && found) return found;
        return null;
    }
}
