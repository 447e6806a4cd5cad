namespace Pellan.Game;

/// <summary>Makes the animal beside it follow the player, as soon as he is in the map.</summary>
public class AnimalStartFollowingPlayer : Component
{
    public override void OnFrame()
    {
        if (!MovementControllerTarnwick.Singleton) return;
        var animal = Get<AnimalAI>();
        if (animal) animal.startFollowingPlayer();
        Enabled = false;
        Destroy(this);
    }
}
