/*
 * Names the cause of damage, as handed to applyDamage.
 */
namespace Pellan.Game;

public enum DamageType { Bullet, Biting, Impact, Explosion, TriggerFallOutOfMap, Lava, Melee }
