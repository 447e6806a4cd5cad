namespace Pellan.Game;

/// <summary>Spins about its own upright axis.</summary>
public class RotateAroundYSmart : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 180;
    /// <summary>With one, it stands still while that is empty.</summary>
    public InteractionableItemSlot requiredSlot;

    public override void OnPhysicsStep()
    {
        if (isEnabled()) Object.Turn(Object.Up, Time.Delta * speed);
    }

    public bool isEnabled() => !requiredSlot || requiredSlot.bHasItemInSlot;
}
