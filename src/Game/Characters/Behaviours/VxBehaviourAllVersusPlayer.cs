namespace Pellan.Game;

/// <summary>Runs from one deathmatch point to any other. Once he meets the player, the attack takes over.</summary>
public class VxBehaviourAllVersusPlayer : VxBehaviourBase
{
    public Spawn roamTarget;

    public override bool updateBehaviour()
    {
        ai.nma.StoppingDistance = 1;
        ai.bRunning = true;
        if (!roamTarget) chooseTarget();
        else if (ai.hasAgentReachedTarget()) roamTarget = null;
        else ai.SetDestinationSafe(roamTarget.Object.Position);         // a fight makes him forget it
        return false;
    }

    void chooseTarget()
    {
        roamTarget = Spawn.getRandomSpawnOfType(AI_Team.Deathmatch);
        if (!roamTarget) return;
        ai.SetDestinationSafe(roamTarget.Object.Position);
        ai.detachUnlessPassenger();
    }
}
