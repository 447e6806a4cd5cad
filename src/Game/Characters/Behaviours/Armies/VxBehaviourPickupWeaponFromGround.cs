namespace Pellan.Game;

/// <summary>Runs to the nearest weapon on the ground that nobody else is after, and takes it.</summary>
public class VxBehaviourPickupWeaponFromGround : VxBehaviourBase
{
    public Weapon tgW;

    public override bool updateBehaviour()
    {
        ai.bRunning = true;
        if (!tgW && ai.bIsAlive) claimNearest();
        if (tgW) ai.SetDestinationSafe(tgW.Object.Position);            // in each frame, because a fall makes him forget it
        if (tgW && ai.hasAgentReachedTarget())
        {
            ai.setWeapon(tgW.itemType);
            Destroy(tgW.Object);
            return true;
        }
        rotateTorsoTowardsMovingDirection();
        return false;
    }

    void claimNearest()
    {
        tgW = Weapon.findNearestWeaponPickup(ai.Object.Position);
        if (tgW) tgW.aiThatIsGoingToPickItUp = ai;
    }
}
