namespace Pellan.Game;

/// <summary>
/// What the player carries, in order of first arrival. Ordinary kinds share one slot each;
/// weapons with a clip get a slot for every single one, which counts the rounds in it.
/// </summary>
public sealed class SimpleInventory(InvModifiedCallback modCallback = null)
{
    public readonly List<InventorySlot> slots = [];
    public InvModifiedCallback modCallback = modCallback;

    public static bool isWeaponWithClip(ItemType t) => t.HasClip();

    /// <summary>An empty gun is still owned; a used medkit is gone.</summary>
    public static bool canExistWithEmptyCount(ItemType t) =>
        t is not (ItemType.WP_MedKit or ItemType.WP_Bomb_OldTimer) && isWeaponWithClip(t);

    public InventorySlot registerSlot(ItemType t)
    {
        if (!isWeaponWithClip(t))
            foreach (var known in slots)
                if (known.type == t) return known;
        var slot = new InventorySlot(t);
        slots.Add(slot);
        return slot;
    }

    public void addItem(ItemType t, int count)
    {
        if (t == ItemType.None) return;
        registerSlot(t).count += count;
        onModified();
    }

    public bool hasAny(ItemType t)
    {
        foreach (var slot in slots)
            if (slot.type == t) return true;
        return false;
    }

    public int getTotalAmmo(ItemType t)
    {
        int total = 0;
        foreach (var slot in slots)
            if (slot.type == t) total += slot.count;
        return total;
    }

    public bool hasAmmo(ItemType t, int count) => getTotalAmmo(t) >= count;

    /// <summary>Takes up to so many, from the earliest slots first. Answers how many there were to take.</summary>
    public int takeAmmo(ItemType t, int want)
    {
        int taken = 0;
        foreach (var slot in slots)
        {
            if (slot.type != t) continue;
            int part = Math.Min(want, slot.count);
            slot.count -= part;
            want -= part;
            taken += part;
            if (slot.count > 0) break;
        }
        removeEmptySlots();
        onModified();
        return taken;
    }

    public void removeEmptySlots() => slots.RemoveAll(static slot => slot.count == 0 && !canExistWithEmptyCount(slot.type));

    public void clearInventory()
    {
        slots.Clear();
        onModified();
    }

    public void onModified() => modCallback?.onInvModified();

    public void writeTo(BinaryWriter writer)
    {
        writer.Write(slots.Count);
        foreach (var slot in slots)
        {
            writer.Write((int)slot.type);
            writer.Write(slot.count);
        }
    }

    /// <summary>Takes over the stored slots exactly as they were, one callback with the inventory empty.</summary>
    public void readFrom(BinaryReader reader)
    {
        clearInventory();
        for (int left = reader.ReadInt32(); left > 0; left--)
            slots.Add(new InventorySlot((ItemType)reader.ReadInt32(), reader.ReadInt32()));
    }

    public void printInventory()
    {
        Log.Info($"Inventory has {slots.Count} slots.");
        for (int i = 0; i < slots.Count; i++) Log.Info($"[{i}/{slots.Count}] Item {slots[i].type.NameOf()} count {slots[i].count}");
    }
}
