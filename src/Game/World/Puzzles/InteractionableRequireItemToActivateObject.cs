namespace Pellan.Game;

/// <summary>The one place where an item belongs. Putting it there brings an object into the level.</summary>
public class InteractionableRequireItemToActivateObject : PuzzlePart
{
    /// <summary>Hidden until the item is placed.</summary>
    public SceneObject targetToActivate;
    public ItemType requiredItem;

    [NotStored] public bool bAlreadyUsed;

    public override void OnCreate()
    {
        if (targetToActivate) targetToActivate.SetActive(false);
        Interactionables.registerInteractionableSafe(this);
    }

    public override bool isInteractionableActive() => !bAlreadyUsed;

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        if (bAlreadyUsed) return;
        string name = ItemDef.getNameSafe(requiredItem);
        if (player.takeAmmo(requiredItem, 1) <= 0)
        {
            AddNotification($"You need {name}.", Color.Yellow, FontStyle.Italic);
            return;
        }
        AddNotification($"You have placed {name} in the correct place.", Color.Green);
        if (targetToActivate) targetToActivate.SetActive(true);
        bAlreadyUsed = true;
    }
}
