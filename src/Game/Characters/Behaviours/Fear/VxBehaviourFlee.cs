using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Runs away from his enemy, from one place to the next, for good. Cornered he holds his hands up until the enemy comes near. Without an
/// enemy he fears the player.
/// </summary>
public class VxBehaviourFlee : VxBehaviourBase
{
    const float Far = 50, Near = 25;            // metres
    /// <summary>Metres. Straight away from the enemy there may be only the corner that he is in already.</summary>
    const float ShortestFlight = 3;
    /// <summary>Times the straight way. A longer one might lead past the enemy.</summary>
    const float LongestDetour = 2;
    /// <summary>Metres. From an enemy who is farther off he only runs farther; where that is not possible he is cornered.</summary>
    const float AtBay = 8;
    /// <summary>Seconds. Who sets out or turns round stands for a moment, too.</summary>
    const float GivesUpAfter = 0.5f;

    public Vector3 fleeTarget;

    bool bDirty;
    int findDestAttempts;           // that have failed in a row
    float standsFor;                // seconds

    public override bool canAddBehaviourOnTopOfThat() => false;

    public override void onBehaviourAdded()
    {
        bDirty = true;
        fleeTarget = ai.Object.Position;
        if (!ai.isRagdolled()) ai.Get<NavAgent>().Enabled = true;
    }

    public override bool updateBehaviour()
    {
        if (!ai.nma.Enabled) return false;
        if (bDirty || ai.hasAgentReachedTarget() || standsFor > GivesUpAfter) chooseDestination();
        ai.bRunning = true;
        ai.gatherAt(fleeTarget);
        standsFor = ai.nma.Velocity == Vector3.Zero ? standsFor + Time.Delta : 0;
        if (standsFor < GivesUpAfter || !ai.myEnemy) rotateTorsoTowardsMovingDirection();
        else
        {
            ai.rotateTowards(ai.myEnemy.Object.Position, 1);
            ai.playAnimOnce("TorsoHandsUp");
        }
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
        Vector3 here = ai.Object.Position, enemy = ai.myEnemy.Object.Position, toEnemy = (enemy - here).Flat().Normalized();
        var probe = here - ProceduralGeneratorLibrary.RotatePointAroundVector(Vector3.UnitY, toEnemy, rot) * dist;
        if (!Navigation.Nearest(probe, dist, out var place)) return false;
        float way = (place - here).Flat().Length(), danger = (enemy - here).Flat().Length();
        if (danger > AtBay && (enemy - place).Flat().Length() < danger + ShortestFlight) return false;
        if (way < ShortestFlight || NavDistanceUtil.GetNavDist(here, place) >= LongestDetour * way) return false;
        fleeTarget = place;
        return true;
    }

    void chooseDestination()
    {
        if (updateFleeDestination(findDestAttempts++)) (bDirty, findDestAttempts) = (false, 0);
    }
}
