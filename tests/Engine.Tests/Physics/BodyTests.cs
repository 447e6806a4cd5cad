/*
 * Checks how bodies fall, rest, get carried, break loose and disappear, by building small scenes,
 * running a set number of steps and comparing places and speeds with worked-out values. One step
 * is 0.02 s, so 50 steps make a second, and the expected numbers can be recomputed from that and
 * gravity of 9.81 m/s². Tests that play several rounds in one scene destroy their objects with
 * DestroyNow, so that no round meets leftovers of the one before.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class BodyTests : PhysicsTest
{
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Things_fall_come_to_rest_and_sleep(bool onMesh)
    {
        if (onMesh) Floor();
        else Box("Floor", new(0, -1, 0), new(20, 2, 20));
        var ball = Ball("Ball", new(0.3f, 3, 0.2f));
        var crate = Box("Crate", new(4, 2, 4), Vector3.One).Add<Body>();
        // The car's only collider sits on a child, off the body's origin, and it lands tilted, so
        // it has to tip over before it can sleep.
        var car = Make<Body>("Car", new(-4, 3, 4));
        Make<BoxCollider>("Chassis", new(-4, 3.3f, 4.1f), car.Object).Size = new(1, 0.5f, 2);
        car.Object.EulerAngles = new(20, 35, 10);
        Steps(25);
        // After 0.5 s the ball has dropped about 1.2 m of its 2.5 m and is still in free fall at
        // about -4.9 m/s.
        Assert.InRange(ball.Velocity.Y, -5.2f, -4.6f);
        Steps(300);
        Assert.InRange(ball.Object.Position.Y, 0.47f, 0.51f);
        Assert.InRange(crate.Object.Position.Y, 0.47f, 0.51f);
        // The ball is left out, as only its height is checked.
        Assert.True(crate.Sleeping && car.Sleeping);
        Assert.Equal(0, Exceptions);
    }

    [Theory]
    [InlineData(false, 8f), InlineData(true, 8f), InlineData(false, 45f), InlineData(true, 45f)]
    public void Thrown_things_do_not_pass_through_thin_walls(bool mesh, float speed)
    {
        if (mesh)
        {
            var wall = Make<MeshCollider>("Wall", new(0, 2, 0));
            wall.Mesh = Ground(4, 1, (_, _) => 0);
            wall.Object.EulerAngles = new(-90, 0, 0);
        }
        else Box("Wall", new(0, 2, 0), new(4, 4, 0.02f));
        var balls = new List<Body>();
        for (int i = 0; i < 40; i++)
        {
            // Ten columns and four rows (i / 10 is a whole number) spread over the wall. The small
            // shift in z makes the balls meet it at different moments within a step. At 45 m/s a
            // step covers 0.9 m, against a wall 0.02 m thick.
            var ball = Ball("Grenade", new(-1.7f + i % 10 * 0.37f, 1 + i / 10 * 0.5f, -2 - i * 0.013f), 0.05f);
            ball.Velocity = new(0, 2, speed);
            ball.AngularVelocity = new(20, 5, 0);
            balls.Add(ball);
        }
        // In 0.4 s even the slow balls would fly 3.2 m, more than the 2.5 m of the farthest one,
        // so each has had time to get past the wall.
        Steps(20);
        Assert.All(balls, x => Assert.True(x.Object.Position.Z < 0, $"{x.Object.Position}"));
    }

    [Fact]
    public void Triggers_and_what_it_ignores_do_not_slow_a_quick_body()
    {
        var ignored = Box("Ignored", new(0, 2, 0), new(4, 4, 0.1f));
        Box("Zone", new(0, 2, 4), new(4, 4, 0.1f)).Trigger = true;
        var ball = Ball("Grenade", new(0, 2, -2), 0.05f);
        (ball.Gravity, ball.Velocity) = (false, new(0, 0, 20));
        ball.Ignore(ignored.Object);
        Steps(20);
        // 20 steps of 0.4 m lead from -2 to 6, through both boxes; any braking would leave the
        // ball short.
        Assert.Equal(6, ball.Object.Position.Z, 0.1f);
    }

    /// <summary>
    /// Frames of 1/30 s are longer than a step and those of 1/144 s shorter, so a frame may hold
    /// several steps or none, and the carrying must not depend on it.
    /// </summary>
    [Theory]
    [InlineData(0.02), InlineData(1 / 30.0), InlineData(1 / 144.0)]
    public void A_lift_carries_what_stands_on_it(double frame)
    {
        var lift = Box("Lift", new(0, 0, 0), new(3, 0.2f, 3)).Add<Body>();
        lift.Kinematic = true;
        var crate = Box("Crate", new(0.5f, 0.6f, 0), Vector3.One).Add<Body>();
        // Half a second for the crate to settle before the lift starts.
        Frames((int)(0.5 / frame), frame);
        for (double t = 0; t < 2; t += frame)
        {
            // The lift is moved by its position alone, 1 m/s sideways and up, so the speed that
            // carries the crate has to come from that movement.
            lift.Object.Position += new Vector3(1, 1, 0) * (float)frame;
            Physics.Ray(new(0, 5, 0), -Vector3.UnitY, out _);   // looking changes nothing
            Frames(1, frame);
        }
        Assert.Equal(2, lift.Object.Position.Y, 0.1f);
        // Half the lift's height and half the crate's make 0.1 + 0.5 = 0.6.
        Assert.Equal(0.6f, crate.Object.Position.Y - lift.Object.Position.Y, 0.03f);
        // The crate began 0.5 m to the side and may lag by up to 0.2 m while friction brings it to
        // speed.
        Assert.InRange(crate.Object.Position.X - lift.Object.Position.X, 0.3f, 0.55f);
        lift.Object.Position += new Vector3(50, 0, 0);
        // Taken as a movement, 50 m in a frame of 0.02 s would be 2500 m/s, and the crate would be
        // flung away.
        Frames(3, frame);
        Assert.InRange(crate.Velocity.X, -0.1f, 1.1f);          // too far for a movement: it pushes nobody
    }

    [Fact]
    public void What_was_led_by_its_object_flies_on_when_it_is_let_go()
    {
        var ball = Ball("Ball", new(0, 10, 0));
        (ball.Kinematic, ball.Gravity) = (true, false);
        for (int i = 0; i < 20; i++)
        {
            ball.Object.Position += new Vector3(0.1f, 0, 0);
            ball.AddForce(new(0, 1000, 0));         // moves only what is free
            Steps(1);
        }
        ball.Kinematic = false;
        Steps(50);
        // 0.1 m a step is 5 m/s, which the ball keeps on release: 2 m while led and 5 m in the
        // second after make 7. Height and vertical speed show that none of the forces were saved
        // up for the release.
        Assert.True((ball.Velocity - new Vector3(5, 0, 0)).Length() < 0.01f, $"{ball.Velocity}");
        Assert.True((ball.Object.Position - new Vector3(7, 10, 0)).Length() < 0.01f, $"{ball.Object.Position}");
    }

    [Fact]
    public void What_is_set_free_falls_however_short_it_was_held()
    {
        // Zero steps means that Kinematic goes on and off again with no step between, which must
        // not leave the ball stuck. The second round holds a ball that is already falling.
        for (int held = 0; held < 5; held++)
        {
            var ball = Ball("Ball", new(0, 10, 0));
            for (int time = 0; time < 2; time++)
            {
                ball.Kinematic = true;
                Steps(held);
                float height = ball.Object.Position.Y;
                ball.Kinematic = false;
                Steps(25);
                // Half a second of fall from rest is about 1.2 m, so 1 m leaves a little room.
                Assert.True(ball.Object.Position.Y < height - 1, $"held for {held} steps");
            }
            DestroyNow(ball.Object);
        }
    }

    [Fact]
    public void Colliders_belong_to_the_nearest_body_above_them()
    {
        Floor();
        var car = Box("Car", new(0, 2, 0), new(2, 1, 4)).Add<Body>();
        car.Gravity = false;
        var door = Make<BoxCollider>("Door", new(1.1f, 2, 0), car.Object);
        door.Size = new(0.1f, 1, 1);
        Steps(1);
        Assert.Equal(car, door.Body);
        float middle = car.CenterOfMass.X;
        // The door hangs 1.1 m to the side, so while it counts as part of the car it pulls the
        // centre of mass towards +X.
        Assert.True(middle > 0.001f);
        var own = door.Add<Body>();
        Assert.Equal(own, door.Body);
        Steps(60);
        Assert.True(own.Object.Position.Y < 1);                 // it has come off and fallen
        // With a body of its own the door no longer counts for the car, whose centre returns to
        // the middle of its box.
        Assert.Equal(0, car.CenterOfMass.X, 0.0001f);
        Assert.Equal(2, car.Object.Position.Y, 0.01f);

        car.Object.Position += new Vector3(0, 0, 5);            // game code takes all below along
        Assert.Equal(5, own.Object.Position.Z, 0.2f);
        // The step must take over the new place and not put the door back where the physics last
        // had it.
        Steps(1);
        Assert.Equal(5, own.Object.Position.Z, 0.2f);
        Destroy(own);
        Steps(2);
        // With its own body gone, the door falls back to the next body above it.
        Assert.Equal(car, door.Body);
    }

    [Fact]
    public void Free_bodies_below_others_move_by_themselves()
    {
        var floor = Floor();
        var top = Box("Top", new(0, 3, 0), Vector3.One).Add<Body>();
        // Below is a child of Top but has 5.5 m to fall where Top has 2.5 m. If the parent's
        // movement were added to its own, it would not come to rest at 0.5.
        var below = Make<BoxCollider>("Below", new(2, 6, 0), top.Object).Add<Body>();
        var hull = Make<MeshCollider>("Barrel", new(-3, 2, 0));
        hull.Mesh = Resources.Get<Mesh>("Barrel");
        var barrel = hull.Add<Body>();
        Steps(250);
        Assert.Equal(0.5f, top.Object.Position.Y, 0.02f);
        Assert.Equal(0.5f, below.Object.Position.Y, 0.02f);
        Assert.Equal(0, hull.Bounds.Min.Y, 0.03f);
        Assert.True(top.Sleeping && below.Sleeping && barrel.Sleeping);
        floor.Enabled = false;                                  // what slept on it wakes
        Steps(50);
        Assert.All([top, below, barrel], x => Assert.True(x.Object.Position.Y < -3));
    }

    [Fact]
    public void A_body_passes_through_what_it_ignores()
    {
        var owner = new SceneObject("Owner");
        foreach (float x in (float[])[0, 3])
        {
            var shelf = Make<BoxCollider>("Shelf", new(x, 2, 0), owner);
            shelf.Size = new(2, 0.2f, 2);
        }
        Floor();
        var falls = Box("Falls", new(0, 3, 0), Vector3.One).Add<Body>();
        var stays = Box("Stays", new(3, 3, 0), Vector3.One).Add<Body>();
        // Ignoring the owner covers the colliders on its children, as the owner has none itself.
        // The second crate takes it back and must land on its shelf: 2 + 0.1 + 0.5 = 2.6.
        falls.Ignore(owner);
        stays.Ignore(owner);
        stays.Ignore(owner, false);
        Steps(100);
        Assert.Equal(0.5f, falls.Object.Position.Y, 0.02f);
        Assert.Equal(2.6f, stays.Object.Position.Y, 0.02f);
    }

    [Fact]
    public void Odd_shapes_do_no_harm()
    {
        Floor();
        var flat = Make<MeshCollider>("Flat", new(0, 1, 0));
        flat.Mesh = Ground(1, 1, (_, _) => 0);
        flat.Add<Body>();
        Make<MeshCollider>("Nothing", new(3, 1, 0)).Add<Body>();
        Make<MeshCollider>("Empty", new(3, 1, 3)).Mesh = new Mesh();
        // Here the empty mesh arrives after the body was added, whereas the collider called
        // "Nothing" gets no mesh at all.
        Make<MeshCollider>("Empty hull", new(-3, 1, 3)).Add<Body>().Get<MeshCollider>().Mesh = new Mesh();
        Box("Sheet", new(-3, 1, 0), new(1, 0, 1)).Add<Body>();
        var ball = Ball("Point", new(0, 1, 3), 0);
        ball.Mass = 0;
        var hidden = Box("Hidden", new(0, 3, -3), Vector3.One).Add<Body>();
        hidden.Object.LocalScale = Vector3.Zero;
        Steps(60);
        Assert.Equal(0, Exceptions);
        Assert.InRange(flat.Object.Position.Y, -0.1f, 0.1f);
        // A ray beside the odd shapes must still find the floor, so none of them has spoiled the
        // queries.
        Assert.True(Physics.Ray(new(1, 2, -2), -Vector3.UnitY, out var hit));
        Assert.Equal("Floor", hit.Object.Name);
    }

    [Fact]
    public void Forces_of_one_step_add_up_and_drag_takes_speed_away()
    {
        var ball = Ball("Ball", Vector3.Zero);
        (ball.Gravity, ball.Mass) = (false, 4);
        ball.AddForce(new(100, 0, 0));
        ball.AddForce(new(100, 0, 0));
        ball.AddAcceleration(new(0, 50, 0));
        Steps(2);
        // (100 + 100) / 4 kg * 0.02 s = 1 m/s along X, and 50 * 0.02 = 1 along Y whatever the
        // mass. The second step must add nothing, as forces last for one step.
        Assert.Equal(new Vector3(1, 1, 0), ball.Velocity);
        ball.Drag = 5;
        Steps(1);
        // Drag takes 5 * 0.02 = a tenth of the speed in one step.
        Assert.Equal(0.9f, ball.Velocity.X, 0.0001f);
        ball.Velocity = Vector3.Zero;
        ball.Drag = 0;
        ball.Object.Position = new(3, 0, 0);
        // At 3 m of a radius of 6 half the force is left, 500. The last argument sets the centre 4
        // m lower for the direction only, so the push goes along (3, 4). The second explosion
        // reaches 2 m and misses the ball.
        ball.AddExplosionForce(1000, Vector3.Zero, 6, 4);
        ball.AddExplosionForce(1000, Vector3.Zero, 2);
        Steps(1);
        Assert.Equal(500 / 4f * 0.02f, ball.Velocity.Length(), 0.001f);
        Assert.Equal(4 / 3f, ball.Velocity.Y / ball.Velocity.X, 0.001f);
    }

    /// <summary>
    /// The load weighs 50 * 9.81 = 490 N, which lies between the two break forces.
    /// </summary>
    [Theory]
    [InlineData(1000, true), InlineData(300, false)]
    public void A_fixed_joint_holds_until_the_load_is_too_much(float breakForce, bool holds)
    {
        var beam = Box("Beam", new(0, 5, 0), Vector3.One).Add<Body>();
        beam.Kinematic = true;
        var load = Box("Load", new(0, 3.9f, 0), Vector3.One).Add<Body>();
        load.Mass = 50;
        var joint = load.Add<FixedJoint>();
        (joint.Connected, joint.BreakForce) = (beam, breakForce);
        // A joint connected to nothing must not throw either.
        Box("Loose", new(9, 0, 0), Vector3.One).Add<FixedJoint>();
        Steps(50);
        // As a bool, a joint tells whether it still exists, and one that breaks is removed.
        Assert.Equal(holds, (bool)joint);
        Assert.Equal(holds, load.Object.Position.Y > 3.85f);
        Assert.Equal(0, Exceptions);
        // A joint that held must go together with the body it was connected to.
        Destroy(beam);
        Steps(2);
        Assert.False(joint);
    }

    [Fact]
    public void Things_slide_over_the_edges_of_a_floor_as_if_there_were_none()
    {
        Floor(cells: 60, cell: 0.5f);
        var ball = Ball("Ball", new(-12, 0.495f, 0.25f));
        var crate = Box("Crate", new(-12, 0.495f, 3.1f), Vector3.One).Add<Body>();
        float highest = 0;
        for (int i = 0; i < 200; i++)
        {
            // Only X is renewed, against friction. Y stays as the physics left it, so a bump at an
            // edge between triangles would show in the height.
            ball.Velocity = ball.Velocity with { X = 5 };
            crate.Velocity = crate.Velocity with { X = 5 };
            Steps(1);
            highest = Math.Max(highest, Math.Max(ball.Object.Position.Y, crate.Object.Position.Y));
        }
        // 200 steps at 5 m/s make 20 m, from -12 to 8, across some 40 cells.
        Assert.True(ball.Object.Position.X > 7);
        Assert.InRange(highest, 0.48f, 0.505f);
    }

    [Fact]
    public void Nothing_is_driven_through_a_floor_of_triangles()
    {
        // The last term rises away from the middle and makes a bowl, so that things gather in it
        // and do not roll off the rim.
        var floor = Floor((x, z) => 0.6f * MathF.Sin(x * 0.9f) * MathF.Cos(z * 0.7f) + (MathF.Abs(x) + MathF.Abs(z)) * 0.15f, 60, 0.5f);
        // The fixed seed gives the same drop in each run.
        var random = new Random(1);
        var things = new List<Body>();
        for (int i = 0; i < 100; i++)
        {
            // The last thing starts above 42 m and lands at almost 29 m/s, more than half a metre
            // a step, while a plank is 0.1 m thick.
            var at = new Vector3(random.NextSingle() * 4, 3 + i * 0.4f, random.NextSingle() * 4);
            var thing = (i % 4) switch
            {
                0 => Box("Crate", at, Vector3.One).Add<Body>(),
                1 => Box("Plank", at, new(0.3f, 0.1f, 1.2f)).Add<Body>(),
                2 => Ball("Ball", at, 0.2f),
                _ => Make<CapsuleCollider>("Limb", at).Add<Body>(),
            };
            if (i % 4 == 3) (thing.Get<CapsuleCollider>().Radius, thing.Get<CapsuleCollider>().Height) = (0.08f, 0.5f);
            thing.Object.EulerAngles = new(random.Next(360), random.Next(360), 0);
            things.Add(thing);
        }
        Steps(350);
        // Asking the mesh itself, not Physics, means that other things lying below cannot be hit
        // in place of the ground.
        var ground = MeshTree.Of(floor.Mesh);
        Assert.All(things, x =>
            Assert.True(ground.Ray(x.Object.Position, -Vector3.UnitY, 50, out _, out _), $"{x.Name} {x.Object.Position}"));
    }

    [Fact]
    public void The_same_heap_falls_the_same_way_each_time()
    {
        static Vector3[] Fall()
        {
            var floor = Floor();
            var crates = new Body[30];
            for (int i = 0; i < crates.Length; i++)
                crates[i] = Box($"Crate {i}", new(i % 3 * 0.4f, 1 + i * 0.8f, i % 2 * 0.3f), new(0.7f)).Add<Body>();
            Steps(150);
            // The places are read before the crates are destroyed, and everything goes before the
            // second fall, which has to start in an equally empty world.
            var places = crates.Select(x => x.Object.Position).ToArray();
            foreach (var crate in crates) DestroyNow(crate.Object);
            DestroyNow(floor.Object);
            return places;
        }
        // Compared without tolerance: a difference in the last bit fails.
        Assert.Equal(Fall(), Fall());
    }

    [Fact]
    public void Nothing_is_left_in_the_world_when_its_objects_are_gone()
    {
        Physics.WarmUp();
        for (int i = 0; i < 3; i++)
        {
            Ball("Bullet", new(0, 1, i), 0.01f).Velocity = new(0, 0, 300);
            Box("Crate", new(5, i, 0), Vector3.One).Add<Body>().Add<Listener>();
        }
        Steps(3);
        // Makes sure that there was something to remove, or the zero below would prove nothing.
        Assert.True(Physics.Solids >= 3);
        // The copy keeps the loop independent of changes to the list of roots while they are
        // destroyed.
        foreach (var root in Scenes.Active.Roots.ToArray()) Destroy(root);
        Steps(2);
        Assert.Equal((0, 0), (Physics.Solids, Exceptions));
    }
}
