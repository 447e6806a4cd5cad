namespace Pellan.Game;

/// <summary>Turns the arrow on the screen to where the player should go from here.</summary>
public class TriggerShowWay : TriggerBase
{
    public SceneObject next;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (!next) return;
        UITargetArrow.setArrowTarget(next.Position);
        UITargetArrow.setArrowVisible(true);
    }
}
