/*
 * Passes a collider's entry to the TriggerBase on the same object when the collider belongs to a
 * vehicle that the player drives; leaving is not passed on.
 */
namespace Pellan.Game;

/// <summary>Reports the player's car to the trigger beside it.</summary>
[Needs<TriggerBase>]
public class TriggerBaseFixForPlayerVehicle : Component
{
    TriggerBase tb;

    public override void OnCreate() => tb = Get<TriggerBase>();

    public override void OnTriggerBegin(Collider other)
    {
        Log.Info($"TriggerBaseFixForPlayerVehicle::OnTriggerEnter: {other.Object.Name}");
        var vehicle = other.Object.GetAbove<BaseVehicle>();
        // Runs per collider, so one vehicle can report several entries and the receiver must bear
        // repeats.
        if (vehicle && vehicle.isDrivedByPlayer()) tb.onPlayerEnter(MovementControllerTarnwick.Singleton);
    }
}
