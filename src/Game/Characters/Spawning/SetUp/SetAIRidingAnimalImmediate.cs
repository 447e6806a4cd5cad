/*
 * Mounts the combatant beside it on targetAnimal, then adds optionalBehaviour and removes itself;
 * without an AITargetBase it stays and does nothing.
 */
namespace Pellan.Game;

/// <summary>Seats a combatant on an animal.</summary>
public class SetAIRidingAnimalImmediate : Component
{
    public AnimalAI targetAnimal;
    public BehaviourCode optionalBehaviour;

    public override void OnFirstFrame()
    {
        var rider = Get<AITargetBase>();
        if (!rider) return;
        rider.warpToAnimalAndStartRiding(targetAnimal);
        rider.addBehaviour(optionalBehaviour);
        Destroy(this);
    }
}
