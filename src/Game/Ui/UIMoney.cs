namespace Pellan.Game;

/// <summary>Shows the coins. The number rolls to the new total.</summary>
public class UIMoney : Component
{
    const float CoinsPerSecond = 1000;

    public static UIMoney Singleton;

    public Text txtMoney;

    [NotStored] public float displayMoney;
    [NotStored] public int dispValMoney = -100;

    public override void OnFirstFrame() => Singleton = this;

    public override void OnFrame()
    {
        displayMoney = Maths.MoveTowards(displayMoney, CoinsSystem.getTotal(), CoinsPerSecond * Time.Delta);
        if ((int)displayMoney == dispValMoney) return;
        dispValMoney = (int)displayMoney;
        txtMoney.Value = dispValMoney.ToString();
    }

    [Operation] public void onClickedMoneyIcon()
    {
        if (UIDailyRewardsWrapper.Singleton) UIDailyRewardsWrapper.Singleton.showWindow();
    }
}
