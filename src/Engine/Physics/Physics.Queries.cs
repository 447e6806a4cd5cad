using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Pellan.Engine;

// Questions to the world. Directions need no length of 1. Casts report nothing that they start in or touch at their start, be it
// a collider or a single triangle of a mesh; they meet triangles from the front only and pass through triggers unless asked for
// them; overlaps include triggers. Nothing here allocates.
public static partial class Physics
{
    public const float Unlimited = 10_000;

    // What the present query wants. The library calls back for each candidate.
    static int wantedLayers;
    static bool wantedTriggers;
    static Vector3 castFrom, castWay;
    static float castMargin;
    static readonly List<Hit> allHits = [];
    static readonly List<Collider> overlapping = [];

    static readonly DynamicTree.RayCastFilterPre rayWants = Wants;
    static readonly DynamicTree.RayCastFilterPre wheelWants = static x => Wants(x) && !PairRules.Owner(x).solid.Whole.Free;
    static readonly DynamicTree.RayCastFilterPost rayCollects = static x =>
    {
        if (IsHit(x.Entity, x.Lambda)) allHits.Add(HitOf(x.Entity, castFrom + castWay * x.Lambda, x.Normal, x.Lambda));
        return false;
    };
    static readonly DynamicTree.SweepCastFilterPre sweepWants = Wants;
    static readonly DynamicTree.SweepCastFilterPost sweepTakes = static x => IsHit(x.Entity, x.Lambda);

    /// <summary>The nearest collider along a ray.</summary>
    public static bool Ray(Vector3 origin, Vector3 direction, out Hit hit,
        float length = Unlimited, int layers = Layers.All, bool triggers = false)
    {
        hit = default;
        return Begin(origin, direction, 0, length, layers, triggers) && Cast(length, rayWants, out hit);
    }

    /// <summary>For wheels, within a step, when all is up to date: the nearest collider that no force can move.</summary>
    internal static bool RayToGround(Vector3 origin, Vector3 direction, float length, int layers, out Hit hit)
    {
        hit = default;
        return Aim(origin, direction, 0, length, layers, triggers: false) && Cast(length, wheelWants, out hit);
    }

    public static bool Ray(Ray ray, out Hit hit, float length = Unlimited, int layers = Layers.All, bool triggers = false) =>
        Ray(ray.Origin, ray.Direction, out hit, length, layers, triggers);

    /// <summary>The nearest collider between two points.</summary>
    public static bool Line(Vector3 from, Vector3 to, out Hit hit, int layers = Layers.All, bool triggers = false) =>
        Ray(from, to - from, out hit, (to - from).Length(), layers, triggers);

    /// <summary>The first collider that a moving sphere meets.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out Hit hit,
        float length = Unlimited, int layers = Layers.All, bool triggers = false)
    {
        hit = default;
        if (!Begin(origin, direction, radius, length, layers, triggers)) return false;
        if (!Library.DynamicTree.SweepCastSphere(radius, origin, castWay, length, sweepWants, sweepTakes,
            out var entry, out _, out var point, out var normal, out float distance)) return false;
        hit = HitOf(entry, point, -normal, distance);          // the library's sweeps name the normal into the thing they hit
        return true;
    }

    /// <summary>All colliders along a ray, the nearest first. Answers how many were written.</summary>
    public static int RayAll(Vector3 origin, Vector3 direction, Span<Hit> hits,
        float length = Unlimited, int layers = Layers.All, bool triggers = false)
    {
        allHits.Clear();
        if (!Begin(origin, direction, 0, length, layers, triggers)) return 0;
        Library.DynamicTree.RayCast(origin, castWay, length, rayWants, rayCollects, out _, out _, out _);
        allHits.Sort(static (a, b) =>
            a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Number.CompareTo(b.Collider.Number));
        return Write(allHits, hits);
    }

    /// <summary>The colliders that touch a sphere, in the order in which they were made. Answers how many were written.</summary>
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int layers = Layers.All, bool triggers = true)
    {
        FindOverlaps(SupportPrimitives.CreateSphere(radius), center, new(radius), layers, triggers);
        return Write(overlapping, found);
    }

    /// <summary>The same without a limit. The list is emptied first.</summary>
    public static void OverlapSphere(Vector3 center, float radius, List<Collider> found, int layers = Layers.All, bool triggers = true)
    {
        FindOverlaps(SupportPrimitives.CreateSphere(radius), center, new(radius), layers, triggers);
        found.Clear();
        found.AddRange(overlapping);
    }

    /// <summary>The colliders that touch a box along the world's axes.</summary>
    public static int OverlapBox(Bounds box, Span<Collider> found, int layers = Layers.All, bool triggers = true)
    {
        FindOverlaps(SupportPrimitives.CreateBox(box.Size / 2), box.Center, box.Size / 2, layers, triggers);
        return Write(overlapping, found);
    }

    public static void OverlapBox(Bounds box, List<Collider> found, int layers = Layers.All, bool triggers = true)
    {
        FindOverlaps(SupportPrimitives.CreateBox(box.Size / 2), box.Center, box.Size / 2, layers, triggers);
        found.Clear();
        found.AddRange(overlapping);
    }

    internal static Collider OwnerOf(ulong shapeId) => ByShape[(shapeId & 1UL << 63) != 0 ? shapeId & MeshShape.IdMask : shapeId];

    /// <summary>False when the ray leads nowhere.</summary>
    static bool Begin(Vector3 origin, Vector3 direction, float radius, float length, int layers, bool triggers)
    {
        BringUpToDate(layers);
        return Aim(origin, direction, radius, length, layers, triggers);
    }

    static bool Aim(Vector3 origin, Vector3 direction, float radius, float length, int layers, bool triggers)
    {
        (wantedLayers, wantedTriggers, castFrom, castWay, castMargin) = (layers, triggers, origin, direction.Normalized(), radius + 1);
        MeshShape.Reach = length;
        return castWay != Vector3.Zero && length > 0;
    }

    static bool Cast(float length, DynamicTree.RayCastFilterPre wants, out Hit hit)
    {
        var walk = new RayWalk(Library.DynamicTree, castFrom, castWay, length);
        bool found = walk.Run(wants);
        hit = found ? HitOf(walk.Entry, castFrom + castWay * walk.Distance, walk.Normal, walk.Distance) : default;
        return found;
    }

    static bool Wants(IDynamicTreeProxy entry)
    {
        var c = PairRules.Owner(entry);
        return (wantedLayers >> c.entryLayer & 1) != 0 && (wantedTriggers || !c.entryTrigger);
    }

    internal static bool IsHit(IDynamicTreeProxy entry, float distance) =>
        distance > 0 && IsNear(entry, castFrom + castWay * distance, castMargin);

    /// <summary>Tests of round and pointed shapes now and then report a hit far off the shape.</summary>
    internal static bool IsNear(IDynamicTreeProxy entry, Vector3 at, float margin)
    {
        if (entry is MeshShape) return true;
        var box = entry.WorldBoundingBox;
        var around = new Vector3(margin);
        return new Bounds((Vector3)box.Min - around, (Vector3)box.Max + around).Contains(at);
    }

    static Hit HitOf(IDynamicTreeProxy entry, Vector3 point, Vector3 normal, float distance) => new()
    {
        Point = point,
        Normal = normal,
        Distance = distance,
        Collider = PairRules.Owner(entry),
        Triangle = entry is MeshShape mesh ? mesh.HitTriangle : -1,
    };

    static int Write<T>(List<T> found, Span<T> into)
    {
        int count = Math.Min(found.Count, into.Length);
        CollectionsMarshal.AsSpan(found)[..count].CopyTo(into);
        return count;
    }

    static void FindOverlaps<T>(T shape, Vector3 center, Vector3 half, int layers, bool triggers) where T : ISupportMappable
    {
        BringUpToDate(layers);
        (wantedLayers, wantedTriggers) = (layers, triggers);
        overlapping.Clear();
        var sink = new Overlaps<T>(shape, center, half);
        Library.DynamicTree.Query(ref sink, new JBoundingBox(center - half, center + half));
        overlapping.Sort(static (a, b) => a.Number.CompareTo(b.Number));
    }

    readonly struct Overlaps<T>(T shape, Vector3 center, Vector3 half) : ISink<IDynamicTreeProxy> where T : ISupportMappable
    {
        public void Add(in IDynamicTreeProxy entry)
        {
            if (Wants(entry) && Touches(entry)) overlapping.Add(PairRules.Owner(entry));
        }

        bool Touches(IDynamicTreeProxy entry)
        {
            if (entry is MeshShape mesh) return mesh.Overlaps(shape, JQuaternion.Identity, center, new(center - half, center + half));
            if (entry is not ColliderShape other) return false;
            if (IsDeepInside(other.WorldBoundingBox)) return true;
            var body = other.RigidBody;
            return NarrowPhase.Overlap(other, shape, body.Orientation, JQuaternion.Identity, body.Position, center);
        }

        /// <summary>Within the largest ball that fits in: most of the colliders that an explosion reaches need no closer look.</summary>
        bool IsDeepInside(in JBoundingBox box)
        {
            var furthest = Vector3.Max(Vector3.Abs((Vector3)box.Min - center), Vector3.Abs((Vector3)box.Max - center));
            return furthest.Length() < Math.Min(half.X, Math.Min(half.Y, half.Z));
        }
    }
}
