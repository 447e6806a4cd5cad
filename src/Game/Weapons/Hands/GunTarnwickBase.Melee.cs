/*
 * Finds what a player's blow meets and applies the results. doPlayerMeleeInternal casts one ray
 * from the middle of the view, and onMeleeHit takes the first hit of a swing from there: it
 * settles the matter, which picks sound, noise, decal and impact effect, then pushes and harms.
 * melee_bDidHitEffectDuringSwing bars further hits and must be false again before another swing
 * can land.
 */
using System.Numerics;

namespace Pellan.Game;

// What a blow hits, and what comes of it.
public abstract partial class GunTarnwickBase
{
    protected static readonly Vector2 halves = new(0.5f);           // the middle of the view
    const float MeleePause = 0.25f;                                 // between two blows that hurt the same one
    const int DamageEasy = 50, Damage = 25;
    const int ReachesProps = 20;                                    // from this swing number on

    [NotStored] public AttackType curAtkType;
    [NotStored] public float melee_maxDist;
    [NotStored] public bool melee_bDidHitEffectDuringSwing;

    /// <summary>
    /// 10000 is far above ReachesProps, so this check can also damage props.
    /// </summary>
    public void doExtraPlayerMeleeCheck() => doPlayerMeleeInternal(10000, true);

    public void doPlayerMeleeInternal(int i, bool bApplyForce)
    {
        // isAlive also requires pmove, so the code after this line can use it without a check.
        if (!isAlive() || !mainCamera) return;
        var ray = mainCamera.ViewRay(halves);
        if (Physics.Ray(ray, out var hit, melee_maxDist, Weapon.laserHitMaskNoPlayer)) onMeleeHit(i, bApplyForce, hit, ray.Direction);
    }

    /// <summary>A swing hits once: sound, mark and splinters, a push, and harm to whoever or whatever it is.</summary>
    void onMeleeHit(int i, bool bApplyForce, in Hit hit, Vector3 way)
    {
        if (melee_bDidHitEffectDuringSwing) return;
        // Set on a hit only: a ray that misses leaves the swing open for a later check.
        melee_bDidHitEffectDuringSwing = true;
        var target = hit.Object.GetAbove<AITargetBase>();
        // The struck object's own answer goes first; a wheel above it is asked only when it has
        // none.
        var answers = hit.Object.Get<PlayerMeleeTarget>() ?? hit.Object.GetAbove<CarWheel>();
        var matter = matterOfBlow(hit, answers, target);
        playBlow(matter);
        NoiseLevelControl.onPlayerMeleeHitObjectSafe(matter);
        if (DecalManager.Singleton) DecalManager.Singleton.applyDecal(hit, matter);
        // The force acts at the point of the hit, so a blow off the centre of mass also turns the
        // body.
        if (bApplyForce && hit.Body)
            hit.Body.AddForceAt(curAtkType == AttackType.Melee_LeftToRight ? mainCamera.Object.Right * -3000 : way * 1000, hit.Point);
        var vehicle = hit.Object.GetAbove<BaseVehicle>();
        if (vehicle) vehicle.onGenericPlayerMeleeHit(hit, pmove, wpn);
        if (Exists(answers)) answers.onPlayerMeleeHit(pmove, wpn, hit);
        showBlow(matter, hit);

        int damage = Settings.isDifficultyEasy() ? DamageEasy : Damage;
        // During the pause a new swing still sounds, marks and pushes, but does the target no harm
        // and leaves the statistic alone.
        if (target && target.timeUntilNextPlayerMeleeDmg <= 0)
        {
            target.onBulletHit(pmove, hit.Object, null, damage);
            pmove.stat_meleeHitsGiven++;
            target.timeUntilNextPlayerMeleeDmg = MeleePause;
        }
        var prop = hit.Object.Get<DestroyableBase>();
        // Swing number 19 spares a prop and 20 damages it. Only a prop on the struck object itself
        // counts, and MeleePause does not hold this damage back.
        if (i >= ReachesProps && prop) prop.applyDamage(damage, getWeaponItemType(), DamageType.Melee);
    }

    MatterType matterOfBlow(in Hit hit, PlayerMeleeTarget answers, AITargetBase target)
    {
        // The answering object's matter wins over the surface, which is asked only when that gives
        // Default.
        var matter = Exists(answers) ? answers.getMeleeMatter(currentItemType) : MatterType.Default;
        if (matter == MatterType.Default) matter = matterOfSurface(hit);
        Log.Info($"chosen matter for hit: {matter}");
        // Soap in hand overrides everything, even a living target. Otherwise a target turns Metal,
        // say, into Flesh, while CuttingWire stays as it is.
        if (currentItemType == ItemType.Soap) return MatterType.Soap;
        return target && matter != MatterType.CuttingWire ? MatterType.Flesh : matter;
    }

    static MatterType matterOfSurface(in Hit hit)
    {
        // Three sources in turn, each used only while the matter is still Default: the mesh, the
        // collider, then the prop's hint.
        var matter = RayMeshFast.getMatterTypeForRaycastHit(hit);
        if (matter != MatterType.Default) return matter;
        Log.Info("chosen matter for mat was default, rechoosing from collider");
        matter = MatterHelper.determineType(hit);
        var prop = hit.Object.Get<DestroyableBase>();
        return matter == MatterType.Default && prop ? prop.matterTypeHint : matter;
    }

    static void playBlow(MatterType matter)
    {
        switch (matter)
        {
            case MatterType.Metal: PlayerAudio.playAxeImpactMetalSafe(); break;
            case MatterType.Wood: PlayerAudio.playAxeImpactWoodSafe(); break;
            case MatterType.Glass: PlayerAudio.playGlassHitSafe(); break;
            case MatterType.Flesh: PlayerAudio.playFleshHitSafe(); break;
            case MatterType.Soap: PlayerAudio.playSoapHitSafe(); break;
            case MatterType.CuttingWire: PlayerAudio.playCuttingWireSoundSafe(); break;
            case MatterType.Water: PlayerAudio.playWaterSplashSoundSafe(); break;
            // Fire is silent here, yet showBlow still gives it the default impact.
            case MatterType.Fire: break;
            default: PlayerAudio.playGroundImpactSafe(); break;
        }
    }

    static void showBlow(MatterType matter, in Hit hit)
    {
        switch (matter)
        {
            case MatterType.Metal: AssetRef_BulletImpact.instantiateMetalOrWood(hit); break;
            case MatterType.Wood: AssetRef_BulletImpact.instantiateWoodOrMetal(hit); break;
            case MatterType.Glass: AssetRef_BulletImpact.instantiateGlass(hit); break;
            case MatterType.Soap: break;
            // Flesh, Water and CuttingWire have sounds of their own but share this impact; Soap
            // shows none.
            default: AssetRef_BulletImpact.instantiateDefault(hit); break;
        }
    }
}
