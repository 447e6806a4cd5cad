namespace Pellan.Engine;

/// <summary>Paths of files whose names come from data, scripts, lists or addresses.</summary>
public static class SafePath
{
    /// <summary>The full path of a name below a folder. Null, with a warning, for a name that leads out of the folder.</summary>
    public static string Below(string folder, string name)
    {
        folder = Path.GetFullPath(folder);
        string plain = Uri.UnescapeDataString(name).Replace('\\', '/');
        if (plain != "" && !plain.Contains('\0') && !plain.Contains(':') && !Path.IsPathRooted(plain))
        {
            string path = Path.GetFullPath(Path.Combine(folder, plain));
            if (path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && !PassesLink(path, folder)) return path;
        }
        Log.Warning($"\"{name}\" is no name of a file below {Path.GetFileName(folder)}");
        return null;
    }

    static bool PassesLink(string path, string folder)
    {
        for (; path.Length > folder.Length; path = Path.GetDirectoryName(path))
            if (new FileInfo(path).LinkTarget != null) return true;
        return false;
    }
}
