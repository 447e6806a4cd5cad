namespace Pellan.Game;

/// <summary>
/// A soldier of a team game. He runs from camp spot to camp spot, each farther from his spawn point than the last, and holds each for
/// a few seconds. Where no enemy is near he passes several by. After the last he stays where he is.
/// </summary>
public class VxBehaviourTDM : VxBehaviourBase
{
    const float HoldTime = 5, EnemyHoldsHisEyes = 5, ShotHoldsHisEyes = 4;          // seconds
    const float EnemyIsNearWithin = 15;         // metres from a spot
    const int MostSpotsPassedBy = 5;

    /// <summary>The spot that he runs to or holds.</summary>
    public CampSpot cs;
    /// <summary>He never goes back to these.</summary>
    public List<CampSpot> visited = [];
    public int visitedNodes;

    float timeSpentDead, timeSpentOnReachedCampSpot, lastCampSpotDistToSpawn, delayUntilNextCampSpotSearch;

    public override bool isAttack() => true;
    public override bool canAddBehaviourOnTopOfThat() => false;

    public override void onKilled(AITargetBase atker) => detachFromNode();
    public override void onRespawned() => resetTDMAdvancerState();

    public override bool updateBehaviour()
    {
        if (!ai.bIsAlive)
        {
            waitForRespawn();
            return false;
        }
        ai.nma.StoppingDistance = 1;
        if (cs) goToSpot();
        else lookForSpot();
        ai.detachUnlessPassenger();
        ai.bRunning = true;
        return false;
    }

    /// <summary>He starts at this spot, if any, and holds it longer than others.</summary>
    public void setWarpedtoSpot(CampSpot newCS, List<CampSpot> ignored, float extraCampTime)
    {
        cs = newCS;
        if (cs) cs.user = ai;
        visited = ignored ?? visited;
        timeSpentOnReachedCampSpot = -extraCampTime;
    }

    public void detachFromNode()
    {
        if (cs) cs.user = null;
        cs = null;
    }

    public void resetTDMAdvancerState()
    {
        lastCampSpotDistToSpawn = timeSpentDead = 0;
        visited.Clear();
        detachFromNode();
    }

    void waitForRespawn()
    {
        timeSpentDead += Time.Delta;
        if (timeSpentDead > MapDef.getTDMRespawnTimeFor(ai) && MapDef.isAITDMRespawnEnabled() && !MapDef.respawnAITDM(ai))
            Destroy(ai.Object);
    }

    void lookForSpot()
    {
        timeSpentOnReachedCampSpot = 0;
        if ((delayUntilNextCampSpotSearch -= Time.Delta) < 0) search();
        doSimpleAimAndShoot();
    }

    void search()
    {
        var home = ai.lastSpawnPos ? ai.lastSpawnPos : ai.Object;
        for (int passed = 0; !cs; passed++)
        {
            var spot = CampSpot.findNearestCampspotButFartherThan(home, lastCampSpotDistToSpawn, ai.team, visited);
            if (!spot)
            {
                delayUntilNextCampSpotSearch = Rng.Range(0.8f, 1.5f);
                Log.Info($"BehaviourTDM::updateBehaviour: [{ai.Name}] failed to find CampSpost");
                return;
            }
            visited.Add(spot);
            delayUntilNextCampSpotSearch = 0.1f;
            if (passed == MostSpotsPassedBy || isEnemyNear(spot)) take(spot);
        }
    }

    bool isEnemyNear(CampSpot spot) => VxThirdPersonAI.isAnyAliveOfNotTeamWithinRange(spot.Object.Position, ai.team, EnemyIsNearWithin);

    void take(CampSpot spot) => (cs, spot.user, lastCampSpotDistToSpawn) = (spot, ai, CampSpot.lastBestDist);

    /// <summary>The goal is given anew in each frame: a fall makes him forget it, and he would hold the open field for his spot.</summary>
    void goToSpot()
    {
        ai.SetDestinationSafe(cs.Object.Position);
        if (ai.hasAgentReachedTarget()) holdSpot();
        else doSimpleWalkingTorso();
    }

    void holdSpot()
    {
        if (ai.myEnemy && ai.timeSinceSeenEnemy < EnemyHoldsHisEyes) doSimpleAimAndShoot();
        else if (ai.timeSinceLastHeardShot < ShotHoldsHisEyes) rotateTorsoTowardsLastHeardDirection();
        else ai.rotateTowards(cs.Object.Position + cs.Object.Forward * 5, 1);
        if ((timeSpentOnReachedCampSpot += Time.Delta) <= HoldTime) return;
        Log.Info($"BehaviourTDM::updateBehaviour: [{ai.Name}] going to next campspot - {visitedNodes++}");
        detachFromNode();
    }
}
