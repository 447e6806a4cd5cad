namespace Pellan.Game;

/// <summary>A bandit flees like anybody else, but may turn on a player who catches up with him.</summary>
public class VxBehaviourBanditRunAway : VxBehaviourFlee
{
    /// <summary>Metres; never at 0 and below.</summary>
    public float changeToAttackWhenPlayerIsNearerThan = -1;

    public override bool updateBehaviour()
    {
        float reach = changeToAttackWhenPlayerIsNearerThan;
        if (reach <= 0 || ai.calcDistSquareToPlayer() >= reach * reach) return base.updateBehaviour();
        ai.setMyEnemy(MovementControllerTarnwick.Singleton);
        ai.forceAddAttackBehaviourIgnoringLimits();
        return true;
    }
}
