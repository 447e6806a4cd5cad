namespace Pellan.Game;

/// <summary>What the buttons of a developer's window do: coins, and taking things away to see what they cost.</summary>
public class UICanvasDebugTools : Published<UICanvasDebugTools>
{
    public SceneObject window;

    public override void OnCreate()
    {
        base.OnCreate();
        close();
    }

    [Operation] public void add100Coins() => CoinsSystem.addCoins(100);
    [Operation] public void add500Coins() => CoinsSystem.addCoins(500);
    [Operation] public void add2500Coins() => CoinsSystem.addCoins(2500);
    [Operation] public void removeTerrain() => hideAll<Terrain>();
    [Operation] public void removeLights() => hideAll<Light>();
    [Operation] public void removeAnimated() => hideAll<Animator>();
    [Operation] public void close() => window.SetActive(false);

    [Operation]
    public void removeTerrainGrass()
    {
        foreach (var generator in World.All<GrassGeneratorForMeshWorld>()) generator.Enabled = false;
        hideAll<GrassCell>();
    }

    static void hideAll<T>() where T : Component
    {
        foreach (var one in World.All<T>()) one.Object.SetActive(false);
    }
}

/// <summary>The button that would open that window. It removes itself: players are not to get there.</summary>
public class ButtonDebugTools : Component
{
    public override void OnCreate()
    {
        Object.SetActive(false);
        Destroy(Object);
    }
}
