namespace Pellan.Game;

/// <summary>The player begins the map in this tank.</summary>
[Needs<Tank>]
public class WarpPlayerToThisVehicleOnStart : Component
{
    const float TryEvery = 0.1f;

    public override void OnFirstFrame() => After(TryEvery, warpPlayerToThisVeh);

    public void warpPlayerToThisVeh()
    {
        if (MovementControllerTarnwick.Singleton) MovementControllerTarnwick.Singleton.warpToVehicle(Get<Tank>());
        else After(TryEvery, warpPlayerToThisVeh);
    }
}
