/*
 * Checks damage, rate of fire, projectiles, noise and death scripts on a bare floor. Two small
 * recording classes take the place of full characters and walls: they write down what reaches them
 * instead of dying or breaking, so the tests can compare sums, times and counts. Tests place these
 * targets, arm one or launch something, run a number of frames and read the records. The player is
 * used directly where his own health or noise is in question.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Weapons in the hands of others, what flies and bursts by itself, and what the player suffers and makes them hear.</summary>
public class CombatTests : FloorTest
{
    /// <summary>
    /// A character without a will of its own: its enemy is whatever the test sets, and damage adds
    /// up without ever killing it.
    /// </summary>
    sealed class Other : AITargetBaseExt
    {
        public AITargetBase enemy;
        public int damage, alerts;
        public readonly List<float> hitAt = [];

        public override AITargetBase getMyEnemy() => enemy;
        public override void alertAboutPlayer() => alerts++;
        /// <summary>
        /// Bullets go through applyDamage as well, so one sum and one list of times cover each kind
        /// of harm.
        /// </summary>
        public override void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage) =>
            applyDamage(baseDamage, hitObject, attacker, DamageType.Bullet);

        public override void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type)
        {
            this.damage += damage;
            hitAt.Add(Time.Now);
        }
    }

    /// <summary>
    /// Keeps each blow as its own entry, so that two small hits can be told from one large one.
    /// </summary>
    sealed class Wall : DestroyableBase
    {
        public readonly List<int> hits = [];
        public override void applyDamage(int baseDamage, ItemType atkItem, DamageType dt) => hits.Add(baseDamage);
    }

    /// <summary>
    /// Hands over a weapon in both senses: the owner decides whom it serves, and the parent makes
    /// it move with him.
    /// </summary>
    static Weapon arm(Other holder, Weapon weapon)
    {
        weapon.owner = holder;
        weapon.Object.SetParentLocal(holder.Object);
        weapon.Object.LocalPosition = new(1, 1, 0);
        return weapon;
    }

    /// <summary>
    /// Each row gives the two possible results of a bullet of 10. On difficulty 0, for example, it
    /// takes 2 or 5.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 2, 5 })]
    [InlineData(1, new[] { 5, 10 })]
    [InlineData(2, new[] { 10, 15 })]
    public void Bullets_hurt_the_player_by_difficulty_and_luck(int difficulty, int[] damages)
    {
        Preferences.Set("Difficulty", difficulty);
        var seen = new SortedSet<int>();
        // A hundred shots make it practically certain that both outcomes turn up. Healing before
        // each one keeps the losses from adding up.
        for (int i = 0; i < 100; i++)
        {
            player.fullHeal();
            // A shot of his own does him no harm, so the full 100 is still there for the one that
            // counts.
            player.onBulletHit(player, player.Object, null, 10);
            Assert.Equal(100, player.curHealth);
            player.onBulletHit(null, player.Object, null, 10);
            seen.Add(100 - player.curHealth);
        }
        // The sorted set drops repeats and puts the values in ascending order, as the expected
        // arrays have them.
        Assert.Equal(damages, seen);
    }

    [Fact]
    public void A_character_shoots_at_the_head_of_his_enemy_until_his_clip_is_empty()
    {
        var (shooter, victim) = (put<Other>(new(20, 1, 0), new(1)), put<Other>(new(20, 1, 30), new(1)));
        victim.tag_head = new SceneObject("Head", victim.Object) { LocalPosition = new(0, 0.4f, 0) };
        shooter.enemy = victim;
        var rifle = arm(shooter, Templates.Get("WP_Assault").Get<Weapon>().Clone());
        Frames();
        // Four rounds against sixty frames with the trigger held, so the clip is empty well before
        // the loop ends.
        rifle.curClipSize = 4;
        for (int i = 0; i < 60; i++)
        {
            rifle.onFireHeld_thirdPerson();
            Frames();
        }
        Assert.Equal((0, 4 * rifle.damage), (rifle.curClipSize, victim.damage));
        // Four shots have three pauses between them, so about 0.3 s in all means about 0.1 s from
        // shot to shot.
        Assert.InRange(victim.hitAt[^1] - victim.hitAt[0], 0.27f, 0.33f);

        var lying = Templates.Get("WP_Pistol").Get<Weapon>().Clone();
        lying.Object.Position = new(25, 1, 0);
        Frames();
        // A living owner keeps his rifle from being taken, and the search passes over it to the
        // pistol on the ground.
        Assert.Equal((false, lying), (rifle.isInteractionableActive(), Weapon.findNearestWeaponPickup(shooter.Object.Position)));
        shooter.bIsAlive = false;
        // A claimed weapon is no longer offered to others. The dead man's rifle can be interacted
        // with, yet this search does not return it either.
        lying.aiThatIsGoingToPickItUp = victim;
        Assert.True(rifle.isInteractionableActive());
        Assert.Null(Weapon.findNearestWeaponPickup(shooter.Object.Position));
    }

    [Fact]
    public void A_beam_burns_four_times_a_second_and_ends_with_the_wish_to_fire()
    {
        var (shooter, victim) = (put<Other>(new(20, 1, 0), new(1)), put<Other>(new(20, 2, 10), new(2)));
        shooter.enemy = victim;
        var o = new SceneObject("Beam");
        var gun = o.Add<Weapon>();
        (gun.itemType, gun.tagBarrel) = (ItemType.WP_SciFiLaserGun, o);
        arm(shooter, gun);
        for (int i = 0; i < 50; i++)
        {
            gun.onFireHeld_thirdPerson();
            Frames();
        }
        Assert.InRange(victim.damage, 9, 15);
        Assert.True(gun.Get<LineRenderer>().Enabled);
        // Nobody calls for fire during these frames, and that alone must put the beam out.
        Frames(16);
        Assert.False(gun.Get<LineRenderer>().Enabled);
    }

    /// <summary>
    /// The rocket starts at its shooter's own position, so it has to pass through him unharmed
    /// before it can reach the wall.
    /// </summary>
    [Fact]
    public void A_rocket_leaves_its_shooter_alone_and_bursts_on_the_next_thing()
    {
        var shooter = put<Other>(new(20, 2, 0), new(1, 1, 6));
        var wall = put<Wall>(new(20, 2, 30), new(4, 4, 1));
        var rocket = new SceneObject("Rocket") { Position = new(20, 2, 0) }.Add<Projectile>();
        (rocket.source, rocket.speed, rocket.accel, rocket.maxSpeed) = (shooter, 10, 40, 30);
        // From 10 to 30 at 40 per second takes half a second and covers 10 m; another half at full
        // speed adds 15. Taking fifty frames as a second, it should be near z = 25.
        Frames(50);
        Assert.Equal(30, rocket.speed);
        Assert.InRange(rocket.Object.Position.Z, 22, 28);
        Frames(30);
        // A destroyed object counts as false.
        Assert.False(rocket);
        Assert.Equal(2, wall.hits.Count);
        Assert.Contains(100, wall.hits);
        Assert.Equal(0, shooter.damage);
    }

    /// <summary>
    /// The template itself bears the searched name, so 2 means one copy was made and 1 means none.
    /// </summary>
    [Theory]
    [InlineData("Terrain", 2, 1)]               // with the template
    [InlineData("", 1, 2)]
    public void A_mortar_shell_leaves_a_crater_in_soft_ground_only(string ground, int withCrater, int without)
    {
        put<Wall>(new(20, 1, 0), new(4, 2, 4)).Object.Tag = ground;
        var shell = new SceneObject("Shell") { Position = new(20, 6, 0) };
        // Kept inactive until both templates are set, so that the shell does not come to life half
        // equipped.
        shell.SetActive(false);
        shell.Add<SphereCollider>().Radius = 0.1f;
        shell.Add<Body>();
        var mortar = shell.Add<MortarShell>();
        (mortar.explosionTemplate, mortar.explosionNoCrater) = (new SceneObject("Deep"), new SceneObject("Shallow"));
        shell.SetActive(true);
        Frames(80);
        Assert.False(shell);
        Assert.Equal((withCrater, without), (World.AllNamed("Deep").Count, World.AllNamed("Shallow").Count));
    }

    [Fact]
    public void Enemies_hear_the_player_as_far_as_he_is_loud()
    {
        var meter = new SceneObject("Meter").Add<NoiseLevelControl>();
        var at = player.getChestPosOrOrigin();
        // Listeners stand off to one side of the player's chest, so the distance is measured
        // straight from him.
        Other listen(float distance, AI_Team team)
        {
            var made = put<Other>(at + new Vector3(distance, 0, 0), new(0.5f));
            made.team = team;
            return made;
        }
        // Two enemies on either side of 7 m show how far a noise carries; the friend is nearest
        // and must still not react.
        var (near, far, friend) = (listen(6.5f, AI_Team.Zombies), listen(7.5f, AI_Team.Zombies), listen(2, AI_Team.Survivors));
        Frames(2);
        Assert.Equal((NoiseStatusEnum.None, 0), (meter.curState, near.alerts));
        NoiseLevelControl.onPlayerStealthMoveSafe();
        NoiseLevelControl.onPlayerLandSafe();
        Assert.Equal(0.15f, meter.cur, 3);
        NoiseLevelControl.onPlayerWeaponShotSafe();
        Frames();
        Assert.Equal((NoiseStatusEnum.Big, 1, 0, 0), (meter.curState, near.alerts, far.alerts, friend.alerts));
        // The jump adds to the noise of the shot, and the sum now reaches beyond 7.5 m.
        NoiseLevelControl.onPlayerJumpStartSafe();
        Frames();
        Assert.Equal(1, far.alerts);
        // An untargeted player alerts nobody further, while the noise level itself goes on falling
        // from Big to Medium.
        player.bNoTarget = true;
        Frames(150);
        Assert.Equal((1, NoiseStatusEnum.Medium), (far.alerts, meter.curState));
    }

    [Fact]
    public void Scripts_hear_of_a_death_once_through_the_last_function_set()
    {
        Assert.NotNull(ScriptManager.Singleton.createFile("""
            void First(var by) { setSessionGlobal("mourned", "first"); }
            void Second(var by) { setSessionGlobal("mourned", by == $Killer); }
            """, "obituary"));
        var (car, killer) = (new SceneObject("Wreck"), new SceneObject("Killer"));
        // A death nobody listens for must pass without trouble.
        OnDeathListener.callForIfRequired(car, killer);
        OnDeathListener.setOnDeathListener(car, "obituary::First");
        // The second setting replaces the first rather than joining it, hence the single listener
        // at the end. The value 1 is the true result of comparing the killer with the object named
        // Killer.
        OnDeathListener.setOnDeathListener(car, "obituary::Second");
        OnDeathListener.callForIfRequired(car, killer);
        Frames();
        Assert.Equal(1, SessionGlobalVariables.Singleton.getVariable("mourned").getFloatValue());
        Assert.Single(car.GetAllBelow<OnDeathListener>(true));
    }

    /// <summary>
    /// Run with long and short frames, because noise that fades by time and is renewed by frame
    /// could flicker at one of the rates.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Sprinting_is_a_big_noise_in_every_frame(int framesASecond)
    {
        var meter = new SceneObject("Meter").Add<NoiseLevelControl>();
        player.onKeyDown(ButtonAction.Sprint);
        // A few frames for the sprint to get going; from then on each frame counts, and one
        // quieter moment would add a second value to the set.
        Frames(5);
        var heard = new HashSet<NoiseStatusEnum>();
        for (int i = 0; i < 30; i++)
        {
            Frames(1, 1.0 / framesASecond);
            heard.Add(meter.curState);
        }
        player.onKeyUp(ButtonAction.Sprint);
        Assert.Equal([NoiseStatusEnum.Big], heard);
    }
}
