namespace Pellan.Game;

/// <summary>Removes its button in editions that have no inventory.</summary>
public class ButtonInventory : Component
{
    public override void OnCreate()
    {
        if (CurrentProjectName.keepsButtonInventory()) return;
        Object.SetActive(false);
        Destroy(Object);
    }
}
