/*
 * Plays a clip on a new object that has its own source and is destroyed after a set time, so the
 * sound does not depend on whatever caused it. TempSoundObjects waits a fixed time, AudioRefHelper
 * the length of the clip.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Sounds at a place where nothing is left to carry them.</summary>
public static class TempSoundObjects
{
    const float Life = 10;

    public static void playSoundOnceSafe(SceneObject where, SoundClip ac)
    {
        var o = make("tempAudioSnd", where.Position, ac, Life);
        // Without a clip make returns null, and there is nothing to turn or scale.
        if (!o) return;
        o.Rotation = where.Rotation;
        o.LocalScale = where.LocalScale;
    }

    public static void playSoundOnceSafe(Vector3 position, SoundClip ac) => make("tempAudioSnd", position, ac, Life);

    internal static SceneObject make(string name, Vector3 position, SoundClip clip, float life)
    {
        if (!clip) return null;
        var o = new SceneObject(name) { Position = position };
        var source = o.Add<AudioSource>();
        source.Clip = clip;
        source.Play();
        Destroy(o, life);
        return o;
    }
}

public static class AudioRefHelper
{
    public static void createSoundObjectAt(Vector3 position, SoundClip audioClip)
    {
        // The clip is checked here as well because its length is read before make can test it.
        if (audioClip) TempSoundObjects.make("AudioSoundSourceTemp", position, audioClip, audioClip.Length);
    }
}
