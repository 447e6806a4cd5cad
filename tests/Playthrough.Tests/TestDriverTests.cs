/*
 * Tests the test player as a driver: getting in and out, backing, passing an obstacle, finding his
 * way through streets and shelling. The first and last tests build their ground from parts, while
 * the one about lanes uses a traffic scene and measures the car in each frame.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The test player at the wheel.</summary>
public class TestDriverTests : DrivingTest
{
    readonly TestPlayer tester = new();

    [Theory]
    [InlineData("PassengerCar"), InlineData("MilitaryTruck"), InlineData("BattleTank")]
    public void He_gets_in_backs_out_of_a_bay_passes_a_parked_car_and_gets_out(string template)
    {
        // The wall's face is at Z 13.5, 3.5 m ahead of the vehicle's middle, and the first goal
        // lies behind it, so he has to back out.
        openGround("- {name: Wall, position: [0, 2, 14], scale: [30, 4, 1], static: true, components: [BoxCollider]}");
        // The parked car stands at Z -40, right on the line from the second goal to the third. It
        // must hardly have moved afterwards, so pushing it aside does not count as passing.
        var (vehicle, other) = (park<BaseVehicle>(template, new(0, 0, 10)), park<CarNew>("PassengerCar", new(40, 0, -40), 180));
        Assert.True(tester.GetIn(vehicle, 15), $"he is at {tester.Feet}");
        Assert.True(tester.Drive([new(0, 0, -10), new(40, 0, -10), new(40, 0, -70)], seconds: 40), $"at {vehicle.Object.Position}");
        Assert.True(isAt(other, new(40, 0.6f, -40), 0.3f), $"the other is at {other.Object.Position}");
        Assert.True(tester.GetOut());
        Assert.InRange(Vector3.Distance(tester.Feet, new(40, 0, -70)), 0, 6);
    }

    [Fact]
    public void He_finds_his_way_by_the_lanes_and_keeps_to_the_streets()
    {
        open("Test_Traffic");
        until(MessageBoxYesNoAd.isVisible, 5);
        MessageBoxYesNoAd.Singleton.onClickedNo();
        var (car, lanes, worst) = (sitInCar(ground: new(-33, 0, -10)), RoadsManager.Singleton.roads, 0f);
        // For each frame the distance to the nearest lane is taken, and worst keeps the largest of
        // these, so a single cut across a block shows.
        var watched = new TestPlayer { Frame = seconds => { Loop.Frame(seconds); worst = Math.Max(worst, lanes.Min(apart)); } };
        foreach (var place in new Vector3[] { new(127, 0, 70), new(-80, 0, -127), new(-37, 0, -10) })
            Assert.True(watched.DriveTo(place, seconds: 90), $"at {car.Object.Position}");
        Assert.InRange(worst, 0, 11);           // lanes end 9 m before the middle of a junction

        float apart(PolylineRoad lane) => (lane.line.findNearestPointWorldXZ(car.Object.Position) - car.Object.Position).Flat().Length();
    }

    [Fact]
    public void He_shells_a_tank_behind_his_own()
    {
        openGround();
        var (his, other) = (park<Tank>("BattleTank"), park<Tank>("BattleTank", new(20, 0, -50)));
        player.warpToVehicle(his);
        // Goes on until the other tank is no longer alive, so one hit need not be enough.
        Assert.True(tester.Shell(other.Object, until: () => !other.isAlive()), $"it has {other.health.health}");
    }
}
