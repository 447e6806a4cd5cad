namespace Pellan.Game;

/// <summary>Pipes that carry water once all their pieces fit.</summary>
public class InteractionableRotatingPuzzleParent : Component
{
    [NotStored] public bool bNowSolved;
}
