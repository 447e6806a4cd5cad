using System.Numerics;

namespace Pellan.Game;

/// <summary>A direction in two bytes: its angle from the z axis, and its angle around it.</summary>
public static class Normal2Bytes
{
    public static void Encode(Vector3 normal, out byte bA, out byte bB)
    {
        if (normal.X == 0 && normal.Y == 0) (bA, bB) = (normal.Z > 0 ? (byte)0 : (byte)128, 0);
        else (bA, bB) = (pack(MathF.Acos(Math.Clamp(normal.Z, -1, 1))), pack(MathF.Atan2(normal.Y, normal.X)));
    }

    public static Vector3 Decode(byte a, byte b)
    {
        float latitude = a * MathF.Tau / 256, longitude = b * MathF.Tau / 256;
        return new(MathF.Cos(longitude) * MathF.Sin(latitude), MathF.Sin(longitude) * MathF.Sin(latitude), MathF.Cos(latitude));
    }

    static byte pack(float radians) => (byte)((int)(radians * Maths.Degrees * 255 / 360) & 255);
}
