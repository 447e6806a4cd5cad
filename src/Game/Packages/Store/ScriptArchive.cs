using System.Text;

namespace Pellan.Game;

/// <summary>Script texts in a scrambled ZIP. A script in it is called "ARCHIVE.class/ENTRY".</summary>
public sealed class ScriptArchive(byte[] file)
{
    public const string Ending = ".class";

    const int LongestFetched = 16 << 20;
    const float Patience = 4;           // seconds for which a fetch may hold up the game

    readonly Zip zip = new(BundleCoding.Descrypt(file));

    public List<string> entries => [.. zip.Paths.Where(x => !x.Contains(".meta"))];

    /// <summary>False for a name that is not in an archive.</summary>
    public static bool trySplit(string name, out string archive, out string entry)
    {
        int at = name.IndexOf(Ending, StringComparison.Ordinal);
        (archive, entry) = at < 0 ? (null, null) : (name[..(at + Ending.Length)], name[(at + Ending.Length)..]);
        return at >= 0;
    }

    /// <summary>The first one for an empty name. Null when there is none that can be read.</summary>
    public string read(string entry)
    {
        entry = entry == "" ? entries.FirstOrDefault("") : entry.TrimStart('/');
        try { return Encoding.ASCII.GetString(zip.BytesOfText(entry)).ReplaceLineEndings("\r\n"); }
        catch (InvalidDataException) { return null; }
    }

    /// <summary>A script by the address of its archive on the game's own server. Null for all others, and when it cannot be had.</summary>
    public static string fetch(string path)
    {
        if (!trySplit(path, out string address, out string entry) || !BundlesConfig.isOwnServer(address)) return null;
        var answer = Http.GetNow(BundlesManager.Singleton, address, Patience, LongestFetched);
        if (answer.Bytes == null || !BundlesConfig.isOwnServer(answer.Address)) return null;
        try { return new ScriptArchive(answer.Bytes).read(entry); }
        catch (InvalidDataException) { return null; }
    }
}
