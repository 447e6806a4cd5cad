/*
 * Puts a cart, a box-shaped body with four wheel colliders attached, into the physics world and
 * checks its rest height, pull, braking and survival of absurd values. Each test lays its ground,
 * gets a cart from Cart, lets time pass with Steps and then reads the body and its wheels. A
 * change made between two calls of Steps shows only in the steps that follow, so the order of
 * settling, changing and stepping matters.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class WheelTests : PhysicsTest
{
    /// <summary>A tonne on four wheels as they come: at rest its origin is 0.7 m above the ground.</summary>
    static (Body body, List<WheelCollider> wheels) Cart(Vector3 position)
    {
        var body = Box("Cart", position, new(1.6f, 0.4f, 3)).Add<Body>();
        body.Mass = 1000;
        Vector3[] corners = [new(-1, 0, 1.3f), new(1, 0, 1.3f), new(-1, 0, -1.3f), new(1, 0, -1.3f)];
        return (body, [.. corners.Select(x => Make<WheelCollider>("Wheel", position + x, body.Object))]);
    }

    [Fact]
    public void A_cart_settles_half_out_and_sleeps_until_a_wheel_changes()
    {
        Floor();
        var (body, wheels) = Cart(new(0, 3, 0));
        Steps(2);
        Assert.False(wheels[0].IsGrounded);
        Steps(200);
        Assert.Equal((true, true), (body.Sleeping, wheels[0].IsGrounded));
        Assert.Equal(0.7f, body.Object.Position.Y, 0.005f);
        // Losing its wheels has to wake the sleeping body, or it would hang at 0.7 m. It then lies
        // on the box itself, whose centre rests at half its height of 0.4 m.
        foreach (var wheel in wheels) wheel.Enabled = false;
        Steps(50);
        Assert.Equal(0.2f, body.Object.Position.Y, 0.02f);
    }

    /// <summary>
    /// 2000 N on 1000 kg would give 2 m/s after 50 steps of 0.02 s; 1.85 leaves a share for turning
    /// the wheels. In the second case 0.75 times 9.81 m/s² gives about 7.4, however large the
    /// torque.
    /// </summary>
    [Theory]
    [InlineData(250, 1.85f)]            // four times 500 N, for the cart and for the wheels' own spin
    [InlineData(100_000, 7.4f)]         // spinning tyres hold three quarters of their load
    public void The_motor_pulls_as_far_as_the_tyres_hold(float torque, float speedAfterASecond)
    {
        // The default floor ends at z = -10, where this cart starts, and its rear wheels would
        // hang over the edge.
        Floor(cells: 40);
        var (body, wheels) = Cart(new(0, 0.7f, -10));
        Steps(100);
        foreach (var wheel in wheels) wheel.MotorTorque = torque;
        Steps(50);
        Assert.Equal(speedAfterASecond, body.Velocity.Z, speedAfterASecond * 0.1f);
        Assert.Equal(0, body.Object.Position.X, 0.01f);
    }

    [Fact]
    public void A_braked_cart_rides_on_ground_that_moves()
    {
        var ferry = Box("Ferry", new(0, -0.5f, 0), new(10, 1, 10)).Add<Body>();
        ferry.Kinematic = true;
        var (body, wheels) = Cart(new(0, 0.7f, 0));
        foreach (var wheel in wheels) wheel.BrakeTorque = 1e6f;
        for (int i = 0; i < 200; i++)
        {
            ferry.Object.Position += new Vector3(0.004f, 0, 0.003f);
            Steps(1);
        }
        // The ferry moves 5 mm a step, 1 m in all, and the cart may slip 3 cm of that.
        Assert.Equal(0, Vector3.Distance(ferry.Object.Position.Flat(), body.Object.Position.Flat()), 0.03f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(1e-6f)]
    public void No_cart_is_too_small_or_light_for_the_world(float number)
    {
        Floor();
        Action<Body>[] changes =
        [
            x => x.Object.LocalScale = new(1, number, 1), x => x.Object.LocalScale = new(number), x => x.Mass = number,
        ];
        foreach (var change in changes)
        {
            var (body, wheels) = Cart(new(0, 0.7f, 0));
            Steps(2);
            change(body);
            foreach (var wheel in wheels) wheel.MotorTorque = 300;
            // The ball is the witness that the world still runs: far above and ignoring the cart,
            // it falls for 0.2 s and must reach about 1.96 m/s.
            var ball = Ball("Ball", new(0, 90, 0));
            ball.Ignore(body.Object);
            Steps(10);
            Assert.Equal(0, Exceptions);
            Assert.InRange(ball.Velocity.Y, -2.1f, -1.7f);
            DestroyNow(body.Object);
            DestroyNow(ball.Object);
        }
    }

    [Fact]
    public void Whatever_is_done_to_a_cart_the_world_goes_on()
    {
        Floor();
        var random = new Random(18);       // its ninth cart once stopped all physics
        float any(float most) => (random.NextSingle() * 2 - 1) * most;
        for (int i = 0; i < 20; i++)
        {
            var (body, wheels) = Cart(new(0, 0.7f, 0));
            for (int change = 0; change < 6; change++)
            {
                Steps(2);
                // Sizes go from 0.001 to 100,000, since the upper bound of Next is exclusive. The
                // vector takes its three numbers whether they are used or not; one draw more or
                // less changes what later carts go through.
                float size = MathF.Pow(10, random.Next(-3, 6));
                var vector = new Vector3(any(size), any(size), any(size));
                switch (random.Next(7))
                {
                    case 0: body.AngularVelocity = vector; break;
                    case 1: body.Velocity = vector; break;
                    case 2: body.Object.LocalScale = vector; break;
                    case 3: body.Mass = size; break;
                    case 4: wheels.ForEach(x => x.MotorTorque = vector.X * 1000); break;
                    case 5: body.Object.Position = new(any(3), any(2), any(3)); break;
                    case 6: wheels.ForEach(x => x.BrakeTorque = size * 1000); break;
                }
            }
            Steps(3);
            Assert.True(Exceptions == 0, $"{i}: {log.Find(x => x.Contains("Exception"))}");
            Assert.True(float.IsFinite(body.Velocity.LengthSquared()));
            DestroyNow(body.Object);
        }
    }
}
