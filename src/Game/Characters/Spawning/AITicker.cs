using System.Numerics;

namespace Pellan.Game;

/// <summary>Twice a second sets off one of the markers that the player has come near: never a crowd in one frame.</summary>
public class AITicker : Published<AITicker>
{
    float delayHalfSec;

    public static AITicker registerTicker() => Singleton ? Singleton : new SceneObject(nameof(AITicker)).Add<AITicker>();

    public override void OnFrame()
    {
        if (PauseState.bPaused || (delayHalfSec -= Time.Delta) >= 0) return;
        delayHalfSec = 0.5f;
        var player = MovementControllerTarnwick.Singleton;
        if (!player || MapDef.isPlayerUnplacedSafe()) return;
        foreach (var marker in SpawnHereEnemyOnceWhenInPlayerZFar.spawns)
        {
            if (Vector3.Distance(marker.Object.Position, player.Object.Position) >= player.getZFar()) continue;
            marker.spawnAndRemove();
            return;
        }
    }
}
