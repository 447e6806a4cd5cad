namespace Pellan.Game;

/// <summary>Brings the character on its object back at a spawn point, some time after each death.</summary>
[Needs<VxThirdPersonAI>]
public class VxAIRespawner : Component
{
    /// <summary>Seconds.</summary>
    public float timeToRespawnAfter = 5;

    VxThirdPersonAI ai;
    float timeDeadNow;

    public override void OnFirstFrame() => ai = Get<VxThirdPersonAI>();

    public override void OnFrame()
    {
        if (!ai || ai.bIsAlive || PauseState.bPaused || (timeDeadNow += Time.Delta) <= timeToRespawnAfter) return;
        ai.respawnAtRandomSpawnOfType(SpawnType.DefaultSpawn);
        timeDeadNow = 0;
    }
}
