using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What the player sees of himself: arms, a weapon and two cameras. The player talks to whatever he shows through this class alone.
/// By itself it shows one gun of its own and mounts others in its place; the animated hands do all of that their own way.
/// Blows are in GunTarnwickBase.Melee.cs.
/// </summary>
public abstract partial class GunTarnwickBase : Component
{
    /// <summary>Where things leave the own gun and the hands.</summary>
    public class GunSpawnPoints
    {
        public SceneObject casingSpawnPoint;
        public SceneObject bulletSpawnPoint;
        public SceneObject grenadeSpawnPoint;
    }

    public SceneObject armsVisual;
    /// <summary>Looks at the weapon.</summary>
    public Camera gunCamera;
    /// <summary>Looks at the world.</summary>
    public Camera mainCamera;
    public ItemType ammoType;
    public ItemType gunType;
    /// <summary>Rounds in the clip of the own gun.</summary>
    public int currentAmmo;
    /// <summary>How many that clip holds.</summary>
    public int ammo;
    public List<ItemType> alsoSupportedGunTypes = [];
    public GunSpawnPoints Spawnpoints = new();
    /// <summary>The own gun.</summary>
    public SceneObject defaultRenderMesh;
    /// <summary>Where another one is mounted.</summary>
    public SceneObject customRenderMeshTag;

    [NotStored] public MovementControllerTarnwick pmove;
    [NotStored] public bool isAiming;
    [NotStored] public ItemType currentItemType;
    [NotStored] public Weapon wpn;
    /// <summary>Other guns made so far, and the one shown in place of the own.</summary>
    [NotStored] public List<Weapon> customAttachments = [];
    [NotStored] public Weapon currentWeaponOverride;
    [NotStored] public SceneObject currentBulletSpawnPoint;

    int saved_currentAmmo, saved_ammo;              // of the own rifle while another gun is shown

    public virtual void onInvModified() { }
    public virtual bool hasMeleeWeapon() => false;
    public virtual bool hasGun() => true;
    public virtual int getTotallClipSize() => currentWeaponOverride ? currentWeaponOverride.totalClipSize : ammo;
    public virtual ItemType getAmmoType() => currentWeaponOverride ? currentWeaponOverride.ammoType : ammoType;
    public virtual void onPlayerDeath() { }

    public virtual void setVisualVisible(bool bVis)
    {
        if (armsVisual) armsVisual.SetActive(bVis);
        if (currentWeaponOverride) currentWeaponOverride.Object.SetActive(bVis);
    }

    public virtual void refreshWeaponGUI()
    {
        UIWeaponState.setWeaponStateSafe(currentAmmo, getTotallClipSize(), pmove ? pmove.getTotalAmmo(getAmmoType()) : 0);
        UIWeaponState.setWeaponNameSafe("");
    }

    public virtual void reloadFillClip()
    {
        currentAmmo += pmove.takeAmmo(getAmmoType(), getTotallClipSize() - currentAmmo);
        refreshWeaponGUI();
    }

    public virtual void setupVisualsFor(InventorySlot slot)
    {
        if (slot == null) return;
        var previous = currentItemType;
        bool changed = previous != ItemType.None && previous != slot.type;
        currentItemType = slot.type;
        foreach (var other in customAttachments) other.Object.SetActive(false);
        if (slot.type == gunType) showOwnGun(changed);
        else showOtherGun(slot.type, changed && previous == ItemType.WP_Assault);
    }

    public bool isAlive() => pmove && pmove.bIsAlive;
    public ItemType getWeaponItemType() => wpn ? wpn.itemType : ItemType.None;
    public bool canReload() => pmove && pmove.hasAmmo(getAmmoType(), 1);
    public bool canAlsoSupportGunType(ItemType t) => alsoSupportedGunTypes.Contains(t);
    public Weapon findAttachmentFor(ItemType t) => customAttachments.Find(x => x.itemType == t);
    public SceneObject getBulletSpawnPoint() => currentBulletSpawnPoint ? currentBulletSpawnPoint : Spawnpoints.bulletSpawnPoint;

    public void reskinArmsMaterial(Material material)
    {
        var renderer = armsVisual ? armsVisual.Get<Renderer>() : null;
        if (renderer && material) renderer.SharedMaterial = material;
    }

    void showOwnGun(bool changed)
    {
        currentWeaponOverride = null;
        currentBulletSpawnPoint = Spawnpoints.bulletSpawnPoint;
        if (defaultRenderMesh) defaultRenderMesh.SetActive(true);
        if (changed && gunType == ItemType.WP_Assault) (currentAmmo, ammo) = (saved_currentAmmo, saved_ammo);
    }

    void showOtherGun(ItemType t, bool keepsOwnClip)
    {
        if (defaultRenderMesh) defaultRenderMesh.SetActive(false);
        var weapon = findAttachmentFor(t);
        if (!weapon)
        {
            weapon = ItemDef.instantiateWeaponFor(t);
            if (!weapon) return;
            customAttachments.Add(weapon);
            weapon.owner = pmove;
        }
        currentWeaponOverride = weapon;
        weapon.Object.SetActive(true);
        if (!customRenderMeshTag) return;
        var o = weapon.Object;
        o.SetParentLocal(customRenderMeshTag);
        o.ResetLocal();
        o.SetLayer(Layers.Number("Viewmodel"), true);
        currentBulletSpawnPoint = o.FindDeepChild("TagBarrel");
        if (keepsOwnClip) (saved_currentAmmo, saved_ammo) = (currentAmmo, ammo);
        (currentAmmo, ammo) = (weapon.curClipSize, weapon.totalClipSize);
    }
}
