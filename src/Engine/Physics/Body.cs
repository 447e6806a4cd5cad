using System.Numerics;

namespace Pellan.Engine;

/// <summary>How fast bodies are kept from passing through thin things. All fast ones are; the mode is there to be read back.</summary>
public enum DetectionMode { Discrete, Continuous, ContinuousDynamic, ContinuousSpeculative }

/// <summary>
/// Makes an object and the colliders below it one solid thing that falls, is pushed and collides,
/// or, when kinematic, follows its object and pushes others.
/// </summary>
public sealed class Body : Component
{
    [Stored] public bool Kinematic { get; set; }
    [Stored] public bool Gravity { get; set; } = true;
    [Stored] public float Mass { get; set; } = 1;
    /// <summary>The share of the speed that is lost in a second.</summary>
    [Stored] public float Drag { get; set; }
    [Stored] public float AngularDrag { get; set; } = 0.1f;
    [Stored] public bool FreezeRotation { get; set; }
    [Stored] public DetectionMode Detection { get; set; }
    /// <summary>Below this speed, in m/s and rad/s, it falls asleep after a second. 0 never does.</summary>
    [Stored] public float SleepSpeed { get; set; } = 0.3f;

    /// <summary>Metres a second in the world.</summary>
    public Vector3 Velocity { get; set; }
    /// <summary>Radians a second about axes of the world.</summary>
    public Vector3 AngularVelocity { get; set; }
    /// <summary>In the object's own space.</summary>
    public Vector3 CenterOfMass { get; set; }
    public Vector3 WorldCenterOfMass => Object.Point(CenterOfMass);
    public bool Sleeping => false;
    public void Wake() { }

    /// <summary>In newtons, for one physics step. Several add up.</summary>
    public void AddForce(Vector3 force) { }
    /// <summary>In m/s2 for one physics step, whatever the mass.</summary>
    public void AddAcceleration(Vector3 acceleration) { }
    public void AddVelocity(Vector3 change) { }
    public void AddForceAt(Vector3 force, Vector3 point) { }
    /// <summary>In N m about the body's own axes.</summary>
    public void AddLocalTorque(Vector3 torque) { }
    /// <summary>Full at the center, nothing at the radius, directed away from a point that lies so many metres below the center.</summary>
    public void AddExplosionForce(float force, Vector3 center, float radius, float below = 0) { }

    /// <summary>
    /// Walks: slides along walls, climbs low edges and moderate slopes, and follows the ground down.
    /// Once in a physics step, standing still too.
    /// </summary>
    public void MoveBy(Vector3 distance) { }
}
