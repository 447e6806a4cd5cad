/*
 * A gun with fixed answers: no scope, no ammunition type, nothing to print.
 */
namespace Pellan.Game;

public class NewHandsTarnwick : GunTarnwickBase
{
    public static NewHandsTarnwick Singleton;
    public bool isUsingScope() => false;
    public ItemType getAmmoTypeForHandsWeapon() => ItemType.None;
    public void printCurrentWeaponInfo() { }
}
