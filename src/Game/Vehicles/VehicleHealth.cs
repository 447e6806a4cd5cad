namespace Pellan.Game;

public class VehicleHealth : Component
{
    public AITargetBase getDriver() => null;
    public void applyDamage(int damage, AITargetBase attacker, DamageType type) { }
}
