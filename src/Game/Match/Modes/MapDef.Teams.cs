/*
 * Fills both teams from the menu's counts, brings the fallen back and ends the endless battle.
 * spawnBothTeams makes the soldiers through spawnTeam_MinusPlayer, and joinBattle gives them their
 * behaviour. updateEndlessBattle watches for the player at the enemy's base and then raises
 * bEndless_hasReachedEnemySpawns, which stops all respawning here, so that the enemy can run out.
 * Spawning and respawning go by chosenTeam, the counters and the base check by playerTeam.
 */
namespace Pellan.Game;

// Attackers against defenders: how both teams are made, and the endless battle, in which the fallen come back.
public partial class MapDef
{
    /// <summary>Metres from an enemy's spawn point at which his base counts as reached.</summary>
    const float BaseReachedWithin = 3;

    [NotStored] public bool bEndless_hasReachedEnemySpawns;

    /// <summary>
    /// Without a map this is false, so the static respawn methods can be asked at any time.
    /// </summary>
    static bool isEnemyBaseReached => Singleton && Singleton.bEndless_hasReachedEnemySpawns;

    /// <summary>
    /// Whichever team is not the chosen one gets the enemy's count.
    /// </summary>
    public static int getTeamCountFromSettings(AI_Team t) => t == chosenTeam ? setting_playerTeamCount : setting_enemyTeamCount;

    public static AI_Team getOppositeTeamSpawnType() => chosenTeam switch
    {
        AI_Team.Attackers => AI_Team.Defenders,
        AI_Team.Defenders => AI_Team.Attackers,
        _ => AI_Team.MaxNormalTeams,
    };

    public static bool isAITDMRespawnEnabled() => rules.soldiersReturn && !isEnemyBaseReached;

    /// <summary>Seconds that he stays dead.</summary>
    public static float getTDMRespawnTimeFor(VxThirdPersonAI ai) =>
        CurrentProjectName.comradesReturnSoon() && ai.team == chosenTeam ? 3 : 30;

    /// <summary>False when he is not wanted any more.</summary>
    public static bool respawnAITDM(VxThirdPersonAI ai)
    {
        // The count is a ceiling on the living: with a setting of 8 he returns while 7 are alive,
        // but not while 8 are.
        if (AITargetBase.countTeamAlive(ai.team) >= getTeamCountFromSettings(ai.team) || isEnemyBaseReached) return false;
        ai.respawnAtRandomSpawnOfType(Spawn.typeOf(ai.team));
        if (Singleton) Singleton.refreshAliveDeadCounts();
        return true;
    }

    /// <summary>One at each point. In the player's team he counts as one, and his point stays free.</summary>
    public void spawnTeam_MinusPlayer(SpawnType st, AI_Team at, int countToSpawn)
    {
        var points = spawnsOf(st);
        if (at == chosenTeam && points.Count > 0)
        {
            // FindIndex answers -1 when the player stands on none of the points; Max turns that
            // into 0, and the first point is given up instead.
            points.RemoveAt(Math.Max(0, points.FindIndex(x => x.isTakenByPlayer())));
            // A setting of 5 thus makes four soldiers beside the player. A setting of 0 gives -1,
            // for which Take yields nobody.
            countToSpawn--;
        }
        foreach (var point in points.Take(countToSpawn)) instantiateAtSpawn(point, at);
    }

    static void joinBattle(VxThirdPersonAI soldier, CampSpot spot, List<CampSpot> ignored, float extraCampTime)
    {
        soldier.registerBehaviourTDM().setWarpedtoSpot(spot, ignored, extraCampTime);
        // Walks are measured only for a soldier who comes from a spawn point; one who starts at a
        // camp spot has no way to go first.
        if (soldier.lastSpawnPos && !spot) CampSpot.measureWalksFrom(soldier.lastSpawnPos, soldier.team);
    }

    static void countTeams(UICanvasMobile hud)
    {
        if (hud.teamCounts) hud.teamCounts.setOwnSideRed(playerTeam == AI_Team.Attackers);
        // Each total is the living plus the dead: three alive and two dead read 3/5. Whoever is
        // not of the player's team counts as an enemy.
        int ours = AITargetBase.countTeamAlive(playerTeam), theirs = AITargetBase.countNotTeamAlive(playerTeam);
        hud.setTeamCounts($"YOUR TEAM: {ours}/{ours + AITargetBase.countTeamDead(playerTeam)}",
            $"ENEMIES: {theirs}/{theirs + AITargetBase.countNotTeamDead(playerTeam)}");
    }

    void spawnBothTeams(int extraEnemies = 0)
    {
        // The extra soldiers go to the side against the player: if he chose Attackers, 3 extra and
        // an enemy count of 5 ask for eight defenders. For any other choice they join the
        // attackers.
        var (extraDefenders, extraAttackers) = chosenTeam == AI_Team.Attackers ? (extraEnemies, 0) : (0, extraEnemies);
        spawnTeam_MinusPlayer(SpawnType.DefenderSpawn, AI_Team.Defenders, getTeamCountFromSettings(AI_Team.Defenders) + extraDefenders);
        spawnTeam_MinusPlayer(SpawnType.AttackerSpawn, AI_Team.Attackers, getTeamCountFromSettings(AI_Team.Attackers) + extraAttackers);
    }

    void updateEndlessBattle()
    {
        var enemy = playerTeam == AI_Team.Attackers ? AI_Team.Defenders : AI_Team.Attackers;
        if (bEndless_hasReachedEnemySpawns)
        {
            // Only now can the count stay at zero, because respawnAITDM refuses everybody once the
            // flag is up.
            if (AITargetBase.countTeamAlive(enemy) == 0) showMissionComplete();
        }
        else if (Spawn.isAnySpawnFromTeamInRange(MovementControllerTarnwick.getPositionSafe(), enemy, BaseReachedWithin))
        {
            UICanvasMobile.setCenterTextSafe("Enemy base reached! Eliminate remaining forces!", 5);
            bEndless_hasReachedEnemySpawns = true;
        }
    }
}
