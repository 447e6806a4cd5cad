using System.Numerics;

namespace Pellan.Game;

public enum ExplosiveType { Barrel, Glass }

/// <summary>Bursts a moment after somebody set it off, throws about what is near, and sets off its neighbours. It hurts nobody.</summary>
public class ExplosiveBarrelScript : Component
{
    const float PushMultiplier = 50, GroundBelow = 50, Middle = 0.3f;

    static readonly List<Collider> near = [];

    public ExplosiveType explosiveType;
    /// <summary>What is left of it.</summary>
    public SceneObject destroyedBarrelTemplate;
    /// <summary>Stands on the ground below.</summary>
    public SceneObject explosionTemplate;
    /// <summary>Least seconds between being set off and the burst.</summary>
    public float minTime = 0.05f;
    /// <summary>Most seconds.</summary>
    public float maxTime = 0.25f;
    /// <summary>Metres.</summary>
    public float explosionRadius = 12.5f;
    /// <summary>How hard the burst pushes bodies.</summary>
    public float explosionForce = 4000;

    /// <summary>Whoever sets it off sets the flag.</summary>
    [NotStored] public bool explode;

    bool routineStarted;

    public override void OnFrame()
    {
        if (!explode || routineStarted) return;
        routineStarted = true;
        After(Rng.Range(minTime, maxTime), burst);
    }

    void burst()
    {
        var middle = Object.Position + new Vector3(0, Middle, 0);
        if (explosionTemplate && Physics.Ray(middle, -Vector3.UnitY, out var ground, GroundBelow, Layers.Default))
            explosionTemplate.Clone(ground.Point, Maths.LookRotation(ground.Normal)).SetActive(true);
        if (destroyedBarrelTemplate) destroyedBarrelTemplate.Clone(Object.Position, Object.Rotation).SetActive(true);
        if (explosiveType == ExplosiveType.Glass) GlassEffectManager.doGlassMeshEffect_safe(Object);
        Physics.OverlapSphere(Object.Position, explosionRadius, near);
        foreach (var collider in near) reach(collider);
        Destroy(Object);
    }

    void reach(Collider collider)
    {
        var body = collider.Get<Body>();
        if (body && !collider.Object.GetAbove<AITargetBase>())
            body.AddExplosionForce(explosionForce * PushMultiplier, Object.Position, explosionRadius);
        ExplosionHelper.setOff(collider.Object);
    }
}
