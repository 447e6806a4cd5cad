using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The quads of one canvas, drawn in the order in which they were added: those that share a texture and a clip rectangle go
/// out in one call. It is kept from frame to frame; clear and fill it again when something on the canvas changed.
/// Units are pixels from the lower left corner of the window, or metres of the canvas object for a canvas in the world.
/// </summary>
public sealed class CanvasBatch
{
    /// <summary>Draws the batch over the cameras' pictures until it is removed. Higher orders come on top.</summary>
    public static void Show(CanvasBatch batch) { }
    public static void Hide(CanvasBatch batch) { }

    public int Order { get; set; }
    /// <summary>Null for a canvas that lies on the screen. Otherwise the quads lie in the plane of this object.</summary>
    public SceneObject World { get; set; }

    public void Clear() { }

    /// <summary>What follows shows only inside this rectangle; null ends that.</summary>
    public void Clip(Rect? area) { }

    /// <summary>An upright picture. Null as texture fills with the color; the part of the texture is in shares of its size from the upper left corner.</summary>
    public void Add(Texture texture, Rect place, Rect part, Color color) { }

    /// <summary>A picture with free corners: lower left, upper left, upper right, lower right.</summary>
    public void Add(Texture texture, ReadOnlySpan<Vector2> corners, Rect part, Color color) { }

    /// <summary>A letter. The texture holds coverage in red and the distance to the edge in green (128 on the edge, 36 a pixel, more inside); the outline's width is in pixels.</summary>
    public void AddGlyph(Texture texture, ReadOnlySpan<Vector2> corners, Rect part, Color color, Color outline = default, float outlineWidth = 0) { }
}
