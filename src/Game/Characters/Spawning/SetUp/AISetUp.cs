namespace Pellan.Game;

/// <summary>
/// Gives the character on its object one thing, on his first frame. Some may stand on a <see cref="SpawnAIHereOnStart"/> instead,
/// which hands them on to the character that it makes.
/// </summary>
public abstract class AISetUp : Component
{
    public override void OnFirstFrame()
    {
        var ai = Get<VxThirdPersonAI>();
        if (ai)
        {
            applyTo(ai);
            Enabled = false;
        }
        else if (!Get<SpawnAIHereOnStart>()) Log.Warning($"{GetType().Name}[{Name}]:  component has no AI!");
    }

    /// <summary>If it has not acted yet, it never will.</summary>
    public void remove()
    {
        Enabled = false;
        Destroy(this);
    }

    protected abstract void applyTo(VxThirdPersonAI ai);
}
