namespace Pellan.Game;

/// <summary>The player stands still from here on.</summary>
public class TriggerLockMovement : TriggerBase
{
    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (player) player.bLockMovement = true;
    }
}
