/*
 * Checks what Clone carries over and when copies and templates receive their calls. Objects with
 * Gadget or Recorder components are built in code or read from template text, then cloned; Gadget
 * shows which values and references arrive, and Recorder notes the life cycle calls. Recorder.Take
 * returns the calls noted so far and empties the record, so each expected text covers only what
 * happened since the Take before it.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class CopyTests : GameTest
{
    [Fact]
    public void A_copy_is_deep_and_points_to_its_own_parts()
    {
        var outside = new SceneObject("Outside");
        var original = new SceneObject("Machine") { Tag = "Metal", IsStatic = true, Position = new(1, 2, 3), EulerAngles = new(0, 90, 0) };
        var lid = new SceneObject("Lid", original) { LocalPosition = new(0, 1, 0) };
        lid.SetActive(false);
        var gadget = original.Add<Gadget>();
        gadget.partner = lid.Add<Gadget>();
        gadget.power = 5;
        gadget.Doubled = 6;
        gadget.worked = 7;
        gadget.target = outside;
        // The list mixes a child, the object itself, a stranger and null, one for each way a
        // reference can be treated.
        gadget.targets = [lid, original, outside, null];
        gadget.slot = new Slot { label = "own", owner = lid };
        gadget.slots = [new() { count = 9 }];
        gadget.mark = new Mark { label = "here", count = 4, at = lid };
        gadget.onUse = Call.To(gadget, "Use", 3);
        Check(gadget, gadget.Clone(), outside);
        Assert.Empty(log);
    }

    static void Check(Gadget gadget, Gadget copy, SceneObject outside)
    {
        var top = copy.Object;
        var part = top.Child("Lid");
        Assert.Equal(("Machine", "Metal", true, Scenes.Active), (top.Name, top.Tag, top.IsStatic, top.Scene));
        Assert.Equal((new Vector3(1, 2, 3), 90), (top.Position, top.EulerAngles.Y));
        Assert.Equal((false, new Vector3(0, 1, 0)), (part.ActiveSelf, part.LocalPosition));
        // The third value, worked, was 7 in the source and starts from 0 in the copy: it is not
        // carried over.
        Assert.Equal((5, 6, 0), (copy.power, copy.Doubled, copy.worked));
        // References into the copied family lead to the matching part of the copy, while those to
        // outside objects stay as they are.
        Assert.Same(part.Get<Gadget>(), copy.partner);
        Assert.Same(outside, copy.target);
        Assert.Equal([part, top, outside, null], copy.targets);
        Assert.Equal(("own", part), (copy.slot.label, copy.slot.owner));
        Assert.Equal(("here", 4, part), (copy.mark.label, copy.mark.count, copy.mark.at));
        // Both changes are made through the copy before the last check. The source must keep its 9
        // and its unused state, or the two would share a list element or a call target.
        copy.slots[0].count++;
        copy.onUse.Invoke();
        Assert.Equal((9, 0, 3), (gadget.slots[0].count, gadget.used, copy.used));
    }

    [Fact]
    public void Copies_stand_where_they_are_told_to()
    {
        var parent = new SceneObject("Parent") { Position = new(10, 0, 0), LocalScale = new(2) };
        var original = new SceneObject("a", new SceneObject("Above") { Position = new(0, 5, 0) }) { LocalPosition = new(1, 0, 0) };
        Assert.Equal(new Vector3(1, 5, 0), original.Clone().Position);
        // Given only a parent, the copy keeps its local place: 10 + 2 * 1 = 12, and the height of
        // 5 from the old parent is gone. Given a position too, that one counts in the world,
        // whatever the parent's scale.
        Assert.Equal(new Vector3(12, 0, 0), original.Clone(parent).Position);
        var placed = original.Clone(new(3, 3, 3), Maths.Euler(0, 45, 0), parent);
        Assert.Equal((new Vector3(3, 3, 3), parent), (placed.Position, placed.Parent));
        Assert.Equal(45, placed.EulerAngles.Y, 3);
    }

    [Fact]
    public void Templates_are_changed_without_a_call()
    {
        Templates.Add("Chest", """
            components: [{Recorder: {label: chest}}]
            children: [{name: Lid, components: [{Recorder: {label: lid}}]}]
            """);
        var chest = Templates.Get("Chest");
        new SceneObject("Lock", chest).Add<Recorder>().label = "lock";
        // The loop ends on true, because a clone of an inactive template would stay silent below.
        foreach (bool active in (bool[])[false, true])
        {
            chest.Child("Lid").SetActive(active);
            chest.SetActive(active);
        }
        Frames();
        Assert.Equal("", Recorder.Take());
        chest.Clone();
        Assert.Equal("chest create, chest enable, lid create, lid enable, lock create, lock enable", Recorder.Take());
        Assert.Equal(Scenes.Active, chest.Child("Lid").Clone().Scene);
        DestroyNow(Templates.Get("Casing_Rifle"));
        Assert.True(Templates.Get("Casing_Rifle"));         // read again from its file
    }

    [Fact]
    public void Templates_and_inactive_copies_wait_with_their_first_calls()
    {
        Templates.Add("Engine", """
            active: false
            components: [{Recorder: {label: engine, friend: Part}}]
            children: [{name: Part, components: [{Recorder: {label: part}}]}]
            """);
        var template = Templates.Get("Engine");
        template.Add<Gadget>().power = 8;
        // The link to the child must stand before the child itself is created. A failed assertion
        // in here would not end the test by itself; the zero Exceptions below reveal it.
        Recorder.Do["engine create"] = x => Assert.Equal("part", x.friend.label);
        var copy = template.Clone();
        Frames();
        Assert.Equal("", Recorder.Take());
        copy.SetActive(true);
        Assert.Equal("engine create, engine enable, part create, part enable", Recorder.Take());
        Assert.Equal(("Engine", "Engine", 8, 0), (copy.Name, copy.Template, copy.Get<Gadget>().power, Exceptions));
        // The template bears the same name, yet the search finds the copy, and switching on the
        // copy leaves the template inactive.
        Assert.True(World.Find("Engine") == copy && template.Scene == null && !template.Active);
    }
}
