namespace Pellan.Game;

/// <summary>The older pistol: one shot for each press, and a slide that stays back when it is empty.</summary>
public class HandgunScriptTarnwick : OlderGunViewModel
{
    const string SlideIsBack = "Out Of Ammo Slider";
    const int SlideLayer = 1;

    /// <summary>Metres a second.</summary>
    public float bulletForce = 400;
    /// <summary>Seconds into a reload, when the slide is let go.</summary>
    public float sliderBackTimer = 1.58f;

    bool hasStartedSliderBack;

    protected override void updateFire(bool pressed)
    {
        if (outOfAmmo) anim.SetBool(SlideIsBack, true);
        anim.SetLayerWeight(SlideLayer, outOfAmmo ? 1 : 0);
        if (!pressed || !isReadyToFire) return;
        currentAmmo--;
        anim.Play(isAiming ? AimFire : Fire);
        play(shootAudioSource, SoundClips.shootSound);
        showShot();
        var bullet = Templates.bulletTemplate ? Templates.bulletTemplate.Get<BulletScript>() : null;
        WeaponShared.spawnProjectile(Spawnpoints.bulletSpawnPoint, Templates.bulletTemplate, pmove, bulletForce, bullet ? bullet.damage : 0);
        ejectCasing();
    }

    protected override void reloadOnRequest()
    {
        Reload();
        if (hasStartedSliderBack) return;
        hasStartedSliderBack = true;
        After(sliderBackTimer, releaseSlide);
    }

    void showShot()
    {
        emitFlame();
        MuzzleFlashLight();
        if (!isAiming || !randomMuzzleflash) emitFlame();
        if (!isAiming || hasDrawnFlash) emitSparks(1, 6);
        if (isAiming && hasDrawnFlash) flash();
    }

    void releaseSlide()
    {
        anim.SetBool(SlideIsBack, false);
        anim.SetLayerWeight(SlideLayer, 0);
        hasStartedSliderBack = false;
    }
}
