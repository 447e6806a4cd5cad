namespace Pellan.Engine;

/// <summary>The folder with everything that was authored: scenes, templates, models, textures, sounds, scripts.</summary>
public static class Content
{
    /// <summary>Beside the program when it is installed, else the nearest one above it.</summary>
    public static string Folder { get; } = FindFolder();

    public static string PathOf(params ReadOnlySpan<string> parts) => Path.Combine([Folder, .. parts]);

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
