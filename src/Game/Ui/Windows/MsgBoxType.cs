namespace Pellan.Game;

/// <summary>The questions and notices of the one dialog. The kind chooses the buttons and who gets the answer.</summary>
public enum MsgBoxType
{
    Bad, BuyHeli, StartMission, RepairForAd, BuyMission, Info, StartingBonus, StartQuickGame, FreeMoneyForAd, TrainingMission,
    BuyItem, GoToMenu, ApplyPlayerSkinForAdd, GameTimeOut, RespawnsForAd, SoldiersForAd, BuySeason, BuyMode, GrabDaily, BuyAnimal,
    BuyMap, InGameAmmoGunBonusForDemand, LevelCompleteGoodJob, BuyNewSelItem, TargetBlownUpGoodJob, TryAgain, UnlockLevel,
    ReviveForAd, DoYouWantToLoadThisGame, DoYouWantToSaveThisGame, UnlockCampagainLevel, MissionFailedWannaRestart,
    StartCampagainLevel, CancelVehicleMission, StuckWaterSoTeleport, RemoveWantedLevel,
}
