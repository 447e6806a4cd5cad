/*
 * Plays the older view models with real key and mouse input in a scene of their own. The
 * constructor opens it and waits until the player has his grenades, since the tests count on what
 * he carries there. raise changes the gun, dummy puts a passive soldier ahead and tips the view
 * towards him, and the tests then compare rounds, reload state and health after set times.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The two older view models, in their own scene.</summary>
public class OlderGunTests : SoldierTest
{
    /// <summary>
    /// Read anew at each use, so after raise it is the new gun; the cast throws if the player holds
    /// another kind.
    /// </summary>
    static OlderGunViewModel gun => (OlderGunViewModel)player.curGun;

    public OlderGunTests()
    {
        open("Test_OlderGuns");
        until(() => player.hasAny(ItemType.Grenade), 1);
    }

    static void raise(ItemType type)
    {
        player.activateWeapon(type);
        Frames(2);
    }

    static VxThirdPersonAI dummy(float metres)
    {
        var dummy = soldier(player.Object.Position.Flat() + new Vector3(0, -2, metres), 180, "CombatVeteran");
        dummy.bDisabledAI = true;
        Frames(5);
        dummy.curHealth = 1000;
        // Positive pitch looks down, here by 0.45 m over the distance: about 6.4 degrees at 4 m
        // and 16.7 at 1.5 m.
        player.rotation.X = MathF.Atan2(0.45f, metres) * Maths.Degrees;
        return dummy;
    }

    [Fact]
    public void The_pistol_fires_once_for_each_press_and_reloads_when_the_empty_trigger_is_pulled()
    {
        hold("MouseLeft", 1);
        Assert.Equal(11, gun.currentAmmo);
        for (int i = 0; i < 11; i++) Key("MouseLeft");
        wait(0.3f);
        Assert.True(gun.Object.FindDeepChild("Slide").LocalPosition.Z < -0.02f);
        Key("MouseLeft");
        // The clip counts as full as soon as the reload begins, so isReloading, not the count,
        // tells when it is over.
        Assert.Equal((12, 52, true), (gun.currentAmmo, player.getTotalAmmo(ItemType.AmmoPistol), gun.isReloading));
        Assert.False(gun.bulletInMagRenderer.Enabled);
        // A press during the reload must not fire, and R on a full clip must not start another;
        // the count stays 12.
        Key("MouseLeft");
        until(() => !gun.isReloading, 3);
        Key("R");
        Assert.Equal((12, false, true), (gun.currentAmmo, gun.isReloading, gun.bulletInMagRenderer.Enabled));
    }

    [Theory]
    [InlineData(ItemType.WP_Pistol, 1)]
    [InlineData(ItemType.WP_Assault, 12)]
    [InlineData(ItemType.WP_SciFiGun, 12)]
    [InlineData(ItemType.WP_SciFiBluePlasmaGun, 2)]
    [InlineData(ItemType.WP_SciFiLaserGun, 0)]
    public void Each_gun_hurts_at_its_own_pace(ItemType type, int rounds)
    {
        raise(type);
        var victim = dummy(4);
        int before = gun.currentAmmo;
        hold("MouseLeft", 1.2f);
        // Slow projectiles get time to land and beams time to go out. The laser hurts without
        // using a round.
        wait(1);
        Assert.Equal((rounds, true), (before - gun.currentAmmo, victim.curHealth < 1000));
        Assert.DoesNotContain(gun.Object.GetAllBelow<LineRenderer>(inactive: false), x => x.Enabled);
    }

    [Fact]
    public void Only_a_gun_that_asks_for_it_reloads_by_itself()
    {
        foreach (var (type, rounds) in new[] { (ItemType.WP_Assault, 0), (ItemType.WP_SciFiGun, 30) })
        {
            raise(type);
            // With one round left, the held trigger empties the clip at once: the assault rifle
            // stays at 0, the other refills to 30.
            gun.currentAmmo = 1;
            hold("MouseLeft", 1.3f);
            Assert.Equal(rounds, gun.currentAmmo);
        }
        raise(ItemType.WP_Assault);
        until(() => !gun.isReloading, 5);
        Key("R");
        Assert.Equal((30, true, false), (gun.currentAmmo, player.hasGun(), player.hasMeleeWeapon()));
        player.applyDamage(player.curHealth, null, null, DamageType.Impact);
        Assert.False(gun.armsVisual.Active);
    }

    [Fact]
    public void The_grenade_waits_until_he_has_looked_at_his_gun()
    {
        Key("T");
        wait(0.3f);
        Key("G");
        Key("MouseLeft");
        wait(2);
        // The grenade is already taken from the stock, but not thrown while he still looks at his
        // gun; the click fires nothing either.
        Assert.Equal((12, 9, null), (gun.currentAmmo, player.getTotalAmmo(ItemType.Grenade), World.First<GrenadeScript>()));
        until(() => World.First<GrenadeScript>(), 2);
        wait(1);
        Assert.Equal(player, World.All<GrenadeScript>().Single().bulletOwner);
    }

    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(3, false)]
    public void The_knife_lands_late_and_only_nearby(float metres, bool hurts)
    {
        var victim = dummy(metres);
        Key("V");
        wait(1);
        // The blow falls between 1 and 1.2 seconds after the key, so he must still be unhurt here.
        Assert.Equal(1000, victim.curHealth);
        wait(0.2f);
        Assert.Equal(hurts, victim.curHealth < 1000);
    }
}
