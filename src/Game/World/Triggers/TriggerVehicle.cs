/*
 * Calls the script function chosen through setOnPlayerTriggerEnter when a collider of a vehicle
 * driven by the player enters; until one is set, an entry is only logged.
 */
namespace Pellan.Game;

/// <summary>Runs a function of the map's script when the player drives into it.</summary>
public class TriggerVehicle : Component
{
    SVMCallbackList svm_onPlayerTriggerEnter;

    public void setOnPlayerTriggerEnter(string function)
    {
        svm_onPlayerTriggerEnter ??= new SVMCallbackList();
        svm_onPlayerTriggerEnter.setSingle(function);
    }

    public override void OnTriggerBegin(Collider other)
    {
        Log.Info($"TriggerVehicle::OnTriggerEnter: {other.Object.Name}");
        // The collider may belong to a part below the vehicle's object.
        var vehicle = other.Object.GetAbove<BaseVehicle>();
        if (vehicle && vehicle.isDrivedByPlayer())
            svm_onPlayerTriggerEnter?.executeAllGo(Object, MovementControllerTarnwick.Singleton.Object);
    }
}
