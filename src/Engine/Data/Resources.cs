namespace Pellan.Engine;

/// <summary>Meshes, textures, materials, sounds and clips by name. Each is read once, when somebody first asks for it.</summary>
public static class Resources
{
    /// <summary>Each kind with its loader, which answers null when there is no such thing.</summary>
    static readonly Dictionary<Type, Func<string, EngineObject>> loaders = new()
    {
        [typeof(ClipSet)] = ClipSet.Read,
        [typeof(AnimatorController)] = AnimatorFile.Read,
        [typeof(SoundClip)] = SoundClip.Read,
        [typeof(Model)] = ModelFile.Read,
        [typeof(Mesh)] = ModelFile.ReadMesh,
        [typeof(Material)] = MaterialFile.Read,
        [typeof(Texture)] = TextureFile.Read,
        [typeof(Sprite)] = TextureFile.ReadSprite,
        [typeof(Font)] = static _ => Font.Default,
        [typeof(Shader)] = Shader.Find,
        [typeof(PhysicsMaterial)] = PhysicsMaterial.Find,
        [typeof(TextAsset)] = TextAsset.Read,
    };

    static readonly Dictionary<(Type, string), EngineObject> loaded = [];
    static readonly HashSet<(Type, string)> damaged = [];

    /// <summary>Null, with one error in the log, when there is none of that name.</summary>
    public static T Get<T>(string name) where T : EngineObject
    {
        bool first = !loaded.ContainsKey((typeof(T), name));
        var found = Find(typeof(T), name);
        if (first && !found && !IsDamaged(typeof(T), name)) Log.Error($"There is no {typeof(T).Name} \"{name}\"");
        return (T)found;
    }

    /// <summary>Its file is there but cannot be read. That has been told once, and it would mislead to call it missing.</summary>
    internal static bool IsDamaged(Type type, string name) =>
        damaged.Contains((type, name))
        || (type == typeof(Sprite) || type == typeof(Material)) && IsDamaged(typeof(Texture), name)
        || type == typeof(Mesh) && IsDamaged(typeof(Model), name.Split('/')[0]);

    /// <summary>The name that it was asked for by; null for what was made by code.</summary>
    internal static string NameOf(EngineObject resource) => loaded.FirstOrDefault(x => ReferenceEquals(x.Value, resource)).Key.Item2;

    /// <summary>The same without a word about what is missing.</summary>
    internal static EngineObject Find(Type type, string name)
    {
        if (loaded.TryGetValue((type, name), out var known) && ((object)known == null || known)) return known;
        EngineObject found = null;
        if (SafePath.Below(Content.Folder, name) == null)
        {
            Log.Warning($"\"{name}\" is no name of a {type.Name}");
            return null;
        }
        try { if (loaders.TryGetValue(type, out var load)) found = load(name); }
        catch (Exception e)
        {
            damaged.Add((type, name));
            Log.Error($"{type.Name} \"{name}\" cannot be read: {(string.IsNullOrEmpty(e.Message) ? "the file is damaged" : e.Message)}");
        }
        if (found && found.Name == "") found.Name = name;
        return loaded[(type, name)] = found;
    }

    /// <summary>What is made of the files of a kind, the file itself first.</summary>
    internal static Type[] TypesOf(string kind) => kind switch
    {
        "textures" => [typeof(Texture), typeof(Sprite), typeof(Material)],
        "models" => [typeof(Model), typeof(Mesh), typeof(ClipSet)],
        "clips" => [typeof(ClipSet)],
        "sounds" => [typeof(SoundClip)],
        "scripts" => [typeof(TextAsset)],
        _ => [],
    };

    /// <summary>Ends what was made of a file that has left the content.</summary>
    internal static void Forget(ContentFile file)
    {
        var types = TypesOf(file.Kind);
        foreach (var ((type, name), made) in loaded)
        {
            if (!types.Contains(type) || name.Split('/')[0] != file.Name || HasOtherOrigin(type, name)) continue;
            DestroyNow(made);
            loaded.Remove((type, name));
        }
    }

    /// <summary>New files have come: what was not there may be now.</summary>
    internal static void ForgetMissing()
    {
        foreach (var (key, made) in loaded)
            if (!made) loaded.Remove(key);
    }

    static bool HasOtherOrigin(Type type, string name) =>
        type == typeof(Material) && MaterialFile.Names.Contains(name)
        || type == typeof(ClipSet) && (Content.Find("clips", name) ?? Content.Find("models", name)) != null;
}
