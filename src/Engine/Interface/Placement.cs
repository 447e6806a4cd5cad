using System.Numerics;

namespace Pellan.Engine;

/// <summary>Where a graphic lies on its canvas: its pivot and what one unit to the right and up means there.</summary>
readonly struct Placement
{
    public readonly Vector2 Origin, Right, Up;
    /// <summary>Pixels that text is made of for each unit of the canvas: 1 on the screen, where those are one and the same.</summary>
    public readonly float Detail;

    public Placement(in Matrix4x4 toCanvas, float detail)
    {
        Origin = new(toCanvas.M41, toCanvas.M42);
        Right = new(toCanvas.M11, toCanvas.M12);
        Up = new(toCanvas.M21, toCanvas.M22);
        Detail = detail;
    }

    /// <summary>Neither turned nor mirrored: edges and letters can follow the pixels.</summary>
    public bool IsUpright => MathF.Abs(Right.Y) < 1e-4f && MathF.Abs(Up.X) < 1e-4f && Right.X > 0 && Up.Y > 0;

    public Vector2 Point(float x, float y) => Origin + Right * x + Up * y;

    /// <summary>The upright rectangle around a part of the graphic.</summary>
    public Rect Bounds(Rect area)
    {
        Vector2 a = Point(area.X, area.Y), b = Point(area.Right, area.Top);
        if (IsUpright) return Rect.FromCorners(a, b);
        Vector2 c = Point(area.X, area.Top), d = Point(area.Right, area.Y);
        return Rect.FromCorners(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>Whether a point of the canvas lies in a part of the graphic.</summary>
    public bool Hits(Rect area, Vector2 point)
    {
        float det = Right.X * Up.Y - Right.Y * Up.X;
        if (det == 0) return false;
        var way = point - Origin;
        return area.Contains(new((way.X * Up.Y - way.Y * Up.X) / det, (way.Y * Right.X - way.X * Right.Y) / det));
    }
}
