namespace Pellan.Game;

/// <summary>Something that happens to the player when he starts at the spawn point above.</summary>
public abstract class PlayerSpawnCommand : Component
{
    public abstract void executeCommand(MovementControllerTarnwick player);
}
