namespace Pellan.Game;

/// <summary>Takes an object out of a map that has no use for it: one scene serves several modes, and some things are for authors.</summary>
public abstract class Pruner : Component
{
    protected void removeAtOnce() => removeAtOnce(Object);

    /// <summary>Switched off first, so that nothing on or below it acts in the rest of the frame.</summary>
    protected static void removeAtOnce(SceneObject unwanted)
    {
        unwanted.SetActive(false);
        Destroy(unwanted);
    }
}
