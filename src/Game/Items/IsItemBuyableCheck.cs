namespace Pellan.Game;

/// <summary>Which definitions the shop offers. Valuables are found, not bought.</summary>
public static class IsItemBuyableCheck
{
    public static bool isItemBuyable(ItemDef def)
    {
        string name = def.Object.Name;
        return !name.Contains("Gold") && CurrentProjectName.current switch
        {
            ProjectName.ProjVantor =>
                name.Contains("ammo", StringComparison.OrdinalIgnoreCase) || name.Contains("bandage", StringComparison.OrdinalIgnoreCase),
            ProjectName.ProjGorran => name.Contains("Bandage"),
            _ => true,
        };
    }
}
