using System.Numerics;
using Jitter2;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>
/// A body on its wheels for one substep. Springs push it up; then the tyres take turns in holding it, each as far as its grip goes,
/// until they agree. They reckon with the gravity that is about to act, or a braked car would creep down every slope.
/// </summary>
struct Chassis
{
    const float SteepestGround = 0.4f;          // cosine between the suspension and what a wheel can still stand on
    const float Standing = 1;                   // m/s below which slip means nothing: a tyre simply holds
    const float Sticks = 0.15f;                 // of its load: an idle wheel that hardly rolls stays put on a gentle slope
    const float MostSlip = 4;                   // m/s that a rim gets ahead of the ground: more would drive on long after the motor
    const float MostLoad = 3;                   // times the standing one, as far as grip goes: a landing must not trip the car
    const float StopRebound = 10;               // m/s for each metre that the suspension is pressed beyond its end

    static readonly List<Solid> rolling = [];

    readonly Solid solid;
    readonly List<WheelCollider> wheels;
    readonly float seconds, share;              // share: the kilograms on each wheel
    readonly Vector3 up;
    Vector3 velocity, spin;

    /// <summary>Before a step: the wheels of all bodies that are awake feel for the ground.</summary>
    public static void FindGround()
    {
        rolling.Clear();
        foreach (var solid in Physics.Stirring)
        {
            if (solid.Body.Wheels is not { Count: > 0 } wheels) continue;
            rolling.Add(solid);
            foreach (var wheel in wheels) FindGround(solid, wheel);
        }
    }

    public static void BeforeSubstep(TimeStep _)
    {
        foreach (var solid in rolling)
            if (solid.Rigid.IsActive) new Chassis(solid).Roll();
    }

    static void FindGround(Solid solid, WheelCollider wheel)
    {
        ref var tyre = ref wheel.Tyre;
        var o = solid.Object;
        Vector3 top = wheel.Object.Position + wheel.Object.Direction(wheel.Center), up = o.Up;
        tyre.Mount = o.InverseDirection(top - o.Position) - solid.Center;
        tyre.Heading = Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, wheel.SteerAngle, 0));
        tyre.Grounded = Physics.RayToGround(top, -up, wheel.SuspensionDistance + wheel.WorldRadius, wheel.Ground, out var hit)
            && Vector3.Dot(hit.Normal, up) > SteepestGround;
        if (tyre.Grounded)
        {
            var ground = hit.Collider.solid.Rigid;
            (tyre.GroundPoint, tyre.GroundNormal) = (hit.Point, hit.Normal);
            tyre.GroundVelocity = ground.Velocity + JVector.Cross(ground.AngularVelocity, (JVector)hit.Point - ground.Position);
        }
        if (wheel.MotorTorque != 0 || tyre.Grounded && tyre.GroundVelocity != Vector3.Zero) solid.Body.Wake();
    }

    Chassis(Solid solid)
    {
        (this.solid, wheels) = (solid, solid.Body.Wheels);
        (seconds, share) = (Time.Step / Physics.Substeps, solid.Body.Mass / wheels.Count);
        (velocity, spin) = (solid.Rigid.Velocity, solid.Rigid.AngularVelocity);
        up = Vector3.Transform(Vector3.UnitY, solid.Rigid.Orientation);
    }

    void Roll()
    {
        // Every spring sees the same speeds, or the one that comes first would make the car pull to its side.
        Span<float> loads = stackalloc float[wheels.Count];
        for (int i = 0; i < wheels.Count; i++) loads[i] = LoadOn(wheels[i]);
        for (int i = 0; i < wheels.Count; i++)
            if (loads[i] > 0) Push(HoldAt(wheels[i], Foot(wheels[i]), wheels[i].Tyre.GroundNormal), loads[i] * seconds);

        var fall = solid.Body.Gravity ? Physics.Gravity * seconds : Vector3.Zero;
        velocity += fall;
        for (int i = 0; i < wheels.Count; i++) TakeHold(wheels[i], Math.Min(loads[i], MostLoad * StandingLoad));
        var (speed, below, above) = wheels[0].Substeps;
        for (int round = 0, rounds = Math.Max(1, (velocity.Length() < speed ? below : above) / Physics.Substeps); round < rounds; round++)
        {
            for (int i = 0; i < wheels.Count; i++)
            {
                int next = round % 2 == 0 ? i : wheels.Count - 1 - i;
                if (loads[next] > 0) Settle(wheels[next]);
            }
        }
        foreach (var wheel in wheels) Turn(wheel);
        // A car that somebody has made huge, weightless or whirling rolls on as it did.
        if (!SceneObject.IsMeasurable(velocity) || !SceneObject.IsMeasurable(spin)) return;

        // Written past the library's setters, which would keep a parked car awake.
        (solid.Rigid.Data.Velocity, solid.Rigid.Data.AngularVelocity) = (velocity - fall, spin);
    }

    readonly float StandingLoad => share * -Physics.Gravity.Y;

    /// <summary>The upper end of the suspension, seen from the center of mass.</summary>
    readonly Vector3 Top(WheelCollider wheel) => Vector3.Transform(wheel.Tyre.Mount, solid.Rigid.Orientation);

    readonly float HeightOfTop(WheelCollider wheel) =>
        Vector3.Dot((Vector3)solid.Rigid.Position + Top(wheel) - wheel.Tyre.GroundPoint, wheel.Tyre.GroundNormal)
        / Vector3.Dot(up, wheel.Tyre.GroundNormal);

    /// <summary>Where the tyre meets the ground, seen from the center of mass.</summary>
    readonly Vector3 Foot(WheelCollider wheel) => Top(wheel) - up * HeightOfTop(wheel);

    /// <summary>Newtons with which the suspension presses the tyre to the ground.</summary>
    readonly float LoadOn(WheelCollider wheel)
    {
        if (!wheel.Tyre.Grounded) return 0;
        float length = HeightOfTop(wheel) - wheel.WorldRadius;
        if (length > wheel.SuspensionDistance) return 0;
        float closing = -Vector3.Dot(velocity + Vector3.Cross(spin, Foot(wheel)) - wheel.Tyre.GroundVelocity, wheel.Tyre.GroundNormal);
        float stiffest = share / seconds / 2;           // a harder damper would overshoot within the substep
        float load = StandingLoad + wheel.Spring * (wheel.SuspensionDistance / 2 - length) + Math.Min(wheel.Damper, stiffest) * closing;
        if (length < 0) load += stiffest * Math.Max(0, closing + Math.Min(1, -length * StopRebound));
        return Math.Max(0, load);
    }

    readonly void TakeHold(WheelCollider wheel, float load)
    {
        ref var tyre = ref wheel.Tyre;
        float byTorque = seconds / (RimMass(wheel) * wheel.WorldRadius);
        tyre.DrivenSpeed = tyre.RimSpeed + wheel.MotorTorque * byTorque;
        float resisting = Math.Max(0, wheel.BrakeTorque) + wheel.DampingRate * MathF.Abs(tyre.RimSpeed) / wheel.WorldRadius;
        if (wheel.MotorTorque == 0 && MathF.Abs(tyre.RimSpeed) < Standing) resisting += Sticks * load * wheel.WorldRadius;
        tyre.Braking = resisting * byTorque;
        tyre.Lengthwise.Impulse = 0;
        if (load <= 0) return;

        var side = Vector3.Cross(tyre.GroundNormal, Vector3.Transform(tyre.Heading, solid.Rigid.Orientation)).Normalized();
        var ahead = Vector3.Cross(side, tyre.GroundNormal);
        var at = Foot(wheel) + up * wheel.ForcePointDistance;
        tyre.Lengthwise = HoldAt(wheel, at, ahead);
        tyre.Sideways = HoldAt(wheel, wheel.Tracked ? at - ahead * Vector3.Dot(at, ahead) : at, side);

        float travel = SpeedOf(tyre.Lengthwise);
        float slip = Braked(tyre.DrivenSpeed, tyre.Braking) - travel;
        tyre.Lengthwise.Limit = load * seconds * GripOf(wheel.LengthwiseGrip, slip, travel);
        tyre.Sideways.Limit = load * seconds * GripOf(wheel.SidewaysGrip, SpeedOf(tyre.Sideways), travel);
    }

    static float GripOf(Grip grip, float slip, float travel) =>
        MathF.Abs(travel) < Standing ? grip.Peak : grip.At(MathF.Abs(slip / travel));

    /// <summary>Gives the tyre the impulses at which it would not slip, as far as its grip goes.</summary>
    void Settle(WheelCollider wheel)
    {
        ref var tyre = ref wheel.Tyre;
        Change(ref tyre.Sideways, tyre.Sideways.Impulse - SpeedOf(tyre.Sideways) / tyre.Sideways.Yields);

        ref var hold = ref tyre.Lengthwise;
        float rimYields = 1 / RimMass(wheel);
        float toStand = hold.Impulse - SpeedOf(hold) / hold.Yields;
        float rimThen = Braked(tyre.DrivenSpeed - toStand * rimYields, tyre.Braking);       // 0 when the brake holds
        Change(ref hold, toStand + rimThen / (hold.Yields + rimYields));
    }

    readonly void Turn(WheelCollider wheel)
    {
        ref var tyre = ref wheel.Tyre;
        float most = velocity.Length() + MostSlip;
        tyre.RimSpeed = Math.Clamp(Braked(tyre.DrivenSpeed - tyre.Lengthwise.Impulse / RimMass(wheel), tyre.Braking), -most, most);
    }

    /// <summary>The mass that would resist a push at the rim as the turning wheel does.</summary>
    static float RimMass(WheelCollider wheel) => Math.Max(0.01f, wheel.Mass / 2);

    /// <summary>0 for what is no number.</summary>
    static float Braked(float speed, float by) => speed > by ? speed - by : speed < -by ? speed + by : 0;

    readonly Tyre.Hold HoldAt(WheelCollider wheel, Vector3 at, Vector3 direction)
    {
        var lever = Vector3.Cross(at, direction);
        Vector3 spins = JVector.Transform(lever, solid.Rigid.Data.InverseInertiaWorld);
        return new()
        {
            Direction = direction, Lever = lever, Spins = spins,
            Yields = 1 / solid.Body.Mass + Vector3.Dot(lever, spins),
            GroundSpeed = Vector3.Dot(wheel.Tyre.GroundVelocity, direction),
        };
    }

    readonly float SpeedOf(in Tyre.Hold hold) => Vector3.Dot(velocity, hold.Direction) + Vector3.Dot(spin, hold.Lever) - hold.GroundSpeed;

    void Change(ref Tyre.Hold hold, float impulse)
    {
        impulse = Math.Clamp(impulse, -hold.Limit, hold.Limit);
        Push(hold, impulse - hold.Impulse);
        hold.Impulse = impulse;
    }

    void Push(in Tyre.Hold hold, float impulse)
    {
        velocity += hold.Direction * (impulse / solid.Body.Mass);
        spin += hold.Spins * impulse;
    }
}
