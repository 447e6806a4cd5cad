/*
 * Fills the arena with fighters who respawn and runs the clock that ends the game. Set-up places
 * the fighters once; after that updateTimeLimit runs every frame until bTimeOut stops the rules.
 */
namespace Pellan.Game;

// The arena: everybody comes back after a death, until the time is over.
public partial class MapDef
{
    /// <summary>Seconds. They only run here.</summary>
    [NotStored] public float timeLeftNow;
    /// <summary>No rule runs any more.</summary>
    [NotStored] public bool bTimeOut;

    public void refreshTimeLeftGUI()
    {
        var hud = UICanvasMobile.Singleton;
        if (!hud) return;
        hud.timeLeft.setVisibleSafe(rules.showsClock);
        hud.setTimeLeftVal((int)timeLeftNow);
    }

    public void onTimeOut() => MessageBoxYesNoAd.showMessageBox(MsgBoxType.GameTimeOut, "Time out! Game over!", null);

    void spawnArenaFighters(AI_Team team)
    {
        // Fighters take distinct points, so fewer than setting_enemiesCount appear when the map
        // has too few free ones.
        var points = spawnsOf(SpawnType.DefaultSpawn);
        points.RemoveAll(x => x.isTakenByPlayer());
        points.Shuffle();
        foreach (var point in points.Take(setting_enemiesCount))
        {
            var fighter = instantiateAtSpawn(point, AI_Team.Military);
            if (!fighter) continue;
            var skinner = fighter.Get<SimpleRendererSkinner>();
            if (skinner) skinner.RandomSkin();
            fighter.team = team;
            fighter.addArenaBehaviourToTop();
            fighter.setWeapon(drawArenaWeapon());
            fighter.Add<VxAIRespawner>();
            fighter.allocHealthBar3D();
        }
    }

    /// <summary>
    /// The bounds are cumulative, so the chances are 35, 45, 10 and 10 in a hundred, in the order
    /// of the arms.
    /// </summary>
    static ItemType drawArenaWeapon() => Rng.Range(0, 100) switch
    {
        < 35 => ItemType.WP_SciFiGun,
        < 80 => ItemType.WP_SciFiBluePlasmaGun,
        < 90 => ItemType.WP_SciFiRocketLauncher,
        _ => ItemType.WP_SciFiLaserGun,
    };

    void updateTimeLimit()
    {
        timeLeftNow -= Time.Delta;
        refreshTimeLeftGUI();
        // Exactly 0 still plays on. Below it bTimeOut makes updateGameMode return at once, so the
        // message box opens a single time.
        if (timeLeftNow >= 0) return;
        bTimeOut = true;
        onTimeOut();
    }
}
