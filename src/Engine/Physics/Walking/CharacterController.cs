using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Pellan.Engine;

/// <summary>
/// An upright capsule without a body that is moved by code, at once: it slides along walls, climbs low edges and slides off what is
/// too steep. No force moves it, and it falls only when it is moved down.
/// </summary>
public sealed class CharacterController : Collider
{
    Vector3 center;
    float radius = 0.5f, height = 2;
    float falling;                      // m/s that SimpleMove has gathered
    float floor;                        // the height of the point that it stands on

    [Stored] public Vector3 Center { get => center; set => Set(ref center, value); }
    [Stored] public float Radius { get => radius; set => Set(ref radius, value); }
    /// <summary>With both caps. Below twice the radius it is a sphere.</summary>
    [Stored] public float Height { get => height; set => Set(ref height, value); }

    /// <summary>Whether the last move ended on a floor. A move upwards never does.</summary>
    public bool Grounded { get; private set; }
    /// <summary>What the last move came to, in metres a second.</summary>
    public Vector3 Velocity { get; private set; }

    public override Bounds Bounds =>
        Bounds.FromCenter(center, new(2 * radius, Math.Max(height, 2 * radius), 2 * radius)).Transformed(Object.LocalToWorld);

    /// <summary>Goes as far as it gets. Switched off it stays where it is.</summary>
    public void Move(Vector3 way)
    {
        if (!IsRunning || !Takes(way, "position")) return;
        Stride.LookAround(Object);
        if (solid == null) return;
        Stride.Begin(this, Measure(Object.WorldScale));
        var from = Object.Point(center);
        var to = Stride.Walk(Stride.Clear(from), way.Flat(), Grounded ? floor + Stride.StepHeight + 0.01f : float.MinValue);
        to = way.Y > 0 ? Rise(to, way.Y) : Sink(to, -way.Y);
        Velocity = Time.Delta > 0 ? (to - from) / Time.Delta : Vector3.Zero;
        Object.Position += to - from;
    }

    /// <summary>Walks for a frame or step at so many metres a second, and falls by gravity. The upward part does not count.</summary>
    public void SimpleMove(Vector3 velocity)
    {
        falling = (Grounded ? 0 : falling) - Physics.Gravity.Y * Time.Delta;
        Move(velocity with { Y = -falling } * Time.Delta);
    }

    internal override RigidBodyShape MakeShape(Vector3 scale, out Pose place)
    {
        place = new(center * scale, Quaternion.Identity);
        return CapsuleCollider.Shape(Measure(scale));
    }

    (float length, float radius) Measure(Vector3 scale) => CapsuleCollider.Measure(height, radius, Axis.Y, scale);

    Vector3 Rise(Vector3 at, float height)
    {
        Grounded = false;
        Stride.Cast(at, new(0, height, 0), out float free, out _);
        return at + new Vector3(0, Math.Max(0, free), 0);
    }

    /// <summary>Once on the ground it keeps to it, down stairs and slopes too.</summary>
    Vector3 Sink(Vector3 at, float depth)
    {
        float reach = Grounded ? Math.Max(depth, Stride.StepHeight) : depth;
        bool blocked = Stride.Cast(at, new(0, -reach, 0), out float free, out var normal);
        Grounded = blocked && Stride.MetFloor(normal);
        floor = Stride.Touched.Y;
        if (Grounded) return at - new Vector3(0, free, 0);
        if (!blocked || free >= depth) return at - new Vector3(0, depth, 0);

        // Too steep: the rest of the way leads down along it. Wedged between two such slopes it stands.
        free = Math.Max(0, free);
        at.Y -= free;
        var along = (normal * normal.Y - Vector3.UnitY) * (depth - free);
        Grounded = Stride.Cast(at, along, out free, out var next) && Vector3.Dot(next.Flat(), normal.Flat()) < 0;
        return at + along.Normalized() * Math.Max(0, free);
    }
}
