namespace Pellan.Game;

/// <summary>A kind of item and how many there are; for a weapon with a clip, the rounds in that clip.</summary>
public sealed class InventorySlot(ItemType type, int count = 0)
{
    public ItemType type = type;
    public int count = count;

    public override string ToString() => $"{type.NameOf()} {count}";
}
