/*
 * Tells the player which bombsite he enters or leaves, and limits how often the notice on entry
 * appears.
 */
namespace Pellan.Game;

/// <summary>Where a bomb can be planted.</summary>
public class TriggerBombsite : TriggerBase
{
    const float TellsAgainAfter = 20;

    float timeSinceLastNotif;

    public override void OnFrame() => timeSinceLastNotif += Time.Delta;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        // Counts from the last notice, not the last entry: 15 seconds after one an entry stays
        // silent, after 21 it speaks.
        if (timeSinceLastNotif > TellsAgainAfter)
        {
            AddNotification("You have entered the bombsite!", Color.Yellow, FontStyle.BoldAndItalic);
            timeSinceLastNotif = 0;
        }
        if (player) player.onBombsiteEnter(this);
    }

    public override void onPlayerExit(MovementControllerTarnwick player) => player.onBombsiteExit(this);
}
