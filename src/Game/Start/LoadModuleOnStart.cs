namespace Pellan.Game;

/// <summary>Adds a module scene to the one it stands in.</summary>
public class LoadModuleOnStart : Component
{
    public string sceneName;

    public override void OnFirstFrame() => Scenes.Add(sceneName);
}
