namespace Pellan.Game;

/// <summary>An obstacle that takes several blows of its tool, and tells after each how far the player has come.</summary>
public abstract class SturdyObstacle : CrumblingObstacle
{
    /// <summary>The blows that it outlasts.</summary>
    public int hitsRem = 3;

    protected abstract string textWhenUsed { get; }
    protected abstract string textWhenHit { get; }
    protected abstract string textWhenBroken { get; }

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        AddNotification(textWhenUsed, Color.Yellow, FontStyle.Normal);
        AddNotification("Find some way to break your way trough.", Color.Yellow, FontStyle.Italic);
    }

    public void destroyItWithDebris()
    {
        burst();
        Object.SetActive(false);
    }

    protected abstract void showImpact(in Hit hit);

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit)
    {
        showImpact(hit);
        if (--hitsRem >= 0)
        {
            AddNotification(textWhenHit, Color.Green, FontStyle.Italic);
            return;
        }
        destroyItWithDebris();
        AddNotification(textWhenBroken, Color.Green);
    }
}
