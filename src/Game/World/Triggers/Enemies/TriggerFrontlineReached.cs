namespace Pellan.Game;

/// <summary>The player has taken a trench.</summary>
public class TriggerFrontlineReached : TriggerBase
{
    /// <summary>The stretch of the front that it belongs to.</summary>
    public FrontLineArea fla;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (fla) fla.disableByTrigger(this, player);
    }
}
