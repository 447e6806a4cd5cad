/*
 * Sends him after the player anew each frame through simpleFollowLeader, which also copes with a
 * missing player by stopping him.
 */
namespace Pellan.Game;

/// <summary>Runs after the player.</summary>
public class VxBehaviourFollowLeader : VxBehaviourBase
{
    /// <summary>Metres, from head to head.</summary>
    public float followDist = 2;

    /// <summary>
    /// At 0 the developers' line runs straight to the goal, without a bend above it.
    /// </summary>
    public VxBehaviourFollowLeader() => tgUpOfs = 0;

    public override bool updateBehaviour()
    {
        var player = MovementControllerTarnwick.Singleton;
        ai.detachUnlessPassenger();
        ai.bRunning = true;
        if (bDebugDrawOrder && player) debugDrawGoingTo(player.Object.Position);
        simpleFollowLeader(player, followDist);
        return false;
    }
}
