using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Carries the player's eyes. Earthquakes shake them, what he crouches under keeps them down, and the dead see from the floor.
/// </summary>
public class CameraAnimationContainer : Component
{
    const float QuakeReach = 0.2f, RoomAboveEyes = 0.15f;                   // metres
    const float FallTime = 0.5f, FallenSink = 0.65f, FallenRoll = 25;       // of the dead: seconds, metres, degrees

    float totEarthQuakeTime, curEarthQuakeTime;
    float fallen;                       // 0 upright, 1 on the floor

    public void doEarthQuake(float earthQuakeTime) => (totEarthQuakeTime, curEarthQuakeTime) = (earthQuakeTime, 0);

    /// <summary>In each physics step of the player.</summary>
    public void move(MovementControllerTarnwick player)
    {
        shake();
        if (player.bCrouched && player.arms) stayBelowCeiling(player);
        if (!player.bIsAlive) fall();
    }

    public void getUp()
    {
        fallen = 0;
        (Object.LocalPosition, Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    void shake()
    {
        bool quakes = totEarthQuakeTime > 0;
        Object.LocalPosition = Maths.MoveTowards(quakes ? Rng.InUnitSphere * QuakeReach : Vector3.Zero, Object.LocalPosition, Time.Step);
        if (quakes && (curEarthQuakeTime += Time.Step) > totEarthQuakeTime) totEarthQuakeTime = curEarthQuakeTime = 0;
    }

    /// <summary>The crouched body ends below the eyes: where it fits under something, they stay below that too.</summary>
    void stayBelowCeiling(MovementControllerTarnwick player)
    {
        float wanted = player.arms.LocalPosition.Y + RoomAboveEyes;
        if (!Physics.Ray(player.Object.Position, Vector3.UnitY, out var ceiling, wanted, Layers.Default)) return;
        Object.LocalPosition = Object.LocalPosition with { Y = Math.Min(Object.LocalPosition.Y, ceiling.Distance - wanted) };
    }

    /// <summary>The body of the dead is still a ball of his width: the view goes the rest of the way by itself.</summary>
    void fall()
    {
        fallen = Maths.MoveTowards(fallen, 1, Time.Step / FallTime);
        Object.LocalPosition = new(0, -FallenSink * fallen * fallen, 0);
        Object.LocalEulerAngles = new(0, 0, FallenRoll * fallen * fallen);
    }
}
