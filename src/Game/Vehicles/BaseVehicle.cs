using System.Numerics;

namespace Pellan.Game;

public enum VehicleKind { NotSet, Car_Ped, Car_Police, Car_Ambulance, Car_Taxi, Dummy_SuperHeroMission }

/// <summary>Whatever the player and the characters can drive.</summary>
public abstract class BaseVehicle : Component, PlayerUsable
{
    public VehicleKind vehicleKind;
    [NotStored] public float timeSinceLastExplosionHit = 999;
    /// <summary>The last explosion that reached it.</summary>
    [NotStored] public int explosionCounter;
    /// <summary>It does not knock him down when he gets out.</summary>
    [NotStored] public AITargetBase lastNonNullDriver;

    public virtual AITargetBase getDriver() => null;
    public virtual bool isTank() => false;
    public virtual bool isDrivedByPlayer() => false;
    public virtual void onPlayerInteraction(MovementControllerTarnwick player) { }
    public virtual float getHealthFrac() => 1;
    public virtual void onAttackKeyDown() { }
    public virtual void onMissionKeyDown() { }
    public virtual bool hasMissionAvailable() => false;
    public virtual void healVehicle(int amount) { }
    public virtual void onDirectExplosionHit(Vector3 position, AITargetBase attacker, BaseVehicle sourceVehicle) { }
    public virtual void onGenericPlayerMeleeHit(in Hit hit, MovementControllerTarnwick player, Weapon weapon) { }
}
