using System.Numerics;

namespace Pellan.Game;

/// <summary>One limb of a ragdoll.</summary>
readonly record struct RigidComponent(Body RigidBody, CharacterJoint Joint, Vector3 ConnectedAnchorDefault)
{
    const float FixSeconds = 0.3f;
    const float Loose = 177;            // degrees

    public static RigidComponent Of(Body body)
    {
        var joint = body.Get<CharacterJoint>();
        return new(body, joint, joint ? joint.ConnectedAnchor : Vector3.Zero);
    }

    /// <summary>Its own, or that of the child which exists to turn it against the bone.</summary>
    public Collider findCollider()
    {
        var own = RigidBody.Get<Collider>();
        var rotator = own ? null : RigidBody.Object.Child(RigidBody.Name + "_ColliderRotator");
        return rotator ? rotator.Get<Collider>() : own;
    }

    /// <summary>Clips bend limbs further than joints allow: a joint starts loose and tightens, or the body would jump.</summary>
    public IEnumerator<Wait> fixJoint()
    {
        if (!Joint || !Joint.AutoAnchor || !Joint.Connected) yield break;
        var limits = new Vector4(Joint.HighTwist, Joint.LowTwist, Joint.Swing1, Joint.Swing2);
        var start = Joint.Connected.Object.InverseVector(Joint.Object.Position - Joint.Connected.Object.Position);
        Joint.AutoAnchor = false;
        for (float t = 0; t < 1; t += Time.Delta / FixSeconds)
        {
            Joint.ConnectedAnchor = Vector3.Lerp(start, ConnectedAnchorDefault, t);
            setLimits(Vector4.Lerp(new(Loose, -Loose, Loose, Loose), limits, t));
            yield return Wait.NextFrame;
            if (!Joint) yield break;
        }
        Joint.ConnectedAnchor = ConnectedAnchorDefault;
        yield return Wait.PhysicsStep;
        if (!Joint) yield break;
        Joint.AutoAnchor = true;
        setLimits(limits);
    }

    void setLimits(Vector4 x) => (Joint.HighTwist, Joint.LowTwist, Joint.Swing1, Joint.Swing2) = (x.X, x.Y, x.Z, x.W);
}
