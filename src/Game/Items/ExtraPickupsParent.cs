namespace Pellan.Game;

/// <summary>Takes away some of its children at random when the level begins.</summary>
public class ExtraPickupsParent : Component
{
    public override void OnFirstFrame()
    {
        foreach (var child in Object.Children)
            if (Rng.Range(0, 100) > 75) Destroy(child);
    }
}
