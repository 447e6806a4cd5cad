namespace Pellan.Engine;

/// <summary>Reads everything below the content folder and collects what is wrong with it.</summary>
public static class ContentCheck
{
    /// <summary>One line for each fault, with file and line where there is one.</summary>
    public static List<string> Run()
    {
        var faults = new List<string>();
        void Keep(LogLevel level, string text)
        {
            if (level is LogLevel.Warning or LogLevel.Error) faults.Add(text);
        }
        Log.Written += Keep;
        ReadAll<Texture>("textures", "*.png");
        foreach (string name in MaterialFile.Names) Resources.Get<Material>(name);
        ReadAll<Model>("models", "*.glb");
        ReadAll<ClipSet>("clips", "*.glb");
        ReadAll<SoundClip>("sounds", "*.ogg");
        ReadAll<TextAsset>("scripts", "*.txt");
        foreach (string name in Templates.Names) Templates.Find(name);
        foreach (string name in SceneFiles.Names)
        {
            foreach (var root in SceneFiles.Build(name)) DestroyNow(root);
            SceneFiles.ApplyHead(new Scene(name));
        }
        Log.Written -= Keep;
        return faults;
    }

    static void ReadAll<T>(string folder, string pattern) where T : EngineObject
    {
        folder = Content.PathOf(folder);
        if (!Directory.Exists(folder)) return;
        foreach (string path in Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories))
            Resources.Get<T>(Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/'));
    }
}
