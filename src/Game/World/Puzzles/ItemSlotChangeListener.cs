namespace Pellan.Game;

/// <summary>Hears of every use of the slot that names it.</summary>
public class ItemSlotChangeListener : Component
{
    [NotStored] public InteractionableItemSlot relatedSlot;

    public virtual void onItemSlotStateChanged(InteractionableItemSlot slot) { }
}
