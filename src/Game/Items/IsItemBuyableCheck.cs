/*
 * Judges a definition by its object's name: gold is refused whatever the project sells, and
 * without a project limit all else passes.
 */
namespace Pellan.Game;

/// <summary>Which definitions the shop offers. Valuables are found, not bought.</summary>
public static class IsItemBuyableCheck
{
    public static bool isItemBuyable(ItemDef def)
    {
        string name = def.Object.Name;
        if (name.Contains("Gold")) return false;
        // Letter case counts here: "bandage" fails, though it would pass below.
        if (CurrentProjectName.sellsOnlyBandages()) return name.Contains("Bandage");
        return !CurrentProjectName.sellsOnlySupplies()
            || name.Contains("ammo", StringComparison.OrdinalIgnoreCase)
            || name.Contains("bandage", StringComparison.OrdinalIgnoreCase);
    }
}
