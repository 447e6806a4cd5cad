/*
 * Loads a scene from text and checks that each value reaches the member it names. Open registers
 * the text under a name of its own, loads it and lets frames pass before it returns the active
 * scene. Gadget has members of many kinds to be filled, and counts the calls it gets, so that the
 * test can also tell when it was told of its data.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public enum Paint { None, Red, Blue }

public class Slot
{
    /// <summary>
    /// The test's slot gives a count and an owner but no label, so this default must outlast the
    /// loading.
    /// </summary>
    public string label = "empty";
    public int count = 1;
    public SceneObject owner;
}

public struct Mark
{
    public string label;
    public int count;
    public SceneObject at;
}

public class Gadget : Component
{
    public float power = 1;
    public string title = "";
    public Paint paint;
    public Vector3 offset;
    public Color color = Color.White;
    public SceneObject target;
    public Gadget partner;
    public List<SceneObject> targets = [];
    public Slot slot = new();
    public List<Slot> slots = [];
    public Mark mark;
    public Call onUse;
    public Action Ignored = static () => { };
    [NotStored] public int worked = 0;
    [Stored] public int Doubled { get; set; }
    public int used, applied, appliedPower;

    /// <summary>
    /// Copies power at the moment of the call: 2.5 is cut to 2, while a call before the data was in
    /// would copy the default 1.
    /// </summary>
    public override void OnDataApplied() => (applied, appliedPower) = (applied + 1, (int)power);

    [Operation] public void Use(int times) => used += times;
    [Operation] public void Reset() => used = 0;
    public void Secret() => used = 99;
}

public class SceneFileTests : GameTest
{
    static int scenes;

    static Scene Open(string text)
    {
        // The counter is static, so a second scene in the same run does not take the name of the
        // first.
        string name = $"Scene {++scenes}";
        SceneFiles.Add(name, text);
        Assert.True(Scenes.Load(name));
        Frames();
        return Scenes.Active;
    }

    [Fact]
    public void A_scene_holds_what_its_file_says()
    {
        var roots = Open("""
            objects:
            - name: Yard
              tag: Ground
              position: [1, 2, 3]
              rotation: [0, 90, 0]
              children:
              - name: Gate
                active: false
              - name: Hut door
                components:
                - Gadget:
                    power: 2.5
                    title: Push me
                    paint: Blue
                    offset: [1, 0, -1]
                    color: '#FF0000'
                    target: ../Gate
                    partner: /Lamp
                    targets: [., .../Bulb]
                    slot: {count: 3, owner: ..}
                    slots: [{label: a}, {label: b}]
                    doubled: 4
                    onUse: Gadget.Use(7)
            - name: Lamp
              components: [Gadget]
              children: [{name: Bulb}]
            """).Roots;
        var gadget = World.Find("Yard/Hut door").Get<Gadget>();
        Assert.Equal((2.5f, "Push me", Paint.Blue, new Vector3(1, 0, -1), Color.Red, 4),
            (gadget.power, gadget.title, gadget.paint, gadget.offset, gadget.color, gadget.Doubled));
        Assert.Same(roots[0].Child("Gate"), gadget.target);
        // Lamp stands later in the file than the reference to it, and the field takes the
        // component on that object, not the object.
        Assert.Same(roots[1].Get<Gadget>(), gadget.partner);
        // A path that finds nothing leaves a null in its place, so the list still has two entries.
        Assert.Equal([gadget.Object, null], gadget.targets);
        Assert.Equal(("empty", 3, roots[0]), (gadget.slot.label, gadget.slot.count, gadget.slot.owner));
        Assert.Equal(["a", "b"], gadget.slots.Select(x => x.label));
        Assert.Equal(("Ground", 90f, new Vector3(1, 2, 3)), (roots[0].Tag, roots[0].EulerAngles.Y, roots[0].Position));
        Assert.False(roots[0].Child("Gate").Active);
        gadget.onUse.Invoke();
        Assert.Equal(7, gadget.used);
        Assert.Equal((1, 2), (gadget.applied, gadget.appliedPower));
    }
}
