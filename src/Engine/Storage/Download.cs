using System.Text;

namespace Pellan.Engine;

/// <summary>A request and, once it is done, its answer.</summary>
public sealed class Download
{
    readonly Component owner;
    volatile float progress;

    internal Download(Component owner) => this.owner = owner;

    public bool Done { get; private set; }
    /// <summary>Null when all went well, else what went wrong; never empty then.</summary>
    public string Error { get; private set; }
    /// <summary>0 to 1, as far as the server says how much there is.</summary>
    public float Progress { get => progress; internal set => progress = value; }
    public byte[] Bytes { get; private set; }
    /// <summary>Who has answered: not always who was asked. Null when nobody was.</summary>
    public string Address { get; internal set; }
    public string Text => Bytes == null ? null : Encoding.UTF8.GetString(Bytes);

    /// <summary>Makes a texture of a PNG or JPEG picture; null when it is none.</summary>
    public Texture ReadPicture(string name) => Bytes == null ? null : TextureFile.TryDecode(Bytes, name);

    internal bool Cancelled => !owner;

    internal void End((byte[] bytes, string error) answer)
    {
        if (Cancelled) answer = (null, "cancelled");
        (Bytes, Error, Done) = (answer.bytes, answer.error, true);
        if (Error == null) Progress = 1;
    }
}
