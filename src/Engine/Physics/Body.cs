using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>What was asked for against passing through thin things. Fast bodies are swept in any mode.</summary>
public enum DetectionMode { Discrete, Continuous, ContinuousDynamic, ContinuousSpeculative }

/// <summary>
/// Makes an object and the colliders below it one solid thing. It falls, is pushed and takes its object along;
/// a kinematic one follows its object, and pushes others.
/// </summary>
public sealed class Body : PhysicalPart
{
    const float BulletRadius = 0.02f, BulletSpeed = 40;

    internal Solid solid;
    internal bool Flying;                       // as a bullet, outside the physics library
    internal Vector3? GivenCenter;
    internal readonly List<SceneObject> Ignored = [];
    internal readonly List<Joint> Joints = [];  // its own, and those that are connected to it
    internal List<WheelCollider> Wheels;        // null until it gets one

    bool kinematic, gravity = true;
    float mass = 1, drag, angularDrag = 0.1f, sleepSpeed = 0.3f, sleepSpin = 0.3f;
    Vector3 inertia;
    Vector3 velocity, spin, force, torque;      // the speeds count while it is outside the library

    /// <summary>Follows its object instead of forces.</summary>
    [Stored] public bool Kinematic
    {
        get => kinematic;
        set
        {
            if (kinematic == value) return;
            (velocity, spin) = (Velocity, AngularVelocity);
            kinematic = value;
            force = torque = Vector3.Zero;
            Physics.Changed(this);
        }
    }

    [Stored] public bool Gravity { get => gravity; set { if (gravity != value) { gravity = value; Wake(); } } }

    [Stored]
    public float Mass
    {
        get => mass;
        set
        {
            if (mass == value || !Takes(value, "mass")) return;
            mass = Math.Max(0.001f, value);
            if (solid != null) solid.Reweigh();
        }
    }

    /// <summary>The share of the speed that is lost in a second.</summary>
    [Stored] public float Drag { get => drag; set => Change(ref drag, value, "drag"); }
    [Stored] public float AngularDrag { get => angularDrag; set => Change(ref angularDrag, value, "angular drag"); }
    /// <summary>Only game code turns it then.</summary>
    [Stored] public bool FreezeRotation { get; set; }
    [Stored] public DetectionMode Detection { get; set; }
    /// <summary>
    /// While it walks, stands or jumps up, see MoveBy, it is not pushed by what follows its object on these layers. It cannot walk there
    /// either, and whoever falls onto such a thing lands on it or slides off.
    /// </summary>
    [Stored] public LayerMask UnmovedBy { get; set; }
    /// <summary>It falls asleep after a second below this speed in m/s and below SleepSpin. 0: never.</summary>
    [Stored] public float SleepSpeed { get => sleepSpeed; set => Change(ref sleepSpeed, value, "sleep speed"); }
    /// <summary>The same in radians a second.</summary>
    [Stored] public float SleepSpin { get => sleepSpin; set => Change(ref sleepSpin, value, "sleep spin"); }

    /// <summary>Metres a second in the world. Writing has no effect on a kinematic body.</summary>
    public Vector3 Velocity
    {
        get => IsAsAsked ? solid.Rigid.Velocity : velocity;
        set
        {
            if (kinematic || !Takes(value, "velocity")) return;
            velocity = value;
            if (solid != null && solid.Free) solid.Rigid.Velocity = value;
            if (!Flying && IsBullet) Physics.Changed(this);
        }
    }

    /// <summary>Radians a second about axes of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => IsAsAsked ? solid.Rigid.AngularVelocity : spin;
        set
        {
            if (kinematic || !Takes(value, "angular velocity")) return;
            spin = value;
            if (solid != null && solid.Free) solid.Rigid.AngularVelocity = value;
        }
    }

    /// <summary>In the object's axes, in metres. Worked out from the colliders unless it is set.</summary>
    public Vector3 CenterOfMass
    {
        get => GivenCenter ?? (solid != null ? solid.Center : Vector3.Zero);
        set
        {
            if (!Takes(value, "center of mass")) return;
            GivenCenter = value;
            if (solid != null) solid.Reweigh();
        }
    }

    /// <summary>How it resists turning about its own three axes, in kg m2. Zero: worked out from the colliders.</summary>
    [Stored] public Vector3 Inertia { get => inertia; set { if (Change(ref inertia, value, "inertia")) solid?.Reweigh(); } }

    public Vector3 WorldCenterOfMass => Pose.Of(Object).Point(CenterOfMass);
    public bool Sleeping => solid != null && !solid.Rigid.IsActive;
    public void Wake() { if (solid != null) solid.Rigid.SetActivationState(true); }

    /// <summary>In newtons, for the next physics step. Several add up. No force moves a kinematic body.</summary>
    public void AddForce(Vector3 newtons) => Push(newtons, Vector3.Zero);
    /// <summary>In m/s2 for the next physics step, whatever the mass.</summary>
    public void AddAcceleration(Vector3 acceleration) => Push(acceleration * mass, Vector3.Zero);
    public void AddVelocity(Vector3 change) => Velocity += change;

    public void AddForceAt(Vector3 newtons, Vector3 point) => Push(newtons, Vector3.Cross(point - WorldCenterOfMass, newtons));

    /// <summary>In N m about the body's own axes, for the next physics step.</summary>
    public void AddLocalTorque(Vector3 newtonMetres) => Push(Vector3.Zero, Object.Direction(newtonMetres));

    /// <summary>
    /// Full at the center of the explosion and nothing at its radius, directed away from a point so many metres below the center.
    /// </summary>
    public void AddExplosionForce(float newtons, Vector3 center, float radius, float below = 0)
    {
        var at = WorldCenterOfMass;
        float share = radius <= 0 ? 0 : 1 - (at - center).Length() / radius;
        if (share > 0) AddForce((at - center + new Vector3(0, below, 0)).Normalized() * (newtons * share));
    }

    /// <summary>
    /// Walks: slides along walls, climbs low edges and moderate slopes, and follows the ground down.
    /// To be called in each physics step, standing still too.
    /// </summary>
    public void MoveBy(Vector3 distance)
    {
        if (Takes(distance, "position")) Walker.Move(this, distance);
    }

    /// <summary>Passes through an object and everything below it from now on, as a bullet does with its owner. Or no longer does.</summary>
    public void Ignore(SceneObject other, bool ignore = true)
    {
        Ignored.Remove(other);
        if (ignore) Ignored.Add(other);
        Wake();
    }

    internal bool IsUnmovedBy(Solid other) => !other.Free && (UnmovedBy & 1 << other.Object.Layer) != 0;

    internal override int Rank => 0;

    public override void OnEnable()
    {
        base.OnEnable();
        Physics.ChangedBelow(Object);
    }

    public override void OnDisable()
    {
        Leave();
        Bullets.Remove(this);
        velocity = spin = force = torque = Vector3.Zero;
    }

    public override void OnDestroy() => RefreshJoints();

    internal override void Moved(SceneObject moved, bool byFrame, bool atOnce) => solid?.Follow(byFrame, atOnce);

    internal override void Refresh()
    {
        if (!IsRunning) return;
        Moves.Watch(Object);
        if (IsBullet)
        {
            if (Flying) return;
            Leave();
            Bullets.Add(this);
            return;
        }
        if (solid == null)
        {
            if (Flying) return;
            solid = new Solid(Object, this);
            Physics.ChangedBelow(Object);
            RefreshJoints();
        }
        if (!IsAsAsked)
        {
            solid.SetFree(!kinematic);
            if (!kinematic) (solid.Rigid.Velocity, solid.Rigid.AngularVelocity) = (velocity, spin);
            RefreshJoints();
        }
        solid.Follow(byFrame: false, atOnce: true);
    }

    internal void RefreshJoints()
    {
        foreach (var joint in Joints) Physics.Changed(joint);
    }

    /// <summary>In the library, and free or kinematic there as it is here.</summary>
    bool IsAsAsked => solid != null && solid.Free != kinematic;

    /// <summary>Small and fast, and nothing but a sphere.</summary>
    bool IsBullet
    {
        get
        {
            if (kinematic || Velocity.LengthSquared() < BulletSpeed * BulletSpeed) return false;
            var sphere = Get<SphereCollider>();
            return sphere && sphere.RadiusAt(Object.WorldScale) <= BulletRadius && Physics.CollidersBelow(Object) == 1;
        }
    }

    void Push(Vector3 newtons, Vector3 newtonMetres)
    {
        if (kinematic || !Takes(newtons / mass, "velocity") || !Takes(newtonMetres / mass, "angular velocity")) return;
        force += newtons;
        torque += newtonMetres;
        solid?.Stir();
    }

    void Leave()
    {
        if (solid == null) return;
        (velocity, spin) = (solid.Rigid.Velocity, solid.Rigid.AngularVelocity);
        solid.Dissolve();
        solid = null;
    }

    /// <summary>A bullet has hit something, and lies there until the next step.</summary>
    internal void Land(Vector3 at)
    {
        Object.Position = at;
        velocity = Vector3.Zero;
    }

    /// <summary>Speed after the forces of a step, for a body outside the library.</summary>
    internal Vector3 Fly()
    {
        velocity += (force / mass + (Gravity ? Physics.Gravity : Vector3.Zero)) * Time.Step;
        velocity *= Math.Max(0, 1 - Drag * Time.Step);
        force = torque = Vector3.Zero;
        return velocity;
    }

    /// <summary>Hands over what the game asked for since the last step.</summary>
    internal void Prepare(RigidBody rigid)
    {
        if (!rigid.IsActive && force == Vector3.Zero && torque == Vector3.Zero) return;
        rigid.AffectedByGravity = Gravity;
        rigid.AllowedMotion = FreezeRotation ? MotionAxes.Linear : MotionAxes.All;
        rigid.Damping = (Math.Clamp(Drag * Time.Step, 0, 1), Math.Clamp(AngularDrag * Time.Step, 0, 1));
        rigid.DeactivationThreshold = (Math.Max(0, SleepSpin), Math.Max(0, SleepSpeed));
        rigid.DeactivationTime = SleepSpeed > 0 && SleepSpin > 0 ? TimeSpan.FromSeconds(1) : TimeSpan.FromDays(1);
        if (force != Vector3.Zero) rigid.ApplyImpulse(force * Time.Step);
        if (torque != Vector3.Zero)
            AngularVelocity += (Vector3)JVector.Transform(torque * Time.Step, rigid.Data.InverseInertiaWorld);
        force = torque = Vector3.Zero;
    }
}
