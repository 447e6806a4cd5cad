namespace Pellan.Game;

/// <summary>Grass that the player can do without.</summary>
public class OptionalGrass : Component
{
    public override void OnCreate() => refresh();

    /// <summary>The setting has changed.</summary>
    public static void refreshAll()
    {
        foreach (var grass in World.AllLoaded<OptionalGrass>()) grass.refresh();
    }

    void refresh() => Object.SetActive(Settings.getGrass() == 1);
}
