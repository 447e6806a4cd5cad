namespace Pellan.Game;

// Games of one round, which begin anew when a side is dead: team rounds, the sniper's levels, and alone against all.
public partial class MapDef
{
    /// <summary>Seconds: no round is decided before its teams stand, and a decided one goes on for a moment.</summary>
    const float RoundBeginsAfter = 3, RoundEndsAfter = 3;

    public static RoundsGameState roundsGameState;

    /// <summary>As they were counted when the round was decided.</summary>
    [NotStored] public int stat_playerTeam_alive, stat_otherTeams_alive;
    [NotStored] public float roundFinishingTimeSpent;

    void spawnAllAgainstPlayer()
    {
        const float LeastDistance = 4;
        var player = MovementControllerTarnwick.getPositionSafe();
        List<Spawn> taken = [];
        for (int i = 0; i < setting_enemyTeamCount; i++)
        {
            var point = Spawn.findFarthestSpawnOfType(player, SpawnType.DeathMatch, LeastDistance, taken);
            if (!point) return;
            instantiateAtSpawn(point, AI_Team.Attackers);
            taken.Add(point);
        }
    }

    void checkRound()
    {
        if (timeSpentOnMap <= RoundBeginsAfter || roundsGameState != RoundsGameState.Active) return;
        rules.decideRound?.Invoke(this);
        bWon = roundsGameState == RoundsGameState.Finishing && stat_otherTeams_alive == 0;
    }

    void checkTeams(string loss)
    {
        stat_playerTeam_alive = AITargetBase.countTeamAlive(playerTeam);
        stat_otherTeams_alive = AITargetBase.countNotTeamAlive(playerTeam);
        if (stat_playerTeam_alive == 0) finishRound(loss, Color.Red);
        if (stat_otherTeams_alive == 0) finishRound("Enemy team is dead! You won!", Color.Green);
    }

    static void finishRound(string outcome, Color color)
    {
        AddNotification(outcome, color);
        roundsGameState = RoundsGameState.Finishing;
    }

    /// <summary>Each ending opens a window or another scene, and with that the rules stop.</summary>
    void updateRound()
    {
        if (roundsGameState is RoundsGameState.NotSet or RoundsGameState.Active) return;
        if (roundsGameState == RoundsGameState.Finishing) showOutcome();
        if ((roundFinishingTimeSpent += Time.Delta) <= RoundEndsAfter) return;
        switch (roundsGameState)
        {
            case RoundsGameState.Finishing: restartCurrentScene(); break;
            case RoundsGameState.Lost_KilledInnocent: showSniperGameStatsWindow(); break;
            case RoundsGameState.Lost_PlayerKilled when UIGameStatsWindow.Singleton:
                UIGameStatsWindow.Singleton.askPlayerIfHeWantsAgain();
                break;
        }
    }

    void showOutcome()
    {
        if (stat_otherTeams_alive == 0) UICanvasMobile.setCenterTextSafe("Game WON! Prepare for next round...", 4);
        else if (stat_playerTeam_alive == 0) UICanvasMobile.setCenterTextSafe("Game LOST! Prepare for next round...", 4);
    }
}
