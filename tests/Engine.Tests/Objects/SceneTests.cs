/*
 * Checks how scenes open and close, how objects are found in them, and how parents and angles
 * behave. Scenes.Load and Scenes.Add only queue a request; Frames runs the frame and then works
 * off the queue, so tests call it before looking at the result. Recorder hooks make requests from
 * inside life cycle calls, and Recorder.Take returns and clears what was called. The scene texts
 * are registered once for the class and shared by its tests.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class SceneTests : GameTest
{
    static SceneTests()
    {
        foreach (string name in (string[])["Boot", "Menu", "Loading", "Module", "Map"])
            SceneFiles.Add(name, $"objects: [{{name: {name} root, components: [{{Recorder: {{label: {name}}}}}]}}]");
    }

    [Fact]
    public void Requests_are_worked_off_in_order_between_two_frames()
    {
        // Requests made while a scene opens join the same queue, so one Frames call goes from Boot
        // through to Menu.
        Recorder.Do["Boot create"] = _ => { Scenes.Add("Loading"); Scenes.Add("Module"); };
        Recorder.Do["Loading create"] = x => Scenes.Keep(x.Object);
        Recorder.Do["Module create"] = _ => { Scenes.Load("Menu"); Scenes.Load("Menu"); };
        Recorder.Do["Boot destroy"] = x => new SceneObject("Debris").Add<Recorder>();
        var delayed = new List<string>();
        Scenes.Load("Boot");
        Assert.Null(World.Find("Boot root"));
        Frames();
        // Menu was asked for twice in a row but opens once. Loading's root survives because it was
        // kept, and Debris, made while Boot was closing, vanishes without a call.
        Assert.Equal("Boot create, Boot enable, Loading create, Loading enable, Module create, Module enable, " +
            "Boot disable, Boot destroy, Module disable, Module destroy, Menu create, Menu enable", Recorder.Take());
        Assert.Equal(["Persistent", "Menu"], Scenes.Open.Select(x => x.Name));
        Assert.Equal(("Menu", true, 1), (Scenes.Active.Name, Scenes.Active.Loaded, Scenes.Active.Roots.Count));
        Assert.True(World.Find("Loading root") && World.Find("Debris") == null);

        Scenes.Add("Map");
        Scenes.Add("Map");
        Frames();
        // Two Adds of the same scene open it twice: Persistent, Menu and two Maps make 4. Adding
        // leaves the active scene as it was.
        Assert.Equal(("Menu", 4), (Scenes.Active.Name, Scenes.Open.Count));
        Assert.Equal(Scenes.Active, new SceneObject("New").Scene);
        Assert.Equal("Loading first, Menu first, Map create, Map enable, Map create, Map enable", Recorder.Take());
        // A kept object outlives scene changes, so it is removed by hand.
        DestroyNow(World.Find("Loading root"));
    }

    [Fact]
    public void An_object_that_removes_itself_in_its_creation_never_reaches_its_first_frame()
    {
        // Destroy waits, so the object is still enabled before it goes. The request made in its
        // destroy call is served in the same Frames call.
        Recorder.Do["Map create"] = x => Destroy(x.Object);
        Recorder.Do["Map destroy"] = _ => Scenes.Add("Module");
        Scenes.Load("Map");
        Frames();
        Assert.True(World.Find("Module root"));
        Frames();
        Assert.Equal("Map create, Map enable, Map disable, Map destroy, Module create, Module enable, Module first", Recorder.Take());
    }

    [Fact]
    public void What_changes_places_while_its_scene_opens_is_created_all_the_same()
    {
        SceneFiles.Add("Moves", """
            objects:
            - {name: Cart, components: [Recorder]}
            - {name: Shed, components: [Recorder], children: [{name: Horse, components: [Recorder]}]}
            """);
        // Horse leaves Shed before its own turn has come. It must be created once, neither missed
        // under Shed nor repeated under Cart.
        Recorder.Do["Cart create"] = x => World.Find("Horse").SetParent(x.Object);
        Scenes.Load("Moves");
        Frames();
        Assert.Equal("Cart create, Cart enable, Shed create, Shed enable, Horse create, Horse enable", Recorder.Take());
    }

    [Fact]
    public void An_unknown_scene_leaves_the_open_ones_alone()
    {
        Scenes.Load("Map");
        Frames();
        // Names are case-sensitive, and an unknown one is refused at once, before any scene
        // closes.
        Assert.False(Scenes.Load("map"));
        Frames();
        Assert.Equal("Map", Scenes.Active.Name);
        Assert.Contains("\"map\"", Assert.Single(log));
    }

    [Fact]
    public void Sky_and_fog_follow_the_active_scene()
    {
        SceneFiles.Add("Moor", "{sky: Night, fog: {start: 1, end: 50, color: '#102030'}}");
        SceneFiles.Add("Beach", "sky: Noon");
        Scenes.Load("Moor");
        Frames();
        Assert.Equal(("Night", true, 1, 50, "#102030"), (Sky.Current.Name, Fog.On, Fog.Start, Fog.End, Fog.Color.ToString()));
        Scenes.Add("Beach");
        Scenes.Add("Map");
        Frames();
        Assert.Equal("Night", Sky.Current.Name);
        Scenes.Active = Scenes.Find("Beach");
        Scenes.Active = Scenes.Find("Map");
        // Beach names no fog and Map names neither, so the fog of Moor and the sky of Beach stay
        // in force.
        Assert.Equal(("Noon", 50), (Sky.Current.Name, Fog.End));
    }

    [Fact]
    public void Searches_go_through_scenes_in_order_and_depth_first()
    {
        Scenes.Load("Map");
        Frames();
        Scenes.Add("Module");
        Frames();
        var late = new SceneObject("Late") { Tag = "Door" };
        var car = new SceneObject("Car");
        var door = new SceneObject("Door", car) { Tag = "Door" };
        var handle = new SceneObject("Handle", door);
        var hidden = new SceneObject("Handle", late);
        hidden.SetActive(false);
        // The components are added in an order unlike that of the tree, so a result in order of
        // creation would fail.
        foreach (var o in (SceneObject[])[hidden, handle, late, door]) o.Add<Gadget>();
        car.SetFirst();
        Assert.Equal([door, handle, late], World.All<Gadget>().Select(x => x.Object));
        // Templates of other tests remain.
        Assert.Equal([door, handle, late, hidden], World.AllLoaded<Gadget>().Select(x => x.Object).Where(x => x.Scene != null));
        // Searching by name includes inactive objects, while All, First and Find pass them over.
        Assert.Equal([handle, hidden], World.AllNamed("Handle"));
        Assert.Same(door, World.First<Gadget>().Object);
        Assert.Same(door, World.WithTag("Door"));
        // A path may begin at any depth; a leading slash ties it to a root. This is why
        // "/Door/Handle" finds nothing below, and "Late/Handle" fails since that handle is
        // inactive.
        foreach (string path in (string[])["Handle", "Door/Handle", "Car/Door/Handle", "/Car/Door/Handle"])
            Assert.Same(handle, World.Find(path));
        foreach (string path in (string[])["/Door/Handle", "Late/Handle", "handle", ""]) Assert.Null(World.Find(path));
        Assert.Same(car, World.Find("/Car"));
        Assert.Same(hidden, late.Child("Handle"));
        Assert.Same(late, late.Child("Handle/.."));
        // The list begins with the object itself, so index 1 is the child; true lets inactive ones
        // in.
        Assert.Equal((null, hidden), (late.Child("Handle/Handle"), late.GetAllBelow<Gadget>(true)[1].Object));
        // The search upwards also starts at the object itself: it finds handle's own component,
        // whose parent is door.
        Assert.Same(door, handle.GetAbove<Gadget>().Object.Parent);
        door.Tag = "";
        Assert.Same(late, World.WithTag("Door"));
        late.SetFirst();
        Assert.Equal((0, 1, late), (late.SiblingIndex, car.SiblingIndex, World.First<Gadget>().Object));
        Assert.Null(World.First<IDisposable>());
    }

    [Fact]
    public void Setting_a_parent_keeps_the_place_in_the_world_or_the_local_values()
    {
        var parent = new SceneObject("Parent") { Position = new(5, 0, 0), EulerAngles = new(0, 90, 0), LocalScale = new(2) };
        var o = new SceneObject("o") { Position = new(1, 0, 0) };
        o.SetParent(parent);
        Close(new(1, 0, 0), o.Position);
        // The offset in the world is (-4, 0, 0). Turned back by 90 degrees and halved by the scale
        // it becomes (0, 0, -2).
        Close(new(0, 0, -2), o.LocalPosition);
        Close(new(0.5f), o.LocalScale);
        o.SetParentLocal(null);
        Close(new(0, 0, -2), o.Position);
        o.SetParentLocal(parent);
        Close(new(1, 0, 0), o.Position);
        // This would close a circle, as o already hangs below parent, so it is refused and changes
        // nothing.
        parent.SetParent(o);
        Assert.Null(parent.Parent);
        Scenes.Keep(parent);
        Assert.Equal((Scenes.Persistent, Scenes.Persistent), (parent.Scene, o.Scene));
        o.SetParent(null);
        // Leaving the parent does not lead back to the former scene.
        Assert.Equal(Scenes.Persistent, o.Scene);
    }

    [Fact]
    public void Angles_read_back_as_they_were_written()
    {
        var parent = new SceneObject("Parent") { EulerAngles = new(0, 30, 0) };
        var o = new SceneObject("o", parent);
        // Past straight down, where other triples mean the same.
        for (int i = 0; i < 400; i++) o.LocalEulerAngles += new Vector3(1, 0, 0);
        Close(new(40, 0, 0), o.LocalEulerAngles);
        o.LocalEulerAngles = new(-10, 370, 0);
        Close(new(350, 10, 0), o.LocalEulerAngles);
        o.EulerAngles = new(95, 20, 0);
        Close(new(95, 20, 0), o.EulerAngles);
        parent.Turn(Vector3.UnitY, 90);
        // After the parent's turn the angles come from the rotation: (95, 110, 0) is the same as
        // (180 - 95, 110 + 180, 180).
        Close(new(85, 290, 180), o.EulerAngles);
        o.EulerAngles = new(0, 90, 0);
        Close(Vector3.UnitX, o.Forward);
        o.EulerAngles = new(90, 0, 0);
        Close(-Vector3.UnitY, o.Forward);
        // A zero vector has no direction, so the old one stays.
        o.Forward = Vector3.Zero;
        Close(-Vector3.UnitY, o.Forward);
    }

    /// <summary>
    /// Allows for rounding up to 0.001; a NaN fails too, because its comparison is false.
    /// </summary>
    static void Close(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual} should be {expected}");
}
