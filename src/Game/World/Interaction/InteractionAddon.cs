namespace Pellan.Game;

/// <summary>Sits beside a door, drawer or tap and hears when it is opened or closed by hand.</summary>
public abstract class InteractionAddon : Component
{
    public abstract void onStateChangeTo(FurniturePartMoveStage stage);
}
