namespace Pellan.Game;

/// <summary>Of a round, in the modes that begin anew when one side is dead.</summary>
public enum RoundsGameState { NotSet, Active, Finishing, Lost_KilledInnocent, Lost_PlayerKilled }

/// <summary>Of the attack on a base.</summary>
public enum MissionState { NotSet, KillingFirstEnemies, CounterAttack }

/// <summary>Of a duel.</summary>
public enum State1vs1 { Warmup, Battle, PlayerWon, EnemyWon, Ending, Ended }

public enum BombFinishMode { NotSet, KilledAllEnemies, BlownUpTarget, LostBecausePlayedKilled }

public enum SniperGameMode { EliminateAllEnemies, EliminateTarget, SaveHumanShieldVictim }
