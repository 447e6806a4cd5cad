using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Pellan.Engine;

public enum Axis { X, Y, Z }

/// <summary>
/// A cylinder with round ends. Upright on a free body it is a walking figure: when its height changes, its feet stay where they are and the
/// object moves by half the difference. Below a ceiling it grows as far as there is room, and the rest as soon as there is.
/// </summary>
public sealed class CapsuleCollider : Collider
{
    Vector3 center;
    float radius = 0.5f, height = 2, reached = 2;
    Axis axis = Axis.Y;
    Quaternion tilt = Quaternion.Identity;

    [Stored] public Vector3 Center { get => center; set => Set(ref center, value); }
    [Stored] public float Radius { get => radius; set => Set(ref radius, value); }

    /// <summary>With both caps, as asked for. Below twice the radius it is a sphere.</summary>
    [Stored]
    public float Height
    {
        get => height;
        set
        {
            if (!Change(ref height, value, "collider")) return;
            if (IsFigure) Grow();
            else reached = value;
            Remake();
        }
    }

    /// <summary>The object's own axis that it lies along.</summary>
    [Stored] public Axis Axis { get => axis; set => Set(ref axis, value); }

    /// <summary>Turns it about its center, for limbs that lie along no axis of their bone.</summary>
    [Stored] public Quaternion Tilt { get => tilt; set => Set(ref tilt, value); }

    public override Bounds Bounds
    {
        get
        {
            float wide = 2 * radius, longer = Math.Max(0, reached - wide);
            var size = new Vector3(wide) + longer * Vector3.Abs(Line);
            return Bounds.FromCenter(center, size).Transformed(Object.LocalToWorld);
        }
    }

    /// <summary>The direction that it lies along, in its object.</summary>
    internal Vector3 Line => Vector3.Transform(axis == Axis.X ? Vector3.UnitX : axis == Axis.Y ? Vector3.UnitY : Vector3.UnitZ, tilt);

    // Where the object's origin lies at the feet, whoever changes the height also lifts the center.
    bool IsFigure =>
        solid != null && solid.Free && axis == Axis.Y
        && center.X == 0 && center.Z == 0 && MathF.Abs(center.Y - reached / 2) > 0.01f;

    /// <summary>Still lower than asked for, because of a ceiling.</summary>
    internal bool IsCramped => reached < height;

    /// <summary>Length between the middles of its caps, and their radius, in the world.</summary>
    internal (float length, float radius) Measure(Vector3 scale) => Measure(reached, radius, axis, scale);

    internal static (float length, float radius) Measure(float height, float radius, Axis axis, Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        float along = scale[(int)axis];
        float across = Math.Max(scale[((int)axis + 1) % 3], scale[((int)axis + 2) % 3]);
        float r = Math.Max(0.001f, radius * across);
        return (Math.Max(0, height * along - 2 * r), r);
    }

    internal override RigidBodyShape MakeShape(Vector3 scale, out Pose place)
    {
        place = new(center * scale, tilt * axis switch
        {
            Axis.X => Maths.Euler(0, 0, 90),
            Axis.Z => Maths.Euler(90, 0, 0),
            _ => Quaternion.Identity,
        });
        return Shape(Measure(scale));
    }

    internal static RigidBodyShape Shape((float length, float radius) size) =>
        size.length < 0.001f ? new SphereShape(size.radius) : new CapsuleShape(size.radius, size.length);

    /// <summary>Comes as close to the height asked for as there is room above.</summary>
    internal void Grow()
    {
        float scale = Math.Abs(Object.WorldScale.Y), now = Math.Max(reached, 2 * radius), wanted = Math.Max(height, 2 * radius);
        float more = (wanted - now) * scale;
        if (more > 0) more = Walker.RoomAbove(this, more);
        if (more == 0) return;
        reached = more == (wanted - now) * scale ? height : now + more / scale;
        Object.Position += new Vector3(0, more / 2, 0);
        Remake();
    }
}
