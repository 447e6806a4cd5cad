namespace Pellan.Game;

/// <summary>A planted bomb on its last seconds.</summary>
public class SimpleBombCountdown : Component
{
    public float remSeconds;
    [NotStored] public AITargetBase owner;
}
