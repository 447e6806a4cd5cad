namespace Pellan.Game;

/// <summary>
/// Stops an animation while the game is paused. A mortar crew would fire on, into shells that hang above the barrel, and the arena's
/// animals would walk on the spot.
/// </summary>
[Needs<Animator>]
public class StillInPause : Component
{
    Animator myAnim;

    public override void OnCreate() => myAnim = Get<Animator>();
    public override void OnFrame() => myAnim.Enabled = !PauseState.bPaused;
}
