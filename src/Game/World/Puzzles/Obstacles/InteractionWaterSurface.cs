/*
 * Trades one empty mug for a full one, whether the player presses the use button with the mug in
 * hand or strikes the water with it.
 */
namespace Pellan.Game;

/// <summary>Water that fills the mug in the player's hand.</summary>
public class InteractionWaterSurface : ToolObstacle
{
    protected override ItemType tool => ItemType.Mug_Metal;

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        // Blows reach onToolHit already checked against tool; the use button is not, hence this
        // test.
        if (player.getActiveWeapon() == tool) handleExchangeEmptyMugForWaterMug(player);
    }

    public void handleExchangeEmptyMugForWaterMug(MovementControllerTarnwick player)
    {
        AddNotification("You have filled empty mug with water.", Color.Green);
        player.takeAmmo(ItemType.Mug_Metal, 1);
        player.addItem(ItemType.Mug_Metal_Water, 1);
    }

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit) => handleExchangeEmptyMugForWaterMug(player);
}
