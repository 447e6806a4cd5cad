/*
 * Derives the progress of the battle from one shared list of trenches instead of keeping a running
 * count, so the figures follow the flags on the trenches themselves. Taking a trench leads to
 * onFrontlineDisabled, which either announces what remains or declares the victory and pays for
 * it.
 */
namespace Pellan.Game;

/// <summary>The battle for a row of trenches: tells how many are left, and pays for the last.</summary>
public class FrontlineGameManager : Component
{
    const int VictoryBonus = 10;

    public static readonly List<FrontLineArea> frontlines = [];

    public static int countReached() => frontlines.Count(static area => area.disabledByTrigger);
    public static int countStartedButNotTaken() => frontlines.Count(static area => area.bStarted && !area.disabledByTrigger);

    public static void disableAllAreas()
    {
        foreach (var area in frontlines) area.Object.SetActive(false);
    }

    public static void onFrontlineDisabled(FrontLineArea fl)
    {
        // The flag of the trench just taken must be set before this call, because fl itself is not
        // read: with 4 listed and 3 flagged, 1 remains and the text says 1/4.
        int remaining = frontlines.Count - countReached();
        if (remaining > 0)
        {
            AddNotification("Trench taken! Good job!", Color.Green);
            AddNotification($"Remaining trenches: {remaining}/{frontlines.Count}.", Color.Green);
            return;
        }
        if (MapDef.Singleton) MapDef.Singleton.bWon = true;
        AddNotification("Victory! Mission complete!", Color.Green);
        AddNotification("Victory bonus awarded!", Color.Green);
        AddNotification("Defeat remaining enemy forces!", Color.Green, FontStyle.Normal);
        UICanvasMobile.setCenterTextSafe("Victory! Frontline taken!", 60);
        CoinsSystem.addCoins(VictoryBonus);
    }
}
