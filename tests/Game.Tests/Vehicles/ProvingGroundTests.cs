using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The models and templates of the vehicles, where they stand in the proving ground.</summary>
public class ProvingGroundTests : SoldierTest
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
                Assert.Equal(0, wheel.visual.Position.Y - 0.3f * wheel.Object.LocalScale.Y, 0.04f);
                Assert.True(Vector3.Dot(wheel.visual.Right, wheel.Object.Position - car.Object.Position) > 0, "the rim faces outwards");
            }
            Assert.All([car.door_left, car.door_right], x => Assert.Equal(1, x.Object.Forward.Y, 0.01f));
            Assert.All([car.hood, car.boot], x => Assert.Equal(1, MathF.Abs(x.Object.Up.X), 0.01f));
        });
        var tank = vehicles.OfType<Tank>().Single();
        Assert.Equal(1, tank.tag_barrel.Forward.Z, 0.01f);
    }
}
