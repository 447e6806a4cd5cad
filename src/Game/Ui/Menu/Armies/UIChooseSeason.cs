/*
 * Passes the season to the main menu, which stores it and opens the role window. Summer is free,
 * while winter is offered for sale until it is unlocked.
 */
namespace Pellan.Game;

/// <summary>Summer or winter, for the maps that have both.</summary>
public class UIChooseSeason() : UnlockingWindow<UIChooseSeason>(MsgBoxType.BuySeason, "Season")
{
    public UIUnlockable winterSeason;

    public override void OnCreate()
    {
        base.OnCreate();
        // unlockNow later writes to this same key, which is how the purchase lasts.
        winterSeason.linkToPref("WinterUnlocked");
    }

    [Operation] public void onClickedSeason_Summer() => choose(MissionSeason.Summer);

    [Operation] public void onClickedSeason_Winter()
    {
        if (winterSeason.isUnlocked()) choose(MissionSeason.Winter);
        else offer(winterSeason);
    }

    void choose(MissionSeason season)
    {
        if (UIMainMenu.Singleton) UIMainMenu.Singleton.onSeasonChosen(season);
        onClickedClose();
    }
}
