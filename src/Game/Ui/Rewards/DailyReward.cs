/*
 * Shows one day's reward in coins and passes clicks to its window, which gets the card itself and
 * can read value and isLocked.
 */
namespace Pellan.Game;

/// <summary>The card of one day.</summary>
public class DailyReward : Component
{
    public Text txtLabel;
    public Text txtValue;
    public SceneObject iconLock;
    /// <summary>Shows what the reward is.</summary>
    public SceneObject iconType;

    [NotStored] public WindowDailyRewards window;
    [NotStored] public int value;

    [Operation] public void onClicked() => window.onRewardClicked(this);

    public void setLabel(string label) => txtLabel.Value = label;

    public void setValue(int coins)
    {
        value = coins;
        txtValue.Value = $"{coins}C";
    }

    /// <summary>
    /// The lock icon is the only record of the state, so a card already taken also counts as
    /// unlocked.
    /// </summary>
    public bool isLocked() => iconLock.ActiveSelf;

    public void setLocked(bool locked)
    {
        iconLock.SetActive(locked);
        showContent(true);
    }

    public void markAsAlreadyTaken()
    {
        iconLock.SetActive(false);
        showContent(false);
    }

    void showContent(bool shown)
    {
        txtValue.Object.SetActive(shown);
        iconType.SetActive(shown);
    }
}
