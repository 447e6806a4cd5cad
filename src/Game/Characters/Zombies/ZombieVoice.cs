namespace Pellan.Game;

/// <summary>Zombies and their like are heard before they are seen: they groan as they come, and snarl when they strike.</summary>
[Needs<VxThirdPersonAI>]
public class ZombieVoice : Component
{
    const float ShortestPause = 0.8f, LongestPause = 4;         // seconds between two groans

    /// <summary>His throat, which says one thing at a time.</summary>
    public AudioSource throat;
    /// <summary>While he walks or waits.</summary>
    public List<SoundClip> groans = [];
    /// <summary>With a blow.</summary>
    public List<SoundClip> snarls = [];

    VxThirdPersonAI zombie;
    float untilGroan;
    bool struck;

    public override void OnFirstFrame() => (zombie, throat.Pitch) = (Get<VxThirdPersonAI>(), Rng.Range(0.88f, 1.1f));

    public override void OnFrame()
    {
        if (!zombie.bIsAlive) throat.Stop();
        if (!zombie.bIsAlive || PauseState.bPaused || zombie.getTopBeh() is VxBehaviourFakeStatue) return;
        bool strikes = zombie.myEnemy && (zombie.bPlayingOnce || zombie.bPlayFullBody);
        if (strikes && !struck) say(snarls);
        else if ((untilGroan -= Time.Delta) < 0) say(groans);
        struck = strikes;
    }

    void say(List<SoundClip> oneOf)
    {
        if (oneOf.Count == 0) return;
        throat.Clip = Rng.Pick(oneOf);
        throat.Play();
        untilGroan = throat.Clip.Length + Rng.Range(ShortestPause, LongestPause);
    }
}
