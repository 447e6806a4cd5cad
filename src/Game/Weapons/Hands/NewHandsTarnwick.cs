using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The player's hands: one pair of arms that wields every weapon. The weapon hangs on a bone of the right hand and each group of weapons
/// has its own clips, so this file is about states and clips: lowering one weapon, raising the next, and what follows the end of a clip.
/// Shooting and aiming, reloading, and whatever else can be done with things in the hands are in files of their own.
/// </summary>
[Needs<HandsCamera>]
[Needs<ClipPlayer>]
public partial class NewHandsTarnwick : GunTarnwickBase
{
    const float Blend = 0.12f;              // seconds from one pose to the next where clips do not meet
    const float CarryBlend = 0.25f;

    static readonly Vector3 held = new(0, 90, 90), heldSciFi = new(82.479f, -152.508f, 28.105f);
    static readonly Vector3 eyesToView = new(69.261f, -82.194f, -67.89301f);
    static readonly Dictionary<(WPAnimGroup, string), string> clipNames = [];

    public static NewHandsTarnwick Singleton;

    /// <summary>The skeleton of the arms.</summary>
    public SceneObject rootBone;
    /// <summary>Their skin.</summary>
    public SceneObject handsMesh;
    /// <summary>Looks at the hands.</summary>
    public Camera cam;
    /// <summary>Looks at the world.</summary>
    public Camera camMain;
    /// <summary>Reloads run so many times as fast.</summary>
    public float animSpeed = 1;

    [NotStored] public WeaponState wpState;
    /// <summary>Raised as soon as the present weapon is down.</summary>
    [NotStored] public Weapon nextWeapon;
    [NotStored] public string curAnim, curSubAnim = "_Idle";

    int layer_viewmodel;
    ClipPlayer an;
    HandsCamera view;
    SkinnedRenderer handsMeshRenderer;
    SceneObject bone_handRight, bone_handLeft;
    bool carried;                           // the weapon, across the chest

    public override void OnCreate()
    {
        Singleton = this;
        layer_viewmodel = Layers.Number("Viewmodel");
        view = Get<HandsCamera>();
        an = Get<ClipPlayer>();
        bone_handRight = Object.FindDeepChild("Bone49");
        bone_handLeft = Object.FindDeepChild("Bone27");
        handsMeshRenderer = handsMesh ? handsMesh.Get<SkinnedRenderer>() : null;
        putCameraToEyes(Object.FindDeepChild("Bone7"));
    }

    public override void OnFirstFrame() => myPlay("Axe_Start");

    public override void OnFrame()
    {
        if (handsMeshRenderer) handsMeshRenderer.Enabled = wpn || nextWeapon || lastMedkit || isThrowing();
        showGrenade();
        if (PauseState.bPaused) PlayerInputListener.bFireHeld = PlayerInputListener.bFireOnceFlag = PlayerInputListener.bAim = false;
        updateZoom();
        if (medkitCooldown >= 0) medkitCooldown -= Time.Delta;
        updateAimRequest();
        updateReloadRequest();
        updateFireRequest();
        updateGrenadeRequest();
        carryWhileRunning();
    }

    public override void OnLateFrame()
    {
        if (!pmove) return;
        view.place(cam.Object, pmove, isAiming, currentItemType);
        if (view.isBehindSights) onAimOffsetReached();
        updateState();
    }

    public override void onInvModified()
    {
        if (wpn && !pmove.inv.slots.Contains(wpn.linkedSlot))
        {
            wpn.linkedSlot = pmove.inv.slots.Find(slot => slot.type == wpn.itemType);          // the next medkit
            if (wpn.linkedSlot == null) setupWeapon(null, true);
        }
        refreshWeaponGUI();
    }

    public override bool hasMeleeWeapon() => wpn && wpn.isMelee();
    public override bool hasGun() => wpn && wpn.isGun();
    public override int getTotallClipSize() => wpn ? wpn.totalClipSize : 0;
    public override ItemType getAmmoType() => wpn ? wpn.ammoType : ItemType.None;
    public ItemType getAmmoTypeForHandsWeapon() => getAmmoType();

    public override void onPlayerDeath()
    {
        breakOffThrow();
        refreshWeaponGUI();
    }

    public override void setVisualVisible(bool bVis)
    {
        handsMesh.SetActive(bVis);
        rootBone.SetActive(bVis);
    }

    public override void setupVisualsFor(InventorySlot slot)
    {
        if (slot == null) { setupWeapon(null, false); return; }
        var template = ItemDef.findTemplateWeaponFor(slot.type);
        if (!template)
        {
            Log.Info($"NewHands::setupVisualsFor: {slot} - not found");
            return;
        }
        var made = template.Clone();
        made.Object.SetActive(false);               // until it is raised
        made.Object.SetLayer(layer_viewmodel, true);
        made.Object.GetAllBelow<Collider>(true).ForEach(static x => x.Enabled = false);
        (made.linkedSlot, made.owner) = (slot, pmove);
        setupWeapon(made, false);
    }

    /// <summary>Shows a weapon, or none: after the present one has been lowered, or in its place at once.</summary>
    public void setupWeapon(Weapon instance, bool immediateRaiseNew)
    {
        disableScopeIfNeeded();
        isAiming = PlayerInputListener.bAim = false;
        if (wpState == WeaponState.Aim) wpState = WeaponState.Idle;
        if (wpn && !immediateRaiseNew)
        {
            Log.Info("Stopping previous weapon...");
            setNext(instance);
            if (wpState != WeaponState.Stopping) setSubAnim("_Stop");
            wpState = WeaponState.Stopping;
        }
        else setupRaiseWeapon(instance);
    }

    public void setupRaiseWeapon(Weapon newWeapon)
    {
        if (wpn != newWeapon) discard(wpn);
        discard(lastMedkit);
        wpn = newWeapon;
        if (wpn)
        {
            setNext(null);
            var o = wpn.Object;
            o.SetActive(true);
            (o.LocalPosition, o.LocalScale) = (Vector3.Zero, Vector3.One);
            o.LocalEulerAngles = isSciFi(wpn.itemType) ? heldSciFi : held;
            wpn.setInternalOffsetFor(pmove);
            wpState = WeaponState.Starting;
            currentItemType = wpn.itemType;
            setSubAnim("_Start");
            wpn.playSoundRaise();
        }
        else currentItemType = ItemType.None;
        refreshWeaponGUI();
    }

    public string getWPAnimGroup() => (wpn ? wpn.animGroup : WPAnimGroup.SMG).ToString();
    public bool hasSubAnim(string name) => an.Has(clipOf(name));

    public void setSubAnim(string name)
    {
        if (!wpn) return;
        wpn.Object.SetParentLocal(wpn.bLeftHanded || name == "_Reload" && wpn.bReloadHandLeft ? bone_handLeft : bone_handRight);
        curSubAnim = name;
        // A shot kicks at once, and a raised weapon must not remember how the one before was held.
        myPlay(clipOf(name), name == "_Start" || name == "_Primary" && wpn.isGun() && !carried ? 0 : Blend);
        if (name == "_Idle") an[curAnim]?.End = ClipEnd.Loop;
        carried = false;
    }

    public void myPlay(string name, float crossFade = 0)
    {
        if (!an.Has(name))
        {
            Log.Error($"There is no anim '{name}'!");
            an.Stop();
            return;
        }
        an.Play(name, crossFade);
        destroyClipIfPresent();
        curAnim = name;
    }

    public void printCurrentWeaponInfo()
    {
        if (!wpn) { Log.Info("Current weapon - NULL"); return; }
        Log.Info($"Current weapon - {wpn.Object.Name}");
        Log.Info($"Current weapon ItemType - {wpn.itemType.NameOf()}");
        Log.Info($"Current weapon AmmoType - {wpn.ammoType.NameOf()}");
        Log.Info($"Current weapon AnimGroup - {getWPAnimGroup()}");
    }

    void putCameraToEyes(SceneObject eyes)
    {
        if (!eyes || !cam) return;
        var fixedEyes = new SceneObject("MyEyes", eyes) { LocalEulerAngles = eyesToView };
        cam.Object.SetParentLocal(fixedEyes);
        (cam.Object.LocalPosition, cam.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        if (camMain) camMain.Object.Position = cam.Object.Position;
    }

    /// <summary>Whoever runs and does nothing else holds his weapon across the chest.</summary>
    void carryWhileRunning()
    {
        bool runs = wpState == WeaponState.Idle && pmove && pmove.isSprinting() && hasSubAnim("_Run");
        if (runs == carried || wpState != WeaponState.Idle) return;
        string name = clipOf(runs ? "_Run" : "_Idle");
        an.Play(name, CarryBlend);
        an[name].End = ClipEnd.Loop;
        carried = runs;
    }

    /// <summary>What comes after a clip that has been played to its end.</summary>
    void updateState()
    {
        var state = an[curAnim];
        if (state == null) return;
        float played = state.NormalizedTime;
        if (played > 1) onClipEnd();
        if (played > 2 && wpState == WeaponState.Throwing) onThrowEnd();
    }

    void onClipEnd()
    {
        switch (wpState)
        {
            case WeaponState.Starting:
                if (wpn) currentItemType = wpn.itemType;
                becomeIdle();
                WeaponHints.onWeaponRaised(wpn);
                break;
            case WeaponState.Stopping when nextWeapon && pmove.inv.slots.Contains(nextWeapon.linkedSlot):
                setupRaiseWeapon(nextWeapon);
                break;
            case WeaponState.Stopping:
                setNext(null);
                setupRaiseWeapon(null);
                wpState = WeaponState.None;
                break;
            case WeaponState.Charging: startThrowing(); break;
            case WeaponState.Firing or WeaponState.MeleePrimary or WeaponState.Reloading: becomeIdle(); break;
        }
    }

    void becomeIdle()
    {
        wpState = WeaponState.Idle;
        setSubAnim("_Idle");
        refreshWeaponGUI();
    }

    void setNext(Weapon weapon)
    {
        var superseded = nextWeapon;
        nextWeapon = weapon;
        if (superseded != wpn) discard(superseded);
    }

    void discard(Weapon weapon)
    {
        if (!weapon) return;
        weapon.Object.SetActive(false);
        Destroy(weapon.Object);
    }

    string clipOf(string subAnim)
    {
        if (subAnim == "_Reload" && wpn && wpn.hasDrum) subAnim = "_ReloadDrum";
        var key = (wpn ? wpn.animGroup : WPAnimGroup.SMG, subAnim);
        if (!clipNames.TryGetValue(key, out string name)) clipNames[key] = name = key.Item1 + subAnim;
        return name;
    }

    static bool isSciFi(ItemType t) => t is >= ItemType.WP_SciFiGun and <= ItemType.WP_SciFiRocketLauncher;
}
