namespace Pellan.Game;

/// <summary>A door that is only for show: it rattles.</summary>
public class InteractionablePlaySound : PuzzlePart
{
    public override void onPlayerInteraction(MovementControllerTarnwick player) => PlayerAudio.playLockedDoorSoundSafe();
}
