namespace Pellan.Engine;

/// <summary>Where authored files come from: a folder or an archive.</summary>
public abstract class ContentSource
{
    /// <summary>All its files, with forward slashes: "models/props/Barrel.glb".</summary>
    public abstract IEnumerable<string> Paths { get; }

    /// <summary>The bytes of one of <see cref="Paths"/>.</summary>
    public abstract byte[] Read(string path);
}

/// <summary>The files below a folder. One that does not exist holds nothing.</summary>
public sealed class FolderSource(string folder) : ContentSource
{
    public override IEnumerable<string> Paths => !Directory.Exists(folder) ? [] :
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(x => Path.GetRelativePath(folder, x).Replace('\\', '/'));

    public override byte[] Read(string path) => File.ReadAllBytes(Path.Combine(folder, path));
}
