namespace Pellan.Game;

/// <summary>Cover on the way to the enemy's trenches, for one of the player's comrades.</summary>
public class AdvancerNode : Component
{
    [NotStored] public VxThirdPersonAI user;
    /// <summary>What the last search sorted by.</summary>
    [NotStored] public float score;
}
