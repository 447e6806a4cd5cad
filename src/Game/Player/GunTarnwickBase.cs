/*
 * Ties a view model to the player, who finds it by gunType, takes over its two cameras, sets pmove
 * and then passes the held slot to setupVisualsFor. The virtual hooks do nothing by default, so a
 * subclass overrides what it needs.
 */
namespace Pellan.Game;

/// <summary>What the player sees of himself: arms, a weapon and two cameras.</summary>
public abstract class GunTarnwickBase : Component
{
    public MovementControllerTarnwick pmove;
    public Camera gunCamera, mainCamera;
    public ItemType ammoType, gunType;
    [NotStored] public bool isAiming;
    [NotStored] public int currentAmmo;
    [NotStored] public ItemType currentItemType;
    [NotStored] public Weapon currentWeaponOverride;

    public virtual void onInvModified() { }
    public virtual bool hasMeleeWeapon() => false;
    /// <summary>
    /// Without an override of this or hasMeleeWeapon, a model counts as a gun.
    /// </summary>
    public virtual bool hasGun() => true;
    public virtual void setVisualVisible(bool bVis) { }
    public virtual void refreshWeaponGUI() { }
    public virtual ItemType getAmmoType() => ammoType;
    public virtual void onPlayerDeath() { }
    public virtual void setupVisualsFor(InventorySlot slot) { }
    public bool canAlsoSupportGunType(ItemType t) => false;
    public void reskinArmsMaterial(Material material) { }
}
