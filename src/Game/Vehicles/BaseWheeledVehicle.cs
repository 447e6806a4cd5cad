using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A vehicle on physics wheels. How computer drivers turn a place into throttle and steering is in BaseWheeledVehicle.Steering.cs.
/// </summary>
public abstract partial class BaseWheeledVehicle : BaseVehicle
{
    protected const float WheelRadius = 0.3f;
    const float IdlePitch = 0.2f, SpeedAtFullPitch = 3;
    const float Crawl = 2, PassTime = 1;            // metres a second, and seconds
    const float Nudge = 0.01f;          // newton metres that free the wheels of a standing vehicle for steering

    static readonly int mask_ground =
        Layers.Touching(Layers.Number("Vehicle")) & ~Layers.Mask("Vehicle", "VehicleParts", "LooseParts", "Player", "Hitbox");

    /// <summary>Which door is the driver's.</summary>
    public bool bDriverOnLeftSide;
    /// <summary>The wheel objects from front to back. A car finds its own by name.</summary>
    public List<SceneObject> physRightWheels = [];
    public List<SceneObject> physLeftWheels = [];
    /// <summary>Metres above the origin. The lower, the harder it is to tip over.</summary>
    public float centerOfMassHeight = -0.3f;

    /// <summary>Metres a second, negative backwards.</summary>
    [NotStored] public float currentSpeed;
    /// <summary>The same place in both lists is one axle.</summary>
    [NotStored] public readonly List<WheelInfo> physRightWheelsInfos = [], physLeftWheelsInfos = [];
    [NotStored] public readonly List<WheelInfo> whls = [];

    Vector3 velocityBeforeStep, spinBeforeStep;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        initWheelInfos();
        balanceOnWheels();
    }

    public override void OnPhysicsStep()
    {
        if (!rb) return;
        (velocityBeforeStep, spinBeforeStep) = (rb.Velocity, rb.AngularVelocity);
        currentSpeed = velocityBeforeStep.Length() * (Vector3.Dot(velocityBeforeStep, Object.Forward) < 0 ? -1 : 1);
    }

    public override void OnContactBegin(Contact contact) => runOver(contact, VehiclePartType.CarItself);

    public override void onPlayerEnteredVehicle(MovementControllerTarnwick player) => setFakePhysics(false);

    public virtual SceneObject getDoorObjectForSeat(VehicleSeat seat) => null;

    public SceneObject getTagForSeat(VehicleSeat seat) => seat switch
    {
        VehicleSeat.Driver => tag_driver,
        VehicleSeat.Passenger => tag_passenger,
        _ => null,
    };

    /// <summary>
    /// Tells a character that the vehicle has touched him. To the physics he is a wall while he stands, and a wedge under the bumper
    /// when he lies: so the vehicle gets its speed back, and at more than a crawl it throws him aside and passes.
    /// </summary>
    public void runOver(in Contact contact, VehiclePartType part)
    {
        if (contact.Object.Layer != MovementControllerTarnwick.layer_hitbox) return;
        var character = contact.Object.GetAbove<VxThirdPersonAI>();
        if (!character || !rb) return;
        var (stood, stopped) = (!character.isRagdolled(), (rb.Velocity, rb.AngularVelocity));
        bool fast = velocityBeforeStep.Length() > Crawl;
        if (stood || fast) (rb.Velocity, rb.AngularVelocity) = (velocityBeforeStep, spinBeforeStep);
        character.onCarHit(contact, this, part);
        if (!character.isRagdolled()) (rb.Velocity, rb.AngularVelocity) = stopped;
        else if (fast) pass(character, throwsHim: stood);
    }

    /// <summary>Goes through his limbs for a moment. Through the dead until they live again, or it would come to stand on them.</summary>
    public void passThrough(VxThirdPersonAI character)
    {
        Run(steps());

        IEnumerator<Wait> steps()
        {
            var figure = character.Object;
            rb.Ignore(figure);
            yield return Wait.Seconds(PassTime);
            yield return Wait.Until(() => !character || character.bIsAlive);
            rb.Ignore(figure, false);
        }
    }

    public void initWheelInfos()
    {
        if (physRightWheelsInfos.Count == 0) physRightWheelsInfos.AddRange(initWheels(physRightWheels));
        if (physLeftWheelsInfos.Count == 0) physLeftWheelsInfos.AddRange(initWheels(physLeftWheels));
    }

    public List<WheelInfo> initWheels(List<SceneObject> wheels)
    {
        List<WheelInfo> infos = [];
        foreach (var wheel in wheels)
            if (wheel && wheel.ActiveSelf) infos.Add(initWheel(wheel));
        whls.AddRange(infos);
        return infos;
    }

    /// <summary>A wheel that rolls on the map, and not on people or loose parts.</summary>
    protected virtual WheelCollider addWheelCollider(SceneObject to)
    {
        var wc = to.Add<WheelCollider>();
        (wc.Radius, wc.Ground) = (WheelRadius, mask_ground);
        return wc;
    }

    /// <summary>It runs while somebody or a script drives, and backwards in reverse.</summary>
    protected void playEngine(AudioSource engine)
    {
        float pitch = currentSpeed / SpeedAtFullPitch;
        engine.Pitch = MathF.Abs(pitch) < IdlePitch ? IdlePitch : pitch;
        bool runs = isAlive() && !bEngineDead && (driver || Get<VehicleSimpleSteering>());
        if (runs == engine.IsPlaying) return;
        if (runs) engine.Play();
        else engine.Stop();
    }

    protected float getMotorTorque(float atFullThrottle) => atFullThrottle * forwardMove + (MathF.Abs(sideMove) > 0.01f ? Nudge : 0);

    protected float getMeanRpm()
    {
        float sum = 0;
        foreach (var wheel in whls)
            if (!wheel.bDetached) sum += wheel.wc.Rpm;
        return whls.Count > 0 ? sum / whls.Count : 0;
    }

    void pass(VxThirdPersonAI character, bool throwsHim)
    {
        passThrough(character);
        if (!throwsHim) return;
        var aside = Object.Right * (getHeadingTo(character.Object.Position) < 0 ? -1 : 1);
        character._ragdoll.ApplyVelocity(velocityBeforeStep * 0.7f + (Vector3.UnitY * 0.35f + aside * 0.25f) * velocityBeforeStep.Length());
    }

    WheelInfo initWheel(SceneObject wheel)
    {
        var copied = wheel.Get<WheelInfo>();
        if (copied && copied.wc) return copied;
        var visual = isCar() ? wheel.Clone() : null;
        if (visual)
        {
            foreach (var renderer in wheel.GetAllBelow<MeshRenderer>(inactive: true)) renderer.Enabled = false;
            visual.SetParentLocal(wheel);
            visual.ResetLocal();
        }
        var info = wheel.GetOrAdd<WheelInfo>();
        (info.wc, info.visual) = (addWheelCollider(new SceneObject("Wheel", wheel)), visual);
        return info;
    }

    /// <summary>With its weight in the middle of the wheels it stands level, whatever parts come off.</summary>
    void balanceOnWheels()
    {
        if (!rb || whls.Count == 0) return;
        var sum = Vector3.Zero;
        foreach (var wheel in whls) sum += Object.InverseDirection(wheel.Object.Position - Object.Position);
        rb.CenterOfMass = (sum / whls.Count) with { Y = centerOfMassHeight };
    }
}
