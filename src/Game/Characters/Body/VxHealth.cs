/*
 * Crossing 0 in the Health setter switches the ragdoll, and Shot lowers the health through that
 * setter. A shot that leaves the figure dead also stores the struck body and a direction, which
 * OnPhysicsStep goes on pushing for a short while.
 */
using System.Numerics;

namespace Pellan.Game;

public interface IVxDamageable
{
    /// <summary>0 to 1.</summary>
    float Health { get; set; }
    void Shot(Ray ray, float impact, float maxDistance);
    bool IsDead();
    bool IsFullHealth();
}

/// <summary>The health of a figure that is tried out with the keyboard: at 0 it falls, above 0 it gets up again.</summary>
public class VxHealth : Component, IVxDamageable
{
    const float PushSeconds = 0.25f, PushAcceleration = 80;

    VxRagdoll _vxRagdoll;
    float _health = 1, _impactEndTime;
    Body _impactTarget;
    Vector3 _impactDirection;

    public float Health
    {
        get => _health;
        set
        {
            // Must run before the field changes, as IsDead() still gives the old state here: from
            // 0.2 to -0.1, false != true makes him fall, while from 0 to -0.1, true != true leaves
            // the ragdoll alone.
            if (_vxRagdoll && IsDead() != value <= 0) _vxRagdoll.IsRagdolled = value <= 0;
            _health = Math.Clamp(value, 0, 1);
        }
    }

    public override void OnCreate() => _vxRagdoll = Get<VxRagdoll>();

    public override void OnPhysicsStep()
    {
        // Scaled by the step's length, so a ray direction 1 long adds about 80 * 0.25 = 20 m/s in
        // all.
        if (Time.Now < _impactEndTime && _impactTarget) _impactTarget.AddVelocity(_impactDirection * Time.Delta * PushAcceleration);
    }

    public bool IsDead() => _health <= 0;
    public bool IsFullHealth() => _health >= 1;

    public void Shot(Ray ray, float impact, float maxDistance)
    {
        if (!(_vxRagdoll ? _vxRagdoll.Raycast(ray, out var hit, maxDistance) : Physics.Ray(ray, out hit, maxDistance))) return;
        Health -= impact;
        if (hit.Body && hit.Object.Root == Object.Root && IsDead())
            (_impactTarget, _impactDirection, _impactEndTime) = (hit.Body, ray.Direction, Time.Now + PushSeconds);
    }

    [EditorAction]
    public void addVxRagdollIfNotPresent()
    {
        bool missing = !Get<VxRagdoll>();
        if (missing) _vxRagdoll = Add<VxRagdoll>();
        Log.Info(missing ? "Added ragdoll comp" : "didn't add");
    }
}
