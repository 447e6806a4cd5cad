using System.Numerics;

namespace Pellan.Engine;

/// <summary>Geometry as seen from above: x stays x, and z becomes y.</summary>
static class FromAbove
{
    public static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);
    public static Vector3 AtHeight(this Vector2 v, float y) => new(v.X, y, v.Y);
    public static Vector2 TurnedLeft(this Vector2 v) => new(-v.Y, v.X);

    /// <summary>Above 0 when b points to the left of a.</summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 NearestOnLine(Vector2 a, Vector2 b, Vector2 point)
    {
        var way = b - a;
        float along = Vector2.Dot(point - a, way), whole = way.LengthSquared();
        return along <= 0 ? a : along >= whole ? b : a + way * (along / whole);
    }
}
