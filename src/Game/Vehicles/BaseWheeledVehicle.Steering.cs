using System.Numerics;

namespace Pellan.Game;

// What computer drivers steer with.
public abstract partial class BaseWheeledVehicle
{
    const float FullLockAt = 30;                                    // degrees off the heading
    const float LookAhead = 4.5f, LookAheadSide = 0.7f;             // metres
    const float BrakeWithin = 0.7f, CoastWithin = 0.98f;            // shares of the look ahead
    const float FakeLookEvery = 0.25f, FakeTurn = 0.7f;             // seconds, radians a second

    /// <summary>From a lane down to the origin of a car that stands on the road.</summary>
    public static readonly Vector3 belowLane = new(0, -0.4f, 0);

    public static readonly string[] mask_vehicleAvoidanceString = ["Default", "Vehicle", "Player"];
    public static readonly int mask_vehicleAvoidance = Layers.Mask(mask_vehicleAvoidanceString);

    /// <summary>Far from the player it glides along without wheels.</summary>
    [NotStored] public bool bFakePhysics;

    float fakeMoveTowards_accum_lookAheadDelay;

    public void fullBrake() => (forwardMove, bBrakePressed) = (0, true);

    /// <summary>Eases off near the limit and in bends; a negative limit drives backwards. True when the road is blocked.</summary>
    public bool steerTowards(Vector3 nextPos, float maxSpeed, float steerMult)
    {
        sideMove = Math.Clamp(getHeadingTo(nextPos), -FullLockAt, FullLockAt) / FullLockAt * steerMult;
        float way = maxSpeed < 0 ? -1 : 1;
        forwardMove = way * currentSpeed < way * maxSpeed
            ? way * (1 - 0.9f * MathF.Abs(sideMove)) * Math.Clamp(2 * (maxSpeed - currentSpeed) / maxSpeed, 0, 1)
            : 0;
        return updateLookAhead();
    }

    /// <summary>Coasts towards what is in the way, and brakes when that is close. True when there is something.</summary>
    public bool updateLookAhead()
    {
        float length = LookAhead - MathF.Abs(sideMove);
        float free = Math.Min(checkLookAhead(LookAheadSide, length), checkLookAhead(-LookAheadSide, length));
        free = Math.Min(free, checkLookAhead(0, length));
        bBrakePressed = free < BrakeWithin * length;
        if (free >= CoastWithin * length) return false;
        forwardMove = 0;
        return true;
    }

    /// <summary>Metres of free road in the direction of travel, so far to the right of the middle.</summary>
    public float checkLookAhead(float right, float rayd)
    {
        var ahead = Object.Forward * (forwardMove < -0.01f ? -1 : 1);
        var from = Object.Position + ahead + Object.Right * right;
        return Physics.SphereCast(from, 0.1f, ahead, out var hit, rayd, mask_vehicleAvoidance) ? hit.Distance : rayd;
    }

    public void fakeMoveTowards(Vector3 np, float maxSpeed)
    {
        var way = (np + belowLane - Object.Position).Normalized();
        fakeMoveTowards_accum_lookAheadDelay += Time.Delta;
        if (fakeMoveTowards_accum_lookAheadDelay > FakeLookEvery)
        {
            fakeMoveTowards_accum_lookAheadDelay = 0;
            updateLookAhead();
        }
        if (way != Vector3.Zero) Object.Rotation = Maths.LookRotation(Maths.TurnTowards(Object.Forward, way, FakeTurn * Time.Delta));
        if (!bBrakePressed) Object.Position += Object.Forward * (maxSpeed * Time.Delta);
    }

    public virtual void setFakePhysics(bool bOn)
    {
        if (bOn == bFakePhysics) return;
        bFakePhysics = Get<Body>().Kinematic = bOn;
        foreach (var wheel in whls) wheel.wc.Enabled = !bOn;
    }

    /// <summary>Degrees to the right of straight ahead, -180 to 180.</summary>
    protected float getHeadingTo(Vector3 point) => Object.InversePoint(point).Yaw();
}
