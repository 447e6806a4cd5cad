namespace Pellan.Engine;

/// <summary>Where authored files come from: a folder or an archive.</summary>
public abstract class ContentSource
{
    /// <summary>Far above any that people write. Taken apart, a text fills ten times its length.</summary>
    const int LongestText = 4 << 20;

    /// <summary>All its files, with forward slashes: "models/props/Barrel.glb".</summary>
    public abstract IEnumerable<string> Paths { get; }

    /// <summary>The bytes of one of <see cref="Paths"/>.</summary>
    public abstract byte[] Read(string path);

    /// <summary>In bytes, without reading them.</summary>
    public abstract long LengthOf(string path);

    /// <summary>The bytes of a text. Too long a one gives an <see cref="InvalidDataException"/> before it is unpacked.</summary>
    public byte[] BytesOfText(string path) => LengthOf(path) <= LongestText ? Read(path)
        : throw new InvalidDataException($"a text may have no more than {LongestText >> 20} MB");
}

/// <summary>The files below a folder. One that does not exist holds nothing.</summary>
public sealed class FolderSource(string folder) : ContentSource
{
    public override IEnumerable<string> Paths => !Directory.Exists(folder) ? [] :
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(x => Path.GetRelativePath(folder, x).Replace('\\', '/'));

    public override byte[] Read(string path) => File.ReadAllBytes(Path.Combine(folder, path));

    public override long LengthOf(string path) => new FileInfo(Path.Combine(folder, path)).Length;
}
