using System.Numerics;

namespace Pellan.Game;

/// <summary>One limb of a ragdoll.</summary>
record struct RigidComponent(Body RigidBody, CharacterJoint Joint, Vector3 ConnectedAnchorDefault)
{
    const float Loose = 177;            // degrees

    bool isLoose;
    Vector3 looseAnchor;
    Vector4 limits;

    public static RigidComponent Of(Body body)
    {
        var joint = body.Get<CharacterJoint>();
        return new(body, joint, joint ? joint.ConnectedAnchor : Vector3.Zero);
    }

    /// <summary>Its own, or that of the child which exists to turn it against the bone.</summary>
    public readonly Collider findCollider()
    {
        var own = RigidBody.Get<Collider>();
        var rotator = own ? null : RigidBody.Object.Child(RigidBody.Name + "_ColliderRotator");
        return rotator ? rotator.Get<Collider>() : own;
    }

    /// <summary>Clips bend limbs further than joints allow: a joint starts loose and tightens, or the body would jump.</summary>
    public void loosenJoint()
    {
        if (!Joint || !Joint.AutoAnchor || !Joint.Connected) return;
        limits = new(Joint.HighTwist, Joint.LowTwist, Joint.Swing1, Joint.Swing2);
        looseAnchor = Joint.Connected.Object.InverseVector(Joint.Object.Position - Joint.Connected.Object.Position);
        (isLoose, Joint.AutoAnchor) = (true, false);
        tightenJoint(0);
    }

    /// <summary>At a share of 1 it is as it was authored.</summary>
    public void tightenJoint(float share)
    {
        if (!isLoose || !Joint) return;
        isLoose = share < 1;
        Joint.ConnectedAnchor = Maths.Lerp(looseAnchor, ConnectedAnchorDefault, share);
        Joint.AutoAnchor = !isLoose;
        var now = isLoose ? Vector4.Lerp(new(Loose, -Loose, Loose, Loose), limits, share) : limits;
        (Joint.HighTwist, Joint.LowTwist, Joint.Swing1, Joint.Swing2) = (now.X, now.Y, now.Z, now.W);
    }
}
