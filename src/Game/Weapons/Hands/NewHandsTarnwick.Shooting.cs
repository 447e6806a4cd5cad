using System.Numerics;

namespace Pellan.Game;

// Firing, aiming, and where the hands' camera stands.
public partial class NewHandsTarnwick
{
    const float UsualFieldOfView = 60, FieldOfViewSpeed = 180, ZoomSpeed = 15;      // degrees, a second
    const float AimTime = 0.2f;                                                     // seconds, as the clips take
    const float KickOfHip = 0.25f, KickOfAim = 0.2f;
    const float ShotStart = 0.5f;                                                   // metres ahead of the eye
    const float LagOfTurn = 0.12f, LagMost = 3, LagReturn = 9;                      // degrees
    const float RecoilBack = 0.035f, RecoilMost = 0.06f, RecoilReturn = 12;         // of the aimed weapon, in metres
    const float RecoilUp = 0.15f;                                                   // share of it

    static readonly Vector3 hip_ang = new(-5.5f, 0, 0), hip_ofs = new(0, -0.033f, 0.005f);
    static readonly Vector3 aim_ang = new(348.5f, 359.1f, 1.412998f), aim_ofs = new(0, -0.013f, 0.005f);

    // How the hands' camera turns and moves for aiming with weapons that need a way of their own.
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

    /// <summary>Field of view while aiming. It stays when the weapon changes, as far as the new one allows.</summary>
    [NotStored] public float curZoom;
    [NotStored] public Vector3 curOfs, curAng;

    int priSwitch;
    float aimPart, recoil;              // 0 at the hip, 1 at the eye
    Vector2 lastView, lag;              // pitch and yaw

    public ScopeMode getScopeMode() => wpn ? wpn.getScopeMode() : ScopeMode.IronSight;
    public bool isUsingScope() => isAiming && getScopeMode() == ScopeMode.SniperScopeBasic;

    public void toggleAim()
    {
        if (!isAlive() && !isAiming) return;
        isAiming = !isAiming;
        wpState = isAiming ? WeaponState.Aim : WeaponState.Idle;
        setSubAnim(isAiming ? "_Aim" : "_Idle");
        if (!isAiming) disableScopeIfNeeded();
    }

    public void scrollZoom(float delta)
    {
        if (!wpn || !isAiming) return;
        curZoom += delta;
        clampCurZoom();
    }

    public void clampCurZoom() => curZoom = Math.Min(Math.Max(curZoom, wpn.zoomMin), wpn.zoomMax);

    public void requestFire(bool bHeld)
    {
        if (wpn && !(wpn.bSemiAuto && bHeld) && wpn.canFireAgain() && !wpn.hasEmptyClip() && wpState <= WeaponState.Aim) doFire();
    }

    public void doFire()
    {
        if (!wpn) return;
        if (pmove) pmove.timeSinceLastAttack = 0;
        if (wpn.itemType == ItemType.WP_MedKit) tryToUseMedkit();
        else if (isCurrentWeaponPlantableBomb()) plantCurrentWeaponBomb();
        else if (wpn.animGroup == WPAnimGroup.Grenade) startCharging(ownGrenade: false);
        else
        {
            if (!isAiming) playFire();
            if (wpn.isGun()) shoot();
        }
    }

    public void showGUISniperScope()
    {
        DynamicCrosshairController.setCrosshairLinesVisible(false);
        handsMesh.SetActive(false);
        cam.Enabled = false;
        if (UIScopesCanvas.Singleton) UIScopesCanvas.Singleton.showScope(0);
    }

    public void disableScopeIfNeeded()
    {
        if (!wpn) return;
        DynamicCrosshairController.setCrosshairLinesVisible(true);
        handsMesh.SetActive(isAlive());
        cam.Enabled = true;
        if (getScopeMode() == ScopeMode.SniperScopeBasic && UIScopesCanvas.Singleton) UIScopesCanvas.Singleton.hideScope();
    }

    public override void refreshWeaponGUI()
    {
        UICanvasMobile.showScopeZoomButtonsSafe(getScopeMode() == ScopeMode.SniperScopeBasic);
        if (!wpn)
        {
            UIWeaponState.setWeaponNameSafe("");
            UIWeaponState.setWeaponStateTextCustomSafe("");
            return;
        }
        int total = pmove ? pmove.getTotalAmmo(wpn.ammoType) : 0;
        string name = ItemDef.getNameSafe(wpn.itemType);
        UIWeaponState.setWeaponNameSafe(pmove ? $"{pmove.getCurWeaponIndex() + 1}/{pmove.activeWeapons.Count}  {name}" : name);
        if (wpn.itemType == wpn.ammoType) UIWeaponState.setWeaponStateTextCustomSafe(total.ToString());
        else if (wpn.animGroup == WPAnimGroup.Axe) UIWeaponState.setWeaponStateTextCustomSafe("oo");
        else UIWeaponState.setWeaponStateSafe(wpn.curClipSize, wpn.totalClipSize, total);
    }

    public static void refreshWeaponGUISafe() { if (Singleton) Singleton.refreshWeaponGUI(); }

    void updateZoom()
    {
        float wanted = UsualFieldOfView;
        if (wpn && isAiming)
        {
            int way = PlayerInputListener.bZoomMinusHeld ? 1 : PlayerInputListener.bZoomPlusHeld ? -1 : 0;
            scrollZoom(way * ZoomSpeed * Time.Delta);
            wanted = curZoom;
        }
        if (camMain) camMain.FieldOfView = Maths.MoveTowards(camMain.FieldOfView, wanted, FieldOfViewSpeed * Time.Delta);
    }

    void updateAimRequest()
    {
        if (PlayerInputListener.bAim == isAiming) return;
        if (PlayerInputListener.bAim && (wpState == WeaponState.Reloading || isThrowing())) PlayerInputListener.bAim = false;
        else toggleAim();
    }

    void updateFireRequest()
    {
        if (!isAlive()) return;
        if (PlayerInputListener.bFireOnceFlag)
        {
            if (wpn && wpn.hasEmptyClip())
            {
                PlayerInputListener.bReloadOnceFlag = true;
                if (wpState <= WeaponState.Aim) wpn.playSoundEmptyClip();
            }
            requestFire(false);
            PlayerInputListener.bFireOnceFlag = false;
        }
        else if (PlayerInputListener.bFireHeld) requestFire(true);
    }

    /// <summary>Weapons with two kinds of blows take turns.</summary>
    void playFire()
    {
        if (!hasSubAnim("_Secondary")) setSubAnim("_Primary");
        else
        {
            bool first = ++priSwitch % 2 == 1;
            setSubAnim(first ? "_Primary" : "_Secondary");
            Run(axeAttackCoro(first ? 0 : 1));
        }
        wpState = wpn.isMelee() ? WeaponState.MeleePrimary : WeaponState.Firing;
    }

    void shoot()
    {
        var ray = camMain.ViewRay(halves);
        // What stands right before the eyes must not be skipped.
        if (!Physics.Ray(ray, out _, ShotStart, Weapon.laserHitMaskNoPlayer)) ray = new(ray.At(ShotStart), ray.Direction);
        wpn.doShotAlongRay(ray, seenMuzzle());
        refreshWeaponGUI();
        NoiseLevelControl.onPlayerWeaponShotSafe();
        if (isAiming) recoil = Math.Min(RecoilMost, recoil + RecoilBack);
        pmove.doViewKick(wpn.viewKickPitch * KickOfHip * (isAiming ? KickOfAim : 1), 0);
    }

    /// <summary>Hands and world have a camera each: this is the place in the world that the muzzle covers in the picture.</summary>
    Vector3? seenMuzzle()
    {
        if (!wpn.tagBarrel) return null;
        var muzzle = wpn.tagBarrel.Position;
        var seen = cam.ToView(muzzle);
        return camMain.ViewRay(new(seen.X, seen.Y)).At(Vector3.Distance(muzzle, cam.Object.Position));
    }

    /// <summary>The hands' camera stands at the eyes, sways against the steps and looks along the sights while aiming.</summary>
    void placeCamera()
    {
        vb.bOnGround = pmove.isOnGround() || pmove.isRidingAnimal();
        vb.bAim = isAiming;
        vb.bFly = PlayerInputListener.bFlyingActive;
        vb.CG_CalcViewModelMovement(pmove.getFakeVelocity(), cam.Object.EulerAngles.X);
        aimPart = Maths.MoveTowards(aimPart, isAiming ? 1 : 0, Time.Delta / (isAiming ? AimTime : Blend));
        var (ofs, ang) = aimPose();
        curOfs = Vector3.Lerp(hip_ofs, ofs, aimPart);
        var turn = new Vector3(Maths.DeltaAngle(hip_ang.X, ang.X), Maths.DeltaAngle(hip_ang.Y, ang.Y), Maths.DeltaAngle(hip_ang.Z, ang.Z));
        curAng = hip_ang + aimPart * turn;
        if (aimPart == 1) onAimOffsetReached();

        // The hands hang back a little when he turns.
        lag = lag * Math.Max(0, 1 - LagReturn * Time.Delta) + (pmove.rotation - lastView) * LagOfTurn;
        lag = Vector2.Clamp(lag, new(-LagMost), new(LagMost));
        lastView = pmove.rotation;
        cam.Object.LocalEulerAngles = curAng + new Vector3(lag, 0) * (1 - aimPart);
        // Shots push the aimed weapon back along the line of sight, which soon finds its target again.
        recoil *= Math.Max(0, 1 - RecoilReturn * Time.Delta);
        var back = Vector3.Transform(new(0, -recoil * RecoilUp, recoil), cam.Object.LocalRotation);
        cam.Object.LocalPosition = -vb.vMovement * (isAiming ? 0.25f : 1) - curOfs + back;
    }

    void onAimOffsetReached()
    {
        if (wpState == WeaponState.Aim && getScopeMode() == ScopeMode.SniperScopeBasic) showGUISniperScope();
    }

    (Vector3 ofs, Vector3 ang) aimPose() => currentItemType switch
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
