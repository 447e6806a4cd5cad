namespace Pellan.Game;

/// <summary>Sends out a patrol when the player comes, once.</summary>
public class TriggerSpawnPatrol : TriggerBase
{
    public PatrolAISpawnerOnce tgSpawner;

    public override void OnCreate()
    {
        base.OnCreate();
        if (tgSpawner) tgSpawner.Object.SetActive(false);
    }

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (tgSpawner) tgSpawner.Object.SetActive(true);
        tgSpawner = null;
    }
}
