namespace Pellan.Engine;

/// <summary>The one way from a name out of data, scripts, lists or addresses to a path.</summary>
public static class SafePath
{
    /// <summary>
    /// The full path of a name below a folder. Null for absolute names, names that lead out of the folder, and links below it.
    /// </summary>
    public static string Below(string folder, string name)
    {
        if (string.IsNullOrEmpty(name) || name.Contains('\0')) return null;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        string full = Path.GetFullPath(Path.Combine(root, name.Replace('\\', '/')));
        if (!full.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal)) return null;
        for (string at = full; at.Length > root.Length; at = Path.GetDirectoryName(at))
            if (new FileInfo(at).LinkTarget != null) return null;
        return full;
    }
}
