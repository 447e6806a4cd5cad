namespace Pellan.Game;

/// <summary>For triggers that watch their volume themselves: for the player, his car, or both.</summary>
public abstract class TriggerBaseExt : Component
{
    public bool bReactToPlayer = true;
    public bool bReactToPlayerVehicle;

    public static bool isPlayer(Collider c) => c.Get<MovementControllerTarnwick>();
    public static bool isPlayerCar(Collider c) => getPlayerCar(c);
    public bool canBeTriggeredBy(Collider c) => bReactToPlayer && isPlayer(c) || bReactToPlayerVehicle && isPlayerCar(c);

    /// <summary>The car that this belongs to, if the player drives it.</summary>
    protected static CarNew getPlayerCar(Collider c)
    {
        var car = c.Object.GetAbove<CarNew>();
        return car && car.isDrivedByPlayer() ? car : null;
    }
}
