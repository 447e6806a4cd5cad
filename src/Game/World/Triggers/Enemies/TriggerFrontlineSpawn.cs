namespace Pellan.Game;

/// <summary>The player comes near a trench: its defenders wake up.</summary>
public class TriggerFrontlineSpawn : TriggerBase
{
    /// <summary>The stretch of the front that it belongs to.</summary>
    public FrontLineArea fla;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (fla) fla.bStarted = true;
    }
}
