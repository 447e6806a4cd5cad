namespace Pellan.Game;

/// <summary>
/// A person whom hits do not weaken but take apart. Arms, legs and head have health of their own and come off; without a leg he crawls,
/// and only the loss of his head kills him.
/// </summary>
[Needs<LevelOfDetail>]
public class VxThirdPersonZombie : VxThirdPersonAI
{
    const float LimbHealth = 10, HeadHealth = 20, PlayersExtraDamage = 100;
    const int Fatal = 10000;
    const int LevelEnding = 5;              // letters of "_LOD1"

    /// <summary>What an explosion may tear off. A foot is no part of its own: he is lucky then.</summary>
    static readonly HumanBone[] ava_bones =
    [
        HumanBone.LeftFoot, HumanBone.RightFoot, HumanBone.LeftHand, HumanBone.RightHand, HumanBone.Head, HumanBone.LeftLowerArm,
        HumanBone.RightUpperArm, HumanBone.RightUpperLeg, HumanBone.LeftUpperLeg,
    ];

    [NotStored] public SkinnedRenderer[] meshes;
    /// <summary>By <see cref="HitZone"/>.</summary>
    [NotStored] public readonly float[] zoneHealth = new float[(int)HitZone.Max];
    [NotStored] public ZombieCombiner zc;
    [NotStored] public bool bLostHead;
    /// <summary>His limbs that lie about. They vanish with him.</summary>
    [NotStored] public readonly List<SceneObject> spawnedParts = [];
    /// <summary>Which of the two walks is his.</summary>
    [NotStored] public int moveStyle;

    public override void OnCreate()
    {
        base.OnCreate();
        meleeRange = 3;
        meshes = [.. Object.GetAllBelow<SkinnedRenderer>(inactive: true)];
        foreach (var mesh in meshes) linkToFullDetail(mesh.Object);
        Array.Fill(zoneHealth, LimbHealth);
        zoneHealth[(int)HitZone.Head] = HeadHealth;
        zc = Object.GetOrAdd<ZombieCombiner>();
        zc.buildCombinedInstance();
    }

    public override void OnFirstFrame()
    {
        moveStyle = Rng.Range(0, 2);
        base.OnFirstFrame();
        uiName = "Zombie";
        if (!bPlayFullBody) forceSetState(getDefaultStateName());
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var part in spawnedParts)
            if (part) Destroy(part);
    }

    public override bool isZombie() => true;
    public override string getDefaultTorsoAnim() => "TorsoNone";

    public override string getDefaultStateName() =>
        bHasLegsDamage ? "Grounded_Zombie_NoLeg" : moveStyle == 1 ? "Grounded_Zombie2" : "Grounded_Zombie";

    public override SceneObject selectRandomlyDetachableLimb() => an.Bone(Rng.Pick(ava_bones));

    public override void looseRandomLimb(DamageType damageType, AITargetBase attacker, int damage) =>
        tryToLoseLimbOnHit(damageType, attacker, damage, selectRandomlyDetachableLimb(), out _);

    /// <summary>The abyss and lava hit no limb, and must end him all the same.</summary>
    public override void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type)
    {
        if (type is DamageType.TriggerFallOutOfMap or DamageType.Lava) base.applyDamage(damage, hitObject, attacker, type);
        else tryToLoseLimbOnHit(type, attacker, attacker && !attacker.isPlayer() ? 1 : damage, hitObject, out _);
    }

    public bool tryToLoseLimbOnHit(DamageType damageType, AITargetBase attacker, int damage, string goName, out bool bHitTakenByHelmet) =>
        tryToLoseLimbOnHit(damageType, attacker, damage, Object.FindDeepChild(goName), out bHitTakenByHelmet);

    /// <summary>True when the limb of that bone came off.</summary>
    public bool tryToLoseLimbOnHit(DamageType damageType, AITargetBase attacker, int damage, SceneObject go, out bool bHitTakenByHelmet)
    {
        bHitTakenByHelmet = false;
        if (!go) return false;
        if (!ZombieManager.Singleton)
        {
            Log.Info("Zombie manager is null, can't do zombie gibs effect");
            return false;
        }
        var limb = rendererOf(go);
        var hz = hitZoneForName(go.Name);
        // A hand that went with its arm is still enabled, and an explosion may pick it.
        if (!limb || !limb.Enabled || ZombieBodyPartMesh.isRemoved(limb.Object) || hz == HitZone.Torso) return false;
        zoneHealth[(int)hz] -= damage + (isPlayerSafe(attacker) ? PlayersExtraDamage : 0);
        if (zoneHealth[(int)hz] > 0) return false;

        foreach (string name in partsBelow(hz)) hidePart(name);
        if (hz == HitZone.Head) loseHead(attacker, damageType);
        dropPart(hz, go, attacker);
        disableBodyPart_r(go);
        if (limb.Object.Name.Contains("Calf") || limb.Object.Name.Contains("Thigh")) loseLeg();
        limb.Enabled = false;
        markASHidden(limb.Object);
        bs.onCutOff(hz);
        zc.buildCombinedInstance();
        return true;
    }

    public static bool isRight(string name) => name.Contains(" R ");

    public static HitZone hitZoneForName(string name)
    {
        bool right = isRight(name);
        if (name.Contains("Head")) return HitZone.Head;
        if (name.Contains("Calf")) return right ? HitZone.Calf_R : HitZone.Calf_L;
        if (name.Contains("Hand")) return right ? HitZone.Hand_R : HitZone.Hand_L;
        if (name.Contains("Thigh")) return right ? HitZone.Thigh_R : HitZone.Thigh_L;
        if (name.Contains("Forearm")) return right ? HitZone.ForeArm_R : HitZone.ForeArm_L;
        if (name.Contains("UpperArm")) return right ? HitZone.UpperArm_R : HitZone.UpperArm_L;
        return HitZone.Torso;
    }

    /// <summary>The part that draws the limb of a bone.</summary>
    public SkinnedRenderer rendererOf(SceneObject bone)
    {
        var mark = bone.Get<ZombieMeshRef>();
        return !mark ? findSMRForBone(bone) : mark.skinMeshObj ? mark.skinMeshObj.Get<SkinnedRenderer>() : null;
    }

    public SkinnedRenderer findSMRForBone(SceneObject bone) =>
        Array.Find(meshes, x => !x.Object.Name.StartsWith("LOD", StringComparison.Ordinal) && x.Bones.Contains(bone));

    /// <summary>The bones stay, for the skin of the stump; nothing of them falls or is hit any more.</summary>
    public static void disableBodyPart_r(SceneObject t)
    {
        foreach (var part in t.GetAllBelow<Component>(inactive: true))
        {
            if (part is Body body) body.Kinematic = true;
            else if (part is CharacterJoint or Collider) part.Enabled = false;
            else continue;
            Destroy(part);
        }
    }

    /// <summary>Poses all of the target like the parts of the source that have the same names.</summary>
    public static void copyTransforms(SceneObject src, SceneObject tg)
    {
        if (src.FindDeepChild(tg.Name) is var twin && twin)
        {
            tg.SetPose(twin.Position, twin.Rotation);
            var (from, to) = (twin.Get<CharacterJoint>(), tg.Get<CharacterJoint>());
            if (from && to) to.Anchor = from.Anchor;
        }
        foreach (var child in tg.Children) copyTransforms(src, child);
    }

    public static void markASHidden(SceneObject t) => t.GetOrAdd<ZombieBodyPartMesh>().bRemoved = true;

    public void hidePart(string name)
    {
        var part = Object.FindDeepChild(name);
        if (!part) return;
        part.SetActive(false);
        markASHidden(part);
    }

    static string[] partsBelow(HitZone hz) => hz switch
    {
        HitZone.ForeArm_R => ["mesh_R_Hand"],
        HitZone.UpperArm_R => ["mesh_R_Hand", "mesh_R_Forearm"],
        HitZone.Thigh_R => ["mesh_R_Calf", "mesh_R _Calf"],
        HitZone.ForeArm_L => ["mesh_L_Hand"],
        HitZone.UpperArm_L => ["mesh_L_Hand", "mesh_L_Forearm"],
        HitZone.Thigh_L => ["mesh_L_Calf"],
        _ => [],
    };

    void linkToFullDetail(SceneObject part)
    {
        var fine = part.Name.Contains("LOD") && part.Name.Length > LevelEnding ? Object.Child(part.Name[..^LevelEnding]) : null;
        if (fine) part.GetOrAdd<ZombieBodyPartMesh>().lod0ref = fine;
    }

    void loseHead(AITargetBase attacker, DamageType damageType)
    {
        bLostHead = true;
        base.applyDamage(Fatal, null, attacker, damageType);
        bIsAlive = false;
    }

    void dropPart(HitZone hz, SceneObject bone, AITargetBase attacker)
    {
        var part = ZombieManager.Singleton.instantiatePart(hz, bs);
        if (!part) return;
        foreach (var collider in part.GetAllBelow<Collider>(inactive: true)) collider.Material = ZombieManager.Singleton.materialFlesh;
        copyTransforms(Object, part);           // before its bodies and joints come to life
        part.SetActive(true);
        spawnedParts.Add(part);
        part.Get<ObjectTimer>().owner = this;
        if (Get<Gore>() is var gore && gore) gore.show(bone, part, attacker);
    }

    void loseLeg()
    {
        if (bHasLegsDamage) return;
        bHasLegsDamage = true;
        an.SetBool("Crawls", true);
        an.CrossFade(getDefaultStateName(), 0.25f);
        if (bPlayFullBody) stopFullBody();          // cut short, it would never end, and he would stay where he is
    }
}
