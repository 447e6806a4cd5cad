/*
 * Gives tests a flat floor on which to place vehicles and drive them by posted key events. A test
 * calls openGround first, then park or sitInCar, then drive, which runs the frames. The tilt and
 * heading are read from the vehicle's object afterwards or from the look callback.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>A wide floor with the game's own vehicles on it, driven by keys.</summary>
public abstract class DrivingTest : SoldierTest
{
    const string Ground = """
        objects:
        - {name: Map, components: [MapDef: {forcedGameMode: CustomScriptableMode}]}
        - {name: Floor, position: [0, -0.5, 0], scale: [300, 1, 300], static: true, components: [BoxCollider]}
        - {name: Walkable, components: [NavBounds: {size: [20, 10, 80]}]}
        - {name: Start, position: [-6, 1.3, 0], components: [Spawn]}

        """;

    /// <summary>
    /// Ground ends with a line break, so further objects can be appended as list entries without
    /// indentation.
    /// </summary>
    protected static void openGround(string objects = "") => openText(Ground + objects);

    /// <summary>It has settled on the ground there when this returns.</summary>
    protected static T park<T>(string template, Vector3 ground = default, float yaw = 0) where T : BaseVehicle
    {
        var o = Templates.Get(template).Clone(ground + new Vector3(0, 0.7f, 0), Maths.Euler(0, yaw, 0));
        o.SetActive(true);
        // No keys are held; the 75 frames only let the vehicle drop from 0.7 above the ground and
        // come to rest.
        drive("", 1.5f);
        return o.Get<T>();
    }

    protected static CarNew sitInCar(string template = "PassengerCar", Vector3 ground = default, float yaw = 0)
    {
        var car = park<CarNew>(template, ground, yaw);
        player.warpToVehicle(car);
        Frames();
        return car;
    }

    /// <summary>Holds these keys, and looks after every frame.</summary>
    protected static void drive(string keys, float seconds, Action look = null, int framesASecond = 50)
    {
        string[] held = keys.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (string key in held) Input.Post(InputEvent.Down(key));
        // Seconds become whole frames: 1.5 at 50 a second are 75.
        for (int i = 0; i < MathF.Round(seconds * framesASecond); i++)
        {
            Frames(1, 1.0 / framesASecond);
            look?.Invoke();
        }
        // The releases are posted without a frame after them, so the caller's next frame is the
        // first to run with them.
        foreach (string key in held) Input.Post(InputEvent.Up(key));
    }

    protected static float tiltOf(BaseVehicle vehicle) => Maths.Angle(vehicle.Object.Up, Vector3.UnitY);
    protected static float headingOf(BaseVehicle vehicle) => Maths.DeltaAngle(0, vehicle.Object.EulerAngles.Y);
}
