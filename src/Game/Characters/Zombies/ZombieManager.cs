using System.Numerics;

namespace Pellan.Game;

/// <summary>Hands out the limbs that zombies lose, and clears them away when nobody looks. A map with zombies needs one.</summary>
public class ZombieManager : Component
{
    const int Preloaded = 10;
    const float LiesAtLeast = 15, LiesUnseen = 60, LiesInView = 360;        // seconds
    const float Near = 10;                                                  // metres from the camera

    public static ZombieManager Singleton;

    /// <summary>Of all severed limbs.</summary>
    public PhysicsMaterial materialFlesh;
    // The severed limbs. Each has an ObjectTimer, and bones that are called like the zombie's.
    public SceneObject Full_Arm_R, Full_Arm_L, Full_Leg_R, Full_Leg_L, Full_Head;
    public SceneObject Part_Calf_R, Part_Calf_L, Part_Thigh_R, Part_Thigh_L, Part_Hand_R, Part_Hand_L;
    public SceneObject Part_UpperArm_R, Part_UpperArm_L, Part_UpperArmOnly_R, Part_UpperArmOnly_L;
    public SceneObject Part_ForeArm_R, Part_ForeArm_L, Part_ForeArm_NoHand_R, Part_ForeArm_NoHand_L;

    [NotStored] public readonly List<ObjectTimer> spawnedPartsToRemoveSoon = [];
    [NotStored] public float testTime;
    [NotStored] public int checkCounter;

    ObjectPool pool;

    public override void OnFirstFrame()
    {
        (Singleton, pool) = (this, new ObjectPool(Object));
        SceneObject[] templates =
        [
            Full_Arm_R, Full_Arm_L, Full_Leg_R, Full_Leg_L, Full_Head, Part_Calf_R, Part_Calf_L, Part_Thigh_R, Part_Thigh_L, Part_Hand_R,
            Part_Hand_L, Part_UpperArm_R, Part_UpperArm_L, Part_UpperArmOnly_R, Part_UpperArmOnly_L, Part_ForeArm_R, Part_ForeArm_L,
            Part_ForeArm_NoHand_R, Part_ForeArm_NoHand_L,
        ];
        foreach (var template in templates)
            if (template) pool.Preload(template, Preloaded);
    }

    public override void OnFrame()
    {
        if (PauseState.bPaused) return;
        if ((testTime += Time.Delta) > 5) testTime = 0;
        var timers = spawnedPartsToRemoveSoon;
        foreach (var timer in timers)
            if (timer) timer.spentTime += Time.Delta;
        if (timers.Count == 0) return;
        checkCounter = (checkCounter + 1) % timers.Count;
        if (!timers[checkCounter]) timers.RemoveAt(checkCounter);
        else if (hasLainEnough(timers[checkCounter])) despawnInternal(timers[checkCounter].Object);
    }

    /// <summary>It is still inactive, at the origin. Null for a zone that does not come off.</summary>
    public SceneObject instantiatePart(HitZone hz, BodyState bs)
    {
        var template = findTemplateForBodyPart(hz, bs);
        if (!template) return null;
        var part = pool.Take(template, Vector3.Zero, Quaternion.Identity);
        var timer = part.GetOrAdd<ObjectTimer>();
        timer.spentTime = 0;
        spawnedPartsToRemoveSoon.Add(timer);
        return part;
    }

    /// <summary>The zone with what still hangs on it.</summary>
    public SceneObject findTemplateForBodyPart(HitZone hz, BodyState bs) => hz switch
    {
        HitZone.Hand_R => Part_Hand_R,
        HitZone.ForeArm_R => bs.has(HitZone.Hand_R) ? Part_ForeArm_R : Part_ForeArm_NoHand_R,
        HitZone.UpperArm_R => bs.has(HitZone.ForeArm_R) ? Full_Arm_R : Part_UpperArmOnly_R,
        HitZone.Calf_R => Part_Calf_R,
        HitZone.Thigh_R => bs.has(HitZone.Calf_R) ? Full_Leg_R : Part_Thigh_R,
        HitZone.Hand_L => Part_Hand_L,
        HitZone.ForeArm_L => bs.has(HitZone.Hand_L) ? Part_ForeArm_L : Part_ForeArm_NoHand_L,
        HitZone.UpperArm_L => bs.has(HitZone.ForeArm_L) ? Full_Arm_L : Part_UpperArmOnly_L,
        HitZone.Calf_L => Part_Calf_L,
        HitZone.Thigh_L => bs.has(HitZone.Calf_L) ? Full_Leg_L : Part_Thigh_L,
        HitZone.Head => Full_Head,
        _ => null,
    };

    /// <summary>Back into the pool: from now on it is neither this list's nor its zombie's.</summary>
    public void despawnInternal(SceneObject part)
    {
        var (worn, timer) = (part.Get<BodyPartRemoveOnDespawn>(), part.Get<ObjectTimer>());
        if (worn && worn.helmetToRemove) Destroy(worn.helmetToRemove);
        spawnedPartsToRemoveSoon.Remove(timer);
        if (timer.owner) timer.owner.spawnedParts.Remove(part);
        timer.owner = null;
        pool.GiveBack(part);
    }

    static bool hasLainEnough(ObjectTimer timer)
    {
        var camera = Camera.Main;
        if (timer.spentTime <= LiesAtLeast || !camera) return false;
        var body = timer.Object.GetBelow<Body>(inactive: true);         // the part's own object stays at the origin
        var at = (body ? body.Object : timer.Object).Position;
        if (IsWithinCameraViewUtil.isWithinCameraView(camera, at)) return timer.spentTime > LiesInView;
        return Vector3.Distance(camera.Object.Position, at) > Near || timer.spentTime > LiesUnseen;
    }
}
