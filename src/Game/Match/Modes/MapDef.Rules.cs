namespace Pellan.Game;

// What is watched while a game runs and no window is open: the rules of the mode, the player's respawn, the counters.
public partial class MapDef
{
    /// <summary>The countdown to the player's respawn; none is pending at 0 and below.</summary>
    [NotStored] public float remTimeToRespawnPlayer = -1;
    /// <summary>The second of it that was shown last.</summary>
    [NotStored] public int respawnTimeAsInt = -1;

    float timer_every2Seconds;

    public void updateGameMode()
    {
        if (bTimeOut) return;
        if (!bLoadedGame) updateRound();
        countDownToRespawn();
        if (bLoadedGame) return;
        rules.everyFrame?.Invoke(this);
    }

    public void onEvery2Seconds()
    {
        if (bLoadedGame) return;
        rules.everyTwoSeconds?.Invoke(this);
        checkRound();               // the last may have fallen before a round can be decided, and then no later death would end it
    }

    /// <summary>After every death, respawn and set-up. It may decide a round.</summary>
    public void refreshAliveDeadCounts()
    {
        if (UICanvasMobile.Singleton) showCounters(UICanvasMobile.Singleton);
        if (!bLoadedGame) checkRound();
    }

    static AI_Team playerTeam => (AI_Team)MovementControllerTarnwick.getPlayerTeamSafe();

    void play()
    {
        timeSpentOnMap += Time.Delta;
        if ((timer_every2Seconds += Time.Delta) > 2)
        {
            timer_every2Seconds = 0;
            onEvery2Seconds();
        }
        updateGameMode();
    }

    void showCounters(UICanvasMobile hud)
    {
        hud.setTeamCountsVisible(rules.count != null);
        rules.count?.Invoke(this, hud);
    }

    void countDownToRespawn()
    {
        if (remTimeToRespawnPlayer <= 0) return;
        remTimeToRespawnPlayer -= Time.Delta;
        if (remTimeToRespawnPlayer <= 0) bringPlayerBack();
        else if ((int)remTimeToRespawnPlayer != respawnTimeAsInt)
        {
            respawnTimeAsInt = (int)remTimeToRespawnPlayer;
            UICanvasMobile.setCenterTextSafe($"Wait for respawn... {respawnTimeAsInt}", 60);
        }
    }

    void bringPlayerBack()
    {
        remTimeToRespawnPlayer = -1;
        MovementControllerTarnwick.Singleton.respawnPlayer();
        UICanvasMobile.setCenterTextSafe("Respawning!", 4);         // only now: his healing wipes the line
        if (hasRespawnLimit())
        {
            remainingRespawns--;
            refreshRespawnsCounter();
            AddNotification("You have been respawned.", Color.Green, FontStyle.Italic);
            AddNotification($"Remaining respawns left: {remainingRespawns}", Color.Green, FontStyle.Italic);
        }
    }
}
