namespace Pellan.Game;

public class UIDailyRewardsWrapper : Published<UIDailyRewardsWrapper>
{
    public WindowDailyRewards win;
}
