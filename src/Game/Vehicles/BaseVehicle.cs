namespace Pellan.Game;

public enum VehicleKind { NotSet, Car_Ped, Car_Police, Car_Ambulance, Car_Taxi, Dummy_SuperHeroMission }

/// <summary>Whatever the player and the characters can drive.</summary>
public abstract class BaseVehicle : Component
{
    public VehicleKind vehicleKind;

    public virtual bool isTank() => false;
    public virtual float getHealthFrac() => 1;
    public virtual void onAttackKeyDown() { }
    public virtual void onMissionKeyDown() { }
}
