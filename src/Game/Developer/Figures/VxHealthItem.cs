namespace Pellan.Game;

/// <summary>A trigger that heals the figure that is tried out with the keyboard, once.</summary>
public class VxHealthItem : Component
{
    /// <summary>Share of the full health.</summary>
    public float addHealth = 0.25f;

    bool taken;

    public override void OnTriggerBegin(Collider other)
    {
        var health = other.Object.GetAbove<IVxDamageable>();
        if (taken || !Exists(health) || health.IsFullHealth()) return;
        taken = true;           // several limbs may come in at once
        health.Health += addHealth;
        Destroy(Object);
    }
}
