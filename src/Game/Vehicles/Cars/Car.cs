using System.Numerics;

namespace Pellan.Game;

/// <summary>How a car drives: all four wheels pull, the front ones steer, and asking for the other direction brakes first.</summary>
public class Car : BaseWheeledVehicle
{
    const float FullSteerAngle = 35, SteerSpeed = 120;              // degrees, and degrees a second
    const float FullBrake = 100_000, FlatTyreBrake = 1_000_000, HoldBrake = 1000;       // newton metres
    const float BrakeOnReversal = 0.2f, TipsAfterExplosion = 2;     // seconds
    const float FlatTyreDrag = 0.25f, FlatTyreDragAbandoned = 10;

    // The body's drag eats more than real tyres could put on the road. Sideways a sliding tyre holds less than a gripping one,
    // so at full lock the nose runs wide and the tail stays put.
    static readonly Grip lengthwiseGrip = new(0.2f, 2.8f, 1, 1.3f), sidewaysGrip = new(0.12f, 1.7f, 1, 1.3f);

    /// <summary>Newton metres on each wheel. The top speed is 4 times this, over 0.3 times the mass.</summary>
    public float maxMotorTorque = 50;
    /// <summary>Newtons that keep the player's car level, for each metre that the two springs of an axle differ.</summary>
    public float antiRollForce = 20000;
    /// <summary>The share of its speed that it loses in a second, on whole tyres.</summary>
    public float base_drag = 1;

    /// <summary>The engine.</summary>
    [NotStored] public AudioSource audioSource;
    [NotStored] public float curSteerAngle;
    /// <summary>Seconds for which it is held still.</summary>
    [NotStored] public float resetForcesEventTimeLeft = -1;

    float lastForwardMoveNonZeroDirection, forcedBrakeTimeLeft = -1;

    public override void OnFirstFrame()
    {
        audioSource = Get<AudioSource>();
        base.OnFirstFrame();
    }

    public override void OnPhysicsStep()
    {
        if (!rb) return;
        if (resetForcesEventTimeLeft > 0)
        {
            holdStill();
            return;
        }
        base.OnPhysicsStep();
        checkIsPlayerRelativelyNear();
        if (bEngineDead) forwardMove = 0;
        if (audioSource) playEngine(audioSource);
        curSteerAngle = Maths.MoveTowardsAngle(curSteerAngle, sideMove * FullSteerAngle, SteerSpeed * Time.Step);
        driveWheels(braking: brakesToReverse() || bBrakePressed || !isAlive());
        if (bIsPlayerRelativelyNear) turnVisuals();
        if (timeSinceLastExplosionHit > TipsAfterExplosion && isDrivedByPlayer()) addAntiRollForceToRigidBody();
        timeSinceLastExplosionHit += Time.Step;
    }

    public override bool isCar() => true;
    public void setResetForcesEventTime(float v) => resetForcesEventTimeLeft = v;

    public void addAntiRollForceToRigidBody()
    {
        for (int i = 0; i < Math.Min(physLeftWheelsInfos.Count, physRightWheelsInfos.Count); i++)
        {
            WheelInfo left = physLeftWheelsInfos[i], right = physRightWheelsInfos[i];
            if (left.bDetached || right.bDetached || !left.wc.IsGrounded || !right.wc.IsGrounded) continue;
            right.updateTravelDelta();
            left.updateTravelDelta();
            float force = (right.curDelta - left.curDelta) * antiRollForce;
            rb.AddForceAt(left.Object.Up * force, left.Object.Position);
            rb.AddForceAt(right.Object.Up * -force, right.Object.Position);
        }
    }

    protected override WheelCollider addWheelCollider(SceneObject to)
    {
        var wc = base.addWheelCollider(to);
        (wc.LengthwiseGrip, wc.SidewaysGrip) = (lengthwiseGrip, sidewaysGrip);
        return wc;
    }

    void holdStill()
    {
        resetForcesEventTimeLeft -= Time.Step;
        rb.Velocity = rb.AngularVelocity = Vector3.Zero;
        foreach (var wheel in whls) wheel.wc.BrakeTorque = HoldBrake;
        Log.Info("Blocking car " + Object.Name);
        rb.Kinematic = resetForcesEventTimeLeft > 0;
        if (!rb.Kinematic) resetForcesEventTimeLeft = -1;
    }

    /// <summary>While it still rolls the other way, and for a moment after every change of direction.</summary>
    bool brakesToReverse()
    {
        if (MathF.Abs(forwardMove) > 0.1f)
        {
            if (forwardMove * lastForwardMoveNonZeroDirection < 0) forcedBrakeTimeLeft = BrakeOnReversal;
            lastForwardMoveNonZeroDirection = forwardMove;
        }
        if (forcedBrakeTimeLeft <= 0) return currentSpeed > 0.05f && forwardMove < -0.5f || currentSpeed < -0.05f && forwardMove > 0.5f;
        forcedBrakeTimeLeft -= Time.Step;
        return true;
    }

    void driveWheels(bool braking)
    {
        float torque = getMotorTorque(maxMotorTorque), drag = base_drag;
        foreach (var wheel in whls)
        {
            if (wheel.bDetached) continue;
            bool locked = wheel.tireDestroyed && !driver && MathF.Abs(torque) < 0.5f;
            wheel.wc.MotorTorque = torque;
            wheel.wc.BrakeTorque = (braking ? FullBrake : 0) + (locked ? FlatTyreBrake : 0);
            if (wheel.tireDestroyed && wheel.wc.IsGrounded) drag += driver ? FlatTyreDrag : FlatTyreDragAbandoned;
            if (wheel.tireDestroyed && wheel.visual && wheel.visual.Get<CarWheel>() is var tyre && tyre) tyre.layOnRoad();
            if (wheel.bCanTurn) wheel.wc.SteerAngle = curSteerAngle;
        }
        rb.Drag = drag;
    }

    void turnVisuals()
    {
        float spin = Time.Step * getMeanRpm();
        foreach (var wheel in whls)
        {
            if (wheel.bCanTurn) wheel.setVisualSteerAngle(curSteerAngle);
            if (MathF.Abs(spin) > 0.01f) wheel.rotateVisual(spin);
        }
    }
}
