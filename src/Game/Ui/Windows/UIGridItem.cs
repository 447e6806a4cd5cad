namespace Pellan.Game;

/// <summary>One cell: an item with its count, or in a shop with its price and how many that buys.</summary>
[Needs<Button>]
public class UIGridItem : Component, IPointerHover
{
    public Image imgIcon;
    /// <summary>How many he has, or the price.</summary>
    public Text txtCount;
    /// <summary>How many one purchase brings.</summary>
    public Text txtCountUpper;

    [NotStored] public UIItemGrid owner;
    [NotStored] public ItemDef itemDef;

    Button button;

    public override void OnCreate()
    {
        button = Get<Button>();
        button.Clicked += TaskOnClick;
        button.Interactable = itemDef;
    }

    public void setItem(ItemDef def)
    {
        show(def);
        txtCountUpper.Value = def ? $"{def.unit}x" : "";
        txtCount.Value = !def ? "" : owner && owner.invType == UIInvType.Shop ? $"{def.price}C" : def.price.ToString();
    }

    public void setItemS(InventorySlot slot)
    {
        var def = slot == null ? null : ItemDef.findDefFor(slot.type);
        if (!def) setItem(null);
        else
        {
            show(def);
            txtCount.Value = slot.count.ToString();
        }
    }

    public void setTextColor(Color color)
    {
        if (txtCount) txtCount.Color = color;
    }

    public void OnPointerHover(bool over)
    {
        if (owner.txtName) owner.txtName.Value = over && itemDef ? itemDef.labelName : "";
    }

    void show(ItemDef def)
    {
        itemDef = def;
        imgIcon.Enabled = def;
        if (def) imgIcon.Sprite = def.icon;
        if (button) button.Interactable = def;
    }

    void TaskOnClick()
    {
        if (itemDef) owner.onItemClicked(this);
    }
}
