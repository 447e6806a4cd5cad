namespace Pellan.Game;

/// <summary>What the name of an item kind says about it, looked up without making texts.</summary>
public static class ItemTypes
{
    static readonly string[] names = Enum.GetNames<ItemType>();
    static readonly bool[] withClip = [.. names.Select(n => n.StartsWith("WP"))];
    static readonly bool[] held = [.. names.Select(n => n.StartsWith("WP_"))];

    public static string NameOf(this ItemType t) => (uint)t < names.Length ? names[(int)t] : t.ToString();

    /// <summary>Keeps its own clip: every such weapon has a slot of its own in the inventory.</summary>
    public static bool HasClip(this ItemType t) => (uint)t < names.Length && withClip[(int)t];

    /// <summary>Is held in the hands when it is the active item.</summary>
    public static bool IsHeldWeapon(this ItemType t) => (uint)t < names.Length && held[(int)t];
}
