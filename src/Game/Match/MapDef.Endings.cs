/*
 * Reacts to deaths and builds the closing windows of a game. The player's death passes through a
 * notification, the round state, the mode's hook in rules, the respawn and last the alive and dead
 * counts, so each step finds what the earlier ones decided. prepareRespawn then either starts a
 * countdown or offers more lives, and onPlayerAliveAgain takes back what was still waiting. The
 * stats methods collect figures from the player and the map's counters and hand them to showStats
 * as rows.
 */
namespace Pellan.Game;

// What follows a death, and the dialog and the figures at the end of a game.
public partial class MapDef
{
    public const int NUMBER_OF_RESPAWNS_FOR_AD = 5;
    const int MissionReward = 10, CoinsForAKill = 2, CoinsForAHeadShot = 5;

    [NotStored] public int aiDeathsOnThisRound;
    /// <summary>Whatever follows, his own death included, does not lose the game any more.</summary>
    [NotStored, Operation] public bool bWon;

    public bool canRespawnPlayerInThisGameMode() => rules.returns;
    public bool hasRespawnLimit() => rules.hasLives;
    /// <summary>
    /// Looks at the bare count, so ask hasRespawnLimit first: in a mode without lives the number
    /// means nothing. A negative count also reads as none left.
    /// </summary>
    public bool isRespawnsRemainingZero() => remainingRespawns <= 0;

    /// <summary>In many modes nothing follows, unless a script of the map asks.</summary>
    public void onPlayerDeath(MovementControllerTarnwick player, AITargetBase attacker, DamageType type)
    {
        // The fall goes first, so it is named even when there is an attacker. Any other death
        // without an attacker gives no message.
        if (type == DamageType.TriggerFallOutOfMap) AddNotification("You have fallen out of map!", Color.Red);
        else if (attacker) AddNotification($"You have been killed by {attacker.getNickName()}!", Color.Red);
        // A round that is Finishing or already lost keeps its state. This stands before the mode's
        // hook, so the hook can read the result.
        if (CurrentProjectName.losesRoundByDeath() && roundsGameState == RoundsGameState.Active)
            roundsGameState = RoundsGameState.Lost_PlayerKilled;
        rules.onPlayerDeath?.Invoke(this);
        if (canRespawnPlayerInThisGameMode()) prepareRespawn();
        refreshAliveDeadCounts();
    }

    public void onAIDeath(VxThirdPersonAI killed, AITargetBase attacker, DamageType type)
    {
        // Raised before the hook, so that a rule which checks the count finds this death in it.
        aiDeathsOnThisRound++;
        rules.onAIDeath?.Invoke(this);
        refreshAliveDeadCounts();
    }

    /// <summary>By whatever means: nothing waits for him any more. What his death has decided stays.</summary>
    public void onPlayerAliveAgain()
    {
        remTimeToRespawnPlayer = -1;
        // The stats may still be waiting for their turn, or putting themselves off during a pause;
        // left alone, they would open over a living player.
        Cancel(showZombieForestStats);
        refreshAliveDeadCounts();
    }

    /// <summary>Pays and asks once in a game.</summary>
    public void showMissionComplete()
    {
        if (bWon) return;
        // Set before the reward, so a second call pays nothing. A win that was marked elsewhere
        // blocks the reward here too.
        bWon = true;
        CoinsSystem.addCoins(MissionReward);
        // The 10 in this text is typed in, so it has to change together with MissionReward.
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.GoToMenu, "Good job! 10C bonus awarded! Would you like to return to menu?",
            "Mission Complete!");
    }

    public string getTimeSpentOnMapString() => ClockText.Of((int)timeSpentOnMap);

    public void showZombieForestStats()
    {
        if (PauseState.bPaused)             // he may be about to heal himself
        {
            // Tries again in a second, as often as the pause lasts. onPlayerAliveAgain can still
            // cancel it in between.
            After(1, showZombieForestStats);
            return;
        }
        var player = MovementControllerTarnwick.Singleton;
        showStats(("Killed enemies:", aiDeathsOnThisRound), ("Game time:", getTimeSpentOnMapString()),
            ("Times enemy hit you:", player.stat_meleeHitsTaken), ("Times you hit enemy:", player.stat_meleeHitsGiven));
    }

    public void showMelee1vs1GameStatsWindow()
    {
        var player = MovementControllerTarnwick.Singleton;
        showStats(("Rounds won:", arena_playerWins), ("Rounds lost:", arena_playerLoses), ("Game time:", getTimeSpentOnMapString()),
            ("Times enemy hit you:", player.stat_meleeHitsTaken), ("Times you hit enemy:", player.stat_meleeHitsGiven),
            ("Times knocked down enemy:", arenaEnemyAI ? arenaEnemyAI.stat_timesRagdollGotUp : 0));
    }

    /// <summary>Pays what it shows.</summary>
    public void showSniperGameStatsWindow()
    {
        var player = MovementControllerTarnwick.Singleton;
        // With 7 kills and 2 headshots this makes 14 + 10 = 24 coins: a headshot bonus comes on
        // top of the kill.
        int forKills = player.kills * CoinsForAKill, forHeadShots = player.stat_headshots * CoinsForAHeadShot;
        showStats(("Enemies killed:", player.kills), ("Headshots:", player.stat_headshots),
            ("Accurate shots:", player.stat_bulletHitEnemies), ("Taken shots:", player.stat_bulletHitsTaken),
            ("Game time:", getTimeSpentOnMapString()),
            ("KILLS REWARD:", forKills), ("HEADSHOT BONUS:", forHeadShots), ("TOTAL EARNED:", forKills + forHeadShots));
        CoinsSystem.addCoins(forKills + forHeadShots);
    }

    static void showStats(params ReadOnlySpan<(string label, object value)> rows)
    {
        var window = UIGameStatsWindow.Singleton;
        // Without a window the rows are dropped, but the caller goes on: the sniper's coins are
        // paid all the same.
        if (!window) return;
        window.showGameStatsWindow();
        foreach (var (label, value) in rows) window.addRow(label, value.ToString());
    }

    static void offerRevival() => MessageBoxYesNoAd.showMessageBox(MsgBoxType.ReviveForAd,
        "Would you like to revoke your death and get full heal for totally free today? Otherwise you will respawn at nearest hospital.",
        null);

    void prepareRespawn()
    {
        // A mode without a limit passes whatever the count is. With a limit, 1 life left starts
        // the countdown, while 0 leaves it at -1 and brings the offer. No life is taken off here.
        bool hasLives = !hasRespawnLimit() || !isRespawnsRemainingZero();
        (respawnTimeAsInt, remTimeToRespawnPlayer) = (-1, hasLives ? playerRespawnTime : -1);
        if (hasLives)
        {
            AddNotification("You will respawn soon.", Color.Green);
            return;
        }
        AddNotification("Respawns limit reached. You have no lives left.", Color.Yellow);
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.RespawnsForAd,
            $"Would you like to get {NUMBER_OF_RESPAWNS_FOR_AD} extra respawns for totally free today?", null);
    }
}
