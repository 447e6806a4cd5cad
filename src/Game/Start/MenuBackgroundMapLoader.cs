namespace Pellan.Game;

/// <summary>Shows a map behind the menu. Its controller finds out here that it is scenery and starts no game.</summary>
public class MenuBackgroundMapLoader : Component
{
    public static MenuBackgroundMapLoader activeLoaderRequest;

    public string sceneNameToLoad;

    public override void OnCreate()
    {
        if (activeLoaderRequest) return;            // the map itself may hold one
        activeLoaderRequest = this;
        Scenes.Add(sceneNameToLoad);
    }

    public static bool catchMenuBackgroundMapDefAwake() => activeLoaderRequest;
}
