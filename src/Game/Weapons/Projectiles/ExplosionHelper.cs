/*
 * Deals out the harm and push of an explosion in two stages. First doExplosion lets reach look at
 * each collider in range, which pushes vehicles and loose wheels at once and only collects
 * vehicles and props. Then characters, vehicles and props take damage by their distance, worked
 * out in share. The lists are static and used again by each explosion, and explosionCounter marks
 * what the current one has already reached. setOff stands apart and only triggers tagged targets
 * and barrels.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The one routine through which explosions do harm. It falls off in a straight line from the middle to the edge.</summary>
public static class ExplosionHelper
{
    /// <summary>
    /// Damage at the very centre, before share reduces it.
    /// </summary>
    const int DamageToPlayer = 100, DamageToOthers = 1000, DamageToVehicles = 100, DamageToProps = 100;
    const float PushFromBelow = 5;

    /// <summary>
    /// Number of the latest explosion. Vehicles and wheels store the number that last reached them,
    /// and an equal one means that they have had their push.
    /// </summary>
    public static int explosionCounter;

    static readonly List<Collider> overlapResults = [];         // no limit: a few cars and bodies have hundreds
    static readonly List<BaseVehicle> vehicles = [];
    static readonly List<DestroyableBase> props = [];
    static readonly List<Body> bodies = [];

    public static void doExplosion(
        Vector3 position, float explosionDist, AITargetBase attacker, BaseVehicle sourceVehicle, float forceMult, float expForce)
    {
        explosionCounter++;
        vehicles.Clear();
        props.Clear();
        Physics.OverlapSphere(position, explosionDist, overlapResults);
        foreach (var collider in overlapResults)
            reach(collider.Object, position, explosionDist, attacker, sourceVehicle, forceMult, expForce);
        overlapResults.Clear();
        // Whoever bursts now starts the next explosion, which fills the lists anew.
        var (reachedVehicles, reachedProps) = (vehicles.ToArray(), props.ToArray());

        // People inside vehicles are passed over here; their vehicle takes its own damage below.
        foreach (var x in AITargetBase.getAllInRadius(position, explosionDist))
            if (x != attacker && x.Object.Active && !x.isInVehicle()) hurt(x, position, explosionDist, attacker);

        foreach (var vehicle in reachedVehicles)
        {
            var health = vehicle.Get<VehicleHealth>();
            // The test for an attacker comes first because without one a null driver would equal
            // the null attacker, and an empty vehicle would be spared.
            if (!health || attacker && health.getDriver() == attacker) continue;
            health.applyDamage(share(position, vehicle.Object.Position, explosionDist, DamageToVehicles), attacker, DamageType.Explosion);
        }
        foreach (var prop in reachedProps)
        {
            int damage = share(position, prop.Object.Position, explosionDist, DamageToProps);
            prop.applyDamage(damage, ItemType.GenericProjectile, DamageType.Explosion);
        }
    }

    /// <summary>What stands about for being shot: a target falls, a barrel bursts too.</summary>
    public static void setOff(SceneObject o)
    {
        // Only the object's own tag and component count, and only a flag is set. A tag without its
        // component does nothing.
        switch (o.Tag)
        {
            case "Target": if (o.Get<PracticeTarget>() is var target && target) target.isHit = true; break;
            case "ExplosiveBarrel": if (o.Get<ExplosiveBarrelScript>() is var barrel && barrel) barrel.explode = true; break;
        }
    }

    /// <summary>Vehicles and wheels have several colliders; each is reached once.</summary>
    static void reach(
        SceneObject o, Vector3 position, float radius, AITargetBase attacker, BaseVehicle source, float forceMult, float expForce)
    {
        var held = o.Get<PropBreakForce>();
        if (held) held.deleteJointIMMEDIATE();
        var prop = o.Get<DestroyableBase>();
        // An object with several colliders comes by several times, but must be damaged once.
        if (prop) props.AddUnique(prop);
        var vehicle = o.GetAbove<BaseVehicle>();
        if (vehicle)
        {
            if (vehicle.explosionCounter == explosionCounter) return;
            vehicle.explosionCounter = explosionCounter;
            vehicle.timeSinceLastExplosionHit = 0;
            vehicles.Add(vehicle);
            vehicle.onDirectExplosionHit(position, attacker, source);
            // The vehicle that fired feels a tenth of the force: with expForce 1000 and forceMult
            // 1 it gets 100, others 1000. A radius of 10 shrinks to 7.5 for the push.
            push(vehicle, position, radius * 0.75f, forceMult * expForce * (vehicle == source ? 0.1f : 1));
            return;
        }
        // Only a wheel with no vehicle above it gets this far. Its push does not weaken with
        // distance and ignores expForce.
        var wheel = o.GetAbove<CarWheel>();
        if (!wheel || wheel.explosionCounter == explosionCounter) return;
        wheel.explosionCounter = explosionCounter;
        var body = wheel.Get<Body>();
        if (body) body.AddForce((body.WorldCenterOfMass - position).Normalized() * (10000 * forceMult));
    }

    static void push(BaseVehicle vehicle, Vector3 position, float radius, float force)
    {
        bodies.Clear();
        vehicle.Object.GetAllBelow(bodies, inactive: false);
        foreach (var body in bodies)
        {
            body.Wake();
            body.AddExplosionForce(force, position, radius, PushFromBelow);
        }
        // The vehicle's own body gets a hundred times the force given to the parts: 1000 becomes
        // 100000.
        var own = vehicle.Get<Body>();
        if (own) own.AddExplosionForce(force * 100, position, radius, PushFromBelow);
    }

    static void hurt(AITargetBase x, Vector3 position, float radius, AITargetBase attacker)
    {
        var head = x.getHeadPosOrOrigin();
        int damage = share(position, head, radius, x.isPlayer() ? DamageToPlayer : DamageToOthers);
        x.applyDamage(damage, null, attacker, DamageType.Explosion);
        if (x.isZombie())
            for (int n = Rng.Range(1, 3); n > 0; n--) x.looseRandomLimb(DamageType.Explosion, attacker, damage);
        // One who already lies as a ragdoll takes the damage but is not started or thrown again.
        if (x.isRagdolled()) return;
        x.startRagdoll();
        x.addForce(((head - position).Normalized() + Vector3.UnitY).Normalized() * 10);
    }

    /// <summary>
    /// At 5 m of a 10 m radius half is left: 50 of 100, or 500 of 1000. Max keeps it at 0 when an
    /// object's origin lies outside the radius although its collider reaches in.
    /// </summary>
    static int share(Vector3 from, Vector3 to, float radius, int damage) =>
        (int)(Math.Max(0, 1 - Vector3.Distance(from, to) / radius) * damage);
}
