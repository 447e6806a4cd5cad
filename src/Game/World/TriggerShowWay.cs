namespace Pellan.Game;

/// <summary>Turns the arrow on the screen to where the player should go from here. It has done its part then, with all that is beside it.</summary>
public class TriggerShowWay : TriggerBase
{
    public SceneObject next;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        Destroy(Object);
        if (!next) return;                  // he has been there already
        UITargetArrow.setArrowTarget(next.Position);
        UITargetArrow.setArrowVisible(true);
    }
}
