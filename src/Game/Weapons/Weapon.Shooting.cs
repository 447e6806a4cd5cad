using System.Numerics;

namespace Pellan.Game;

// Shots, and what is seen and heard of them.
public partial class Weapon
{
    const float BarrelScale = 1.25f;                // of the muzzle effects, whatever the weapon hangs on
    const float CasingScale = 1.5f;
    const float PitchVariation = 0.05f;
    const float BoltAfter = 0.45f;                  // seconds

    float flashLeft;

    /// <summary>A shot from the muzzle: characters shoot like this.</summary>
    public void doShot()
    {
        if (!tagBarrel)
        {
            Log.Error($"Weapon has null tag barrel, check {Object.Name}");
            return;
        }
        rescaleBarrel();
        if (owner) owner.onWeaponFired(this);
        WeaponShared.spawnProjectile(tagBarrel, projectile, owner, getThisShotForce(), damage);
        doShotEffect();
        setShotDelay();
        curClipSize--;
    }

    /// <summary>A shot along the middle of the player's view, which he sees come from where his muzzle seems to be.</summary>
    public void doShotAlongRay(Ray ray, Vector3? seenMuzzle = null)
    {
        if (!tagBarrel) return;
        rescaleBarrel();
        if (owner) owner.onWeaponFired(this);
        var shot = WeaponShared.spawnProjectile(ray, projectile, owner, getThisShotForce(), damage);
        if (shot && seenMuzzle is { } muzzle && shot.GetBelow<Tracer>(inactive: false) is var tracer && tracer) tracer.comeFrom(muzzle);
        doShotEffect();
        setShotDelay();
        curClipSize--;
    }

    /// <summary>A character wants to fire, asked anew in every frame.</summary>
    public void onFireHeld_thirdPerson()
    {
        timeSinceFireHeldAttempt = 0;
        if (!hasContinousFire() && delayTilNextShot <= 0 && curClipSize > 0) doShot();
    }

    public void playSoundReloadDetachClip() => playOnce(soundReloadDetachClip);
    public void playSoundReloadAttachClip() => playOnce(soundReloadAttachClip);
    public void playSoundRaise() => playOnce(soundRaise);
    public void playSoundEmptyClip() => playOnce(soundEmptyClip);

    public void setAndStartLoopSound(SoundClip clip)
    {
        (shootAudioSource.Clip, shootAudioSource.Loop) = (clip, true);
        shootAudioSource.Play();
    }

    void playSoundBolt() => playOnce(soundBolt);

    void playOnce(SoundClip clip)
    {
        if (shootAudioSource) shootAudioSource.PlayOnce(clip);
    }

    void rescaleBarrel() => tagBarrel.LocalScale *= BarrelScale / tagBarrel.WorldScale.X;

    void doShotEffect()
    {
        if (casingTemplate && tagEjectCasing)
        {
            var casing = casingTemplate.Clone(tagEjectCasing.Position, tagEjectCasing.Rotation);
            casing.LocalScale = new(CasingScale);
            casing.SetActive(true);
        }
        if (muzzleParticles) muzzleParticles.Emit(1);
        if (sparkParticles) sparkParticles.Emit(Rng.Range(1, 6));
        if (smokeParticles) smokeParticles.Emit(2);
        if (muzzleflashLight)
        {
            muzzleflashLight.Enabled = true;
            flashLeft = lightDuration;
        }
        if (!shootAudioSource) return;
        shootAudioSource.Pitch = 1 + Rng.Range(-PitchVariation, PitchVariation);
        shootAudioSource.PlayOnce(shootSound);      // the end of the shot before sounds on
        if (soundBolt) After(BoltAfter, playSoundBolt);
    }

    void fadeFlash()
    {
        if (flashLeft <= 0) return;
        flashLeft -= Time.Delta;
        if (flashLeft <= 0) muzzleflashLight.Enabled = false;
    }
}
