using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Places the camera that sees the player's hands: at his eyes, swaying against his steps and hanging back when he turns,
/// or behind the sights, where shots push it.
/// </summary>
[Needs<ViewBobbing>]
public class HandsCamera : Component
{
    const float AimTime = 0.2f, ReturnTime = 0.12f;                             // seconds, as the clips take
    const float SwayWhileAiming = 0.25f;
    const float LagOfTurn = 0.12f, LagMost = 3, LagReturn = 9;                  // degrees
    const float RecoilBack = 0.035f, RecoilMost = 0.06f, RecoilReturn = 12;     // of the aimed weapon, in metres
    const float RecoilUp = 0.15f;                                               // share of it

    static readonly Vector3 hip_ang = new(-5.5f, 0, 0), hip_ofs = new(0, -0.033f, 0.005f);
    static readonly Vector3 aim_ang = new(348.5f, 359.1f, 1.412998f), aim_ofs = new(0, -0.013f, 0.005f);

    // How it turns and moves for aiming with weapons that need a way of their own.
    public Vector3 mp40_ang = new(353.4541f, 359.3705f, 0.07892963f);
    public Vector3 mp40_ofs = new(-0.004f, -0.004f, 0);
    public Vector3 m1_ang = new(-5.5f, 10.5f, 25);
    public Vector3 m1_ofs = new(0.007f, -0.02f, 0);
    public Vector3 thompson_ang = new(-15, 2, -4);
    public Vector3 thompson_ofs = new(0, 0.1f, 0.15f);
    public Vector3 UMP45_ang = new(-12, 0, 0);
    public Vector3 UMP45_ofs = new(0.0008f, 0.044f, 0.05f);
    public Vector3 mp5_ang = new(-13, 3, 0);
    public Vector3 mp5_ofs = new(0.0015f, 0.02f, 0.03f);
    public Vector3 le6920_ang = new(-12, 1, 0);
    public Vector3 le6920_ofs = new(0.001f, 0.016f, 0.03f);
    public Vector3 ak74u_ang = new(-13, 1, 1);
    public Vector3 ak74u_ofs = new(-0.001f, 0.023f, -0.1f);
    public Vector3 g36_ang = new(-2, 0, 4);
    public Vector3 g36_ofs = new(-0.005f, -0.058f, -0.05f);
    public Vector3 scarh_ang = new(-13, 0, 2);
    public Vector3 scarh_ofs = new(-0.0015f, 0.002f, 0.009f);

    ViewBobbing vb;
    float aimPart;                      // 0 at the hip, 1 at the eye
    float recoil;                       // metres
    Vector2 lastView, lag;              // pitch and yaw

    public bool isBehindSights => aimPart == 1;

    public override void OnCreate() => vb = Get<ViewBobbing>();

    /// <summary>A shot with the weapon at the eye.</summary>
    public void pushBack() => recoil = Math.Min(RecoilMost, recoil + RecoilBack);

    /// <summary>In each frame, when everything has moved.</summary>
    public void place(SceneObject camera, MovementControllerTarnwick player, bool isAiming, ItemType weapon)
    {
        vb.bOnGround = player.isOnGround() || player.isRidingAnimal();
        vb.bAim = isAiming;
        vb.bFly = player.isFlying();
        vb.CG_CalcViewModelMovement(player.getFakeVelocity(), camera.EulerAngles.X);
        aimPart = Maths.MoveTowards(aimPart, isAiming ? 1 : 0, Time.Delta / (isAiming ? AimTime : ReturnTime));
        var (ofs, ang) = aimPose(weapon);
        var turn = new Vector3(Maths.DeltaAngle(hip_ang.X, ang.X), Maths.DeltaAngle(hip_ang.Y, ang.Y), Maths.DeltaAngle(hip_ang.Z, ang.Z));

        // The hands hang back a little when he turns.
        lag = lag * Math.Max(0, 1 - LagReturn * Time.Delta) + (player.rotation - lastView) * LagOfTurn;
        lag = Vector2.Clamp(lag, new(-LagMost), new(LagMost));
        lastView = player.rotation;
        camera.LocalEulerAngles = hip_ang + aimPart * turn + new Vector3(lag, 0) * (1 - aimPart);
        // Shots push the aimed weapon back along the line of sight, which soon finds its target again.
        recoil *= Math.Max(0, 1 - RecoilReturn * Time.Delta);
        var back = Vector3.Transform(new(0, -recoil * RecoilUp, recoil), camera.LocalRotation);
        camera.LocalPosition = -vb.vMovement * (isAiming ? SwayWhileAiming : 1) - Vector3.Lerp(hip_ofs, ofs, aimPart) + back;
    }

    (Vector3 ofs, Vector3 ang) aimPose(ItemType weapon) => weapon switch
    {
        ItemType.WP_MP40 => (mp40_ofs, mp40_ang),
        ItemType.WP_M1 or ItemType.WP_M1_Sniper => (m1_ofs, m1_ang),
        ItemType.WP_Thompson => (thompson_ofs, thompson_ang),
        ItemType.WP_UMP45 => (UMP45_ofs, UMP45_ang),
        ItemType.WP_MP5 => (mp5_ofs, mp5_ang),
        ItemType.WP_LE6920 => (le6920_ofs, le6920_ang),
        ItemType.WP_AK74u => (ak74u_ofs, ak74u_ang),
        ItemType.WP_G36 => (g36_ofs, g36_ang),
        ItemType.WP_ScarH => (scarh_ofs, scarh_ang),
        _ => (aim_ofs, aim_ang),
    };
}
