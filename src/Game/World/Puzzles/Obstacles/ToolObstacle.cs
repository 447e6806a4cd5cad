namespace Pellan.Game;

/// <summary>Answers blows of one kind of item, and no others. Its collider must sit on the same object.</summary>
public abstract class ToolObstacle : PuzzlePart, PlayerMeleeTarget
{
    protected abstract ItemType tool { get; }

    public void onPlayerMeleeHit(MovementControllerTarnwick player, Weapon weapon, in Hit hit)
    {
        if (weapon && weapon.itemType == tool) onToolHit(player, hit);
    }

    public MatterType getMeleeMatter(ItemType held) =>
        held == ItemType.WireCutter && held == tool ? MatterType.CuttingWire : MatterType.Default;

    protected abstract void onToolHit(MovementControllerTarnwick player, in Hit hit);
}
