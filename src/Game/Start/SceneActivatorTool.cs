namespace Pellan.Game;

/// <summary>Makes a scene the active one as soon as it is loaded.</summary>
public class SceneActivatorTool : Component
{
    [NotStored] public Scene scene;

    public static void createActivatorFor(Scene s) => new SceneObject("SceneActivator").Add<SceneActivatorTool>().scene = s;

    public override void OnFirstFrame() => activateIfPossible();
    public override void OnFrame() => activateIfPossible();

    public void activateIfPossible()
    {
        if (scene is not { Loaded: true }) return;
        Scenes.Active = scene;
        Enabled = false;
    }
}
