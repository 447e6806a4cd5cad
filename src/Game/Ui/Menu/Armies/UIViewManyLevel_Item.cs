namespace Pellan.Game;

/// <summary>One of the sniper's levels in the grid.</summary>
public class UIViewManyLevel_Item : Component
{
    /// <summary>The locked one that was asked about last.</summary>
    public static UIViewManyLevel_Item lastClickedLevelItem;

    public Image lockIcon;
    public Text txtNumber;
    /// <summary>Place and season.</summary>
    public Text txtDesc;
    /// <summary>The kind of task.</summary>
    public Text txtDesc2;

    [NotStored] public SniperLevelDef ld;

    public int internalNumber => ld.internalNumber;

    public void setNumber(string number) => txtNumber.Value = number;
    public void refreshLockState() => lockIcon.setVisibleSafe(!UIViewManyLevels.hasLevelUnlocked(internalNumber));

    [Operation] public void onClicked()
    {
        if (!lockIcon.Object.ActiveSelf)
        {
            UIViewManyLevels.Singleton.onUnlockedLevelClicked(this);
            return;
        }
        lastClickedLevelItem = this;
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.UnlockLevel, "Do you want to unlock this level for watching a short ad?", "Unlock?");
    }
}
