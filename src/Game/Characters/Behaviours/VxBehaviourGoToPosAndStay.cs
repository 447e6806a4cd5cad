using System.Numerics;

namespace Pellan.Game;

/// <summary>Runs to a place and waits there for the next order.</summary>
public class VxBehaviourGoToPosAndStay : VxBehaviourBase
{
    public Vector3 targetPos;

    public override bool updateBehaviour()
    {
        debugDrawGoingTo(targetPos);
        ai.detachUnlessPassenger();
        ai.bRunning = true;
        ai.SetDestinationSafe(targetPos);
        if (ai.myEnemy || !ai.hasAgentReachedTarget()) doSimpleAimAndShoot();
        return false;
    }
}
