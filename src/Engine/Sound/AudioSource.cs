namespace Pellan.Engine;

/// <summary>Plays sounds from where its object stands, or everywhere alike.</summary>
public sealed class AudioSource : Component
{
    Voice main;

    [Stored] public SoundClip Clip { get; set; }
    [Stored] public bool Loop { get; set; }
    [Stored] public float Volume { get; set; } = 1;
    /// <summary>1 as recorded, 2 an octave higher and twice as fast. Below 0 it plays backwards.</summary>
    [Stored] public float Pitch { get; set; } = 1;
    /// <summary>0 is heard everywhere alike, 1 comes from the object's place.</summary>
    [Stored] public float SpatialBlend { get; set; } = 1;
    /// <summary>Up to this distance the sound is at full strength.</summary>
    [Stored] public float NearDistance { get; set; } = 2;
    /// <summary>Starts by itself whenever the object is activated.</summary>
    [Stored] public bool PlayOnCreate { get; set; }

    public bool IsPlaying => main != null && Audio.IsPlaying(main);

    /// <summary>Also before its own creation call: others on the object may come first.</summary>
    bool CanSound => Enabled && Object.Active;

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Stop();
        if (Clip && CanSound) Audio.Start(main = new Voice { Source = this, Clip = Clip });
    }

    /// <summary>Plays a clip on top of whatever else sounds here.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1)
    {
        if (clip && CanSound) Audio.StartOnce(this, clip, volume);
    }

    public void Stop()
    {
        if (main != null) Audio.Stop(main);
        main = null;
    }

    public override void OnEnable()
    {
        if (PlayOnCreate && !IsPlaying) Play();
    }

    public override void OnDisable() => Audio.StopAll(this);
}
