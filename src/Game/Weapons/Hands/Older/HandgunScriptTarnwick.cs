/*
 * Handles the shots and slide of a pistol view model, driven by the base class. In each unpaused
 * frame OnFrame sets outOfAmmo from the clip, calls updateFire, and only then looks at reloading,
 * which arrives at reloadOnRequest. An empty clip raises the slide's animator flag, and a timed
 * routine started by the reload lowers it.
 */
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
        // outOfAmmo was worked out before this call, so the last shot moves the slide in the next
        // frame at the earliest.
        if (outOfAmmo) anim.SetBool(SlideIsBack, true);
        anim.SetLayerWeight(SlideLayer, outOfAmmo ? 1 : 0);
        if (!pressed || !isReadyToFire) return;
        currentAmmo--;
        anim.Play(isAiming ? AimFire : Fire);
        play(shootAudioSource, SoundClips.shootSound);
        showShot();
        var bullet = Templates.bulletTemplate;
        int damage = bullet && bullet.Get<BulletScript>() is var script && script ? script.damage : 0;
        WeaponShared.spawnProjectile(Spawnpoints.bulletSpawnPoint, bullet, pmove, bulletForce, damage);
        ejectCasing();
    }

    protected override void reloadOnRequest()
    {
        Reload();
        if (!hasStartedSliderBack) Run(HandgunSliderBackDelay());
    }

    void showShot()
    {
        emitFlame();
        MuzzleFlashLight();
        // Aiming with randomMuzzleflash on, a draw of 1 adds a second flame and 1 to 5 sparks,
        // where enabled; other draws leave one flame.
        if (!isAiming || !randomMuzzleflash) emitFlame();
        if (!isAiming || hasDrawnFlash) emitSparks(1, 6);
        if (isAiming && hasDrawnFlash) flash();
    }

    IEnumerator<Wait> HandgunSliderBackDelay()
    {
        hasStartedSliderBack = true;
        yield return Wait.Seconds(sliderBackTimer);
        anim.SetBool(SlideIsBack, false);
        anim.SetLayerWeight(SlideLayer, 0);
        hasStartedSliderBack = false;
    }
}
