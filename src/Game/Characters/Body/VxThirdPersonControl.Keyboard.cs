/*
 * Lets a person drive the figure with keys and mouse when humanType is Player. readKeys runs each
 * frame and holds presses in shared flags until OnPhysicsStep spends them, so a press between two
 * physics steps is not lost. startKeyboard has to come first: without _camTransform the physics
 * step returns at once.
 */
using System.Numerics;

namespace Pellan.Game;

// For trying out a template: W, A, S, D walk, Space jumps, C crouches, K kills, the right button aims; the left one fires and
// shoots at the figure itself.
public partial class VxThirdPersonControl
{
    const float ClickImpact = 0.4f;

    static readonly int reloadState = Animator.Hash("TorsoRifleReloadAim");

    IVxThirdPerson _character;
    IVxDamageable _health;
    SceneObject _camTransform;
    bool _jumpPressed, _fire, _crouch, bAiming;

    public override void OnPhysicsStep()
    {
        if (humanType != VxHumanType.Player || !_camTransform) return;
        var move = _camTransform.Forward.Flat().Normalized() * axis("S", "W") + _camTransform.Right * axis("A", "D");
        // W and D together give a length of about 1.41, which is cut to 1 so that diagonals are no
        // faster.
        if (move.Length() > 1) move = move.Normalized();
        // Has to come before _jumpPressed is cleared, because Space also revives a dead figure
        // with a health of 1.
        ProcessDamage();
        if (Exists(_character)) _character.Move(move, _crouch, _jumpPressed);
        _jumpPressed = false;
        if (_ragdoll) _ragdoll.AddExtraMove(move * 100 * Time.Delta);
        if (Input.Down("MouseRight")) bAiming = !bAiming;
        if (bDoingReload && AnimatorIsFinished(reloadState, 1))
        {
            onReloadAnimDone();
            Log.Info("TorsoRifleReloadAim FINISHED!");
            bDoingReload = false;
        }
        setTorsoAnim(bAiming ? TorsoAnim.TorsoRifleAim : TorsoAnim.TorsoNone);

        static float axis(string less, string more) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);
    }

    public void ProcessDamage()
    {
        if (!Exists(_health)) return;
        if (_fire && Camera.Main) _health.Shot(Camera.Main.ScreenRay(Input.Pointer), ClickImpact, Physics.Unlimited);
        _fire = false;
        if (_jumpPressed && _health.IsDead()) _health.Health = 1;
    }

    void startKeyboard()
    {
        (_character, _health) = (Get<IVxThirdPerson>(), Get<IVxDamageable>());
        if (Camera.Main) _camTransform = Camera.Main.Object;
        else Log.Error("Error: no main camera found.");
    }

    void readKeys()
    {
        _jumpPressed |= Input.Down("Space");
        _fire |= Input.Down("MouseLeft");
        _crouch = Input.Held("C");
        // The ragdoll is switched on directly only for a figure that has no health to set to 0.
        if (Input.Down("K") && Exists(_health)) _health.Health = 0;
        else if (Input.Down("K") && _ragdoll) _ragdoll.IsRagdolled = true;
        if (Input.Held("MouseLeft") && curWeapon) curWeapon.onFireHeld_thirdPerson();
    }
}
