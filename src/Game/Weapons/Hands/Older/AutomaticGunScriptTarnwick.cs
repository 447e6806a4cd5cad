namespace Pellan.Game;

/// <summary>The older rifle. It fires while the trigger is held and can show other guns in its place, the laser too.</summary>
public class AutomaticGunScriptTarnwick : OlderGunViewModel
{
    const float BulletSpeed = 400, ReloadsItselfAfter = 1;
    const int Damage = 15;

    public int minSparkEmission = 1;
    /// <summary>One more than the most.</summary>
    public int maxSparkEmission = 7;

    float lastFired = float.NegativeInfinity;

    /// <summary>Shots a second.</summary>
    public float fireRate => currentItemType == ItemType.WP_SciFiBluePlasmaGun ? 1 : 11.5f;

    public bool isAimDownSightDisabled() => currentWeaponOverride && !currentWeaponOverride.bSupportAimDownSight;

    protected override void updateAim()
    {
        base.updateAim();
        if (!isAiming) soundHasPlayed = false;
        if (isAimDownSightDisabled()) anim.SetBool("Aim", false);
    }

    protected override void updateFire(bool pressed)
    {
        var other = currentWeaponOverride;
        bool fires = PlayerInputListener.bFireHeld && isReadyToFire;
        if (other && other.hasContinousFire())
        {
            if (fires) other.runLaserAttack(pressed);
            else other.hideLaserAttack();
        }
        else if (fires && Time.Now - lastFired > 1 / fireRate) shoot(other);
    }

    protected override void updateReload(bool pressed)
    {
        if (currentWeaponOverride && currentWeaponOverride.bAutoReload && currentAmmo == 0 && timeWithEmptyClip > ReloadsItselfAfter)
        {
            PlayerInputListener.bReloadOnceFlag = false;
            Reload();
        }
        base.updateReload(pressed);
    }

    /// <param name="other">The gun that is shown in place of the own, if any. Its projectile flies a tenth as fast as elsewhere.</param>
    void shoot(Weapon other)
    {
        lastFired = Time.Now;
        currentAmmo--;
        anim.Play(isAiming ? AimFire : Fire);
        play(shootAudioSource, other ? other.shootSound : SoundClips.shootSound);
        showShot();
        var (projectile, speed) = other ? (other.projectile, other.projectileForce) : (Templates.bulletTemplate, BulletSpeed);
        WeaponShared.spawnProjectile(getBulletSpawnPoint(), projectile, pmove, speed, Damage);
        ejectCasing();
    }

    void showShot()
    {
        if (hasDrawnFlash) emitSparks(minSparkEmission, maxSparkEmission);
        else if (randomMuzzleflash) return;
        if (isAiming && !randomMuzzleflash) emitFlame();
        else flash();
    }
}
