namespace Pellan.Game;

/// <summary>Makes one character here as soon as the player's view reaches this far.</summary>
public class SpawnHereEnemyOnceWhenInPlayerZFar : Component
{
    public static readonly List<SpawnHereEnemyOnceWhenInPlayerZFar> spawns = [];

    public AITemplateList pfbList;

    public override void OnFirstFrame()
    {
        AITicker.registerTicker();
        spawns.Add(this);
    }

    public override void OnDestroy() => spawns.Remove(this);

    public void spawnAndRemove()
    {
        if (pfbList) pfbList.getRandomInstanceAt(Object);
        Destroy(Object);
    }
}
