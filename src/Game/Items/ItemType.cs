/*
 * The kinds are numbered by their position here, from None = 0 upward, and other code leans on
 * both number and name. ItemTypes uses the number as an index into the list of names, which works
 * only while the values run without gaps or duplicates. SimpleInventory writes the number and
 * casts it back on reading.
 */
namespace Pellan.Game;

/// <summary>
/// Everything that can be carried, used, bought or dropped. Saved games store the numbers; the names' beginnings have a meaning,
/// see ItemTypes.
/// </summary>
public enum ItemType
{
    /// <summary>
    /// Grenade is 1 and WP_Assault is 4; a name put in between would turn a stored 4 into another
    /// kind, so new ones go at the end.
    /// </summary>
    None, Grenade, AmmoPistol, AmmoAssault, WP_Assault, WP_Pistol, Veh_Tank, WP_SciFiGun, WP_SciFiBluePlasmaGun, WP_SciFiLaserGun,
    WP_SciFiRocketLauncher, AmmoRocket, AmmoLaser, AmmoPlasma, AmmoBlaster, WP_IceAxe, WP_BocoSword, WP_Makarov, Gold_Candlestick,
    Gold_Chandeliar, Gold_Cup, Gold_Plate, Gold_Bar, Coin, Bandage, BunchOfWood, WP_MP40, WP_M1, WP_M1_Sniper, ATH_Scope_M1,
    WP_Thompson, WP_MedKit, AmmoRifle, AmmoSmg, AN_Cat, AN_Dog, AN_Chicken, AN_Lion, AN_Penguin, Lighter, Nails, Battery_Round,
    FaucetHandle, Fuse, Key_Wooden, PotPlant_Green, PotPlant_Red, Mug_Metal, Plate, Matchbox, Pills, Key_Drawer, Key_Wardrobe, Soap,
    RollingPin, KnifeWithWoodenHandle, WP_FireAxe, Mug_Metal_Water, Key_Golden, Key_Blue, Key_Red, Shield_MummyShield,
    WP_ShortSword, WP_DoubleAxe, WireCutter, Key_Gray, Key_Silver, WP_Crowbar, Key_Purple, WP_M4A1, WP_UMP45, WP_Uzi, WP_MP5,
    WP_LE6920, WP_AK74u, WP_G36, WP_ScarH, WP_Glock, WP_Bomb_OldTimer, WP_LongSword, WP_MummySickle, WP_Saber, WP_SledgeHammer,
    WP_MobilePhone, Valve_Rusty, WP_Ksvk_Sniper, WP_M40A3_Sniper, WP_AWP_Sniper, WP_G28_Sniper, WP_ScarH_Sniper, WP_SciFi_Sniper,
    WP_Horned_Sniper, WP_PPSH, Wrench, FuelCan, Engine, GenericProjectile, WP_BaseballBat,
}
