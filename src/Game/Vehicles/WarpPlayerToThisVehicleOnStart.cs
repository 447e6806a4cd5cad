namespace Pellan.Game;

/// <summary>The player begins the map in this tank.</summary>
[Needs<Tank>]
public class WarpPlayerToThisVehicleOnStart : Component
{
    const float TryEvery = 0.1f;

    public override void OnFirstFrame() => After(TryEvery, warpPlayerToThisVeh);

    /// <summary>Not before the map has placed him, which would take him out again.</summary>
    public void warpPlayerToThisVeh()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (player && !MapDef.isPlayerUnplacedSafe()) player.warpToVehicle(Get<Tank>());
        else After(TryEvery, warpPlayerToThisVeh);
    }
}
