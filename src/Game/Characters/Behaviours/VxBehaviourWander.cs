namespace Pellan.Game;

/// <summary>Goes from one camp spot to any other.</summary>
public class VxBehaviourWander : VxBehaviourBase
{
    public CampSpot cs;

    public override bool updateBehaviour()
    {
        if (!cs)
        {
            cs = CampSpot.getRandom_ignoreUsersField();
            if (cs) ai.SetDestinationSafe(cs.Object.Position);
        }
        if (!ai.hasAgentReachedTarget()) return false;
        ai.StopSafe();
        cs = null;
        return false;
    }
}
