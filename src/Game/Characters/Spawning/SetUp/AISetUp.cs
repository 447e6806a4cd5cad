namespace Pellan.Game;

/// <summary>
/// Gives the character on its object one thing, on his first frame. Some may stand on a <see cref="SpawnAIHereOnStart"/> instead,
/// which hands them on to the character that it makes.
/// </summary>
/// <typeparam name="T">His mind, or his body for what he carries: a figure that is tried out with the keyboard has no mind.</typeparam>
public abstract class AISetUp<T> : Component where T : Component
{
    public override void OnFirstFrame()
    {
        var receiver = Get<T>();
        if (receiver)
        {
            applyTo(receiver);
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

    protected abstract void applyTo(T receiver);
}

public abstract class AISetUp : AISetUp<VxThirdPersonAI>;
