namespace Pellan.Game;

/// <summary>A light that burns only while the player is in its scene: the town's go out when he enters a house.</summary>
public class WorldLight : Component
{
    public static readonly List<WorldLight> lights = [];

    public override void OnCreate() => lights.Add(this);
    public override void OnDestroy() => lights.Remove(this);

    public static void enableLightsForCurrentScene() => enableLightsForScene(Scenes.Active);

    public static void enableLightsForScene(Scene scene)
    {
        foreach (var light in lights) light.Object.SetActive(light.Object.Scene == scene);
    }
}
