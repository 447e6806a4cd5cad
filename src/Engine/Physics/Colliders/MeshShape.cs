using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>
/// A concave mesh inside the physics library: one entry in its tree, whatever the number of triangles.
/// Rays and sweeps go through the mesh's own tree, and so do the contacts, in MeshContacts.
/// </summary>
sealed class MeshShape : IDynamicTreeProxy, IRayCastable, ISweepTestable
{
    static uint lastId;

    public readonly Collider Collider;
    public readonly MeshTree Tree;
    /// <summary>The lower half is free for the number of a triangle. Never the id of a library shape.</summary>
    public readonly ulong Id = 1UL << 63 | (ulong)++lastId << 32;
    public const ulong IdMask = ulong.MaxValue << 32;
    readonly Pose place;            // within the solid
    readonly Vector3 scale;
    readonly bool mirrored;         // an odd number of negative scales: the corners run the other way round
    Matrix4x4 toWorld, toMesh;

    /// <summary>How far the present query looks, in lengths of its direction.</summary>
    public static float Reach;
    /// <summary>The triangle that the last ray or sweep met.</summary>
    public int HitTriangle { get; private set; }

    public MeshShape(Collider collider, MeshTree tree, Vector3 scale, Pose place)
    {
        (Collider, Tree, this.scale, this.place) = (collider, tree, scale, place);
        mirrored = scale.X * scale.Y * scale.Z < 0;
    }

    int IDynamicTreeProxy.NodePtr { get; set; }
    int Jitter2.DataStructures.IPartitionedSetIndex.SetIndex { get; set; } = -1;
    public JVector Velocity => Collider.solid.Rigid.Velocity;
    public JBoundingBox WorldBoundingBox { get; private set; }

    public void Place(Pose solid)
    {
        var pose = place.In(solid);
        toWorld = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(pose.Rotation);
        toWorld.Translation = pose.Position;
        Matrix4x4.Invert(toWorld, out toMesh);
        var box = Tree.Bounds.Transformed(toWorld);
        WorldBoundingBox = new JBoundingBox(box.Min, box.Max);
    }

    /// <summary>The triangles near a box of the world.</summary>
    public MeshTree.BoxWalk Touching(Bounds box) => Tree.Touching(box.Transformed(toMesh));

    /// <summary>The same for a shape that asks in every step.</summary>
    public void Collect(ColliderShape shape, List<MeshTriangle> found) =>
        shape.Near.Collect(Tree, new Bounds(shape.WorldBoundingBox.Min, shape.WorldBoundingBox.Max).Transformed(toMesh), found);

    /// <summary>A triangle as seen from a point of the world, where small numbers keep their precision.</summary>
    public TriangleSupport Around(Vector3 point, in MeshTriangle t)
    {
        Vector3 a = Vector3.Transform(t.A, toWorld) - point;
        Vector3 b = Vector3.Transform(t.B, toWorld) - point;
        Vector3 c = Vector3.Transform(t.C, toWorld) - point;
        return mirrored ? new(a, c, b) : new(a, b, c);
    }

    /// <summary>Whether one of the triangles touches a convex shape, which lies within a box of the world.</summary>
    public bool Overlaps<T>(in T shape, in JQuaternion turn, Vector3 place, Bounds box) where T : ISupportMappable
    {
        foreach (var triangle in Touching(box))
            if (NarrowPhase.Overlap(Around(place, triangle), shape, turn, JVector.Zero)) return true;
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        normal = default;
        Vector3 from = Vector3.Transform(origin, toMesh), way = Vector3.TransformNormal(direction, toMesh);
        if (!Tree.Ray(from, way, Reach, out var triangle, out lambda)) return false;
        HitTriangle = triangle.Number;
        normal = Around(Vector3.Zero, triangle).Normal;
        return true;
    }

    /// <summary>The first triangle that a moving shape meets from the front. What it touches from the beginning does not count.</summary>
    public bool Sweep<T>(in T support, in JQuaternion orientation, in JVector position, in JVector sweep,
        out JVector pointA, out JVector pointB, out JVector normal, out float lambda) where T : ISupportMappable
    {
        pointA = pointB = normal = default;
        lambda = Reach;
        ShapeHelper.CalculateBoundingBox(support, orientation, JVector.Zero, out var around);
        var box = new Bounds(around.Min, around.Max).Transformed(toMesh with { Translation = Vector3.Zero });
        Vector3 at = position, way = sweep;
        bool found = false;
        var near = Tree.Along(Vector3.Transform(at, toMesh) + box.Center, box.Size / 2, Vector3.TransformNormal(way, toMesh), lambda);
        while (near.MoveNext())
        {
            var triangle = Around(at, near.Current);
            if (Vector3.Dot(Vector3.Cross(triangle.B - triangle.A, triangle.C - triangle.A), way) >= 0) continue;
            if (!NarrowPhase.Sweep(support, triangle, orientation, JQuaternion.Identity, JVector.Zero, JVector.Zero, sweep, JVector.Zero,
                out var a, out var b, out var n, out float when) || when <= 0 || when >= lambda) continue;
            (pointA, pointB, normal, lambda, found) = (a + position, b + position, n, when, true);
            near.Limit = when;
            HitTriangle = near.Current.Number;
        }
        return found;
    }
}
