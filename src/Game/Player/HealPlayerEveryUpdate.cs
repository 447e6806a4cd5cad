namespace Pellan.Game;

/// <summary>Keeps the player of a scene at full health.</summary>
public class HealPlayerEveryUpdate : Component
{
    public override void OnFrame() => MovementControllerTarnwick.reviveSave();
}
