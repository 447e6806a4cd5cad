namespace Pellan.Game;

/// <summary>What a job wants to know of the people that belong to it.</summary>
public interface IVehicleMissionPedEvents
{
    void onPedKilled(VxThirdPersonAI ai, AITargetBase killer);
    void onPedRevived(VxThirdPersonAI ai);
    void onPedDestroyed(VxThirdPersonAI ai);
    bool canBeDespawned(VxThirdPersonAI ai);
}
