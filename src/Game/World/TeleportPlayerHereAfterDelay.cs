/*
 * Moves the player to this object's position once the delay has run out.
 */
namespace Pellan.Game;

/// <summary>Fetches the player, once.</summary>
public class TeleportPlayerHereAfterDelay : Component
{
    /// <summary>Seconds.</summary>
    public float delay = 1;

    public override void OnFirstFrame() => After(delay, teleport);

    void teleport()
    {
        // Looked up after the wait; if no player exists then, nothing is moved.
        var player = MovementControllerTarnwick.Singleton;
        if (player) player.Object.Position = Object.Position;
    }
}
