/*
 * Turns what a bullet touches into damage, marks and sound, in one of two ways. With an
 * explosionTemplate it bursts and leaves the harm to doExplosionEffect. Without one, a contact is
 * tried as player, character, prop and plain surface in that order, and the first match ends the
 * search; a trigger is tried only as a character. Both callbacks share spent, which burst and
 * remove set so that later touches do nothing.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A bullet in flight. Its first contact decides whom it hurts, and what mark and sound it leaves.</summary>
[Needs<Body>]
public class BulletScript : ExplodableBase
{
    const int DamageToVehicles = 20;

    /// <summary>Seconds.</summary>
    public float destroyAfter;
    public bool destroyOnImpact;
    /// <summary>Otherwise it stays at least so many seconds after a contact.</summary>
    public float minDestroyTime;
    /// <summary>And at most so many.</summary>
    public float maxDestroyTime;
    public int damage = 15;
    /// <summary>Marks on props with the tag "Metal".</summary>
    public List<SceneObject> metalImpactTemplates = [];
    /// <summary>Seen wherever it lands, beside the dust or the sparks of the surface; but not on the player, whom it would blind.</summary>
    public SceneObject impactEffect;

    bool spent;             // it may touch several things before it is gone

    public override void OnFirstFrame() => Destroy(Object, destroyAfter);

    public override void OnTriggerBegin(Collider other)
    {
        if (spent) return;
        // An explosive bullet ignores the triggers of its owner and flies on, while a plain one is
        // used up by them without harm.
        if (!explosionTemplate) hitCharacter(other.Object);
        else if (other.Object.GetAbove<AITargetBaseExt>() is var character && character && character != bulletOwner) burst();
    }

    public override void OnContactBegin(Contact contact)
    {
        if (spent) return;
        if (explosionTemplate)
        {
            burst();
            return;
        }
        // The contact is still handled to its end after remove(), as spent is read only on entry.
        // With destroyOnImpact off, a prop hit leaves spent false, so the bullet can hit again
        // until its time runs out; player, character and surface hits remove it anyway.
        if (destroyOnImpact) remove();
        else Destroy(Object, Rng.Range(minDestroyTime, maxDestroyTime));
        if (hitPlayer(contact.Object)) return;
        if (impactEffect) impactEffect.Clone(contact.Points[0].Position, Maths.LookRotation(contact.Points[0].Normal)).SetActive(true);
        if (!hitCharacter(contact.Object) && !hitProp(contact)) hitSurface(contact);
    }

    void burst()
    {
        spent = true;
        doExplosionEffect();
    }

    bool hitPlayer(SceneObject o)
    {
        var player = o.GetAbove<MovementControllerTarnwick>();
        if (!player) return false;
        player.onBulletHit(bulletOwner, o, this, damage);
        remove();
        return true;
    }

    /// <summary>
    /// The owner counts as a hit but takes no damage: true keeps the caller from going on to props
    /// and surfaces.
    /// </summary>
    bool hitCharacter(SceneObject o)
    {
        var character = o.GetAbove<AITargetBaseExt>();
        if (!character) return false;
        if (character != bulletOwner)
        {
            character.onBulletHit(bulletOwner, o, this, damage);
            character.playSoundBulletHitFlesh();
        }
        remove();
        return true;
    }

    bool hitProp(in Contact contact)
    {
        var prop = contact.Object.GetAbove<DestroyableBase>();
        if (!prop) return false;
        prop.onBulletHit(bulletOwner, contact.Object, this, damage, Object.Forward);
        Log.Info($"DestroyableBase hit: {contact.Object.Name}");
        makeHitEffect(contact, prop.matterTypeHint);
        return true;
    }

    void hitSurface(in Contact contact)
    {
        var o = contact.Object;
        remove();
        // What hitProp has accepted does not get here, so these tags matter only for things
        // without a DestroyableBase above them.
        switch (o.Tag)
        {
            case "Metal": leaveMetalMark(contact); break;
            case "Target" or "ExplosiveBarrel": ExplosionHelper.setOff(o); break;
            default: hitWallOrVehicle(contact); break;
        }
    }

    void leaveMetalMark(in Contact contact)
    {
        if (metalImpactTemplates.Count == 0) return;
        var mark = Rng.Pick(metalImpactTemplates);
        mark.Clone(Object.Position, Maths.LookRotation(contact.Points[0].Normal), contact.Object).SetActive(true);
    }

    void hitWallOrVehicle(in Contact contact)
    {
        // A vehicle loses the fixed 20, whatever damage says; the part that was struck is told
        // separately.
        var vehicle = contact.Other.Get<VehicleHealth>();
        if (vehicle) vehicle.applyDamage(DamageToVehicles, bulletOwner, DamageType.Bullet);
        var part = contact.Other.Get<CarBulletTarget>() ?? contact.Object.GetAbove<CarWheel>();        // its hulls are its children
        if (Exists(part)) part.onBulletHit(this, bulletOwner);
        makeHitEffect(contact, Exists(part) && part.isGlass() ? MatterType.Glass : MatterType.Default);
    }

    void makeHitEffect(in Contact contact, MatterType matter)
    {
        // Default means that the caller knows no material, so the contact itself is asked. A prop
        // hinted as Wood skips this and gets the wood decal and effect. A matter without a case
        // below leaves only the decal.
        if (matter == MatterType.Default) matter = RayMeshFast.getMatterTypeForCollision(contact);
        if (DecalManager.Singleton) DecalManager.Singleton.applyDecal(contact, matter);
        var point = contact.Points[0];
        switch (matter)
        {
            case MatterType.Default or MatterType.Stone: AssetRef_BulletImpactEffectDefault.instantiateSafe(point); break;
            case MatterType.Metal: AssetRef_BulletImpactEffectMetal.instantiateSafe(point); break;
            case MatterType.Wood: AssetRef_BulletImpactEffectWood.instantiateSafe(point); break;
            case MatterType.Glass:
                AssetRef_BulletImpactEffectGlass.instantiateSafe(point);
                AudioRefHelper.createSoundObjectAt(Object.Position, AudioRef_GlassHit.getClipSafe());
                break;
        }
    }

    void remove()
    {
        spent = true;
        Destroy(Object);
    }
}
