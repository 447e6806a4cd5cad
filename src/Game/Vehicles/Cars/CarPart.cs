namespace Pellan.Game;

/// <summary>What can come off a car.</summary>
public abstract class CarPart : Component
{
    [NotStored] public BaseVehicle ownerVehicle;
}
