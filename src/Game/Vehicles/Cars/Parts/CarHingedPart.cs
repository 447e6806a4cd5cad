using System.Numerics;

namespace Pellan.Game;

/// <summary>What doors, hood and boot have in common: a hinge at their origin.</summary>
public abstract class CarHingedPart : CarPart
{
    const float DragOnHinge = 5, DragInAir = 0.25f;         // without the first it would swing for minutes

    [NotStored] public int hitsTaken;

    protected HingeJoint hinge(Vector3 axis, int min, int max)
    {
        var joint = joinToCar<HingeJoint>();
        (joint.Axis, joint.UseLimits, joint.Min, joint.Max) = (axis, true, min, max);
        rb.AngularDrag = DragOnHinge;
        return joint;
    }

    protected void fallOff(HingeJoint joint)
    {
        leaveCar(joint);
        (Object.Layer, rb.AngularDrag) = (Layers.Number("LooseParts"), DragInAir);
    }

    /// <summary>The body goes at once: in one more step without its hinge the car would push it away.</summary>
    protected void fixToCar(HingeJoint joint)
    {
        if (joint) DestroyNow(joint);
        if (rb) DestroyNow(rb);
        returnToCar();
        hitsTaken = 0;
        Object.SetActive(true);
    }

    /// <summary>People do it no harm, but it knocks them over, and the car hears of bullets. True for a hit that counts.</summary>
    protected bool takesHit(in Contact contact, VehiclePartType type)
    {
        if (isPlayer(contact)) return false;
        if (contact.Object.Layer == MovementControllerTarnwick.layer_hitbox)
        {
            if (ownerVehicle && !bDetachedFromVehicle) ownerVehicle.runOver(contact, type);
            return false;
        }
        var bullet = contact.Other.Get<BulletScript>();
        if (bullet && ownerVehicle) ownerVehicle.onCarCollisionEvent(CarCollisionEvent.CarHitWithBullet, type, contact, bullet.bulletOwner);
        return true;
    }

    protected static void printStats<T>(string kind) where T : CarHingedPart
    {
        var all = World.All<T>();
        Log.Info($"Total {kind}: {all.Count}");
        Log.Info($"Total with RBs: {share(all.Count(x => x.rb))}");
        Log.Info($"Total detached : {share(all.Count(x => x.bDetachedFromVehicle))}");

        string share(int count) => $"{count} ({100 * count / Math.Max(1, all.Count)} %)";
    }
}
