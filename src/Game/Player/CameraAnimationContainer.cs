using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Carries the player's eyes. They follow when he crouches and stands up, earthquakes shake them, what he crouches under keeps them
/// down, and the dead see from the floor.
/// </summary>
public class CameraAnimationContainer : Component
{
    const float QuakeReach = 0.2f, RoomAboveEyes = 0.15f;                   // metres
    const float FallTime = 0.5f, FallenSink = 0.65f, FallenRoll = 25;       // of the dead: seconds, metres, degrees
    const float FollowSpeed = 3.5f;                                         // metres a second

    float totEarthQuakeTime, curEarthQuakeTime;
    Vector3 shaken;
    float behind;                       // metres above where his body has them already
    float fallen;                       // 0 upright, 1 on the floor

    public void doEarthQuake(float earthQuakeTime) => (totEarthQuakeTime, curEarthQuakeTime) = (earthQuakeTime, 0);

    /// <summary>In each physics step of the player.</summary>
    public void move(MovementControllerTarnwick player)
    {
        shake();
        behind = Maths.MoveTowards(behind, 0, FollowSpeed * Time.Step);
        Object.LocalPosition = shaken with { Y = shaken.Y + behind };
        if (player.bCrouched && player.arms) stayBelowCeiling(player);
        if (!player.bIsAlive) fall();
    }

    /// <summary>His body has sunk at once, or risen where this is below 0.</summary>
    public void followBody(float sunk)
    {
        behind += sunk;
        Object.LocalPosition += new Vector3(0, sunk, 0);
    }

    public void getUp()
    {
        fallen = behind = 0;
        (Object.LocalPosition, Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    void shake()
    {
        bool quakes = totEarthQuakeTime > 0;
        shaken = Maths.MoveTowards(quakes ? Rng.InUnitSphere * QuakeReach : Vector3.Zero, shaken, Time.Step);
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
        Object.LocalPosition = new(0, behind - FallenSink * fallen * fallen, 0);
        Object.LocalEulerAngles = new(0, 0, FallenRoll * fallen * fallen);
    }
}
