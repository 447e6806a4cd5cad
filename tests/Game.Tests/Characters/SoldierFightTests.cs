/*
 * Stages encounters between soldiers and the player in a simulated world and checks sight, choice
 * of enemy, shooting, grenades, blows, knockdowns, death and revival. A test opens a field, places
 * its soldiers, and then either calls a decision such as findEnemyInFOV by hand or lets time run
 * with wait, until and Frames. These helpers and the player come from the base class SoldierTest.
 * Outcomes that depend on movement or aim are checked as ranges or time limits, not as exact
 * values. Where a hit must really travel to a bone, shoot at the end fires a projectile; elsewhere
 * the hit methods are called directly.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>One soldier and the player on a bare floor: what he sees, how he fights, and what hits do to him.</summary>
public class SoldierFightTests : SoldierTest
{
    /// <summary>
    /// A thin slab centred on x 10 that reaches from z -3 to 3, so points at x 9 and x 11 on the
    /// axis are close together but cannot see each other.
    /// </summary>
    const string Wall = "- {name: Wall, position: [10, 2, 0], scale: [0.3, 4, 6], static: true, components: [BoxCollider]}";

    [Fact]
    public void HeSeesWhatIsInRangeInViewAndNotBehindAWall()
    {
        openField(Wall);
        var guard = soldier(new(0, 0, 10), 180);
        // Switched off so that he does nothing of his own accord; the looks that count are the
        // explicit findEnemyInFOV calls in the loop.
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
        // The cases share one guard and run in order, because what a setUp changes stays in force.
        // The view of 90 set in the third reaches 45 degrees to each side, so 40 is seen there and
        // 50 is not in the fourth. In the last case the player is 10 away, inside both the sense
        // distance of 13 and the fog's 25, so only bNoTarget can hide him.
        foreach (var (what, at, yaw, setUp, seen) in cases)
        {
            setUp?.Invoke();
            guard.Object.SetPose(at, Maths.Euler(0, yaw, 0));
            // Forgotten before each look, or the enemy found in one case would count as seen in
            // the next.
            guard.myEnemy = null;
            guard.findEnemyInFOV();
            Assert.True(seen == (guard.myEnemy == player), what);
        }
    }

    [Fact]
    public void ATruckHidesWhoIsBehindItAndNobodyWhoSitsInIt()
    {
        openField("""
            - {name: Near, template: MilitaryTruck, active: true, position: [0, 0.7, 8], rotation: [0, 90, 0]}
            - {name: Far, template: MilitaryTruck, active: true, position: [0, 0.7, -8], rotation: [0, 90, 0]}
            """);
        player.bNoTarget = true;
        wait(1);
        player.bNoTarget = false;
        var (near, far) = (World.Find("Near").Get<BaseVehicle>(), World.Find("Far").Get<BaseVehicle>());
        var (guard, passenger) = (soldier(new(-1.2f, 0, 16), 180), soldier(new(-1.2f, 0, 8), template: "SoldierAttacker"));
        // Neither may move or look by himself, since the test depends on who stands behind which
        // truck.
        guard.Enabled = passenger.Enabled = false;
        putPlayer(new(-1.2f, 0, 0));

        // The near truck at z 8 lies between the guard at z 16 and the player at z 0. It also
        // hides the passenger, who stands at its position but does not yet count as sitting in it.
        Assert.Null(seen());
        passenger.curVeh = near;
        Assert.Same(passenger, seen());
        // Takes the passenger out of the choice, so the remaining looks can only find the player
        // or nobody.
        passenger.bNoTarget = true;
        // Sitting in the far truck lifts only that truck as an obstacle; the near one still blocks
        // the line, hence null.
        player.warpToVehicle(far);
        Assert.Null(seen());
        player.warpToVehicle(near);
        Assert.Same(player, seen());
        player.exitCurrentVehicle();
        putPlayer(new(-1.2f, 0, 0));
        // Now the looker sits in the truck that is in the way, and his own vehicle must not block
        // his view. The last look combines both exemptions: his truck and the player's.
        guard.curVeh = near;
        Assert.Same(player, seen());
        player.warpToVehicle(far);
        Assert.Same(player, seen());

        // Clears the enemy and looks once, so each answer reflects the present arrangement and not
        // an earlier sighting.
        AITargetBase seen()
        {
            guard.myEnemy = null;
            guard.findEnemyInFOV();
            return guard.myEnemy;
        }
    }

    [Fact]
    public void OnceHisEnemyIsDeadHeLooksWhereHeRuns()
    {
        openField();
        // Leaves the attacker as the only possible enemy.
        player.bNoTarget = true;
        var (guard, enemy) = (soldier(new(0, 0, 0)), soldier(new(0, 0, 10), template: "SoldierAttacker"));
        enemy.Enabled = false;
        until(() => guard.myEnemy == enemy, 2);
        enemy.applyDamage(10_000, null, null, DamageType.Bullet);
        guard.addBehaviourGoToPos(new(0, 0, -30), false);
        wait(2);
        // The dead man is still his enemy, which is what makes the next check worth something: the
        // body lies at z 10 and the goal at z -30, so still facing the enemy would give a dot
        // product near -1. More than 0.95 allows about 18 degrees off the running direction.
        Assert.Same(enemy, guard.myEnemy);
        Assert.True(Vector3.Dot(guard.Object.Forward, guard.nma.Velocity.Normalized()) > 0.95f, $"{guard.Object.Forward}");
    }

    [Fact]
    public void HeSticksToHisEnemyForFiveLooksAndThenTakesTheNearest()
    {
        openField();
        var guard = soldier(new(0, 0, 20), 180);
        soldier(new(1, 0, 15));             // a comrade, nearer than both
        // This look fixes on the player before the nearer attacker exists; without it there would
        // be no enemy to stick to.
        guard.findEnemyInFOV();
        var nearer = soldier(new(-2, 0, 10), template: "SoldierAttacker");
        // The player is 20 away and the attacker about 10.2, yet looks 1 to 5 keep the player and
        // the sixth switches. No frames run in between, so only these calls advance the count.
        for (int look = 1; look <= 6; look++)
        {
            guard.findEnemyInFOV();
            Assert.Same(look <= 5 ? player : nearer, guard.myEnemy);
        }
        // An enemy who is no longer active is given up at the very next look, without the five
        // looks of loyalty.
        nearer.Object.SetActive(false);
        guard.findEnemyInFOV();
        Assert.Same(player, guard.myEnemy);
    }

    [Fact]
    public void HeClosesInShootsReloadsAndShootsAgain()
    {
        openField();
        var guard = soldier(new(0, 0, 18), 120);
        var (near, far) = (soldier(new(10, 0, 28)), soldier(new(25, 0, 35)));
        (guard.stat_dontWalkFirstTowardsEnemy, guard.stat_stopApproachingDist) = (false, 25);
        // With no sight, the two bystanders can only react to what they hear.
        near.setSightDistance(0);
        far.setSightDistance(0);
        until(() => guard.shotsFired > 0, 2);
        // The first shot reaches the one who stands about 14 from the shooter's starting place and
        // not the one about 30 away, whose stack stays empty.
        Assert.Equal(("InspectSound", ""), (stackOf(near), stackOf(far)));

        until(guard.isDoingReload, 15);
        // The count must stand still for two seconds of the reload and then grow by more than
        // five, which shows that the reload ends and firing resumes.
        int shots = guard.shotsFired;
        wait(2);
        Assert.Equal(shots, guard.shotsFired);
        until(() => guard.shotsFired > shots + 5, 3);
        // He began 18 away, so he has kept closing in through the shooting and the reload.
        Assert.InRange(guard.calcDistToMyEnemy(), 3, 5);
        Assert.True(player.curHealth < 100_000);
    }

    [Fact]
    public void WhoIsNearHisEnemyBehindAWallComesRoundIt()
    {
        openField(Wall);
        putPlayer(new(9, 0, 0));
        var guard = soldier(new(11, 0, 0), 270);
        // Tells him of the player without a sighting, since the wall stands between them. To get a
        // line of fire he has to walk round an end at z 3 or -3.
        guard.alertAboutPlayer();
        until(() => guard.shotsFired > 0, 15);
    }

    [Fact]
    public void AComradeForgivesAStrayBullet()
    {
        openField();
        var comrade = soldier(new(0, 0, 5), template: "SoldierComrade");
        comrade.setHealth(1000);
        wait(1);
        shoot(comrade, HumanBone.Chest);
        // The bullet costs health but does not make the player his enemy, unlike the hits in
        // BodyHelmetAndHeadAnswerABulletDifferently.
        Assert.True(comrade.curHealth < 1000 && !comrade.myEnemy);
    }

    [Fact]
    public void OneSoldierAtMiddleDistanceLeavesThePlayerTimeToAnswer()
    {
        openField();
        // Holds him at 15, so the damage measured is that of middle distance and not of a soldier
        // closing in.
        soldier(new(0, 0, 15), 180).addBehaviourStayHere(false);
        wait(4);
        // The lower bound demands that something hits within four seconds, the upper one that it
        // is no more than 60. The line after it makes sure that he is still a threat in the long
        // run: over 100 lost within 20 more seconds.
        Assert.InRange(100_000 - player.curHealth, 1, 60);
        until(() => player.curHealth < 100_000 - 100, 20);
    }

    [Fact]
    public void BareHandedHeBlocksBlowsButNotBullets()
    {
        openField();
        var guard = soldier(new(0, 0, 4), 180);
        guard.Add<RemoveAIWeapon>();
        guard.addBehaviourStayHere(false);
        guard.curVeh = new SceneObject("Truck").Add<DummyVehicle>();           // where no hit knocks him down
        guard.setHealth(1000);
        player.addItem(ItemType.WP_BaseballBat, 1);
        player.activateWeapon(ItemType.WP_BaseballBat);
        wait(2.5f);
        // The button is held down until he raises his guard, because he blocks in answer to the
        // player's attack; the blows that count are dealt by hand afterwards.
        Input.Post(InputEvent.Down("MouseLeft"));
        until(() => guard._tps.bDoingMeleeBlock, 5);
        Input.Post(InputEvent.Up("MouseLeft"));

        // Without a BulletScript the hit is taken as a blow. Each deals 1, so the loss of 8 to 35
        // is the number of the hundred that got through the block.
        for (int i = 0; i < 100; i++) guard.onBulletHit(player, null, null, 1);
        int afterBlows = guard.curHealth;
        Assert.InRange(1000 - afterBlows, 8, 35);
        // The same call with a BulletScript passes the block each time: a hundred hits cost
        // exactly 100.
        for (int i = 0; i < 100; i++) guard.onBulletHit(player, null, Templates.Get("Bullet").Get<BulletScript>(), 1);
        Assert.Equal(afterBlows - 100, guard.curHealth);
        until(() => !guard._tps.bDoingMeleeBlock, 1.5f);
    }

    [Fact]
    public void AMovingCarHoldsHimDownAndAHitTakesHimOffHisHorse()
    {
        openField();
        player.bNoTarget = true;
        var (walker, rider) = (soldier(new(0, 0, 10)), soldier(new(10, 0, 10)));
        // Kept 500 up, so the truck touches nobody; it only serves as the moving vehicle handed to
        // onCarHit.
        var truck = new SceneObject("Truck") { Position = new(0, 500, 0) }.Add<DummyVehicle>();
        truck.Add<Body>().Velocity = Vector3.UnitX;
        var horse = Templates.Get("Horse").Clone(new(20, 0, 10), Quaternion.Identity).Get<AnimalAI>();
        (horse.team, horse.tag_rider) = (rider.team, new SceneObject("Saddle", horse.Object) { LocalPosition = new(0, 1.25f, 0) });
        rider.Add<SetAIRidingAnimalImmediate>().targetAnimal = horse;
        // Ten hits 0.4 seconds apart keep him down for four seconds. Each hit has to prolong the
        // fall, or he would begin to get up between two of them.
        for (int i = 0; i < 10; i++)
        {
            walker.onCarHit(default, truck, default);
            wait(0.4f);
            Assert.Equal(VxRagdoll.RagdollState.Ragdolled, walker._ragdoll._state);
        }
        // Proves that he is mounted before he is shot. The hits that follow deal no damage and
        // repeat until one throws him, so his fall cannot come from dying.
        Assert.True(isAt(rider, new(20, 1, 10), 0.01f) && rider.Object.Parent == horse.Object);
        while (!rider.isRagdolled()) rider.onBulletHit(player, null, null, 0);
        until(() => walker.nma.OnMesh && rider.nma.OnMesh, 10);
        // Being run over ten times cost the walker no health, and the rider is detached from the
        // horse both as a child object and as its rider.
        Assert.True(walker.curHealth == walker.startHealth && !rider.Object.Parent && !rider.ridingAnimal);
    }

    [Theory]
    [InlineData(ItemType.None, false)]
    [InlineData(ItemType.WP_BaseballBat, false)]
    [InlineData(ItemType.WP_ShortSword, true)]
    public void WithoutAGunHeRunsUpAndStrikes(ItemType weapon, bool shield)
    {
        openField();
        // Emptied once the field is open, so the last check concerns only warnings from this
        // fight.
        log.Clear();
        var guard = soldier(new(0, 0, 8), 180);
        guard.removeComponentSetWeapon();
        guard.setWeapon(weapon);
        if (shield) guard.setShieldFromTemplate(new SceneObject("Shield").Add<Shield>());
        until(() => player.stat_meleeHitsTaken == 5, 15);
        // Five hits cost 50, thus 10 each whatever he strikes with, and no shot was fired.
        Assert.Equal((100_000 - 50, 0), (player.curHealth, guard.shotsFired));
        Assert.DoesNotContain(log, x => x.StartsWith("Warning"));           // of a move that he has no clip for
    }

    [Fact]
    public void HeTurnsHisGunToAnEnemyBeforeHeFires()
    {
        openField();
        player.bNoTarget = true;
        var guard = soldier(new(0, 0, 14));
        // Lets him notice the player, 14 away, without having him in view; the turn of the gun is
        // what is under test.
        guard.enemySenseDistanceWithoutFOV = 20;
        guard.addBehaviourStayHere(false);
        wait(0.5f);
        player.bNoTarget = false;
        Vector3 seen = default;
        until(() =>
        {
            // Overwritten at each check until the first shot, so it ends up holding the barrel's
            // direction just before he fired. The player lies towards -Z, and 20 degrees are
            // allowed.
            if (guard.shotsFired == 0) seen = guard._tps.curWeaponBarrel.Forward;
            return guard.shotsFired > 0;
        }, 2);
        Assert.InRange(Maths.Angle(seen, -Vector3.UnitZ), 0, 20);
    }

    [Fact]
    public void GrenadesFlyOnlyAtAnEnemyInAVehicleThatStands()
    {
        openField();
        var guard = soldier(new(0, 0, 14), 180);
        // Makes a throw due at once, so its absence in the next 300 frames is owed to the player
        // being on foot and not to the timer.
        guard.timeUntilNextGrenadeThrow = 0;
        guard.addBehaviourStayHere(false);
        for (int i = 0; i < 300; i++)
        {
            Frames();
            Assert.False(guard.bThrowingGrenade);
        }

        var truck = new SceneObject("Truck").Add<DummyVehicle>();
        (player.curVeh, truck.rb) = (truck, truck.Object.Add<Body>());
        for (int i = 0; i < 300; i++)
        {
            // Set again before each frame, so the truck never counts as standing while the loop
            // runs.
            truck.rb.Velocity = new(3, 0, 0);
            Frames();
            Assert.False(guard.bThrowingGrenade);
        }
        truck.rb.Kinematic = true;
        until(() => World.First<GrenadeScript>(), 6);
        var grenade = World.First<GrenadeScript>();
        Assert.Same(guard, grenade.bulletOwner);
        Assert.True(isAt(grenade, guard.an.Bone(HumanBone.LeftHand).Position, 0.5f));           // the one that throws
        // After the throw he must go back to his gun, the grenade must come within 7 of the player
        // and then disappear, and the thrower must survive it.
        int shots = guard.shotsFired;
        until(() => guard.shotsFired > shots, 4);
        until(() => isAt(grenade, Vector3.Zero, 7), 4);
        until(() => !grenade, 6);
        Assert.True(guard.bIsAlive);

        guard.timeUntilNextGrenadeThrow = 0;
        until(() => guard.bThrowingGrenade, 8);
        // Killed in the middle of the throw, he must not let a grenade go; a second later none
        // exists.
        guard.applyDamage(1000, null, player, DamageType.Bullet);
        wait(1);
        Assert.Null(World.First<GrenadeScript>());
        player.curVeh = null;
    }

    [Fact]
    public void HeMindsHisComradesWhenHeShootsAndThrows()
    {
        openField();
        var (guard, comrade) = (soldier(new(0, 0, 14), 180), soldier(new(0, 0, 12)));
        guard.addBehaviourStayHere(false);
        // The comrade has to stay exactly in the line of fire, at z 12 between the guard at 14 and
        // the player at 0.
        comrade.Enabled = false;
        wait(3);
        // He has the player as his enemy and still holds fire, so the zero is not due to
        // blindness. Once the comrade steps 3 aside he fires within a second.
        Assert.Equal((player, 0), (guard.myEnemy, guard.shotsFired));
        comrade.setPosition(new(3, 0, 9), false);
        until(() => guard.shotsFired > 0, 1);

        player.curVeh = new SceneObject("Truck").Add<DummyVehicle>();
        guard.timeUntilNextGrenadeThrow = 0;
        wait(8);
        // The comrade now stands about 9.5 from the target, and for eight seconds that is too near
        // for a grenade. Moved to z 16, behind the thrower, he no longer prevents it.
        Assert.False(guard.bThrowingGrenade || World.First<GrenadeScript>());
        comrade.setPosition(new(0, 0, 16), false);
        Templates.Get("Grenade_Thrown").Clone(new(0, 0, -39), Quaternion.Identity).SetActive(true);            // far from both
        until(() => guard.bThrowingGrenade, 5);
        player.curVeh = null;
    }

    [Fact]
    public void ASquadThrowsOneGrenadeAtATime()
    {
        openField();
        // Seven men in a row from x -6 to 6, two apart, all equally far back at z 16.
        var squad = Enumerable.Range(-3, 7).Select(x => soldier(new(2 * x, 0, 16), 180)).ToList();
        squad.ForEach(x => x.addBehaviourStayHere(false));
        player.curVeh = new SceneObject("Truck").Add<DummyVehicle>();
        bool thrown = false;
        for (int i = 0; i < 1200; i++)
        {
            // Every 300 frames all seven are due at the same moment, which is when two grenades
            // could overlap.
            if (i % 300 == 0) squad.ForEach(x => x.timeUntilNextGrenadeThrow = 0);
            Frames();
            Assert.InRange(World.All<GrenadeScript>().Count, 0, 1);
            // Remembers whether any grenade flew; without it, a squad that throws nothing would
            // pass the count of 0 to 1.
            thrown |= World.First<GrenadeScript>();
        }
        Assert.True(thrown);
        player.curVeh = null;
    }

    [Fact]
    public void ASquadDrawsBackFromAVehicleAndThrowsAGrenade()
    {
        openField();
        // Two rows of four, from z 5 to 12, so some begin well inside the distance of 10 that all
        // must leave.
        var squad = Enumerable.Range(0, 8).Select(x => soldier(new(x % 4 - 2, 0, 5 + x), 180)).ToList();
        player.curVeh = new SceneObject("Truck").Add<DummyVehicle>();
        until(() => squad.TrueForAll(x => !isAt(x, player.Object.Position, 10)), 10);
        squad.ForEach(x => x.timeUntilNextGrenadeThrow = 0);
        until(() => World.First<GrenadeScript>(), 20);
        // Leaves the grenade time to go off before the squad is checked for losses of its own
        // making.
        wait(6);
        Assert.All(squad, x => Assert.True(x.bIsAlive));
        player.curVeh = null;
    }

    /// <summary>
    /// The same bullet costs 25 on chest and lower leg and 125, five times as much, on a bare head.
    /// A helmet takes the whole hit, so the damage is 0, but it is knocked off.
    /// </summary>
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
        // A helmet hit counts as a hit but not as a headshot; only the 125 of the bare head does.
        Assert.Equal((1, damage > 25 ? 1 : 0), (player.stat_bulletHitEnemies, player.stat_headshots));
        Assert.Same(player, guard.myEnemy);
    }

    [Fact]
    public void KnockedDownInAReloadHeGetsUpAndFightsOn()
    {
        openField();
        var guard = soldier(new(0, 0, 5), 180);
        guard.setHealth(1000);
        until(guard.isDoingReload, 15);
        // Struck during the reload on purpose: the fall interrupts it, and the later shots prove
        // that he is not left stuck in it.
        guard.onMeleeHit(1, null, player, DamageType.Melee);
        until(() => guard.getHeadPosOrOrigin().Y < 0.8f, 2);
        int shots = guard.shotsFired;
        until(() => guard.nma.OnMesh && guard.shotsFired > shots, 12);
    }

    [Fact]
    public void AKickThatHeBeginsWhileHeGetsUpComesToItsEnd()
    {
        openField();
        var guard = soldier(new(0, 0, 5), 180);
        Frames(2);
        guard.startRagdoll();
        until(() => !guard.isRagdolled(), 10);
        // Timed to fall after the ragdoll has ended but before he is on his feet. The isOnFeet
        // check below guards that moment: if getting up became quicker, it would fail rather than
        // let the test pass without its case.
        wait(1.7f);
        guard.playFullBody("KickAttack", false);
        Assert.False(guard._ragdoll.isOnFeet);
        until(() => !guard.bPlayFullBody, 3);
    }

    [Fact]
    public void ASilentKillPaysOnceAndRaisesNoAlarmAndTheDeadCanComeBack()
    {
        openField("- {name: Alarm, components: [AIAlarmManager]}");
        var guard = soldier(new(0, 0, 5));
        // A chest hit costs 25, so a health of 20 makes the first bullet fatal.
        guard.setStartHealth(20);
        guard.setHealth(20);
        wait(1);
        int coins = CoinsSystem.getTotal();
        shoot(guard, HumanBone.Chest);
        wait(3);
        // A second bullet into the corpse must add no death, kill or coin, hence the ones in the
        // next check.
        shoot(guard, HumanBone.Chest);
        Assert.Equal((false, 1, 1, coins + 1), (guard.bIsAlive, guard.deaths, player.kills, CoinsSystem.getTotal()));
        Assert.False(AIAlarmManager.isGlobalAlarmOn() || guard.myEnemy || !guard.isRagdolled());

        Assert.True(guard.canBeRevivedByMedkit() && guard.reviveByPlayer(null));
        until(() => guard.nma.OnMesh, 8);
        // Revival restores his start health of 20, and while he lives he cannot be revived again.
        Assert.Equal((20, false), (guard.curHealth, guard.canBeRevivedByMedkit()));

        putPlayer(new(0, 0, 8));
        guard.Add<VxAIRespawner>();
        guard.applyDamage(20, null, null, DamageType.Lava);
        // Together with the next wait this pins the respawn between 4.9 and 5.2 seconds after
        // death.
        wait(4.9f);
        Assert.False(guard.bIsAlive);
        until(() => guard.bIsAlive, 0.3f);
        // He returns within 0.5 of the world's origin, not at z 5 where he was first placed, and
        // armed.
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
            // Set after addBehaviour, so the style under test replaces whatever the behaviour held
            // until then.
            duel.style = style;
            int hits = player.stat_meleeHitsTaken;
            if (style == Melee1vs1Style.WaitAtCenter) until(() => isAt(fighter, new(6, 0, 6)), 10);
            // The one style judged by distance and not by a hit: starting 1.5 away, he must have
            // gained ground but not run off.
            if (style == Melee1vs1Style.FleeFromEnemy)
            {
                fighter.setPosition(new(0, 0, 1.5f), false);
                wait(4);
                Assert.InRange(fighter.calcDistToMyEnemy(), 2.5f, 5.5f);
            }
            else until(() => player.stat_meleeHitsTaken > hits, 25);
            // Removed at once, so the next style's hits can only come from its own fighter.
            DestroyNow(fighter.Object);
        }
        var zombie = brawler();
        zombie.registerZombieBeh();
        zombie.alertAboutPlayer();
        int before = player.stat_meleeHitsTaken;
        until(() => player.stat_meleeHitsTaken > before, 20);
        // Knowing the player adds no Attack on top; the zombie behaviour does the chasing and
        // striking itself.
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
        // Starts 1.5 from the middle of the bone's collider. A standing man is hit from the -Z
        // side, a ragdoll from above, since he lies on the floor. The three frames afterwards let
        // the bullet land, so callers can check the result straight away.
        var from = middle + (target.isRagdolled() ? Vector3.UnitY : -Vector3.UnitZ) * 1.5f;
        WeaponShared.spawnProjectile(new Ray(from, (middle - from).Normalized()), Templates.Get("Bullet"), player, 200, 25);
        Frames(3);
    }
}
