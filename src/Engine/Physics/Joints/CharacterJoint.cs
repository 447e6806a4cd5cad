using System.Numerics;
using Jitter2.Dynamics.Constraints;

namespace Pellan.Engine;

/// <summary>
/// A joint of a ragdoll: the limb twists about one axis, and that axis swings within an oval cone. A knee or an elbow bends by its
/// twist, with both swings at 0. Angles are degrees and run as those of SceneObject.Turn; they may change in every frame.
/// </summary>
public sealed class CharacterJoint : Joint
{
    const float NarrowestCone = 2, WidestCone = 179;
    const float Stiffness = 0.25f;      // N m for each kilogram with which it resists any turning: limbs sag, they do not dangle

    Vector3 axis = Vector3.UnitX, swingAxis = Vector3.UnitY;
    float lowTwist = -20, highTwist = 20, swing1 = 40, swing2 = 40;
    TwistAngle twist;
    EllipticalConeLimit cone;

    /// <summary>What it twists about, in the object's axes.</summary>
    [Stored] public Vector3 Axis { get => axis; set => SetAnew(ref axis, value); }
    /// <summary>What the first swing turns about, in the object's axes. The second turns about the third axis.</summary>
    [Stored] public Vector3 SwingAxis { get => swingAxis; set => SetAnew(ref swingAxis, value); }
    [Stored] public float LowTwist { get => lowTwist; set => Set(ref lowTwist, value); }
    [Stored] public float HighTwist { get => highTwist; set => Set(ref highTwist, value); }
    /// <summary>To either side.</summary>
    [Stored] public float Swing1 { get => swing1; set => Set(ref swing1, value); }
    [Stored] public float Swing2 { get => swing2; set => Set(ref swing2, value); }
    /// <summary>The limb is never seen to leave its joint, however hard it is hit.</summary>
    [Stored] public bool Projection { get; set; }

    private protected override bool Projects => Projection;

    private protected override void Hold(Quaternion turn)
    {
        var frame = turn * Maths.LookRotation(axis == Vector3.Zero ? Vector3.UnitX : axis, swingAxis);
        var line = Vector3.Transform(Vector3.UnitZ, frame);
        var friction = Make<AngularServo>();
        friction.Initialize();
        (friction.Bias, friction.MaximumTorque) = (0, Stiffness * Get<Body>().Mass);
        twist = Make<TwistAngle>();
        twist.Initialize(line, line, AngularLimit.Full);
        cone = Make<EllipticalConeLimit>();
        cone.Initialize(line, Vector3.Transform(Vector3.UnitX, frame), Cone(swing1), Cone(swing2));
    }

    private protected override void Tune()
    {
        twist.Limit = Between(lowTwist, highTwist);
        cone.SetLimits(Cone(swing1), Cone(swing2));
    }

    static AngularLimit Cone(float degrees) => AngularLimit.FromDegree(0, Math.Clamp(degrees, NarrowestCone, WidestCone));
}
