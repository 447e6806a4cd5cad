namespace Pellan.Game;

/// <summary>An ambush: one enemy at each mark below it, when the player comes.</summary>
public class TriggerSpawnEnemy : TriggerBase
{
    public AITemplateList list;
    /// <summary>In place of the list.</summary>
    public AITargetBase singlePfb;
    public bool bAlertAboutPlayer;

    bool done;              // a car sets it off with each of its colliders

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (done) return;
        done = true;
        foreach (var mark in Object.GetAllBelow<EnemySpawnSimple>(inactive: false))
        {
            var made = list ? list.getRandomInstanceAt(mark.Object) : spawnSingle(mark.Object);
            if (!made) continue;
            if (mark.bFallFromAbove) made.setupFallFromAbove();
            if (bAlertAboutPlayer) made.alertAboutPlayer();
        }
        Destroy(Object);
    }

    [EditorAction] public void forceSpawnNow() => onPlayerEnter(null);

    AITargetBase spawnSingle(SceneObject mark)
    {
        if (!singlePfb) return null;
        var made = singlePfb.Object.Clone(mark.Position, mark.Rotation);
        made.SetActive(true);
        return made.Get<AITargetBase>();
    }
}
