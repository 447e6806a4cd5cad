namespace Pellan.Game;

/// <summary>Does something when the player uses the object that it sits on. Of several on one object each is told.</summary>
public interface PlayerUsable
{
    void onPlayerInteraction(MovementControllerTarnwick player);
}
