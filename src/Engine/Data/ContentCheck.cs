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
        ReadAll<Texture>("textures");
        foreach (string name in MaterialFile.Names) Resources.Get<Material>(name);
        ReadAll<Model>("models");
        ReadAll<ClipSet>("clips");
        ReadAll<AnimatorController>("animators");
        ReadAll<SoundClip>("sounds");
        ReadAll<TextAsset>("scripts");
        foreach (string name in Content.Names("templates")) DestroyNow(Templates.ReadAnew(name));
        foreach (string name in Content.Names("scenes"))
        {
            foreach (var root in SceneFiles.Build(name)) DestroyNow(root);
            SceneFiles.ApplyHead(new Scene(name));
        }
        Log.Written -= Keep;
        return [.. faults.Distinct()];
    }

    static void ReadAll<T>(string kind) where T : EngineObject
    {
        foreach (string name in Content.Names(kind)) Resources.Get<T>(name);
    }
}
