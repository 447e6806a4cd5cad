using System.Numerics;

namespace Pellan.Engine;

/// <summary>A place and a turn, without scale.</summary>
readonly record struct Pose(Vector3 Position, Quaternion Rotation)
{
    public static readonly Pose Identity = new(Vector3.Zero, Quaternion.Identity);

    public static Pose Of(SceneObject o) => new(o.Position, o.Rotation);

    public Vector3 Point(Vector3 local) => Position + Vector3.Transform(local, Rotation);

    /// <summary>Where something stands that has this pose within another.</summary>
    public Pose In(Pose outer) => new(outer.Point(Position), Quaternion.Normalize(outer.Rotation * Rotation));

    /// <summary>How this pose reads from another.</summary>
    public Pose From(Pose outer)
    {
        var back = Quaternion.Conjugate(outer.Rotation);
        return new(Vector3.Transform(Position - outer.Position, back), Quaternion.Normalize(back * Rotation));
    }

    /// <summary>Equal but for rounding, a few hundred metres from the origin too.</summary>
    public bool IsNear(Pose other) =>
        (Position - other.Position).LengthSquared() < 2.5e-7f && (Rotation - other.Rotation).LengthSquared() < 1e-8f;

    public static Pose Lerp(Pose a, Pose b, float t) =>
        new(Vector3.Lerp(a.Position, b.Position, t), Quaternion.Slerp(a.Rotation, b.Rotation, t));

    /// <summary>The turning speed that leads from one rotation to another, in radians a second about axes of the world.</summary>
    public static Vector3 Spin(Quaternion from, Quaternion to, float seconds)
    {
        var way = to * Quaternion.Conjugate(from);
        var axis = new Vector3(way.X, way.Y, way.Z) * (way.W < 0 ? -1 : 1);
        float sine = axis.Length();
        return sine < 1e-6f ? Vector3.Zero : axis * (2 * MathF.Atan2(sine, MathF.Abs(way.W)) / (sine * seconds));
    }
}
