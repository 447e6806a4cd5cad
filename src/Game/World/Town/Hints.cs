using System.Numerics;

namespace Pellan.Game;

public enum ActionHintType { NotSet, Gaming, BrowsingBookcase, FiringRange, BrowseShopWares, Seller, SitOnBench, SitOnGround }
public enum BenchType { NotSet, Bench, OnGround }

/// <summary>A place where a passer-by can do something. He faces the way that it does.</summary>
public abstract class Hint_Base : Component
{
    const float SnapRadius = 2;

    public ActionHintType actionType;

    /// <summary>Who is here, or on his way.</summary>
    [NotStored] public VxThirdPersonAI user;
    [NotStored] public Interior myInterior;

    Vector3? snapped;

    /// <summary>On the navigation mesh. That is made after the scene's objects, so it is looked for when somebody first asks.</summary>
    public Vector3 defaultActionPos => snapped ?? setupActionPos_snapped();

    public virtual bool canSnapToNavmesh() => true;
    public virtual bool canBeLeftAfterTime() => true;
    public virtual Vector3 getRealSitPos() => defaultActionPos;
    public virtual Vector3 getEntryPointPos() => defaultActionPos;
    public virtual SceneObject getTargetSceneObject() => null;

    public override void OnCreate()
    {
        myInterior = Object.GetAbove<Interior>();
        if (!myInterior) myInterior = FakeInteriorForOutside.getOrAlloc();
        myInterior.hints.Add(this);
    }

    public override void OnDestroy() => myInterior.forget(this);

    public Vector3 setupActionPos_snapped()
    {
        snapped = Navigation.Nearest(Object.Position, SnapRadius, out var ground) ? ground : Object.Position;
        return snapped.Value;
    }

    /// <param name="startingSitTimeValue">Seconds that he has sat already; below 0 he stays that much longer.</param>
    public void spawnSittingPedNow(float startingSitTimeValue)
    {
        var ped = PedsManager.spawnPedAt(getRealSitPos(), Object.Rotation);
        if (!ped) return;
        myInterior.takeIn(ped);
        setupSittingPedNow(ped, startingSitTimeValue);
    }

    public void setupSittingPedNow(VxThirdPersonAI character, float startingSitTimeValue)
    {
        setupActionPos_snapped();
        character.addBehaviourPed(false).forcePedSittingNow(this, startingSitTimeValue);
        character.Object.SetPose(getRealSitPos(), Object.Rotation);         // now that no agent holds him on the mesh
    }

    [EditorAction] public void fSpawnSittingPed() => spawnSittingPedNow(0);
}

/// <summary>A machine, a shelf or a stand of a firing range.</summary>
public class Hint_Action : Hint_Base
{
    /// <summary>What he shoots at.</summary>
    public SceneObject customTarget;

    public override SceneObject getTargetSceneObject() => customTarget;

    public override void OnCreate()
    {
        base.OnCreate();
        myInterior.actions.Add(this);
    }
}

/// <summary>Behind a counter. Who stands here stays.</summary>
public class Hint_Seller : Hint_Base
{
    public override bool canBeLeftAfterTime() => false;

    public override void OnCreate()
    {
        actionType = ActionHintType.Seller;
        base.OnCreate();
        myInterior.sellers.Add(this);
    }
}

/// <summary>A seat, marked 0.65 m above the floor with free ground before it; or a place on the ground, marked there.</summary>
public class Hint_Bench : Hint_Base
{
    const float MarkerHeight = 0.65f, StepBack = 0.5f, TryingWalk = 4;

    public BenchType benchType = BenchType.Bench;

    public override bool canSnapToNavmesh() => false;
    public override Vector3 getRealSitPos() => Object.Position - Object.Up * (benchType == BenchType.Bench ? MarkerHeight : 0);
    public override Vector3 getEntryPointPos() => Object.Position + Object.Forward * (benchType == BenchType.Bench ? StepBack : 0);

    public override void OnCreate()
    {
        base.OnCreate();
        myInterior.allBenchs.Add(this);
        if (benchType != BenchType.NotSet)
            actionType = benchType == BenchType.Bench ? ActionHintType.SitOnBench : ActionHintType.SitOnGround;
    }

    /// <summary>The bench has been knocked over.</summary>
    public void giveUp()
    {
        fForceUserStandUpAndLeave();
        Destroy(Object);
    }

    [EditorAction]
    public void fSpawnPedGoingTowardsToSit()
    {
        var ped = spawnWalker(Object.Position + Object.Forward * TryingWalk);
        if (!ped) return;
        ped.addBehaviourPed(false).startWalkingToSitBench(this);
        Log.Info($"Spawned at {ped.Object.Position}");
    }

    [EditorAction]
    public void fForceUserStandUpAndLeave()
    {
        if (user && user.getTopBeh() is VxBehaviourPed sitter) sitter.forceSitterStandUp();
    }

    [EditorAction]
    public void fSpawnSittingPed_OldMethod()
    {
        var ped = spawnWalker(Object.Position);
        if (ped) ped.startIdleAnim("Sitting_Idle2");
    }

    VxThirdPersonAI spawnWalker(Vector3 at)
    {
        var ped = PedsManager.spawnPedAt(at, Object.Rotation);
        if (ped) PedsManager.Singleton.walkingPeds.Add(ped);
        return ped;
    }
}
