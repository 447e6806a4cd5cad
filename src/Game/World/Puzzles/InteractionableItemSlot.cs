namespace Pellan.Game;

/// <summary>A place that takes one item, such as a fuse.</summary>
public class InteractionableItemSlot : Component
{
    public bool bHasItemInSlot;
}
