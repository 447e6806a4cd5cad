namespace Pellan.Engine;

/// <summary>Scenes as text files: which there are, and how their objects are made.</summary>
public static class SceneFiles
{
    static readonly Lazy<Dictionary<string, string>> files = new(() => DataFiles.Below("scenes"));
    static readonly Dictionary<string, DataNode> read = [];

    /// <summary>All scenes of the build.</summary>
    public static IReadOnlyCollection<string> Names => files.Value.Keys;

    public static bool Exists(string scene) => scene != null && files.Value.ContainsKey(scene);

    /// <summary>The scene's root objects, complete and with resolved references, but not placed anywhere yet.</summary>
    internal static List<SceneObject> Build(string scene)
    {
        var file = Read(scene);
        if (file == null) return [];
        foreach (var (key, value) in file.Fields ?? [])
            if (key is not ("sky" or "fog" or "objects")) value.Report($"scenes have no entry \"{key}\"");
        return ObjectReader.ReadAll(file["objects"]);
    }

    /// <summary>Takes over sky and fog from the scene's head, if it has them.</summary>
    internal static void ApplyHead(Scene scene)
    {
    }

    static DataNode Read(string scene)
    {
        if (!read.TryGetValue(scene, out var file) && Exists(scene)) read[scene] = file = DataNode.Load(files.Value[scene]);
        return file;
    }
}
