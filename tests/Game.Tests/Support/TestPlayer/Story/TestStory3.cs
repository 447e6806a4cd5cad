/*
 * Turns the wording of the current goal into one errand: fetching a tool, swinging it, typing the
 * keypad code or turning pipes. Act chooses afresh on each call, so an errand that ran out of its
 * seconds is begun again by the next call while the goal stands. Goals without a branch here go to
 * the base class.
 */
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>The pump house wants tools swung, a code read and pipes turned.</summary>
public class TestStory3 : TestStory
{
    /// <summary>What the pumps show, in the order of the colours above the keypad.</summary>
    public static string Code =>
        string.Concat(PlatesOf("Order of the colours").Select(hint => PlatesOf("Numbers").Single(x => ColorOf(x) == ColorOf(hint)).Value));

    protected override void Act()
    {
        if (Goal.StartsWith("Take the axe")) Take("Axe");
        else if (Goal.StartsWith("Break the vent")) Swing(ItemType.WP_FireAxe, "Vent");
        else if (Goal.StartsWith("Take the wire cutters")) Take("Cutters");
        else if (Goal.StartsWith("Cut Tomas")) Swing(ItemType.WireCutter, "Mesh");
        else if (Goal.StartsWith("Cut the alarm")) Swing(ItemType.WireCutter, "Wire");
        else if (Goal.StartsWith("Enter the numbers")) EnterCode();
        else if (Goal.StartsWith("Join the pipes")) JoinPipes();
        else if (Goal.Contains("fuse") && ThingAtArrow() is var slot && slot) UseOnce(slot);
        else base.Act();
    }

    public void EnterCode()
    {
        // An open window ends the tester's errands at once, so the pause in UseOnce is cut short
        // when the keypad comes up.
        if (!UseOnce(World.Find("Keypad")) || !PauseState.isAnyWindowVisible()) return;
        // A code of 123 would press Key 1, Key 2, Key 3, Green, Red.
        foreach (string key in Code.Select(digit => $"Key {digit}").Append("Green").Append("Red")) Press(key);
        Tester.WaitUntil(() => false, 0.5f);
    }

    public void JoinPipes()
    {
        // One part a call; when all are correct, Find gives null and the wheel's turn comes.
        var loose = Array.Find(World.First<InteractionableRotatingPuzzleParent>().parts, x => !x.bCorrect);
        UseOnce(loose ? loose.Object : World.Find("Drain_Wheel"));
    }

    static IEnumerable<Text> PlatesOf(string row) => World.Find(row).GetAllBelow<Text>(inactive: false);

    static Color ColorOf(Text plate) => plate.Object.Parent.Child("Enamel").Get<Image>().Color;

    public void Take(string name)
    {
        if (World.Find(name) is var thing && thing) Tester.Use(thing, 30);
    }

    public void Swing(ItemType tool, string name)
    {
        if (World.Find(name) is var thing && thing) Tester.Strike(thing, tool, 30);
    }

    /// <summary>A second press would undo the first, so he gives the level time to notice.</summary>
    public bool UseOnce(SceneObject thing)
    {
        bool used = Tester.Use(thing, 30);
        Tester.WaitUntil(() => false, 0.5f);
        return used;
    }

    /// <summary>
    /// Posts input and runs frames directly, because the tester's errands stop while a window is
    /// open. Down and up each get a frame of their own.
    /// </summary>
    void Press(string key)
    {
        Input.Post(InputEvent.Pointer(World.Find(key).UiRect.Center));
        foreach (var button in (InputEvent[])[InputEvent.Down("MouseLeft"), InputEvent.Up("MouseLeft")])
        {
            Input.Post(button);
            Tester.Frame(Tester.FrameSeconds);
        }
    }
}
