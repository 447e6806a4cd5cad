using System.Numerics;

namespace Pellan.Game;

/// <summary>Runs away from his enemy, from one place to the next, for good. Without an enemy he fears the player.</summary>
public class VxBehaviourFlee : VxBehaviourBase
{
    const float Far = 50, Near = 25;            // metres
    /// <summary>Metres. Straight away from the enemy there may be only the corner that he is in already.</summary>
    const float ShortestFlight = 3;
    /// <summary>Times the straight way. A longer one might lead past the enemy.</summary>
    const float LongestDetour = 2;

    public Vector3 fleeTarget;

    bool bDirty;
    int findDestAttempts;           // that have failed in a row

    public override bool canAddBehaviourOnTopOfThat() => false;

    public override void onBehaviourAdded()
    {
        ai.bRunning = bDirty = true;
        if (!ai.isRagdolled()) ai.Get<NavAgent>().Enabled = true;
    }

    public override bool updateBehaviour()
    {
        if (bDirty || ai.hasAgentReachedTarget()) chooseDestination();
        rotateTorsoTowardsMovingDirection();
        return false;
    }

    /// <summary>The more attempts have failed, the less he insists on going straight away.</summary>
    public bool updateFleeDestination(int attempt) => attempt switch
    {
        0 => tryFleeDestination(Far, 0),
        1 => tryFleeDestination(Far, 45) || tryFleeDestination(Far, -45),
        2 => tryFleeDestination(Near, 0),
        3 => tryFleeDestination(Near, 45) || tryFleeDestination(Near, -45),
        4 or 5 => tryFleeDestination(Far, Rng.Range(-90, 90)),
        9 => tryFleeDestination(Near, 180),
        _ => tryFleeDestination(Far, Rng.Range(-135, 135)),
    };

    /// <summary>Looks for a place so many metres off, and so many degrees from straight away.</summary>
    public bool tryFleeDestination(float dist, float rot)
    {
        if (!ai.myEnemy)
        {
            Log.Info($"tryFleeDestination: [{ai.Name}] has no myEnemy");
            if (!(ai.myEnemy = MovementControllerTarnwick.Singleton)) return false;
        }
        Vector3 here = ai.Object.Position, toEnemy = (ai.myEnemy.Object.Position - here).Flat().Normalized();
        var probe = here - ProceduralGeneratorLibrary.RotatePointAroundVector(Vector3.UnitY, toEnemy, rot) * dist;
        if (!Navigation.Nearest(probe, dist, out var place)) return false;
        float way = (place - here).Flat().Length();
        if (way < ShortestFlight || NavDistanceUtil.GetNavDist(here, place) >= LongestDetour * way) return false;
        fleeTarget = place;
        return true;
    }

    void chooseDestination()
    {
        if (!updateFleeDestination(findDestAttempts++)) return;
        ai.SetDestinationSafe(fleeTarget);
        (bDirty, findDestAttempts) = (false, 0);
    }
}
