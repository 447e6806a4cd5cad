namespace Pellan.Game;

/// <summary>Repairs the player's vehicle when he drives into it.</summary>
public class TriggerHealVehicle : Component
{
    /// <summary>Gone after one repair. Without it there is no end to them.</summary>
    public SceneObject removeWhenTaken;
    public int healAmount = 1000;

    public override void OnTriggerBegin(Collider other)
    {
        Log.Info($"TriggerHealVehicle::OnTriggerEnter: {other.Object.Name}");
        var vehicle = other.Object.GetAbove<BaseVehicle>();
        if (!vehicle || !vehicle.isDrivedByPlayer()) return;
        vehicle.healVehicle(healAmount);
        AddNotification("Health barrel! Vehicle repaired!", Color.Green);
        if (removeWhenTaken) Destroy(removeWhenTaken);
    }
}
