/*
 * Holds at most one item of slotType and trades it with the player: a use empties a full slot into
 * his inventory, or moves one item from there into an empty slot. bHasItemInSlot is the state that
 * keypads and listeners read, while itemRender is just its picture. A use ends in
 * callChangeCallback, even when the player lacks the item, so the listener reads the state as it
 * stands afterwards.
 */
namespace Pellan.Game;

/// <summary>A place that takes one item, such as a fuse, and gives it back. Keypads, buttons and wires draw their power from it.</summary>
public class InteractionableItemSlot : PuzzlePart
{
    public ItemType slotType;
    public bool bHasItemInSlot;
    /// <summary>Told of every use.</summary>
    public ItemSlotChangeListener slotListener;

    [NotStored] public SceneObject itemRender;

    public override void OnFirstFrame()
    {
        // Must come before the callback below: a listener such as the wire blocker reads
        // relatedSlot, not the argument it is given.
        if (slotListener) slotListener.relatedSlot = this;
        if (bHasItemInSlot)
        {
            insertItemInSlot();
            callChangeCallback();
        }
        var marker = Get<MeshRenderer>();
        if (marker) marker.Enabled = false;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // The model is only placed at the slot, not attached to it here, so it is removed by hand.
        if (itemRender) Destroy(itemRender);
    }

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        string name = ItemDef.getNameSafe(slotType);
        if (bHasItemInSlot)
        {
            AddNotification($"You have taken {name} from the slot.", Color.Yellow);
            player.addItem(slotType, 1);
            if (itemRender) Destroy(itemRender);
            bHasItemInSlot = false;
        }
        else if (player.takeAmmo(slotType, 1) > 0)
        {
            bHasItemInSlot = true;
            insertItemInSlot();
            AddNotification($"You have put {name} in the slot.", Color.Green);
        }
        else AddNotification($"You can't use this object because you don't have {name}", Color.Yellow);
        callChangeCallback();
    }

    /// <summary>
    /// Makes the picture and leaves bHasItemInSlot to the caller. Call it with no model in place,
    /// or the former one loses its only reference here and stays in the level.
    /// </summary>
    public void insertItemInSlot()
    {
        itemRender = makeVisual(slotType);
        if (itemRender) itemRender.Position = Object.Position;
    }

    public void callChangeCallback()
    {
        if (slotListener) slotListener.onItemSlotStateChanged(this);
    }

    /// <summary>An item as a mere model: it cannot be taken or hit, and does not fall.</summary>
    public static SceneObject makeVisual(ItemType item)
    {
        var visual = ItemDef.instantiatePickupFor(item);
        if (!visual)
        {
            Log.Info("InteractionableItemSlot::onPlayerInteraction: failed to instantiate visual!");
            return null;
        }
        ItemDef.disableAndRemovePickups(visual);
        ItemDef.disableAndRemoveColliders(visual);
        var body = visual.Get<Body>();
        if (body) body.Kinematic = true;
        return visual;
    }
}
