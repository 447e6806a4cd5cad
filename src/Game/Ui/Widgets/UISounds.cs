/*
 * Plays sounds for widgets by listening to two events of the Widget type, which reach it from any
 * widget that raises them. Coins are announced by a direct call instead.
 */
namespace Pellan.Game;

/// <summary>What the interface sounds like when somebody uses it.</summary>
[Needs<AudioSource>]
public class UISounds : Published<UISounds>
{
    public SoundClip click;
    public SoundClip hover;
    public SoundClip reward;

    public override void OnEnable()
    {
        Widget.Used += playUse;
        Widget.Hovered += playHover;
    }

    /// <summary>
    /// Mirrors OnEnable: a handler left behind would still be called, and enabling again would play
    /// each sound twice.
    /// </summary>
    public override void OnDisable()
    {
        Widget.Used -= playUse;
        Widget.Hovered -= playHover;
    }

    /// <summary>Coins have come in.</summary>
    public static void playRewardSafe()
    {
        if (Singleton) Singleton.play(Singleton.reward);
    }

    void playUse(Widget widget)
    {
        var own = widget.Get<UISound>();
        play(own ? own.clip : click);
    }

    void playHover(Widget widget) => play(hover);
    void play(SoundClip clip) => Get<AudioSource>().PlayOnce(clip);
}
