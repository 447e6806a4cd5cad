namespace Pellan.Game;

public enum PlayerWanderType { OnlyWander, RandomAttack }

/// <summary>A walker without a body, from one end of the town to the other. The player is carried along above it: see his movingAs.</summary>
[Needs<NavAgent>]
public class StandAloneNavAgentPedWander : Component
{
    const float Arrived = 2;            // metres
    const float KeepsAiming = 1;        // seconds

    public PlayerWanderType type;

    [NotStored] public NavAgent nma;
    [NotStored] public SceneObject target;

    public override void OnCreate() => nma = Get<NavAgent>();

    public override void OnFrame()
    {
        var player = MovementControllerTarnwick.Singleton;
        bool attacks = type == PlayerWanderType.RandomAttack && player;
        if (attacks) player.autoAimMode = AutoAimMode.Forced;
        nma.AutoRotate = !attacks || player.timeSinceLastAutoAimTargetFound >= KeepsAiming;
        if (!target || !nma.PathPending && nma.RemainingDistance < Arrived) findNextNodeFarFromCurrent();
    }

    public void setPedTarget(SceneObject go)
    {
        target = go;
        nma.Destination = go.Position;
    }

    public void findNextNodeFarFromCurrent()
    {
        var next = PedsManager.Singleton ? PedsManager.Singleton.findNodeAcrossTown(Object.Position) : null;
        if (next) setPedTarget(next.Object);
    }
}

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

/// <summary>Scenes may carry it, but its action changes nothing: the pavements are an area of the one navigation mesh.</summary>
public class ToolExtractPedWalksNavigation : Component
{
    [EditorAction] public void fgenSeparateWalksMesh() { }
}
