/*
 * Buys weapons through the shop menu, raises them and uses them on soldiers in an open field. The
 * constructor empties the player's inventory, buyAndRaise brings a weapon to rest in his hands,
 * and victim sets up a target that he looks at. The tests then press buttons and wait with until
 * for the effect, reading the shared hands singleton for weapon and state. Other tests compare the
 * weapon definitions with each other, or arm a soldier against the player.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Everything that the shop sells to fight with, in a whole game against real soldiers.</summary>
public class ArmouryTests : SoldierTest
{
    /// <summary>
    /// A victim with 5000 health outlives a hit, so any value below that proves one. Damage above
    /// 100 counts as no further merit when guns are compared.
    /// </summary>
    const int Sturdy = 5000, KillsAnySoldier = 100;

    /// <summary>
    /// The cases come from the enum, so a new held weapon joins the test by itself; the phone
    /// counts as held but is left out.
    /// </summary>
    public static TheoryData<ItemType> weapons =>
        [.. Enum.GetValues<ItemType>().Where(x => x.IsHeldWeapon() && x != ItemType.WP_MobilePhone)];

    static NewHandsTarnwick hands => NewHandsTarnwick.Singleton;

    /// <summary>
    /// xUnit makes a new instance for each case, so each starts with no items, which the exact
    /// counts in buyAndRaise rely on.
    /// </summary>
    public ArmouryTests()
    {
        openField();
        player.rotation = Vector2.Zero;
        player.clearInventory();
        Frames(2);
    }

    static void press(ButtonAction button)
    {
        player.onKeyDown(button);
        Frames();
        player.onKeyUp(button);
        Frames();
    }

    static void buyAndRaise(ItemType kind)
    {
        var (shop, def) = (UICanvasMobile.Singleton.shopMenu, ItemDef.findDefFor(kind));
        // He owns exactly the price, so a right purchase leaves 0 coins and one unit of the item.
        Preferences.Set("PlayerCoins", def.price);
        shop.setupShop();
        // The click and the dialog are replaced by setting the clicked item and answering yes.
        // Single fails if the shop offers the item twice or not at all.
        UIItemGrid.lastClickedItem = shop.invLeft.items.Single(x => x.itemDef == def);
        shop.onMSGBox_Yes(MsgBoxType.BuyItem);
        Assert.Equal((0, def.unit), (CoinsSystem.getTotal(), player.getTotalAmmo(kind)));
        player.activateWeaponByType(kind);
        // Idle means that raising is over, so callers can attack at once.
        until(() => hands.currentItemType == kind && hands.wpState == WeaponState.Idle, 2);
    }

    /// <summary>He stands still and bareheaded, and the player looks at his chest.</summary>
    static VxThirdPersonAI victim(float distance)
    {
        var him = soldier(new(0, 0, distance), 180);
        Frames(2);
        (him.Enabled, him.curHealth) = (false, Sturdy);
        DestroyNow(him.Object.FindDeepChild("Helmet"));
        Frames(10);
        lookAt(him.Get<Animator>().Bone(HumanBone.Chest).Position);
        Frames(2);
        return him;
    }

    static void lookAt(Vector3 place)
    {
        // Turns a direction into pitch and yaw in degrees, with up as negative pitch: a way with Y
        // = 0.5 gives -30, and one halfway between +Z and +X gives a yaw of 45.
        var way = Vector3.Normalize(place - player.mainCamera.Object.Position);
        player.rotation = new Vector2(-MathF.Asin(way.Y), MathF.Atan2(way.X, way.Z)) / Maths.Radians;
    }

    [Theory]
    [MemberData(nameof(weapons))]
    public void Each_is_bought_raised_and_used_and_does_its_work(ItemType kind)
    {
        buyAndRaise(kind);
        var weapon = hands.wpn;
        // What fires no projectile must work at close range, hence 2 m instead of 12.
        var him = victim(weapon.projectile ? 12 : 2);
        if (kind == ItemType.WP_MedKit)
        {
            (him.Enabled, him.team) = (true, player.team);
            // A medkit needs a fallen friend: he joins the player's team and takes 10000 damage
            // against 5000 health.
            him.applyDamage(2 * Sturdy, null, null, DamageType.Bullet);
            until(() => him.canBeRevivedByMedkit(), 2);
        }
        int health = player.curHealth;
        press(ButtonAction.Attack);
        until(() => kind == ItemType.WP_MedKit ? him.bIsAlive : him.curHealth < Sturdy, 6);
        Assert.Equal(health, player.curHealth);
        // The weapon object may be gone after its last use, so it is checked first. Without a
        // projectile, melee weapons stay in the inventory and the rest are used up.
        if (weapon && weapon.projectile) reload(weapon);
        else Assert.Equal(ItemDef.findDefFor(kind).isMeleeWeapon(), player.hasAny(kind));
    }

    static void reload(Weapon gun)
    {
        until(() => hands.wpState == WeaponState.Idle, 1);
        int spare = player.getTotalAmmo(gun.ammoType);
        Assert.Equal((gun.totalClipSize - 1, true), (gun.curClipSize, ItemDef.getBuyableItemDefs().Exists(x => x.type == gun.ammoType)));
        press(ButtonAction.Reload);
        // Waiting first for the clip to vanish proves that the reload has begun; otherwise the
        // wait for Idle could be met by the state before it.
        until(() => !gun.Object.FindDeepChild("Clip").Active, 1);
        until(() => hands.wpState == WeaponState.Idle, 3);
        // One shot was fired, so the reload takes exactly one round from the spare ones.
        Assert.Equal((gun.totalClipSize, spare - 1), (gun.curClipSize, player.getTotalAmmo(gun.ammoType)));
    }

    [Fact]
    public void No_gun_beats_a_dearer_one_of_its_kind_in_every_respect_or_sounds_like_another()
    {
        var guns = ItemDef.itemDefWeapons.FindAll(x => x.weapon.projectile);
        // Each merit is turned so that more is better, hence the minus before delay and zoom.
        // Damages of 120 and 350 both count as 100.
        static float[] merits(Weapon x) => [Math.Min(x.damage, KillsAnySoldier), x.totalClipSize, -x.delayBetweenShots, -x.zoomMin];
        // A pair is reported when the cheaper gun is at least equal in all merits, so equal guns
        // at different prices fail too. Dearer guns with an explosion are spared, as the blast is
        // not among the merits.
        var overpriced =
            from dear in guns
            from cheap in guns
            where cheap.price < dear.price && cheap.weapon.animGroup == dear.weapon.animGroup
            where !dear.weapon.projectile.Get<BulletScript>().explosionTemplate
            where merits(cheap.weapon).Zip(merits(dear.weapon)).All(x => x.First >= x.Second)
            select $"{dear.type} against {cheap.type}";
        Assert.Empty(overpriced);
        Assert.Distinct(guns.Select(x => x.weapon.shootSound));
    }

    [Fact]
    public void A_rocket_bursts_on_a_helmet_too_and_its_smoke_outlasts_it()
    {
        buyAndRaise(ItemType.WP_SciFiRocketLauncher);
        var (him, beside) = (soldier(new(0, 0, 15)), soldier(new(3, 0, 15)));
        Frames(2);
        him.Enabled = false;
        Frames(20);
        var helmet = him.Object.FindDeepChild("Helmet");
        helmet.Position += Vector3.UnitY;           // clear of his head, which is solid
        // The shot keeps the helmet's X and Y and starts at z = 1, so it flies level into the
        // raised helmet and passes over his head.
        hands.wpn.doShotAlongRay(new(helmet.Get<Collider>().Bounds.Center with { Z = 1 }, Vector3.UnitZ));
        until(() => !World.First<BulletScript>(), 1);
        // He stands 3 m beside the line of fire, so only the blast can have killed him.
        Assert.False(beside.bIsAlive);
        Assert.InRange(World.First<Trail>().Get<ParticleSystem>().Count, 30, 60);
        until(() => !World.First<Trail>(), 3);
    }

    [Theory]
    [InlineData(ItemType.WP_SciFiBluePlasmaGun, "Impact_Plasma")]
    [InlineData(ItemType.WP_SciFiRocketLauncher, "Explosion_Grenade")]
    public void Slow_shots_too_hit_the_head_that_the_cross_is_on(ItemType kind, string effect)
    {
        buyAndRaise(kind);
        foreach (float distance in (float[])[5, 35, 35, 35])
        {
            // With the player at z = -20 and the victim at distance - 20, the gap along Z is the
            // distance itself.
            putPlayer(new(-3, 0, -20));
            var him = victim(distance - 20);
            var head = him.an.Bone(HumanBone.Head).GetBelow<Collider>(inactive: false);
            // The player strafes while the view is corrected each frame, so the shot leaves a
            // moving shooter whose cross stays on the head.
            Input.Post(InputEvent.Down("D"));
            for (int i = 0; i < 20; i++)
            {
                lookAt(head.Bounds.Center);
                Frames();
            }
            press(ButtonAction.Attack);
            Input.Post(InputEvent.Up("D"));
            until(() => !World.First<BulletScript>(), 2);
            // Templates have no scene and are skipped; the last effect of that name belongs to
            // this shot.
            var end = World.AllNamed(effect).Last(x => x.Scene != null);
            Assert.InRange(Vector3.Distance(end.Position, head.Bounds.Center), 0, 0.25f);
            DestroyNow(him.Object);
            Frames(80);
        }
    }

    [Fact]
    public void The_old_rifle_carries_one_scope_and_is_aimed_through_it()
    {
        buyAndRaise(ItemType.WP_M1_Sniper);
        press(ButtonAction.Aim);
        until(() => !hands.cam.Enabled && hands.camMain.FieldOfView <= 30, 1);
        Assert.Equal(hands.wpn.tag_scope, Assert.Single(World.All<WeaponAttachment>()).Object.Parent);
        // Aim is a toggle, so the second press leaves it switched off at the end.
        press(ButtonAction.Aim);
    }

    [Fact]
    public void Its_scope_can_be_zoomed_by_whoever_aims_while_he_raises_it()
    {
        // The item is added without buyAndRaise, which would wait for Idle; here the press must
        // fall into Starting.
        player.addItem(ItemType.WP_M1_Sniper, 5);
        player.activateWeaponByType(ItemType.WP_M1_Sniper);
        Frames();
        Assert.Equal(WeaponState.Starting, hands.wpState);
        press(ButtonAction.Aim);
        until(() => !hands.cam.Enabled, 1);
        float zoom = hands.curZoom;
        hold("Minus", 0.5f);
        // Half a second on the key moves the zoom by 7.5, that is 15 a second.
        Assert.Equal(zoom + 7.5f, hands.curZoom, 0.5f);
        press(ButtonAction.Aim);
    }

    [Theory]
    [InlineData(ItemType.WP_SciFiGun)]
    [InlineData(ItemType.WP_SciFiBluePlasmaGun)]
    [InlineData(ItemType.WP_SciFiLaserGun)]
    [InlineData(ItemType.WP_SciFiRocketLauncher)]
    [InlineData(ItemType.WP_LongSword)]
    public void Soldiers_hurt_the_player_with_it_and_only_the_laser_draws_a_beam(ItemType kind)
    {
        var him = soldier(new(0, 0, 14), 180);
        Frames(2);
        him.Get<VxThirdPersonControl>().setWeaponFromItemType(kind);
        int health = player.curHealth;
        // The time is long because a soldier with a sword must first cross the 14 m.
        until(() => player.curHealth < health, 20);
        var beam = him.getWeapon().Get<LineRenderer>();
        Assert.Equal(kind == ItemType.WP_SciFiLaserGun, beam && beam.Enabled && beam.SharedMaterial);
        // This much damage kills him, and his beam must go out with him, whether it is disabled or
        // destroyed.
        him.applyDamage(Sturdy, null, player, DamageType.Bullet);
        until(() => !beam || !beam.Enabled, 1);
    }
}
