namespace Pellan.Game;

/// <summary>Gives the player of its scene other view models in place of those he comes with, before he first spawns.</summary>
public class ViewModelExchange : Component
{
    /// <summary>Templates.</summary>
    public List<SceneObject> viewModels = [];

    public override void OnFrame()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player) return;
        var parent = player.weapons[0].Parent;
        player.weapons.ForEach(DestroyNow);
        player.weapons = viewModels.ConvertAll(x => x.Clone(parent));
        Enabled = false;
    }
}
