namespace Pellan.Engine;

/// <summary>
/// Everything that was authored: scenes, templates, models, textures, sounds, scripts. A file is found by its kind and its bare name;
/// the folders between the two only keep order.
/// </summary>
public static class Content
{
    static readonly Dictionary<string, string[]> endings = new()
    {
        [""] = [".yaml"],
        ["scenes"] = [".yaml"],
        ["templates"] = [".yaml"],
        ["animators"] = [".yaml"],
        ["scripts"] = [".txt"],
        ["models"] = [".glb"],
        ["clips"] = [".glb"],
        ["textures"] = [".png", ".jpg"],
        ["sounds"] = [".ogg"],
    };

    static readonly Dictionary<(string Kind, string Name), ContentFile> files = [];

    static Content() => Add(new FolderSource(Folder));

    /// <summary>The game's own content: beside the program when it is installed, else the nearest one above it.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>False when the program was copied without its content.</summary>
    public static bool IsThere => Find("", "layers") != null;

    /// <summary>Null when there is none of that name.</summary>
    public static ContentFile Find(string kind, string name) => files.GetValueOrDefault((kind, name));

    public static IEnumerable<string> Names(string kind) => files.Keys.Where(x => x.Kind == kind).Select(x => x.Name);

    /// <summary>A name stands for one file: those that came first keep theirs. Answers the files that were taken.</summary>
    internal static List<ContentFile> Add(ContentSource source)
    {
        var added = new List<ContentFile>();
        foreach (string path in source.Paths.Order(StringComparer.Ordinal))
        {
            var file = new ContentFile(source, path);
            if (!endings.TryGetValue(file.Kind, out var known) || !known.Contains(Path.GetExtension(path))) continue;
            if (files.TryAdd((file.Kind, file.Name), file)) added.Add(file);
            else Log.Error($"{file} has the same name as {files[(file.Kind, file.Name)]}");
        }
        return added;
    }

    /// <summary>Together with all that was read from it.</summary>
    internal static void Remove(ContentFile file)
    {
        files.Remove((file.Kind, file.Name));
        if (file.Kind == "scenes") SceneFiles.Forget(file.Name);
        else if (file.Kind == "templates") Templates.Forget(file.Name);
        else Resources.Forget(file);
    }

    static string FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string folder = Path.Combine(at.FullName, "content");
            if (File.Exists(Path.Combine(folder, "layers.yaml"))) return folder;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
