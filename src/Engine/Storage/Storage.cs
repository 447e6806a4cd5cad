namespace Pellan.Engine;

/// <summary>
/// Files of the player below one folder: settings, saved games, downloads. Names are relative to it;
/// those that lead elsewhere count as missing and are never written.
/// </summary>
public static class Storage
{
    static string folder;
    static DirectoryInfo temporary;

    static Storage() => AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
    {
        Closing?.Invoke();
        temporary?.Delete(true);
    };

    /// <summary>The process ends: the last moment to write.</summary>
    internal static event Action Closing;

    /// <summary>The player's own folder. Simulated runs have one that ends with the process, unless they are given another.</summary>
    public static string Folder
    {
        get => folder ??= App.Simulated ? MakeTemporary() : Path.Combine(UserFolder, App.Name);
        set => folder = Path.GetFullPath(value);
    }

    public static string PathOf(string name) => SafePath.Below(Folder, name);
    public static bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>Null when there is no such file.</summary>
    public static byte[] Read(string name) => Try(name, static path => File.Exists(path) ? File.ReadAllBytes(path) : null);
    public static string ReadText(string name) => Try(name, static path => File.Exists(path) ? File.ReadAllText(path) : null);

    /// <summary>
    /// Replaces the file as a whole: who reads it sees the old or the new one, never a part. False when it cannot be written.
    /// </summary>
    public static bool Write(string name, byte[] bytes) => Try(name, path =>
    {
        Replace(path, bytes);
        return true;
    });

    /// <summary>The same for a path that has been checked, and for any thread: it throws, and leaves nothing half written behind.</summary>
    public static void Replace(string path, byte[] bytes)
    {
        string draft = DraftOf(path);
        Directory.CreateDirectory(Path.GetDirectoryName(path));
        DeleteOldDrafts(path);
        try
        {
            File.WriteAllBytes(draft, bytes);
            File.Move(draft, path, true);
        }
        finally
        {
            if (File.Exists(draft)) File.Delete(draft);
        }
    }

    /// <summary>
    /// Replaces a text, null when there is none, by what is made of it. No other running game changes it meanwhile.
    /// Throws when one does just now, or when the file cannot be read or written: then it stays as it is.
    /// </summary>
    internal static void Change(string name, Func<string, byte[]> change)
    {
        string path = PathOf(name) ?? throw new UnauthorizedAccessException($"\"{name}\" is no file name below the data folder");
        Directory.CreateDirectory(Path.GetDirectoryName(path));
        // Not the file itself: it gives way to a new one.
        using var held = new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Replace(path, change(File.Exists(path) ? File.ReadAllText(path) : null));
    }

    public static bool Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    public static bool Delete(string name) => Try(name, static path =>
    {
        if (!File.Exists(path)) return false;
        File.Delete(path);
        return true;
    });

    /// <summary>Another running game may write the same file: each has its own draft.</summary>
    internal static string DraftOf(string path) => $"{path}.{Environment.ProcessId}.new";

    /// <summary>A program that was ended in the middle of writing leaves one behind.</summary>
    static void DeleteOldDrafts(string path)
    {
        foreach (string draft in Directory.GetFiles(Path.GetDirectoryName(path), Path.GetFileName(path) + "*.new"))
            if (File.GetLastWriteTimeUtc(draft) < DateTime.UtcNow.AddDays(-1)) File.Delete(draft);
    }

    static T Try<T>(string name, Func<string, T> act)
    {
        string path = PathOf(name);
        if (path == null) { Log.Error($"\"{name}\" is no file name below the data folder"); return default; }
        try { return act(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"{name}: {e.Message}"); }
        return default;
    }

    /// <summary>Made with the first file. Where that fails, the game goes on without keeping anything.</summary>
    static string UserFolder =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    static string MakeTemporary() => (temporary = Directory.CreateTempSubdirectory(App.Name)).FullName;
}
