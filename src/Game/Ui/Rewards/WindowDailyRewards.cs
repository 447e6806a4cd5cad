using System.Globalization;

namespace Pellan.Game;

/// <summary>
/// Five cards with coins, one a day and in order. A day missed costs nothing, and after the last card the first is due again.
/// The settings keep the index of the next card and the moment from which it can be taken.
/// </summary>
public class WindowDailyRewards : Published<WindowDailyRewards>
{
    const string NextCard = "NextRewardID", NextTime = "PlayerID";
    const float TimeBetweenLooks = 0.25f;
    static readonly int[] values = [50, 100, 200, 500, 1000];

    public Text txtNextReward;
    /// <summary>Day 1, and the pattern for the others.</summary>
    public DailyReward firstReward;

    [NotStored] public int nextRewardID = -1;
    [NotStored] public float delayRefresh;
    [NotStored] public DailyReward selectedDR;
    [NotStored] public List<DailyReward> rewards = [];

    public override void OnCreate()
    {
        base.OnCreate();
        MessageBoxYesNoAd.route(MsgBoxType.GrabDaily, onMSGBox_Yes);
        for (int i = 0; i < values.Length; i++)
        {
            var card = i == 0 ? firstReward : firstReward.Object.Clone(firstReward.Object.Parent).Get<DailyReward>();
            if (i > 0) card.setLabel($"Day {i + 1}");
            card.setValue(values[i]);
            card.window = this;
            rewards.Add(card);
        }
        updateElapsedTime();
    }

    public override void OnFrame()
    {
        delayRefresh -= Time.Delta;
        if (delayRefresh <= 0) updateElapsedTime();
    }

    public void updateElapsedTime()
    {
        delayRefresh = TimeBetweenLooks;
        bool first = !tryReadNextTime(out var due);
        if (first) Preferences.Set(NextCard, 0);
        if (due > DateTime.Now.AddDays(1)) due = waitADay();       // the clock was ahead when the last card was taken
        nextRewardID = readNextCard();
        var left = due - DateTime.Now;
        bool ready = first || left < TimeSpan.Zero;
        for (int i = 0; i < rewards.Count; i++)
        {
            if (i < nextRewardID) rewards[i].markAsAlreadyTaken();
            else rewards[i].setLocked(i > nextRewardID || !ready);
        }
        txtNextReward.Value = first ? "Your first reward is waiting for you!"
            : ready ? "Your next reward is waiting for you!"
            : $"Next reward in: {(int)left.TotalHours}:{left:mm\\:ss}";
    }

    public void onRewardClicked(DailyReward card)
    {
        nextRewardID = readNextCard();
        int index = rewards.IndexOf(card);
        if (card.isLocked())
        {
            MessageBoxYesNoAd.inform("This reward is not ready yet, please try again later!");
            Log.Info("Clicked locked reward!");
        }
        else if (index != nextRewardID) Log.Info(index < nextRewardID ? "Already taken reward." : "Reward not yet ready.");
        else
        {
            selectedDR = card;
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.GrabDaily,
                "Would you like to receive this daily reward for totally free today?", null);
        }
    }

    public void onMSGBox_Yes(MsgBoxType kind) => MyAdsLib.showRewardVideo(onVideoResult);

    [Operation] public void onClickedCloseDailyRewards()
    {
        Object.SetActive(false);
        MessageBoxYesNoAd.hideMessageBox();
    }

    void onVideoResult(MyAdResult result)
    {
        switch (result)
        {
            case MyAdResult.Finished:
                giveReward();
                MessageBoxYesNoAd.inform("You have received the daily reward now!");
                break;
            case MyAdResult.Failed: MessageBoxYesNoAd.inform("Video not available right now, please try again later!"); break;
            case MyAdResult.Skipped: MessageBoxYesNoAd.inform("Video canceled by user!"); break;
        }
    }

    void giveReward()
    {
        CoinsSystem.addCoins(selectedDR.value);
        UISounds.playRewardSafe();
        Preferences.Set(NextCard, (nextRewardID + 1) % values.Length);
        waitADay();
        updateElapsedTime();
    }

    static DateTime waitADay()
    {
        var due = DateTime.Now.AddDays(1);
        Preferences.Set(NextTime, due.ToBinary().ToString(CultureInfo.InvariantCulture));
        return due;
    }

    static int readNextCard() => Preferences.Get(NextCard, 0) is >= 0 and < 5 and var known ? known : 0;

    /// <summary>False when no card was ever taken, or nobody can read when.</summary>
    static bool tryReadNextTime(out DateTime due)
    {
        due = default;
        if (!long.TryParse(Preferences.Get(NextTime, ""), CultureInfo.InvariantCulture, out long stored)) return false;
        try { due = DateTime.FromBinary(stored); }
        catch (ArgumentException) { return false; }
        return true;
    }
}
