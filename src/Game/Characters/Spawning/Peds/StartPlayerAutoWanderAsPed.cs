namespace Pellan.Game;

/// <summary>Lets the player's view stroll through the town by itself, for good.</summary>
public class StartPlayerAutoWanderAsPed : Component
{
    /// <summary>RandomAttack: he aims at whoever he meets.</summary>
    public PlayerWanderType type;

    public override void OnFirstFrame() => startPlayerAutoWanderAsPed();

    public void startPlayerAutoWanderAsPed()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player || !MapDef.bGameReady)
        {
            After(0.5f, startPlayerAutoWanderAsPed);
            return;
        }
        var agent = new SceneObject("StandAloneNavAgentPedWander") { Position = player.Object.Position }.Add<NavAgent>();
        var walker = agent.Add<StandAloneNavAgentPedWander>();
        walker.type = type;
        player.startMovingAs(walker);
    }
}
