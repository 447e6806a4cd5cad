namespace Pellan.Game;

/// <summary>Marks the bottom of the map by its height.</summary>
public class BelowThisYKiller : Component
{
    /// <summary>Authors may see it, players do not.</summary>
    public override void OnFirstFrame()
    {
        var (renderer, collider) = (Get<MeshRenderer>(), Get<Collider>());
        if (renderer) renderer.Enabled = false;
        if (collider) collider.Enabled = false;
    }
}
