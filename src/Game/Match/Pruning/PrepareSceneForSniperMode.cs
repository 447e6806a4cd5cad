namespace Pellan.Game;

/// <summary>For a map that is a front line too: in the sniper's game its soldiers stay away.</summary>
public class PrepareSceneForSniperMode : Pruner
{
    public override void OnCreate()
    {
        if (MapDef.curMode != GameMode.SniperGame)
        {
            removeAtOnce();
            return;
        }
        removeEvery<SpawnHereEnemyOnceWhenInPlayerZFar>();
        removeEvery<FrontlineGameManager>();
        removeEvery<FrontLineArea>();
        removeEvery<AdvancerController>();
    }

    static void removeEvery<T>() where T : Component
    {
        foreach (var unwanted in World.All<T>()) removeAtOnce(unwanted.Object);
    }
}
