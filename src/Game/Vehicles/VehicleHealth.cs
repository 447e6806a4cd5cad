/*
 * Counts a vehicle's hit points and passes changes on to scripts, an optional floating bar and the
 * player who drives. applyDamage calls the damage callbacks, lowers health and, on reaching 0,
 * reports the death and lights the fire. Both applyDamage and healVehicle return at once when
 * health is already 0, so a wreck neither dies twice nor recovers through them.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The hit points of a vehicle. At 0 it stays where it is and burns, and nothing mends it.</summary>
[Needs<BaseVehicle>]
public class VehicleHealth : Component
{
    const int FireScale = 25;

    public int health = 1000;
    public int maxHealth = 1000;
    public bool bImmuneBulletAttack;
    /// <summary>Metres above the vehicle at which a script's health bar floats.</summary>
    public float healthBarUpOfs = 4;

    [NotStored] public HealthBar3DCanvas healthBar;
    [NotStored] public BaseVehicle bv;

    SVMCallbackList svm_onDamageTaken;

    public override void OnCreate() => bv = Get<BaseVehicle>();

    public bool isAlive() => health > 0;
    public float getHealthFrac() => health > 0 ? (float)health / maxHealth : 0;
    public AITargetBase getDriver() => bv ? bv.driver : null;
    public void setHealth(int value) => health = value;
    public void setMaxHealth(int value) => maxHealth = value;

    public void applyDamage(int dmg, AITargetBase attacker, DamageType type)
    {
        // Immunity stops bullets alone; melee damage, for one, still counts.
        if (!isAlive() || type == DamageType.Bullet && bImmuneBulletAttack) return;
        // Called before the subtraction, while health still has its old value.
        callOnDamageTakenCallbacks_AI(attacker);
        // Excess damage is cut off: 30 left and a blow of 50 gives 0, not -20.
        health = Math.Max(0, health - dmg);
        if (!isAlive())
        {
            OnDeathListener.callForIfRequired(Object, attacker ? attacker.Object : null);
            doDestroyedEffect();
        }
        refreshHealthBarFrac();
    }

    public void healVehicle(int amount)
    {
        if (!isAlive()) return;
        health = Math.Min(maxHealth, health + amount);
        refreshHealthBarPos();
        refreshHealthBarFrac();
    }

    public void doDestroyedEffect()
    {
        FireTemplate.instantiateAndParent(Object, Vector3.UnitY, FireScale);
        if (bv) bv.setSirenState(false);
    }

    public void setOnDamageTaken(string function) => (svm_onDamageTaken ??= new()).setSingle(function);
    public void callOnDamageTakenCallbacks(SceneObject attacker) => svm_onDamageTaken?.executeAllGo(Object, attacker);
    public void callOnDamageTakenCallbacks_AI(AITargetBase attacker) => callOnDamageTakenCallbacks(attacker ? attacker.Object : null);

    public void linkHealthBar(HealthBar3DCanvas bar)
    {
        healthBar = bar;
        refreshHealthBarPos();
    }

    public void destroyHealthBar()
    {
        if (healthBar) Destroy(healthBar.Object);
        healthBar = null;
    }

    public void refreshHealthBarPos()
    {
        // World up, not the vehicle's own, keeps the bar overhead when the vehicle tilts.
        if (healthBar) healthBar.Object.Position = Object.DrawnPose.Position + Vector3.UnitY * healthBarUpOfs;
    }

    public void refreshHealthBarFrac()
    {
        if (healthBar) healthBar.setFrac(getHealthFrac());
        // The driving player's display is refreshed even when no floating bar is linked.
        if (bv && bv.isDrivedByPlayer()) MovementControllerTarnwick.Singleton.refreshHealthBar();
    }
}
