using System.Numerics;

namespace Pellan.Game;

/// <summary>What can burst: hand grenades, and bullets that carry an explosion.</summary>
public abstract class ExplodableBase : Component
{
    const float DamageRadius = 10;
    const float Push = 5, PushOnPeople = 0.25f, PushFromBelow = 3;

    static readonly List<Collider> near = [];

    public SceneObject explosionTemplate;
    /// <summary>How far it pushes things. It hurts within 10 m, always.</summary>
    public float radius = 25;
    /// <summary>How hard the burst pushes bodies.</summary>
    public float power = 350;
    public AudioSource impactSound;

    /// <summary>Never harmed by it.</summary>
    [NotStored] public AITargetBase bulletOwner;

    public void doExplosionEffect()
    {
        var at = Object.Position;
        if (explosionTemplate) explosionTemplate.Clone(at, Maths.LookRotation(Vector3.UnitY)).SetActive(true);
        ExplosionHelper.doExplosion(at, DamageRadius, bulletOwner, null, 1, power);
        Physics.OverlapSphere(at, radius, near);
        foreach (var collider in near) reach(collider, at);
        Destroy(Object);
    }

    void reach(Collider collider, Vector3 at)
    {
        var body = collider.Get<Body>();
        if (body)
        {
            body.Wake();
            body.AddExplosionForce(power * (collider.Object.GetAbove<AITargetBase>() ? PushOnPeople : Push), at, radius, PushFromBelow);
        }
        ExplosionHelper.setOff(collider.Object);
    }
}
