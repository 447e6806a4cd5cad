namespace Pellan.Game;

/// <summary>
/// Turns the arrow on the screen to where the player should go from here.
/// It has done its part then, with all that is beside it.
/// </summary>
public class TriggerShowWay : TriggerBase
{
    public SceneObject next;
    /// <summary>The arrow begins with this one.</summary>
    public bool isFirst;

    public override void OnFrame()
    {
        if (!isFirst || !MapDef.bGameReady) return;
        isFirst = false;
        pointTo(Object);
    }

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        Destroy(Object);
        if (next) pointTo(next);            // or he has been there already
    }

    static void pointTo(SceneObject place)
    {
        UITargetArrow.setArrowTarget(place.Position);
        UITargetArrow.setArrowVisible(true);
    }
}
