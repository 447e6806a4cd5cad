/*
 * Gives the whole game static access to single sounds placed in a scene. Each sound is an empty
 * class that names itself as the type argument of AudioRef, which gives it a Singleton and a clip
 * of its own. Callers either fetch the clip or have it played through an audio source they already
 * own.
 */
namespace Pellan.Game;

/// <summary>A sound that the whole game can ask for, placed in a scene. Absent until that scene is open.</summary>
public abstract class AudioRef<T> : Published<T> where T : AudioRef<T>
{
    public SoundClip clip;

    /// <summary>
    /// Null has two causes that a caller cannot tell apart: no component is present, or its clip is
    /// unset.
    /// </summary>
    public static SoundClip getClipSafe() => Singleton ? Singleton.clip : null;

    /// <summary>Plays the sound through the audio source beside the component.</summary>
    public static void playSafeWith(Component near)
    {
        // A missing component, or one without an AudioSource on its object, means silence and no
        // error.
        var source = near ? near.Get<AudioSource>() : null;
        if (source) source.PlayOnce(getClipSafe());
    }
}

/// <summary>
/// A further sound needs only such a line and a component with its clip in a scene.
/// </summary>
public class AudioRef_AxeImpactMetal : AudioRef<AudioRef_AxeImpactMetal>;
public class AudioRef_AxeImpactWood : AudioRef<AudioRef_AxeImpactWood>;
public class AudioRef_BathroomFlush : AudioRef<AudioRef_BathroomFlush>;
public class AudioRef_BonusSound : AudioRef<AudioRef_BonusSound>;
public class AudioRef_CarHitCar : AudioRef<AudioRef_CarHitCar>;
public class AudioRef_CuttingPliersCut : AudioRef<AudioRef_CuttingPliersCut>;
public class AudioRef_DoorLocked : AudioRef<AudioRef_DoorLocked>;
public class AudioRef_DoorOpen : AudioRef<AudioRef_DoorOpen>;
public class AudioRef_ExplosionSimple : AudioRef<AudioRef_ExplosionSimple>;
public class AudioRef_FleshHit : AudioRef<AudioRef_FleshHit>;
public class AudioRef_GlassBreak : AudioRef<AudioRef_GlassBreak>;
public class AudioRef_GlassHit : AudioRef<AudioRef_GlassHit>;
public class AudioRef_GroundHit : AudioRef<AudioRef_GroundHit>;
public class AudioRef_KnockTrafficLamp : AudioRef<AudioRef_KnockTrafficLamp>;
public class AudioRef_SirenPolice : AudioRef<AudioRef_SirenPolice>;
public class AudioRef_SoapHit : AudioRef<AudioRef_SoapHit>;
public class AudioRef_SpiderBit : AudioRef<AudioRef_SpiderBit>;
public class AudioRef_StonesBreak : AudioRef<AudioRef_StonesBreak>;
public class AudioRef_SwingSound : AudioRef<AudioRef_SwingSound>;
public class AudioRef_Ticking : AudioRef<AudioRef_Ticking>;
public class AudioRef_TireExplode : AudioRef<AudioRef_TireExplode>;
public class AudioRef_WaterSplash : AudioRef<AudioRef_WaterSplash>;
