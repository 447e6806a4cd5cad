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
        foreach (var wheel in wheels) wheel.Enabled = false;
        Steps(50);
        Assert.Equal(0.2f, body.Object.Position.Y, 0.02f);
    }

    [Theory]
    [InlineData(250, 1.85f)]            // four times 500 N, for the cart and for the wheels' own spin
    [InlineData(100_000, 7.4f)]         // spinning tyres hold three quarters of their load
    public void The_motor_pulls_as_far_as_the_tyres_hold(float torque, float speedAfterASecond)
    {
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
            var ball = Ball("Ball", new(0, 90, 0));
            ball.Ignore(body.Object);
            Steps(10);
            Assert.Equal(0, Exceptions);
            Assert.InRange(ball.Velocity.Y, -2.1f, -1.7f);
            DestroyNow(body.Object);
            DestroyNow(ball.Object);
        }
    }
}
