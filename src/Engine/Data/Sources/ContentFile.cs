namespace Pellan.Engine;

/// <summary>One authored file.</summary>
public sealed record ContentFile(ContentSource Source, string Path)
{
    /// <summary>The topmost folder, such as "models". Empty for the few files beside those folders.</summary>
    public string Kind { get; } = Path[..Math.Max(0, Path.IndexOf('/'))];

    /// <summary>What the game calls it: neither folders nor ending.</summary>
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(Path);

    public byte[] ReadBytes() => Source.Read(Path);

    public string ReadText() => new StreamReader(new MemoryStream(Source.BytesOfText(Path))).ReadToEnd();

    public override string ToString() => Path;
}
