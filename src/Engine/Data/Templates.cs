namespace Pellan.Engine;

/// <summary>
/// Objects that stand in no scene and wait to be copied. Each is a file of content/templates, read when somebody first asks for it.
/// </summary>
public static class Templates
{
    static readonly Lazy<Dictionary<string, string>> files = new(() => DataFiles.Below("templates"));
    static readonly Dictionary<string, SceneObject> loaded = [];

    public static IReadOnlyCollection<string> Names => files.Value.Keys;

    /// <summary>Null, with an error in the log, when there is none of that name.</summary>
    public static SceneObject Get(string name)
    {
        var found = Find(name);
        if (!found) Log.Error($"There is no template \"{name}\"");
        return found;
    }

    internal static SceneObject Find(string name)
    {
        if (name == null || !files.Value.TryGetValue(name, out string path)) return null;
        if (loaded.TryGetValue(name, out var known))
        {
            if (known is null) Log.Error($"The template \"{name}\" contains itself");
            if (known is null || known) return known;
        }
        loaded[name] = null;
        var node = DataNode.Load(path);
        var made = node == null ? SceneObject.Unplaced(name) : ObjectReader.ReadOne(node, name);
        made.Template = name;
        return loaded[name] = made;
    }
}
