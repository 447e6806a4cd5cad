/*
 * Calls startClosing on the listed doors at each entry of the player, passing over empty places in
 * the list.
 */
namespace Pellan.Game;

/// <summary>Shuts doors behind the player.</summary>
public class TriggerCloseDoors : TriggerBase
{
    public List<InteractionableFurnitureBase> toClose = [];

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        foreach (var door in toClose)
            if (door) door.startClosing();
    }
}
