namespace Pellan.Game;

/// <summary>Opens the keypad window for the KeyboardHandler beside it.</summary>
public class InteractionableKeypad : PuzzlePart
{
    /// <summary>Where its power comes from, if it needs any.</summary>
    public InteractionableItemSlot requiredSlot;

    public bool hasUseRequirementsMet() => !requiredSlot || requiredSlot.bHasItemInSlot;

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        if (hasUseRequirementsMet())
        {
            UICanvasKeyboard.showKeyboardSafe(Get<KeyboardHandler>());
            return;
        }
        AddNotification("This keyboard seems to be powered off.", Color.Yellow, FontStyle.Italic);
        AddNotification("Maybe you should turn on the electricity first.", Color.Yellow, FontStyle.Italic);
    }
}
