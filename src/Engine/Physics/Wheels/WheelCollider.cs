using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// A sprung wheel that carries, drives, brakes and steers the body above it. It has no shape: it feels for the ground with a ray,
/// and stands on whatever no force can move. At rest its suspension is half out.
/// </summary>
public sealed class WheelCollider : PhysicalPart
{
    internal Tyre Tyre;
    Body body;
    float suspensionDistance = 0.4f, motorTorque, brakeTorque, steerAngle;

    /// <summary>Grows with the object's scale; the other lengths do not.</summary>
    [Stored] public float Radius { get; set; } = 0.5f;
    /// <summary>Kilograms. Makes it slow to spin up; the body does not carry it.</summary>
    [Stored] public float Mass { get; set; } = 30;
    /// <summary>Newton metres that it loses for each radian a second.</summary>
    [Stored] public float DampingRate { get; set; } = 0.25f;
    /// <summary>The upper end of the suspension, in the object's axes.</summary>
    [Stored] public Vector3 Center { get; set; }
    /// <summary>Metres that the axle can move down from there.</summary>
    [Stored] public float SuspensionDistance
    {
        get => suspensionDistance;
        set { if (Change(ref suspensionDistance, value, "suspension")) Wake(); }
    }
    /// <summary>Metres above the ground at which the tyre pulls at the body. Higher makes it lean less.</summary>
    [Stored] public float ForcePointDistance { get; set; }
    /// <summary>Newtons a metre.</summary>
    [Stored] public float Spring { get; set; } = 35000;
    /// <summary>Newtons for each metre a second.</summary>
    [Stored] public float Damper { get; set; } = 4500;
    /// <summary>The layers that it can stand on.</summary>
    [Stored] public LayerMask Ground { get; set; } = Layers.All;
    /// <summary>It runs in a track: it keeps the body from sliding sideways, but not from turning on the spot.</summary>
    [Stored] public bool Tracked { get; set; }

    public Grip LengthwiseGrip { get; set; } = Grip.Default;
    public Grip SidewaysGrip { get; set; } = Grip.Default;
    /// <summary>How often in a step the wheels of a body settle who holds how much: below a speed in m/s, and above.</summary>
    public (float Speed, int Below, int Above) Substeps { get; set; } = (5, 8, 8);

    /// <summary>Newton metres, until it is set again. Negative drives backwards.</summary>
    public float MotorTorque { get => motorTorque; set { if (Change(ref motorTorque, value, "motor torque")) Wake(); } }
    /// <summary>Newton metres, until it is set again.</summary>
    public float BrakeTorque { get => brakeTorque; set { if (Change(ref brakeTorque, value, "brake torque")) Wake(); } }
    /// <summary>Degrees to the right of where the body points.</summary>
    public float SteerAngle { get => steerAngle; set => Change(ref steerAngle, value, "steer angle"); }

    /// <summary>Turns a minute, negative backwards.</summary>
    public float Rpm => body && !body.Sleeping && !body.Kinematic ? Tyre.RimSpeed / WorldRadius * (60 / MathF.Tau) : 0;
    /// <summary>The ground is within reach of the suspension.</summary>
    public bool IsGrounded => Tyre.Grounded;
    public Vector3 GroundPoint => Tyre.GroundPoint;

    /// <summary>Metres, with the object's scale. Never nothing: much is divided by it.</summary>
    public float WorldRadius => Math.Max(0.01f, MathF.Abs(Radius * Object.WorldScale.Y));

    internal override int Rank => 2;

    public override void OnDisable() => MountOn(null);

    internal override void Refresh()
    {
        if (IsRunning) MountOn(Object.GetAbove<Body>());
    }

    void MountOn(Body carrier)
    {
        if (ReferenceEquals(body, carrier)) return;
        Wake();
        if ((object)body != null) body.Wheels.Remove(this);
        (body, Tyre) = (carrier, default);
        if (!body) return;
        (body.Wheels ??= []).Add(this);
        Tyre.RimSpeed = Vector3.Dot(body.Velocity, body.Object.Forward);
        Wake();
    }

    void Wake() { if (body && !body.Kinematic) body.Wake(); }
}
