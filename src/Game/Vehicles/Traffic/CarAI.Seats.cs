/*
 * Puts people in the car and keeps track of them. Shortly after the first frame spawnAIOnSeat
 * seats a driver, a moment later perhaps a passenger, and records them in allUsersBehs.
 * Explosions, blows and orders to get out then go to those whose curVeh is still this car. Doors
 * and changes of driver are passed on to veh, which OnCreate must have set.
 */
using System.Numerics;

namespace Pellan.Game;

// The people in the car.
public partial class CarAI
{
    const float AMoment = 0.0001f;

    /// <summary>
    /// Null until spawnAIOnSeat has filled the driver's seat. detachFromDriver leaves it as it is.
    /// </summary>
    [NotStored] public VxBehaviourPedDriver driverBeh;
    /// <summary>Of all who ever sat in it, the driver first.</summary>
    [NotStored] public List<VxBehaviourPedDriver> allUsersBehs = [];
    [NotStored] public int playerMeleeHitsTaken;

    /// <summary>
    /// Whoever got out stays in allUsersBehs but drops out here, as his curVeh differs. FindAll
    /// builds a new list, so people may leave while a caller loops over it.
    /// </summary>
    List<VxBehaviourPedDriver> seated => allUsersBehs.FindAll(x => x.ai && x.ai.curVeh == veh);

    public static int countActivePoliceCars() => allAIs.Count(static x => x.isActivePoliceCar());

    public bool isPoliceCar() => veh.vehicleKind == VehicleKind.Car_Police;
    public bool isActivePoliceCar() => driverBeh != null && driverBeh.isActiveTopBehaviour() && driverBeh.isAlive() && driverBeh.isPolice();

    public bool isDriverOnLeftSide() => veh.bDriverOnLeftSide;
    public void openDriverDoor() => veh.openDoor(isDriverOnLeftSide() ? CarSide.Left : CarSide.Right);
    public void openPassengerDoor() => veh.openDoor(isDriverOnLeftSide() ? CarSide.Right : CarSide.Left);
    public SceneObject getDoorObjectForSeat(VehicleSeat s) => veh.getDoorObjectForSeat(s);
    public SceneObject getDriverDoorGO() => getDoorObjectForSeat(VehicleSeat.Driver);
    public SceneObject getPassengerDoorGO() => getDoorObjectForSeat(VehicleSeat.Passenger);

    /// <summary>
    /// If the player took the wheel during the delay, the chain ends here and no passenger is
    /// spawned either.
    /// </summary>
    public void INVOKABLE_spawnDriverPed_andPassFuther()
    {
        if (veh.isDrivedByPlayer()) return;
        spawnAIOnSeat(VehicleSeat.Driver);
        After(AMoment, spawnPassengerIfRequired);
    }

    public void spawnPassengerIfRequired()
    {
        if (shouldThisCarSpawnWithPassenger()) spawnAIOnSeat(VehicleSeat.Passenger);
    }

    public bool shouldThisCarSpawnWithPassenger() =>
        Rng.Percent(isPoliceCar() ? WantedLevel.wantedLevel switch { 0 => 10, 1 => 50, _ => 90 } : 25);

    public void spawnAIOnSeat(VehicleSeat seat)
    {
        bool police = isPoliceCar();
        veh.spawnTagDriverIfNotPresent(-0.35f, 0.35f, police ? -0.61f : -0.5f);
        veh.spawnTagPassengerIfNotPresent(-0.35f, police ? -0.35f : -0.61f, police ? -0.61f : -0.5f);
        var (place, people) = (veh.getTagForSeat(seat), PedsManager.Singleton);
        if (!place || !people) return;
        var person = police ? people.spawnSoldier() : people.spawnPed();
        if (!person) return;
        person.Object.SetParentLocal(place);
        person.Object.SetActive(true);
        person.Object.LocalPosition = Vector3.Zero;
        // Without curVeh the person would not count as seated, and explosions would pass him by.
        var riding = person.registerPedDriverBeh();
        (riding.carAI, riding.seat, person.curVeh) = (this, seat, veh);
        allUsersBehs.Add(riding);
        if (seat != VehicleSeat.Driver) return;
        veh.setDriver(person);
        driverBeh = riding;
    }

    /// <summary>The junction is given up with the wheel. The player may have taken that already.</summary>
    public void detachFromDriver()
    {
        detachFromHub();
        if (!veh.isDrivedByPlayer()) veh.setDriver(null);
    }

    public void makeAllPassengersExit(VxBehaviourPedDriver skip)
    {
        foreach (var other in seated)
            if (other != skip) other.onMakeAllPassengersExit(this);
    }

    /// <summary>
    /// The driver is hit too, since seated includes him.
    /// </summary>
    public void killPassengersWithExplosion(AITargetBase attacker, BaseVehicle sourceVehicle) =>
        seated.ForEach(x => x.ai.applyDamage(1000, null, attacker, DamageType.Explosion));

    /// <summary>They put up with two or three blows.</summary>
    public void onGenericPlayerMeleeHit(in Hit hit, MovementControllerTarnwick player, Weapon weapon)
    {
        // The limit is drawn afresh at each blow: the third gets through if it comes out as 2, the
        // fourth even if it is 3. Blows count even while there is no driver to react.
        if (++playerMeleeHitsTaken <= Rng.Range(2, 4) || driverBeh == null) return;
        seated.ForEach(x => x.ai.setMyEnemy(player));
        driverBeh.onApplyDamage(1, player, DamageType.Melee);
    }
}
