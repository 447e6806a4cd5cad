namespace Pellan.Game;

/// <summary>Plays one of several sounds when it comes into being, each time a little higher or lower.</summary>
[Needs<AudioSource>]
public class RandomSound : Component
{
    const float PitchVariation = 0.05f;

    public List<SoundClip> clips = [];

    public override void OnCreate()
    {
        var source = Get<AudioSource>();
        source.Pitch = 1 + Rng.Range(-PitchVariation, PitchVariation);
        source.PlayOnce(Rng.Pick(clips));
    }
}
