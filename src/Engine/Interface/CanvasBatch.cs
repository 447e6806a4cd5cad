using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// The quads of one canvas, drawn in the order in which they were added: neighbours that share a texture go out in one call.
/// It is kept from frame to frame; clear and fill it again when something on the canvas changed.
/// Units are pixels from the lower left corner of the window, or those of the canvas object for a canvas in the world.
/// </summary>
public sealed class CanvasBatch
{
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    internal struct Corner
    {
        public Vector2 Position, UV;
        public uint Color, Outline;
        public float Letter;            // -1 for pictures, else the width of the outline in pixels
    }

    internal static readonly List<CanvasBatch> Shown = [];

    internal readonly List<Corner> Corners = [];
    internal readonly List<(Texture texture, int end)> Runs = [];
    internal GpuCanvas Gpu;
    Rect? clip;
    int order;

    /// <summary>Draws the batch over the cameras' pictures until it is hidden.</summary>
    public static void Show(CanvasBatch batch)
    {
        Hide(batch);
        int place = Shown.Count;
        while (place > 0 && Shown[place - 1].order > batch.order) place--;
        Shown.Insert(place, batch);
    }

    public static void Hide(CanvasBatch batch) => Shown.Remove(batch);

    /// <summary>Higher ones come on top; of equals the one shown last.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            if (Shown.Contains(this)) Show(this);
        }
    }

    /// <summary>Null for a canvas that lies on the screen. Otherwise the quads lie in the plane of this object.</summary>
    public SceneObject World { get; set; }

    internal int Version { get; private set; }

    public void Clear()
    {
        Corners.Clear();
        Runs.Clear();
        clip = null;
        Version++;
    }

    /// <summary>What follows shows only inside this rectangle; null ends that. Turned quads are not cut.</summary>
    public void Clip(Rect? area) => clip = area;

    /// <summary>
    /// An upright picture. Null as texture fills with the color; the part of the texture is in shares of its size from the
    /// upper left corner.
    /// </summary>
    public void Add(Texture texture, Rect place, Rect part, Color color) =>
        Add(texture,
            [new(place.X, place.Y), new(place.X, place.Top), new(place.Right, place.Top), new(place.Right, place.Y)],
            part, Pack(color), 0, -1);

    /// <summary>A picture with free corners: lower left, upper left, upper right, lower right.</summary>
    public void Add(Texture texture, ReadOnlySpan<Vector2> corners, Rect part, Color color) =>
        Add(texture, corners, part, Pack(color), 0, -1);

    /// <summary>
    /// A letter. The texture holds coverage in red and the distance to the edge in green (128 on the edge, 36 a pixel, more
    /// inside); the outline's width is in pixels.
    /// </summary>
    public void AddGlyph(Texture texture, ReadOnlySpan<Vector2> corners, Rect part, Color color,
        Color outline = default, float outlineWidth = 0) =>
        Add(texture, corners, part, Pack(color), Pack(outline), outlineWidth);

    void Add(Texture texture, ReadOnlySpan<Vector2> corners, Rect part, uint color, uint outline, float letter)
    {
        var (a, b, c, d) = (corners[0], corners[1], corners[2], corners[3]);
        if (clip is { } area && a.X == b.X && c.X == d.X && a.Y == d.Y && b.Y == c.Y)
        {
            var whole = Rect.FromCorners(a, c);
            var seen = whole.Overlap(area);
            if (seen.Width <= 0 || seen.Height <= 0) return;
            part = new(part.X + (seen.X - whole.X) / whole.Width * part.Width, part.Y + (whole.Top - seen.Top) / whole.Height * part.Height,
                part.Width * seen.Width / whole.Width, part.Height * seen.Height / whole.Height);
            (a, b, c, d) = (new(seen.X, seen.Y), new(seen.X, seen.Top), new(seen.Right, seen.Top), new(seen.Right, seen.Y));
        }
        Corner first = new() { Position = a, UV = new(part.X, part.Top), Color = color, Outline = outline, Letter = letter };
        Corner second = first with { Position = b, UV = new(part.X, part.Y) };
        Corner third = first with { Position = c, UV = new(part.Right, part.Y) };
        Corner fourth = first with { Position = d, UV = new(part.Right, part.Top) };
        Corners.AddRange((ReadOnlySpan<Corner>)[first, second, third, first, third, fourth]);
        if (Runs.Count > 0 && ReferenceEquals(Runs[^1].texture, texture)) Runs[^1] = (texture, Corners.Count);
        else Runs.Add((texture, Corners.Count));
        Version++;
    }

    internal static uint Pack(Color c)
    {
        static uint Byte(float x) => (uint)(Math.Clamp(x, 0, 1) * 255 + 0.5f);
        return Byte(c.R) | Byte(c.G) << 8 | Byte(c.B) << 16 | Byte(c.A) << 24;
    }
}
