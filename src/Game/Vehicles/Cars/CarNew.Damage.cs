using System.Numerics;

namespace Pellan.Game;

public enum EngineDamageState { Ok, Smoking, Firing }

// What crashes and explosions do to it, and the repair. None of this touches its health.
public partial class CarNew
{
    const float HardHitSpeed = 5, HardHitPause = 0.25f;
    const int HitsUntilSmoke = 16, HitsUntilFire = 26;
    const int WheelsToStand = 3;
    const float SmokeScale = 2, FireScale = 15, SmokeLingers = 10;
    const float FarPartInterval = 0.33f;

    public static float farPartRemovalDistSQ = 400;

    [NotStored] public EngineDamageState engineDamageState;
    [NotStored] public ParticleSystem engineFire, engineSmoke;
    [NotStored, Operation] public int hardHitsTaken;
    [NotStored] public int directExplosionHitsTaken;

    float timeAfterLastHardHit, timeUntilNextFarPartsRemoval;
    int nextPartRemovalIndex;

    public override void OnContactBegin(Contact contact)
    {
        int layer = contact.Object.Layer;
        if (layer == MovementControllerTarnwick.layer_player)
            onCarCollisionEvent(CarCollisionEvent.CarCollidesPlayer, VehiclePartType.CarItself, contact, null);
        else if (layer == layer_vehicle) onCarCollisionEvent(CarCollisionEvent.CarCollidesCar, VehiclePartType.Unknown, contact, null);
        else if (layer == MovementControllerTarnwick.layer_hitbox) runOver(contact, VehiclePartType.CarItself);
        else hitThing(contact);
    }

    public override void onCarCollisionEvent(CarCollisionEvent type, VehiclePartType part, Contact contact, AITargetBase attacker)
    {
        playHitSound();
        if (type != CarCollisionEvent.CarCollidesCar && driver) driver.onCarCollisionEvent(type, part, contact, attacker);
    }

    public override void onGenericPlayerMeleeHit(in Hit hit, MovementControllerTarnwick player, Weapon weapon)
    {
        if (Get<CarAI>() is var computer && computer) computer.onGenericPlayerMeleeHit(hit, player, weapon);
    }

    public override void onDirectExplosionHit(Vector3 position, AITargetBase attacker, BaseVehicle sourceVehicle)
    {
        if (sourceVehicle == this) return;
        if (Get<CarAI>() is var computer && computer) computer.killPassengersWithExplosion(attacker, sourceVehicle);
        directExplosionHitsTaken++;
        foreach (var glass in glasses)
        {
            if (!glass) continue;
            glass.showDestroyedGlass();
            if (directExplosionHitsTaken > 1 && drawExceeds(60)) glass.destroyWithEffect();
        }
        if (Rng.Range(1, 5) < directExplosionHitsTaken) maybeEach(bump_front, bump_rear, detachBumperSafe);
        if (Rng.Range(1, 5) < directExplosionHitsTaken) maybeEach(hood, boot, detachHoodSafe);
        if (Rng.Range(0, 4) < directExplosionHitsTaken) maybeEach(door_right, door_left, safeOpenOrDetachDoor);
        detachNearestWheel(position);
        if (engineDamageState == EngineDamageState.Ok && !drawExceeds(25)) startEngineSmoke();
        else startEngineFire();
        if (emergencyLight) emergencyLight.addHit(Rng.Range(3, 8));
    }

    public static void detachBumperSafe(CarBumper bumper)
    {
        if (!bumper || bumper.bDetachedFromVehicle) return;
        bumper.initRigidbodyAndJointIfRequired();
        bumper.detachBumper();
    }

    public static void detachHoodSafe(CarHood lid)
    {
        if (!lid || lid.bDetachedFromVehicle) return;
        lid.enableRBAndJointIfNeeded();
        lid.detachFromVehicle();
    }

    public static void safeOpenOrDetachDoor(CarDoor door)
    {
        safeInitDoorPhysics(door);
        if (door) door.applyHitInternal();
    }

    public static void safeInitDoorPhysics(CarDoor door)
    {
        if (door) door.ensureHasRigidBodyAndJoint();
    }

    public WheelInfo findNearestWheel(Vector3 position) => physRightWheelsInfos.Concat(physLeftWheelsInfos)
        .Where(x => x && !x.bDetached).MinBy(x => Vector3.DistanceSquared(x.Object.Position, position));

    /// <summary>It never comes back, and stays where it rolls.</summary>
    public void detachNearestWheel(Vector3 position)
    {
        var wheel = findNearestWheel(position);
        if (!wheel) return;
        wheel.bDetached = true;
        whls.Remove(wheel);
        // For driving its weight hangs below the hull. A wreck would lie on that point, and rock on it for ever.
        if (rb && whls.Count < WheelsToStand) rb.CenterOfMass = rb.CenterOfMass with { Y = 0 };
        DestroyNow(wheel.wc);
        wheel.Object.SetParent(null);
        if (!wheel.visual) return;
        wheel.visual.SetParent(null);
        wheel.visual.SetLayer(0, includeChildren: true);
        wheel.visual.Attach(new Body { Mass = 50, Drag = 0.1f, AngularDrag = 0.1f });
    }

    public void startEngineSmoke()
    {
        if (engineSmoke) return;
        engineSmoke = putOnEngine(AssetRef_CarSmoke.getInstanceSafe(), SmokeScale);
        if (engineSmoke) engineDamageState = EngineDamageState.Smoking;
    }

    public void startEngineFire()
    {
        if (engineFire) return;
        engineFire = putOnEngine(AssetRef_CarFire.getInstanceSafe(), FireScale);
        if (!engineFire) return;
        (engineDamageState, bEngineDead) = (EngineDamageState.Firing, true);
        if (!engineSmoke) return;
        engineSmoke.Stop();
        Destroy(engineSmoke.Object, SmokeLingers);
    }

    /// <summary>All but its health, the wheels that flew off and the lights on its roof.</summary>
    [Operation]
    public void repairDamage()
    {
        if (engineFire) Destroy(engineFire.Object);
        if (engineSmoke) Destroy(engineSmoke.Object);
        (engineFire, engineSmoke, engineDamageState, bEngineDead) = (null, null, EngineDamageState.Ok, false);
        directExplosionHitsTaken = hardHitsTaken = 0;
        foreach (var glass in glasses)
            if (glass) glass.restoreOnCar();
        foreach (var part in allParts)
            if (part) part.restoreOnCar();
    }

    static bool drawExceeds(int percent) => Rng.Range(0, 100) > percent;

    static void maybeEach<T>(T first, T second, Action<T> damage)
    {
        if (drawExceeds(50)) damage(first);
        if (drawExceeds(50)) damage(second);
    }

    void playHitSound() => audioSrc.PlayOnce(AudioRef_CarHitCar.getClipSafe());

    void hitThing(in Contact contact)
    {
        var bullet = contact.Other.Get<BulletScript>();
        if (bullet) onCarCollisionEvent(CarCollisionEvent.CarHitWithBullet, VehiclePartType.CarItself, contact, bullet.bulletOwner);
        if (contact.RelativeVelocity.Length() <= HardHitSpeed) return;
        if (bump_front) bump_front.initRigidbodyAndJointIfRequired_chance(50);
        if (bump_rear) bump_rear.initRigidbodyAndJointIfRequired_chance(50);
        if (contact.Object.IsStatic) playHitSound();
        if (timeAfterLastHardHit > HardHitPause) takeHardHit();
    }

    void takeHardHit()
    {
        timeAfterLastHardHit = 0;
        maybeEach(hood, boot, static lid => { if (lid) lid.enableRBAndJointIfNeeded(); });
        if (Rng.Range(1, 5) < hardHitsTaken) maybeEach(door_right, door_left, safeInitDoorPhysics);
        hardHitsTaken++;
        if (engineDamageState == EngineDamageState.Smoking && hardHitsTaken >= HitsUntilFire) startEngineFire();
        else if (engineDamageState == EngineDamageState.Ok && hardHitsTaken >= HitsUntilSmoke) startEngineSmoke();
    }

    ParticleSystem putOnEngine(ParticleSystem effect, float scale)
    {
        if (!effect) return null;
        var o = effect.Object;
        o.SetParentLocal(tag_engineFire ? tag_engineFire : Object);
        (o.LocalPosition, o.LocalScale, o.Rotation) = (Vector3.Zero, new(scale), Object.Rotation);
        o.SetActive(true);
        return effect;
    }

    /// <summary>Looks at one part at a time. A repair brings them back.</summary>
    void removeFarParts()
    {
        timeUntilNextFarPartsRemoval -= Time.Delta;
        if (timeUntilNextFarPartsRemoval >= 0 || !MovementControllerTarnwick.Singleton) return;
        timeUntilNextFarPartsRemoval = FarPartInterval;
        if (allParts.Count == 0) return;
        nextPartRemovalIndex = (nextPartRemovalIndex + 1) % allParts.Count;
        var part = allParts[nextPartRemovalIndex];
        if (!part || !part.bDetachedFromVehicle) return;
        if (Vector3.DistanceSquared(part.Object.Position, MovementControllerTarnwick.getPositionSafe()) > farPartRemovalDistSQ)
            part.Object.SetActive(false);
    }
}
