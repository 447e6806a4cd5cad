/*
 * Holds what vehicles have in common: the driver and the seats, the controls he writes, the links
 * to body and health, and the place in a save. OnCreate finds the health, the first frame finds
 * the body and enters the vehicle among the things a player can use, and OnDestroy takes it out
 * again. Getting in or out ends in setDriver, whose result decides whether the vehicle is offered
 * to the player. Subclasses override the virtual methods for what their kind can do.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Saved as a number by writeTo, so a new kind belongs at the end, or older saves would name the
/// wrong one.
/// </summary>
public enum VehicleKind { NotSet, Car_Ped, Car_Police, Car_Ambulance, Car_Taxi, Dummy_SuperHeroMission }
public enum VehicleSeat { NotSet, Driver, Passenger }
public enum CarSide { Right, Left }

/// <summary>
/// Whatever the player and the characters can drive. A driver writes throttle, steering and brake, and the kind of vehicle makes
/// something of them in its physics step. The camera that follows it is in BaseVehicle.Camera.cs.
/// </summary>
public abstract partial class BaseVehicle : Component, Interactionable
{
    /// <summary>
    /// Distances are compared squared, which spares the root: 8 away gives 64 and is near, exactly
    /// 10 gives 100 and is not. NoPlayer is far beyond the limit, so without a player nothing is
    /// near.
    /// </summary>
    const float NearSquared = 10 * 10, NoPlayer = 1e9f;

    public VehicleKind vehicleKind;
    /// <summary>The player cannot get in.</summary>
    public bool bPlayerUsageLocked;

    /// <summary>Steering, from -1 (left) to 1.</summary>
    [NotStored] public float sideMove;
    /// <summary>Throttle, from -1 (reverse) to 1.</summary>
    [NotStored] public float forwardMove;
    [NotStored] public bool bBrakePressed;
    /// <summary>The engine burns, and the throttle does nothing.</summary>
    [NotStored, Operation] public bool bEngineDead;

    [NotStored] public AITargetBase driver;
    /// <summary>It does not knock him down when he gets out.</summary>
    [NotStored] public AITargetBase lastNonNullDriver;
    [NotStored] public SceneObject tag_driver, tag_passenger;
    [NotStored] public Body rb;
    [NotStored] public VehicleHealth health;
    [NotStored] public AudioSource audioSrc;
    [NotStored] public float timeSinceLastExplosionHit = 999;
    /// <summary>The last explosion that reached it.</summary>
    [NotStored] public int explosionCounter;
    /// <summary>
    /// Both values are as old as the last call of checkIsPlayerRelativelyNear. Before the first
    /// call the player counts as far away.
    /// </summary>
    [NotStored] public bool bIsPlayerRelativelyNear;
    [NotStored] public float distanceToPlayerSq = NoPlayer;

    SVMCallbackList svm_onPlayerEnter;

    public override void OnCreate() => health = Get<VehicleHealth>();

    public override void OnFirstFrame()
    {
        rb = Get<Body>();
        // A missing body is logged and the vehicle carries on; getVelocity then answers zero.
        if (!rb) Log.Error($"[{Object.Name}] ERROR - BaseVehicle has no RigidBody!");
        Interactionables.registerInteractionableSafe(this);
        tag_driver = Object.FindDeepChild("tag_driver");
    }

    public override void OnFrame()
    {
        if (health) health.refreshHealthBarPos();
        // Returns at once while vehCamera is not set, as with vehicles the player does not drive.
        updateVehiclePlayerCamera();
    }

    /// <summary>
    /// The player is let out only while the scene is loaded. When the scene itself is going, that
    /// step is skipped, but the vehicle is still taken off the list.
    /// </summary>
    public override void OnDestroy()
    {
        // Or he would go with it.
        if (driver is MovementControllerTarnwick player && Object.Scene is { Loaded: true }) player.exitCurrentVehicle();
        Interactionables.removeInteractionableSafe(this);
    }

    /// <summary>
    /// A character at the wheel blocks the player just as a lock does.
    /// </summary>
    public virtual bool isInteractionableActive() => !bPlayerUsageLocked && !driver;
    public virtual Vector3 getInteractionablePosition() => Object.Position;
    public virtual SceneObject getSceneObject() => Object;
    public virtual float getInteractionableUseDistanceHackMult() => 0.5f;

    /// <summary>
    /// From here to onCarCollisionEvent the answers are no and the hooks do nothing, so callers can
    /// use them on a vehicle without asking its kind first.
    /// </summary>
    public virtual bool isTank() => false;
    public virtual bool isCar() => false;
    public virtual bool hasMissionAvailable() => false;
    public virtual void doFire() { }
    public virtual void setSirenState(bool bOn) { }
    public virtual void openDoor(CarSide side) { }
    public virtual void stopMovement() { }
    public virtual void onAttackKeyDown() { }
    public virtual void onMissionKeyDown() { }
    public virtual void onPlayerEnteredVehicle(MovementControllerTarnwick player) { }
    public virtual void onGenericPlayerMeleeHit(in Hit hit, MovementControllerTarnwick player, Weapon weapon) { }
    public virtual void onDirectExplosionHit(Vector3 position, AITargetBase attacker, BaseVehicle sourceVehicle) { }
    public virtual void onCarCollisionEvent(CarCollisionEvent type, VehiclePartType part, Contact contact, AITargetBase attacker) { }

    public virtual void setPosition(Vector3 position)
    {
        Object.Position = position;
        // Tells the driver that the jump was a teleport, since he moves with the vehicle.
        if (driver) driver.resetTimeSinceTeleportCounter();
    }

    public virtual void writeTo(BinaryWriter bw)
    {
        // The kind goes first because it is read before there is a vehicle to call readFrom on. An
        // override that adds data must write and read it in the same order.
        bw.Write((int)vehicleKind);
        SaveLoad_Slots.WriteTransform(bw, Object);
    }

    /// <summary>Whoever made it has read the kind.</summary>
    public virtual void readFrom(BinaryReader br) => SaveLoad_Slots.ReadTransform(br, Object);

    /// <summary>
    /// A vehicle without health counts as alive and whole, and healing it does nothing.
    /// </summary>
    public bool isAlive() => !health || health.isAlive();
    public float getHealthFrac() => health ? health.getHealthFrac() : 1;
    public void healVehicle(int amount) { if (health) health.healVehicle(amount); }
    public bool isDrivedByPlayer() => driver && driver.isPlayer();
    public Vector3 getVelocity() => rb ? rb.Velocity : Vector3.Zero;

    /// <summary>Degrees from straight ahead, to either side.</summary>
    public float getAngleTowardsTarget(SceneObject target) => Maths.Angle(Object.Forward, target.Position - Object.Position);

    public void setDriver(AITargetBase d)
    {
        // With null the driver leaves, and lastNonNullDriver still names him. After A, null and B
        // it reads A, A and then B.
        if (driver) lastNonNullDriver = driver;
        driver = d;
        if (!d) return;
        lastNonNullDriver = d;
        // Runs after the driver is set, so a script function already finds the player at the
        // wheel.
        if (d.isPlayer()) svm_onPlayerEnter?.executeAllGo(Object, d.Object);
    }

    /// <summary>
    /// The list is made at the first call; until then setDriver has nothing to run.
    /// </summary>
    public void setOnPlayerEnter(string function) => (svm_onPlayerEnter ??= new()).setSingle(function);

    public void checkIsPlayerRelativelyNear()
    {
        var player = MovementControllerTarnwick.Singleton;
        distanceToPlayerSq = player ? Vector3.DistanceSquared(player.Object.Position, Object.Position) : NoPlayer;
        bIsPlayerRelativelyNear = distanceToPlayerSq < NearSquared;
    }

    public void ensureVehicleHasAudioSource() { if (!audioSrc) audioSrc = Object.GetOrAdd<AudioSource>(); }

    public void spawnTagDriverIfNotPresent(float ofsForward, float ofsSide, float ofsUp)
    {
        // The arguments come as forward, side, up, but the vector wants side, up, forward: 1,
        // -0.4, 0.5 becomes (-0.4, 0.5, 1).
        if (!tag_driver) tag_driver = findOrMakeSeat("tag_driver", new Vector3(ofsSide, ofsUp, ofsForward));
    }

    public void spawnTagPassengerIfNotPresent(float ofsForward, float ofsSide, float ofsUp)
    {
        if (!tag_passenger) tag_passenger = findOrMakeSeat("tag_passenger", new Vector3(ofsSide, ofsUp, ofsForward));
    }

    SceneObject findOrMakeSeat(string name, Vector3 place)
    {
        // A seat that is part of the model wins, and the given place is then ignored. Otherwise an
        // empty child is made there, measured from the vehicle.
        var seat = Object.FindDeepChild(name);
        return seat ? seat : new SceneObject(name, Object) { LocalPosition = place };
    }
}
