/*
 * Steps small scenes with hinge, configurable, character and fixed joints, and checks the angles
 * and positions that they end in. Door builds the hinged leaf for the first two tests, and Turn
 * drives a joint's body, giving the torque anew before each step. A step lasts 0.02 s, so the
 * default 75 steps are 1.5 s, and the expected numbers rest on that.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class JointTests : PhysicsTest
{
    /// <summary>A leaf in a turned house, with its hinge at its origin.</summary>
    static HingeJoint Door(float min, float max)
    {
        var house = Make<Body>("House", new(3, 0, 4));
        house.Kinematic = true;
        var leaf = Make<BoxCollider>("Leaf", new(4, 1, 4), house.Object);
        (leaf.Size, leaf.Center) = (new(1, 2, 0.05f), new(0.5f, 0, 0));
        leaf.Add<Body>();
        var hinge = leaf.Add<HingeJoint>();
        (hinge.Axis, hinge.UseLimits, hinge.Min, hinge.Max, hinge.Connected) = (Vector3.UnitY, true, min, max, house);
        // The house turns after the hinge is set up, so an angle taken against the world would be
        // 33 degrees off.
        house.Object.EulerAngles = new(0, 33, 0);
        return hinge;
    }

    static void Turn(Joint joint, Vector3 newtonMetres, int steps = 75)
    {
        for (int i = 0; i < steps; i++)
        {
            joint.Get<Body>().AddLocalTorque(newtonMetres);
            Steps(1);
        }
    }

    /// <summary>
    /// Limits may come in either order: with 0 and -90 the leaf swings between -90 and 0, so a
    /// torque of 100 leaves it at 0.
    /// </summary>
    [Theory]
    [InlineData(-110, 110, 5, 110), InlineData(0, -90, -100, -90), InlineData(0, -90, 100, 0), InlineData(90, 0, 100, 90)]
    public void A_hinge_swings_to_its_limit_also_after_it_was_hidden_half_open(float min, float max, float torque, float angle)
    {
        var hinge = Door(min, max);
        var place = hinge.Object.Position;
        Turn(hinge, new(0, Math.Sign(torque), 0), 30);
        hinge.Object.SetActive(false);
        Steps(2);
        hinge.Object.SetActive(true);
        Turn(hinge, new(0, torque, 0));
        Assert.Equal(angle, hinge.Angle, 3f);
        Assert.Equal(angle, Maths.DeltaAngle(0, hinge.Object.LocalEulerAngles.Y), 3f);
        Assert.InRange((hinge.Object.Position - place).Length(), 0, 0.02f);
        Assert.Empty(log);
    }

    [Fact]
    public void A_weak_spring_shuts_a_door_all_the_way_and_then_it_sleeps()
    {
        var hinge = Door(-110, 110);
        (hinge.UseSpring, hinge.Spring, hinge.Damper) = (true, 0.5f, 1);
        Turn(hinge, new(0, 3, 0));
        Assert.InRange(hinge.Angle, 100, 112);
        // Damper over spring gives a decay time of 1 / 0.5 = 2 s, or 100 steps, and 110 / e is
        // about 40 degrees. Sleep must not stop the door while it creeps through the rest.
        Steps(100);
        Assert.InRange(hinge.Angle, 30, 55);
        Steps(700);
        Assert.Equal(0, hinge.Angle, 0.3f);
        Assert.True(hinge.Get<Body>().Sleeping);
    }

    [Fact]
    public void A_joint_waits_for_a_hidden_partner_and_ends_with_it()
    {
        var beam = Box("Beam", new(0, 5, 0), Vector3.One).Add<Body>();
        beam.Kinematic = true;
        var lamp = Ball("Lamp", new(0, 3, 0), 0.2f);
        var chain = lamp.Add<ConfigurableJoint>();
        (chain.Connected, chain.Anchor) = (beam, new(0, 2, 0));
        beam.Object.SetActive(false);
        Steps(5);
        beam.Object.SetActive(true);
        Steps(50);
        // The anchor lies 2 above the lamp, at the beam's centre: 5 - 2 = 3. With the connected
        // anchor 1 below the beam, the lamp hangs at 4 - 2 = 2.
        Assert.Equal(3, lamp.Object.Position.Y, 0.02f);
        (chain.AutoAnchor, chain.ConnectedAnchor) = (false, new(0, -1, 0));
        Steps(50);
        Assert.Equal(2, lamp.Object.Position.Y, 0.02f);
        Destroy(beam.Object);
        Steps(2);
        Assert.False(chain);
    }

    [Theory]
    [InlineData(1, 0, 0, 70), InlineData(-1, 0, 0, 10), InlineData(0, 1, 0, 25), InlineData(0, 0, -1, 50)]
    public void A_limb_turns_as_far_as_the_limits_that_it_has_now(float x, float y, float z, float degrees)
    {
        var limb = Ball("Limb", Vector3.Zero);
        var joint = limb.Add<CharacterJoint>();
        Turn(joint, new(x, y, z), 10);
        (joint.LowTwist, joint.HighTwist, joint.Swing1, joint.Swing2) = (-10, 70, 25, 50);
        Turn(joint, new(x, y, z));
        Assert.InRange(Maths.Angle(limb.Object.Rotation, Quaternion.CreateFromAxisAngle(new(x, y, z), degrees * Maths.Radians)), 0, 2);
    }

    [Fact]
    public void A_body_with_joints_passes_over_what_only_its_low_center_of_mass_would_meet()
    {
        // The center of mass rides at 1 - 0.8 = 0.2, within the curb's height of 0 to 0.4, while
        // the boxes end at 0.75. Unhindered, 60 steps at 5 m/s make 6 m.
        var car = Box("Car", new(0, 1, 0), new(2, 0.5f, 4)).Add<Body>();
        (car.Gravity, car.CenterOfMass, car.Velocity) = (false, new(0, -0.8f, 0), new(0, 0, 5));
        var door = Box("Door", new(1.2f, 1, 0), new(0.1f, 0.5f, 1)).Add<Body>();
        (door.Gravity, door.Velocity) = (false, car.Velocity);
        door.Add<FixedJoint>().Connected = car;
        Box("Curb", new(0, 0.2f, 3), new(4, 0.4f, 0.2f));
        Steps(60);
        Assert.InRange(car.Object.Position.Z, 5.5f, 6.5f);
    }
}
