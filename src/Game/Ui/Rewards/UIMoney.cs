namespace Pellan.Game;

/// <summary>Shows the coins. The number rolls to the new total.</summary>
public class UIMoney : Component
{
    const float CoinsPerSecond = 1000;

    public static UIMoney Singleton;

    public Text txtMoney;
    /// <summary>Shows the true total from the start, for those who want to know what they can buy.</summary>
    public bool startsFull;

    [NotStored] public float displayMoney;
    [NotStored] public int dispValMoney = -100;

    public override void OnEnable()
    {
        if (startsFull) displayMoney = CoinsSystem.getTotal();
    }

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
