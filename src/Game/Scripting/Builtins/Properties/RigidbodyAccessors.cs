/*
 * Lets scripts read and change how a physics body falls, resists and moves.
 */
using static Pellan.Game.ClassAccessor<Pellan.Engine.Body>;

namespace Pellan.Game;

/// <summary>The properties of a body that the physics moves.</summary>
public static class RigidbodyAccessors
{
    /// <summary>
    /// useGravity is built directly, so it must check for null itself, and its setter returns the
    /// new value where the others return null. An unknown collisionDetectionMode and numbers that
    /// aren't finite leave the body as it was.
    /// </summary>
    public static readonly ClassAccessorManager<Body> api = new(
    [
        new("useGravity", x => new(x.Gravity), (x, value) => value == null ? null : new(x.Gravity = value.isTrue())),
        Number("mass", x => x.Mass, (x, mass) => x.Mass = mass),
        Number("drag", x => x.Drag, (x, drag) => x.Drag = drag),
        Number("angularDrag", x => x.AngularDrag, (x, drag) => x.AngularDrag = drag),
        Vector("velocity", x => x.Velocity, (x, velocity) => x.Velocity = velocity),
        Vector("angularVelocity", x => x.AngularVelocity, (x, spin) => x.AngularVelocity = spin),
        Choice("collisionDetectionMode", x => x.Detection, (x, mode) => x.Detection = mode),
    ]);
}
