using System.Numerics;

namespace Pellan.Game;

public enum VxHumanType { Player, AI }

/// <summary>States of the torso layer, by their names.</summary>
public enum TorsoAnim { TorsoNone, TorsoRifleAim }

/// <summary>
/// The body of a person: what it holds and wears. How it aims is in VxThirdPersonControl.Aiming.cs, how it is tried out with keys and
/// mouse in VxThirdPersonControl.Keyboard.cs.
/// </summary>
public partial class VxThirdPersonControl : AimingBody
{
    const float BelowTheWorld = -10000;
    // The assault rifle in a soldier's hands: weaker than in the player's.
    const int RifleDamage = 8;
    const float RifleInterval = 0.28f;

    /// <summary>Player: walked and shot with keys and mouse, to try a template out.</summary>
    public VxHumanType humanType;
    /// <summary>Its first child is the helmet.</summary>
    public SceneObject tagHelmet;
    /// <summary>At 1/75 of the world's scale. Without one, the descendant "WeaponContainer".</summary>
    public SceneObject tagWeapon;
    /// <summary>The mount of weapons that use the new tag; made when it is first needed.</summary>
    public SceneObject tagWeaponNew;
    public SceneObject tagShield;
    /// <summary>Grenades are thrown while this is above 0.</summary>
    public int grenadesCount_forAI = 3;

    [NotStored] public Weapon curWeapon;
    [NotStored] public SceneObject curWeaponBarrel;
    [NotStored] public Shield curShield;
    /// <summary>What a character takes up again when it respawns.</summary>
    [NotStored] public ItemType lastWeaponSet;
    [NotStored] public bool bWantsMeleeBlock, bDoingMeleeBlock, bDoingReload;
    [NotStored] public string selectedMeleeBlockAnim;

    Animator an;
    VxThirdPersonAI ai;
    VxRagdoll _ragdoll;
    SceneObject _spine, _pelvis;
    TorsoAnim torsoAnim;

    public CharType charType => ai ? ai.charType : CharType.NotSet;

    protected override Animator figure => an;

    public override void OnCreate()
    {
        findParts();
        if (an) (_spine, _pelvis) = (an.Bone(HumanBone.Spine), an.Bone(HumanBone.Hips));
        if (!curWeapon) takeUpCopies();
    }

    public override void OnFirstFrame()
    {
        if (humanType == VxHumanType.Player) startKeyboard();
        correctAttachmets(true);
    }

    public override void OnFrame()
    {
        if (ai && _ragdoll && _ragdoll.IsRagdolled && (isBelowTheWorld(_spine) || isBelowTheWorld(_pelvis)))
            ai.applyDamage(10, null, null, DamageType.TriggerFallOutOfMap);
        if (humanType == VxHumanType.Player) readKeys();

        static bool isBelowTheWorld(SceneObject bone) => bone && bone.Position.Y < BelowTheWorld;
    }

    [EditorAction] public void fStartAliveRagdoll() => _ragdoll.IsRagdolled = true;
    [EditorAction] public void fStartAliveGetUp() => _ragdoll.IsRagdolled = false;

    public void setTorsoAnim(TorsoAnim nt)
    {
        if (nt == torsoAnim) return;
        an.CrossFade(nt.ToString());
        torsoAnim = nt;
    }

    public bool isAnimPlaying(int layer) => an && an.Current(layer).NormalizedTime < 1;

    /// <summary>A state that the animator lacks counts as finished: nobody waits for it for ever.</summary>
    public bool AnimatorIsFinished(int stateHash, int layer) =>
        an && (!an.Has(stateHash) || an.Current(layer).ShortHash == stateHash && !isAnimPlaying(layer) && !an.IsInTransition(layer));

    public void setGrenadesCount(int n) => grenadesCount_forAI = n;

    public void onReloadAnimDone()
    {
        if (curWeapon) curWeapon.fillClip_RandomCount();
    }

    /// <summary>False when there is none to knock off.</summary>
    public bool popHelmet()
    {
        if (!tagHelmet || tagHelmet.Children.Count == 0) return false;
        var helmet = tagHelmet.Children[0];
        helmet.SetParent(null);
        if (helmet.Get<Collider>() is var collider && collider) collider.Trigger = false;
        if (helmet.Get<Body>() is var body && body) PoppableHelmet.flyOff(body);
        return true;
    }

    public bool hasWeapon() => curWeapon;
    public bool hasWeapon(ItemType w) => curWeapon && curWeapon.itemType == w;
    public bool hasWeaponClassPistol() => curWeapon && curWeapon.isWeaponClassPistol();
    public bool shouldReload() => curWeapon && curWeapon.hasEmptyClip();
    public bool hasMeleeWeapon() => curWeapon && curWeapon.isMelee();
    public bool hasGun() => curWeapon && curWeapon.isGun();
    public bool hasShield() => curShield;
    public ItemType getWeaponItemType() => curWeapon ? curWeapon.itemType : ItemType.None;

    /// <summary>One of them, by chance.</summary>
    public void setWeaponFromItemType(ItemType[] t) => setWeaponFromItemType(Rng.Pick(t));

    public void setWeaponFromItemType(ItemType t)
    {
        var template = t == ItemType.None ? null : ItemDef.findTemplateWeaponFor(t);
        if (!template && t != ItemType.None) Log.Warning($"{Name} stays unarmed: there is no weapon of the kind {t}");
        setWeaponFromTemplate(template);
    }

    public void setWeaponFromTemplate(Weapon w)
    {
        removeCurrentWeapon();
        if (!w) return;
        findParts();
        if (!w.tagBarrel) Log.Error($"Given template has no barrel {w.Name}!");
        curWeapon = w.Clone();
        curWeapon.owner = ai;
        if (curWeapon.isGun()) weaken(curWeapon);
        attachWeapon(curWeapon.Object, curWeapon.isUsingNewTag(), curWeapon.itemType);
        curWeaponBarrel = curWeapon.tagBarrel;
        if (w.tagBarrel && !curWeaponBarrel) Log.Error("Template had barrel, but instance doesnt have!");
        lastWeaponSet = curWeapon.itemType;
        if (curWeapon.curClipSize == 0) curWeapon.fillClip_RandomCount();
        curWeapon.setInternalOffsetFor(ai);
        setWeaponSolid(_ragdoll && _ragdoll.IsRagdolled);
    }

    /// <summary>The copy of an armed character has copies of his arms in its hands.</summary>
    void takeUpCopies()
    {
        if (tagWeapon) curWeapon = tagWeapon.GetBelow<Weapon>(inactive: true);
        if (tagShield) curShield = tagShield.GetBelow<Shield>(inactive: true);
        if (curShield) curShield.owner = ai;
        if (curWeapon) (curWeapon.owner, curWeaponBarrel, lastWeaponSet) = (ai, curWeapon.tagBarrel, curWeapon.itemType);
    }

    /// <summary>A fresh one of the last kind that he was given. If he still holds that, it is made as good as new.</summary>
    public void renewWeapon()
    {
        if (!curWeapon || curWeapon.itemType != lastWeaponSet)
        {
            setWeaponFromItemType(lastWeaponSet);
            return;
        }
        bDoingMeleeBlock = bDoingReload = false;
        (curWeapon.delayTilNextShot, curWeapon.onPlayerPickup) = (0, null);
        curWeapon.fillClip_RandomCount();
    }

    /// <summary>A dozen shoot at the player at once: in their hands no gun is quicker, or does more in a second, than the rifle.</summary>
    static void weaken(Weapon gun)
    {
        gun.delayBetweenShots = Math.Max(gun.delayBetweenShots, RifleInterval);
        gun.damage = Math.Min(gun.damage, (int)MathF.Round(RifleDamage * gun.delayBetweenShots / RifleInterval));
    }

    /// <summary>None keeps the shield that is held.</summary>
    public void setShieldFromTemplate(Shield s)
    {
        if (!s) return;
        findParts();
        if (curShield) Destroy(curShield.Object);
        curShield = s.Clone();
        curShield.owner = ai;
        attachShield(curShield.Object, curShield.itemType);
        bDoingMeleeBlock = bDoingReload = false;
    }

    public bool removeWeaponIfActive(ItemType t)
    {
        if (!hasWeapon(t)) return false;
        removeCurrentWeapon();
        return true;
    }

    public void removeCurrentWeapon()
    {
        if (curWeapon) Destroy(curWeapon.Object);
        (curWeapon, curWeaponBarrel) = (null, null);
        bDoingMeleeBlock = bDoingReload = false;
    }

    /// <summary>
    /// A held weapon touches the world only when its owner has fallen: then it must not sink in, and can be taken. Before, the physics
    /// would fit it to the forearm anew at every move of the wrist.
    /// </summary>
    public void setWeaponSolid(bool solid)
    {
        if (curWeapon && curWeapon.Get<Collider>() is var collider && collider) collider.Enabled = solid;
    }

    public void attachWeapon(SceneObject tw, bool bNew, ItemType wt)
    {
        if (!tagWeapon)
        {
            Log.Info("No tag weapon!");
            tw.SetParentLocal(Object);          // at least it goes where its owner goes
            tw.LocalPosition = Vector3.UnitY;
            return;
        }
        if (!tagWeaponNew)
        {
            tagWeaponNew = new SceneObject("TagWeaponNew");
            hang(tagWeaponNew, tagWeapon, new(14.3f, -3.4f, -7.9f), new(-38.252f, -34.095f, 174.019f), 1.2f);
        }
        if (!bNew && wt is ItemType.WP_ShortSword or ItemType.WP_BocoSword)
            hang(tw, tagWeapon, new(-4.12f, -8.64f, -2.21f), new(41.504f, -8.976f, -60.436f), 130);
        else if (!bNew && wt is ItemType.WP_Assault or ItemType.WP_Pistol && charType == CharType.PeasantMudeater)
            hang(tw, tagWeapon, new(2.9f, 6.9f, 6.4f), new(-65.144f, -23.301f, 48.991f), 75);
        else hang(tw, bNew ? tagWeaponNew : tagWeapon, new(-2.5f, 7.2f, 6.5f), new(-116.97f, 147.3f, -60.44f), 75);
    }

    public void attachShield(SceneObject tw, ItemType wt)
    {
        if (!tagShield) Log.Info("No tag tagShield!");
        hang(tw, tagShield, Vector3.Zero, Vector3.Zero, 1);
    }

    static void hang(SceneObject thing, SceneObject mount, Vector3 position, Vector3 angles, float scale)
    {
        thing.SetParentLocal(mount);
        (thing.LocalPosition, thing.LocalEulerAngles, thing.LocalScale) = (position, angles, new(scale));
    }

    /// <summary>Also before creation: characters are armed while they are still inactive.</summary>
    void findParts()
    {
        if (!tagWeapon) tagWeapon = Object.FindDeepChild("WeaponContainer");
        (an, ai, _ragdoll) = (Get<Animator>(), Get<VxThirdPersonAI>(), Get<VxRagdoll>());
    }
}
