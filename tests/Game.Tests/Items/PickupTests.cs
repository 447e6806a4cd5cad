/*
 * Drives the real pickup paths with a player in a level: bonuses taken by touch, things and guns
 * taken with the use button, items spent at a spot, and guns laid on the ground. Most tests place
 * an object where the player reaches it, run some frames so that start-up and triggers happen, and
 * then compare ammo, coins and health with the messages from told(). That call also empties the
 * messages, so each check sees only what came since the last one.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What lies about for the player, and how it comes back.</summary>
public class PickupTests : LevelTest
{
    /// <summary>
    /// The flag is static, and xUnit builds a new instance for each test, so it is set again before
    /// every one.
    /// </summary>
    public PickupTests() => MapDef.bGameReady = true;

    [Fact]
    public void A_bonus_is_taken_by_walking_into_it_and_comes_back_after_fifteen_seconds()
    {
        var coin = Templates.Get("Pickup_Coin").Get<Pickup>();
        var cache = new SceneObject("Cache");
        // The cache starts inactive so that its coin is unknown at first; the place must stay
        // empty until the cache is switched on.
        cache.SetActive(false);
        cache.Add<ItemPickupCache>().pickupsToCache.Add(coin);
        var place = new SceneObject("Place") { Position = new(0, 1.2f, 10) }.Add<RandomItemSpawn>();
        new SceneObject("Driver").Add<ItemPickupRandomSpawner>();
        Frames(2);
        Assert.False(place.spawned);                    // nothing to choose from yet
        cache.SetActive(true);
        Frames(2);
        Assert.True(place.spawned);

        int coins = CoinsSystem.getTotal();
        player.Object.Position = new(0, 1.25f, 10);
        Frames(3);
        // He steps away at once, otherwise he would collect the next coin as soon as it appeared
        // and the later totals would be wrong.
        player.Object.Position = new(0, 1.25f, 0);
        Assert.Equal((coins + 1, false), (CoinsSystem.getTotal(), (bool)place.spawned));
        Assert.Equal(["Picked up coin."], told());
        // The coin must return between 730 and 760 frames from here. With frames of 0.02 s that is
        // 14.6 to 15.2 s, around the fifteen in the name.
        Frames(730);
        Assert.False(place.spawned);
        Frames(30);
        Assert.True(place.spawned);
        // A price one above the purse is refused and takes nothing; a price equal to the purse
        // leaves 0. Tuples are evaluated from left to right, so each total is read after its
        // purchase.
        Assert.Equal((false, coins + 1), (CoinsSystem.buyVal(coins + 2), CoinsSystem.getTotal()));
        Assert.Equal((true, 0), (CoinsSystem.buyVal(coins + 1), CoinsSystem.getTotal()));
    }

    [Fact]
    public void A_thing_is_taken_with_the_use_button_and_sets_off_what_waits_for_it()
    {
        var item = Templates.Get("Item_AmmoAssault").Clone(new(0, 1.6f, 1.2f), Quaternion.Identity);
        // Kinematic keeps the ammo hanging in front of him instead of falling out of reach before
        // he presses the button.
        item.Get<Body>().Kinematic = true;
        var hidden = new SceneObject("Hidden");
        var alarm = new SceneObject("Alarm");
        alarm.SetActive(false);
        var trigger = alarm.Add<TriggerActivate>();
        trigger.tgToActivate = hidden;
        alarm.SetActive(true);
        item.Get<PickupSimple>().triggerOnPickedUp = [trigger];
        Frames(2);
        // Nothing here switched the object off, so it is the waiting trigger that hides its target
        // until the pickup fires it.
        Assert.False(hidden.Active);
        press(ButtonAction.Use);
        Frames();
        Assert.Equal((90, true, false), (player.getTotalAmmo(ItemType.AmmoAssault), hidden.Active, (bool)item));
        Assert.Equal(["Picked up Rifle rounds (90 rounds)."], told());
    }

    [Fact]
    public void A_gun_from_the_ground_is_new_or_gives_its_rounds()
    {
        Assert.NotNull(ScriptManager.Singleton.createFile("""
            void Taken(var by) { setSessionGlobal("spoils", getSessionGlobal("spoils") + 1); }
            """, "spoils"));
        // The global starts as the number 0 so that the script can add 1 to it; it reaches 3 after
        // three guns.
        SessionGlobalVariables.Singleton.setVariable("spoils", new ScriptValue(0f));
        // Puts a gun before the player, takes it and returns the messages. The rounds are set
        // after two frames, so start-up cannot overwrite them.
        string[] take(int rounds, int extra)
        {
            var gun = Templates.Get("WP_UMP45").Clone(new(0, 1.6f, 1.2f), Quaternion.Identity).Get<Weapon>();
            Frames(2);
            (gun.curClipSize, gun.extraAmmoCountToGiveOnPickup) = (rounds, extra);
            gun.setOnPlayerPickup("spoils::Taken");
            press(ButtonAction.Use);
            Frames(80);
            Assert.False(gun);
            return told();
        }
        Assert.Equal(["Picked up Heavy SMG with 7 SMG rounds."], take(7, 10));
        Assert.Equal(ItemType.WP_UMP45, player.getActiveWeapon());
        // A gun he lacks keeps its 7 rounds in the clip, and the extra 10 go to the reserve.
        Assert.Equal((7, 10), (player.getTotalAmmo(ItemType.WP_UMP45), player.getTotalAmmo(ItemType.AmmoSmg)));
        take(5, 0);
        // He has this gun already, so its 5 rounds join the reserve: 10 + 5 = 15, with the clip
        // still at 7.
        Assert.Equal((7, 15), (player.getTotalAmmo(ItemType.WP_UMP45), player.getTotalAmmo(ItemType.AmmoSmg)));
        take(0, 0);
        // An empty gun still gives something: from 15, the reserve must grow by 1 to 24 rounds.
        Assert.InRange(player.getTotalAmmo(ItemType.AmmoSmg), 16, 39);
        Assert.Equal(3, SessionGlobalVariables.Singleton.getVariable("spoils").getFloatValue());
    }

    [Theory]
    [InlineData(BonusPickupType.Health, ItemType.None, "Picked up health.", 0, 100)]
    [InlineData(BonusPickupType.Armor, ItemType.None, "Picked up armor/health.", 0, 100)]
    [InlineData(BonusPickupType.Coin, ItemType.Gold_Cup, "Picked up Golden cup.", 1, 50)]
    [InlineData(BonusPickupType.None, ItemType.Bandage, "Picked up Bandage.", 0, 50)]
    public void A_bonus_gives_what_it_is_and_only_names_its_item(BonusPickupType type, ItemType item, string text, int coins, int health)
    {
        int before = CoinsSystem.getTotal();
        // Takes health from 100 to 50, so the cases that heal end at 100 and the others stay at
        // 50.
        player.applyDamage(50, null, null, DamageType.Impact);
        var bonus = new SceneObject("Bonus").Add<Pickup>();
        new SceneObject("Spins", new SceneObject("Moves", bonus.Object));
        (bonus.type, bonus.itemType) = (type, item);
        player.handlePickupTriggerEnter(bonus);
        Assert.Equal([text], told());
        // The bandage count is 2 in all four cases, even where the bonus names Bandage: itemType
        // supplies the text, but no item is handed over.
        Assert.Equal((before + coins, health, 2), (CoinsSystem.getTotal(), player.curHealth, player.getTotalAmmo(ItemType.Bandage)));
    }

    [Fact]
    public void An_item_is_used_up_where_it_belongs()
    {
        var wheel = put<InteractionableFurnitureBase>(new(3, 1, 3), new(0.3f));
        var spot = new SceneObject("Spot") { Position = new(0, 1.6f, 1.2f) }.Add<EnablePlayerInteractionForItem>();
        (spot.target, spot.requiredItem) = (wheel, ItemType.Valve_Rusty);
        Frames(2);
        press(ButtonAction.Use);
        Assert.Equal(["You need Valve_Rusty."], told());
        // The wheel was active when made; as the spot's target it is off until the right item is
        // used.
        Assert.False(wheel.Object.Active);
        player.addItem(ItemType.Valve_Rusty, 1);
        press(ButtonAction.Use);
        // Success does three things together: the target appears, the spot switches itself off and
        // the valve is used up.
        Assert.Equal((true, false, false), (wheel.Object.Active, spot.Object.Active, player.hasAny(ItemType.Valve_Rusty)));
    }

    [Fact]
    public void A_gun_lies_on_its_side_on_what_is_below_its_place()
    {
        put<DestroyableBase>(new(4, 0.5f, 4), new(1));
        var place = Templates.Get("Ground_Weapon").Clone(new(4, 2, 4), Maths.Euler(0, 30, 0));
        Frames(15);
        var gun = World.All<Weapon>().Find(x => x.Object.Layer == Layers.Number("Weapon"));
        Assert.Equal((ItemType.WP_Pistol, 100), (gun.itemType, gun.extraAmmoCountToGiveOnPickup));
        // The block is centred at 0.5 with its top at 1, so the gun must have come down from 2 to
        // rest there. A height of at most 0.08 shows that it lies flat.
        Assert.Equal(1, BoundsHelper.GetBounds(gun.Object).Min.Y, 2);
        Assert.InRange(BoundsHelper.GetBounds(gun.Object).Size.Y, 0, 0.08f);

        Templates.Get("Ground_Weapon").Clone(new(-4, 2, 4), Quaternion.Identity);
        Frames(15);
        // Read after both guns exist: had the doubling been written into the template, they would
        // equal this value instead of twice it.
        float usual = ItemDef.findTemplateWeaponFor(ItemType.WP_Pistol).Object.GetBelow<LevelOfDetail>(inactive: true).Levels[0].Height;
        var lying = World.All<Weapon>().FindAll(x => x.Object.Layer == Layers.Number("Weapon"));
        Assert.Equal([2 * usual, 2 * usual], lying.Select(x => x.Object.GetBelow<LevelOfDetail>(inactive: true).Levels[0].Height));
    }
}
