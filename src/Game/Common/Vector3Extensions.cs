using System.Numerics;

namespace Pellan.Game;

/// <summary>Two components of a vector, in the order of the name.</summary>
public static class Vector3Extensions
{
    public static Vector2 xy(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 yz(this Vector3 v) => new(v.Y, v.Z);
    public static Vector2 yx(this Vector3 v) => new(v.Y, v.X);
    public static Vector2 zx(this Vector3 v) => new(v.Z, v.X);
    public static Vector2 zy(this Vector3 v) => new(v.Z, v.Y);

    /// <summary>0 for an index that is none of the three.</summary>
    public static float get(this Vector3 v, int index) => index is >= 0 and <= 2 ? v[index] : 0;
}
