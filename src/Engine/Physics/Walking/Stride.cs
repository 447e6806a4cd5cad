using System.Numerics;
using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>Where an upright capsule gets to on foot: it slides along walls and climbs edges, and a free one pushes loose things.</summary>
static class Stride
{
    public const float StepHeight = 0.25f;
    public const float FloorNormal = 0.8f;      // upward part of the normal: 35 degrees and a little
    const float Skin = 0.02f;                   // the capsule that is swept is thinner, or it would stick to what it touches
    const float Bevel = 0.15f;                  // so far ahead the floor may begin behind a slanting edge

    static Collider walker;
    static float radius, halfLength;
    static Vector3 start, direction;

    /// <summary>What the last cast has met, and the point there.</summary>
    public static Solid Met { get; private set; }
    public static Vector3 Touched { get; private set; }

    // Its own limbs are never in its way.
    static readonly DynamicTree.SweepCastFilterPre canBlock = static x =>
    {
        var c = PairRules.Owner(x);
        return !c.entryTrigger && c.solid.Whole != walker.solid && Layers.Touch(c.entryLayer, walker.Object.Layer)
            && !c.Object.IsBelow(walker.Object) && !PairRules.AreApart(walker, c);
    };
    // Neither what it touches already nor what it moves away from.
    static readonly DynamicTree.SweepCastFilterPost isAhead = static x =>
        x.Lambda > 0 && Vector3.Dot(x.Normal, direction) > 0 && Physics.IsNear(x.Entity, start + direction * x.Lambda, 1 + halfLength);

    /// <summary>Brings the walker and all that could be in its way up to date.</summary>
    public static void LookAround(SceneObject walker) => Physics.BringUpToDate(Layers.Touching(walker.Layer) | 1 << walker.Layer);

    /// <summary>The capsule that all further questions are about, with the length between the middles of its caps.</summary>
    public static void Begin(Collider capsule, (float length, float radius) size) =>
        (walker, halfLength, radius) = (capsule, size.length / 2, size.radius);

    /// <summary>Where its middle is after a way along the ground. It climbs no edge that lies above the given height.</summary>
    public static Vector3 Walk(Vector3 from, Vector3 way, float highest = float.MaxValue)
    {
        var to = Slide(from, way);
        float got = (to - from).Length();
        return got < way.Length() * 0.99f && Climb(from, way, got) is { } above && Touched.Y <= highest ? above : to;
    }

    /// <summary>The nearest place at which it sticks in nothing. Floors lift it straight up, or it would creep down each slope.</summary>
    public static Vector3 Clear(Vector3 at)
    {
        var half = new Vector3(radius, radius + halfLength, radius);
        var overlaps = new PushingOut { At = at };
        Physics.Library.DynamicTree.Query(ref overlaps, new JBoundingBox(at - half, at + half));
        return overlaps.At;
    }

    /// <summary>Whether what the last cast has met can be stood on: a floor, or the edge of one.</summary>
    public static bool MetFloor(Vector3 normal) =>
        normal.Y > FloorNormal || normal.Y > 0 && IsFloor(Touched - normal.Flat().Normalized() * Skin);

    /// <summary>
    /// Sweeps the capsule. Free is the distance up to what blocks it, or the whole way; a little below 0 when it stands in it.
    /// </summary>
    public static bool Cast(Vector3 from, Vector3 way, out float free, out Vector3 normal)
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
        Met = PairRules.Owner(entry).solid;
        Touched = point;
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
            if (Met.Free && walker.solid.Free) Push(Met.Rigid, speed);
            normal = normal.Flat().Normalized();
            way -= normal * Vector3.Dot(way, normal);
        }
        return at;
    }

    /// <summary>Light things are carried along, heavy ones hardly move.</summary>
    static void Push(RigidBody thing, float speed)
    {
        float mass = walker.solid.Rigid.Mass;
        float wanted = speed * mass / (mass + thing.Mass), has = Vector3.Dot(thing.Velocity, direction);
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
        return IsFloor(Touched + ahead * 0.02f) || IsFloor(Touched + ahead * Bevel) ? over - new Vector3(0, down, 0) : null;
    }

    static bool IsFloor(Vector3 near)
    {
        int layers = Layers.Touching(walker.Object.Layer);
        var above = near + new Vector3(0, Bevel, 0);
        return Physics.Ray(above, -Vector3.UnitY, out var floor, 2 * Bevel, layers) && floor.Normal.Y > FloorNormal;
    }

    struct PushingOut : ISink<IDynamicTreeProxy>
    {
        public Vector3 At;

        public void Add(in IDynamicTreeProxy entry)
        {
            if (!canBlock(entry) || PairRules.Owner(entry).solid.Free) return;         // loose things give way by themselves
            if (entry is ColliderShape shape) Leave(shape, shape.RigidBody.Orientation, (Vector3)shape.RigidBody.Position - At);
            if (entry is not MeshShape mesh) return;
            var half = new Vector3(radius, radius + halfLength, radius);
            foreach (var near in mesh.Touching(new(At - half, At + half)))
            {
                var triangle = mesh.Around(At, near);
                if (Vector3.Dot(triangle.Normal, triangle.A) < 0) Leave(triangle, JQuaternion.Identity, Vector3.Zero);
            }
        }

        void Leave<T>(in T shape, JQuaternion turn, Vector3 place) where T : ISupportMappable
        {
            var line = SupportPrimitives.CreateCapsule(Skin, halfLength);
            NarrowPhase.Collision(line, shape, turn, place, out _, out _, out var into, out float depth);
            depth += radius - Skin - Skin / 4;          // the test is exact for shapes that are apart
            if (depth > 0) At -= -into.Y > FloorNormal ? new(0, depth / into.Y, 0) : (Vector3)into * depth;
        }
    }
}
