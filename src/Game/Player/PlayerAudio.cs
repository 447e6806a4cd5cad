namespace Pellan.Game;

/// <summary>The sounds that the player makes or hears at his own ears.</summary>
public class PlayerAudio : Published<PlayerAudio>
{
    public SoundClip sndItemPickup, sndWeaponPickup, sndHealthPickup, sndCoinPickup, sndLanding;
    public List<SoundClip> sndFootstep_default = [];
    [NotStored] public AudioSource sndSrc;

    public override void OnCreate()
    {
        base.OnCreate();
        sndSrc = Get<AudioSource>();
    }

    public void playIfNotNull(SoundClip clip)
    {
        if (clip) sndSrc.PlayOnce(clip);
    }

    public static void playItemPickupSafe() { if (Singleton) Singleton.playIfNotNull(Singleton.sndItemPickup); }
    public static void playWeaponPickupSafe() { if (Singleton) Singleton.playIfNotNull(Singleton.sndWeaponPickup); }
    public static void playHealthPickupSafe() { if (Singleton) Singleton.playIfNotNull(Singleton.sndHealthPickup); }
    public static void playCoinPickupSafe() { if (Singleton) Singleton.playIfNotNull(Singleton.sndCoinPickup); }
    public static void playLandingSoundSafe() { if (Singleton) Singleton.playIfNotNull(Singleton.sndLanding); }

    public static void playRandomFootstepSafe()
    {
        if (Singleton && Singleton.sndFootstep_default is { Count: > 0 } steps) Singleton.playIfNotNull(steps[Rng.Range(0, steps.Count)]);
    }

    public static void playBonusSoundSafe() => PlaySafe(AudioRef_BonusSound.getClipSafe());
    public static void playOpenDoorSoundSafe() => PlaySafe(AudioRef_DoorOpen.getClipSafe());
    public static void playLockedDoorSoundSafe() => PlaySafe(AudioRef_DoorLocked.getClipSafe());
    public static void playGlassBreakSafe() => PlaySafe(AudioRef_GlassBreak.getClipSafe());
    public static void playGlassHitSafe() => PlaySafe(AudioRef_GlassHit.getClipSafe());
    public static void playFleshHitSafe() => PlaySafe(AudioRef_FleshHit.getClipSafe());
    public static void playStonesBreakSafe() => PlaySafe(AudioRef_StonesBreak.getClipSafe());
    public static void playAxeImpactWoodSafe() => PlaySafe(AudioRef_AxeImpactWood.getClipSafe());
    public static void playAxeImpactMetalSafe() => PlaySafe(AudioRef_AxeImpactMetal.getClipSafe());
    public static void playGroundImpactSafe() => PlaySafe(AudioRef_GroundHit.getClipSafe());
    public static void playSoapHitSafe() => PlaySafe(AudioRef_SoapHit.getClipSafe());
    public static void playSwingSafe() => PlaySafe(AudioRef_SwingSound.getClipSafe());
    public static void playWaterSplashSoundSafe() => PlaySafe(AudioRef_WaterSplash.getClipSafe());

    public static void playCuttingWireSoundSafe() => PlaySafe(AudioRef_CuttingPliersCut.getClipSafe());
    public static void playBathroomFlushSoundSafe() => PlaySafe(AudioRef_BathroomFlush.getClipSafe());

    static void PlaySafe(SoundClip clip)
    {
        if (Singleton) Singleton.playIfNotNull(clip);
    }
}
