namespace Pellan.Game;

/// <summary>Holds a patrol at one of its stops until the player comes or its time is up.</summary>
public class TriggerPatrolNode : TriggerBase
{
    public PatrolNode tgNode;
    /// <summary>Seconds; never at 0 and below.</summary>
    public float autoTriggerDelay = -1;

    public override void OnCreate()
    {
        if (autoTriggerDelay > 0) After(autoTriggerDelay, doTriggerInternal);
        if (tgNode) tgNode.waitForTriggerOnce = this;
    }

    public override void onPlayerEnter(MovementControllerTarnwick player) => doTriggerInternal();

    public void doTriggerInternal()
    {
        if (!tgNode) return;
        tgNode.waitForTriggerOnce = null;
        Destroy(Object);
    }
}
