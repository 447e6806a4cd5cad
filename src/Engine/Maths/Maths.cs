/*
 * Gives vectors, angles and rotations the helpers that movement and aiming build on. Angles go in
 * and out in degrees, except for the step of TurnTowards. Differences of angles pass through
 * WrapAngle, and both LookRotation and TurnTowards lean on FromTo. Directions without length give
 * a zero vector or no turn instead of NaN, and callers may test for exactly zero.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>What System.Numerics lacks, in the game's axes: left-handed, x right, y up, z forward, degrees.</summary>
public static class Maths
{
    public const float Radians = MathF.PI / 180, Degrees = 180 / MathF.PI;

    /// <summary>Length 1, or zero for a zero vector.</summary>
    public static Vector3 Normalized(this Vector3 v)
    {
        float length = v.Length();
        // Below this length the result is exactly zero, which LookRotation compares against;
        // dividing would give NaN or a direction made of rounding noise.
        return length > 1e-12f ? v / length : Vector3.Zero;
    }

    public static Vector2 Normalized(this Vector2 v)
    {
        float length = v.Length();
        return length > 1e-12f ? v / length : Vector2.Zero;
    }

    public static Vector3 Flat(this Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>The yaw that looks this way, -180 to 180 degrees.</summary>
    public static float Yaw(this Vector3 way) => MathF.Atan2(way.X, way.Z) * Degrees;

    /// <summary>Pitch, yaw and roll in degrees to a rotation: roll first, yaw outermost.</summary>
    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * Radians, pitch * Radians, roll * Radians);

    public static Vector3 ToEuler(this Quaternion q)
    {
        // Rounding can push the sine just past 1, where Asin would return NaN.
        float sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        // Looking straight up or down, yaw and roll turn about the same axis and cannot be told
        // apart, so yaw takes the whole turn and roll is 0.
        var angles = MathF.Abs(sinPitch) > 0.99999f
            ? new Vector3(MathF.CopySign(90, sinPitch), 2 * MathF.Atan2(q.Y, q.W) * Degrees, 0)
            : new Vector3(MathF.Asin(sinPitch) * Degrees,
                MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * Degrees,
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * Degrees);
        // Pitch comes out wrapped too: looking up by 30 degrees, which is -30, reads as 330.
        return WrapAngles(angles);
    }

    /// <summary>0 (included) to 360.</summary>
    public static float WrapAngle(float degrees)
    {
        float wrapped = degrees % 360;
        if (wrapped < 0) wrapped += 360;
        // A tiny negative angle plus 360 rounds to 360 itself, which must come back as 0 to keep
        // the upper end out.
        return wrapped >= 360 ? 0 : wrapped;
    }

    public static Vector3 WrapAngles(Vector3 degrees) => new(WrapAngle(degrees.X), WrapAngle(degrees.Y), WrapAngle(degrees.Z));

    /// <summary>The way from one angle to another, -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = WrapAngle(to - from);
        // From 350 to 10 the difference -340 wraps to 20; from 10 to 350 it is 340 and becomes
        // -20. Exactly half a turn comes out as 180, not -180.
        return delta > 180 ? delta - 360 : delta;
    }

    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float length = way.Length();
        return length <= step || length == 0 ? to : from + way * (step / length);
    }

    public static float MoveTowardsAngle(float from, float to, float step)
    {
        float delta = DeltaAngle(from, to);
        // Goes the short way round, and the result is not wrapped: from 350 towards 10 by 15 gives
        // 365.
        return MathF.Abs(delta) <= step ? to : from + MathF.Sign(delta) * step;
    }

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees)
    {
        float angle = Angle(from, to);
        return angle <= degrees || angle == 0 ? to : Quaternion.Slerp(from, to, degrees / angle);
    }

    /// <summary>Turns a vector by at most so many radians; its length stays.</summary>
    public static Vector3 TurnTowards(Vector3 from, Vector3 to, float radians)
    {
        float angle = Angle(from, to) * Radians;
        if (angle == 0) return from;
        // Slerp from no turn to the full one takes the share that the step allows: 0.5 radians of
        // a 2 radian angle is a quarter of it.
        var turned = Vector3.Transform(from, Quaternion.Slerp(Quaternion.Identity, FromTo(from, to), Math.Min(1, radians / angle)));
        return turned.Normalized() * from.Length();
    }

    /// <summary>
    /// A quaternion and its negative are the same rotation, hence the absolute value; Min keeps
    /// rounding from taking Acos out of its range.
    /// </summary>
    public static float Angle(Quaternion a, Quaternion b) => 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) * Degrees;
    /// <summary>
    /// Needs no unit vectors, since both arguments grow with the lengths alike, and stays exact for
    /// tiny angles where Acos would not. A zero vector gives 0.
    /// </summary>
    public static float Angle(Vector3 a, Vector3 b) => MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b)) * Degrees;

    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0, 1));
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Math.Clamp(t, 0, 1));
    /// <summary>Where x lies between a and b, 0 to 1.</summary>
    public static float InverseLerp(float a, float b, float x) => a == b ? 0 : Math.Clamp((x - a) / (b - a), 0, 1);

    /// <summary>The same with soft ends.</summary>
    public static float SmoothStep(float a, float b, float x)
    {
        float t = InverseLerp(a, b, x);
        return t * t * (3 - 2 * t);
    }

    /// <summary>The rotation that makes forward look along a way.</summary>
    public static Quaternion LookRotation(Vector3 way, Vector3? up = null)
    {
        var z = way.Normalized();
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Vector3.Cross(up ?? Vector3.UnitY, z).Normalized();
        // The way runs along up, so no sideways axis follows from it; any shortest turn will do.
        if (x == Vector3.Zero) return FromTo(Vector3.UnitZ, z);
        var y = Vector3.Cross(z, x);
        // Rows, not columns: System.Numerics multiplies row vectors from the left, so each row is
        // where one axis ends up.
        var axes = new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(axes));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var (a, b) = (from.Normalized(), to.Normalized());
        float cos = Vector3.Dot(a, b);
        // For opposite directions the cross product and 1 + cos both vanish, leaving nothing to
        // normalize. Any axis square to the first direction serves for the half turn.
        if (cos < -0.999999f)
        {
            var axis = Vector3.Cross(a, MathF.Abs(a.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY).Normalized();
            return Quaternion.CreateFromAxisAngle(axis, MathF.PI);
        }
        // The cross product is as long as the sine, and sine to 1 + cosine is the tangent of half
        // the angle, just what a quaternion holds. At 90 degrees that is 1 to 1, so 45.
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + cos));
    }
}
