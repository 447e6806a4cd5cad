/*
 * Loads scenes and templates from YAML texts and checks the objects, components and references
 * that come of them, or the faults that are logged. Gadget and the small types around it offer
 * fields of the kinds that a file can fill. Open registers a text under a new name, loads it and
 * runs a frame; templates have to be added before the scene that uses them is opened. Faults carry
 * the scene's name and the line in its text, so the layout of the texts is part of what is tested.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>
/// Green has to stay out of it: a test expects it to be refused.
/// </summary>
public enum Paint { None, Red, Blue }

/// <summary>
/// The defaults differ from null and 0, so that a test can see whether a file that sets only some
/// of the fields leaves the others alone.
/// </summary>
public class Slot
{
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

/// <summary>
/// Its fields start from values that the tests can tell from those in the files. Files write the
/// names with a small first letter, as in doubled for the property Doubled.
/// </summary>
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
    /// Keeps what power was at the time of the call. With 2.5 in the file appliedPower becomes 2,
    /// which shows that the fields were filled before; with the default it would be 1.
    /// </summary>
    public override void OnDataApplied() => (applied, appliedPower) = (applied + 1, (int)power);

    [Operation] public void Use(int times) => used += times;
    [Operation] public void Reset() => used = 0;
    /// <summary>
    /// Public but without the Operation attribute, so a file that names it for onUse must be
    /// refused.
    /// </summary>
    public void Secret() => used = 99;
}

/// <summary>
/// Makes the loader look for a Gadget on the same object, whether it comes before or after, or from
/// a template.
/// </summary>
[Needs<Gadget>]
public class Battery : Component;

public class SceneFileTests : GameTest
{
    /// <summary>
    /// Static because xUnit makes a new instance for each test, and a name must not be used twice
    /// in the run.
    /// </summary>
    static int scenes;

    /// <summary>
    /// Only for texts that load, even if with faults. A text that is refused as a whole has to go
    /// through SceneFiles.Add and Scenes.Load directly.
    /// </summary>
    static Scene Open(string text)
    {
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
        // Paths start at the object that has the component: ../Gate is its sibling, /Lamp is a
        // root, a single dot is the object itself and .. its parent. Where a component is wanted,
        // as for partner, it is taken from the object that was found.
        Assert.Same(roots[0].Child("Gate"), gadget.target);
        Assert.Same(roots[1].Get<Gadget>(), gadget.partner);
        // Three dots search only below the object itself. Bulb hangs under Lamp, so its place in
        // the list is kept with null.
        Assert.Equal([gadget.Object, null], gadget.targets);
        Assert.Equal(("empty", 3, roots[0]), (gadget.slot.label, gadget.slot.count, gadget.slot.owner));
        Assert.Equal(["a", "b"], gadget.slots.Select(x => x.label));
        Assert.Equal(("Ground", 90f, new Vector3(1, 2, 3)), (roots[0].Tag, roots[0].EulerAngles.Y, roots[0].Position));
        Assert.False(roots[0].Child("Gate").Active);
        gadget.onUse.Invoke();
        Assert.Equal(7, gadget.used);
        // Applied once, not once for each field.
        Assert.Equal((1, 2), (gadget.applied, gadget.appliedPower));
    }

    [Fact]
    public void Templates_are_composed_and_changed_in_parts()
    {
        Templates.Add("Wheel", "components: [{Gadget: {power: 3}}]");
        Templates.Add("Cart", """
            children:
            - {template: Wheel, name: Left}
            - {template: Wheel, name: Right, set: {Gadget.power: 4}}
            components: [{Gadget: {partner: Left, title: cart}}]
            """);
        // The entries under set change components that the template brings, by path and field. The
        // entry with part works on the Left that is already there instead of adding a child, which
        // is why the cart still has two children below.
        var cart = Open("""
            objects:
            - template: Cart
              position: [5, 0, 0]
              set:
                Gadget.targets: [Left, ../Barn, Wheel]
                Right/Gadget.slot: {count: 2}
              children:
              - part: .../Left
                active: false
                components: [{Gadget: {title: second}}]
                children: [{name: Nail}]
            - name: Barn
            """).Roots[0];
        var (left, right) = (cart.Child("Left"), cart.Child("Right"));
        Assert.Equal(("Cart", 2, 5f), (cart.Name, cart.Children.Count, cart.Position.X));
        Assert.Equal((3, 4), (left.Get<Gadget>().power, right.Get<Gadget>().power));
        // Only count was given, so the label keeps its default.
        Assert.Equal((2, "empty"), (right.Get<Gadget>().slot.count, right.Get<Gadget>().slot.label));
        Assert.Same(left.Get<Gadget>(), cart.Get<Gadget>().partner);
        // Left is found below the cart and Barn beside it. No object of the scene answers to
        // Wheel, so it is the template itself.
        Assert.Equal([left, World.Find("Barn"), Templates.Get("Wheel")], cart.Get<Gadget>().targets);
        // The components listed for a part are added to those it has: the Gadget of Wheel stays
        // first and the new one comes second.
        Assert.Equal((false, 2, 1), (left.Active, left.Components.Count, left.Children.Count));
        Assert.Equal("second", ((Gadget)left.Components[1]).title);
        // What the scene did to Left must not reach the template, or the next cart would have it
        // too.
        Assert.Single(Templates.Get("Cart").Child("Left").Components);
        Assert.Empty(log);
    }

    /// <summary>
    /// In the last text objects is there but has no value, which must count as an empty list and
    /// not as a fault.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("# A yard, some day\n# objects:\n# - name: Gate\n")]
    [InlineData("objects:\n# - name: Gate\n")]
    public void Where_all_is_still_a_comment_the_scene_is_empty(string text)
    {
        Assert.Empty(Open(text).Roots);
        Assert.Empty(log);
    }

    /// <summary>
    /// 1e39 is written as a finite number but is more than a float can hold, about 3.4e38, so it
    /// would turn into infinity.
    /// </summary>
    [Theory]
    [InlineData("position: [0, NaN, 0]")]
    [InlineData("rotation: [1e39, 0, 0]")]
    [InlineData("scale: Infinity")]
    [InlineData("components: [Gadget: {power: -Infinity}]")]
    [InlineData("components: [Gadget: {color: [1, NaN, 1]}]")]
    [InlineData("components: [Body: {mass: Infinity}, BoxCollider]")]
    public void A_number_that_is_not_finite_is_refused_with_its_line(string entry)
    {
        var scene = Open($"objects:\n- name: Odd\n  {entry}");
        // The entry is put on the third line of the text, whichever it is.
        Assert.EndsWith($"{scene.Name}:3: only finite numbers can stand here", Assert.Single(log));
        // Nothing of the refused value may reach the transform, not even the finite numbers beside
        // the bad one.
        Assert.Equal(Matrix4x4.Identity, scene.Roots[0].LocalToWorld);
    }

    [Fact]
    public void Brackets_that_stay_open_are_one_error_with_its_place()
    {
        // The first is a slip of the pen. The second is 50000 opening brackets, which would use up
        // the stack of a reader that calls itself for each of them.
        foreach (string rotation in (string[])["[50, -30, 0", new('[', 50_000)])
        {
            log.Clear();
            SceneFiles.Add("Open", $"objects:\n- name: Sun\n  rotation: {rotation}\n  components:\n  - Light\n- name: Next\n");
            Assert.False(Scenes.Load("Open"));
            // An open bracket may be noticed only further down, so any line from the rotation to
            // the component will do, but there must be just one report.
            Assert.Matches("^Open:[345]: ", Assert.Single(log));
        }
    }

    /// <summary>
    /// Offers a sound and a picture that begin properly and break off: the first of each kind in
    /// the content, without its last 40 bytes.
    /// </summary>
    sealed class CutFiles : ContentSource
    {
        public override IEnumerable<string> Paths => ["sounds/Cut_Sound.ogg", "textures/Cut_Picture.png"];

        public override byte[] Read(string path)
        {
            string kind = path.Split('/')[0];
            var whole = Content.Find(kind, Content.Names(kind).First()).ReadBytes();
            return whole[..(whole.Length - 40)];
        }

        public override long LengthOf(string path) => Read(path).Length;
    }

    [Fact]
    public void A_damaged_asset_is_named_once_and_not_called_missing()
    {
        Content.Add(new CutFiles());
        Open("objects: [components: [AudioSource: {clip: Cut_Sound}, Image: {sprite: Cut_Picture}, RawImage: {texture: Cut_Picture}]]");
        // The picture is wanted by two components and still gives one line; the other is for the
        // sound.
        Assert.Equal(2, log.Count);
        Assert.All(log, x => Assert.Matches("Cut_.* cannot be read: .", x));
    }

    [Fact]
    public void A_missing_partner_is_told_with_its_line()
    {
        Templates.Add("Socket", "components: [Gadget]");
        var scene = Open("""
            objects:
            - {name: Later in the list, components: [Battery, Gadget]}
            - {template: Socket, components: [Battery]}
            - {name: Only below, components: [Battery], children: [{template: Socket}]}
            """);
        Assert.EndsWith($"{scene.Name}:4: Battery needs a Gadget on the same object", Assert.Single(log));
    }

    [Fact]
    public void Faults_are_told_with_their_line_and_the_rest_goes_on()
    {
        Templates.Add("Snake", "children: [{template: Snake}]");
        // A template that holds itself is reported as soon as it is added, before any scene uses
        // it. The log is cleared so that only the faults of the scene are counted below.
        Assert.Contains("Snake:1", log[1]);
        log.Clear();
        var faulty = Open("""
            sky: Plaid
            objects:
            - name: a
              colour: red
              layer: Nowhere
              template: Missing
              components:
              - Gizmo: {power: 1}
              - Gadget:
                  strength: 1
                  power: much
                  paint: Green
                  offset: [1, 2]
                  target: ../b/c
                  targets: [d, ../b]
                  onUse: Gadget.Secret
                  slot: 7
                  title: reached
              - Camera: {layers: Default Nowhere}
              set:
                Camera.fov: 3
                Lid/Gadget.power: 3
            - 5
            - {name: b, part: c}
            - name: b
            """);
        string[] told =
        [
            "1: there is no sky", "4: objects have no entry \"colour\"", "5: there is no layer", "6: there is no template",
            "8: there is no component", "10: Gadget has no field \"strength\"", "11: Gadget.power",
            "12: Gadget.paint: the enumeration Paint has no \"Green\"",
            "13: this should be a Vector3", "14: there is no SceneObject", "15: there is no SceneObject \"d\"",
            "16: there is no operation", "17: ", "19: Camera.layers", "21: Camera has no field",
            "22: there is no part", "23: an object needs", "24: there is no part",
        ];
        foreach (string fault in told) Assert.Contains(log, x => x.Contains($"{faulty.Name}:{fault}"));
        // Together with the loop this rules out faults that are told twice or that nobody
        // expected.
        Assert.Equal(told.Length, log.Count);
        var gadget = World.Find("a").Get<Gadget>();
        // A refused value leaves the default in place: power stays 1 and the slot keeps its count
        // of 1.
        Assert.Equal(("reached", 1, 1), (gadget.title, gadget.power, gadget.slot.count));
        // The unknown d leaves a null, so that b stays second in the list.
        Assert.Equal([null, World.Find("b")], gadget.targets);
        Assert.Equal(0, Exceptions);

        log.Clear();
        SceneFiles.Add("Damaged", "sky: Noon\nobjects: ]");
        // Here the text is no valid YAML, so there is nothing to go on with and the whole scene is
        // refused, unlike the one above.
        Assert.False(Scenes.Load("Damaged"));
        Assert.Contains(":2:", Assert.Single(log));
    }
}
