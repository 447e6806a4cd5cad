namespace Pellan.Game;

/// <summary>The bonuses that may turn up in this level.</summary>
public class ItemPickupCache : Component
{
    public static readonly List<Pickup> allPickupsCached = [];

    /// <summary>Templates that others may then ask for.</summary>
    public List<Pickup> pickupsToCache = [];

    public override void OnCreate() => allPickupsCached.AddRange(pickupsToCache);

    public override void OnDestroy()
    {
        foreach (var template in pickupsToCache) allPickupsCached.Remove(template);
    }

    public static Pickup getRandomTemplate() => Rng.Pick(allPickupsCached);
}
