namespace Pellan.Game;

/// <summary>Removes its button in editions that have no inventory.</summary>
public class ButtonInventory : Component
{
    public override void OnCreate()
    {
        if (CurrentProjectName.current is ProjectName.ProjPellan or ProjectName.ProjTessaly or ProjectName.ProjBrennock) return;
        Object.SetActive(false);
        Destroy(Object);
    }
}
