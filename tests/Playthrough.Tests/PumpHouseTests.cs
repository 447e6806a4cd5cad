/*
 * Plays the escape room mission through with a test player who walks, uses things, strikes and
 * clicks. The rooms are left in a fixed order, since what is done in one opens the way to the
 * next. Before several of the solutions isStoppedBy lets him storm the barrier, so a lock that is
 * open too early fails the test. The helpers assert on their own, and the first step that fails
 * names the place he got to.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The locked rooms, by keys and mouse alone.</summary>
public class PumpHouseTests : GameTest
{
    readonly TestPlayer tester = new();

    static T partOf<T>(string name) where T : Component => World.Find(name).GetBelow<T>(inactive: false);

    void use(SceneObject thing)
    {
        Assert.True(tester.Use(thing, 40), $"{thing} is not reached from {tester.Feet}");
        // The condition is never true, so this simply lets 0.6 s of play go by before the next
        // step.
        tester.WaitUntil(() => false, 0.6f);
    }

    void use(string name) => use(World.Find(name));
    void strike(string name, ItemType tool) => Assert.True(tester.Strike(World.Find(name), tool), $"{name} holds; he is at {tester.Feet}");

    /// <summary>He runs and jumps at a lock that is still shut, and stays on his side of it.</summary>
    void isStoppedBy(string name, float x, float z)
    {
        // The direction is flat and of length one. He starts 1.2 m before the barrier's centre,
        // and a positive dot product means that he is past it: with (0, -1), feet at a Z one lower
        // than the barrier's give +1.
        Vector3 barrier = partOf<Collider>(name).Bounds.Center, through = new(x, 0, z);
        Assert.True(tester.WalkTo(barrier with { Y = 0 } - through * 1.2f, 0.3f, 30), $"no way to {name}");
        Assert.False(tester.Storm(through, 1.5f, () => Vector3.Dot(tester.Feet - barrier, through) > 0), $"{name} lets him by");
        tester.WaitUntil(() => false, 1);
    }

    [Fact]
    public void Each_lock_holds_until_its_puzzle_is_solved_and_the_last_leads_out()
    {
        StartMission("Map_EscapeRooms");
        TestMatch.AwaitStart();
        Assert.Equal(GameMode.EscapeRoomMystery, MapDef.curMode);
        leaveTheKeepersRoom();
        leaveTheSwitchRoom();
        leaveTheHall();

        isStoppedBy("Mesh", 0, -1);
        use("Cutters");
        strike("Wire", ItemType.WireCutter);
        strike("Mesh", ItemType.WireCutter);

        isStoppedBy("Vent", 0, -1);
        use("Knob");
        use("Axe");
        strike("Vent", ItemType.WP_FireAxe);
        // His arrival is not asserted here; the question at the end of the level decides.
        tester.WalkTo(World.First<TriggerLevelFinish>().Object.Position, 0.2f, 30);
        Assert.True(tester.WaitUntil(() => TestMatch.IsAsked(MsgBoxType.LevelCompleteGoodJob), 10), $"he is at {tester.Feet}");
    }

    void leaveTheKeepersRoom()
    {
        // Tried first without the key, and the door must still be closed afterwards.
        use("Red door");
        Assert.True(partOf<InteractionableFurnitureDoor>("Red door").isClosed());
        use("Drawer");
        use("Red key");
        use("Red door");
    }

    void leaveTheSwitchRoom()
    {
        isStoppedBy("Wires", 0, 1);
        Assert.True(partOf<InteractionableFurnitureDoor>("Red door").isClosed());       // it fell shut behind him
        use("Fuse of the wires");
        use("Fuse of the wires");                       // put back, it makes them live again
        isStoppedBy("Wires", 0, 1);
        use("Fuse of the wires");
        use("Builders' plate");
        // The first four digits in the text make up the code, so another number placed before the
        // year on the plate would spoil it.
        string year = string.Concat(MessageBoxYesNoAd.Singleton.txt.Value.Where(char.IsDigit).Take(4));
        Key("Escape");
        use(World.First<InteractionableKeypad>().Object);
        // Without the main fuse, using the keypad must open no window.
        Assert.False(PauseState.isAnyWindowVisible());
        use("Main fuse");
        use(World.First<InteractionableKeypad>().Object);
        foreach (char digit in year) Click($"Key {digit}");
        Click("Green");
        Assert.Equal("OK", UIKeyboard.Singleton.txtDigs.Value);
        Click("Red");
        use("Main fuse");                               // he may take it along: the door stays open
    }

    void leaveTheHall()
    {
        use("Spare wheel");
        use("Spindle");
        use("Valve");
        isStoppedBy("Lift gate", 1, 0);
        // bCorrect is looked at before each turn, so a piece that already lies right is left alone
        // and none is turned more than three times.
        foreach (var piece in World.First<InteractionableRotatingPuzzleParent>().parts)
            for (int i = 0; i < 3 && !piece.bCorrect; i++) use(piece.Object);
        for (int i = 0; i < 3; i++)                     // up, down and up again
        {
            use("Valve");
            tester.WaitUntil(() => false, 2);
        }
    }
}
