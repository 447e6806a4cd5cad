namespace Pellan.Game;

/// <summary>Takes an object out of a map that has no use for it: one scene serves several modes, and some things are for authors.</summary>
public abstract class Pruner : Component
{
    /// <summary>Switched off first, so that nothing on or below it acts in the rest of the frame.</summary>
    protected void removeAtOnce()
    {
        Object.SetActive(false);
        Destroy(Object);
    }
}
