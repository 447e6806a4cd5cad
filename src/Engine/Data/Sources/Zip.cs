using System.IO.Compression;

namespace Pellan.Engine;

/// <summary>
/// A ZIP archive in memory. It may come from anywhere: one that is damaged or would fill the memory gives an
/// <see cref="InvalidDataException"/>. Nothing is ever unpacked to disk.
/// </summary>
public sealed class Zip : ContentSource
{
    const long MostBytes = 512 << 20;
    const int MostEntries = 20_000;

    readonly SortedDictionary<string, ZipArchiveEntry> entries = new(StringComparer.Ordinal);

    public Zip(byte[] bytes)
    {
        var all = Guarded(() => new ZipArchive(new MemoryStream(bytes)).Entries);
        if (all.Count > MostEntries || all.Any(x => x.Length < 0) || all.Sum(x => (double)x.Length) > MostBytes)
            throw new InvalidDataException($"an archive may hold {MostEntries} files of {MostBytes >> 20} MB together");
        foreach (var entry in all)
            if (entry.Name != "") entries[entry.FullName.Replace('\\', '/').TrimStart('/')] = entry;
    }

    /// <summary>In the order of their names.</summary>
    public override IEnumerable<string> Paths => entries.Keys;

    public override byte[] Read(string path) => Guarded(() =>
    {
        var entry = Find(path);
        var bytes = new byte[entry.Length];         // not a byte more than it said
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    });

    public override long LengthOf(string path) => Find(path).Length;

    ZipArchiveEntry Find(string path) => entries.TryGetValue(path, out var entry) ? entry
        : throw new InvalidDataException($"the archive has no \"{path}\"");

    /// <summary>Damaged data surprises the library in many ways; callers need to know only one.</summary>
    static T Guarded<T>(Func<T> read)
    {
        try { return read(); }
        catch (Exception e) when (e is not InvalidDataException) { throw new InvalidDataException(e.Message); }
    }
}
