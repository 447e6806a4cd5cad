/*
 * Collects its active pieces and makes itself their owner, so that a turn of any piece calls
 * onStateChange, which checks them all again.
 */
namespace Pellan.Game;

/// <summary>Pipes that carry water while all the pieces below it fit.</summary>
public class InteractionableRotatingPuzzleParent : Component
{
    [NotStored] public InteractionableRotatingPuzzle[] parts = [];
    [NotStored] public bool bNowSolved;

    public override void OnCreate()
    {
        parts = [.. Object.GetAllBelow<InteractionableRotatingPuzzle>(inactive: false)];
        foreach (var piece in parts) piece.owner = this;
    }

    public void onStateChange(InteractionableRotatingPuzzle piece)
    {
        bool all = Array.TrueForAll(parts, static x => x.bCorrect);
        // Tells only of the step from unsolved to solved. Turning a piece away clears the flag, so
        // the next solution is announced again.
        if (all == bNowSolved) return;
        bNowSolved = all;
        if (!all) return;
        AddNotification("You have solved the pipes puzzle!", Color.Green);
        AddNotification("Water is now enabled!", Color.Green, FontStyle.Italic);
    }
}
