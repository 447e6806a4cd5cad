namespace Pellan.Game;

/// <summary>The alarm of a stealth level: once anybody has seen the player, reinforcements keep coming.</summary>
public class AIAlarmManager : Published<AIAlarmManager>
{
    /// <summary>Nobody comes while so many are alive, the player and all teams counted.</summary>
    public int maxAliveEnemiesToSpawn = 5;

    [NotStored] public bool bDetected;

    float timeUntilNextAlertedWave;

    public override void OnFrame()
    {
        if (!bDetected || PauseState.bPaused || (timeUntilNextAlertedWave -= Time.Delta) >= 0) return;
        bumpAlertedSpawn();
        timeUntilNextAlertedWave = Rng.Range(1f, 20f);
    }

    public static bool isGlobalAlarmOn() => Singleton && Singleton.bDetected;

    public static void onPlayerSeenFirstTimeSafe(AITargetBaseExt ai)
    {
        if (Singleton) Singleton.onPlayerSeenFirstTime(ai);
    }

    public void onPlayerSeenFirstTime(AITargetBaseExt ai)
    {
        if (bDetected) return;
        bDetected = true;
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.setDetectionStatusText("WARNING: YOU ARE DETECTED!", Color.Red);
    }

    /// <summary>One more, who runs to where the player is now.</summary>
    public void bumpAlertedSpawn()
    {
        if (AITargetBase.countAlive() >= maxAliveEnemiesToSpawn) return;
        var place = Rng.Percent(50) ? AIAlarmSpawn.findNearestToPlayer() : AIAlarmSpawn.findLeastUsed();
        if (place) place.spawnOnceGoTo(MovementControllerTarnwick.Singleton.Object.Position);
    }
}
