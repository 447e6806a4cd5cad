namespace Pellan.Game;

/// <summary>What the interface sounds like when somebody uses it.</summary>
public class UISounds : Component
{
    public SoundClip click, hover;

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

    void PlayUse(Widget widget)
    {
        var own = widget.Get<UISound>();
        Get<AudioSource>().PlayOnce(own ? own.clip : click);
    }

    void PlayHover(Widget widget) => Get<AudioSource>().PlayOnce(hover);
}

/// <summary>Takes the place of the usual click for the widget beside it.</summary>
public class UISound : Component
{
    public SoundClip clip;
}
