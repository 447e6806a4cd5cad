using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>A convex collider inside the physics library.</summary>
sealed class ColliderShape : TransformedShape
{
    public readonly Collider Collider;
    public NearTriangles Near;
    readonly Pose within;           // its collider's object

    /// <summary>The place is that of the collider's object, as seen from the center of mass.</summary>
    public ColliderShape(Collider collider, RigidBodyShape shape, Pose within, Pose place) : base(shape, JVector.Zero)
    {
        (Collider, this.within) = (collider, within);
        Place(place);
    }

    public void Place(Pose place)
    {
        var pose = within.In(place);
        (Translation, Transformation) = (pose.Position, JMatrix.CreateFromQuaternion(pose.Rotation));
    }

    // The inherited test works for any shape, but is slower and now and then reports hits far off: the inner shape knows better.
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        var turn = Transformation;
        JVector from = JVector.TransposedTransform(origin - Translation, turn), way = JVector.TransposedTransform(direction, turn);
        bool hit = OriginalShape.LocalRayCast(from, way, out normal, out lambda);
        normal = JVector.Transform(normal, turn);
        return hit;
    }

    /// <summary>The eight corners, as seen from the body's position. False when it is no box.</summary>
    public bool Corners(Quaternion body, Span<Vector3> corners)
    {
        if (OriginalShape is not BoxShape box) return false;
        Vector3 x = Axis(new(box.Size.X / 2, 0, 0)), y = Axis(new(0, box.Size.Y / 2, 0)), z = Axis(new(0, 0, box.Size.Z / 2));
        var middle = Vector3.Transform(Translation, body);
        for (int i = 0; i < 8; i++) corners[i] = middle + ((i & 1) == 0 ? x : -x) + ((i & 2) == 0 ? y : -y) + ((i & 4) == 0 ? z : -z);
        return true;

        Vector3 Axis(JVector half) => Vector3.Transform(JVector.Transform(half, Transformation), body);
    }

    /// <summary>A ball or a capsule.</summary>
    public bool IsRound => OriginalShape is SphereShape or CapsuleShape;

    /// <summary>Between the middles of its caps, as seen from the body's position.</summary>
    public (Vector3 top, Vector3 bottom, float radius) MiddleLine(Quaternion body)
    {
        var middle = Vector3.Transform(Translation, body);
        if (OriginalShape is not CapsuleShape capsule) return (middle, middle, ((SphereShape)OriginalShape).Radius);
        var half = Vector3.Transform(JVector.Transform(new JVector(0, capsule.Length / 2, 0), Transformation), body);
        return (middle + half, middle - half, capsule.Radius);
    }
}
