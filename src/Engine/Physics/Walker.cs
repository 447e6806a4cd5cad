using System.Numerics;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>
/// Moves an upright capsule on foot: it slides along walls, climbs edges, keeps to the ground downhill and pushes loose things.
/// The body's own speed holds only falls, jumps and pushes.
/// </summary>
static class Walker
{
    const float Skin = 0.02f;           // the capsule that is swept is thinner, or it would stick to what it touches
    const float StepHeight = 0.25f;
    const float FloorNormal = 0.8f;     // upward part of the normal: 35 degrees and a little
    const float Bevel = 0.15f;          // so far ahead the floor may begin behind a slanting edge
    const float Press = 0.005f;         // as deep it stands in the floor, to touch it in every step
    const float Rising = 0.5f;          // m/s upwards from which it no longer keeps to the ground

    static Solid walker;
    static float radius, halfLength;
    static Vector3 start, direction, touched;
    static Solid inTheWay;

    static readonly DynamicTree.SweepCastFilterPre canBlock = static x =>
    {
        var c = PairRules.Owner(x);
        return !c.entryTrigger && c.solid != walker && Layers.Touch(c.entryLayer, walker.Object.Layer)
            && !PairRules.Ignores(walker, c) && !PairRules.Ignores(c.solid, walker.Colliders[0]);
    };
    // Neither what it touches already nor what it moves away from.
    static readonly DynamicTree.SweepCastFilterPost isAhead = static x =>
        x.Lambda > 0 && Vector3.Dot(x.Normal, direction) > 0 && Physics.IsNear(x.Entity, start + direction * x.Lambda, 1 + halfLength);

    public static void Move(Body body, Vector3 distance)
    {
        Physics.BringUpToDate();
        var capsule = body.Object.Get<CapsuleCollider>();
        if (!capsule || !Begin(capsule))
        {
            body.Object.Position += distance;
            return;
        }
        if (capsule.IsCramped) capsule.Grow();
        var solid = walker;
        bool grounded = HoldsFloor(solid, out float sunk) || solid.KeepsToGround;
        Vector3 from = capsule.Object.Point(capsule.Center), to = Slide(from, distance);
        float got = (to - from).Length();
        if (got < distance.Length() * 0.99f) to = Climb(from, distance, got) ?? to;
        solid.KeepsToGround = Cast(to, new(0, -StepHeight, 0), out float fall, out _) && grounded && body.Velocity.Y < Rising;
        if (sunk > 2 * Press) to.Y += sunk / 2;             // a hard landing: a cast from within the floor would not find it
        else if (solid.KeepsToGround) to.Y -= fall + Press;
        body.Object.Position += to - from;
    }

    /// <summary>How far a capsule can grow upwards.</summary>
    public static float RoomAbove(CapsuleCollider capsule, float wanted)
    {
        Physics.BringUpToDate();
        if (!Begin(capsule)) return wanted;
        Cast(capsule.Object.Point(capsule.Center), new(0, wanted, 0), out float free, out _);
        return Math.Max(0, free);
    }

    static bool Begin(CapsuleCollider capsule)
    {
        if (capsule.solid is not { Free: true } solid) return false;
        walker = solid;
        (float length, radius) = capsule.Measure(capsule.Object.WorldScale);
        halfLength = length / 2;
        return true;
    }

    /// <summary>
    /// Sweeps the capsule. Free is the distance up to what blocks it, or the whole way; a little below 0 when it stands in it.
    /// </summary>
    static bool Cast(Vector3 from, Vector3 way, out float free, out Vector3 normal)
    {
        free = way.Length();
        normal = default;
        if (free < 1e-6f) return false;
        (start, direction) = (from, way / free);
        float reach = free + Skin, thin = Math.Max(radius - Skin, radius / 2);
        MeshShape.Reach = reach;
        bool found = Physics.Library.DynamicTree.SweepCastCapsule(thin, halfLength, JQuaternion.Identity, from, direction, reach,
            canBlock, isAhead, out var entry, out _, out var point, out var into, out float distance);
        if (!found) return false;
        inTheWay = PairRules.Owner(entry).solid;
        touched = point;
        normal = -into;
        free = distance - Skin;
        return true;
    }

    static Vector3 Slide(Vector3 at, Vector3 way)
    {
        float speed = way.Length() / Time.Step;
        for (int i = 0; i < 3 && way.LengthSquared() > 1e-8f; i++)
        {
            if (!Cast(at, way, out float free, out var normal)) return at + way;
            free = Math.Max(0, free);
            at += direction * free;
            way -= direction * free;
            if (inTheWay.Free) Push(inTheWay.Rigid, speed);
            normal = normal.Flat().Normalized();
            way -= normal * Vector3.Dot(way, normal);
        }
        return at;
    }

    /// <summary>Light things are carried along, heavy ones hardly move.</summary>
    static void Push(RigidBody thing, float speed)
    {
        float wanted = speed * walker.Rigid.Mass / (walker.Rigid.Mass + thing.Mass), has = Vector3.Dot(thing.Velocity, direction);
        if (has < wanted) thing.ApplyImpulse(direction * ((wanted - has) * thing.Mass));
    }

    /// <summary>The same way one step higher, when that leads further and onto a floor that one can stand on.</summary>
    static Vector3? Climb(Vector3 from, Vector3 way, float got)
    {
        Cast(from, new(0, StepHeight, 0), out float up, out _);
        up = Math.Max(0, up);
        Vector3 high = from + new Vector3(0, up, 0), over = Slide(high, way);
        if ((over - high).Length() <= got + 1e-4f || !Cast(over, new(0, -up, 0), out float down, out _)) return null;
        var ahead = way.Normalized();
        return IsFloor(touched + ahead * 0.02f) || IsFloor(touched + ahead * Bevel) ? over - new Vector3(0, down, 0) : null;
    }

    static bool IsFloor(Vector3 near)
    {
        int layers = Layers.Touching(walker.Object.Layer);
        var above = near + new Vector3(0, Bevel, 0);
        return Physics.Ray(above, -Vector3.UnitY, out var floor, 2 * Bevel, layers) && floor.Normal.Y > FloorNormal;
    }

    /// <summary>Whether it stood on something in the last step, and how deep in it. Whoever walks has a firm stand there.</summary>
    static bool HoldsFloor(Solid solid, out float sunk)
    {
        bool holds = false;
        sunk = 0;
        foreach (var arbiter in solid.Rigid.Contacts)
        {
            ref var data = ref arbiter.Handle.Data;
            data.Friction = 1;
            bool isFirst = arbiter.Body1 == solid.Rigid;
            for (int i = 0; i < ContactPoints.Most; i++)
            {
                ref var point = ref data.Point(i);
                if (!arbiter.Holds(i) || point.Normal.Y * (isFirst ? -1 : 1) <= FloorNormal) continue;
                holds = true;
                float first = arbiter.Body1.Position.Y + point.RelativePosition1.Y;
                float second = arbiter.Body2.Position.Y + point.RelativePosition2.Y;
                sunk = Math.Max(sunk, isFirst ? second - first : first - second);
            }
        }
        return holds;
    }
}
