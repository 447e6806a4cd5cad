using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>A convex collider inside the physics library.</summary>
sealed class ColliderShape : TransformedShape
{
    public readonly Collider Collider;

    public ColliderShape(Collider collider, RigidBodyShape shape, Pose place)
        : base(shape, place.Position, JMatrix.CreateFromQuaternion(place.Rotation)) => Collider = collider;

    // The inherited test works for any shape, but is slower and now and then reports hits far off: the inner shape knows better.
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        var turn = Transformation;
        bool hit = OriginalShape.LocalRayCast(JVector.TransposedTransform(origin - Translation, turn), JVector.TransposedTransform(direction, turn), out normal, out lambda);
        normal = JVector.Transform(normal, turn);
        return hit;
    }
}
