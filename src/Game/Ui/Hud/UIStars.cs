/*
 * Paints the wanted level on the child objects and sells its removal. OnCreate gives each child a
 * UIStar and routes the answers of the message box here. A tap fixes the price and asks; Yes tries
 * to pay and, if that works, resets the level and stops the police, while No just closes the box.
 */
namespace Pellan.Game;

/// <summary>The wanted level as a row of stars, one for each child. A tap offers to buy the police off.</summary>
public class UIStars : Published<UIStars>, IPointerDown
{
    public static int removeWantedLevelPricePerLevel = 20;

    /// <summary>
    /// Set at the tap and charged at Yes, so the player pays the price he was shown: 3 stars at 20
    /// make 60.
    /// </summary>
    static int curPrice;

    [NotStored] public List<UIStar> stars = [];
    /// <summary>
    /// Differs from 0, so that the first showLevel(0) paints the stars instead of returning early.
    /// </summary>
    [NotStored] public int curLevel = -1;

    public static void showLevelSafe(int level)
    {
        if (Singleton) Singleton.showLevel(level);
    }

    public override void OnCreate()
    {
        base.OnCreate();
        stars = [.. Object.Children.Select(child => child.Add<UIStar>())];
        MessageBoxYesNoAd.route(MsgBoxType.RemoveWantedLevel, onMSGBox_Yes, onMSGBox_No);
        showLevel(0);
    }

    public void showLevel(int level)
    {
        if (level == curLevel) return;
        curLevel = level;
        // Level 2 lights the stars 0 and 1. A level above the number of children lights them all.
        for (int i = 0; i < stars.Count; i++) stars[i].setVisible(i < level);
    }

    public void OnPointerDown(PointerEvent e)
    {
        curPrice = curLevel * removeWantedLevelPricePerLevel;
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.RemoveWantedLevel,
            $"Do you want to remove wanted level for {curPrice}C?", "Stop the police");
    }

    public void onMSGBox_No(MsgBoxType kind) => MessageBoxYesNoAd.hideMessageBox();

    public void onMSGBox_Yes(MsgBoxType kind)
    {
        MessageBoxYesNoAd.hideMessageBox();
        // If the payment fails, the level and the police stay as they are.
        if (!CoinsSystem.buyVal(curPrice))
        {
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.Info, "Sorry, you don't have enough coints", "Failed");
            return;
        }
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.Info, "Wanted level removed!", "Thanks!");
        WantedLevel.resetWantedLevel();
        AITargetBase.stopAllAttackingPlayer(AI_Team.Police);
    }
}

/// <summary>Its own image is the outline, that of its first child the fill.</summary>
public class UIStar : Component
{
    static readonly Color lit = new(1, 0.9215686f, 0.0156863f), dimmed = new(0.5f, 0.5f, 0.5f);

    public void setVisible(bool visible)
    {
        Get<Image>().Color = new(0, 0, 0, visible ? 1 : 0.2f);
        Object.Children[0].Get<Image>().Color = visible ? lit : dimmed;
    }
}
