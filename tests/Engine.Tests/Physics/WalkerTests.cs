/*
 * Walks a capsule figure over stairs, slopes, lifts and moving bodies, and checks where his feet
 * end up. Each test sets his velocity, takes as many steps as the way needs at 50 a second, and
 * then reads the height of his feet or the records highest and longestInAir. His position is his
 * centre, 0.9 above his feet, which is why 0.9 is taken off the highest point. Bodies named in
 * UnmovedBy, a mask of layers, may block or bear him but not shift him.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class WalkerTests : PhysicsTest
{
    [Theory]
    [InlineData(false, 1f), InlineData(false, 5f), InlineData(true, 1f), InlineData(true, 5f)]
    public void A_walker_climbs_stairs_and_comes_down_again_without_losing_the_ground(bool mesh, float speed)
    {
        const int count = 8;
        // The added 0.01 keeps a vertex at a multiple of 0.3 from being rounded down to the step
        // below.
        if (mesh) Floor((x, _) => Math.Clamp(MathF.Floor(x / 0.3f + 0.01f) * 0.2f, 0, count * 0.2f), 120, 0.15f);
        else
        {
            Box("Floor", new(0, -1, 0), new(40, 2, 40));
            // Each box is 10 long and starts at i * 0.3 with its top at i * 0.2, so the eight lie
            // over each other as stairs up to 1.6.
            for (int i = 1; i <= count; i++) Box("Step", new(i * 0.3f + 5, i * 0.2f - 0.5f, 0), new(10, 1, 4));
        }
        var walk = Walker(new(-2, 0.05f, 0));
        Steps(20);
        walk.velocity = new(speed, 0, 0);
        // Always 5 m, 250 steps at 1 m/s and 50 at 5 m/s: from -2 to 3, past the last edge at 2.4,
        // and later back again.
        Steps((int)(5 / speed * 50));
        Assert.InRange(Feet(walk), count * 0.2f - 0.03f, count * 0.2f + 0.03f);
        // Forgets the landing at the start and the climb, so that the limit below is for the way
        // down only.
        walk.longestInAir = 0;
        walk.velocity = new(-speed, 0, 0);
        Steps((int)(5 / speed * 50));
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
        Assert.InRange(walk.highest, 0, 0.9f + count * 0.2f + 0.3f);
        Assert.InRange(walk.longestInAir, 0, 6);
        Assert.Equal(0, Exceptions);
    }

    [Theory]
    [InlineData("Stairs", 1.6f), InlineData("Ramp", 1.6f), InlineData("Bridge", 1.6f), InlineData("Kerb", 0.2f)]
    public void A_walker_gets_over_the_things_of_the_yard(string model, float height)
    {
        Box("Floor", new(0, -1, 0), new(40, 2, 40));
        var thing = Make<MeshCollider>(model, Vector3.Zero);
        thing.Mesh = Resources.Get<Mesh>(model);
        var walk = Walker(new(0, 0, thing.Bounds.Min.Z - 1));
        Steps(5);
        walk.velocity = new(0, 0, 3);
        // He starts 1 m before the thing and walks its length and 3 m more, so he should end 2 m
        // behind it.
        Steps((int)((thing.Bounds.Size.Z + 3) / 3 * 50));
        walk.velocity = Vector3.Zero;
        Steps(20);
        Assert.Equal(height, walk.highest - 0.9f, 0.02f);
        Assert.True(walk.Object.Position.Z > thing.Bounds.Max.Z);
        Assert.Equal(0, Feet(walk), 0.02f);
    }

    [Theory]
    [InlineData(20, true), InlineData(35, true), InlineData(50, false)]
    public void A_walker_takes_moderate_slopes(float degrees, bool climbs)
    {
        float slope = MathF.Tan(degrees * Maths.Radians);
        // Level up to x = 0 and then rising, so he comes to the slope from flat ground.
        Floor((x, _) => Math.Max(0, x) * slope, 40, 0.5f);
        var walk = Walker(new(-1, 0.05f, 0));
        Steps(10);
        walk.velocity = new(3, 0, 0);
        // 100 steps at 3 m/s are 6 m, from -1 to 5 at best. At 20 degrees that is a height of 1.8,
        // just enough for the 1.5 asked.
        Steps(100);
        Assert.Equal(climbs, Feet(walk) > 1.5f);
        walk.velocity = Vector3.Zero;
        var rest = walk.Object.Position;
        Steps(50);
        if (climbs) Assert.InRange((walk.Object.Position - rest).Length(), 0, 0.05f);
        walk.velocity = new(-3, 0, 0);
        // 7.2 m, more than the 6 m of the way up, so he is on level ground again.
        Steps(120);
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
    }

    [Fact]
    public void A_walker_slides_along_walls_jumps_and_pushes_light_things()
    {
        Floor();
        Box("Wall", new(2, 1, 0), new(0.02f, 2, 20));
        var walk = Walker(new(0, 0.05f, 0));
        Steps(10);
        walk.velocity = new(3, 0, 1);
        Steps(100);
        // The wall's face is at 1.99 and his radius is 0.3, which leaves about 1.69. Along the
        // wall he has to keep his full 1 m/s.
        Assert.InRange(walk.Object.Position.X, 1.6f, 1.72f);
        Assert.InRange(walk.Object.Position.Z, 1.8f, 2.2f);
        walk.highest = 0;
        // Acts for one step: 250 * 0.02 = 5 m/s, which carries him 25 / (2 * 9.81) = 1.27 m up.
        walk.body.AddAcceleration(new(0, 250, 0));
        Steps(60);
        Assert.InRange(walk.highest - 0.9f, 1.1f, 1.4f);

        var crate = Box("Crate", new(-3, 0.25f, walk.Object.Position.Z), new(0.5f)).Add<Body>();
        crate.Mass = 5;
        walk.velocity = new(-3, 0, 0);
        Steps(100);
        Assert.True(crate.Object.Position.X < -3.5f);
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
    }

    [Theory]
    [InlineData(0, 1.5f), InlineData(0, -1.5f), InlineData(1.5f, 0), InlineData(1, 1)]
    public void A_lift_carries_a_walker_who_stands_still(float sideways, float upwards)
    {
        var lift = Box("Lift", new(0, -0.1f, 0), new(3, 0.2f, 3)).Add<Body>();
        lift.Kinematic = true;
        var walk = Walker(Vector3.Zero);
        Steps(20);
        for (int i = 0; i < 100; i++)
        {
            // The speed grows over the first 20 steps, so the lift does not start with a jerk.
            lift.Object.Position += new Vector3(sideways, upwards, 0) * 0.02f * Math.Min(1, i / 20f);
            Steps(1);
        }
        // He follows a step behind, 3 cm at this speed, and keeps 1 cm of air below his feet.
        Assert.Equal(lift.Object.Position.Y + 0.1f, Feet(walk), 0.05f);
        Assert.Equal(lift.Object.Position.X, walk.Object.Position.X, 0.15f);
    }

    [Theory, InlineData(2, true), InlineData(11, false)]
    public void What_comes_along_pushes_a_walker_unless_its_layer_leaves_him_unmoved(int layer, bool pushes)
    {
        Floor();
        var walk = Walker(Vector3.Zero);
        walk.body.UnmovedBy = 1 << 11;
        var comer = Box("Comer", new(-2, 1, 0), new(0.5f, 2, 0.5f)).Add<Body>();
        (comer.Kinematic, comer.Object.Layer) = (true, layer);
        // The comer goes 3 m, from -2 to 1. One that pushes has its face at 1.25 then and him at
        // about 1.55, while the other passes through him.
        for (int i = 0; i < 150; i++)
        {
            comer.Object.Position += new Vector3(0.02f, 0, 0);
            Steps(1);
        }
        Assert.Equal(pushes, walk.Object.Position.X > 1);
        Assert.Equal(!pushes, walk.Object.Position.Flat().Length() < 0.01f);

        comer.Object.Position = walk.Object.Position + new Vector3(-2, 0, 0);
        walk.velocity = new(-1, 0, 0);
        Steps(150);
        // He walks against the comer now and is stopped in both cases, at 0.25 of its width and
        // 0.3 of his radius. Being unmoved by a layer does not let him walk into it.
        Assert.Equal(comer.Object.Position.X + 0.55f, walk.Object.Position.X, 0.05f);

        walk.velocity = Vector3.Zero;
        walk.Object.Position = comer.Object.Position + new Vector3(0, 3, 0);
        Steps(100);
        Assert.Equal(comer.Object.Position.Y + 1, Feet(walk), 0.05f);
        float landed = walk.Object.Position.X;
        for (int i = 0; i < 100; i++)
        {
            comer.Object.Position += new Vector3(0.02f, 0, 0);
            Steps(1);
        }
        // Standing on it, he is carried along only by a comer that may also push him.
        Assert.Equal(pushes, walk.Object.Position.X > landed + 1);
    }

    [Fact]
    public void A_walker_who_lands_while_he_looks_round_stands_his_ground_too()
    {
        Floor();
        var walk = Walker(new(0, 0.5f, 0));
        walk.body.UnmovedBy = 1 << 11;
        var comer = Box("Comer", new(-2, 1, 0), new(0.5f, 2, 0.5f)).Add<Body>();
        (comer.Kinematic, comer.Object.Layer) = (true, 11);
        for (int i = 0; i < 432; i++)
        {
            walk.Object.EulerAngles = new(0, i, 0);
            comer.Object.Position += new Vector3(0.007f, 0, 0);
            // Frames are shorter than steps, 6.9 ms against 20, so most turns come between two
            // steps. Setting the angles must not disturb where the physics has him.
            Frames(1, 1 / 144.0);
        }
        Assert.InRange(walk.Object.Position.Flat().Length(), 0, 0.01f);
    }

    [Fact]
    public void A_walker_jumps_past_whoever_leans_over_him_but_does_not_push_him()
    {
        Floor();
        var walk = Walker(Vector3.Zero);
        walk.body.UnmovedBy = 1 << 11;
        Steps(10);
        // The head reaches down to 1.55 and he is 1.8 tall, so they overlap before he jumps. He
        // still has to reach his usual height, and without being pressed aside.
        var head = Box("Head", new(0.2f, 1.7f, 0), new(0.3f)).Add<Body>();
        (head.Kinematic, head.Object.Layer) = (true, 11);
        Steps(10);
        walk.body.AddAcceleration(new(0, 250, 0));
        Steps(60);
        Assert.InRange(walk.highest - 0.9f, 1.1f, 1.4f);
        Assert.InRange(walk.Object.Position.Flat().Length(), 0, 0.01f);
    }

    [Theory]
    [InlineData(0), InlineData(-0.35f)]
    public void A_figure_crouches_on_its_feet_and_rises_as_far_as_the_ceiling_lets_it(float center)
    {
        Floor();
        // Raising him by -center puts the foot of the shifted capsule on the floor: with -0.35 his
        // origin is at 1.25 and the capsule's centre at 0.9.
        var walk = Walker(new(0, -center, 0));
        var capsule = walk.Get<CapsuleCollider>();
        capsule.Center = new(0, center, 0);
        Steps(10);
        capsule.Height = 0.8f;
        // No step is taken: setting the height moves the object at once, so that the feet stay
        // where they are.
        Assert.Equal(0.4f - center, walk.Object.Position.Y, 0.01f);
        var ceiling = Box("Ceiling", new(0, 1.7f, 0), new(4, 1, 4));
        capsule.Height = 1.8f;
        Steps(10);
        // The ceiling's underside is at 1.7 - 0.5 = 1.2, so he stops there instead of at 1.8.
        Assert.InRange(capsule.Bounds.Max.Y, 1.1f, 1.21f);
        Assert.Equal(0, capsule.Bounds.Min.Y, 0.02f);
        Destroy(ceiling);
        Steps(5);
        // The height is not set again. The capsule has kept the 1.8 asked for and rises once there
        // is room.
        Assert.Equal(1.8f, capsule.Bounds.Max.Y, 0.02f);
        Assert.Equal(0, capsule.Bounds.Min.Y, 0.02f);
    }

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(1.27f, 0)]
    [InlineData(1.3f, 4)]
    [InlineData(4, 4)]
    public void A_walker_who_lands_stands_on_the_floor_and_not_in_it(float height, float speed)
    {
        Floor();
        var walk = Walker(new(-8, height, 0));
        walk.velocity = new(speed, 0, 0);
        // The time of the fall is sqrt(2h / g), and ten steps more let him come to rest: 1.27 m
        // takes 25 + 10. He lands at 5 m/s, or 0.1 m per step, yet may sink in by 1 cm at most.
        Steps((int)(MathF.Sqrt(height / 4.9f) * 50) + 10);
        Assert.InRange(Feet(walk), -0.01f, 0.01f);
    }
}
