namespace Pellan.Game;

// Deaths, the answers to the questions that the controller asks, and the bonuses behind them.
public partial class MapDef
{
    static readonly (ItemType type, int count)[] startingKit =
    [
        (ItemType.Grenade, 10), (ItemType.AmmoAssault, 300), (ItemType.AmmoPistol, 150), (ItemType.WP_Assault, 1), (ItemType.Bandage, 15),
    ];

    public void onPlayerDeath(MovementControllerTarnwick player, AITargetBase attacker, DamageType type)
    {
        if (type == DamageType.TriggerFallOutOfMap) tell("You have fallen out of map!", Color.Red);
        else if (attacker) tell($"You have been killed by {attacker.getNickName()}!", Color.Red);
        refreshAliveDeadCounts();
    }

    public void onAIDeath(VxThirdPersonAI killed, AITargetBase attacker, DamageType type) => refreshAliveDeadCounts();

    public void showGetBonusGunAmmoOnDemandDialog() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.InGameAmmoGunBonusForDemand,
            "Would you like to get extra ammo bonus for totally free today?", null);

    public void onMSGBox_Yes(MsgBoxType t)
    {
        switch (t)
        {
            case MsgBoxType.RepairForAd: MyAdsLib.showRewardVideo(adRepairHandler); break;
            case MsgBoxType.StartingBonus: MyAdsLib.showRewardVideo(adStartingHandler); break;
            case MsgBoxType.InGameAmmoGunBonusForDemand: MyAdsLib.showRewardVideo(adInGameAmmoGunBonusForDemand); break;
            case MsgBoxType.GoToMenu when UIPauseMenu.Singleton: UIPauseMenu.goToMainMenuINTERNAL(); break;
            case MsgBoxType.LevelCompleteGoodJob: UIPauseMenu.goToMainMenuINTERNAL(); break;
            case MsgBoxType.GameTimeOut or MsgBoxType.TargetBlownUpGoodJob: showHighScores(); break;
            case MsgBoxType.MissionFailedWannaRestart: restartCurrentScene(); break;
        }
    }

    public void onMSGBox_No(MsgBoxType t)
    {
        switch (t)
        {
            case MsgBoxType.StartingBonus: UICanvasMobile.toggleShopMenu(); break;         // closes the shop that came with the question
            case MsgBoxType.MissionFailedWannaRestart: UIPauseMenu.goToMainMenuINTERNAL(); break;
        }
    }

    public void adRepairHandler(MyAdResult result)
    {
        if (!granted(result)) return;
        MovementControllerTarnwick.Singleton.fullHeal();
        tell("You have been healed!", Color.Green);
    }

    public void adStartingHandler(MyAdResult result)
    {
        if (granted(result))
        {
            foreach (var (type, count) in startingKit) MovementControllerTarnwick.Singleton.addItem(type, count);
            tell("You have received extra bonus weapons!", Color.Green);
        }
        UICanvasMobile.toggleShopMenu();
    }

    public void adInGameAmmoGunBonusForDemand(MyAdResult result)
    {
        if (!granted(result)) return;
        foreach (var type in MovementControllerTarnwick.getAmmoTypesForInventoryWeaponSafe())
            MovementControllerTarnwick.Singleton.addItem(type, type == ItemType.AmmoRocket ? 50 : 350);
        tell("You have received extra bonus!", Color.Green);
    }

    static void showHighScores()
    {
        if (!UICanvasHighScores.Singleton) return;
        MyAdsLib.showNormalAddIfCanWithRandomChance(90);
        UICanvasHighScores.Singleton.showAllScores();
    }

    static bool granted(MyAdResult result)
    {
        if (result == MyAdResult.Failed)
            UIPanelNotifications.AddNotification("Bonus not available now, please try again later!", Color.White, FontStyle.Normal);
        return result == MyAdResult.Finished;
    }

    static void tell(string text, Color color) => UIPanelNotifications.AddNotification(text, color, FontStyle.Bold);
}
