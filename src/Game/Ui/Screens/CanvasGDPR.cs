namespace Pellan.Game;

/// <summary>Asks whether advertising may use the player's data, at every start of the menu until he agrees once.</summary>
public class CanvasGDPR : Published<CanvasGDPR>
{
    const string Key = "AgreedGDPR";

    /// <summary>Tells what is done with the data. Without an address, the game tells it by itself.</summary>
    public string privacyPage = "";

    public override void OnCreate()
    {
        base.OnCreate();
        Object.SetActive(false);
    }

    public static void showIfNeeded() => setVisibleSafe(Preferences.Get(Key, 0) != 1);

    public static void setVisibleSafe(bool visible)
    {
        if (Singleton) Singleton.Object.SetActive(visible);
    }

    [Operation] public void onClickedAgree()
    {
        Preferences.Set(Key, 1);
        setVisibleSafe(false);
    }

    [Operation] public void onClickedNo() => setVisibleSafe(false);

    [Operation] public void onClickedLearnMore()
    {
        if (privacyPage != "") OpenUrl(privacyPage);
        else MessageBoxYesNoAd.showMessageBox(MsgBoxType.Info,
            "This edition shows no advertising and sends nothing. Your settings, coins and saved games stay on this device.", "Your data");
    }

    [Operation(ByHand = true)] public void OpenUrl(string url) => App.OpenAddress(url);
}
