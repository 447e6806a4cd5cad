namespace Pellan.Game;

/// <summary>What the player carries. A weapon that is pressed comes into his hands.</summary>
public class UIInventoryMenu : Component
{
    const int LeastCells = 24;

    /// <summary>Holds the grid of what he carries.</summary>
    public SceneObject columnMain;

    [NotStored] public UIItemGrid invMain;

    public override void OnFirstFrame() => refreshInventory();

    public void refreshInventory()
    {
        invMain = columnMain.GetBelow<UIItemGrid>(inactive: true);
        invMain.invType = UIInvType.Player;
        invMain.setTextColor(Color.White);
        invMain.makeSureThereAreAtLeastSlots(LeastCells);
        var player = MovementControllerTarnwick.Singleton;
        invMain.showItemsFrom(player ? player.inv : null);
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);
}
