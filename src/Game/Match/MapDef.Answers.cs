/*
 * A question's answer arrives in onMSGBox_Yes or onMSGBox_No, which choose by the kind of message
 * box. Where a bonus is offered, Yes only starts a reward video and names a handler; the handler
 * later gets the result and gives the bonus if granted agrees. Refusing a revival, or not
 * finishing its video, leads to teleportPlayerToHospital. The handlers change the shared state of
 * the map, such as the remaining respawns, and the player found through
 * MovementControllerTarnwick.Singleton.
 */
namespace Pellan.Game;

// The answers to the questions that the controller asks, and the bonuses behind them.
public partial class MapDef
{
    /// <summary>A gun's count is the rounds in it.</summary>
    static readonly (ItemType type, int count)[] startingKit =
    [
        (ItemType.Grenade, 10), (ItemType.AmmoAssault, 300), (ItemType.AmmoPistol, 150), (ItemType.WP_Assault, 30), (ItemType.Bandage, 15),
    ];

    /// <summary>
    /// Handed out by adSoldiersHandler even when no comrade could be made.
    /// </summary>
    static readonly (ItemType type, int count)[] comradesKit =
        [(ItemType.AmmoSmg, 150), (ItemType.AmmoPistol, 25), (ItemType.AmmoRifle, 50)];

    /// <summary>
    /// Yes comes back through onMSGBox_Yes, which shows the video for this type.
    /// </summary>
    public void showGetBonusGunAmmoOnDemandDialog() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.InGameAmmoGunBonusForDemand,
            "Would you like to get extra ammo bonus for totally free today?", null);

    public void onMSGBox_Yes(MsgBoxType t)
    {
        // A type without a case is ignored, and so is GoToMenu while there is no pause menu.
        switch (t)
        {
            case MsgBoxType.RepairForAd: MyAdsLib.showRewardVideo(adRepairHandler); break;
            case MsgBoxType.StartingBonus: MyAdsLib.showRewardVideo(adStartingHandler); break;
            case MsgBoxType.InGameAmmoGunBonusForDemand: MyAdsLib.showRewardVideo(adInGameAmmoGunBonusForDemand); break;
            case MsgBoxType.RespawnsForAd: MyAdsLib.showRewardVideo(adRespawnsHandler); break;
            case MsgBoxType.SoldiersForAd: MyAdsLib.showRewardVideo(adSoldiersHandler); break;
            case MsgBoxType.ReviveForAd: MyAdsLib.showRewardVideo(adReviveHandler); break;
            case MsgBoxType.GoToMenu when UIPauseMenu.Singleton: UIPauseMenu.goToMainMenuINTERNAL(); break;
            case MsgBoxType.LevelCompleteGoodJob: UIPauseMenu.goToMainMenuINTERNAL(); break;
            case MsgBoxType.GameTimeOut or MsgBoxType.TargetBlownUpGoodJob: showHighScores(); break;
            case MsgBoxType.MissionFailedWannaRestart: restartCurrentScene(); break;
        }
    }

    public void onMSGBox_No(MsgBoxType t)
    {
        // Other refusals need no action: the bonus is simply not given.
        switch (t)
        {
            case MsgBoxType.StartingBonus: UICanvasMobile.toggleShopMenu(); break;         // closes the shop that came with the question
            case MsgBoxType.ReviveForAd: teleportPlayerToHospital(); break;
            case MsgBoxType.MissionFailedWannaRestart: UIPauseMenu.goToMainMenuINTERNAL(); break;
        }
    }

    public void adRepairHandler(MyAdResult result)
    {
        if (!granted(result)) return;
        MovementControllerTarnwick.Singleton.fullHeal();
        AddNotification("You have been healed!", Color.Green);
    }

    public void adStartingHandler(MyAdResult result)
    {
        if (granted(result))
        {
            foreach (var (type, count) in startingKit) MovementControllerTarnwick.Singleton.addItem(type, count);
            // The kit takes the place of the crate, if one is still there.
            if (armsCrate) Destroy(armsCrate);
            AddNotification("You have received extra bonus weapons!", Color.Green);
        }
        // Outside the condition, so it runs after a failed video too, as it does after a No. It is
        // a toggle: with the shop already closed it would open it.
        UICanvasMobile.toggleShopMenu();
    }

    public void adInGameAmmoGunBonusForDemand(MyAdResult result)
    {
        if (!granted(result)) return;
        // One portion for each ammo type that the call names: two ordinary types bring 350 rounds
        // each, rockets only 50. With no types just the notification appears.
        foreach (var type in MovementControllerTarnwick.getAmmoTypesForInventoryWeaponSafe())
            MovementControllerTarnwick.Singleton.addItem(type, type == ItemType.AmmoRocket ? 50 : 350);
        AddNotification("You have received extra bonus!", Color.Green);
    }

    public void adRespawnsHandler(MyAdResult result)
    {
        if (!granted(result)) return;
        // Raised before the two refreshes, which would otherwise run on the old number.
        remainingRespawns += NUMBER_OF_RESPAWNS_FOR_AD;
        refreshRespawnsCounter();
        refreshAliveDeadCounts();
        remTimeToRespawnPlayer = 1;
        AddNotification("Extra respawns added!", Color.Green);
    }

    public void adSoldiersHandler(MyAdResult result)
    {
        if (!granted(result)) return;
        AddNotification("Extra soldier added!", Color.Green);
        AddNotification("He is on the way to you now!", Color.Green);
        var player = MovementControllerTarnwick.Singleton;
        // With an AdvancerController its count of followers grows by 2 and nobody is made here;
        // otherwise a single AI of the player's team is made at his place and told to follow.
        if (AdvancerController.Singleton) AdvancerController.Singleton.increasePlayerFollowersCount(2);
        else if (player)
        {
            var comrade = instantiateRandomAIAt(player.Object, player.team);
            if (comrade) comrade.addBehaviourFollowPlayer(false);
        }
        foreach (var (type, count) in comradesKit) MovementControllerTarnwick.giveSafe(type, count);
        refreshAliveDeadCounts();
    }

    public void adReviveHandler(MyAdResult result)
    {
        if (!granted(result))
        {
            // Without a finished video the player would stay down, so he goes the same way as
            // after a No.
            teleportPlayerToHospital();
            return;
        }
        MovementControllerTarnwick.Singleton.revivePlayer();
        AddNotification("You have been revied!", Color.Green);
    }

    /// <summary>He wakes up at its door with nothing but a bat. In a map without one he gets up where he fell.</summary>
    public void teleportPlayerToHospital()
    {
        var player = MovementControllerTarnwick.Singleton;
        // Healing and the wanted level come before the search for the door, so they also happen in
        // a map without a hospital. There he keeps his inventory, since the method returns before
        // clearing it.
        player.fullHeal();
        WantedLevel.resetWantedLevel();
        var door = TriggerInteriorEntrance.findEntrance(InteriorID.Hospital);
        if (!door)
        {
            Log.Error("No hospital found!");
            return;
        }
        // He leaves what he rides before the door receives him.
        player.exitCurrentVehicle();
        player.exitCurrentAnimal();
        foreach (var any in TriggerInteriorEntrance.entrances) any.onExitByTeleport(player);        // he may have died indoors
        door.receive(player);
        player.face(door.Object.EulerAngles.Y);        // he looks out into the street
        UnderCrosshairNameDisplay.clearSafe();
        if (PedsManager.Singleton) PedsManager.Singleton.respawnPedsForPlayerPos();
        UICanvasLoadingScreen.showLoadingScreenSafe();
        UICanvasLoadingScreen.startFadeOutSafe(2);
        // Clearing must come before the giving, or the bat would go with the rest.
        player.clearInventory();
        MovementControllerTarnwick.giveSafe(ItemType.WP_BaseballBat, 1);
        player.activateWeapon(0);
    }

    static void showHighScores()
    {
        // Without the score canvas the advertisement is skipped as well.
        if (!UICanvasHighScores.Singleton) return;
        MyAdsLib.showNormalAddIfCanWithRandomChance(90);
        UICanvasHighScores.Singleton.showAllScores();
    }

    /// <summary>
    /// Only Finished earns the bonus. Failed also tells the player so, while any other result is
    /// refused without a word.
    /// </summary>
    static bool granted(MyAdResult result)
    {
        if (result == MyAdResult.Failed) AddNotification("Bonus not available now, please try again later!", Color.White, FontStyle.Normal);
        return result == MyAdResult.Finished;
    }
}
