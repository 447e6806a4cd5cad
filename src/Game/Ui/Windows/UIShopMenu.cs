namespace Pellan.Game;

/// <summary>The shop: what can be bought on the left, what the player carries on the right.</summary>
public class UIShopMenu : Published<UIShopMenu>
{
    const int RoundsWithWeapon = 150;

    static readonly Color priceColor = new(1, 0.9215686f, 0.0156863f);

    /// <summary>Holds the grid of what he carries.</summary>
    public SceneObject columnRight;
    /// <summary>Holds the grid of what can be bought.</summary>
    public SceneObject columnLeft;

    [NotStored] public UIItemGrid invRight, invLeft;

    public override void OnCreate()
    {
        base.OnCreate();
        MessageBoxYesNoAd.route(MsgBoxType.BuyItem, onMSGBox_Yes, onMSGBox_No);
        setupShop();
        // The items come with a scene of their own.
        After(0.1f, setupShop);
        After(0.5f, setupShop);
    }

    public void setupShop()
    {
        findGrids();
        if (invLeft)
        {
            invLeft.invType = UIInvType.Shop;
            invLeft.showAllBuyableItems();
            invLeft.setTextColor(priceColor);
        }
        if (invRight)
        {
            invRight.invType = UIInvType.Player;
            invRight.setTextColor(Color.White);
        }
        refreshPlayerInventory();
    }

    public void refreshPlayerInventory()
    {
        if (!invLeft || !invRight) findGrids();
        var player = MovementControllerTarnwick.Singleton;
        if (invRight && Object.Active) invRight.showItemsFrom(player ? player.inv : null);
        NewHandsTarnwick.refreshWeaponGUISafe();
    }

    public bool canAfford(UIGridItem item) => CoinsSystem.canAfford(item.itemDef.price);

    public void onMSGBox_Yes(MsgBoxType kind)
    {
        var chosen = UIItemGrid.lastClickedItem;
        var player = MovementControllerTarnwick.Singleton;
        if (kind != MsgBoxType.BuyItem || !chosen || !chosen.itemDef || !player) return;
        var def = chosen.itemDef;
        if (!canAfford(chosen))
        {
            MessageBoxYesNoAd.inform("You don't have enough Coins.");
            return;
        }
        CoinsSystem.buyVal(def.price);
        player.addItem(def.type, def.unit);
        var weapon = ItemDef.findTemplateWeaponFor(def.type);
        // Medkits and bombs are their own ammunition: one is paid for.
        if (weapon && weapon.ammoType != ItemType.None && weapon.ammoType != def.type) player.addItem(weapon.ammoType, RoundsWithWeapon);
        refreshPlayerInventory();
    }

    public void onMSGBox_No(MsgBoxType kind) { }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    void findGrids()
    {
        if (columnRight) invRight = columnRight.GetBelow<UIItemGrid>(inactive: true);
        if (columnLeft) invLeft = columnLeft.GetBelow<UIItemGrid>(inactive: true);
    }
}
