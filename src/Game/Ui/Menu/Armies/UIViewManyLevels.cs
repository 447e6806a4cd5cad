/*
 * Builds one grid item for each sniper level and keeps in Preferences which of them are open. A
 * click on an open item runs its level. A click on a locked one is remembered in
 * lastClickedLevelItem and asks a question; a yes starts the video, and its result comes back to
 * adUnlockLevelHandler, which unlocks the remembered item.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The sniper's levels in a grid. The first is always open; each other one is unlocked by a video, and stays so.</summary>
public class UIViewManyLevels : Published<UIViewManyLevels>
{
    public SceneObject container;
    public UIViewManyLevel_Item pfb_level;

    public override void OnCreate()
    {
        base.OnCreate();
        // Has to come before the items are made, because addLevel reads the lock state once to set
        // the icon.
        unlockLevel(0);
        // This item is only the pattern for the clones, which are switched on one by one.
        pfb_level.Object.SetActive(false);
        SniperLevels.ensureHasLevels();
        foreach (var level in SniperLevels.levels) addLevel(level);
        MessageBoxYesNoAd.route(MsgBoxType.UnlockLevel, onMSGBox_Yes);
    }

    /// <summary>
    /// Each level has its own key: level 3 is open when LevelUnlocked3 holds 1.
    /// </summary>
    public static bool hasLevelUnlocked(int n) => Preferences.Get($"LevelUnlocked{n}", 0) == 1;
    public static void unlockLevel(int n) => Preferences.Set($"LevelUnlocked{n}", 1);

    public UIViewManyLevel_Item addLevel(SniperLevelDef ld)
    {
        var item = addLevelItemInternal();
        // Set before refreshLockState, which takes the level's number from ld.
        item.ld = ld;
        item.setNumber(ld.internalNumber.ToString());
        item.txtDesc.Value = $"{getSceneNameForGui(ld.sceneName)} ({getSeasonGui(ld.season)})";
        item.txtDesc2.Value = getModeNameForGui(ld.mode);
        item.refreshLockState();
        return item;
    }

    public static string getSceneNameForGui(string sceneName) => sceneName switch
    {
        SniperLevels.City1 => "City 1",
        SniperLevels.City2 => "City 2",
        SniperLevels.City3 => "City 3",
        UIMainMenu.VillageMap => "Village",
        SniperLevels.House => "Village House",
        SniperLevels.Hill => "Village Hill",
        _ => "Secret",
    };

    public static string getModeNameForGui(SniperGameMode mode) => mode switch
    {
        SniperGameMode.EliminateAllEnemies => "Defence",
        SniperGameMode.EliminateTarget => "Eliminate",
        SniperGameMode.SaveHumanShieldVictim => "Rescue",
        _ => "Mission",
    };

    public static string getSeasonGui(MissionSeason season) =>
        season switch { MissionSeason.Winter => "winter", MissionSeason.Summer => "summer", _ => "unknown" };

    public void onUnlockedLevelClicked(UIViewManyLevel_Item item) => SniperLevels.runSniperLevel(item.ld);

    [Operation] public void onClickedBackButton()
    {
        Object.SetActive(false);
        UIMainMenu.safeShow();
    }

    public void onMSGBox_Yes(MsgBoxType kind) => MyAdsLib.showRewardVideo(adUnlockLevelHandler);

    public void adUnlockLevelHandler(MyAdResult result)
    {
        var item = UIViewManyLevel_Item.lastClickedLevelItem;
        // A video that was skipped or failed unlocks nothing, and neither does one whose item is
        // gone by now.
        if (result != MyAdResult.Finished || !item) return;
        unlockLevel(item.internalNumber);
        // The click handler goes by the icon, so the level opens only once the icon is refreshed.
        item.refreshLockState();
        MessageBoxYesNoAd.inform("Level unlocked!");
    }

    UIViewManyLevel_Item addLevelItemInternal()
    {
        var item = pfb_level.Clone(container);
        item.Object.LocalScale = Vector3.One;
        item.Object.SetActive(true);
        return item;
    }
}
