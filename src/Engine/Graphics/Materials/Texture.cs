using System.Numerics;

namespace Pellan.Engine;

/// <summary>A picture in memory, first row on top. The graphics card gets a copy when it is drawn.</summary>
public sealed class Texture : EngineObject
{
    static int lastNumber;

    readonly uint[] pixels;

    public Texture(int width, int height, string name = "")
    {
        (Width, Height, Name) = (width, height, name);
        pixels = new uint[width * height];
    }

    /// <summary>One pixel. It is named as data writes it: "#B5624A".</summary>
    public static Texture OfColor(Color color)
    {
        var made = new Texture(1, 1, color.ToString());
        var bytes = Vector4.Round(Vector4.Clamp(color.ToVector(), Vector4.Zero, Vector4.One) * 255);
        made.Pixels[0] = (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
        return made;
    }

    public int Width { get; }
    public int Height { get; }
    /// <summary>Repeats beyond its edges; otherwise the pixels of the edge go on.</summary>
    public bool Repeat { get; set; } = true;
    /// <summary>Blends neighbouring pixels.</summary>
    public bool Smooth { get; set; } = true;
    /// <summary>Keeps smaller copies for the distance. Pictures that change often do better without.</summary>
    public bool Mipmaps { get; set; } = true;

    /// <summary>All pixels, four bytes each: red, green, blue, opacity. Call Changed after writing.</summary>
    public uint[] Pixels => pixels;

    internal GpuTexture Gpu;
    /// <summary>Counts up with each texture, to sort by.</summary>
    internal int Number { get; } = Interlocked.Increment(ref lastNumber);
    internal int Version { get; private set; }
    internal (int from, int to) ChangedRows { get; set; }

    /// <summary>The pixel so far from the left and from below; beyond an edge, the nearest one.</summary>
    public Color ColorAt(int x, int y)
    {
        uint pixel = pixels[(Height - 1 - Math.Clamp(y, 0, Height - 1)) * Width + Math.Clamp(x, 0, Width - 1)];
        return new((pixel & 255) / 255f, (pixel >> 8 & 255) / 255f, (pixel >> 16 & 255) / 255f, (pixel >> 24) / 255f);
    }

    /// <summary>Tells that pixels were written, in these rows or in all.</summary>
    public void Changed(int fromRow = 0, int toRow = int.MaxValue)
    {
        var (from, to) = ChangedRows;
        ChangedRows = from == to ? (fromRow, Math.Min(toRow, Height)) : (Math.Min(from, fromRow), Math.Max(to, Math.Min(toRow, Height)));
        Version++;
    }
}

/// <summary>A part of a texture that the interface shows as a picture.</summary>
public sealed class Sprite(Texture texture, Rect area) : EngineObject
{
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height)) => Name = texture.Name;

    public Texture Texture { get; } = texture;
    /// <summary>In pixels of the texture, from its upper left corner.</summary>
    public Rect Area { get; } = area;
    /// <summary>Widths of the rims that keep their size when the sprite is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; set; }
}
