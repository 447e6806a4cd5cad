using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// One weapon: in the player's hands, in those of a character, or lying in the world, which only its owner tells apart.
/// Holds its numbers and its clip. How it shoots is in Weapon.Shooting.cs, its beam in Weapon.Laser.cs.
/// </summary>
public partial class Weapon : Component, Interactionable
{
    public static readonly List<Weapon> allWeaponInsts = [];
    public static readonly int laserHitMask = Layers.Mask("Default", "Hitbox", "VehicleParts", "Vehicle", "Player");
    public static readonly int laserHitMaskNoPlayer = Layers.Mask("Default", "Hitbox", "VehicleParts", "Vehicle");

    public ItemType itemType;
    /// <summary>The same as the item itself for things that are used up, such as medkits.</summary>
    public ItemType ammoType;
    /// <summary>Which clips the hands play with it.</summary>
    public WPAnimGroup animGroup;

    public int damage = 15;
    public int totalClipSize = 32;
    /// <summary>Seconds.</summary>
    public float delayBetweenShots = 0.25f;
    /// <summary>A tenth of the speed of what it shoots.</summary>
    public float projectileForce = 20;
    /// <summary>One shot for each press.</summary>
    public bool bSemiAuto;
    /// <summary>Degrees by which a shot throws the view up, negative ones, before stance and aiming count.</summary>
    public float viewKickPitch = -5;

    /// <summary>Narrowest field of view while aiming, in degrees.</summary>
    public float zoomMin = 20;
    /// <summary>The widest.</summary>
    public float zoomMax = 20;
    public bool bHasBuiltInScope;

    /// <summary>Seconds into a reload, as are the next three.</summary>
    public float time_soundDetachClip;
    public float time_reloadDetachClip = 0.25f;
    public float time_soundAttachClip;
    public float time_reloadAttachClip = 2.05f;
    /// <summary>The left hand holds it during a reload.</summary>
    public bool bReloadHandLeft;
    /// <summary>Its magazine is a drum: the hands have a clip of their own for changing it.</summary>
    public bool hasDrum;
    /// <summary>He holds it in his left hand.</summary>
    public bool bLeftHanded;
    /// <summary>In the older rifle's hands it reloads by itself, a second after it ran dry.</summary>
    public bool bAutoReload;
    /// <summary>Those hands may raise it to the eye.</summary>
    public bool bSupportAimDownSight;

    /// <summary>The muzzle: shots start here.</summary>
    public SceneObject tagBarrel;
    /// <summary>Where casings come out.</summary>
    public SceneObject tagEjectCasing;
    public SceneObject projectile;
    public SceneObject casingTemplate;

    public ParticleSystem muzzleParticles;
    public ParticleSystem sparkParticles;
    public ParticleSystem smokeParticles;
    public Light muzzleflashLight;
    /// <summary>Seconds that the flash lights.</summary>
    public float lightDuration = 0.04f;
    public AudioSource shootAudioSource;
    public SoundClip shootSound;
    public SoundClip soundReloadDetachClip;
    public SoundClip soundReloadAttachClip;
    public SoundClip soundRaise;
    public SoundClip soundEmptyClip;
    /// <summary>The bolt that is worked by hand after each shot.</summary>
    public SoundClip soundBolt;
    public Material laserMaterial;

    [NotStored] public SceneObject tag_scope;
    [NotStored] public WeaponAttachment scopeAttachment;
    [NotStored] public AITargetBase owner;
    /// <summary>A character on the way to pick it up.</summary>
    [NotStored] public AITargetBase aiThatIsGoingToPickItUp;
    [NotStored] public float delayTilNextShot;
    [NotStored] public int extraAmmoCountToGiveOnPickup;
    /// <summary>The slot of the player's inventory that this one stands for: it counts the rounds.</summary>
    [NotStored] public InventorySlot linkedSlot;
    [NotStored] public SVMCallbackList onPlayerPickup;

    int roundsOfItsOwn;

    /// <summary>Rounds in the clip. The player's are counted in one place, his slot: for a moment two of his weapons may stand for it.</summary>
    public int curClipSize
    {
        get => linkedSlot?.count ?? roundsOfItsOwn;
        set
        {
            if (linkedSlot != null) linkedSlot.count = value;
            else roundsOfItsOwn = value;
        }
    }

    public override void OnCreate()
    {
        tag_scope = Object.FindDeepChild("tag_scope");
        if (linkedSlot == null) fillClip_RandomCount();
    }

    public override void OnFirstFrame()
    {
        allWeaponInsts.Add(this);
        Interactionables.registerInteractionableSafe(this);
    }

    public override void OnDestroy()
    {
        allWeaponInsts.Remove(this);
        Interactionables.removeInteractionableSafe(this);
    }

    public override void OnFrame()
    {
        fadeFlash();
        if (PauseState.bPaused) return;
        if (delayTilNextShot >= 0) delayTilNextShot -= Time.Delta;
        if (hasContinousFire() && owner && !owner.isPlayer())
        {
            if (timeSinceFireHeldAttempt > Time.Delta + LaserLinger) hideLaserAttack();
            else runLaserAttack(true);
        }
        timeSinceFireHeldAttempt += Time.Delta;
    }

    public bool isMelee() => itemType is ItemType.WP_IceAxe or ItemType.WP_BocoSword || animGroup == WPAnimGroup.Axe;
    public bool isGun() => !isMelee();
    public bool hasEmptyClip() => curClipSize <= 0;
    public bool hasFullClip() => totalClipSize == curClipSize;
    public bool canFireAgain() => delayTilNextShot < 0;
    public bool hasContinousFire() => itemType == ItemType.WP_SciFiLaserGun;
    public bool isPlantableBomb() => itemType == ItemType.WP_Bomb_OldTimer;
    public bool isWeaponClassPistol() => itemType == ItemType.WP_Makarov;
    public ScopeMode getScopeMode() => scopeAttachment || bHasBuiltInScope ? ScopeMode.SniperScopeBasic : ScopeMode.IronSight;
    public float getThisShotForce() => projectileForce * 10;

    /// <summary>On which of the two mounts of a character's hand it hangs.</summary>
    public bool isUsingNewTag() => isMelee() || itemType is ItemType.WP_Makarov or ItemType.WP_MP40 or ItemType.WP_M1
        or ItemType.WP_M1_Sniper or ItemType.WP_Thompson or ItemType.WP_M4A1 or ItemType.WP_UMP45 or ItemType.WP_MP5
        or ItemType.WP_LE6920 or ItemType.WP_AK74u or ItemType.WP_G36 or ItemType.WP_ScarH
        or >= ItemType.WP_Ksvk_Sniper and <= ItemType.WP_Horned_Sniper;

    /// <summary>What the last frame was late counts for the next shot: the rhythm is the same at any frame rate.</summary>
    public void setShotDelay() => delayTilNextShot = delayBetweenShots + Math.Clamp(delayTilNextShot, -Time.Delta, 0);

    /// <summary>Half a clip or more. Characters reload without using up ammunition.</summary>
    public void fillClip_RandomCount() => curClipSize = Math.Max(1, Rng.Range(totalClipSize / 2, totalClipSize));

    public void attachAttachment(WeaponAttachment attachment)
    {
        var mount = attachment.targetSlot == AttachmentSlotType.Scope && tag_scope ? tag_scope : Object;
        scopeAttachment = attachment;
        var o = attachment.Object;
        o.SetParentLocal(mount);
        o.ResetLocal();
        o.SetLayer(Object.Layer, true);
    }

    /// <summary>Where the model sits inside the weapon.</summary>
    public void setInternalOffset(Vector3 offset, Quaternion rotation, Vector3 scale)
    {
        if (Object.Children.Count == 0) return;
        var model = Object.Children[0];
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (offset, rotation, scale);
    }

    /// <summary>Only the phone lies differently in a character's hand.</summary>
    public void setInternalOffsetFor(AITargetBase holder)
    {
        if (itemType != ItemType.WP_MobilePhone) return;
        if (AITargetBase.isPlayerSafe(holder)) setInternalOffset(Vector3.Zero, Quaternion.Identity, Vector3.One);
        else setInternalOffset(new(0.011f, -0.173f, 0.044f), Maths.Euler(-161.87f, 7.842987f, -25.117f), Vector3.One);
    }

    public void makeSureHasRigidBody() => Object.GetOrAdd<Body>();
    public void makeSureHasAudioSource() => shootAudioSource = Object.GetOrAdd<AudioSource>();

    /// <summary>The script function "file::function" runs when the player picks it up.</summary>
    public void setOnPlayerPickup(string functionName)
    {
        onPlayerPickup ??= new SVMCallbackList();
        onPlayerPickup.setSingle(functionName);
    }

    public void callOnPickupCallbacks(AITargetBase picker) => onPlayerPickup?.executeAllGo(Object, picker ? picker.Object : null);

    public static Weapon findNearestWeaponPickup(Vector3 position)
    {
        Weapon nearest = null;
        float best = float.MaxValue;
        foreach (var weapon in allWeaponInsts)
        {
            if (weapon.owner || weapon.aiThatIsGoingToPickItUp && weapon.aiThatIsGoingToPickItUp.bIsAlive) continue;
            float distance = Vector3.DistanceSquared(weapon.Object.Position, position);
            if (distance < best) (best, nearest) = (distance, weapon);
        }
        return nearest;
    }

    // A weapon under a dead character can be taken.
    public bool isInteractionableActive() => !owner || !owner.isPlayer() && !owner.bIsAlive;
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 1;
}
