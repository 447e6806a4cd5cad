/*
 * Two stateless lookups turn a character or a weapon into its price, and what is not listed gets a
 * default.
 */
namespace Pellan.Game;

/// <summary>What the showcase asks for characters and weapons, in coins.</summary>
public static class MeleeArenaPrices
{
    /// <summary>
    /// PeasantMudeater, for one, has no line and costs 100.
    /// </summary>
    public static int getCharPrice(CharType ct) => ct switch
    {
        CharType.Mummy1 or CharType.Mummy2 or CharType.Mummy3 => 200,
        CharType.BartenderWoman => 150,
        CharType.ZombieNewThin => 1000,
        CharType.EarthElemental => 5000,
        CharType.Knight => 500,
        _ => 100,
    };

    /// <summary>
    /// Items that are no weapons get 50 too, even None. WP_FireAxe at 40 is cheaper than that, so
    /// the default is not the lowest price.
    /// </summary>
    public static int getWeaPrice(ItemType it) => it switch
    {
        ItemType.WP_BocoSword => 90,
        ItemType.WP_M1_Sniper => 350,
        ItemType.WP_FireAxe => 40,
        ItemType.WP_DoubleAxe => 150,
        ItemType.WP_LongSword => 70,
        ItemType.WP_MummySickle => 120,
        ItemType.WP_SledgeHammer => 80,
        ItemType.WP_Ksvk_Sniper => 540,
        ItemType.WP_M40A3_Sniper => 650,
        ItemType.WP_AWP_Sniper => 1350,
        ItemType.WP_G28_Sniper => 955,
        ItemType.WP_ScarH_Sniper => 800,
        ItemType.WP_SciFi_Sniper => 1500,
        ItemType.WP_Horned_Sniper => 544,
        _ => 50,
    };
}
