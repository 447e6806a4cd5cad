namespace Pellan.Game;

/// <summary>Shoots from the saddle. The animal decides where they go.</summary>
public class VxBehaviourAnimalRider : VxBehaviourBase
{
    public override bool isAttack() => true;
    public override bool canAddBehaviourOnTopOfThat() => false;
    public override bool canBeAutoAimTarget() => false;

    public override bool updateBehaviour()
    {
        if (ai.myEnemy) doSimpleAimAndShoot();
        return false;
    }
}
