/*
 * Describes a box by its lowest and highest corner, for growing, testing and transforming. Each
 * operation returns a new box, so a box around many points is built by starting from Empty and
 * keeping the result of each With.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>An axis-aligned box.</summary>
public record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>
    /// Inverted on purpose: the first point added becomes both corners.
    /// </summary>
    public static readonly Bounds Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public readonly Vector3 Center => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;
    public readonly bool IsEmpty => Min.X > Max.X;

    public static Bounds FromCenter(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);
    public readonly Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public readonly Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public readonly bool Contains(Vector3 p) =>
        p.X >= Min.X && p.Y >= Min.Y && p.Z >= Min.Z
        && p.X <= Max.X && p.Y <= Max.Y && p.Z <= Max.Z;

    /// <summary>
    /// Boxes that only share a face, edge or corner count as touching.
    /// </summary>
    public readonly bool Touches(Bounds b) =>
        b.Max.X >= Min.X && b.Max.Y >= Min.Y && b.Max.Z >= Min.Z
        && b.Min.X <= Max.X && b.Min.Y <= Max.Y && b.Min.Z <= Max.Z;

    /// <summary>The box around this one after a transform.</summary>
    public readonly Bounds Transformed(in Matrix4x4 m)
    {
        // The center of infinite corners would be NaN.
        if (IsEmpty) return this;
        var (center, half) = (Vector3.Transform(Center, m), Size / 2);
        // Absolute values keep turned sides from cancelling out: a quarter turn about Z makes half
        // sizes 2 and 1 into 1 and 2.
        var reach = new Vector3(
            MathF.Abs(m.M11) * half.X + MathF.Abs(m.M21) * half.Y + MathF.Abs(m.M31) * half.Z,
            MathF.Abs(m.M12) * half.X + MathF.Abs(m.M22) * half.Y + MathF.Abs(m.M32) * half.Z,
            MathF.Abs(m.M13) * half.X + MathF.Abs(m.M23) * half.Y + MathF.Abs(m.M33) * half.Z);
        return new(center - reach, center + reach);
    }
}
