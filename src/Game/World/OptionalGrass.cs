namespace Pellan.Game;

/// <summary>Grass that the player can do without.</summary>
public class OptionalGrass : Component
{
    public override void OnCreate() => Refresh();

    /// <summary>The setting has changed.</summary>
    public static void RefreshAll()
    {
        foreach (var grass in World.AllLoaded<OptionalGrass>()) grass.Refresh();
    }

    void Refresh() => Object.SetActive(Settings.getGrass() == 1);
}
