/*
 * Takes a weapon's name, its three ammunition figures or a custom text, and displays none of them.
 */
namespace Pellan.Game;

public class UIWeaponState : Published<UIWeaponState>
{
    public static void setWeaponNameSafe(string text) { }
    public static void setWeaponStateSafe(int ammo, int clip, int total) { }
    public static void setWeaponStateTextCustomSafe(string text) { }
}
