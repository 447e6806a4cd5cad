using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A prop that can be shot, hit or blown apart. This one bursts into debris and is gone; the kinds derived from it fall to pieces in
/// other ways.
/// </summary>
public class DestroyableBase : Component
{
    const float PushOfBullet = 1000, ItemDropsFrom = 0.5f;
    const int MeshSearchDepth = 2;

    /// <summary>In bullet damage: a pistol does 25.</summary>
    public int startHealth = 100;
    /// <summary>Width of the range around it from which the health is drawn.</summary>
    public int startHealthVariation;
    /// <summary>Drawn with the first frame. Only a joints breaker keeps what is written here.</summary>
    public int health;
    public bool bImmuneBullet;
    /// <summary>Only blows of this tool hurt it.</summary>
    public ItemType acceptOnlyDamageFromItemOfType;
    /// <summary>What it is made of, where the surface does not tell.</summary>
    public MatterType matterTypeHint;
    /// <summary>Particles that burst from its shape when it breaks.</summary>
    public SceneObject pfbDebrixMeshFx;
    /// <summary>Below 0 the debris keeps its own.</summary>
    public float minParticleSize = -1;
    /// <summary>It may have held one of these.</summary>
    public ItemTypeList spawnItemTypeList;

    protected Body rb;

    public override void OnCreate() => rb = Get<Body>();

    public override void OnFirstFrame()
    {
        int half = startHealthVariation / 2;
        health = Rng.Range(startHealth - half, startHealth + half);
        NavObstacle.PutOn(Object);
    }

    public virtual void onDestroyableDeath()
    {
        spawnFXMeshDebrisIfNeeded();
        spawnItemIfNeeded();
    }

    public virtual void applyDamage(int baseDamage, ItemType atkItem, DamageType dt)
    {
        if (health <= 0 || dt == DamageType.Bullet && bImmuneBullet) return;
        if (acceptOnlyDamageFromItemOfType != ItemType.None && acceptOnlyDamageFromItemOfType != atkItem) return;
        health -= baseDamage;
        if (health > 0) return;
        health = 0;
        onDestroyableDeath();
    }

    public virtual void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage, Vector3 dir)
    {
        switch (matterOf(hitObject))
        {
            case MatterType.Metal or MatterType.Stone: playHitSoundSafe(AudioRef_AxeImpactMetal.getClipSafe()); break;
            case MatterType.Wood: playHitSoundSafe(AudioRef_AxeImpactWood.getClipSafe()); break;
        }
        if (rb) rb.AddForce(dir * PushOfBullet);
        applyDamage(baseDamage, ItemType.None, DamageType.Bullet);
    }

    public void spawnFXMeshDebrisIfNeeded()
    {
        var matter = matterOf(Object);
        spawnFXDebrisFor(Object, pfbDebrixMeshFx, 1, minParticleSize);
        Object.SetActive(false);
        playDestroyedSoundSafe(matter == MatterType.Glass ? AudioRef_GlassBreak.getClipSafe() : AudioRef_StonesBreak.getClipSafe());
    }

    public void spawnItemIfNeeded()
    {
        if (!spawnItemTypeList) return;
        spawnItemTypeList.spawnRandomInstanceAt(Object.Position + new Vector3(0, ItemDropsFrom, 0), Quaternion.Identity);
    }

    public void playHitSoundSafe(SoundClip clip) => TempSoundObjects.playSoundOnceSafe(Object, clip);
    public void playDestroyedSoundSafe(SoundClip clip) => TempSoundObjects.playSoundOnceSafe(Object, clip);

    /// <summary>Bursts of debris that start all over the shape of an object.</summary>
    public static void spawnFXDebrisFor(SceneObject o, SceneObject template, int repeats, float minParticleSize)
    {
        if (!template || !findShape(o, out var part, out var mesh)) return;
        for (int i = 0; i < repeats; i++) makeBurst(template, part, mesh, part.LocalScale, minParticleSize);
    }

    internal static SceneObject makeBurst(SceneObject template, SceneObject part, Mesh mesh, Vector3 scale, float minParticleSize)
    {
        var effect = template.Clone(part.Position, part.Rotation);
        effect.SetActive(false);                // it begins only when it knows its shape
        effect.LocalScale = scale;
        foreach (var particles in effect.GetAllBelow<ParticleSystem>(inactive: true))
        {
            (particles.Shape, particles.ShapeMesh) = (EmitFrom.Mesh, mesh);
            if (minParticleSize > -0.5f) particles.MinSize = minParticleSize;
        }
        effect.SetActive(true);
        return effect;
    }

    /// <summary>That of its mesh collider, else what is drawn of it, of its first child or of that one's.</summary>
    static bool findShape(SceneObject o, out SceneObject part, out Mesh mesh)
    {
        part = o;
        var collider = o.Get<MeshCollider>();
        mesh = collider ? collider.Mesh : null;
        for (int depth = 0; !mesh; depth++)
        {
            var renderer = part.Get<MeshRenderer>();
            mesh = renderer ? renderer.Mesh : null;
            if (mesh) break;
            if (depth == MeshSearchDepth || part.Children.Count == 0) return false;
            part = part.Children[0];
        }
        return true;
    }

    MatterType matterOf(SceneObject o)
    {
        var collider = o.Get<Collider>();
        var matter = collider ? RayMeshFast.getMatterTypeForMaterial(collider.Material) : MatterType.Default;
        return matter == MatterType.Default ? matterTypeHint : matter;
    }
}
