namespace Pellan.Game;

/// <summary>
/// What the two older view models share. Each is one gun with arms of its own, moved by an animator, with a knife and a grenade
/// for the left hand. They only serve a player who has no animated hands: the scene Test_OlderGuns makes him one.
/// </summary>
public abstract class OlderGunViewModel : GunTarnwickBase
{
    protected const string Fire = "Fire", AimFire = "Aim Fire";

    const string ReloadEmpty = "Reload Out Of Ammo", ReloadRest = "Reload Ammo Left", Inspect = "Inspect";
    const float KnifeReach = 2.2f;                          // metres
    const float KnifeLands = 1.1f, PressReloadsAfter = 0.15f;           // seconds

    public class GunSounds
    {
        public SoundClip shootSound;
        public SoundClip reloadSoundOutOfAmmo;
        public SoundClip reloadSoundAmmoLeft;
        public SoundClip aimSound;
    }

    public class GunTemplates
    {
        public SceneObject bulletTemplate;
        public SceneObject casingTemplate;
        public SceneObject grenadeTemplate;
    }

    public Animator anim;
    public GunTemplates Templates = new();
    public GunSounds SoundClips = new();
    /// <summary>Plays all but the shots.</summary>
    public AudioSource mainAudioSource;
    public AudioSource shootAudioSource;

    /// <summary>Pulling the trigger of an empty gun reloads it.</summary>
    public bool autoReload;
    /// <summary>The round on top of the magazine.</summary>
    public Renderer bulletInMagRenderer;
    /// <summary>Seconds into the reload of an empty gun, when the hand has a full magazine.</summary>
    public float showBulletInMagDelay = 0.6f;
    /// <summary>Seconds into a throw.</summary>
    public float grenadeSpawnDelay = 0.35f;

    /// <summary>Flash and sparks come only when a draw gives 1.</summary>
    public bool randomMuzzleflash;
    /// <summary>The least of that draw.</summary>
    public int minRandomValue = 1;
    /// <summary>One more than its most.</summary>
    public int maxRandomValue = 5;
    public bool enableMuzzleflash = true;
    public bool enableSparks = true;
    public ParticleSystem muzzleParticles;
    public ParticleSystem sparkParticles;
    public Light muzzleflashLight;
    /// <summary>Seconds that the flash lights.</summary>
    public float lightDuration = 0.02f;

    [NotStored] public bool holstered, isRunning, isReloading, isInspecting, outOfAmmo;

    /// <summary>That of aiming.</summary>
    protected bool soundHasPlayed;
    protected float timeWithEmptyClip;

    int randomMuzzleflashValue;

    protected bool hasDrawnFlash => randomMuzzleflash && randomMuzzleflashValue == 1;
    protected bool isReadyToFire => isAlive() && !PlayerInputListener.bSprintHeld && !outOfAmmo && !isReloading && !isInspecting;

    public override void OnCreate()
    {
        Object.SetLayer(Layers.Number("Viewmodel"), true);
        currentAmmo = ammo;
        if (muzzleflashLight) muzzleflashLight.Enabled = false;
    }

    public override void OnEnable() => holstered = false;

    public override void OnFirstFrame()
    {
        refreshWeaponGUI();
        shootAudioSource.Clip = SoundClips.shootSound;
    }

    public override void OnFrame()
    {
        if (PauseState.bPaused || !pmove) return;
        pmove.denyInputsIfPlayerIsDead();
        bool pressed = PlayerInputListener.bFireOnceFlag;
        PlayerInputListener.bFireOnceFlag = false;
        updateAim();
        if (randomMuzzleflash) randomMuzzleflashValue = Rng.Range(minRandomValue, maxRandomValue);
        refreshWeaponGUI();
        AnimationCheck();
        checkForOldStyleKnifeAttack();
        checkForGrenade();
        outOfAmmo = currentAmmo == 0;
        updateFire(pressed);
        if (Input.Down("T")) anim.SetTrigger(Inspect);
        anim.SetBool("Holster", holstered || !isAlive());
        updateReload(pressed);
        updateGait();
        timeWithEmptyClip = currentAmmo == 0 ? timeWithEmptyClip + Time.Delta : 0;
    }

    public void AnimationCheck()
    {
        var state = anim.Current(0);
        (isReloading, isInspecting) = (state.Is(ReloadEmpty) || state.Is(ReloadRest), state.Is(Inspect));
    }

    public void checkForOldStyleKnifeAttack()
    {
        (melee_bDidHitEffectDuringSwing, melee_maxDist) = (false, KnifeReach);
        stabIfAsked(ref PlayerInputListener.bKnifeAttack0Flag, "Knife Attack 1");
        stabIfAsked(ref PlayerInputListener.bKnifeAttack1Flag, "Knife Attack 2");
    }

    /// <summary>The clip is full at once. The gun only waits for the hands to finish.</summary>
    public void Reload()
    {
        if (!canReload()) return;
        anim.Play(outOfAmmo ? ReloadEmpty : ReloadRest);
        play(mainAudioSource, outOfAmmo ? SoundClips.reloadSoundOutOfAmmo : SoundClips.reloadSoundAmmoLeft);
        if (bulletInMagRenderer)
        {
            bulletInMagRenderer.Enabled = !outOfAmmo;
            if (outOfAmmo) After(showBulletInMagDelay, ShowBulletInMag);
        }
        reloadFillClip();
        outOfAmmo = false;
    }

    /// <param name="pressed">The trigger was pulled in this frame.</param>
    protected abstract void updateFire(bool pressed);

    protected virtual void updateAim()
    {
        isAiming = PlayerInputListener.Singleton && PlayerInputListener.bAim && !isReloading && !isRunning && !isInspecting;
        anim.SetBool("Aim", isAiming);
        if (!isAiming || soundHasPlayed) return;
        play(mainAudioSource, SoundClips.aimSound);
        soundHasPlayed = true;
    }

    protected virtual void updateReload(bool pressed)
    {
        bool asked = isAlive() && PlayerInputListener.bReloadOnceFlag && !isReloading && !isInspecting;
        if (!asked && !(pressed && autoReload && outOfAmmo && timeWithEmptyClip > PressReloadsAfter)) return;
        PlayerInputListener.bReloadOnceFlag = false;
        if (currentAmmo != ammo) reloadOnRequest();
    }

    protected virtual void reloadOnRequest() => Reload();

    protected static void play(AudioSource source, SoundClip clip)
    {
        source.Clip = clip;
        source.Play();
    }

    protected void emitFlame()
    {
        if (muzzleParticles) muzzleParticles.Emit(1);
    }

    /// <summary>Flame and light together, where they are enabled.</summary>
    protected void flash()
    {
        if (!enableMuzzleflash) return;
        emitFlame();
        MuzzleFlashLight();
    }

    protected void emitSparks(int least, int below)
    {
        if (enableSparks && sparkParticles) sparkParticles.Emit(Rng.Range(least, below));
    }

    protected void MuzzleFlashLight()
    {
        if (!muzzleflashLight) return;
        muzzleflashLight.Enabled = true;
        After(lightDuration, putOutLight);
    }

    protected void ejectCasing() => spawn(Templates.casingTemplate, Spawnpoints.casingSpawnPoint);

    static SceneObject spawn(SceneObject template, SceneObject at)
    {
        if (!template || !at) return null;
        var made = template.Clone(at.Position, at.Rotation);
        made.SetActive(true);
        return made;
    }

    void putOutLight() => muzzleflashLight.Enabled = false;
    void ShowBulletInMag() => bulletInMagRenderer.Enabled = true;

    void stabIfAsked(ref bool asked, string state)
    {
        if (!asked || isInspecting) return;
        asked = false;
        anim.Play(state);
        After(KnifeLands, doExtraPlayerMeleeCheck);
    }

    /// <summary>The button has taken the grenade out of the inventory already.</summary>
    void checkForGrenade()
    {
        if (!PlayerInputListener.bGrenadeOnceFlag || isInspecting) return;
        PlayerInputListener.bGrenadeOnceFlag = false;
        anim.Play("GrenadeThrow");
        Run(GrenadeSpawnDelay());
    }

    IEnumerator<Wait> GrenadeSpawnDelay()
    {
        yield return Wait.Seconds(grenadeSpawnDelay);
        var grenade = spawn(Templates.grenadeTemplate, Spawnpoints.grenadeSpawnPoint);
        if (grenade) pmove.linkBulletToOwner(grenade);
    }

    void updateGait()
    {
        anim.SetBool("Walk", !isRunning && (Input.Held("W") || Input.Held("A") || Input.Held("S") || Input.Held("D")));
        anim.SetBool("Run", isRunning = PlayerInputListener.bSprintHeld);
    }
}
