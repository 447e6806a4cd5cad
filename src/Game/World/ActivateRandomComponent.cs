/*
 * Picks one entry of the list at random on creation, enables it and destroys the others.
 */
namespace Pellan.Game;

/// <summary>Keeps one of several components.</summary>
public class ActivateRandomComponent : Component
{
    public List<Component> list = [];

    public override void OnCreate()
    {
        if (list.Count == 0) return;
        var kept = Rng.Pick(list);
        foreach (var other in list)
        {
            // A second entry for the kept component is spared too.
            if (!other || other == kept) continue;
            other.Enabled = false;
            Destroy(other);
        }
        if (kept) kept.Enabled = true;
    }
}
