using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What is seen and heard of a person's work with his gun: each shot pushes him back, and in a reload the magazine goes with his left
/// hand. It changes nothing about where he hits.
/// </summary>
[Needs<Animator>, Needs<VxThirdPersonControl>]
public class GunHandling : Component
{
    const float RecoilMetres = 0.03f, RecoilSeconds = 0.12f;

    static readonly int reloading = Animator.Hash("TorsoRifleReloadAim");

    Animator animator;
    VxThirdPersonControl control;
    int rounds;
    float recoil;

    // While the magazine is out: where it belongs in the gun, and how it lies in the hand.
    SceneObject magazine;
    (Vector3 position, Quaternion rotation) inGun, inHand;

    public override void OnCreate() => (animator, control) = (Get<Animator>(), Get<VxThirdPersonControl>());

    public override void OnLateFrame()
    {
        if (animator.Enabled) giveWay();
        if (magazine) carryMagazine();
    }

    [Operation]
    public void takeMagazine()
    {
        var hand = animator.Bone(HumanBone.LeftHand);
        if (!control.curWeapon || !hand || magazine) return;
        control.curWeapon.playSoundReloadDetachClip();
        magazine = control.curWeapon.Object.FindDeepChild("Clip");
        if (!magazine) return;
        inGun = (magazine.LocalPosition, magazine.LocalRotation);
        inHand = (hand.InversePoint(magazine.Position), Quaternion.Conjugate(hand.Rotation) * magazine.Rotation);
    }

    [Operation]
    public void seatMagazine()
    {
        if (control.curWeapon) control.curWeapon.playSoundReloadAttachClip();
        putBack();
    }

    /// <summary>Straight back along the barrel, which so stays on its target.</summary>
    void giveWay()
    {
        int left = control.curWeapon ? control.curWeapon.curClipSize : 0;
        recoil = left == rounds - 1 ? 1 : recoil - Time.Delta / RecoilSeconds;
        rounds = left;
        if (recoil > 0 && control.curWeapon && animator.Bone(HumanBone.Chest) is var chest && chest)
            chest.Position -= control.curWeapon.Object.Forward * (RecoilMetres * recoil * recoil);
    }

    void carryMagazine()
    {
        var hand = animator.Bone(HumanBone.LeftHand);
        if (!hand || !animator.Enabled || !animator.Current(1).Is(reloading)) putBack();
        else magazine.SetPose(hand.Point(inHand.position), hand.Rotation * inHand.rotation);
    }

    void putBack()
    {
        if (magazine) (magazine.LocalPosition, magazine.LocalRotation) = inGun;
        magazine = null;
    }
}
