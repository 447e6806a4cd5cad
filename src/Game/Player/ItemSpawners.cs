using System.Numerics;

namespace Pellan.Game;

/// <summary>A place where a bonus may lie. A driver in the scene refills it some time after it was taken.</summary>
public class RandomItemSpawn : Component
{
    public static readonly List<RandomItemSpawn> spawns = [];

    [NotStored] public Pickup spawned;
    [NotStored] public float timeWithoutItem = 9999999;         // a new place counts as long empty

    public override void OnCreate() => spawns.Add(this);
    public override void OnDestroy() => spawns.Remove(this);
    public override void OnFrame() => timeWithoutItem = spawned ? 0 : timeWithoutItem + Time.Delta;

    /// <summary>An empty place that has been so for longer than this, from a random one on.</summary>
    public static RandomItemSpawn getFreeRandomSpawn(float minT)
    {
        int start = Rng.Range(0, spawns.Count);
        for (int i = 0; i < spawns.Count; i++)
        {
            var place = spawns[(start + i) % spawns.Count];
            if (!place.spawned && place.timeWithoutItem > minT) return place;
        }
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

/// <summary>Refills the places for bonuses, one a frame.</summary>
public class ItemPickupRandomSpawner : Component
{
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

    public static ItemPickupRandomSpawner getRandomSpawn() => list.Count > 0 ? list[Rng.Range(0, list.Count)] : null;

    public static SceneObject getRandomSpawnGO()
    {
        var spawner = getRandomSpawn();
        return spawner ? spawner.Object : null;
    }
}

/// <summary>The bonuses that may turn up in this level.</summary>
public class ItemPickupCache : Component
{
    public static readonly List<Pickup> allPickupsCached = [];

    public List<Pickup> pickupsToCache = [];

    public override void OnCreate() => allPickupsCached.AddRange(pickupsToCache);

    public override void OnDestroy()
    {
        foreach (var template in pickupsToCache) allPickupsCached.Remove(template);
    }

    public static Pickup getRandomTemplate() => allPickupsCached.Count > 0 ? allPickupsCached[Rng.Range(0, allPickupsCached.Count)] : null;
}

/// <summary>Takes away some of its children at random when the level begins.</summary>
public class ExtraPickupsParent : Component
{
    public override void OnFirstFrame()
    {
        foreach (var child in Object.Children)
            if (Rng.Range(0, 100) > 75) Destroy(child);
    }
}

/// <summary>A spot where an item is used up: the furniture that belongs there appears.</summary>
public class EnablePlayerInteractionForItem : Component, Interactionable, PlayerUsable
{
    public InteractionableFurnitureBase target;
    public ItemType requiredItem;

    public override void OnFirstFrame()
    {
        if (target) target.Object.SetActive(false);
        Interactionables.registerInteractionableSafe(this);
    }

    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    public bool isInteractionableActive() => Object.Active;
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 1;

    public void onPlayerInteraction(MovementControllerTarnwick player)
    {
        string name = ItemDef.getNameSafe(requiredItem);
        if (!player.hasAny(requiredItem))
        {
            UIPanelNotifications.AddNotification($"You need {name}.", Color.Yellow, FontStyle.Italic);
            return;
        }
        UIPanelNotifications.AddNotification($"You have used {name}.", Color.Green, FontStyle.Bold);
        UIPanelNotifications.AddNotification("It is now removed from your inventory.", Color.Green, FontStyle.Normal);
        player.takeAmmo(requiredItem, 1);
        Object.SetActive(false);
        if (target) target.Object.SetActive(true);
    }
}
