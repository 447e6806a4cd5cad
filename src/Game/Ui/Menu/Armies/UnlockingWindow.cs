namespace Pellan.Game;

/// <summary>A window with entries that are unlocked for coins or for a video. Unlocking does not choose: the player taps again.</summary>
/// <param name="question">The kind of dialog whose answers are this window's.</param>
/// <param name="ware">What it sells, as the first word of a sentence.</param>
public abstract class UnlockingWindow<T>(MsgBoxType question, string ware) : Published<T> where T : Published<T>
{
    UIUnlockable askedAbout;

    public override void OnCreate()
    {
        base.OnCreate();
        MessageBoxYesNoAd.route(question, onMSGBox_Yes, null, onMSGBox_Ad);
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    public void onMSGBox_Yes(MsgBoxType kind)
    {
        if (CoinsSystem.buyVal(askedAbout.getPrice())) unlock($"{ware} unlocked!");
        else MessageBoxYesNoAd.inform("Sorry, you don't have enough coins!");
    }

    public void onMSGBox_Ad(MsgBoxType kind) => MyAdsLib.showRewardVideo(adUnlockHandler);

    public void adUnlockHandler(MyAdResult result)
    {
        switch (result)
        {
            case MyAdResult.Finished: unlock($"{ware} unlocked for totally free today!"); break;
            case MyAdResult.Skipped: MessageBoxYesNoAd.inform("Unlock canceled by user!"); break;
            case MyAdResult.Failed: MessageBoxYesNoAd.inform("Video not available right now, please try again later!"); break;
        }
    }

    protected void offer(UIUnlockable entry)
    {
        askedAbout = entry;
        MessageBoxYesNoAd.showMessageBox(question, $"Would you like to unlock this {ware.ToLower()} for {entry.getPrice()} gold?", null);
    }

    void unlock(string notice)
    {
        askedAbout.unlockNow();
        MessageBoxYesNoAd.inform(notice);
    }
}
