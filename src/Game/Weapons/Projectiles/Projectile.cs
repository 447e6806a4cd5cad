using System.Numerics;

namespace Pellan.Game;

/// <summary>A rocket or shell: flies by itself, may follow a target, and bursts on what it would reach in the next step.</summary>
public class Projectile : Component
{
    const float LongestFlight = 60, Thickness = 0.1f, EffectLife = 2;
    const int DamageToProps = 100;

    public static readonly int mask_projectileHits = Layers.Mask("Default", "Vehicle", "Player");

    public SceneObject pfb_explosion;
    /// <summary>Metres a second.</summary>
    public float speed;
    /// <summary>Metres a second that it gains each second.</summary>
    public float accel;
    /// <summary>No cap at 0 and below.</summary>
    public float maxSpeed = -1;
    /// <summary>Seconds in which it hits nothing, so that it leaves the one who fired it.</summary>
    public float delayBeforeCanCollide = 0.1f;

    [NotStored] public SceneObject target;
    /// <summary>Who fired it, and from which vehicle.</summary>
    [NotStored] public AITargetBase source;
    [NotStored] public BaseVehicle sourceVehicle;
    [NotStored] public float elapsedTime;

    public override void OnPhysicsStep()
    {
        if (PauseState.bPaused) return;
        if (elapsedTime > LongestFlight)
        {
            Destroy(Object);
            return;
        }
        if (target) Object.LookAt(target.Position);
        if (MathF.Abs(accel) > 0.1f) speed = maxSpeed > 0 ? Math.Min(maxSpeed, speed + accel * Time.Step) : speed + accel * Time.Step;
        elapsedTime += Time.Step;
        float step = Time.Step * speed;
        if (elapsedTime > delayBeforeCanCollide
            && Physics.SphereCast(Object.Position, Thickness, Object.Forward, out var hit, 2 * step, mask_projectileHits)
            && shouldHit(hit.Collider)) burst(hit);
        else Object.Position += Object.Forward * step;
    }

    public AITargetBase getSource() => source ? source : null;

    /// <summary>Everything but the one who fired it.</summary>
    public bool shouldHit(Collider other) => !source || other.Object.GetAbove<AITargetBase>() != source;

    void burst(in Hit hit)
    {
        Enabled = false;
        ExplosionHelper.doExplosion(hit.Point, 10, getSource(), sourceVehicle, 1, 1000);
        if (pfb_explosion)
        {
            var effect = pfb_explosion.Clone(Object.Position, Object.Rotation);
            effect.SetActive(true);
            Destroy(effect, EffectLife);
        }
        var prop = hit.Collider ? hit.Object.Get<DestroyableBase>() : null;
        if (prop) prop.applyDamage(DamageToProps, ItemType.GenericProjectile, DamageType.Explosion);
        Destroy(Object);
    }
}
