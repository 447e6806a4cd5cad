namespace Pellan.Game;

/// <summary>Where the player's comrades come from.</summary>
public class AdvancerSpawn : Component
{
    /// <summary>What the last search sorted by.</summary>
    [NotStored] public float score;
    [NotStored] public float timeSinceLastUse = 99999;
}
