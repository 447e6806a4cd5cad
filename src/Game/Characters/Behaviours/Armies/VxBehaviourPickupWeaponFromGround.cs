namespace Pellan.Game;

/// <summary>Runs to the nearest weapon on the ground that nobody else is after, and takes it.</summary>
public class VxBehaviourPickupWeaponFromGround : VxBehaviourBase
{
    public Weapon tgW;

    public override bool updateBehaviour()
    {
        ai.bRunning = true;
        if (!tgW) claimNearest();
        else if (ai.hasAgentReachedTarget())
        {
            ai.setWeapon(tgW.itemType);
            Destroy(tgW.Object);
            return true;
        }
        rotateTorsoTowardsMovingDirection();
        return false;
    }

    /// <summary>Not while he is down: he could not set off, and would take himself for arrived once he stands.</summary>
    void claimNearest()
    {
        if (!ai.nma.OnMesh || !(tgW = Weapon.findNearestWeaponPickup(ai.Object.Position))) return;
        tgW.aiThatIsGoingToPickItUp = ai;
        ai.SetDestinationSafe(tgW.Object.Position);
    }
}
