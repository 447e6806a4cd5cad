/*
 * Moves a character through the velocity of its physics body and learns of the ground from
 * contacts. Contact callbacks raise _groundChecker; PlayerTouchGound reads and clears it, so
 * ground has to be touched again before the next query. A jump in UpdatePlayerPosition starts the
 * time in which that answer stays false.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A mover that gives a free body with a capsule its velocity.</summary>
[Needs<Body>, Needs<CapsuleCollider>]
public class VxThirdPersonRigid : VxThirdPersonBase
{
    const float TakeOff = 0.5f;         // seconds after a jump in which no ground counts

    CapsuleCollider _capsuleCollider;
    Body _rigidbody;
    bool _groundChecker;
    /// <summary>
    /// Starts one TakeOff back, so that ground counts as soon as Time.Now is above 0.
    /// </summary>
    float _jumpStartedTime = -TakeOff;

    protected override Vector3 PlayerVelocity => _rigidbody.Velocity;

    public override void OnCreate()
    {
        base.OnCreate();
        (_capsuleCollider, _rigidbody) = (Get<CapsuleCollider>(), Get<Body>());
        warnAbout<CharacterController>();
    }

    public override void OnContactBegin(Contact contact) => lookForGround(contact);
    public override void OnContactStay(Contact contact) => lookForGround(contact);

    public override void CharacterEnable(bool enable)
    {
        base.CharacterEnable(enable);
        (_capsuleCollider.Enabled, _rigidbody.Kinematic) = (enable, !enable);
    }

    protected override bool PlayerTouchGound()
    {
        bool touches = _groundChecker && _jumpStartedTime + TakeOff < Time.Now;
        _groundChecker = false;
        return touches;
    }

    protected override void ApplyCapsuleHeight()
    {
        float height = _capsuleCollider.Height = _animator.GetFloat(_animatorCapsuleY);
        // Keeps the capsule's bottom at the origin: a height of 1.2 puts the centre at 0.6.
        _capsuleCollider.Center = _capsuleCollider.Center with { Y = height * 0.5f };
    }

    protected override void UpdatePlayerPosition(Vector3 deltaPos)
    {
        _airVelocity = deltaPos / Time.Delta;
        // Only a jump sets the vertical speed; otherwise the body keeps its own, so falling goes
        // on.
        if (_jumpPressed) _jumpStartedTime = Time.Now;
        else _airVelocity.Y = _rigidbody.Velocity.Y;
        _rigidbody.Velocity = _airVelocity;
    }

    /// <summary>Ground is what touches the lower cap of the capsule.</summary>
    void lookForGround(Contact contact)
    {
        if (contact.Object.IsBelow(Object)) return;
        // With height 1.8, centre 0.9 and radius 0.3, points less than 0.24 above the origin
        // count.
        float below = Object.Position.Y + _capsuleCollider.Center.Y - _capsuleCollider.Height * 0.5f + _capsuleCollider.Radius * 0.8f;
        foreach (var point in contact.Points) _groundChecker |= point.Position.Y < below;
    }
}
