namespace Pellan.Engine;

/// <summary>The text files of a content folder by name. Folders below it only keep order: a name stands for one file.</summary>
static class DataFiles
{
    public static Dictionary<string, string> Below(string folder)
    {
        var found = new Dictionary<string, string>();
        folder = Content.PathOf(folder);
        if (!Directory.Exists(folder)) return found;
        foreach (string path in Directory.EnumerateFiles(folder, "*.yaml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            if (!found.TryAdd(name, path)) Log.Error($"{path} has the same name as {found[name]}");
        }
        return found;
    }
}
