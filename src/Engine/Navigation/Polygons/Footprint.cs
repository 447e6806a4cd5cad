using System.Numerics;

namespace Pellan.Engine;

/// <summary>The upright box around something that may be turned any way: a rectangle from above, and two heights.</summary>
readonly record struct Footprint(Vector2 Middle, Vector2 Along, Vector2 Half, float Bottom, float Top)
{
    public static Footprint Of(SceneObject o, Vector3 center, Vector3 size)
    {
        Vector3 x = o.Vector(new(size.X / 2, 0, 0)), y = o.Vector(new(0, size.Y / 2, 0)), z = o.Vector(new(0, 0, size.Z / 2));
        var longest = x.XZ();
        if (y.XZ().LengthSquared() > longest.LengthSquared()) longest = y.XZ();
        if (z.XZ().LengthSquared() > longest.LengthSquared()) longest = z.XZ();
        var along = longest == Vector2.Zero ? Vector2.UnitX : longest.Normalized();

        float Reach(Vector3 way) => MathF.Abs(Vector3.Dot(x, way)) + MathF.Abs(Vector3.Dot(y, way)) + MathF.Abs(Vector3.Dot(z, way));
        var middle = o.Point(center);
        var half = new Vector2(Reach(along.AtHeight(0)), Reach(along.TurnedLeft().AtHeight(0)));
        return new(middle.XZ(), along, half, middle.Y - Reach(Vector3.UnitY), middle.Y + Reach(Vector3.UnitY));
    }

    public bool IsFinite => float.IsFinite(Middle.LengthSquared() + Half.LengthSquared() + Bottom + Top);

    /// <summary>Its rectangle, grown on all sides.</summary>
    public Vector2[] Rectangle(float margin)
    {
        Vector2 a = Along * (Half.X + margin), b = Along.TurnedLeft() * (Half.Y + margin);
        return [Middle - a - b, Middle + a - b, Middle + a + b, Middle - a + b];
    }

    /// <summary>The same with its corners cut off, for something round.</summary>
    public Vector2[] Octagon(float margin)
    {
        float cut = (Math.Min(Half.X, Half.Y) + margin) * (2 - MathF.Sqrt(2));
        Vector2[] square = Rectangle(margin), corners = new Vector2[8];
        for (int i = 0; i < 4; i++)
        {
            var step = (square[(i + 1) % 4] - square[i]).Normalized() * cut;
            (corners[2 * i], corners[2 * i + 1]) = (square[i] + step, square[(i + 1) % 4] - step);
        }
        return corners;
    }

    public Vector2 Nearest(Vector2 point)
    {
        var local = Vector2.Clamp(new(Vector2.Dot(point - Middle, Along), FromAbove.Cross(Along, point - Middle)), -Half, Half);
        return Middle + Along * local.X + Along.TurnedLeft() * local.Y;
    }

    /// <summary>About the furthest that any part of it lies from where it is in the other.</summary>
    public float DistanceTo(in Footprint other) =>
        Vector2.Distance(Middle, other.Middle) + Vector2.Distance(Half, other.Half)
        + MathF.Abs(FromAbove.Cross(Along, other.Along)) * Half.Length() + MathF.Abs(Top - other.Top);
}
