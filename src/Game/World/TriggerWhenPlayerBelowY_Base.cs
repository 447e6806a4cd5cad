/*
 * Leaves the response to subclasses through one callback; no height is compared here.
 */
namespace Pellan.Game;

public abstract class TriggerWhenPlayerBelowY_Base : Published<TriggerWhenPlayerBelowY_Base>
{
    public abstract void onPlayerBelowY(MovementControllerTarnwick player);
}
