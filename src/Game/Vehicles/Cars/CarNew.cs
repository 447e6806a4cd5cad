namespace Pellan.Game;

/// <summary>A car.</summary>
public class CarNew : BaseVehicle
{
    /// <summary>Seconds for which it is held still.</summary>
    [NotStored] public float resetForcesEventTimeLeft;
}
