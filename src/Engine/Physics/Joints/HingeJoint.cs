using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>Lets a body swing about one axis through its anchor: a door, a hood. Angles run as those of SceneObject.Turn.</summary>
public sealed class HingeJoint : Joint
{
    const float Arrived = 0.2f * Maths.Radians;         // so near its target a spring may fall asleep
    const float Stuck = 0.001f;                         // and so slow, in radians a second, anywhere

    Vector3 axis = Vector3.UnitX;
    bool useLimits, useSpring;
    float min, max, spring, damper, target;
    HingeAngle hinge;
    TwistServo servo;

    /// <summary>In the object's axes.</summary>
    [Stored] public Vector3 Axis { get => axis; set => SetAnew(ref axis, value); }
    [Stored] public bool UseLimits { get => useLimits; set => Set(ref useLimits, value); }
    /// <summary>Degrees. Limits in the wrong order are swapped.</summary>
    [Stored] public float Min { get => min; set => Set(ref min, value); }
    [Stored] public float Max { get => max; set => Set(ref max, value); }
    [Stored] public bool UseSpring { get => useSpring; set => Set(ref useSpring, value); }
    /// <summary>N m for each radian away from the target.</summary>
    [Stored] public float Spring { get => spring; set => Set(ref spring, value); }
    /// <summary>N m for each radian a second.</summary>
    [Stored] public float Damper { get => damper; set => Set(ref damper, value); }
    /// <summary>The angle that the spring pulls to, in degrees.</summary>
    [Stored] public float Target { get => target; set => Set(ref target, value); }

    /// <summary>How far it stands open, -180 to 180 degrees.</summary>
    public float Angle
    {
        get
        {
            var turned = Turned;
            float sine = Vector3.Dot(new(turned.X, turned.Y, turned.Z), Line);
            return Maths.DeltaAngle(0, 2 * MathF.Atan2(sine, turned.W) * Maths.Degrees);
        }
    }

    Vector3 Line => axis == Vector3.Zero ? Vector3.UnitX : axis.Normalized();

    private protected override void Hold(Quaternion turn)
    {
        var line = Vector3.Transform(Line, turn);
        hinge = Make<HingeAngle>();
        hinge.Initialize(line, AngularLimit.Full);
        hinge.Softness = hinge.LimitSoftness = 0;
        servo = Make<TwistServo>();
        servo.Initialize(line, JAngle.FromDegree(0));
        servo.MaximumTorque = float.PositiveInfinity;
    }

    private protected override void Tune()
    {
        hinge.Limit = useLimits ? Between(min, max) : AngularLimit.Full;
        // Spring and damper as a soft constraint, which stays calm at any stiffness.
        float stiffness = Math.Max(0, spring), resistance = Math.Max(0, damper) + stiffness * Time.Step / Physics.Substeps;
        servo.IsEnabled = useSpring && resistance > 0;
        if (!servo.IsEnabled) return;
        servo.TargetAngle = JAngle.FromDegree(Math.Clamp(target, -179.9f, 179.9f));
        servo.Softness = 1 / resistance;
        servo.Bias = Time.Step * stiffness / resistance;
    }

    // A door that closes slowly would fall asleep ajar.
    private protected override bool WantsSteps => true;

    private protected override void Stepped(RigidBody rigid)
    {
        if (!servo.IsEnabled || MathF.Abs((float)servo.Angle - (float)servo.TargetAngle) < Arrived) return;
        if (rigid.AngularVelocity.Length() > Stuck) rigid.SetActivationState(true);
    }
}
