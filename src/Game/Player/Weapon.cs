/*
 * Plain data about a weapon and its ammunition; isMelee answers false for it.
 */
namespace Pellan.Game;

public class Weapon : Component
{
    public SceneObject tagBarrel;
    public float shotDelay;
    public int totalClipSize, damage, extraAmmoToGiveOnPickup;
    public bool bSemiAutomatic;
    public ItemType ammoType;
    public bool isMelee() => false;
}
