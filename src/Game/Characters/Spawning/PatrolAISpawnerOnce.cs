namespace Pellan.Game;

/// <summary>Makes one guard who walks the patrol path beside it. After an alarm he runs to the player instead.</summary>
[Needs<PatrolPath>]
public class PatrolAISpawnerOnce : Component
{
    public AITemplateList pfbList;
    /// <summary>Metres from a node at which he turns to the next.</summary>
    public float stoppingDistance = 0.5f;

    public override void OnFirstFrame()
    {
        var path = Get<PatrolPath>();
        var guard = path && pfbList ? pfbList.getRandomInstanceAt(path.getNode(0)) : null;
        if (!guard) return;
        var player = MovementControllerTarnwick.Singleton;
        if (AIAlarmManager.isGlobalAlarmOn() && player) guard.addInspectBehaviourToTop(player.Object.Position);
        else guard.startPatrol(path, path.type, stoppingDistance);
    }
}
