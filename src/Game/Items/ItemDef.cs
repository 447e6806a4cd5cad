using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What one kind of item is called, costs and looks like: as a weapon, in the world, in the shop.
/// The whole game looks item kinds up through the static operations; a kind without a definition is never an error.
/// </summary>
public class ItemDef : Component
{
    public static readonly List<ItemDef> itemDefs = [], itemDefWeapons = [], itemDefAnimals = [];

    public string labelName = "";
    public Sprite icon;
    public ItemType type;
    /// <summary>Coins.</summary>
    public int price = 5;
    /// <summary>How many the shop gives for one purchase.</summary>
    public int unit = 1;
    /// <summary>What a weapon dropped by a level spawner gives on top when it is picked up.</summary>
    public int extraStartAmmoCount = 100;
    public GrenadeScript pfb_grenade;
    public OnDemand<Weapon> pfb_weapon;
    public Tank pfb_tank;
    /// <summary>The bonus that is taken by walking into it.</summary>
    public Pickup pfb_pickup;
    /// <summary>What lies in the world and is taken with the use button.</summary>
    public OnDemand<PickupSimple> pfb_newPickup;
    public VoxelAnimalController animal;
    public Shield pfb_shield;

    /// <summary>The template itself: asking reads it.</summary>
    public Weapon weapon => pfb_weapon;
    public PickupSimple newPickup => pfb_newPickup;

    public override void OnCreate()
    {
        if (hasDefNamed(Object.Name)) Log.Warning($"Duplicate itemdef - {Object.Name}");
        else itemDefs.Add(this);
        if (pfb_weapon) itemDefWeapons.Add(this);
        if (animal) itemDefAnimals.Add(this);
    }

    public override void OnDestroy()
    {
        itemDefs.Remove(this);
        itemDefWeapons.Remove(this);
        itemDefAnimals.Remove(this);
    }

    public static ItemDef findDefFor(ItemType t)
    {
        foreach (var def in itemDefs)
            if (def.type == t) return def;
        return null;
    }

    /// <summary>By a part of the definition's name or of the kind's name, letter case ignored.</summary>
    public static ItemDef findDefForName(string s)
    {
        foreach (var def in itemDefs)
            if (has(def.Object.Name) || has(def.type.NameOf())) return def;
        return null;

        bool has(string name) => name.Contains(s, StringComparison.InvariantCultureIgnoreCase);
    }

    public static bool hasDefNamed(string s)
    {
        foreach (var def in itemDefs)
            if (def.Object.Name == s) return true;
        return false;
    }

    public static string getNameSafe(ItemType t)
    {
        var def = findDefFor(t);
        return def ? def.labelName : t.NameOf();
    }

    public static List<ItemDef> getItemDefs(bool bSkipVehicles) => itemDefs.FindAll(def => !bSkipVehicles || !def.pfb_tank);
    public static List<ItemDef> getBuyableItemDefs() => itemDefs.FindAll(def => !def.pfb_tank && IsItemBuyableCheck.isItemBuyable(def));

    /// <summary>What the item is in the world: bonus, grenade, tank, weapon or thing to pick up, in this order.</summary>
    public static SceneObject findTemplateFor(ItemType t)
    {
        var def = findDefFor(t);
        return def ? firstOf(def.pfb_pickup, def.pfb_grenade, def.pfb_tank, def.weapon, def.newPickup) : null;
    }

    /// <summary>A new one to drop or to show: thing to pick up, bonus, weapon or grenade, in this order.</summary>
    public static SceneObject instantiatePickupFor(ItemType t)
    {
        var def = findDefFor(t);
        var template = def ? firstOf(def.newPickup, def.pfb_pickup, def.weapon, def.pfb_grenade) : null;
        if (!template) return null;
        var made = template.Clone();
        made.SetActive(true);
        return made;
    }

    public static SceneObject instantiatePickupFor(ItemDef def) => def ? instantiatePickupFor(def.type) : null;

    public static Pickup findTemplatePickupFor(ItemType t)
    {
        var def = findDefFor(t);
        return def ? def.pfb_pickup : null;
    }

    public static GrenadeScript findTemplateGrenadeFor(ItemType t)
    {
        var def = findDefFor(t);
        return def ? def.pfb_grenade : null;
    }

    public static Weapon findTemplateWeaponFor(ItemType t)
    {
        var def = findDefFor(t);
        if (!def) return null;
        if (def.weapon && !def.weapon.tagBarrel) Log.Error($"ItemDef: {def.Object.Name} returns weapon with NULL barrel");
        return def.weapon;
    }

    public static Weapon instantiateWeaponFor(ItemType t)
    {
        var template = findTemplateWeaponFor(t);
        return template ? template.Clone() : null;
    }

    public static Weapon findTemplateWeaponForNameIncluding(string s)
    {
        foreach (var def in itemDefs)
            if (def.pfb_weapon && def.pfb_weapon.Name.Contains(s)) return def.weapon;
        return null;
    }

    public static float getWeaponShotDelay(ItemType t)
    {
        var weapon = findTemplateWeaponFor(t);
        return weapon ? weapon.delayBetweenShots : 0;
    }

    public static int getWeaponClipSize(ItemType t)
    {
        var weapon = findTemplateWeaponFor(t);
        return weapon ? weapon.totalClipSize : 0;
    }

    public static bool getWeaponSemiAuto(ItemType t)
    {
        var weapon = findTemplateWeaponFor(t);
        return weapon && weapon.bSemiAuto;
    }

    public static int getWeaponDamage(ItemType t)
    {
        var weapon = findTemplateWeaponFor(t);
        return weapon ? weapon.damage : 0;
    }

    public ItemType getAmmoType() => weapon ? weapon.ammoType : ItemType.None;
    public bool isMeleeWeapon() => weapon && weapon.isMelee();

    /// <summary>What is sold with a clip full of rounds is a gun, and need not be read to find that out.</summary>
    public static List<ItemDef> getMeleeWeaponsDefs() => itemDefWeapons.FindAll(def => def.unit <= 1 && def.isMeleeWeapon());

    public static ItemType getRandomMeleeWeaponType()
    {
        var melee = getMeleeWeaponsDefs();
        return melee.Count > 0 ? Rng.Pick(melee).type : ItemType.None;
    }

    public static void setPickupExtraAmmo(SceneObject o, int count)
    {
        var weapon = o.Get<Weapon>();
        if (weapon) weapon.extraAmmoCountToGiveOnPickup = count;
    }

    /// <summary>Puzzles show an item in a slot as a mere model.</summary>
    public static void disableAndRemovePickups(SceneObject o)
    {
        disableAndRemove(o.Get<Pickup>());
        disableAndRemove(o.Get<PickupSimple>());
    }

    public static void disableAndRemoveColliders(SceneObject o)
    {
        foreach (var collider in o.GetAllBelow<Collider>(true)) disableAndRemove(collider);
    }

    public static bool hasAnyAnimal() => itemDefAnimals.Count > 0;
    public static int getRandomAnimalIndex() => Rng.Range(0, itemDefAnimals.Count);
    public static VoxelAnimalController instantiateAnimalByIndex(int i) =>
        hasAnyAnimal() ? itemDefAnimals[itemDefAnimals.ClampIndex(i)].animal.Clone() : null;

    static void disableAndRemove(Component c)
    {
        if (!c) return;
        c.Enabled = false;
        Destroy(c);
    }

    static SceneObject firstOf(params ReadOnlySpan<Component> templates)
    {
        foreach (var template in templates)
            if (template) return template.Object;
        return null;
    }
}
