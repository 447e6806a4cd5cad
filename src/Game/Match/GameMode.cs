/*
 * In these enums NotSet comes first and is 0, so a field nobody has assigned reads as NotSet. The
 * numbers follow the position: ArenaDeathmatch is 5, and a mode put in before it would make it 6.
 */
namespace Pellan.Game;

public enum GameMode
{
    NotSet, PlayerSoloAttackingBase, PlayerSoloDefendingBase, Training, TankAttack, ArenaDeathmatch, ArenaPlayerVersusAll, TombExploration,
    FrontlineAttack, KestroveArena, EscapeStealth, EscapeAny, EscapeRoomMystery, TeamDeathMatch_Endless, TeamDeathMatch_Round, BombDisarm,
    TrainingWithTargetsOnAnyMap, MeleeTraining, Melee1vs1, ZombiesForest, SoloSurvivalPlayerVsAll_Rounds, SniperGame, FreeRoamTown,
    CustomScriptableMode,
}

public enum MissionSeason { NotSet, Winter, Summer }

/// <summary>The player's part in the front-line battles.</summary>
public enum MissionRole { NotSet, Soldier, Sniper, Medic, Officer }

public enum FreeRoamStartingRole
{
    NotSet, Police, Medic, Driver, Taxi, Citizen, Bomber, Tanker, FlyingHero_PlasmaGun, FlyingHero_Rocketeer, FlyingHero_AK47,
}
