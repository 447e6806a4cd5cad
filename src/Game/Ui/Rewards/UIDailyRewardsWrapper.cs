namespace Pellan.Game;

/// <summary>Brings the window with the daily rewards.</summary>
public class UIDailyRewardsWrapper : Published<UIDailyRewardsWrapper>
{
    public WindowDailyRewards win;

    public override void OnCreate()
    {
        base.OnCreate();
        win.Object.SetActive(false);
    }

    public void showWindow() => win.Object.SetActive(true);
    public bool isVisible() => win.Object.Active;
}
