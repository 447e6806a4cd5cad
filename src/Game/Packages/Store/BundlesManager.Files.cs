using System.Security.Cryptography;
using System.Text;

namespace Pellan.Game;

// From the names in lists and scripts to the files in the bundle folder.
public sealed partial class BundlesManager
{
    /// <summary>Begins the file name of every bundle of assets.</summary>
    public const string platformPrefix = "andr_";

    public static bool isClassFileName(string bundleName) => bundleName.EndsWith(ScriptArchive.Ending, StringComparison.Ordinal);

    public static string fixPlatformPath(string s)
    {
        if (string.IsNullOrEmpty(s))
        {
            Log.Warning($"fixPlatformPath: {(s == null ? "NULL" : "empty")} path given!");
            return "";
        }
        string file = lastPartOf(s);
        return file == "" || file.StartsWith(platformPrefix, StringComparison.Ordinal) ? s : s.Replace(file, platformPrefix + file);
    }

    /// <summary>One spelling for all ways to name a bundle: without the server, and for assets without the ending.</summary>
    public static string sanitizeBundleName(string bundleName)
    {
        string name = Http.IsAddress(bundleName, out var address) ? address.LocalPath : bundleName;
        if (isClassFileName(bundleName)) return name.TrimStart('/', '\\');
        int dot = name.LastIndexOf('.');
        return fixPlatformPath(dot >= name.Length - lastPartOf(name).Length ? name[..dot] : name);
    }

    /// <summary>The file of a sanitised name. Null, with an error in the log, for one that leads out of the bundle folder.</summary>
    public static string constructBundleZipPath(string bundleName)
    {
        bool isWhole = bundleName.StartsWith('/') || bundleName.StartsWith(CurrentProjectName.xmlName, StringComparison.Ordinal);
        string name = isWhole ? bundleName : $"{CurrentProjectName.xmlName}/{bundleName}";
        return inBundleFolder(isClassFileName(name) ? name : name + ".zip");
    }

    /// <inheritdoc cref="constructBundleZipPath"/>
    public static string inBundleFolder(string name)
    {
        string file = SafePath.Below(Path.Combine(Storage.Folder, "Bundles"), name.TrimStart('/', '\\'));
        if (file == null) Log.Error($"\"{name}\" is no name of a bundle");
        return file;
    }

    /// <summary>What the assets are called inside their bundle.</summary>
    public static string getIndependentPath(string bundleName)
    {
        string file = lastPartOf(bundleName);
        return file.StartsWith(platformPrefix, StringComparison.Ordinal) ? file[platformPrefix.Length..] : file;
    }

    public static bool hasBundle(string bundleName) => File.Exists(fileOf(bundleName));

    /// <summary>One that is open stays readable until the manager is reset.</summary>
    public static void deleteBundle(string bundleName)
    {
        if (string.IsNullOrEmpty(bundleName)) Log.Warning("deleteBundle: empty name given");
        else if (fileOf(bundleName) is { } file) Storage.Delete(file);
    }

    public static string calcMD5ForPresentBundle(string bundleName) => hasBundle(bundleName) ? CalculateMD5(fileOf(bundleName)) : "";

    public static bool packageExistsAndRequiresUpdate(string pack, string md5) => hasBundle(pack) && differsFromChecksum(fileOf(pack), md5);

    /// <summary>Empty when the file cannot be read.</summary>
    public static string CalculateMD5(string filename)
    {
        try
        {
            using var file = File.OpenRead(filename);
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException) { return ""; }
    }

    /// <summary>Over the files and their paths.</summary>
    public static string CalculateMD5(List<string> files)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (string file in files)
        {
            sum.AppendData(Encoding.UTF8.GetBytes(file.ToLowerInvariant()));
            sum.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexStringLower(sum.GetHashAndReset());
    }

    public static bool isSameChecksum(string listed, string found) => listed.Trim().Equals(found, StringComparison.OrdinalIgnoreCase);

    /// <summary>Without a checksum nothing is out of date.</summary>
    static bool differsFromChecksum(string file, string md5) => !string.IsNullOrEmpty(md5) && !isSameChecksum(md5, CalculateMD5(file));

    static string fileOf(string bundleName) =>
        string.IsNullOrEmpty(bundleName) ? null : constructBundleZipPath(sanitizeBundleName(bundleName));

    static string lastPartOf(string path) => path[(path.LastIndexOfAny(['/', '\\']) + 1)..];
}
