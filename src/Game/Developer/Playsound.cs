namespace Pellan.Game;

/// <summary>Lets a button or an event of a clip play the sound of this object.</summary>
[Needs<AudioSource>]
public class Playsound : Component
{
    [Operation] public void Clicky() => Get<AudioSource>().Play();
}
