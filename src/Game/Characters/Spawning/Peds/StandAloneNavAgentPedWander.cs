/*
 * Steers a NavAgent from node to node across town. On each frame OnFrame first sets the player's
 * aiming and the agent's turning, then looks for a new goal if one is due. setPedTarget sets
 * target and Destination together, so the arrival check measures the way to the current target.
 */
namespace Pellan.Game;

public enum PlayerWanderType { OnlyWander, RandomAttack }

/// <summary>A walker without a body, from end to end of the town. The player is carried along above it: see his movingAs.</summary>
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
        // The remaining distance counts only once the path is worked out. Without a target the
        // search repeats every frame.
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
