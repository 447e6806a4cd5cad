/*
 * Keeps the player's belongings and the weapon in his hands in step. inv holds everything;
 * activeWeapons is a list derived from it, and curWeaponIndex points into that list, not into
 * inv.slots. onInvModified has to run after the inventory changes, or the list and the HUD go
 * stale. activateWeapon turns an index into a visible model, and showViewModel takes over that
 * model's gun and cameras.
 */
namespace Pellan.Game;

// What he carries, and which of it he holds.
public partial class MovementControllerTarnwick
{
    public readonly SimpleInventory inv = new();
    /// <summary>The slots that can be held in the hands, in the order of the inventory.</summary>
    public readonly List<InventorySlot> activeWeapons = [];

    [NotStored] public GunTarnwickBase curGun;
    [NotStored, Operation] public int curWeaponIndex;
    /// <summary>Root of the shown view model; carries the pitch.</summary>
    [NotStored] public SceneObject arms;

    public void addItem(ItemType c, int cnt) => inv.addItem(c, cnt);
    /// <summary>
    /// Tops nothing up: a single one already carried is enough to skip the whole amount.
    /// </summary>
    public void addItem_butOnlyIfHasNone(ItemType c, int cnt) { if (!hasAny(c)) addItem(c, cnt); }
    public bool hasAny(ItemType c) => inv.hasAny(c);
    public bool hasItem(ItemType it) => inv.hasAny(it);
    public bool hasAmmo(ItemType c, int cnt) => inv.hasAmmo(c, cnt);
    public int getTotalAmmo(ItemType c) => inv.getTotalAmmo(c);
    public int takeAmmo(ItemType c, int cnt) => inv.takeAmmo(c, cnt);
    [Operation] public void clearInventory() => inv.clearInventory();
    /// <summary>
    /// The count added for a weapon is its clip size, whereas giveList adds 1 of each.
    /// </summary>
    public void addWeaponWithFullClip(ItemType t) => addItem(t, ItemDef.getWeaponClipSize(t));
    public void giveAllMeleeWeapons() => giveList(ItemDef.getMeleeWeaponsDefs());

    public void giveList(List<ItemDef> defs)
    {
        foreach (var def in defs) addItem(def.type, 1);
    }

    public void giveAmmoFor(ItemType t, int cnt)
    {
        var def = ItemDef.findDefFor(t);
        // A type without a definition is passed over silently.
        if (def) addItem(def.getAmmoType(), cnt);
    }

    public void ensureAtLeastHasPistolWithSomeAmmo()
    {
        int ammo = getTotalAmmo(ItemType.AmmoPistol);
        addItem_butOnlyIfHasNone(ItemType.WP_Makarov, 8);
        // 14 rounds become 34, while 15 stay 15.
        if (ammo < 15) addItem(ItemType.AmmoPistol, 20);
    }

    public void ensureAtLeastHasMedkitSoCanBeMedic()
    {
        if (getTotalAmmo(ItemType.WP_MedKit) <= 1) addItem(ItemType.WP_MedKit, 1);
    }

    /// <summary>
    /// Returns 0 when there is no player, the same as when nothing could be taken.
    /// </summary>
    public static int takeSafe(ItemType t, int cnt) => Singleton ? Singleton.takeAmmo(t, cnt) : 0;
    public static void giveSafe(ItemType t, int cnt) { if (Singleton) Singleton.addItem(t, cnt); }
    public static void giveAmmoForSafe(ItemType t, int cnt) { if (Singleton) Singleton.giveAmmoFor(t, cnt); }
    public static void giveSafeWeaponWithFullClip(ItemType w) { if (Singleton) Singleton.addWeaponWithFullClip(w); }

    public void onInvModified()
    {
        if (curGun) curGun.onInvModified();
        // Read before the list is cleared, since the index means nothing afterwards. An index
        // outside the list gives null.
        var held = activeWeapons.ElementAtOrDefault(curWeaponIndex);
        activeWeapons.Clear();
        foreach (var slot in inv.slots)
        {
            if (!shouldWieldInHand(slot.type)) continue;
            // A slot needs a weapon template or a view model. While NewHandsTarnwick exists, any
            // root with a gun component serves as the model for every type.
            if (ItemDef.findTemplateWeaponFor(slot.type) || findVisualWeaponForType(slot.type)) activeWeapons.Add(slot);
        }
        // The list is complete by now. The HUD part follows it, so that a scene without a HUD
        // still gets a correct list.
        keepInHand(held);
        var hud = UICanvasMobile.Singleton;
        if (!hud) return;
        int bandages = getTotalAmmo(ItemType.Bandage);
        hud.setGrenadesCount(getTotalAmmo(ItemType.Grenade));
        hud.setHealablesCount(bandages);
        hud.setHealButtonVisible(bandages > 0);
        hud.refreshShopMenu();
    }

    /// <summary>One before it may be gone, or the thing itself: then he goes on with the next of its kind.</summary>
    void keepInHand(InventorySlot held)
    {
        // Looks for the same slot object first, then for its type. If he holds index 2 and the
        // slot at 0 disappears, the index becomes 1. With null or no match it stays and may lie
        // past the end, which activateWeapon and onInvModified both tolerate. Only the index
        // changes here, not the model on show.
        int index = activeWeapons.IndexOf(held);
        if (index < 0) index = activeWeapons.FindIndex(slot => slot.type == held?.type);
        if (index >= 0) curWeaponIndex = index;
    }

    public static bool shouldWieldInHand(ItemType t) =>
        CurrentProjectName.holdsAnythingInHand() || t == ItemType.WireCutter || t.IsHeldWeapon();

    /// <summary>The view model for a kind of weapon. The animated hands serve every kind.</summary>
    public SceneObject findVisualWeaponForType(ItemType t)
    {
        foreach (var root in weapons)
        {
            // Inactive objects are searched too, because deactivateAllWeapons switches off the
            // roots not in use.
            var gun = root.GetBelow<GunTarnwickBase>(inactive: true);
            if (gun && (gun.gunType == t || gun.canAlsoSupportGunType(t) || NewHandsTarnwick.Singleton)) return root;
        }
        return null;
    }

    /// <summary>
    /// With null as the exception every root is hidden.
    /// </summary>
    public void deactivateAllWeapons(SceneObject exception = null)
    {
        foreach (var root in weapons)
            if (root != exception) root.SetActive(false);
    }

    /// <summary>Not in a vehicle: a view model brings its own cameras.</summary>
    public void activateWeapon(int index)
    {
        // When dead or in a vehicle the call changes nothing, not even the index.
        if (!bIsAlive || curVeh) return;
        // Keeps the index at 0 or above even for an empty list; the next line then turns an index
        // past the end into a null slot.
        curWeaponIndex = Math.Max(0, activeWeapons.ClampIndex(index));
        var slot = curWeaponIndex < activeWeapons.Count ? activeWeapons[curWeaponIndex] : null;
        // Empty hands ask for ItemType.None, so a model made for that type can still be shown.
        arms = findVisualWeaponForType(slot == null ? ItemType.None : slot.type);
        deactivateAllWeapons(arms);
        if (arms) showViewModel(slot);
        else Log.Info($"Failed to find weapon for {slot} (there are {weapons.Count} wpns)");
        // The new model may have brought other cameras, so the weather has to be applied to them
        // again.
        MapWeatherController.applyWeatherToCameraNow(null);
        if (curGun) curGun.refreshWeaponGUI();
    }

    void showViewModel(InventorySlot slot)
    {
        arms.SetActive(true);
        curGun = arms.GetBelow<GunTarnwickBase>(inactive: true);
        // A root without a gun component stays visible, but the cameras of the previous model
        // remain in use.
        if (!curGun) return;
        gunCamera = curGun.gunCamera;
        mainCamera = curGun.mainCamera;
        // Set before the calls below, so that the gun can reach its player while it sets itself
        // up.
        curGun.pmove = this;
        curGun.setVisualVisible(true);
        curGun.setupVisualsFor(slot);
    }

    public void activateWeapon(ItemType t)
    {
        int index = activeWeapons.FindIndex(slot => slot.type == t);
        // A type he does not hold leaves the present weapon in his hands.
        if (bIsAlive && index >= 0) activateWeapon(index);
    }

    public void activateWeaponByType(ItemType t) => activateWeapon(t);

    [Operation]
    public void scrollWeapons(int delta)
    {
        // The sum may be -1 or equal to the count, and ClampIndex_Wrap brings it back into the
        // list.
        if (bIsAlive) activateWeapon(activeWeapons.ClampIndex_Wrap(curWeaponIndex + delta));
    }

    public int getCurWeaponIndex() => curWeaponIndex;
    public ItemType getActiveWeapon() => curGun ? curGun.currentItemType : ItemType.None;
    public override bool hasMeleeWeapon() => curGun && curGun.hasMeleeWeapon();
    public override bool hasGun() => curGun && curGun.hasGun();
    public bool isAiming() => curGun && curGun.isAiming;

    public ItemType getAmmoTypeForHandsWeapon()
    {
        var hands = NewHandsTarnwick.Singleton;
        // The animated hands take precedence over curGun when both exist.
        return hands ? hands.getAmmoTypeForHandsWeapon() : curGun ? curGun.getAmmoType() : ItemType.None;
    }

    public static ItemType getAmmoTypeForHandsWeaponSafe() => Singleton ? Singleton.getAmmoTypeForHandsWeapon() : ItemType.None;

    public List<ItemType> getAmmoTypesForInventoryWeapon()
    {
        var types = new List<ItemType>();
        foreach (var slot in inv.slots)
        {
            var weapon = slot.type.IsHeldWeapon() ? ItemDef.findTemplateWeaponFor(slot.type) : null;
            // Slots that are no held weapon or have no template are left out. Two weapons that
            // share a kind of ammunition add it once.
            if (weapon) types.AddUnique(weapon.ammoType);
        }
        return types;
    }

    public static List<ItemType> getAmmoTypesForInventoryWeaponSafe() => Singleton ? Singleton.getAmmoTypesForInventoryWeapon() : [];

    public void reskinArmsMaterial(Material mat)
    {
        foreach (var root in weapons)
        {
            var gun = root.GetBelow<GunTarnwickBase>(inactive: true);
            if (gun) gun.reskinArmsMaterial(mat);
        }
    }

    [EditorAction] public void fPrintWeapons()
    {
        Log.Info($"Weapons.Count = {weapons.Count}");
        Log.Info($"activeWeapons.Count = {activeWeapons.Count}");
    }

    [EditorAction] public void fPrintInventory() => inv.printInventory();

    public void listPlayerInventory()
    {
        inv.printInventory();
        for (int i = 0; i < activeWeapons.Count; i++) Log.Info($"WPN [{i}/{activeWeapons.Count}] {activeWeapons[i].type.NameOf()}");
    }

    public static void listPlayerInventorySafe() { if (Singleton) Singleton.listPlayerInventory(); }

    public void printCurWeaponInfo_OLD_Tarnwick()
    {
        Log.Info($"Cur Weapon Index: {curWeaponIndex}");
        if (!curGun) { Log.Info("CurGun is NULL"); return; }
        Log.Info($"AmmoType: {curGun.getAmmoType().NameOf()}");
        Log.Info($"ClipCur: {curGun.currentAmmo}");
        Log.Info(curGun.currentWeaponOverride ? "currentWeaponOverride: PRESENT!" : "currentWeaponOverride: NULL!");
    }

    /// <summary>
    /// Each singleton is checked by itself, so one part is printed even if the other does not
    /// exist.
    /// </summary>
    public static void printCurrentWeaponInfoSafe()
    {
        if (Singleton) Singleton.printCurWeaponInfo_OLD_Tarnwick();
        if (NewHandsTarnwick.Singleton) NewHandsTarnwick.Singleton.printCurrentWeaponInfo();
    }
}
