namespace Pellan.Game;

/// <summary>Takes the place of the usual click for the widget beside it.</summary>
public class UISound : Component
{
    public SoundClip clip;
}
