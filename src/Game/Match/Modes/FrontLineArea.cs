namespace Pellan.Game;

/// <summary>A trench that one side holds and the other has to take.</summary>
public class FrontLineArea : Component
{
    [NotStored] public bool bStarted;

    public virtual void disableByTrigger(TriggerFrontlineReached trigger, MovementControllerTarnwick player) { }
}
