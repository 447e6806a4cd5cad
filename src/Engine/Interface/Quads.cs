using System.Numerics;

namespace Pellan.Engine;

/// <summary>Puts pictures on a canvas batch.</summary>
static class Quads
{
    /// <summary>
    /// A part of a texture over an area of a graphic, seen from its pivot. Upright edges lie on whole pixels.
    /// What is thinner than a pixel still shows as one, unless it is a slice between others that would then overlap.
    /// </summary>
    public static void Add(CanvasBatch batch, in Placement at, Texture texture, Rect area, Rect part, Color color, bool slice = false)
    {
        if (color.A <= 0 || area.Width <= 0 || area.Height <= 0) return;
        if (!texture) texture = null;
        if (at.IsUpright)
        {
            Vector2 from = at.Point(area.X, area.Y), to = at.Point(area.Right, area.Top);
            if (at.Detail == 1) (from, to) = (Snap(from), Vector2.Max(Snap(to), Snap(from) + (slice ? Vector2.Zero : Vector2.One)));
            if (from.X == to.X || from.Y == to.Y) return;
            batch.Add(texture, Rect.FromCorners(from, to), part, color);
            return;
        }
        Vector2 a = at.Point(area.X, area.Y), b = at.Point(area.X, area.Top);
        Vector2 c = at.Point(area.Right, area.Top), d = at.Point(area.Right, area.Y);
        batch.Add(texture, [a, b, c, d], part, color);
    }

    static Vector2 Snap(Vector2 p) => new(MathF.Floor(p.X + 0.5f), MathF.Floor(p.Y + 0.5f));
}
