/*
 * Runs the sniper's rounds by team alone: people of team Military have to die, and Peds are
 * bystanders where the mode's rules have them. spawnSniperEnemies fills the map,
 * prepareSniperEnemy gives a soldier his behaviour and shortened sight, and checkSniperRound
 * declares victory once no Military is alive. A bystander's death goes the other way and loses the
 * round through roundsGameState.
 */
namespace Pellan.Game;

// The sniper's levels: shoot those with a weapon, and nobody else.
public partial class MapDef
{
    /// <summary>Metres that his enemies see before the first shot.</summary>
    const float SniperEnemySight = 20;

    public void onSniperGameInnocentVictimKilled(VxThirdPersonAI killed)
    {
        // A bystander who dies after the victory cannot turn it into a loss.
        if (bWon) return;
        roundsGameState = RoundsGameState.Lost_KilledInnocent;
        UICanvasMobile.setCenterTextSafe("You shot innocent person! Game lost!", 4, Color.Red);
        UICanvasFadeOut.startFadeOutSafe(3, FadeMode.Fade3DViewAndControls);
    }

    static bool isBystander(AI_Team team) => rules.hasBystanders && team == AI_Team.Peds;

    static string getSniperTask() => sniperGameMode switch
    {
        SniperGameMode.EliminateTarget => "Find target with weapon and eliminate him! Do not hurt innocent people!",
        SniperGameMode.SaveHumanShieldVictim => "Save captured victim! Eliminate attacker! Do not hurt innocent people!",
        _ => "Eliminate all enemies!",
    };

    static void prepareSniperEnemy(VxThirdPersonAI inst)
    {
        var behaviour = inst.registerBehaviourSniperGame();
        // He may have no remembered spawn point, or one without a Spawn; then no preferred target
        // is set.
        var point = inst.lastSpawnPos ? inst.lastSpawnPos.Get<Spawn>() : null;
        if (point) behaviour.setPreferredTarget(point.preferredGoToTarget);
        inst.sightDistance = SniperEnemySight;
    }

    void checkSniperRound()
    {
        stat_otherTeams_alive = AITargetBase.countTeamAlive(AI_Team.Military);
        if (stat_otherTeams_alive == 0) finishRound("Enemy eliminated! You won!", Color.Green);
    }

    void spawnSniperEnemies()
    {
        if (sniperGameMode == SniperGameMode.SaveHumanShieldVictim) return;         // the scene brings victim and captor
        var points = spawnsOf(SpawnType.SnipeAttackersSpawns);
        points.Shuffle();
        // Where one target is sought, only the first of the shuffled points gets a soldier: a
        // count of 4 makes one Military and three Peds. With fewer points than that, fewer people
        // come.
        for (int i = 0; i < Math.Min(setting_enemiesCount, points.Count); i++)
            instantiateAtSpawn(points[i], i > 0 && sniperGameMode == SniperGameMode.EliminateTarget ? AI_Team.Peds : AI_Team.Military);
    }
}
