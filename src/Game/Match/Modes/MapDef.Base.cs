using System.Numerics;

namespace Pellan.Game;

// The fights for a base: attacking it on foot or with the tank, and holding it. The enemy is the military, and comes in waves.
public partial class MapDef
{
    /// <summary>Metres from the player within which no attacker appears.</summary>
    const float NoAttackerWithin = 30;
    /// <summary>No wave comes while more are alive; and it is larger when no more than a few are.</summary>
    const int MostAliveForAWave = 12, FewAlive = 3;
    /// <summary>Metres: extra soldiers wait from so far along the player's way to the goal, and so far to either side of it.</summary>
    const float ExtraSoldiersFrom = 65, ExtraSoldiersAside = 40;

    /// <summary>Seconds until the next wave.</summary>
    public float waveDelay = 5;
    int smallestWave = 1, largestWave = 4;

    /// <summary>Attackers who are still to come.</summary>
    [NotStored] public int remEnemiesToSpawn;
    [NotStored] public MissionState missionState;
    [NotStored] public PlayerAttackGoal playerAttackGoal;

    public bool areAllEnemiesDead() => AITargetBase.countTeamAlive(AI_Team.Military) == 0;

    /// <summary>They run to where the defenders start. -1 asks for one at every point. Answers how many were made.</summary>
    public int spawnAttackers(int countToSpawn)
    {
        var (player, points) = (MovementControllerTarnwick.Singleton, spawnsOf(SpawnType.AttackerSpawn));
        if (!player || points.Count == 0) return 0;
        int start = Rng.Range(0, points.Count), made = 0;
        for (int i = 0; i < (countToSpawn == -1 ? points.Count : countToSpawn); i++)
        {
            var point = points[(start + i) % points.Count];
            if (Vector3.Distance(point.Object.Position, player.Object.Position) < NoAttackerWithin) continue;
            var attacker = instantiateAtSpawn(point, AI_Team.Military);
            if (!attacker) continue;
            made++;
            var goal = Spawn.getRandomSpawnOfType(SpawnType.DefenderSpawn);
            if (goal) attacker.addInspectBehaviourToTop(goal.Object.Position);
            attacker.timeSinceSeenEnemy = 0;            // from now on he looks for somebody
        }
        return made;
    }

    public void spawnNextAttackersWithInterval()
    {
        if (waveDelay > 0)
        {
            waveDelay -= Time.Delta;
            return;
        }
        int alive = AITargetBase.countTeamAlive(AI_Team.Military);
        waveDelay = alive > MostAliveForAWave ? 1 : Rng.Range(0f, 100f);
        if (alive > MostAliveForAWave) return;
        int wave = Rng.Range(smallestWave, largestWave + 1) + (alive <= FewAlive ? 4 : 0);
        remEnemiesToSpawn = Math.Max(0, remEnemiesToSpawn - spawnAttackers(Math.Min(wave, remEnemiesToSpawn)));
    }

    /// <summary>
    /// Whoever has seen nobody for ten seconds is told where the player is, however far he is from the goal. Without a goal to fight for
    /// it takes a minute.
    /// </summary>
    public void sendFarAIsToPlayerIfHeIsNearTarget()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player) return;
        float patience = playerAttackGoal ? 10 : 60;
        foreach (var other in AITargetBase.ai_targets)
            if (!TeamRelations.isFriendly(other.team, player) && other.getTimeSinceSeenEnemy() > patience) other.alertAboutPlayer();
    }

    void pointAtAttackGoal()
    {
        playerAttackGoal = rules.hasGoal ? World.First<PlayerAttackGoal>() : null;
        UITargetArrow.setArrowVisible(playerAttackGoal);
        if (playerAttackGoal) UITargetArrow.setArrowTarget(playerAttackGoal.Object.Position);
    }

    void setUpAttack(int counterAttackers, int extraSoldiers)
    {
        spawnBaseDefenders();
        (missionState, remEnemiesToSpawn) = (MissionState.KillingFirstEnemies, counterAttackers);
        if (playerAttackGoal) spawnExtraSoldiers(extraSoldiers);
    }

    void setUpTankAttack()
    {
        (smallestWave, largestWave) = (5, 9);
        setUpAttack(counterAttackers: 50, extraSoldiers: Rng.Range(8, 14));
        if (MovementControllerTarnwick.Singleton) MovementControllerTarnwick.Singleton.giveVehicle(ItemType.Veh_Tank);
    }

    void setUpDefence()
    {
        remEnemiesToSpawn = 40;
        spawnAttackers(-1);
    }

    void spawnBaseDefenders()
    {
        var paths = World.All<PatrolPath>();
        foreach (var path in paths)
        {
            var first = path.getNode(0);
            var guard = instantiateEnemyMilitaryAt((first ? first : path.Object).Position, path.Object);
            if (guard) guard.warpAndStartPatrol(path, PatrolBehaviour.CloseLoop, stoppingDistance: 2);
        }
        if (paths.Count > 0) return;
        foreach (var point in spawnsOf(SpawnType.DefenderSpawn)) instantiateAtSpawn(point, AI_Team.Military);
    }

    /// <summary>Somewhere between the player and his goal, and they know of him.</summary>
    void spawnExtraSoldiers(int wanted)
    {
        int made = 0;
        for (int attempt = 0; attempt < 100 && made < wanted; attempt++)
        {
            var soldier = tryPlaceOnTheWay(out var place) ? instantiateEnemyMilitaryAt(place) : null;
            if (!soldier) continue;
            if (Rng.Range(0, 100) > 25) soldier.setGrenadesCount(0);
            soldier.alertAboutPlayer();
            if (Rng.Range(0, 100) > 50) soldier.bCanRun = false;
            Log.Info($"MapDef::spawnEnemies_initGameMode: spawned extra soldier number {++made} out of {wanted}");
        }
        Log.Info($"MapDef::spawnEnemies_initGameMode: spawned extra total {made} out of {wanted}");
    }

    bool tryPlaceOnTheWay(out Vector3 place)
    {
        const float Sky = 5000, Snap = 5;
        Vector3 player = MovementControllerTarnwick.getPositionSafe(), way = (playerAttackGoal.Object.Position - player).Flat();
        place = player + way.Normalized() * Rng.Range(ExtraSoldiersFrom, way.Length())
            + Vector3.Cross(way.Normalized(), Vector3.UnitY) * Rng.Range(-ExtraSoldiersAside, ExtraSoldiersAside);
        var start = Navigation.Nearest(player, Snap, out var onMesh) ? onMesh : player;
        return Physics.Ray(place with { Y = Sky }, -Vector3.UnitY, out var ground, 2 * Sky)
            && Navigation.Nearest(ground.Point, Snap, out place)
            && NavDistanceUtil.IsNavReachable(start, place, NavDistanceUtil.MASK_COMMON);
    }

    void updateAttack()
    {
        if (missionState == MissionState.CounterAttack) updateWaves();
        else if (missionState == MissionState.KillingFirstEnemies && timeSpentOnMap > 30 && areAllEnemiesDead())
        {
            UICanvasMobile.setCenterTextSafe("Base taken, but now enemies are preparing counterattack! Defend base!", 10);
            missionState = MissionState.CounterAttack;
        }
    }

    void updateDefence()
    {
        if (timeSpentOnMap > 30) updateWaves();
    }

    void updateTankAttack()
    {
        if (timeSpentOnMap > 10) updateWaves();
    }

    void updateWaves()
    {
        if (remEnemiesToSpawn < 1 && areAllEnemiesDead()) showMissionComplete();
        else spawnNextAttackersWithInterval();
        sendFarAIsToPlayerIfHeIsNearTarget();
    }
}
