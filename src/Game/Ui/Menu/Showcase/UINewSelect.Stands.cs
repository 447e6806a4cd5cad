/*
 * Shows one character or weapon at a time and decides whether the player may keep it. Entering a
 * mode empties the other stand, restores the stored choice and refreshes the names, which ends in
 * updateLockIcon. That method sets curItemKeyName, and the unlocking methods later write to the
 * same key, so it has to run before an unlock. Unlocking goes either through coins or through a
 * video watched to the end.
 */
namespace Pellan.Game;

// Characters and weapons on their stands, with prices and locks. Only two editions have them.
public partial class UINewSelect
{
    public PlayerModelSelect playerModel;
    public PlayerWeaponSelect playerWeapon;
    public UILockIcon lockIcon;
    /// <summary>Lists the numbers of a weapon.</summary>
    public UIPanelNameValues panelNameValues;

    /// <summary>Under which it is stored whether he owns the thing that was shown last.</summary>
    [NotStored] public string curItemKeyName;

    public void setupCharacterModelSelect()
    {
        // Both stands are viewed from the same camPos, so the weapon is cleared away before the
        // character appears.
        if (playerWeapon) playerWeapon.clearWeapon();
        // The mode comes first: showStoredChoice branches on it, and so does updateLockIcon, which
        // updateModelDisplay reaches through showNames.
        enter(SelectMode.SelectCharModel, camPos);
        showStoredChoice();
        updateModelDisplay();
    }

    public void setupWeaponSelect()
    {
        if (playerModel) playerModel.clearCharacter();
        enter(SelectMode.SelectWeapon, camPos);
        showStoredChoice();
        updateWeaponDisplay();
    }

    public void restoreSelectedCharModel() => playerModel.restoreSelectedCharModel();

    public void restoreSelectedWeapon()
    {
        // With nothing stored this reads 0. A negative number is passed over and leaves the
        // current weapon as it is.
        if (Preferences.Get(PlayerWeaponSelect.StoredAs, 0) is >= 0 and var stored) playerWeapon.setCurrentFromEnumInt(stored);
    }

    public void saveCurrentSelection()
    {
        // The enum's number is what gets stored, here and in the ownership keys, so renumbering
        // CharType or ItemType would turn saved choices and purchases into other things.
        if (mode == SelectMode.SelectCharModel) Preferences.Set(PlayerModelSelect.StoredAs, (int)playerModel.curDisplay);
        if (mode == SelectMode.SelectWeapon) Preferences.Set(PlayerWeaponSelect.StoredAs, (int)playerWeapon.curDisplay);
    }

    public int getCurrentThingPrice() => mode switch
    {
        SelectMode.SelectWeapon => MeleeArenaPrices.getWeaPrice(playerWeapon.curDisplay),
        SelectMode.SelectCharModel => MeleeArenaPrices.getCharPrice(playerModel.curDisplay),
        _ => 0,
    };

    public void updateModelDisplay() => showNames("Your Character", " " + playerModel.getStringName());

    public void updateWeaponDisplay()
    {
        if (panelNameValues)
        {
            panelNameValues.removeAllRows();
            panelNameValues.addNameVal("Clip size:", $"{playerWeapon.getClipSize()}");
            panelNameValues.addNameVal("Damage:", $"{playerWeapon.getDamage()}");
            panelNameValues.addNameVal(playerWeapon.isSemiAuto() ? "Semi-auto" : "Full-auto", "");
            panelNameValues.addNameVal("Shot delay:", $"{playerWeapon.getShotDelay():0.00}");
        }
        // showNames also runs updateLockIcon, so showing an owned weapon stores it as the choice.
        showNames("Your Weapon", " " + playerWeapon.getStringName());
    }

    /// <summary>What he owns is his choice as soon as it is shown.</summary>
    public void updateLockIcon()
    {
        // Editions without sales leave here, before the stands and the lock are touched, and
        // curItemKeyName stays unset.
        if (!CurrentProjectName.sellsThings()) return;
        (curItemKeyName, bool free) = mode switch
        {
            SelectMode.SelectWeapon => ($"Owns_Weapon_{(int)playerWeapon.curDisplay}", playerWeapon.curDisplay == ItemType.WP_ShortSword),
            SelectMode.SelectCharModel => ($"Owns_Char_{(int)playerModel.curDisplay}", playerModel.curDisplay == CharType.PeasantMudeater),
            SelectMode.SelectArena => ("Owns_Arena_", false),
            _ => ("Owns_bad_", false),
        };
        // The free starter item is written down as owned, so the test below treats it like a
        // bought one. The short sword and PeasantMudeater get in this way.
        if (free) Preferences.Set(curItemKeyName, 1);
        bool owned = Preferences.Get(curItemKeyName, 0) == 1;
        Log.Info($"curItemKeyName: {curItemKeyName} res {owned} in mode {mode}");
        lockIcon.parentSelect = this;
        lockIcon.setVisibleSafe(!owned);
        lockIcon.setText($"{getCurrentThingPrice()}C");
        if (owned) saveCurrentSelection();
    }

    /// <summary>
    /// Yes leads to buyCurrentItem and pays in coins, the ad answer leads to onMsgBox_Ad and a
    /// video. Both routes are registered in OnCreate.
    /// </summary>
    public void onLockIconClick() => MessageBoxYesNoAd.showMessageBox(MsgBoxType.BuyNewSelItem, "Do you want to unlock this item?", null);

    public void onMsgBox_Ad(MsgBoxType kind)
    {
        if (kind == MsgBoxType.BuyNewSelItem) MyAdsLib.showRewardVideo(unlockIfWatched);
    }

    public void unlockCurrentItem()
    {
        // The key was set by the last updateLockIcon. The item also becomes the stored choice at
        // once, without being shown again.
        if (!string.IsNullOrEmpty(curItemKeyName)) Preferences.Set(curItemKeyName, 1);
        lockIcon.setVisibleSafe(false);
        saveCurrentSelection();
    }

    void buyCurrentItem()
    {
        int price = getCurrentThingPrice();
        // buyVal's answer decides: on true the item is unlocked, otherwise the player is told the
        // price and the lock stays.
        if (CoinsSystem.buyVal(price)) unlockCurrentItem();
        else MessageBoxYesNoAd.inform($"Sorry, you don't have enough coins. You need {price}.");
    }

    void unlockIfWatched(MyAdResult result)
    {
        // A skipped or failed video leaves the item locked.
        if (result == MyAdResult.Finished) unlockCurrentItem();
    }

    void showStoredChoice()
    {
        // Relies on mode. For skins and arenas it does nothing, so onClickedBackToMenu can call it
        // in whatever mode the window is.
        if (mode == SelectMode.SelectCharModel)
        {
            restoreSelectedCharModel();
            playerModel.respawnCharacter();
        }
        else if (mode == SelectMode.SelectWeapon)
        {
            restoreSelectedWeapon();
            playerWeapon.respawnWeapon();
        }
    }
}
