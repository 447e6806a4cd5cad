/*
 * Hides the target on the first frame and registers the spot; a use with the required item in the
 * inventory takes one, switches the spot off and shows the target, while a use without it only
 * tells the player what is missing.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A spot where an item is used up: the furniture that belongs there appears.</summary>
public class EnablePlayerInteractionForItem : Component, Interactionable, PlayerUsable
{
    /// <summary>Hidden until the item is used here.</summary>
    public InteractionableFurnitureBase target;
    public ItemType requiredItem;

    public override void OnFirstFrame()
    {
        if (target) target.Object.SetActive(false);
        Interactionables.registerInteractionableSafe(this);
    }

    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    /// <summary>
    /// Turns false once the item is used, which matters because the spot stays registered until it
    /// is destroyed.
    /// </summary>
    public bool isInteractionableActive() => Object.Active;
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 1;

    public void onPlayerInteraction(MovementControllerTarnwick player)
    {
        // For a kind without a definition this is the kind's own name, so both messages still have
        // one.
        string name = ItemDef.getNameSafe(requiredItem);
        if (!player.hasAny(requiredItem))
        {
            AddNotification($"You need {name}.", Color.Yellow, FontStyle.Italic);
            return;
        }
        AddNotification($"You have used {name}.", Color.Green);
        AddNotification("It is now removed from your inventory.", Color.Green, FontStyle.Normal);
        player.takeAmmo(requiredItem, 1);
        Object.SetActive(false);
        if (target) target.Object.SetActive(true);
    }
}
