using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The player on a bare floor, with everything that he can hold.</summary>
public class WeaponTests : FloorTest
{
    /// <summary>Those of the player and the map, not the templates.</summary>
    static int countWeapons() => World.AllLoaded<Weapon>().Count(x => x.Object.Scene != null);

    sealed class Dummy : AITargetBaseExt
    {
        public int damage, hits;
        public bool revived, sick;

        public override bool canBeRevivedByMedkit() => !bIsAlive || sick;
        public override bool reviveByPlayer(NewHandsTarnwick hands) => revived = bIsAlive = true;

        public override void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage) =>
            applyDamage(baseDamage, hitObject, attacker, DamageType.Bullet);

        public override void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type)
        {
            this.damage += damage;
            hits++;
        }
    }

    sealed class PlainGun : GunTarnwickBase;

    sealed class Prop : DestroyableBase
    {
        public readonly List<(int damage, ItemType by, DamageType type)> hits = [];
        public override void applyDamage(int baseDamage, ItemType atkItem, DamageType dt) => hits.Add((baseDamage, atkItem, dt));
    }

    sealed class FuelTank : DestroyableBase
    {
        public override void onDestroyableDeath() => ExplosionHelper.doExplosion(Object.Position, 5, null, null, 1, 100);
    }

    static NewHandsTarnwick hands => NewHandsTarnwick.Singleton;

    void hold(ItemType weapon, int rounds)
    {
        player.addItem(weapon, rounds);
        player.activateWeaponByType(weapon);
        Frames(50);
        Assert.Equal((weapon, WeaponState.Idle, rounds), (player.getActiveWeapon(), hands.wpState, hands.wpn.curClipSize));
    }

    [Theory]
    [InlineData(ItemType.WP_Pistol, 12, 1)]             // one for each press
    [InlineData(ItemType.WP_M40A3_Sniper, 5, 1)]
    [InlineData(ItemType.WP_Assault, 30, 10)]
    [InlineData(ItemType.WP_AK74u, 4, 4)]
    [InlineData(ItemType.WP_UMP45, 0, 0)]
    public void A_held_trigger_fires_as_the_weapon_allows(ItemType weapon, int rounds, int shots)
    {
        hold(weapon, rounds);
        var target = put<Dummy>(new(0, 6, 20), new(4, 12, 0.5f));
        press(ButtonAction.Attack, 1);
        Frames(20);
        Assert.Equal(rounds - shots, hands.wpn.curClipSize);
        Assert.Equal(rounds - shots, player.activeWeapons[player.getCurWeaponIndex()].count);
        Assert.Equal((shots, shots * hands.wpn.damage), (target.hits, target.damage));
    }

    [Fact]
    public void Who_leaves_a_vehicle_only_raises_a_weapon()
    {
        hold(ItemType.WP_Assault, 30);          // beside his pistol
        player.warpToVehicle(new SceneObject("Truck").Add<DummyVehicle>());
        Frames(20);
        player.exitCurrentVehicle();
        Assert.Equal((player.getActiveWeapon(), WeaponState.Starting), (hands.wpn.itemType, hands.wpState));
    }

    [Fact]
    public void Every_weapon_has_its_parts_and_clips_and_points_ahead_when_aimed()
    {
        foreach (var def in ItemDef.itemDefWeapons.Where(x => x.weapon.animGroup != WPAnimGroup.Grenade))
        {
            player.clearInventory();
            hold(def.type, 3);
            var weapon = hands.wpn;
            string[] clips = ["_Start", "_Idle", "_Aim", "_Primary", weapon.isMelee() ? "_Secondary" : "_Reload", "_Stop"];
            Assert.All(clips, x => Assert.True(hands.hasSubAnim(x), $"{def.type} lacks {x}"));
            Assert.True(def.icon && weapon.tagBarrel, $"{def.type} lacks its icon or its muzzle");
            if (weapon.isMelee()) continue;
            Assert.True(weapon.projectile && weapon.shootSound && weapon.Object.FindDeepChild("Clip"), $"{def.type} is incomplete");
            press(ButtonAction.Aim);
            Frames(30);
            Assert.InRange(Maths.Angle(weapon.tagBarrel.Forward, hands.cam.Object.Forward), 0, 3);
            Assert.Equal(0.5f, hands.cam.ToView(weapon.tagBarrel.Position).X, 0.02f);
            press(ButtonAction.Aim);
            Frames(10);
        }
    }

    [Theory]
    [InlineData(ItemType.WP_Pistol, 0.079f)]
    [InlineData(ItemType.WP_UMP45, 0.13f)]
    [InlineData(ItemType.WP_Assault, 0.152f)]
    [InlineData(ItemType.WP_AK74u, 0.152f)]
    [InlineData(ItemType.WP_SciFiGun, 0.152f)]          // hung at an angle of its own
    [InlineData(ItemType.WP_M40A3_Sniper, 0.152f)]
    public void Bullets_go_where_the_sights_point(ItemType weapon, float sightsAboveGrip)
    {
        hold(weapon, 12);
        press(ButtonAction.Aim);
        Frames(50);
        var gun = hands.wpn.Object;
        foreach (float ahead in (float[])[0, 0.3f])
        {
            var seen = hands.cam.ToView(gun.Position + gun.Up * sightsAboveGrip + gun.Forward * ahead);
            Assert.InRange(Vector2.Distance(new(seen.X, seen.Y), new(0.5f)), 0, 0.004f);
        }
        foreach (float distance in (float[])[25, 50])
        {
            player.rotation = Vector2.Zero;             // the shot before has kicked him
            var target = put<Dummy>(player.mainCamera.Object.Position + new Vector3(0, 0, distance), new(0.1f));
            Frames();
            press(ButtonAction.Attack);
            Frames(70);
            Assert.Equal(1, target.hits);
            DestroyNow(target.Object);
        }
        press(ButtonAction.Aim);
    }

    [Fact]
    public void He_carries_his_weapon_while_he_runs_and_fires_it_all_the_same()
    {
        hold(ItemType.WP_Assault, 30);
        float aside() => Maths.Angle(hands.wpn.tagBarrel.Forward, player.mainCamera.Object.Forward);
        player.onKeyDown(ButtonAction.Sprint);
        Frames(30);
        Assert.InRange(aside(), 30, 60);
        player.onKeyDown(ButtonAction.Attack);
        Frames(10);
        Assert.InRange(aside(), 0, 10);
        player.onKeyUp(ButtonAction.Attack);
        Frames(30);
        Assert.InRange(aside(), 30, 60);
        player.onKeyUp(ButtonAction.Sprint);
        Frames(20);
        Assert.InRange(aside(), 0, 10);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_weapon_keeps_its_rhythm_at_any_frame_rate(int framesASecond)
    {
        hold(ItemType.WP_Assault, 100);
        player.onKeyDown(ButtonAction.Attack);
        Frames(framesASecond * 3, 1.0 / framesASecond);
        player.onKeyUp(ButtonAction.Attack);
        Assert.InRange(100 - hands.wpn.curClipSize, 29, 31);
    }

    [Fact]
    public void Bullets_leave_their_shooter_alone_and_reach_what_stands_before_his_eyes()
    {
        hold(ItemType.WP_Pistol, 12);
        player.rotation = new(60, 0);
        press(ButtonAction.Attack);
        Frames(5);
        Assert.Equal((100, 1), (player.curHealth, Decal.decals.Count));
        player.rotation = Vector2.Zero;
        var near = put<Dummy>(player.mainCamera.Object.Position + new Vector3(0, 0, 0.35f), new(0.4f, 0.4f, 0.1f));
        near.Object.Layer = Layers.Number("Hitbox");
        Frames(20);
        press(ButtonAction.Attack);
        Frames(5);
        Assert.Equal(1, near.hits);
    }

    [Fact]
    public void A_press_on_an_empty_clip_reloads_with_what_is_left()
    {
        hold(ItemType.WP_Assault, 1);
        player.addItem(ItemType.AmmoAssault, 12);
        press(ButtonAction.Attack);
        Frames(20);
        press(ButtonAction.Attack);
        Frames(5);
        Assert.Equal((WeaponState.Reloading, 0), (hands.wpState, hands.wpn.curClipSize));
        press(ButtonAction.Aim);
        press(ButtonAction.Attack);
        Frames(20);
        Assert.Equal((WeaponState.Reloading, false, 0), (hands.wpState, hands.isAiming, hands.wpn.curClipSize));
        Assert.False(hands.wpn.Object.FindDeepChild("Clip").Active);
        Frames(100);
        Assert.Equal((WeaponState.Idle, 12, false), (hands.wpState, hands.wpn.curClipSize, player.hasItem(ItemType.AmmoAssault)));
        Assert.False(hands.wpn.hasFullClip());
        Assert.True(hands.wpn.Object.FindDeepChild("Clip").Active);
        Assert.Empty(World.AllNamed("ClipParent"));
    }

    [Theory]
    [InlineData(ItemType.WP_Makarov, 0.02f)]
    [InlineData(ItemType.WP_M40A3_Sniper, 0.02f)]
    [InlineData(ItemType.WP_Assault, 1)]                // and the trigger stays held
    public void A_reload_asked_for_during_a_shot_comes_after_it(ItemType weapon, float held)
    {
        hold(weapon, 5);
        player.giveAmmoFor(weapon, 50);
        player.onKeyDown(ButtonAction.Attack);
        Frames(2);
        Assert.Equal(WeaponState.Firing, hands.wpState);
        press(ButtonAction.Reload, held);
        player.onKeyUp(ButtonAction.Attack);
        Frames(150);
        Assert.Equal((WeaponState.Idle, hands.wpn.totalClipSize), (hands.wpState, hands.wpn.curClipSize));
    }

    [Fact]
    public void Who_chooses_his_weapon_anew_at_the_end_of_a_reload_keeps_his_rounds()
    {
        hold(ItemType.WP_UMP45, 0);
        player.addItem(ItemType.AmmoSmg, 60);
        press(ButtonAction.Reload);
        Frames(95);
        player.activateWeaponByType(ItemType.WP_UMP45);
        Frames(60);
        Assert.Equal((WeaponState.Idle, 25, 35), (hands.wpState, hands.wpn.curClipSize, player.getTotalAmmo(ItemType.AmmoSmg)));
    }

    [Fact]
    public void Who_aims_during_a_change_of_weapons_aims_with_the_one_he_chose()
    {
        player.addItem(ItemType.WP_Assault, 30);
        player.activateWeaponByType(ItemType.WP_Assault);
        press(ButtonAction.Aim);
        Assert.Equal(WeaponState.Stopping, hands.wpState);
        Frames(60);
        Assert.Equal((ItemType.WP_Assault, true, WeaponState.Aim), (player.getActiveWeapon(), hands.isAiming, hands.wpState));
        press(ButtonAction.Aim);
        Frames(2);
    }

    [Fact]
    public void Of_many_weapons_asked_for_only_the_last_is_raised_and_the_others_are_gone()
    {
        hold(ItemType.WP_Assault, 30);
        player.addItem(ItemType.WP_UMP45, 25);
        player.addItem(ItemType.WP_AK74u, 30);
        int weapons = countWeapons();
        player.activateWeaponByType(ItemType.WP_UMP45);
        Assert.Equal((WeaponState.Stopping, "Rifle_Stop"), (hands.wpState, hands.curAnim));
        Frames(5);
        player.activateWeaponByType(ItemType.WP_AK74u);
        player.activateWeaponByType(ItemType.WP_UMP45);
        Frames(15);
        Assert.Equal((WeaponState.Starting, "SMG_Start", ItemType.WP_UMP45), (hands.wpState, hands.curAnim, player.getActiveWeapon()));
        Frames(50);
        Assert.Equal((WeaponState.Idle, weapons), (hands.wpState, countWeapons()));

        player.activateWeaponByType(ItemType.WP_AK74u);
        Frames(3);
        player.clearInventory();                // the one he waits for is gone too
        player.addItem(ItemType.WP_AK74u, 7);   // and this is another
        Frames(50);
        Assert.Equal((WeaponState.None, false), (hands.wpState, (bool)hands.wpn));

        hold(ItemType.WP_Assault, 30);
        hands.setupWeapon(null, false);
        Frames(50);
        Assert.Equal((WeaponState.None, ItemType.None), (hands.wpState, player.getActiveWeapon()));
        hold(ItemType.WP_M40A3_Sniper, 5);
        player.clearInventory();
        Assert.False(hands.wpn);
    }

    [Fact]
    public void Through_a_scope_the_hands_are_not_seen()
    {
        hold(ItemType.WP_M40A3_Sniper, 5);
        press(ButtonAction.Aim);
        Frames(50);
        Assert.Equal((true, false, 8f), (hands.isUsingScope(), hands.cam.Enabled, hands.camMain.FieldOfView));
        press(ButtonAction.ZoomMinus, 5);
        Assert.Equal(30, hands.camMain.FieldOfView);
        player.activateWeaponByType(ItemType.WP_Pistol);
        Frames(60);
        void seen()
        {
            Assert.Equal((ItemType.WP_Pistol, false), (player.getActiveWeapon(), hands.isAiming));
            Assert.True(hands.cam.Enabled && hands.handsMesh.Active);
        }
        seen();

        player.activateWeaponByType(ItemType.WP_M40A3_Sniper);
        Frames(60);
        press(ButtonAction.Aim);
        Frames(50);
        Assert.False(hands.cam.Enabled);
        player.respawnPlayer();                 // the next round begins
        Frames(60);
        seen();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_he_presses_his_hands_come_to_rest_with_what_he_chose(int seed)
    {
        ButtonAction[] buttons =
        [
            ButtonAction.Attack, ButtonAction.Aim, ButtonAction.Reload, ButtonAction.NextWeapon, ButtonAction.PrevWeapon,
            ButtonAction.Grenade, ButtonAction.Sprint,
        ];
        ItemType[] things = [ItemType.WP_M40A3_Sniper, ItemType.WP_BaseballBat, ItemType.AmmoRifle, ItemType.Grenade];
        var random = new Random(seed);
        int weapons = countWeapons();
        for (int round = 0; round < 15; round++)
        {
            if (round % 5 == 0) player.respawnPlayer();
            foreach (var type in things) player.addItem(type, 3);
            for (int i = 0; i < 30; i++) press(buttons[random.Next(buttons.Length)], random.Next(1, 20) / 50f);
            if (PlayerInputListener.bAim) press(ButtonAction.Aim);
            Frames(300);
            player.fullHeal();              // he may have thrown a grenade at his feet
            Assert.True(hands.wpn.Object.Active);
            var slot = player.activeWeapons[player.getCurWeaponIndex()];
            Assert.Equal((WeaponState.Idle, slot, slot.count), (hands.wpState, hands.wpn.linkedSlot, hands.wpn.curClipSize));
            Assert.True(hands.wpn.Object.Active && hands.handsMesh.Active && hands.cam.Enabled);
            Assert.Equal(weapons, countWeapons());
        }
    }

    [Fact]
    public void A_grenade_flies_bursts_and_leaves_nothing_behind()
    {
        player.addItem(ItemType.Grenade, 2);
        var (near, far) = (put<Dummy>(new(20, 1, 0), new(1, 2, 1)), put<Dummy>(new(0, 1, -12), new(1, 2, 1)));
        int objects = World.ObjectCount;
        press(ButtonAction.Grenade);
        press(ButtonAction.Grenade);                // one at a time
        Frames(5);
        player.activateWeaponByType(ItemType.WP_Pistol);        // interrupted, and begun anew with free hands
        Frames(20);
        Assert.Equal((WeaponState.Starting, false), (hands.wpState, hands.grenadeInHand.Active));
        Frames(50);
        Assert.Equal(1, player.getTotalAmmo(ItemType.Grenade));
        Assert.Single(World.All<GrenadeScript>());
        Assert.Equal(WeaponState.Throwing, hands.wpState);
        press(ButtonAction.Aim);                    // too early
        Frames(90);
        Assert.Equal((WeaponState.Idle, ItemType.WP_Pistol, true), (hands.wpState, player.getActiveWeapon(), hands.wpn.Object.Active));
        var lying = World.First<GrenadeScript>().Object.Position;
        Assert.InRange(Vector3.Distance(lying, player.Object.Position), 10, 30);
        near.Object.Position = lying + new Vector3(2, 1, 0);
        Frames(160);
        Assert.Equal((1, 0), (near.hits, far.hits));
        Assert.InRange(near.damage, 1, 999);
        Frames(300);
        Assert.Equal((100, objects), (player.curHealth, World.ObjectCount));
    }

    [Fact]
    public void The_same_throw_lands_at_the_same_place_at_any_frame_rate()
    {
        float throws(int framesASecond)
        {
            player.addItem(ItemType.Grenade, 1);
            player.rotation = new(-20, 0);
            press(ButtonAction.Grenade);
            while (!World.First<GrenadeScript>()) Frames();
            var grenade = World.First<GrenadeScript>().Object;
            Frames(framesASecond * 4, 1.0 / framesASecond);
            float distance = grenade.Position.Z;
            Frames(150);
            return distance;
        }
        Assert.All((int[])[30, 50, 144], rate => Assert.Equal(21, throws(rate), 0.3f));
    }

    [Fact]
    public void An_explosion_hurts_by_distance_and_never_its_maker()
    {
        player.Object.Position = new(0, 1.25f, 0);
        Dummy at(float x, float z) => put<Dummy>(new(x, 0, z), new(1));
        var (maker, near, edge) = (at(1, 0), at(0, 5), at(0, -9.9f));
        edge.tag_head = new SceneObject("Head", edge.Object) { LocalPosition = new(0, 2, 0) };
        var eyes = player.getHeadPosOrOrigin();
        ExplosionHelper.doExplosion(eyes with { X = 2 }, 10, maker, null, 1, 350);
        Assert.Equal(20, player.curHealth);
        Assert.Equal((0, 1, 0), (maker.hits, near.hits, edge.damage));
        near.Object.SetActive(false);
        ExplosionHelper.doExplosion(near.Object.Position, 3, maker, null, 1, 350);
        Assert.Equal(1, near.hits);
    }

    [Fact]
    public void What_bursts_in_an_explosion_starts_the_next_one()
    {
        FuelTank[] tanks = [.. Enumerable.Range(0, 4).Select(i => put<FuelTank>(new(i * 4, 1, 50), new(1)))];
        Frames();
        foreach (var tank in tanks) tank.health = 10;
        ExplosionHelper.doExplosion(new(-2, 1, 50), 5, null, null, 1, 100);
        Assert.All(tanks, x => Assert.Equal(0, x.health));
    }

    [Fact]
    public void A_blow_lands_once_when_the_swing_gets_there()
    {
        hold(ItemType.WP_BaseballBat, 1);
        var prop = put<Prop>(player.mainCamera.Object.Position + new Vector3(0, 0, 2), new(1));
        press(ButtonAction.Attack);
        Frames(50);
        Assert.Empty(prop.hits);
        Frames(10);
        Assert.Equal([(25, ItemType.WP_BaseballBat, DamageType.Melee)], prop.hits);
        Frames(30);
        press(ButtonAction.Attack);
        Frames(2);
        Assert.Equal("Axe_Secondary", hands.curAnim);
        prop.Object.Position += new Vector3(0, 0, 5);
        Frames(80);
        prop.Object.Position -= new Vector3(0, 0, 5);
        press(ButtonAction.Attack);
        Frames(20);
        player.activateWeaponByType(ItemType.WP_Pistol);        // before the swing gets there
        Frames(60);
        Assert.Single(prop.hits);
        player.activateWeaponByType(ItemType.WP_BaseballBat);
        Frames(60);
        press(ButtonAction.Attack);
        player.activateWeaponByType(ItemType.WP_BaseballBat);
        Frames(36);
        press(ButtonAction.Attack);                             // the next blow comes no sooner for it
        Frames(40);
        Assert.Equal(WeaponState.MeleePrimary, hands.wpState);
        Assert.Single(prop.hits);
    }

    [Fact]
    public void A_medkit_revives_a_fallen_friend_in_reach_and_is_used_up()
    {
        Dummy at(float x, float z) => put<Dummy>(new(x, 0.5f, z), new(1));
        var (friend, enemy, far) = (at(0, 3), at(0.5f, 2), at(0, 6));
        friend.bIsAlive = enemy.bIsAlive = far.bIsAlive = false;
        (friend.team, enemy.team, far.team) = (player.team, AI_Team.Zombies, player.team);
        hold(ItemType.WP_MedKit, 1);
        press(ButtonAction.Reload);
        Assert.Equal(WeaponState.Idle, hands.wpState);
        press(ButtonAction.Attack);
        Assert.Equal((true, false, false), (friend.revived, enemy.revived, far.revived));
        Assert.False(player.hasAny(ItemType.WP_MedKit) || hands.wpn);
    }

    [Theory]
    [InlineData(ItemType.WP_MedKit, true)]              // held out first
    [InlineData(ItemType.WP_Bomb_OldTimer, false)]
    public void The_hand_leaves_the_picture_after_the_last_medkit_or_bomb(ItemType kind, bool seenAfterUse)
    {
        var friend = put<Dummy>(new(0, 0.5f, 3), new(1));
        (friend.team, friend.bIsAlive) = (player.team, false);
        hold(ItemType.WP_Assault, 30);
        hold(kind, 1);
        var (arms, held) = (hands.handsMesh.Get<SkinnedRenderer>(), hands.wpn);
        press(ButtonAction.Attack);
        Frames(10);
        Assert.Equal((seenAfterUse, seenAfterUse), (arms.Enabled, held && held.Object.Active));
        Frames(25);
        Assert.False(arms.Enabled || held);
    }

    [Fact]
    public void Medkits_survive_a_reload_that_was_broken_off_and_cure_a_sick_stranger()
    {
        player.addItem(ItemType.WP_MedKit, 3);
        press(ButtonAction.Attack);
        Frames(30);
        press(ButtonAction.Reload);
        player.activateWeaponByType(ItemType.WP_MedKit);
        Frames(150);
        Assert.Equal(3, player.getTotalAmmo(ItemType.WP_MedKit));

        var stranger = put<Dummy>(new(0, 0.5f, 3), new(1));
        (stranger.team, stranger.bIsAlive) = (AI_Team.Peds, false);
        press(ButtonAction.Attack);
        Assert.False(stranger.revived);
        stranger.sick = stranger.bIsAlive = true;
        press(ButtonAction.Attack);
        Assert.True(stranger.revived);
    }

    [Fact]
    public void Hands_that_lose_their_last_bomb_while_aiming_can_throw()
    {
        hold(ItemType.WP_Bomb_OldTimer, 1);
        player.addItem(ItemType.Grenade, 1);
        press(ButtonAction.Aim);
        press(ButtonAction.Attack);
        press(ButtonAction.Grenade);
        Frames(75);
        Assert.Single(World.All<GrenadeScript>());
    }

    [Fact]
    public void A_change_that_breaks_off_a_throw_ends_with_a_gun_that_fires()
    {
        hold(ItemType.WP_Assault, 30);
        player.addItem(ItemType.Grenade, 1);
        press(ButtonAction.Grenade);
        for (int i = 0; i < 100 && !World.First<GrenadeScript>(); i++) Frames();
        player.activateWeaponByType(ItemType.WP_Pistol);
        press(ButtonAction.Aim);
        Frames(60);
        press(ButtonAction.Attack);
        Assert.Equal((ItemType.WP_Pistol, true, 11), (hands.wpn.itemType, hands.wpn.Object.Active, hands.wpn.curClipSize));
    }

    [Fact]
    public void The_dead_neither_shoot_nor_throw_and_no_throw_outlasts_a_ride_or_a_respawn()
    {
        player.addItem(ItemType.Grenade, 2);
        player.applyDamage(1000, null, null, DamageType.Melee);
        for (int i = 0; i < 6; i++)
        {
            player.onKeyDown(ButtonAction.Attack);
            player.onKeyDown(ButtonAction.Grenade);
            Frames(1, 1 / 144.0);           // most have no physics step
        }
        player.onKeyUp(ButtonAction.Attack);
        Frames(2);
        Assert.Equal((12, 2), (hands.wpn.curClipSize, player.getTotalAmmo(ItemType.Grenade)));
        player.fullHeal();
        press(ButtonAction.Grenade);
        player.applyDamage(1000, null, null, DamageType.Melee);
        Frames(150);
        player.fullHeal();
        Assert.Equal((2, true), (player.getTotalAmmo(ItemType.Grenade), hands.wpn.Object.Active));
        press(ButtonAction.Grenade);
        player.warpToVehicle(put<DummyVehicle>(new(0, 1, 9), new(2)));
        Frames(50);
        press(ButtonAction.Grenade);
        player.exitCurrentVehicle();
        Frames(150);
        Assert.Equal((2, WeaponState.Idle), (player.getTotalAmmo(ItemType.Grenade), hands.wpState));
        player.clearInventory();
        player.addItem(ItemType.Grenade, 2);
        press(ButtonAction.Grenade);
        player.warpToVehicle(World.First<DummyVehicle>());
        Frames(50);
        player.exitCurrentVehicle();
        Frames(150);
        Assert.Equal((2, WeaponState.None), (player.getTotalAmmo(ItemType.Grenade), hands.wpState));
        press(ButtonAction.Grenade);
        player.respawnPlayer();
        Frames(150);
        Assert.Empty(World.All<GrenadeScript>());
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_kick_turns_the_view_by_its_size_at_any_frame_rate(int framesASecond)
    {
        foreach (float kick in (float[])[-0.05f, -2])
        {
            player.rotation = Vector2.Zero;
            player.doViewKick(kick, 0);
            Frames(framesASecond / 2, 1.0 / framesASecond);
            Assert.Equal(kick, player.rotation.X, 0.011f);
        }
    }

    [Fact]
    public void The_dead_claim_no_weapon()
    {
        var (weapon, claimant) = (ItemDef.instantiateWeaponFor(ItemType.WP_Assault), put<Dummy>(new(9, 1, 0), new(1)));
        weapon.aiThatIsGoingToPickItUp = claimant;
        Frames(2);
        Assert.NotSame(weapon, Weapon.findNearestWeaponPickup(weapon.Object.Position));
        claimant.bIsAlive = false;
        Assert.Same(weapon, Weapon.findNearestWeaponPickup(weapon.Object.Position));
    }

    /// <summary>Each is a wall whose front lies at z = 0, and what the mark must hang on.</summary>
    [Theory]
    [InlineData("scale: [10, 3, 1], components: [SOLID]", "Wall")]
    [InlineData("components: [BoxCollider], children: [{name: Door, components: [SOLID]}]", "Door")]
    [InlineData("components: [SOLID], children: [{name: Wall_LOD1, components: [MeshRenderer: {mesh: Cube}]}]", "Wall")]
    [InlineData("components: [BoxCollider], children: [{name: Wall_LOD0, components: [MeshRenderer: {mesh: Cube}]}]", "Wall")]
    public void A_mark_is_cut_once_and_keeps_its_size(string wall, string carrier)
    {
        Templates.Add("Marked wall", $"{{name: Wall, {wall.Replace("SOLID", "BoxCollider, MeshRenderer: {mesh: Cube}")}}}");
        var made = Templates.Get("Marked wall").Clone(new(0, 10, 0.5f), Quaternion.Identity);
        DecalManager.Singleton.applyDecal(new Vector3(0.2f, 10, 0), -Vector3.UnitZ, made, 0.1f, null);
        var mark = Assert.Single(made.GetAllBelow<MeshRenderer>(false), x => x.Object.Layer == MapDef.layer_decals);
        var corners = mark.Mesh.Triangles.Select(x => mark.Object.Point(mark.Mesh.Positions[x])).ToArray();
        float area = corners.Chunk(3).Sum(x => Vector3.Cross(x[1] - x[0], x[2] - x[0]).Length() / 2);
        Assert.Equal(0.01f, area, 0.0002f);
        Assert.All(corners, x => Assert.InRange(Vector3.Distance(x, new(0.2f, 10, 0)), 0, 0.073f));
        Assert.Equal(carrier, mark.Object.Parent.Name);
    }

    [Fact]
    public void A_planted_bomb_drops_and_counts_down_and_the_next_is_at_hand()
    {
        hold(ItemType.WP_Bomb_OldTimer, 1);
        player.addItem(ItemType.WP_Bomb_OldTimer, 1);
        press(ButtonAction.Attack);
        Frames(60);
        Assert.True(player.hasAny(ItemType.WP_Bomb_OldTimer));
        press(ButtonAction.Attack);
        var bombs = World.All<SimpleBombCountdown>();
        Assert.Equal(2, bombs.Count);
        var bomb = bombs[^1];
        Assert.Equal((5f, player, false), (bomb.remSeconds, bomb.owner, player.hasAny(ItemType.WP_Bomb_OldTimer)));
        Assert.True(bomb.Object.Active && bomb.Get<Body>() && !bomb.Object.Parent);
    }

    [Fact]
    public void Other_editions_plant_only_on_a_bombsite_or_revive_strangers()
    {
        CurrentProjectName.current = ProjectName.ProjOstrel;
        hold(ItemType.WP_Bomb_OldTimer, 1);
        press(ButtonAction.Attack);
        Assert.True(player.hasAny(ItemType.WP_Bomb_OldTimer));

        CurrentProjectName.current = ProjectName.ProjHalvard;
        var stranger = put<Dummy>(new(0, 0.5f, 3), new(1));
        (stranger.team, stranger.bIsAlive) = (AI_Team.Peds, false);
        hold(ItemType.WP_MedKit, 1);
        press(ButtonAction.Attack);
        Assert.True(stranger.revived);
    }

    [Fact]
    public void A_plain_view_model_keeps_the_clip_of_its_own_rifle()
    {
        var gun = new SceneObject("Gun").Add<PlainGun>();
        gun.customRenderMeshTag = gun.defaultRenderMesh = new SceneObject("Mount", gun.Object);
        (gun.gunType, gun.currentAmmo, gun.ammo) = (ItemType.WP_Assault, 12, 30);
        gun.setupVisualsFor(new InventorySlot(ItemType.WP_Assault));
        gun.setupVisualsFor(new InventorySlot(ItemType.WP_Pistol));
        gun.currentWeaponOverride.curClipSize = 7;
        gun.setupVisualsFor(new InventorySlot(ItemType.WP_Assault));
        Assert.Equal((12, 30), (gun.currentAmmo, gun.ammo));
        gun.setupVisualsFor(new InventorySlot(ItemType.WP_Pistol));
        Assert.Equal((7, 12, 1), (gun.currentAmmo, gun.getTotallClipSize(), gun.customAttachments.Count));
    }

    [Fact]
    public void The_crosshair_tells_friend_from_foe_and_widens_with_speed()
    {
        Scenes.Add("Module_Crosshair");
        var someone = put<Dummy>(new(0, 1.5f, 9), new(3));
        var line = default(Image);
        Color seen(AI_Team team, bool alive)
        {
            (someone.team, someone.bIsAlive) = (team, alive);
            DynamicCrosshairController.forceRefreshSafe();
            Frames(2);
            return (line ? line : line = World.Find("Crosshair/Top").Get<Image>()).Color;
        }
        Frames(2);
        Assert.Equal(Color.Red, seen(AI_Team.Zombies, true));
        Assert.Equal(Color.Green, seen(player.team, true));
        Assert.Equal(Color.Gray, seen(AI_Team.Zombies, false));
        Frames(100);
        float still = line.Object.UiRect.AnchoredPosition.Y;
        PlayerInputListener.bSprintHeld = true;
        Frames(60);
        PlayerInputListener.bSprintHeld = false;
        Assert.Equal(18, still, 1f);
        Assert.Equal(50, line.Object.UiRect.AnchoredPosition.Y);

        Assert.True(UnderCrosshairNameDisplay.Singleton.Object.Active);
        Assert.Equal(someone, DynamicCrosshairController.getLastCrosshairTarget());
        Destroy(someone.Object);
        var gun = Templates.Get("WP_UMP45").Clone(player.getMainCamera().ViewRay(new Vector2(0.5f)).At(2), Quaternion.Identity);
        Frames(10);
        Assert.Equal(gun, DynamicCrosshairController.getLastCrosshairWeapon().Object);
        Assert.Equal((Color.White, false), (line.Color, UnderCrosshairNameDisplay.Singleton.Object.Active));
    }

    [Fact]
    public void Marks_go_along_with_what_they_are_on_and_the_oldest_make_room()
    {
        var manager = DecalManager.Singleton;
        var door = new SceneObject("Door") { Position = new(0, 1, 3) };
        door.Add<MeshRenderer>().Mesh = Resources.Get<Mesh>("Cube");
        door.Add<BoxCollider>();
        void mark() => manager.applyDecal(new Vector3(0.2f, 1, 2.5f), -Vector3.UnitZ, door, 0.1f, null);
        mark();
        Frames();
        var first = Decal.decals[^1].Object;
        var drawn = first.Get<MeshRenderer>().Bounds;
        Assert.InRange(drawn.Center.Z, 2.48f, 2.5f);
        Assert.InRange(drawn.Size.X, 0.09f, 0.15f);
        door.Position += new Vector3(5, 0, 0);
        Assert.Equal(5.2f, first.Position.X, 3);
        Assert.Equal(0.2f + 5, first.Get<MeshRenderer>().Bounds.Center.X, 2);
        door.Position -= new Vector3(5, 0, 0);
        for (int i = 0; i < Decal.maxDecals; i++) mark();
        Frames(2);
        Assert.Equal(Decal.maxDecals, Decal.decals.Count);
        Assert.False(first);
    }

    public static TheoryData<string> Trees => [.. Templates.Names.Where(x => x.StartsWith("Tree_"))];

    [Theory, MemberData(nameof(Trees))]
    public void A_shot_into_a_trunk_shows_from_any_side(string tree)
    {
        Templates.Get(tree).Clone(new(0, 0, 20), Quaternion.Identity).SetActive(true);
        Frames(2);
        List<string> missing = [];
        foreach (float height in (float[])[0.5f, 0.9f, 1.3f, 2])
            for (int degrees = 0; degrees < 360; degrees += 30)
            {
                var outwards = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, degrees, 0));
                var ahead = new Vector3(0, height, 20) + 3 * outwards;
                WeaponShared.spawnProjectile(new Ray(ahead, -outwards), Templates.Get("Bullet"), player, 400, 10);
                Frames(3);
                var mark = Decal.decals[^1];
                bool wood = DecalManager.Singleton.decal_bhit_wood.Contains(mark.decalMaterial);
                bool near = Vector3.Distance(mark.Object.Position, ahead) < 3.2f;
                if (mark.Get<MeshRenderer>() && wood && near) continue;
                missing.Add($"{height} m up from {degrees}: {wood} {near} {mark.Object.Position}");
            }
        Assert.Empty(missing);
    }

    [Fact]
    public void Metal_props_get_a_mark_of_their_own_and_what_is_too_finely_cut_gets_none()
    {
        var sheet = put<Dummy>(player.mainCamera.Object.Position + new Vector3(0, 0, 5), new(2)).Object;
        DestroyNow(sheet.Get<Dummy>());
        sheet.Tag = "Metal";
        var bullet = Templates.Get("Bullet").Clone(player.mainCamera.Object.Position + new Vector3(0, 0, 2), Quaternion.Identity);
        bullet.Get<BulletScript>().metalImpactTemplates = [new("Dent")];
        bullet.SetActive(true);
        bullet.Get<Body>().Velocity = new(0, 0, 200);
        Frames(5);
        Assert.Equal(("Dent", false), (sheet.Children.Single().Name, (bool)bullet));

        var threads = Enumerable.Range(0, 900).Select(i => new Vector3(i % 30, i / 30, 0) / 30 - new Vector3(0.5f, 0.5f, 0));
        var cloth = new Mesh("Cloth")
        {
            Positions = [.. threads.SelectMany(x => (Vector3[])[x, x + Vector3.UnitY / 40, x + Vector3.UnitX / 40])],
            Triangles = [.. Enumerable.Range(0, 2700)],
        };
        var (wall, curtain) = (new SceneObject("Wall") { IsStatic = true }, new SceneObject("Curtain") { IsStatic = true });
        foreach (var (o, mesh) in new[] { (wall, Resources.Get<Mesh>("Cube")), (curtain, cloth) })
        {
            (o.Position, o.LocalScale) = (new(0, 20, o == wall ? 0.05f : 0), new(0.1f));
            o.Add<MeshRenderer>().Mesh = mesh;
            o.Add<BoxCollider>().Size = new(1, 1, 0.1f);
        }
        Frames();
        var manager = DecalManager.Singleton;
        manager.applyDecal(new Vector3(0, 20, 0), -Vector3.UnitZ, wall, 0.1f, manager.getRandomBloodDecalMat());
        var mark = World.All<MeshRenderer>().Single(x => x.Mesh && x.Mesh.Name == "DecalMesh");
        Assert.Equal("WFX_Blood", mark.SharedMaterial.Name);
        Assert.InRange(mark.Mesh.Positions.Length, 4, 99);
    }

    [Fact]
    public void The_material_under_a_hit_tells_what_was_hit()
    {
        var wall = new SceneObject("Wall") { Position = new(0, 2, 5), LocalScale = new(2) };
        var renderer = wall.Add<MeshRenderer>();
        renderer.Mesh = new Mesh("Wall")
        {
            Positions = [new(-1, -1, 0), new(-1, 1, 0), new(0, 1, 0), new(0, -1, 0), new(1, 1, 0), new(1, -1, 0)], SubmeshCount = 2,
        };
        renderer.Mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3]);
        renderer.Mesh.SetTriangles(1, [3, 2, 4, 3, 4, 5]);
        renderer.Materials = [new(Shader.Standard, "Plaster"), new(Shader.Standard, "Rusted sheet")];
        var collider = wall.Add<MeshCollider>();
        MatterType at(float x)
        {
            Assert.True(Physics.Ray(new Vector3(x, 2, 0), Vector3.UnitZ, out var hit));
            return RayMeshFast.getMatterTypeForRaycastHit(hit);
        }
        MatterType touched(float x)
        {
            var point = new ContactPoint { Position = new(x, 2, 5), Normal = -Vector3.UnitZ };
            return RayMeshFast.getMatterTypeForContact(point, collider);
        }
        Assert.Equal((MatterType.Default, MatterType.Metal), (at(-1), at(1)));
        collider.Material = Resources.Get<PhysicsMaterial>("PM_Stone");
        Assert.Equal((MatterType.Stone, MatterType.Metal), (touched(-1), touched(1)));
        Assert.Equal(MatterType.Stone, MatterHelper.determineType(wall));
    }

    [Theory]
    [InlineData(10.7f, false, 10, 81)]
    [InlineData(10.7f, false, 1, 21)]
    [InlineData(10.7f, false, 3, 27)]
    [InlineData(40, true, 10, 6)]
    [InlineData(60, false, 1, 2)]
    public void Far_shots_and_hasty_ones_miss_more_often(float distance, bool crouched, float secondsOnTarget, int hitsInAHundred)
    {
        Rng.Seed(5);
        player.bCrouched = crouched;
        var shooter = put<Dummy>(player.Object.Position + new Vector3(0, 0, distance), new(1));
        shooter.timeSinceEnemyChange = secondsOnTarget;
        int hits = 0;
        for (int i = 0; i < 20_000; i++)
            if (AccuracySimulation.shouldHit(player, shooter)) hits++;
        Assert.Equal(hitsInAHundred, hits / 200f, 1f);
        Assert.True(AccuracySimulation.shouldHit(player, null));
    }
}
