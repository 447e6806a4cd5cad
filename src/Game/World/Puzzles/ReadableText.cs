/*
 * Shows stringVal twice on each use, as a notification and in a message box.
 */
namespace Pellan.Game;

/// <summary>A note or a sign that the use button reads out.</summary>
public class ReadableText : PuzzlePart
{
    public string stringVal = "Unreadable text.";

    /// <summary>
    /// Registers itself, so it needs no TriggerUse; PuzzlePart takes it off the register in
    /// OnDestroy.
    /// </summary>
    public override void OnFirstFrame() => Interactionables.registerInteractionableSafe(this);

    public override float getInteractionableUseDistanceHackMult() => 0.5f;

    public override void onPlayerInteraction(MovementControllerTarnwick player) => onPlayerUse();

    public void onPlayerUse()
    {
        AddNotification($"You read: {stringVal}.", Color.White, FontStyle.BoldAndItalic);
        MessageBoxYesNoAd.inform($"You read: {stringVal}");
    }
}
