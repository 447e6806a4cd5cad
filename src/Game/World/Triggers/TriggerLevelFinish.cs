namespace Pellan.Game;

/// <summary>The end of the level. The player watches for it himself.</summary>
public class TriggerLevelFinish : TriggerBase
{
    /// <summary>Metres from his chest.</summary>
    public float distanceToTrigger = 1.5f;

    public override void onPlayerEnter(MovementControllerTarnwick player) { }
}
