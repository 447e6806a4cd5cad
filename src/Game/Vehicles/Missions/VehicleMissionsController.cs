namespace Pellan.Game;

/// <summary>The jobs that are done with vehicles. They fail when the player dies.</summary>
public abstract class VehicleMissionsController : Published<VehicleMissionsController>
{
    public abstract void onPlayerDeath(int damage, AITargetBase attacker, DamageType type);
    public static bool isPlayerAuthorizedToShootInOpenSpaceSafe() => Singleton && Singleton.isPlayerAuthorizedToShootInOpenSpace();
    public virtual bool isPlayerAuthorizedToShootInOpenSpace() => false;
    public virtual void onTaxiClientScaredAway(VxBehaviourTaxiClient beh, VxThirdPersonAI ai) { }
    public virtual void onMissionKeyDown(CarNew car) { }
    public virtual void onPlayerDamagedPerson(VxThirdPersonAI person, int damage, DamageType type) { }
}
