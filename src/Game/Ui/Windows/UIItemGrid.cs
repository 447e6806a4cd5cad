/*
 * Shows items in a grid of cells cloned from a hidden template, for what the player carries and
 * for what the shop sells. Both showItemsFrom methods write by index, and the grid grows when an
 * index lies past its end. A pressed cell reaches onItemClicked, which asks about a purchase or
 * switches weapon, depending on invType. The purchase itself happens in UIShopMenu, which reads
 * the static lastClickedItem once the player says yes.
 */
namespace Pellan.Game;

/// <summary>What the cells of a grid stand for.</summary>
public enum UIInvType { Player, Shop }

/// <summary>Items as pictures in cells. Cells are made when they are first needed and then kept.</summary>
public class UIItemGrid : Component
{
    const int LeastCells = 9;

    /// <summary>The cell pressed last, in any grid: a purchase that is being asked about.</summary>
    public static UIGridItem lastClickedItem;

    public SceneObject gridContainer;
    public UIGridItem pfbItem;
    /// <summary>Names what the pointer is on.</summary>
    public Text txtName;

    [NotStored] public List<UIGridItem> items = [];
    [NotStored] public UIInvType invType;
    [NotStored] public Color textColor = Color.White;

    public override void OnCreate()
    {
        pfbItem.Object.SetActive(false);
        makeSureThereAreAtLeastSlots(LeastCells);
    }

    public void makeSureThereAreAtLeastSlots(int cnt)
    {
        while (items.Count < cnt) addItem(pfbItem);
    }

    public void addItem(UIGridItem pfb)
    {
        if (!pfb) return;
        var cell = pfb.Clone(gridContainer);
        // The template is inactive, so the copy has to be switched on.
        cell.Object.SetActive(true);
        cell.setItem(null);
        cell.setTextColor(textColor);
        cell.owner = this;
        items.Add(cell);
    }

    public void showItemsFrom(SimpleInventory inv)
    {
        int count = inv == null ? 0 : inv.slots.Count;
        for (int i = 0; i < count; i++) setItemByIndexSafe(i, inv.slots[i]);
        // Cells past the last slot are emptied: with 4 slots and 9 cells, cells 4 to 8. A null
        // inventory counts as 0 and empties the whole grid.
        for (int i = count; i < items.Count; i++) items[i].setItem(null);
    }

    public void showItemsFrom(List<ItemDef> toFound)
    {
        for (int i = 0; i < toFound.Count; i++) setItemByIndexSafe(i, toFound[i]);
    }

    public void showAllBuyableItems() => showItemsFrom(ItemDef.getBuyableItemDefs());
    public void showAllAvailableItems(bool bSkipVehicles) => showItemsFrom(ItemDef.getItemDefs(bSkipVehicles));

    public void setItemByIndexSafe(int idx, ItemDef def)
    {
        // An index needs one cell more than its number: index 9 in a grid of 9 asks for 10 and
        // adds one.
        makeSureThereAreAtLeastSlots(idx + 1);
        items[idx].setItem(def);
    }

    public void setItemByIndexSafe(int idx, InventorySlot s)
    {
        makeSureThereAreAtLeastSlots(idx + 1);
        items[idx].setItemS(s);
    }

    public void hideItemByIndexSafe(int idx)
    {
        if (idx < items.Count) items[idx].setItem(null);
    }

    public void hideAllItems()
    {
        foreach (var cell in items) cell.setItem(null);
    }

    public void setTextColor(Color color)
    {
        // Colours the cells that exist now and leaves textColor alone, so a cell made later starts
        // with textColor. UIShopMenu fills its grid before it calls this.
        foreach (var cell in items) cell.setTextColor(color);
    }

    public void onItemClicked(UIGridItem git)
    {
        lastClickedItem = git;
        var def = git.itemDef;
        if (invType == UIInvType.Shop)
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.BuyItem, $"Do you want to buy {def.labelName} for {def.price}C?", null);
        else if (MovementControllerTarnwick.Singleton)
            MovementControllerTarnwick.Singleton.activateWeaponByType(def.type);
    }
}
