namespace Pellan.Engine;

/// <summary>
/// Objects that stand in no scene and wait to be copied. Each is a file of content/templates, read when somebody first asks for it.
/// </summary>
public static class Templates
{
    static readonly Dictionary<string, SceneObject> loaded = [];
    static readonly List<string> cutShort = [];         // by the limit of a scene that was too large

    public static IReadOnlyCollection<string> Names => [.. Content.Names("templates").Union(loaded.Keys)];

    /// <summary>Those that have been read so far.</summary>
    public static IReadOnlyCollection<string> Loaded => loaded.Keys;

    public static bool Exists(string name) => loaded.ContainsKey(name) || Content.Find("templates", name) != null;

    /// <summary>Adds a template that is no file of the build.</summary>
    public static void Add(string name, string text) => Make(name, DataNode.Parse(text, name));

    /// <summary>Null, with an error in the log, when there is none of that name.</summary>
    public static SceneObject Get(string name)
    {
        var found = Find(name);
        if (!found) Log.Error($"There is no template \"{name}\"");
        return found;
    }

    /// <summary>The same without a word about what is missing.</summary>
    public static SceneObject Find(string name)
    {
        if (name == null) return null;
        bool begun = loaded.TryGetValue(name, out var known);
        if (known) return known;
        if (begun && (object)known == null)
        {
            Log.Error($"The template \"{name}\" contains itself");
            return null;
        }
        return Content.Find("templates", name) is { } file ? Make(name, DataNode.Load(file)) : null;
    }

    /// <summary>A second one beside the one that everybody copies, so that the faults of its file are told again.</summary>
    internal static SceneObject ReadAnew(string name) => ObjectReader.ReadOne(DataNode.Load(Content.Find("templates", name)), name);

    internal static void Forget(string name)
    {
        if (loaded.Remove(name, out var known)) DestroyNow(known);
    }

    /// <summary>The next scene shall have them whole.</summary>
    internal static void ForgetCutShort()
    {
        cutShort.ForEach(Forget);
        cutShort.Clear();
    }

    static SceneObject Make(string name, DataNode file)
    {
        loaded[name] = null;
        var made = ObjectReader.ReadOne(file, name);
        if (ObjectLimits.AreReached) cutShort.Add(name);
        made.Template = name;
        return loaded[name] = made;
    }
}
