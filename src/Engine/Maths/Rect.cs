using System.Numerics;

namespace Pellan.Engine;

/// <summary>An upright rectangle: a corner and the size.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public static readonly Rect One = new(0, 0, 1, 1);

    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Position => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    public readonly bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < Right && p.Y < Top;

    /// <summary>What both cover; of no size when they do not meet.</summary>
    public readonly Rect Overlap(Rect other)
    {
        var min = Vector2.Max(Position, other.Position);
        return FromCorners(min, Vector2.Max(min, Vector2.Min(Position + Size, other.Position + other.Size)));
    }
}
