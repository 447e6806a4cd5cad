namespace Pellan.Game;

/// <summary>For triggers that watch their volume themselves: for the player, his car, or both.</summary>
public abstract class TriggerBaseExt : Component
{
    public bool bReactToPlayer = true;
    public bool bReactToPlayerVehicle;

    readonly List<Collider> visitors = [];

    public static bool isPlayer(Collider c) => c.Get<MovementControllerTarnwick>();
    public static bool isPlayerCar(Collider c) => getPlayerCar(c);
    public bool canBeTriggeredBy(Collider c) => bReactToPlayer && isPlayer(c) || bReactToPlayerVehicle && isPlayerCar(c);

    /// <summary>Notes that this has come in. False when something else of its body is here already: a car has many colliders.</summary>
    protected bool isNewVisitor(Collider c)
    {
        bool isNew = !visitors.Exists(x => x && x.Body == c.Body);
        visitors.Add(c);
        return isNew;
    }

    protected void forgetVisitor(Collider c) => visitors.Remove(c);

    /// <summary>The car that this belongs to, if the player drives it.</summary>
    protected static CarNew getPlayerCar(Collider c)
    {
        var car = c.Object.GetAbove<CarNew>();
        return car && car.isDrivedByPlayer() ? car : null;
    }
}
