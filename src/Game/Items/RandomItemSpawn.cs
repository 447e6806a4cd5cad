namespace Pellan.Game;

/// <summary>A place where a bonus may lie. A driver in the scene refills it some time after it was taken.</summary>
public class RandomItemSpawn : Component
{
    public static readonly List<RandomItemSpawn> spawns = [];

    [NotStored] public Pickup spawned;
    [NotStored] public float timeWithoutItem = 9999999;         // a new place counts as long empty

    public override void OnCreate() => spawns.Add(this);
    public override void OnDestroy() => spawns.Remove(this);
    public override void OnFrame()
    {
        if (!PauseState.bPaused) timeWithoutItem = spawned ? 0 : timeWithoutItem + Time.Delta;
    }

    /// <summary>An empty place that has been so for longer than this, from a random one on.</summary>
    public static RandomItemSpawn getFreeRandomSpawn(float minT)
    {
        foreach (var place in spawns.FromAnywhere())
            if (!place.spawned && place.timeWithoutItem > minT) return place;
        return null;
    }

    public void spawnItemFromTemplate(Pickup template)
    {
        spawned = template.Clone();
        spawned.Object.SetActive(true);
        spawned.Object.Position = Object.Position;
        spawned.Enabled = true;
    }
}
