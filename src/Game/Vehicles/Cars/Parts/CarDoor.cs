using System.Numerics;

namespace Pellan.Game;

/// <summary>A door on a hinge along its forward axis. It pulls itself shut, until knocks leave it hanging open and then tear it off.</summary>
public class CarDoor : CarHingedPart
{
    const float Push = 100;             // N m
    const float AtItsStop = 1;          // degrees

    [NotStored] public CarSide side;
    /// <summary>Degrees.</summary>
    [NotStored] public int angleMin, angleMax;
    [NotStored] public HingeJoint joint;
    [NotStored] public bool bDamagedOpen;
    /// <summary>Somebody holds it open.</summary>
    [NotStored] public bool bForceOpen;
    [NotStored] public int cntBulletHits;

    public override void OnCreate()
    {
        base.OnCreate();
        joint = Get<HingeJoint>();
    }

    public override void OnPhysicsStep()
    {
        if (!joint || bDamagedOpen && !bForceOpen) return;
        bool upwards = bForceOpen == (side == CarSide.Left);
        // Pressing it against its stop would keep a parked car awake for ever.
        if (Math.Abs(joint.Angle - (upwards ? angleMax : angleMin)) < AtItsStop) return;
        rb.AddLocalTorque(Vector3.UnitZ * (upwards ? Push : -Push));
    }

    public override void OnContactBegin(Contact contact)
    {
        if (takesHit(contact, VehiclePartType.Door)) applyHitInternal();
    }

    public override void onBulletHit(BulletScript bullet, AITargetBase attacker)
    {
        ensureHasRigidBodyAndJoint();
        cntBulletHits++;
    }

    public void ensureHasRigidBodyAndJoint()
    {
        if (!rb) joint = hinge(Vector3.UnitZ, angleMin, angleMax);
    }

    public void openDoor()
    {
        if (bDetachedFromVehicle) return;
        letSwing();
        bForceOpen = true;
    }

    public void applyHitInternal()
    {
        hitsTaken++;
        if (bDamagedOpen)
        {
            if (Rng.Range(1, 5) < hitsTaken && joint) tearOff();
        }
        else if (Rng.Range(0, 3) < hitsTaken)
        {
            letSwing();
            (bDamagedOpen, hitsTaken) = (true, 0);
        }
    }

    public override void restoreOnCar()
    {
        fixToCar(joint);
        (cntBulletHits, bForceOpen, bDamagedOpen) = (0, false, false);
    }

    [EditorAction] public void fprintRigidBodyForDoorsStats() => printStats<CarDoor>("doors");

    void letSwing()
    {
        ensureHasRigidBodyAndJoint();
        (rb.Gravity, rb.Kinematic) = (false, false);
    }

    void tearOff()
    {
        fallOff(joint);
        rb.AngularDrag = 0.25f;
        destroyNavObstacleIfPresent();
    }
}
