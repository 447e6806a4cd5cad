/*
 * Drives vehicles and asks roads inside a live scene. Each test first lays its ground with
 * openGround, mostly from scene text that also names the objects, and then parks or looks up what
 * it needs. Time passes only through helpers such as drive and until, after which speed, position,
 * parts or log lines are read back. Searches for tanks and lanes are asked directly, on layouts
 * whose distances decide the answer.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What vehicles and roads answer and do when code or an author asks.</summary>
public class VehicleQueryTests : DrivingTest
{
    [Fact]
    public void A_driver_takes_a_straight_way_only_where_his_car_fits_through()
    {
        // The post's near face is at x = 0.55 - 0.1 = 0.45, so a thin ray along x = 0 would pass
        // it; only a check as wide as the car meets it.
        openGround("- {name: Post, position: [0.55, 1, 10], scale: [0.2, 4, 0.2], components: [BoxCollider]}");
        var car = park<CarNew>("PassengerCar");
        var (driver, path) = (car.Object.Add<CarAI>(), new VehiclePath { nodes = { Vector3.Zero, Vector3.One } });
        Assert.False(driver.canEasilyDriveToPosition(new(0, 1, 20), path));
        // A refusal leaves both nodes of the path alone, while success replaces them with the
        // target as the one node.
        Assert.Equal(2, path.nodes.Count);
        Assert.True(driver.canEasilyDriveToPosition(new(-4, 1, 20), path));
        Assert.Equal([new Vector3(-4, 1, 20)], path.nodes);

        (driver.customPath, driver.vehicleCommand) = (path, VehicleAICommand.FollowCustomPath);
        // No key is pressed: the car must gain speed by itself and drift towards the node at x =
        // -4.
        drive("", 2);
        Assert.True(car.currentSpeed > 3 && car.Object.Position.X < -0.3f, $"{car.Object.Position}");
        // The target lies ahead, yet the manoeuvre set by hand must win and make the car back; a
        // negative speed is reverse.
        driver.movingTarget = new("Far ahead") { Position = new(0, 0, 90) };
        (driver.vehicleCommand, driver.man) = (VehicleAICommand.DriveTowardsMovingObject, CarAI.VehicleManuver.ReverseSimple);
        until(() => car.currentSpeed < -3, 6);
    }

    [Fact]
    public void A_plain_car_rolls_on_the_wheels_that_its_author_gave_it()
    {
        const string wheel = "components: [MeshRenderer: {mesh: Cylinder}]";
        openGround($$"""
            - name: Cart
              position: [0, 0.8, 0]
              components:
              - Body: {mass: 500}
              - BoxCollider: {center: [0, 0.3, 0], size: [1.4, 0.4, 3]}
              - Car: {maxMotorTorque: 600, physLeftWheels: [Front left, Rear left], physRightWheels: [Front right, Rear right]}
              children:
              - {name: Front left, position: [-0.8, 0, 1.2], {{wheel}}}
              - {name: Rear left, position: [-0.8, 0, -1.2], {{wheel}}}
              - {name: Front right, position: [0.8, 0, 1.2], {{wheel}}}
              - {name: Rear right, position: [0.8, 0, -1.2], {{wheel}}}
            """);
        var cart = World.First<Car>();
        player.warpToVehicle(cart);
        drive("W", 2);
        Assert.True(cart.currentSpeed > 3 && tiltOf(cart) < 5, $"{cart.currentSpeed} m/s, {tiltOf(cart)} degrees");
        // A wheel's own renderer goes off and that of its visual goes on, or each wheel would be
        // drawn twice.
        Assert.All(cart.whls, x => Assert.Equal((false, true), (x.Get<MeshRenderer>().Enabled, x.visual.Get<MeshRenderer>().Enabled)));
    }

    [Fact]
    public void Tanks_are_found_by_their_distance_and_wheels_drawn_by_chance()
    {
        openGround();
        var tank = park<Tank>("BattleTank", new(0, 0, 30));
        // The tank at z = 30 is 10 m from the centre at z = 20, inside a radius of 12 and outside
        // one of 8.
        Assert.Equal([tank], Tank.getTanksInRadius(new(0, 0, 20), 12));
        Assert.Empty(Tank.getTanksInRadius(new(0, 0, 20), 8));
        var templates = WheelsManager.Singleton.templates;
        // The draw is random, so only membership is checked; an instance must be an object of its
        // own and not a template.
        Assert.Contains(WheelsManager.getRandomWheelTemplateSafe(), templates);
        Assert.DoesNotContain(WheelsManager.getRandomWheelInstanceSafe(), templates);
    }

    [Fact]
    public void A_car_bears_the_loss_of_one_sides_wheels_and_counts_its_loose_doors()
    {
        openGround();
        var car = sitInCar();
        car.deleteWheels(car.physLeftWheels);
        car.openDoor(CarSide.Left);
        drive("W", 0.5f);
        car.setupRandomWheels();
        car.repairDamage();
        // Neither new random wheels nor the repair may bring back the deleted pair, and both lists
        // must agree: 4 - 2 = 2.
        Assert.Equal((2, 2), (car.whls.Count, car.allParts.OfType<CarWheel>().Count()));
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));

        car.openDoor(CarSide.Right);
        car.door_left.fprintRigidBodyForDoorsStats();
        // The last three log lines count, cut at the first ": " only, so "Information: Total
        // doors: 2" becomes "Total doors: 2". The left door was opened before the repair and the
        // right one after it, and one of two is 50 %.
        Assert.Equal(["Total doors: 2", "Total with RBs: 1 (50 %)", "Total detached : 0 (0 %)"],
            log[^3..].Select(x => x.Split(": ", 2)[1]));
        car.hood.fprintRigidBodyForHoodsStats();
        Assert.Equal("Information: Total hoods: 2", log[^3]);
    }

    [Fact]
    public void A_junction_finds_the_lanes_that_end_and_start_nearest_to_it()
    {
        openGround("""
            - {name: Junction, components: [RoadHub]}
            - {name: Far, components: [Polyline: {nodes: [[30, 0, 30], [60, 0, 30]]}]}
            - {name: In west, components: [Polyline: {nodes: [[-50, 0, -2], [-5, 0, -2]]}]}
            - {name: Out west, components: [Polyline: {nodes: [[-5, 0, 2], [-50, 0, 2]]}]}
            - {name: In east, components: [Polyline: {nodes: [[50, 0, 2], [6, 0, 2]]}]}
            - {name: Out east, components: [Polyline: {nodes: [[6, 0, -2], [50, 0, -2]]}]}
            """);
        var hub = World.First<RoadHub>();
        hub.AutoConnectNearest2TwoLanesRoads();
        // Nearest comes first: "In west" ends about 5.4 m from the hub and "In east" about 6.3 m.
        Assert.Equal(["In west", "In east", "Out west", "Out east"], hub.entering.Concat(hub.exiting).Select(x => x.Name));
        hub.AutoConnectNearest3TwoLanesRoads();
        // Three and not five in each list shows that a new search replaces the old result; "Far"
        // fills the third place.
        Assert.Equal((3, 3), (hub.entering.Count, hub.exiting.Count));
        // Only the two western lanes remain, too few for three, which the search must report in
        // the log.
        foreach (string name in (string[])["In east", "Out east", "Far"]) DestroyNow(World.Find(name));
        hub.AutoConnectNearest3TwoLanesRoads();
        Assert.EndsWith("there are not 3 outlines to connect", log[^1]);
    }
}
