using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Drives the test player's car or tank along a route, round the vehicles on it, and backs away from what stops him.</summary>
sealed class Driver(Controls controls)
{
    /// <summary>Metres a second round a right angle, and what he takes off in each second before that or before the end.</summary>
    const float CornerSpeed = 4.5f, Braking = 6;

    /// <summary>Who has not come a metre in so many seconds is stuck, and backs for a while.</summary>
    const float Patience = 1.5f, Backing = 1.4f;

    /// <summary>Metres: he pulls out so far for a vehicle that is so near.</summary>
    const float PullsOut = 3.2f, MindsWithin = 12;

    const float FullLock = 35;

    static readonly int vehicles = Layers.Mask("Vehicle");

    Vector3 anchor;
    float onTheSpot, backsUntil, passesUntil;
    int backings;

    static BaseWheeledVehicle Vehicle => (BaseWheeledVehicle)MovementControllerTarnwick.Singleton.curVeh;

    /// <summary>One frame of driving, at so many metres a second at most.</summary>
    public void Follow(Route route, float speed)
    {
        float reach = 4 + 0.4f * MathF.Abs(Vehicle.currentSpeed);
        float off = HeadingTo(route.Ahead(reach) + Swerve(route));
        if (IsStuck(off)) BackOut(off);
        else if (Vehicle is Car car) DriveCar(car, off, reach, Math.Min(speed, SafeSpeed(route, off)));
        else DriveTank(off, speed);
    }

    /// <summary>One frame of standing.</summary>
    public void Brake()
    {
        controls.Hold("Space");
        onTheSpot = 0;
    }

    /// <summary>A key is up or down, so he taps it to keep the wheels at the angle that leads to a point so far ahead.</summary>
    void DriveCar(Car car, float off, float reach, float speed)
    {
        const float TwoWheelbases = 7;
        float angle = MathF.Abs(off) > 90 ? off : MathF.Atan(TwoWheelbases * MathF.Sin(off * Maths.Radians) / reach) * Maths.Degrees;
        if (MathF.Abs(angle) > 1 && car.curSteerAngle * MathF.Sign(angle) < MathF.Abs(angle) || MathF.Abs(angle) > FullLock) Steer(angle);
        if (car.currentSpeed < speed) controls.Hold("W");
        else if (car.currentSpeed > speed + 3) controls.Hold("Space");
    }

    void DriveTank(float off, float speed)
    {
        if (MathF.Abs(off) > 4) Steer(off);
        if (MathF.Abs(off) < 25 && Vehicle.currentSpeed < speed) controls.Hold("W");
    }

    /// <summary>A car's nose swings towards the route. Every third time he goes straight back, in case that is what fails.</summary>
    void BackOut(float off)
    {
        controls.Hold("S");
        if (backings % 3 != 0) Steer(Vehicle is Car ? -off : off);
    }

    void Steer(float degrees) => controls.Hold(degrees > 0 ? "D" : "A");

    static float SafeSpeed(Route route, float off)
    {
        float speed = MathF.Abs(off) > 30 ? CornerSpeed : Before(route.Left, 2);
        for (float ahead = 3; ahead < 20 && ahead + 4 < route.Left; ahead += 4)
            if (Maths.Angle(route.Ahead(ahead + 4) - route.Ahead(ahead), Vehicle.Object.Forward.Flat()) > 35)
                return Math.Min(speed, Before(ahead - 3, CornerSpeed));
        return speed;

        static float Before(float metres, float there) => MathF.Sqrt(there * there + 2 * Braking * metres);
    }

    /// <summary>How far he keeps off the route: to the left of a vehicle that is on it, until he is past.</summary>
    Vector3 Swerve(Route route)
    {
        var height = Vector3.UnitY * (Vehicle.Object.Position.Y + 0.3f);
        Vector3 from = route.Ahead(4), way = route.Ahead(MindsWithin) - from;
        if (Physics.SphereCast(from + height, 0.8f, way, out var hit, way.Length(), vehicles) && !hit.Object.IsBelow(Vehicle.Object))
            passesUntil = Time.Now + 1;
        return Time.Now < passesUntil ? Vector3.Cross(way.Normalized(), Vector3.UnitY) * PullsOut : Vector3.Zero;
    }

    /// <summary>A tank that turns on the spot is not.</summary>
    bool IsStuck(float off)
    {
        if (Time.Now < backsUntil) return true;
        onTheSpot += Vehicle is Tank && MathF.Abs(off) > 25 ? Time.Delta / 4 : Time.Delta;
        if (Vector3.Distance(Vehicle.Object.Position, anchor) > 1) (anchor, onTheSpot) = (Vehicle.Object.Position, 0);
        if (onTheSpot < Patience) return false;
        backings++;
        (onTheSpot, backsUntil) = (0, Time.Now + Backing);
        return true;
    }

    static float HeadingTo(Vector3 point) => Vehicle.Object.InverseDirection((point - Vehicle.Object.Position).Flat()).Yaw();
}
