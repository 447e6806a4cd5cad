/*
 * Each frame this asks RandomItemSpawn for one place that has stood empty long enough and puts a
 * clone of a random cached Pickup there; with several spawners alive, several places can fill in
 * one frame.
 */
namespace Pellan.Game;

/// <summary>Refills the places for bonuses, one a frame.</summary>
public class ItemPickupRandomSpawner : Component
{
    /// <summary>
    /// Seconds. A place starts at 9999999, so its first bonus does not wait.
    /// </summary>
    const float RefillAfter = 15;

    public static readonly List<ItemPickupRandomSpawner> list = [];

    public override void OnCreate() => list.Add(this);
    public override void OnDestroy() => list.Remove(this);
    public override void OnFrame() => spawnNextItem();

    public void spawnNextItem()
    {
        var place = RandomItemSpawn.getFreeRandomSpawn(RefillAfter);
        var template = place ? ItemPickupCache.getRandomTemplate() : null;
        if (template) place.spawnItemFromTemplate(template);
    }

    public static ItemPickupRandomSpawner getRandomSpawn() => Rng.Pick(list);

    public static SceneObject getRandomSpawnGO()
    {
        var spawner = getRandomSpawn();
        return spawner ? spawner.Object : null;
    }
}
