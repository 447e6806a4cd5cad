/*
 * Plays the tomb mission with a test player, once from the first door to the treasure and twice
 * for its dangers alone. In the long test each hall is solved in turn, and isStoppedBy shows that
 * certain doors hold before that. The two shorter tests place the player directly and watch his
 * health. All of them go through begin, whose health value decides whether he can outlast blows or
 * whether small losses show.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The tomb, by keys and mouse alone.</summary>
public class TombTests : GameTest
{
    readonly TestPlayer tester = new();

    static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    static void begin(int health)
    {
        StartMission("Map_Tomb");
        TestMatch.AwaitStart(takesBonus: false);
        player.curHealth = health;
    }

    void walk(float x, float z, float y = 0) =>
        Assert.True(tester.WalkTo(new(x, y, z), 0.3f, 60), $"{x} {z} is not reached from {tester.Feet}");

    void use(SceneObject thing) => Assert.True(tester.Use(thing, 60), $"{thing} is not reached from {tester.Feet}");
    void wait(float seconds) => tester.WaitUntil(() => false, seconds);

    /// <summary>He runs and jumps at a door that is shut, tries it, and stays on his side.</summary>
    void isStoppedBy(string name, Vector3 through)
    {
        var door = World.Find(name);
        var sill = door.Child("Slab").Position;
        // He starts 2 m before the slab, on the side he must not leave.
        walk(sill.X - through.X * 2, sill.Z - through.Z * 2, sill.Y);
        // Three runs, each followed by the key for using things, so that a door that gives way to
        // either is found out.
        for (int i = 0; i < 3; i++)
        {
            Assert.False(tester.Storm(through, 0.7f, () => Vector3.Dot(tester.Feet - sill, through) > 0), $"{name} lets him by");
            Key("E");
        }
        Assert.Equal(MoverState.PosA, door.Get<FuncDoor>().state);
    }

    [Fact]
    public void Each_door_holds_until_its_hall_is_solved_and_the_last_leads_out_with_the_treasure()
    {
        begin(health: 1000);
        // Noted at the start because the total is compared as a difference, whatever was there
        // before.
        int coins = CoinsSystem.getTotal();
        wait(1);
        use(Weapon.allWeaponInsts.Find(x => x.Object.Active && x.isInteractionableActive()).Object);
        isStoppedBy("Great door", Vector3.UnitZ);
        walk(-20, 12);
        crossThePlates();
        passTheBlades();
        feedTheAltars();
        walk(22, 33);
        // He is to fall here and not to arrive, so the walk's result is left out and the next line
        // looks for feet below -5.
        tester.WalkTo(new(22, 0, 25.5f), 0.3f, 3);
        Assert.True(tester.WaitUntil(() => tester.Feet.Y < -5, 3));

        isStoppedBy("Crypt door", -Vector3.UnitX);
        use(World.Find("Crypt seal"));
        walk(0, 25);
        // Copied first, because pieces vanish from the scene as he takes them. One may be gone
        // before its turn if he picked it up in passing.
        foreach (var gold in World.Find("Tomb_Treasury").Child("Treasure").Children.ToList())
            if (gold) Assert.True(tester.WalkTo(gold.Position, 0.5f, 30) && !gold, $"{gold} is out of reach");
        use(World.Find("Great seal"));
        wait(3);
        tester.WalkTo(World.First<TriggerLevelFinish>().Object.Position, 0.2f, 30);
        Assert.True(tester.WaitUntil(() => TestMatch.IsAsked(MsgBoxType.LevelCompleteGoodJob), 10), $"he is at {tester.Feet}");
        Assert.InRange(CoinsSystem.getTotal() - coins, 7 + 1 + 5, 30);
    }

    /// <summary>In the order of the frieze, after a wrong step in the second row.</summary>
    void crossThePlates()
    {
        var floor = World.First<TempleButtonWalkingPuzzlesController>().Object;
        // Walks in a straight line from 1.5 m before the plate to 1.7 m beyond it, so that he
        // steps on this one and on no neighbour.
        void tread(int row, string sign)
        {
            var plate = floor.Children[row].Child("Plate_" + sign).Position;
            walk(plate.X, plate.Z - 1.5f);
            walk(plate.X, plate.Z + 1.7f);
        }

        tread(0, "Sun");
        // Straight on from the first sign he comes to a wrong plate in the second row. Success
        // here means that he is back near the start of the floor, so all four rows are walked
        // again.
        Assert.True(tester.Storm(Vector3.UnitZ, 2, () => tester.Feet.Z < floor.Position.Z + 1), "a leap takes him over a wrong plate");
        wait(1);
        foreach (var (row, sign) in new[] { "Sun", "Water", "Moon", "Star" }.Index()) tread(row, sign);
    }

    /// <summary>He waits before each until it has just swung by, and is not touched.</summary>
    void passTheBlades()
    {
        // Sorted along Z, the order in which he meets them.
        foreach (var blade in World.All<CryptPendulum>().Select(x => x.damageObject).OrderBy(x => x.Position.Z))
        {
            walk(-20, blade.Position.Z - 2);
            // First the blade must pass within 0.5 m of his line at X -20, then be more than 1.6 m
            // off it. Without the first wait, a blade just coming back could also count as far
            // off.
            Assert.True(tester.WaitUntil(() => MathF.Abs(blade.Position.X + 20) < 0.5f, 5));
            Assert.True(tester.WaitUntil(() => MathF.Abs(blade.Position.X + 20) > 1.6f, 5));
        }
        walk(-20, 56);
        Assert.DoesNotContain(log, x => x.Contains($"Pendulum collides with {player.Name}"));
    }

    void feedTheAltars()
    {
        foreach (var altar in World.All<WoodSacrificeStand>().ToList())
        {
            // Repeated before each altar, so the door must hold until the last one has been fed.
            isStoppedBy("Door of the altars", Vector3.UnitX);
            use(World.Find("Firewood"));
            use(altar.Object);
            Assert.True(altar.activated);
        }
        wait(3);
    }

    [Fact]
    public void A_blade_hurts_him_who_stands_below_it_and_lava_burns_until_he_has_jumped_out()
    {
        begin(health: 100);
        // Five seconds here cost him nothing, while 2 m further on, below the blade, he must be
        // hurt.
        player.setPosition(new(-20, 1.3f, 45.5f), false);
        wait(5);
        Assert.Equal(100, player.curHealth);
        player.setPosition(new(-20, 1.3f, 47.5f), false);
        Assert.True(tester.WaitUntil(() => player.curHealth < 100, 5));

        player.setPosition(new(-23, 1, 45.5f), false);
        Assert.True(tester.WaitUntil(() => player.ground.inLava.Count > 0, 1));
        Assert.True(tester.Storm(Vector3.UnitX, 2, () => tester.Feet.X > -20.8f));
        wait(1);
        Assert.Empty(player.ground.inLava);
        // The blade's damage is included, as health is not set back in between. He must have been
        // hurt and still live.
        Assert.InRange(player.curHealth, 30, 90);
    }

    [Fact]
    public void The_guards_are_silent_statues_until_he_takes_their_wood()
    {
        begin(health: 1000);
        tester.FightsBack = false;
        var guard = World.Find("Tomb_Sleeper").Get<VxThirdPersonAI>();
        var stands = guard.Object.Position;
        player.setPosition(new(-4, 1.3f, 47), false);
        // Any sound or the smallest change of place ends the wait with true and fails the test.
        Assert.False(tester.WaitUntil(() => guard.Get<ZombieVoice>().throat.IsPlaying || guard.Object.Position != stands, 3));
        // Above 0.9 means that the head leans less than about 26 degrees from upright.
        Assert.True(Vector3.Dot(guard.tag_head.Up, Vector3.UnitY) > 0.9f);
        use(World.Find("Firewood"));
        Assert.True(tester.WaitUntil(() => player.curHealth < 1000, 10));
    }
}
