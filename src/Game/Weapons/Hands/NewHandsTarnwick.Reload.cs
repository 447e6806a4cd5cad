/*
 * Turns a reload request into one clip and four timed steps: two sounds, the magazine's move to
 * the left hand, and its return together with the ammunition. OnFrame calls updateReloadRequest,
 * which hands over to requestReload once the weapon is free. When the clip ends, onClipEnd brings
 * the hands back to Idle.
 */
using System.Numerics;

namespace Pellan.Game;

// Reloading: the magazine leaves the gun, travels in the left hand and goes back full.
public partial class NewHandsTarnwick
{
    /// <summary>
    /// myPlay destroys it as well, so a reload cut short by another clip leaves no magazine in the
    /// hand.
    /// </summary>
    SceneObject clip;               // what the hand holds meanwhile

    public void requestReload()
    {
        if (!wpn || wpn.isMelee() || wpState != WeaponState.Idle) return;
        wpState = WeaponState.Reloading;
        setSubAnim("_Reload");
        // The times shrink as animSpeed grows: 1.2 seconds at a speed of 2 come due after 0.6.
        After(wpn.time_soundDetachClip / animSpeed, ReloadStage1Snd);
        After(wpn.time_reloadDetachClip / animSpeed, ReloadStage1);
        After(wpn.time_soundAttachClip / animSpeed, ReloadStage2Snd);
        After(wpn.time_reloadAttachClip / animSpeed, ReloadStage2);
    }

    void updateReloadRequest()
    {
        if (!PlayerInputListener.bReloadOnceFlag) return;
        bool can = wpn && !wpn.isMelee() && !isItsOwnAmmunition() && canReload();
        if (can && wpState == WeaponState.Firing) return;       // it comes after the shot
        PlayerInputListener.bReloadOnceFlag = false;
        if (!can) return;
        if (isAiming)
        {
            // requestReload accepts Idle alone, and toggleAim leads there from Aim. If bAim stayed
            // set, updateAimRequest would take it for a new wish to aim.
            toggleAim();
            isAiming = PlayerInputListener.bAim = false;
        }
        requestReload();
    }

    /// <summary>Such a thing is used up, not reloaded.</summary>
    bool isItsOwnAmmunition() => wpn.ammoType == wpn.itemType;

    // The stages act on whichever weapon is shown when they come due.
    void ReloadStage1Snd() { if (wpn) wpn.playSoundReloadDetachClip(); }
    void ReloadStage2Snd() { if (wpn) wpn.playSoundReloadAttachClip(); }

    void ReloadStage1()
    {
        destroyClipIfPresent();
        var inGun = wpn && wpState == WeaponState.Reloading ? wpn.Object.FindDeepChild("Clip") : null;
        if (!inGun) return;
        clip = new SceneObject("ClipParent", bone_handLeft) { LocalEulerAngles = held };
        var loose = inGun.Clone(clip);
        loose.LocalScale = inGun.WorldScale;
        loose.SetPose(inGun.Position, inGun.Rotation);
        loose.SetActive(true);
        inGun.SetActive(false);
    }

    void ReloadStage2()
    {
        if (!wpn) return;
        var inGun = wpn.Object.FindDeepChild("Clip");
        if (inGun) inGun.SetActive(true);
        reloadFillClip();
        destroyClipIfPresent();
    }

    public override void reloadFillClip()
    {
        if (!wpn) Log.Info("NewHands::reloadFillClip: wpn is NULL");
        else if (!isItsOwnAmmunition())
        {
            // Asks for what is missing, 18 when 12 of 30 are left, and adds only what takeAmmo
            // returns.
            int taken = pmove.takeAmmo(getAmmoType(), Math.Max(0, getTotallClipSize() - wpn.curClipSize));
            // Tested again because onInvModified drops a weapon whose slot has left the inventory.
            if (wpn) wpn.curClipSize += taken;
            else Log.Info("NewHands::reloadFillClip: wpn WAS SET to NULL");
        }
        refreshWeaponGUI();
    }

    void destroyClipIfPresent()
    {
        if (!clip) return;
        clip.SetActive(false);
        Destroy(clip);
        clip = null;
    }
}
