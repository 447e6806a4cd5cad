/*
 * Picks one object of its list at random on creation and hides the rest.
 */
namespace Pellan.Game;

/// <summary>Shows one of several objects.</summary>
public class ActivateRandomlyOneFromList : Component
{
    public List<SceneObject> list = [];

    public override void OnCreate() => keepOne(list);

    internal static void keepOne(IReadOnlyList<SceneObject> all)
    {
        if (all.Count == 0) return;
        var shown = Rng.Pick(all);
        foreach (var other in all)
            if (other) other.SetActive(false);
        // The loop hid the pick as well; an empty entry picked leaves all hidden.
        if (shown) shown.SetActive(true);
    }
}
