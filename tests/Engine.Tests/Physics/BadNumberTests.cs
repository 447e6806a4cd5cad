/*
 * Puts bad and extreme numbers into a crate through a table of named setters and force calls, and
 * checks that the physics world survives them. Both tests go through Try, which builds the scene,
 * applies one entry over several steps and checks that a separate ball still falls. The first test
 * also demands exactly one log message and an unmoved crate. Try returns the crate alive, so its
 * caller destroys it before the next number.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class BadNumberTests : PhysicsTest
{
    /// <summary>
    /// In "box and scale" size and scale get the same vector, so a side is the square of the
    /// number: 9e8 gives about 8.1e17.
    /// </summary>
    static readonly Dictionary<string, Action<Body, float>> ways = new()
    {
        ["position"] = (body, x) => body.Object.Position = new(x, 1, 0),
        ["angles"] = (body, x) => body.Object.EulerAngles = new(0, x, 0),
        ["rotation"] = (body, x) => body.Object.Rotation = new(x, 0, 0, 1),
        ["forward"] = (body, x) => body.Object.Forward = new(x, 0, 1),
        ["scale"] = (body, x) => body.Object.LocalScale = new(1, x, 1),
        ["scale of all sides"] = (body, x) => body.Object.LocalScale = new(x),
        ["mass"] = (body, x) => body.Mass = x,
        ["drag"] = (body, x) => body.Drag = x,
        ["center"] = (body, x) => body.CenterOfMass = new(x, 0, 0),
        ["velocity"] = (body, x) => body.Velocity = new(x, 0, 0),
        ["spin"] = (body, x) => body.AngularVelocity = new(x, 0, 0),
        ["force"] = (body, x) => body.AddForce(new(x, 0, 0)),
        ["torque"] = (body, x) => body.AddLocalTorque(new(x, 0, 0)),
        ["walk"] = (body, x) => body.MoveBy(new(x, 0, 0)),
        ["box"] = (body, x) => body.Get<BoxCollider>().Size = new(x, 1, 1),
        ["box and scale"] = (body, x) => body.Object.LocalScale = body.Get<BoxCollider>().Size = new(x),
        ["anchor"] = (body, x) => body.Get<HingeJoint>().Anchor = new(x, 0, 0),
        ["limit"] = (body, x) => body.Get<HingeJoint>().Max = x,
    };

    /// <summary>
    /// Cases travel as names and Try looks the delegate up again, so a new table entry runs in both
    /// theories.
    /// </summary>
    public static TheoryData<string> Ways => [.. ways.Keys];

    [Theory, MemberData(nameof(Ways))]
    public void What_is_no_number_is_refused_with_one_error(string way)
    {
        // 1e38 is finite, but its square is beyond the float range, so a test for NaN and infinity
        // alone would let it through.
        foreach (float number in new[] { float.NaN, float.NegativeInfinity, 1e38f })
        {
            var crate = Try(way, number);
            Assert.Contains("Crate", Assert.Single(log));
            // Ten steps of free fall would take the crate about 0.2 m down, so this also shows
            // that its hinge still holds.
            Assert.InRange((crate.Object.Position - Vector3.UnitY).Length(), 0, 0.01f);
            Assert.Equal(Vector3.Zero, crate.Object.EulerAngles);
            DestroyNow(crate.Object);
            log.Clear();
        }
    }

    [Theory, MemberData(nameof(Ways))]
    public void No_number_however_large_or_small_stops_the_world(string way)
    {
        foreach (float number in new[] { 0, 1e-30f, -1e5f, 9e6f, 9e8f }) DestroyNow(Try(way, number).Object);
    }

    /// <summary>Gives the number to a crate in several steps, while something else must go on falling.</summary>
    Body Try(string way, float number)
    {
        var crate = Box("Crate", Vector3.UnitY, Vector3.One).Add<Body>();
        crate.Add<HingeJoint>();
        var ball = Ball("Ball", new(0, 50, 30));
        // A crate scaled to 9e8 reaches far beyond the ball, which must fall undisturbed all the
        // same.
        ball.Ignore(crate.Object);
        for (int i = 0; i < 5; i++)
        {
            Steps(1);
            ways[way](crate, number);
        }
        Steps(5);
        Assert.True(Exceptions == 0, $"{number}: {log.FirstOrDefault()}");
        // Ten steps of 0.02 s at 9.81 m/s² give -1.96 m/s; a world that stopped stepping would
        // leave the ball slower.
        Assert.InRange(ball.Velocity.Y, -2.1f, -1.7f);
        // NaN or infinity in one term carries into the sum, so one check covers all three.
        Assert.True(float.IsFinite(crate.Object.Position.X + crate.Velocity.X + crate.Object.Rotation.W));
        DestroyNow(ball.Object);
        return crate;
    }
}
