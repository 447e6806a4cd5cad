namespace Pellan.Game;

/// <summary>Poses a figure by the beginning of a state. It removes itself once it runs: leave it switched off to use it.</summary>
public class EditorSetAnimationFrame : Component
{
    public string animName;

    public override void OnFirstFrame() => Destroy(this);

    [EditorAction]
    public void fsetAnimationFrameNow()
    {
        var animator = Get<Animator>();
        if (!animator)
        {
            Log.Error("no animator comp");
            return;
        }
        animator.Play(animName, 0, 0);
        animator.Advance(Time.Delta);
    }
}
