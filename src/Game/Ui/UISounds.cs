namespace Pellan.Game;

/// <summary>What the interface sounds like when somebody uses it.</summary>
public class UISounds : Published<UISounds>
{
    public SoundClip click, hover, reward;

    public override void OnEnable()
    {
        Widget.Used += PlayUse;
        Widget.Hovered += PlayHover;
    }

    public override void OnDisable()
    {
        Widget.Used -= PlayUse;
        Widget.Hovered -= PlayHover;
    }

    /// <summary>Coins have come in.</summary>
    public static void playRewardSafe()
    {
        if (Singleton) Singleton.Play(Singleton.reward);
    }

    void PlayUse(Widget widget)
    {
        var own = widget.Get<UISound>();
        Play(own ? own.clip : click);
    }

    void PlayHover(Widget widget) => Play(hover);
    void Play(SoundClip clip) => Get<AudioSource>().PlayOnce(clip);
}
