using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What vehicles and roads answer and do when code or an author asks.</summary>
public class VehicleQueryTests : DrivingTest
{
    [Fact]
    public void A_driver_takes_a_straight_way_only_where_his_car_fits_through()
    {
        openGround("- {name: Post, position: [0.55, 1, 10], scale: [0.2, 4, 0.2], components: [BoxCollider]}");
        var car = park<CarNew>("PassengerCar");
        var (driver, path) = (car.Object.Add<CarAI>(), new VehiclePath { nodes = { Vector3.Zero, Vector3.One } });
        Assert.False(driver.canEasilyDriveToPosition(new(0, 1, 20), path));
        Assert.Equal(2, path.nodes.Count);
        Assert.True(driver.canEasilyDriveToPosition(new(-4, 1, 20), path));
        Assert.Equal([new Vector3(-4, 1, 20)], path.nodes);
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
        Assert.Equal((2, 2), (car.whls.Count, car.allParts.OfType<CarWheel>().Count()));
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));

        car.openDoor(CarSide.Right);
        car.door_left.fprintRigidBodyForDoorsStats();
        Assert.Equal(["Total doors: 2", "Total with RBs: 1 (50 %)", "Total detached : 0 (0 %)"],
            log[^3..].Select(x => x.Split(": ", 2)[1]));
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
        Assert.Equal(["In west", "In east", "Out west", "Out east"], hub.entering.Concat(hub.exiting).Select(x => x.Name));
    }
}
