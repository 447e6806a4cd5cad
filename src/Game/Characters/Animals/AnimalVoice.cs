namespace Pellan.Game;

/// <summary>What an animal says: something quiet now and then, and a cry when it is hit. Its animator asks for the rest.</summary>
[Needs<AnimalAI>]
public class AnimalVoice : Component
{
    const float ShortestPause = 5, LongestPause = 12;           // seconds

    /// <summary>Says one thing at a time.</summary>
    public AudioSource throat;
    /// <summary>While nothing happens.</summary>
    public SoundClip murmur;
    /// <summary>In the state Sound.</summary>
    public SoundClip call;
    /// <summary>With a blow.</summary>
    public SoundClip threat;
    /// <summary>When it is hit.</summary>
    public SoundClip cry;

    AnimalAI animal;
    float untilMurmur;
    int health;

    public override void OnFirstFrame()
    {
        animal = Get<AnimalAI>();
        (health, untilMurmur) = (animal.health, Rng.Range(1, LongestPause));
    }

    public override void OnFrame()
    {
        if (PauseState.bPaused) return;
        if (animal.health < health) say(cry);
        else if (animal.bIsAlive && (untilMurmur -= Time.Delta) < 0) say(murmur);
        health = animal.health;
    }

    [Operation] public void sayCall() => say(call);
    [Operation] public void sayThreat() => say(threat);

    void say(SoundClip clip)
    {
        if (!clip) return;
        (throat.Clip, throat.Pitch) = (clip, Rng.Range(0.92f, 1.08f));
        throat.Play();
        untilMurmur = Rng.Range(ShortestPause, LongestPause);
    }
}
