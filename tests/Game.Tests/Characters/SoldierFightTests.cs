using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>One soldier and the player on a bare floor: what he sees, how he fights, and what hits do to him.</summary>
public class SoldierFightTests : SoldierTest
{
    const string Wall = "- {name: Wall, position: [10, 2, 0], scale: [0.3, 4, 6], static: true, components: [BoxCollider]}";

    sealed class Truck : BaseVehicle;

    [Fact]
    public void HeSeesWhatIsInRangeInViewAndNotBehindAWall()
    {
        openField(Wall);
        var guard = soldier(new(0, 0, 10), 180);
        guard.Enabled = false;
        (string what, Vector3 at, float yaw, Action setUp, bool seen)[] cases =
        [
            ("ahead", new(0, 0, 10), 180, null, true),
            ("behind his back", new(0, 0, 10), 0, null, false),
            ("40 degrees off in a view of 90", new(0, 0, 10), 220, () => guard.setFOV(90), true),
            ("50 degrees off", new(0, 0, 10), 230, null, false),
            ("behind a wall", new(12, 0, 0), 270, null, false),
            ("sensed through it", new(12, 0, 0), 90, () => guard.enemySenseDistanceWithoutFOV = 13, true),
            ("blind to things only", new(0, 0, 30), 180, () => guard.setBlind(true), true),
            ("beyond the weather", new(0, 0, 30), 180, () => new SceneObject("Fog").Add<MapWeatherController>().far = 25, false),
            ("in hiding", new(0, 0, 10), 180, () => player.bNoTarget = true, false),
        ];
        foreach (var (what, at, yaw, setUp, seen) in cases)
        {
            setUp?.Invoke();
            guard.Object.SetPose(at, Maths.Euler(0, yaw, 0));
            guard.myEnemy = null;
            guard.findEnemyInFOV();
            Assert.True(seen == (guard.myEnemy == player), what);
        }
    }

    [Fact]
    public void HeSticksToHisEnemyForFiveLooksAndThenTakesTheNearest()
    {
        openField();
        var guard = soldier(new(0, 0, 20), 180);
        soldier(new(1, 0, 15));             // a comrade, nearer than both
        guard.findEnemyInFOV();
        var nearer = soldier(new(-2, 0, 10), template: "SoldierAttacker");
        for (int look = 1; look <= 6; look++)
        {
            guard.findEnemyInFOV();
            Assert.Same(look <= 5 ? player : nearer, guard.myEnemy);
        }
    }

    [Fact]
    public void HeClosesInShootsReloadsAndShootsAgain()
    {
        openField();
        var guard = soldier(new(0, 0, 18), 120);
        var (near, far) = (soldier(new(10, 0, 28)), soldier(new(25, 0, 35)));
        (guard.stat_dontWalkFirstTowardsEnemy, guard.stat_stopApproachingDist) = (false, 25);
        near.setSightDistance(0);
        far.setSightDistance(0);
        until(() => guard.shotsFired > 0, 2);
        Assert.Equal(("InspectSound", ""), (stackOf(near), stackOf(far)));

        until(guard.isDoingReload, 10);
        int shots = guard.shotsFired;
        wait(2);
        Assert.Equal(shots, guard.shotsFired);
        until(() => guard.shotsFired > shots + 5, 3);
        Assert.InRange(guard.calcDistToMyEnemy(), 3, 5);
        Assert.True(player.curHealth < 100_000);
    }

    [Theory]
    [InlineData(ItemType.None)]
    [InlineData(ItemType.WP_BaseballBat)]
    public void WithoutAGunHeRunsUpAndStrikes(ItemType weapon)
    {
        openField();
        var guard = soldier(new(0, 0, 8), 180);
        guard.removeComponentSetWeapon();
        guard.setWeapon(weapon);
        until(() => player.stat_meleeHitsTaken == 5, 15);
        Assert.Equal((100_000 - 50, 0), (player.curHealth, guard.shotsFired));
    }

    [Fact]
    public void GrenadesFlyOnlyAtAnEnemyInAVehicle()
    {
        openField();
        var guard = soldier(new(0, 0, 14), 180);
        guard.timeUntilNextGrenadeThrow = 0;
        guard.addBehaviourStayHere(false);
        for (int i = 0; i < 300; i++)
        {
            Frames();
            Assert.False(guard.bThrowingGrenade);
        }

        player.curVeh = new SceneObject("Truck").Add<Truck>();
        until(() => World.First<GrenadeScript>(), 6);
        var grenade = World.First<GrenadeScript>();
        Assert.Same(guard, grenade.bulletOwner);
        int shots = guard.shotsFired;
        until(() => guard.shotsFired > shots, 4);
        until(() => isAt(grenade, Vector3.Zero, 7), 4);
        until(() => !grenade, 6);
        Assert.True(guard.bIsAlive);
        player.curVeh = null;
    }

    [Theory]
    [InlineData(HumanBone.Chest, true, 25, true)]
    [InlineData(HumanBone.LeftLowerLeg, true, 25, true)]
    [InlineData(HumanBone.Head, true, 0, false)]
    [InlineData(HumanBone.Head, false, 125, false)]
    public void BodyHelmetAndHeadAnswerABulletDifferently(HumanBone bone, bool helmet, int damage, bool helmetAfter)
    {
        openField();
        var guard = soldier(new(0, 0, 5));
        guard.setHealth(1000);
        if (!helmet) guard._tps.popHelmet();
        wait(1);
        shoot(guard, bone);
        Assert.Equal((damage, helmetAfter), (1000 - guard.curHealth, guard._tps.tagHelmet.Children.Count > 0));
        Assert.Equal((1, damage > 25 ? 1 : 0), (player.stat_bulletHitEnemies, player.stat_headshots));
        Assert.Same(player, guard.myEnemy);
    }

    [Fact]
    public void KnockedDownInAReloadHeGetsUpAndFightsOn()
    {
        openField();
        var guard = soldier(new(0, 0, 5), 180);
        guard.setHealth(1000);
        until(guard.isDoingReload, 10);
        guard.onMeleeHit(1, null, player, DamageType.Melee);
        until(() => guard.getHeadPosOrOrigin().Y < 0.8f, 2);
        int shots = guard.shotsFired;
        until(() => guard.nma.OnMesh && guard.shotsFired > shots, 12);
    }

    [Fact]
    public void ASilentKillPaysOnceAndRaisesNoAlarmAndTheDeadCanComeBack()
    {
        openField("- {name: Alarm, components: [AIAlarmManager]}");
        var guard = soldier(new(0, 0, 5));
        guard.startHealth = guard.curHealth = 20;
        wait(1);
        int coins = CoinsSystem.getTotal();
        shoot(guard, HumanBone.Chest);
        wait(3);
        shoot(guard, HumanBone.Chest);
        Assert.Equal((false, 1, 1, coins + 1), (guard.bIsAlive, guard.deaths, player.kills, CoinsSystem.getTotal()));
        Assert.False(AIAlarmManager.isGlobalAlarmOn() || guard.myEnemy || !guard.isRagdolled());

        Assert.True(guard.canBeRevivedByMedkit() && guard.reviveByPlayer(null));
        until(() => guard.nma.OnMesh, 8);
        Assert.Equal((20, false), (guard.curHealth, guard.canBeRevivedByMedkit()));

        putPlayer(new(0, 0, 8));
        guard.Add<VxAIRespawner>();
        guard.applyDamage(20, null, null, DamageType.Lava);
        wait(4.9f);
        Assert.False(guard.bIsAlive);
        until(() => guard.bIsAlive, 0.3f);
        Assert.True(guard.Object.Position.Flat().Length() < 0.5f && guard.hasGun());
        int shots = guard.shotsFired;
        until(() => guard.shotsFired > shots, 3);
    }

    [Fact]
    public void TheDuellistAndTheZombieComeForThePlayerInEveryStyle()
    {
        openField("- {name: Middle, position: [6, 0, 6], components: [ArenaCenterMarkerSingleton]}");
        foreach (var style in Enum.GetValues<Melee1vs1Style>())
        {
            var fighter = brawler();
            var duel = new VxBehaviourAttackMelee1vs1();
            fighter.addBehaviour(duel);
            duel.style = style;
            int hits = player.stat_meleeHitsTaken;
            if (style == Melee1vs1Style.WaitAtCenter) until(() => isAt(fighter, new(6, 0, 6)), 10);
            if (style == Melee1vs1Style.FleeFromEnemy)
            {
                fighter.setPosition(new(0, 0, 1.5f), false);
                wait(4);
                Assert.InRange(fighter.calcDistToMyEnemy(), 2.5f, 5.5f);
            }
            else until(() => player.stat_meleeHitsTaken > hits, 25);
            DestroyNow(fighter.Object);
        }
        var zombie = brawler();
        zombie.registerZombieBeh();
        zombie.alertAboutPlayer();
        int before = player.stat_meleeHitsTaken;
        until(() => player.stat_meleeHitsTaken > before, 20);
        Assert.Equal("Zombie", stackOf(zombie));

        static VxThirdPersonAI brawler()
        {
            var made = soldier(new(0, 0, 10), 180);
            made.Add<RemoveAIWeapon>();
            return made;
        }
    }

    /// <summary>A real pistol bullet of the player's, from the side.</summary>
    static void shoot(VxThirdPersonAI target, HumanBone bone)
    {
        var middle = target.an.Bone(bone).Get<Collider>().Bounds.Center;
        var from = middle + (target.isRagdolled() ? Vector3.UnitY : -Vector3.UnitZ) * 1.5f;
        WeaponShared.spawnProjectile(new Ray(from, (middle - from).Normalized()), Templates.Get("Bullet"), player, 200, 25);
        Frames(3);
    }
}
