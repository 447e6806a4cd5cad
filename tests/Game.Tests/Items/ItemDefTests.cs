/*
 * Builds item definitions in code and checks how the static lookups of ItemDef treat them. The
 * helpers prepare inactive objects: define fills one and then activates it, while template leaves
 * its object inactive as a source for copies. The tests then ask by type, by name or by index and
 * pin down which candidate wins and what an unknown type or empty list returns.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>How kinds of items are found, named and brought into the world.</summary>
public class ItemDefTests : GameTest
{
    /// <summary>
    /// The object stays inactive until type, label and the fields from setUp are in place, so
    /// activation meets a finished definition.
    /// </summary>
    static ItemDef define(string name, ItemType type, Action<ItemDef> setUp = null)
    {
        var o = new SceneObject(name);
        o.SetActive(false);
        var def = o.Add<ItemDef>();
        (def.type, def.labelName) = (type, $"a {name}");
        setUp?.Invoke(def);
        o.SetActive(true);
        return def;
    }

    static T template<T>(string name) where T : Component, new()
    {
        var o = new SceneObject(name);
        o.SetActive(false);
        return o.Add<T>();
    }

    static Weapon axe(string name)
    {
        var weapon = template<Weapon>(name);
        (weapon.animGroup, weapon.tagBarrel) = (WPAnimGroup.Axe, weapon.Object);
        return weapon;
    }

    [Fact]
    public void The_first_of_a_name_or_kind_counts()
    {
        // With nothing defined yet, the weapon lookup gives None and the name falls back to that
        // of the enum value.
        Assert.Equal((ItemType.None, "Key_Red"), (ItemDef.getRandomMeleeWeaponType(), ItemDef.getNameSafe(ItemType.Key_Red)));
        var first = define("Axe", ItemType.WP_FireAxe, x => x.pfb_weapon = axe("Red axe"));
        // A repeated name costs the second axe its place in getItemDefs and findDefFor, yet the
        // melee list keeps it. A repeated type under another name, as with the two pets, stays
        // listed, and the first one answers lookups.
        var second = define("Axe", ItemType.WP_DoubleAxe, x => x.pfb_weapon = axe("Double axe"));
        var pet = define("Pet", ItemType.AN_Cat);
        var other = define("Other pet", ItemType.AN_Cat);
        Assert.Contains("Warning: Duplicate itemdef - Axe", log);
        Assert.Equal([first, pet, other], ItemDef.getItemDefs(false));
        Assert.Equal([first, second], ItemDef.getMeleeWeaponsDefs());
        // Neither "Pet" nor "a Pet" contains "cat", so this match comes from the type AN_Cat,
        // regardless of case.
        Assert.Equal((pet, pet), (ItemDef.findDefFor(ItemType.AN_Cat), ItemDef.findDefForName("cat")));
        Assert.Equal("a Pet", ItemDef.getNameSafe(ItemType.AN_Cat));
        Assert.Equal(first.weapon, ItemDef.findTemplateWeaponForNameIncluding("axe"));
        Assert.Null(ItemDef.findDefFor(ItemType.WP_DoubleAxe));
        DestroyNow(first.Object);
        Assert.Equal([second], ItemDef.getMeleeWeaponsDefs());
    }

    [Fact]
    public void A_thing_to_drop_is_chosen_in_another_order_than_a_thing_to_show()
    {
        var (bonus, thing, gun) = (template<Pickup>("Bonus"), template<PickupSimple>("Thing"), axe("Gun"));
        new SceneObject("Spins", new SceneObject("Moves", bonus.Object));
        // With all three templates set, showing picks pfb_pickup, but dropping picks
        // pfb_newPickup. The saber below has only a weapon, which is then what the loot list
        // spawns.
        define("Both", ItemType.Coin, x => (x.pfb_pickup, x.pfb_newPickup, x.pfb_weapon) = (bonus, thing, gun));
        define("Gun", ItemType.WP_Saber, x => (x.pfb_newPickup, x.pfb_weapon) = (null, gun));
        Assert.Equal((bonus.Object, bonus), (ItemDef.findTemplateFor(ItemType.Coin), ItemDef.findTemplatePickupFor(ItemType.Coin)));
        var dropped = ItemDef.instantiatePickupFor(ItemType.Coin);
        Assert.True(dropped.Active && dropped.Get<PickupSimple>());
        Assert.Null(ItemDef.instantiatePickupFor(ItemType.Engine));

        var loot = new SceneObject("Loot").Add<ItemTypeList>();
        Assert.Null(loot.spawnRandomInstanceAt(Vector3.One, Quaternion.Identity));
        loot.types.Add(ItemType.WP_Saber);
        Assert.Equal(Vector3.One, loot.spawnRandomInstanceAt(Vector3.One, Quaternion.Identity).Position);
    }

    [Fact]
    public void Animals_are_counted_into_the_list()
    {
        Assert.Null(ItemDef.instantiateAnimalByIndex(0));
        foreach (string name in (string[])["Hen", "Hound"])
            define(name, ItemType.AN_Dog, x => x.animal = template<VoxelAnimalController>($"{name} model"));
        // The index is clamped to the two animals: -5 becomes 0 (Hen) and 9 becomes 1 (Hound).
        Assert.Equal(["Hen model", "Hen model", "Hound model", "Hound model"],
            ((int[])[-5, 0, 1, 9]).Select(i => ItemDef.instantiateAnimalByIndex(i).Object.Name));
    }
}
