/*
 * Turns the input flags into aiming, zoom and shots. OnFrame calls updateZoom, updateAimRequest
 * and updateFireRequest in this order, with the reload request handled just before the fire
 * request. A shot passes the checks in requestFire, then doFire picks the action for the kind of
 * weapon, and guns end in shoot. The sniper scope comes later than the aim itself, when
 * OnLateFrame finds the view behind the sights.
 */
using System.Numerics;

namespace Pellan.Game;

// Firing, aiming and scopes.
public partial class NewHandsTarnwick
{
    const float UsualFieldOfView = 60, FieldOfViewSpeed = 180, ZoomSpeed = 15;      // degrees, a second
    /// <summary>
    /// Both factors apply while aiming: a viewKickPitch of 4 gives 1 from the hip and 0.2 in aim.
    /// </summary>
    const float KickOfHip = 0.25f, KickOfAim = 0.2f;
    const float ShotStart = 0.5f;                                                   // metres ahead of the eye

    /// <summary>Field of view while aiming. It stays when the weapon changes, as far as the new one allows.</summary>
    [NotStored] public float curZoom;

    int priSwitch;

    public ScopeMode getScopeMode() => wpn ? wpn.getScopeMode() : ScopeMode.IronSight;
    public bool isUsingScope() => isAiming && getScopeMode() == ScopeMode.SniperScopeBasic;

    /// <summary>
    /// The dead can lower a weapon but not raise it. The state is overwritten whatever it was, so
    /// updateAimRequest holds back or drops wishes to aim that come at a bad moment.
    /// </summary>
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

    /// <summary>
    /// Needs a weapon in the hands; scrollZoom makes sure of that before it calls.
    /// </summary>
    public void clampCurZoom() => curZoom = Math.Min(Math.Max(curZoom, wpn.zoomMin), wpn.zoomMax);

    public void requestFire(bool bHeld)
    {
        // A semi-automatic weapon needs a new press for each shot. The last test relies on the
        // order in which the states are declared: those after Aim block firing.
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
            // In aim no clip is played, so the state stays Aim and the sights stay up between
            // shots.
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

    /// <summary>
    /// Must run while wpn is still the weapon that was aimed, since its scope mode decides whether
    /// the overlay is hidden. setupWeapon therefore calls it first.
    /// </summary>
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
        // Comes before the test for a weapon, so that empty hands, which count as IronSight, hide
        // the buttons too.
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
            // Called even when no zoom button is held, because the clamp inside brings a curZoom
            // of 0, or one kept from another weapon, into this weapon's range.
            scrollZoom(way * ZoomSpeed * Time.Delta);
            wanted = curZoom;
        }
        // At 180 degrees a second, going from 60 to 30 takes a sixth of a second.
        if (camMain) camMain.FieldOfView = Maths.MoveTowards(camMain.FieldOfView, wanted, FieldOfViewSpeed * Time.Delta);
    }

    void updateAimRequest()
    {
        if (PlayerInputListener.bAim == isAiming) return;
        if (PlayerInputListener.bAim && wpState is WeaponState.Stopping or WeaponState.Starting) return;        // until the chosen weapon is up
        // During a reload or a throw the wish is dropped, not kept for later. Lowering passes in
        // every state.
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
                // updateReloadRequest has already run in this frame, so it picks this up in the
                // next one. Until the flag is cleared, a held trigger does not fire.
                PlayerInputListener.bReloadOnceFlag = true;
                if (wpState <= WeaponState.Aim) wpn.playSoundEmptyClip();
            }
            requestFire(false);
            // Cleared even if requestFire refused, so an early press is not saved up for a later
            // shot.
            PlayerInputListener.bFireOnceFlag = false;
        }
        else if (PlayerInputListener.bFireHeld && !PlayerInputListener.bReloadOnceFlag) requestFire(true);
    }

    /// <summary>Weapons with two kinds of blows take turns.</summary>
    void playFire()
    {
        if (!hasSubAnim("_Secondary")) setSubAnim("_Primary");
        else
        {
            // Odd counts give the first blow, even ones the second. axeAttackCoro looks at the
            // state only after its first wait, by which time MeleePrimary has been set below.
            bool first = ++priSwitch % 2 == 1;
            setSubAnim(first ? "_Primary" : "_Secondary");
            Run(axeAttackCoro(first ? 0 : 1));
        }
        wpState = wpn.isMelee() ? WeaponState.MeleePrimary : WeaponState.Firing;
    }

    void shoot()
    {
        // With a wall 0.3 metres away the ray keeps its start at the eye; with nothing within 0.5
        // it starts there.
        var ray = camMain.ViewRay(halves);
        // What stands right before the eyes must not be skipped.
        if (!Physics.Ray(ray, out _, ShotStart, Weapon.laserHitMaskNoPlayer)) ray = new(ray.At(ShotStart), ray.Direction);
        wpn.doShotAlongRay(ray, seenMuzzle());
        refreshWeaponGUI();
        NoiseLevelControl.onPlayerWeaponShotSafe();
        if (isAiming) view.pushBack();
        pmove.doViewKick(wpn.viewKickPitch * KickOfHip * (isAiming ? KickOfAim : 1), 0);
    }

    /// <summary>Hands and world have a camera each: this is the place in the world that the muzzle covers in the picture.</summary>
    Vector3? seenMuzzle()
    {
        if (!wpn.tagBarrel) return null;
        var muzzle = wpn.tagBarrel.Position;
        // Takes the muzzle's place in the picture of the hands' camera, sends a ray of the world's
        // camera through the same place, and goes as far along it as the muzzle is from the hands'
        // camera.
        var seen = cam.ToView(muzzle);
        return camMain.ViewRay(new(seen.X, seen.Y)).At(Vector3.Distance(muzzle, cam.Object.Position));
    }

    void onAimOffsetReached()
    {
        if (wpState == WeaponState.Aim && getScopeMode() == ScopeMode.SniperScopeBasic) showGUISniperScope();
    }
}
