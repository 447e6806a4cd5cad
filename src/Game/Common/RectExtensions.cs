/*
 * Grows a rectangle just enough to take in a point and returns it as a new one; a point already
 * inside changes nothing.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Rectangles that grow around points.</summary>
public static class RectExtensions
{
    public static Rect GetExtended(this Rect rect, Vector2 point)
    {
        var (min, max) = (Vector2.Min(rect.Position, point), Vector2.Max(rect.Position + rect.Size, point));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
