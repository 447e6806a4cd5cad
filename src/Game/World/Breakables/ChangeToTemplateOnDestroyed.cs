namespace Pellan.Game;

/// <summary>Leaves a wreck in its place.</summary>
public class ChangeToTemplateOnDestroyed : DestroyableBase
{
    /// <summary>The wreck that takes its place.</summary>
    public SceneObject pfb_destroyed;

    public override void onDestroyableDeath()
    {
        if (!pfb_destroyed)
        {
            Log.Info($"{Object.Name} has no destroyed template set");
            return;
        }
        var wreck = pfb_destroyed.Clone(Object.Position, Object.Rotation);
        wreck.LocalScale = Object.LocalScale;
        Object.SetActive(false);
        Destroy(Object);
        wreck.SetActive(true);
    }
}
