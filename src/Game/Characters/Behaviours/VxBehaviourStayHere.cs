namespace Pellan.Game;

/// <summary>Holds his place and shoots from there.</summary>
public class VxBehaviourStayHere : VxBehaviourBase
{
    public override bool isAttack() => true;

    public override bool updateBehaviour()
    {
        ai.StopSafe();
        doSimpleAimAndShoot();
        return false;
    }
}
