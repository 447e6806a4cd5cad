namespace Pellan.Game;

/// <summary>A stop on a patrol.</summary>
public class PatrolNode : Component
{
    /// <summary>Who patrols waits here until this is gone.</summary>
    public TriggerPatrolNode waitForTriggerOnce;

    public override void OnCreate()
    {
        if (waitForTriggerOnce) waitForTriggerOnce.tgNode = this;
    }
}
