/*
 * Ties the base class to a CharacterController, which reports velocity and ground contact to it
 * and takes the capsule height and the displacement from it.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A mover that slides a character controller through the world.</summary>
public class VxThirdPersonChCtrler : VxThirdPersonBase
{
    const float AboveGround = 0.03f;

    CharacterController _characterController;

    protected override Vector3 PlayerVelocity => _characterController ? _characterController.Velocity : Vector3.Zero;

    public override void OnCreate()
    {
        base.OnCreate();
        _characterController = Get<CharacterController>();
        warnAbout<CapsuleCollider>();
        warnAbout<Body>();
    }

    public override void CharacterEnable(bool enable)
    {
        base.CharacterEnable(enable);
        if (_characterController) _characterController.Enabled = enable;
    }

    protected override bool PlayerTouchGound() => _characterController && _characterController.Grounded;

    protected override void ApplyCapsuleHeight()
    {
        if (!_characterController) return;
        float height = _characterController.Height = _animator.GetFloat(_animatorCapsuleY);
        // Keeps the bottom of the capsule 0.03 above the object's origin whatever the height: 1.8
        // puts the centre at 0.93, and 1 puts it at 0.53.
        _characterController.Center = _characterController.Center with { Y = height * 0.5f + AboveGround };
    }

    protected override void UpdatePlayerPosition(Vector3 deltaPos)
    {
        if (!nma && _characterController && _characterController.Enabled)
        {
            _characterController.Move(deltaPos);
            // Still in the air after the move, he keeps his velocity, so that gravity adds up from
            // call to call. Landing clears it, as does a controller that is off.
            if (!_characterController.Grounded) return;
        }
        _airVelocity = Vector3.Zero;
    }
}
