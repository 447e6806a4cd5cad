using System.Numerics;

namespace Pellan.Game;

/// <summary>A door, hinged along its forward axis. It pulls itself shut, until knocks leave it hanging open and tear it off.</summary>
public class CarDoor : CarHingedPart
{
    // A spring, since a steady push against the stop would keep a parked car awake for ever.
    const float Spring = 300, Damper = 50;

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
        if (rb) return;
        joint = hinge(Vector3.UnitZ, angleMin, angleMax);
        (joint.UseSpring, joint.Spring, joint.Damper) = (true, Spring, Damper);
    }

    public void openDoor()
    {
        if (bDetachedFromVehicle) return;
        bForceOpen = true;
        letSwing();
    }

    /// <summary>It falls shut, unless knocks have bent it.</summary>
    public void letGo()
    {
        if (!bForceOpen) return;
        bForceOpen = false;
        if (joint) (joint.UseSpring, joint.Target) = (!bDamagedOpen, 0);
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
            (bDamagedOpen, hitsTaken) = (true, 0);
            letSwing();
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
        if (joint) (joint.UseSpring, joint.Target) = (bForceOpen, side == CarSide.Left ? angleMax : angleMin);
    }

    void tearOff()
    {
        fallOff(joint);
        destroyNavObstacleIfPresent();
    }
}
