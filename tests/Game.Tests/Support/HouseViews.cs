using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>For trying what houses hide, by rays in the tests and by pictures in the bench.</summary>
public static class HouseViews
{
    public static void TurnDoors(HouseGrid house, Func<float> degrees)
    {
        foreach (var door in house.Object.GetAllBelow<Door>(inactive: false)) door.Object.LocalRotation = Maths.Euler(0, degrees(), 0);
    }

    /// <summary>In a room, a doorway, on stairs, on the roof or close outside.</summary>
    public static Vector3 PlaceToStand(HouseGrid house)
    {
        while (true)
        {
            Vector3 cell = new(Rng.Range(-3f, house.grid.w + 3), 0, Rng.Range(-3f, house.grid.h + 3));
            var place = cell * house.step + Vector3.UnitY * (Rng.Range(0, house.grid.floors) * 3.2f + Rng.Range(0.6f, 3.1f));
            if (!Geometry.Brush.isInsideAnyOf(house.geometry.walls, place, 0)
                && Physics.OverlapSphere(house.Object.Point(place), 0.1f, new Collider[1]) == 0)
                return house.Object.Point(place);
        }
    }
}
