namespace Pellan.Game;

/// <summary>Turns the arrow on the screen to where the player should go from here. It has done its part then, with all that is beside it.</summary>
public class TriggerShowWay : TriggerBase
{
    public SceneObject next;
    /// <summary>Does not wait for the player: everything beside it is set off as soon as the game begins.</summary>
    public bool atStart;

    public override void OnFrame()
    {
        if (!atStart || !MapDef.bGameReady) return;
        atStart = false;
        foreach (var trigger in Object.GetAllBelow<TriggerBase>(inactive: false)) trigger.onPlayerEnter(MovementControllerTarnwick.Singleton);
    }

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        Destroy(Object);
        if (!next) return;                  // he has been there already
        UITargetArrow.setArrowTarget(next.Position);
        UITargetArrow.setArrowVisible(true);
    }
}
