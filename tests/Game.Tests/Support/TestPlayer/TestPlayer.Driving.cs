using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

// His errands with cars and tanks. In a tank he shells the enemies that he sees, and drives on meanwhile.
public sealed partial class TestPlayer
{
    /// <summary>Metres a second.</summary>
    const float FullSpeed = 15, Standstill = 0.3f;

    readonly Driver driver;
    readonly Gunner gunner;

    /// <summary>Walks up to its side, and presses the use button there.</summary>
    public bool GetIn(BaseVehicle vehicle, float seconds = 120) => Play(() => Player.curVeh == vehicle, seconds, () =>
    {
        if (!vehicle) return;
        var way = vehicle.Object.Position - Eyes.Position;
        var door = vehicle.Object.Position + vehicle.Object.Right * (Vector3.Dot(way, vehicle.Object.Right) > 0 ? -2 : 2);
        if ((door - Feet).Flat().Length() > 1.2f && Walk(door, 0.5f) > 0.5f) return;
        controls.TurnTo(way);
        if (ReferenceEquals(Interactionables.best, vehicle)) controls.Tap("E", 1);
        else controls.Go(way);
    });

    /// <summary>Stops, gets out, and climbs down from the roof.</summary>
    public bool GetOut(float seconds = 10)
    {
        var vehicle = Player.curVeh;
        if (!vehicle) return true;
        var side = vehicle.Object.Right * (Physics.Ray(vehicle.Object.Position, vehicle.Object.Right, out _, 3, Layers.Default) ? -1 : 1);
        bool IsDown() => !Player.curVeh && (!vehicle || Feet.Y < vehicle.Object.Position.Y);
        return Play(IsDown, seconds, () =>
        {
            if (!Player.curVeh) controls.Go(side);
            else if (vehicle.getVelocity().Length() > Standstill) driver.Brake();
            else controls.Tap("E", 1);
        });
    }

    /// <summary>Drives from point to point in straight lines, and stops at the last. He gives up when he has lost his vehicle.</summary>
    /// <param name="until">Ends the errand early, and counts as done.</param>
    public bool Drive(IEnumerable<Vector3> points, float speed = FullSpeed, float seconds = 180, Func<bool> until = null)
    {
        const float Arrived = 3;
        var vehicle = Player.curVeh;
        if (!vehicle) return false;
        var route = new Route(points.Prepend(vehicle.Object.Position));
        bool arrived = false;
        bool Done() => until?.Invoke() == true || arrived && vehicle.getVelocity().Length() < Standstill;
        bool Lost() => Player.curVeh != vehicle || !vehicle.isAlive() || vehicle is Car car && car.bEngineDead;
        Play(() => Lost() || Done(), seconds, () =>
        {
            route.Follow(vehicle.Object.Position);
            arrived |= route.Left < Arrived;
            if (arrived) driver.Brake();
            else driver.Follow(route, speed);
        });
        return vehicle && Done();
    }

    /// <summary>By the lanes of the town's traffic, and the last metres straight to the place. He waits for nobody.</summary>
    public bool DriveTo(Vector3 place, float speed = FullSpeed, float seconds = 180, Func<bool> until = null) =>
        Player.curVeh && Drive(Route.AlongLanes(Player.curVeh.Object, place), speed, seconds, until);

    /// <summary>Fires his tank's gun at a thing from where he stands, and at nobody else.</summary>
    public bool Shell(SceneObject thing, Func<bool> until, float seconds = 30)
    {
        bool foughtBack = FightsBack;
        FightsBack = false;
        bool done = Play(until, seconds, () =>
        {
            if (!thing || Player.curVeh is not Tank) return;
            driver.Brake();
            gunner.Attack(thing.Get<AITargetBase>() ? thing.Position : MiddleOf(thing));
        });
        FightsBack = foughtBack;
        return done;
    }

    void ShellEnemies()
    {
        if (FightsBack && Player.curVeh is Tank && Gunner.NearestEnemy() is { } feet) gunner.Attack(feet);
    }
}
