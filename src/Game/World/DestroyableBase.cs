namespace Pellan.Game;

/// <summary>A prop that can be shot, hit or blown apart.</summary>
public abstract class DestroyableBase : Component
{
    public MatterType matterTypeHint;

    public virtual void onDestroyableDeath() { }
    public virtual void applyDamage(int baseDamage, ItemType atkItem, DamageType dt) { }
    public virtual void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage, System.Numerics.Vector3 dir) { }
}
