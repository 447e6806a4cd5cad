/*
 * Moves objects through their scene positions and angles, and checks that queries, contacts and
 * carried bodies follow. Play runs one whole scene by frames and key events and returns where
 * everything ended, so that a run with a window can be compared with one without. The other tests
 * step the physics directly or query with no step between, because a change has to be visible at
 * once. TopAt asks the physics and not the scene, which shows whether both agree.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>What is moved by code, alone or within a body, and how the physics comes to know of it.</summary>
public class MovingTests : PhysicsTest
{
    /// <summary>
    /// Runs a delegate in every physics step. It is called without a null check, so act has to be
    /// set before the next step.
    /// </summary>
    class EachStep : Component
    {
        public Action act;

        public override void OnPhysicsStep() => act();
    }

    [Fact]
    public void The_same_keys_lead_to_the_same_end_whether_frames_are_drawn_or_not()
    {
        // The run without a window has to come first. The lift rises 100 steps of 0.02, which
        // takes its floor's top from 0.5 to 2.5, and the walker's centre is 0.9 above that.
        var plain = Play();
        Assert.Equal(2.5f, plain["the lift's floor"].Y, 0.05f);
        Assert.Equal(3.4f, plain["Walker"].Y, 0.1f);
        Assert.Equal(100, plain["Door"].Y, 0.01f);
        var (width, height) = (Screen.Width, Screen.Height);
        try
        {
            Assert.SkipUnless(Window.Open("Test", 64, 64, offscreen: true), "nothing to draw with");
            var drawn = Play();
            Assert.True(Graphics.Triangles > 0);
            Assert.All(plain, x => Assert.InRange(Vector3.Distance(x.Value, drawn[x.Key]), 0, 0.001f));
        }
        finally
        {
            // Opening the window may change the screen's size, which other tests share, so both
            // are put back even when an assertion fails or the test is skipped.
            Window.Close();
            Screen.Resize(width, height);
        }
    }

    /// <summary>A walk on a lift that starts with its first step, and a car of several parts that a key lifts high up.</summary>
    static Dictionary<string, Vector3> Play()
    {
        var stage = new SceneObject("Stage");
        Make<Camera>("Eye", new(0, 2, -15), stage).Object.Tag = "MainCamera";
        var lift = Make<EachStep>("Lift", Vector3.Zero, stage);
        lift.act = () => lift.Object.Position += new Vector3(0, 0.02f, 0);
        var floor = Make<BoxCollider>("Floor", new(0, 0, 0), new SceneObject("Model", lift.Object));
        floor.Size = new(8, 1, 8);
        var walker = Walker(new(0, 0.5f, 0));
        walker.Object.SetParent(stage);
        var car = Make<BoxCollider>("Car", new(10, 0, 0), stage).Add<Body>();
        var door = Make<BoxCollider>("Door", new(12, 0, 0), car.Object).Add<Body>();
        Make<SphereCollider>("Driver", new(10, 2, 0), new SceneObject("Seat", car.Object)).Add<Body>().Kinematic = true;
        foreach (var body in new[] { car, door }) (body.Gravity, body.Velocity) = (false, new(0, 0, 2));
        // Gives each collider something to draw, or the triangle count of the drawn run would
        // prove nothing.
        foreach (var solid in stage.GetAllBelow<Collider>(inactive: false)) solid.Add<MeshRenderer>().Mesh = Resources.Get<Mesh>("Cube");
        // The keys are read within the physics step and not per frame, so a press has to reach a
        // step however frames and steps fall together.
        stage.Add<EachStep>().act = () =>
        {
            walker.velocity = Input.Held("W") ? new(0, 0, 3) : Vector3.Zero;
            if (Input.Down("Space")) car.Object.Position = new(10, 100, 0);
        };

        foreach (string key in new[] { "W", "Space" })
        {
            Frames(30);
            Input.Post(InputEvent.Down(key));
            Frames(30);
            Input.Post(InputEvent.Up(key));
        }
        lift.Enabled = false;
        Frames(30);

        // Names are the keys here, so two active colliders of one name would make ToDictionary
        // throw.
        var end = stage.GetAllBelow<Collider>(inactive: false).ToDictionary(x => x.Name, x => x.Object.Position);
        // This spot is on the 8 by 8 floor but away from the walker, so the ray meets the floor
        // itself.
        end["the lift's floor"] = TopAt(new(3, 0, -3));
        end["the driver's head"] = TopAt(end["Driver"]);
        // Clears the stage at once, so that a second run does not meet the colliders of the first.
        DestroyNow(stage);
        return end;
    }

    /// <summary>
    /// Looks straight down from a height of 200, above the car that is lifted to 100. A miss gives
    /// zero, which fails a comparison with any other height.
    /// </summary>
    static Vector3 TopAt(Vector3 place) => Physics.Ray(place with { Y = 200 }, -Vector3.UnitY, out var hit) ? hit.Point : Vector3.Zero;

    [Fact]
    public void What_code_moves_is_found_at_once_on_every_layer_also_after_an_animation()
    {
        var figure = new Figure();
        var shield = Make<BoxCollider>("Shield", new(0, 1, 0), figure.Limbs[4].Object);
        var found = new List<Collider>();
        Steps(1);
        // The hips turn while Animating is set and the root moves after it is cleared. No step
        // follows, so the queries themselves have to see both changes.
        Physics.Animating = true;
        figure.Hips.Object.LocalRotation = Maths.Euler(0, 30, 0);
        Physics.Animating = false;
        figure.Root.Position = new(50, 0, 0);
        Physics.OverlapSphere(new(50, 1, 0), 2, found, Layers.Default);
        Assert.Equal([shield], found);
        figure.Limbs[2].Object.Layer = Layers.Number("Zombie");
        Physics.OverlapSphere(new(50, 1, 0), 2, found, Layers.Mask("Zombie"));
        // The list held the shield before, so a single entry also shows that the query empties it
        // first.
        Assert.Single(found);
        Physics.OverlapSphere(new(50, 1, 0), 2, found, Layers.Mask("Hitbox"));
        Assert.Equal(10, found.Count);
    }

    [Fact]
    public void Furniture_that_moves_in_a_house_carries_and_pushes_and_still_belongs_to_the_house()
    {
        var house = Make<Body>("House", Vector3.Zero);
        house.Kinematic = true;
        var heard = house.Add<Listener>();
        var platform = Make<BoxCollider>("Platform", Vector3.Zero, house.Object);
        platform.Size = new(6, 0.2f, 6);
        var leaf = Make<BoxCollider>("Leaf", new(-2, 0.7f, 2), house.Object);
        leaf.Size = new(0.1f, 1, 2);
        var crate = Box("Crate", new(0, 0.6f, 0), Vector3.One).Add<Body>();
        Steps(20);
        // The platform goes 100 * 0.02 = 2 m, and the crate may lag a little behind it.
        Slide(platform, new(0, 0, 0.02f));
        Assert.InRange(crate.Object.Position.Z, 1.8f, 2.05f);
        Steps(100);
        Assert.True(crate.Sleeping);
        Assert.EndsWith("on Crate", heard.Story);
        Slide(leaf, new(0.03f, 0, 0));
        // The leaf goes from -2 to 1. Its half thickness of 0.05 and the crate's half width of 0.5
        // put the crate at 1.55 or just beyond.
        Assert.InRange(crate.Object.Position.X, 1.5f, 1.9f);
        Assert.Same(house, leaf.Body);

        (house.Kinematic, house.Gravity) = (false, false);
        Steps(1);
        // Sorted by Number, since only the membership counts and not the order in which the solid
        // keeps its colliders.
        Assert.Equal([platform, leaf], house.solid.Colliders.OrderBy(x => x.Number));

        static void Slide(Collider thing, Vector3 step)
        {
            for (int i = 0; i < 100; i++)
            {
                thing.Object.LocalPosition += step;
                Steps(1);
            }
        }
    }

    [Fact]
    public void A_turret_turns_on_a_driving_tank_without_being_made_anew()
    {
        var tank = Box("Tank", Vector3.Zero, Vector3.One).Add<Body>();
        (tank.Gravity, tank.Velocity) = (false, new(0, 0, 2));
        var turret = new SceneObject("Turret", tank.Object);
        var gun = Make<BoxCollider>("Gun", new(0, 2, 3), turret);
        Steps(1);
        // Keeps the physics entry to compare by reference later: turning the turret must move this
        // one and not replace it.
        var shape = gun.entry;
        for (int i = 1; i <= 45; i++)
        {
            turret.LocalEulerAngles = new(0, 2 * i, 0);
            Steps(1);
        }
        // After 45 turns of 2 degrees the gun's offset of 3 along z has become 3 along x. Its top
        // is at 2 + 0.5.
        Assert.Equal(2.5f, TopAt(tank.Object.Position + new Vector3(3, 0, 0)).Y, 0.01f);
        Assert.Same(shape, gun.entry);
    }

    [Fact]
    public void A_hull_follows_its_mesh_when_that_is_assigned_again()
    {
        var rock = Make<MeshCollider>("Rock", Vector3.Zero);
        // Works on a copy, because the vertices are changed below and other tests get the same
        // cube by name.
        var mesh = Resources.Get<Mesh>("Cube").Copy();
        (rock.Convex, rock.Mesh) = (true, mesh);
        Assert.Equal(0.5f, TopAt(Vector3.Zero).Y, 0.01f);
        mesh.Positions = [.. mesh.Positions.Select(x => x * 3)];
        // The reference is the same as before, so a setter that skipped equal values would leave
        // the hull at its old size. Three times 0.5 gives the 1.5 below.
        rock.Mesh = mesh;
        Assert.Equal(1.5f, TopAt(Vector3.Zero).Y, 0.01f);
    }
}
