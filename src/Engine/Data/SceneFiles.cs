namespace Pellan.Engine;

/// <summary>Scenes as text files: which there are, and how their objects are made.</summary>
public static class SceneFiles
{
    static readonly Dictionary<string, DataNode> read = [];

    /// <summary>All scenes of the build.</summary>
    public static IReadOnlyCollection<string> Names => [.. Content.Names("scenes").Union(read.Keys)];

    public static bool Exists(string scene) => scene != null && (Content.Find("scenes", scene) != null || read.ContainsKey(scene));

    /// <summary>Whether it will bring such a component, of its own or by a template.</summary>
    public static bool Holds<T>(string scene) where T : Component => Exists(scene) && Holds<T>(Read(scene)?["objects"]);

    static bool Holds<T>(DataNode objects) where T : Component
    {
        foreach (var made in objects?.Items ?? [])
        {
            var template = Templates.Find(made["template"]?.Text);
            if (template && template.GetBelow<T>(inactive: true) || Holds<T>(made["children"])) return true;
            foreach (var component in made["components"]?.Items ?? [])
                if (component.Text is { } name ? Is(name) : component.Fields?.Any(x => Is(x.Name)) == true) return true;
        }
        return false;

        static bool Is(string name) => typeof(T).IsAssignableFrom(ComponentTypes.Find(name));
    }

    /// <summary>What is wrong with a damaged file stands in the log.</summary>
    internal static bool CanBeRead(string scene) => Read(scene) != null;

    /// <summary>Adds a scene that is no file of the build.</summary>
    public static void Add(string name, string text) => read[name] = DataNode.Parse(text, name);

    internal static void Forget(string scene) => read.Remove(scene);

    /// <summary>The scene's root objects, complete and with resolved references, but not placed anywhere yet.</summary>
    internal static List<SceneObject> Build(string scene)
    {
        var file = Read(scene);
        if (file == null) return [];
        foreach (var (key, value) in file.Fields ?? [])
            if (key is not ("sky" or "fog" or "objects")) value.Report($"scenes have no entry \"{key}\"");
        return ObjectReader.ReadAll(file["objects"]);
    }

    /// <summary>Takes over sky and fog from the scene's head. A scene without them changes nothing.</summary>
    internal static void ApplyHead(Scene scene)
    {
        if (!Exists(scene.Name) || Read(scene.Name) is not { } file) return;
        if (file["sky"] is { } sky)
        {
            if (Sky.Find(sky.Text) is { } found) Sky.Current = found;
            else sky.Report($"there is no sky \"{sky}\"");
        }
        if (file["fog"] is { } fog)
        {
            Fog.On = ValueReader.Read(fog["on"], true);
            Fog.Start = ValueReader.Read(fog["start"], 0f);
            Fog.End = ValueReader.Read(fog["end"], 300f);
            Fog.Color = ValueReader.Read<Color?>(fog["color"], null);
        }
    }

    static DataNode Read(string scene)
    {
        if (!read.TryGetValue(scene, out var file)) read[scene] = file = DataNode.Load(Content.Find("scenes", scene));
        return file;
    }
}
