using System.Numerics;

namespace Pellan.Game;

/// <summary>The hood or the lid of the boot, on a hinge along its up axis. Knocks make it flip open, and many more tear it off.</summary>
public class CarHood : CarHingedPart
{
    const float Flip = 1000;            // N m, for one step

    /// <summary>Degrees; it is shut at 0.</summary>
    [NotStored] public int jointMin, jointMax;
    [NotStored] public HingeJoint jnt;
    /// <summary>It has flipped open.</summary>
    [NotStored] public bool bHoodDamaged;

    public override void OnCreate()
    {
        base.OnCreate();
        jnt = Get<HingeJoint>();
    }

    public override void OnContactBegin(Contact contact)
    {
        if (bDetachedFromVehicle || !takesHit(contact, VehiclePartType.Hood)) return;
        // Not by their topmost objects: a car may stand in the same group as the wall that it hits.
        var vehicle = contact.Object.GetAbove<BaseVehicle>();
        if (vehicle && vehicle == ownerVehicle) return;
        if (vehicle && ownerVehicle)
            ownerVehicle.onCarCollisionEvent(CarCollisionEvent.CarCollidesCar, VehiclePartType.Hood, contact, null);
        applyHit();
    }

    public override void onBulletHit(BulletScript bullet, AITargetBase attacker) => enableRBAndJointIfNeeded();

    public void enableRBAndJointIfNeeded()
    {
        if (rb) return;
        Log.Info($"Initializing rb and joint for hood {Object.Name}");
        initJointAndBody();
    }

    public void initJointAndBody()
    {
        if (!bDetachedFromVehicle && !rb) jnt = hinge(Vector3.UnitY, jointMin, jointMax);
    }

    public void detachFromVehicle()
    {
        if (jnt) fallOff(jnt);
    }

    public override void restoreOnCar()
    {
        if (!bDetachedFromVehicle && hitsTaken == 0 && !bHoodDamaged) return;
        fixToCar(jnt);
        bHoodDamaged = false;
    }

    [EditorAction] public void fprintRigidBodyForHoodsStats() => printStats<CarHood>("hoods");

    void applyHit()
    {
        enableRBAndJointIfNeeded();
        hitsTaken++;
        if (bHoodDamaged)
        {
            if (Rng.Range(5, 25) < hitsTaken) detachFromVehicle();
        }
        else if (Rng.Range(1, 4) < hitsTaken)
        {
            (bHoodDamaged, rb.Gravity) = (true, false);
            rb.AddLocalTorque(Vector3.UnitY * (jointMax > 0 ? Flip : -Flip));
        }
    }
}
