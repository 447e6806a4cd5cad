/*
 * Plays the stealth and breakout missions with a scripted player and watches how the guards react.
 * begin() seeds the random numbers, starts the mission and gives the player health enough to
 * survive any mistake, so tests judge by alarm, place and outcome and not by his death. The tests
 * then alternate between walking to fixed points and waiting for guards. beginAtStore() adds the
 * door and guard that the two store tests share. Positions are given as X and Z, and ground()
 * finds the height on the terrain.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The two escapes from the radio base, played by keys and mouse.</summary>
public class EscapeTests : SoldierTest
{
    /// <summary>
    /// Compass headings in degrees about the vertical axis, with 0 looking along +Z.
    /// </summary>
    const float North = 0, East = 90, South = 180, West = 270;

    static SceneObject wayOut => World.First<TriggerLevelFinish>().Object;
    static bool hasEscaped => TestMatch.IsAsked(MsgBoxType.LevelCompleteGoodJob);
    static bool isAlarm => AIAlarmManager.isGlobalAlarmOn();
    /// <summary>
    /// Only for the failure message: the places of those who have an enemy at the moment.
    /// </summary>
    static IEnumerable<Vector3> seers => World.All<VxThirdPersonAI>().Where(x => x.myEnemy).Select(x => x.Object.Position);

    [Fact]
    public void Who_waits_for_each_guard_to_turn_his_back_leaves_the_base_unseen()
    {
        begin("Map_Stealth");
        // One guard is expected for each patrol path. The number is compared at the end, to show
        // that nobody was killed and nobody was called in.
        int guards = World.All<PatrolPath>().Count();
        var tester = new TestPlayer { FightsBack = false, FrameSeconds = 0.04 };

        // The points and the guards waited for belong together in this order. Each wait lets a
        // guard pass with his back to the next stretch, so a changed patrol may need a changed
        // step here.
        sneakTo(-3.5f, 80);
        letGuardPass(-34, 49, East);
        sneakTo(-36, 80.5f);
        sneakTo(-45.5f, 50);
        letGuardPass(-33, 34.5f, East);
        sneakTo(-63, 30.5f);
        letGuardPass(-98, 28, West);
        sneakTo(-97, 33.5f);
        letGuardPass(-88, 29.5f, East);
        sneakTo(-103.5f, 6);
        letGuardPass(-105, -36, South);
        sneakTo(-103.5f, -29);
        letGuardPass(-109, -20, North);
        tester.WalkTo(wayOut.Position);

        Assert.True(hasEscaped);
        Assert.False(isAlarm);
        Assert.Equal(wayOut.Position, UITargetArrow.target);
        Assert.Equal(guards, AITargetBase.countTeamAlive(AI_Team.Military));

        void sneakTo(float x, float z)
        {
            Assert.True(tester.WalkTo(ground(x, z)), $"No way to {x}, {z}");
            // Checked after every stretch, so that a failure names the part of the way on which he
            // was seen.
            Assert.False(isAlarm, $"Seen on the way to {x}, {z} by {string.Join(", ", seers)}");
        }

        void letGuardPass(float x, float z, float heading)
        {
            Vector3 place = ground(x, z), ahead = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, heading, 0));
            // He must be within 2.5 of the place and look roughly along the heading: a dot product
            // above 0.7 allows about 45 degrees to either side. The same guard coming back the
            // other way does not count.
            bool passes(AITargetBase guard) => isAt(guard, place, 2.5f) && Vector3.Dot(guard.Object.Forward, ahead) > 0.7f;
            Assert.True(tester.WaitUntil(() => AITargetBase.ai_targets.Exists(passes), 120), $"Nobody passes {x}, {z}");
        }
    }

    [Fact]
    public void Who_is_seen_loses_his_hiding_places_reinforcements_come_for_him_and_a_squad_guards_the_exit()
    {
        begin("Map_Stealth");
        // A copy, because the live list grows when reinforcements come and the newcomers are found
        // by leaving these out.
        var guards = AITargetBase.ai_targets.ToList();
        Assert.True(NoiseLevelControl.Singleton);
        var tester = new TestPlayer { FightsBack = false, FrameSeconds = 0.04 };

        // Whether he arrives does not matter; he only has to get into sight.
        tester.WalkTo(ground(0, 57));

        Assert.True(tester.WaitUntil(() => isAlarm, 30));
        // Someone who was not there at the start must come within 12 of him.
        Assert.True(tester.WaitUntil(() => AITargetBase.ai_targets.Except(guards).Any(x => isAt(x, tester.Feet, 12)), 90));
        Assert.Empty(World.All<TriggerPlayerNoTarget>());
        Assert.Equal(wayOut.Position, UITargetArrow.target);
        Assert.True(tester.WaitUntil(() => AITargetBase.ai_targets.Count(x => isAt(x, wayOut.Position, 20)) >= 8, 30));
    }

    [Fact]
    public void The_breakout_leads_over_the_cliff_path_and_nowhere_else()
    {
        begin("Map_Breakout");
        float highest = 0;
        var match = new TestMatch(frameSeconds: 0.04, frame: seconds =>
        {
            Loop.Frame(seconds);
            // Noted after every frame, since the end position would not tell which way he took.
            highest = Math.Max(highest, player.Object.Position.Y);
        });

        Assert.Equal(Outcome.Won, match.Play(400));
        // The lookout lies on the only intended way, so a win without ever rising above 21 means a
        // short cut.
        Assert.True(highest > 21, "There is a way past the lookout");
        Assert.Equal(wayOut.Position, UITargetArrow.target);
        Assert.True(isAlarm);
    }

    [Theory, InlineData("Map_Stealth"), InlineData("Map_Breakout")]
    public void The_open_store_draws_its_guard_away_who_looks_shuts_it_and_goes_back_to_his_round(string mission)
    {
        var (tester, door, guard) = beginAtStore(mission);
        var round = guard.Get<SetAIPatrol>().path.getNodes();
        // Two visits, because the guard must notice the door again after he has gone back to his
        // round.
        for (int visit = 0; visit < 2; visit++)
        {
            Assert.True(tester.Use(door.Object) && !door.isClosed());
            // Out of the way first, so that the guard comes for the open door and can reach it.
            Assert.True(tester.WalkTo(ground(-24, 27)));
            Assert.True(tester.WaitUntil(() => isAt(guard, door.Object.Position, 2), 60), "Nobody comes");
            // A shut door is not enough; he must also be back near the last node of his path.
            Assert.True(tester.WaitUntil(() => door.isClosed() && isAt(guard, round[^1].Position, 2.5f), 60), "He stays there");
        }
        Assert.False(isAlarm);

        // Until now he could not be noticed. Put in the middle of the round and visible again, he
        // must be found, which shows that the guard still keeps watch after his errands.
        player.setNoTarget(false);
        putPlayer((round[0].Position + round[^1].Position) / 2);
        Assert.True(tester.WaitUntil(() => guard.myEnemy == player, 30), "He walks past the player");
    }

    [Theory, InlineData("Map_Stealth"), InlineData("Map_Breakout")]
    public void A_guard_who_fights_at_the_open_store_stays(string mission)
    {
        var (tester, door, guard) = beginAtStore(mission);
        Assert.True(tester.Use(door.Object));
        Assert.True(tester.WaitUntil(() => isAt(guard, door.Object.Position, 2), 60));
        // The alarm is given only when he stands at the door, so that the fight interrupts the
        // errand and not the patrol.
        guard.alertAboutPlayer();
        wait(15);
        // After 15 seconds he must not have gone back to patrolling, as he would after merely
        // shutting the door.
        Assert.False(guard.getTopBeh() is VxBehaviourPatrol);
    }

    static (TestPlayer, InteractionableFurnitureBase, VxThirdPersonAI) beginAtStore(string mission)
    {
        begin(mission);
        // The player is hidden from the guards, so that nothing but the open door can draw them.
        player.setNoTarget(true);
        // Single() also demands that the mission has exactly one door that should be closed.
        return (new TestPlayer { FightsBack = false, FrameSeconds = 0.04 }, AIAttentionObjects.Singleton.shouldBeClosed.Single(),
            World.Find("Guard_of_the_Store").Get<VxThirdPersonAI>());
    }

    static void begin(string mission)
    {
        // Seeded before the mission starts, so that what is drawn during loading is repeatable
        // too.
        Rng.Seed(1);
        TestMatch.Begin(mission, GameMode.NotSet, takesBonus: false);
        player.curHealth = 100_000;
    }

    /// <summary>Under the tunnel's roof, too.</summary>
    static Vector3 ground(float x, float z) => new(x, World.First<Terrain>().HeightAt(new(x, 0, z)), z);
}
