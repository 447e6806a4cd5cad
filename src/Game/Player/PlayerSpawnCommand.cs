namespace Pellan.Game;

/// <summary>Something that happens when the player starts at the spawn point above.</summary>
public abstract class PlayerSpawnCommand : Component
{
    public abstract void executeCommand(MovementControllerTarnwick mc);
}

/// <summary>He has the map to himself.</summary>
public class PlayerSpawnCommandRemoveAllAIs : PlayerSpawnCommand
{
    public override void executeCommand(MovementControllerTarnwick mc) => AITargetBase.removeAllAIs();
}

/// <summary>Nobody holds a trench.</summary>
public class PlayerSpawnCommandRemoveFrontlines : PlayerSpawnCommand
{
    public override void executeCommand(MovementControllerTarnwick mc) => FrontlineGameManager.disableAllAreas();
}

/// <summary>Nobody advances on him.</summary>
public class PlayerSpawnCommandRemoveAdvancersSpawns : PlayerSpawnCommand
{
    public override void executeCommand(MovementControllerTarnwick mc) => AdvancerController.removeAllSpawnsSafe();
}
