/*
 * Passes the player's arrival and departure on to the player, with this trigger as the argument,
 * and keeps no state.
 */
namespace Pellan.Game;

/// <summary>Where a bomb can be planted.</summary>
public class TriggerBombsite : TriggerBase
{
    public override void onPlayerEnter(MovementControllerTarnwick player) { if (player) player.onBombsiteEnter(this); }
    public override void onPlayerExit(MovementControllerTarnwick player) => player.onBombsiteExit(this);
}
