/*
 * Opens the Test_Vehicles scene and checks the vehicles standing there, first at rest and then
 * over a course of obstacles. The rest test compares model parts with the axes their movement
 * relies on, so a badly turned part shows up without being moved. The course test puts the player
 * into one vehicle after another and resets its pose before each trial.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The models and templates of the vehicles, where they stand in the proving ground.</summary>
public class ProvingGroundTests : DrivingTest
{
    [Fact]
    public void All_stand_on_their_wheels_with_hinges_and_barrel_in_line()
    {
        open("Test_Vehicles");
        wait(3);
        var vehicles = World.Find("Vehicles").Children.Select(x => x.Get<BaseWheeledVehicle>()).ToList();
        Assert.Equal(6, vehicles.Count);
        Assert.All(vehicles, x => Assert.Equal(0.6f, x.Object.Position.Y, 0.06f));
        Assert.All(vehicles.OfType<CarNew>(), car =>
        {
            Assert.Equal(4, car.whls.Count);
            foreach (var wheel in car.whls)
            {
                // A wheel has radius 0.3 times its scale, so this is the height of its lowest
                // point above the ground.
                Assert.Equal(0, wheel.visual.Position.Y - 0.3f * wheel.Object.LocalScale.Y, 0.04f);
                Assert.True(Vector3.Dot(wheel.visual.Right, wheel.Object.Position - car.Object.Position) > 0, "the rim faces outwards");
            }
            // Doors swing about their forward axis, which must therefore point upwards; hood and
            // boot turn about an axis lying across the car, in either direction.
            Assert.All([car.door_left, car.door_right], x => Assert.Equal(1, x.Object.Forward.Y, 0.01f));
            Assert.All([car.hood, car.boot], x => Assert.Equal(1, MathF.Abs(x.Object.Up.X), 0.01f));
        });
        var tank = vehicles.OfType<Tank>().Single();
        Assert.Equal(1, tank.tag_barrel.Forward.Z, 0.01f);
    }

    [Fact]
    public void Each_takes_the_kerbs_the_jump_and_the_slopes_and_stays_on_its_wheels()
    {
        (string name, Vector3 start, float endZ)[] trials =
        [
            ("kerbs", new(20, 0, 36), 70), ("jump", new(35, 0, -14), 54), ("10 degrees", new(49, 0, -8), 48),
            ("20 degrees", new(58, 0, -8), 44), ("30 degrees", new(67, 0, -8), 42),
        ];
        open("Test_Vehicles");
        wait(1);
        // The list is copied because the loop destroys its vehicles, which changes the children
        // being walked through.
        foreach (var vehicle in World.Find("Vehicles").Children.Select(x => x.Get<BaseVehicle>()).ToList())
        {
            player.warpToVehicle(vehicle);
            foreach (var (name, start, endZ) in trials)
            {
                vehicle.Object.SetPose(start + new Vector3(0, 0.6f, 0), Quaternion.Identity);
                // Speed left from the last trial would otherwise carry into this one.
                vehicle.rb.Velocity = vehicle.rb.AngularVelocity = Vector3.Zero;
                // Allows at most 80 * 0.2 = 16 seconds and stops early once the goal is reached.
                for (int i = 0; i < 80 && vehicle.Object.Position.Z < endZ; i++) drive("W", 0.2f);
                drive("Space", 1);
                // Judged after a second of braking, so a vehicle that rolls back or tips over late
                // fails as well.
                Assert.True(vehicle.Object.Position.Z >= endZ && tiltOf(vehicle) < 10, $"{vehicle.Name}, {name}");
            }
            player.exitCurrentVehicle();
            Destroy(vehicle.Object);
        }
    }
}
