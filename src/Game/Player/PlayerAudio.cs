/*
 * Plays one-shot sounds through the AudioSource on the player's own object. Pickup, landing and
 * footstep clips are fields of this component, while the bonus sound and the world sounds, such as
 * doors and impacts, come from AudioRef classes. Every path ends in playIfNotNull, which skips a
 * missing clip. The static methods are for callers that cannot know whether a player exists, and
 * are silent without a Singleton.
 */
namespace Pellan.Game;

/// <summary>The sounds that the player makes or hears at his own ears.</summary>
[Needs<AudioSource>]
public class PlayerAudio : Published<PlayerAudio>
{
    public SoundClip sndItemPickup;
    public SoundClip sndWeaponPickup;
    public SoundClip sndHealthPickup;
    public SoundClip sndCoinPickup;
    public SoundClip sndLanding;
    /// <summary>
    /// One of these is picked at random for each step, so a sound added here is heard without
    /// further code.
    /// </summary>
    public List<SoundClip> sndFootstep_default = [];
    /// <summary>
    /// Fetched in OnCreate, so nothing may be played through this object before that has run.
    /// </summary>
    [NotStored] public AudioSource sndSrc;

    public override void OnCreate()
    {
        base.OnCreate();
        sndSrc = Get<AudioSource>();
    }

    public void playIfNotNull(SoundClip clip)
    {
        // A clip left unset means silence, not an error, so each sound is optional.
        if (clip) sndSrc.PlayOnce(clip);
    }

    public void playItemPickup() => playIfNotNull(sndItemPickup);
    public void playWeaponPickup() => playIfNotNull(sndWeaponPickup);
    public void playHealthPickup() => playIfNotNull(sndHealthPickup);
    public void playCoinPickup() => playIfNotNull(sndCoinPickup);
    public void playLandingSound() => playIfNotNull(sndLanding);
    /// <summary>
    /// Unlike its neighbours, this clip is looked up at each call and is not a field of the
    /// component.
    /// </summary>
    public void playBonusSound() => playIfNotNull(AudioRef_BonusSound.getClipSafe());
    public void playRandomFootstep() => playIfNotNull(Rng.Pick(sndFootstep_default));

    public static void playItemPickupSafe() { if (Singleton) Singleton.playItemPickup(); }
    public static void playWeaponPickupSafe() { if (Singleton) Singleton.playWeaponPickup(); }
    public static void playHealthPickupSafe() { if (Singleton) Singleton.playHealthPickup(); }
    public static void playCoinPickupSafe() { if (Singleton) Singleton.playCoinPickup(); }
    public static void playLandingSoundSafe() { if (Singleton) Singleton.playLandingSound(); }
    public static void playBonusSoundSafe() { if (Singleton) Singleton.playBonusSound(); }
    public static void playRandomFootstepSafe() { if (Singleton) Singleton.playRandomFootstep(); }

    /// <summary>
    /// From here on the clip is an argument, so it is looked up even when there is no player, and
    /// play then drops it. These sounds have no position of their own: a distant door is heard as
    /// if it were beside him.
    /// </summary>
    public static void playOpenDoorSoundSafe() => play(AudioRef_DoorOpen.getClipSafe());
    public static void playLockedDoorSoundSafe() => play(AudioRef_DoorLocked.getClipSafe());
    public static void playGlassBreakSafe() => play(AudioRef_GlassBreak.getClipSafe());
    public static void playGlassHitSafe() => play(AudioRef_GlassHit.getClipSafe());
    public static void playFleshHitSafe() => play(AudioRef_FleshHit.getClipSafe());
    public static void playStonesBreakSafe() => play(AudioRef_StonesBreak.getClipSafe());
    public static void playAxeImpactWoodSafe() => play(AudioRef_AxeImpactWood.getClipSafe());
    public static void playAxeImpactMetalSafe() => play(AudioRef_AxeImpactMetal.getClipSafe());
    public static void playGroundImpactSafe() => play(AudioRef_GroundHit.getClipSafe());
    public static void playSoapHitSafe() => play(AudioRef_SoapHit.getClipSafe());
    public static void playSwingSafe() => play(AudioRef_SwingSound.getClipSafe());
    public static void playWaterSplashSoundSafe() => play(AudioRef_WaterSplash.getClipSafe());
    public static void playCuttingWireSoundSafe() => play(AudioRef_CuttingPliersCut.getClipSafe());
    public static void playBathroomFlushSoundSafe() => play(AudioRef_BathroomFlush.getClipSafe());

    /// <summary>At his ears. Nothing without him, or without a clip.</summary>
    public static void play(SoundClip clip)
    {
        if (Singleton) Singleton.playIfNotNull(clip);
    }
}
