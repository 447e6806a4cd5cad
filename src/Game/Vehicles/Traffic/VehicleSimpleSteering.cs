namespace Pellan.Game;

public enum AimAtType { None, Simple, WithRaycast }

/// <summary>
/// A script's hand on a vehicle: drives it along waypoints, aims a tank's gun, and tells the threads that wait for either.
/// It lets go while the player drives.
/// </summary>
[Needs<BaseWheeledVehicle>]
public class VehicleSimpleSteering : Component
{
    const float Reached = 4, Speed = 5;                         // metres, and metres a second
    const float GunSpeed = 15, OnTarget = 0.2f;                 // degrees a second, and degrees
    const float AimHeld = 0.25f;                                // seconds

    /// <summary>Where it is driving to. Without one it brakes.</summary>
    public Waypoint curPoint;
    public SceneObject aimTarget;
    /// <summary>Whether the line of fire must be clear too.</summary>
    public AimAtType aimAtType;

    [NotStored] public BaseWheeledVehicle veh;
    [NotStored] public Tank vehTank;
    [NotStored] public float timeSpentOnCurrentTarget;
    [NotStored] public bool bReachedCurrentTarget;

    public override void OnCreate() => (veh, vehTank) = (Get<BaseWheeledVehicle>(), Get<Tank>());

    public override void OnFrame()
    {
        if (!veh || hasPlayerTakenControlOfVehicle()) return;
        if (PauseState.bPaused)
        {
            veh.fullBrake();
            return;
        }
        followPath();
        if (vehTank && aimTarget) aim();
        else if (aimAtType != AimAtType.None && !bReachedCurrentTarget) endAim();       // the target is gone: nobody shall wait for ever
    }

    public void beginFollowWaypoints(Waypoint wp) => curPoint = wp;

    public void beginAimAt(SceneObject nt, AimAtType type) =>
        (aimTarget, aimAtType, timeSpentOnCurrentTarget, bReachedCurrentTarget) = (nt, type, 0, false);

    public bool hasPlayerTakenControlOfVehicle() => veh && veh.isDrivedByPlayer();
    public bool checkOtherAimConditions() => aimAtType != AimAtType.WithRaycast || vehTank.checkBarrelRaycast(aimTarget);
    public void onPathDone() => tell(EventForThreadToWait.WaitForMoveDone);
    public void onAimTargetDone() => tell(EventForThreadToWait.WaitForAimDone);

    void tell(EventForThreadToWait what) => ScriptManager.broadcastScriptEvent_ifThisSceneObjectIsScriptObject(what, Object);

    void followPath()
    {
        if (!curPoint)
        {
            veh.fullBrake();
            return;
        }
        if ((curPoint.Object.Position - Object.Position).Flat().Length() < Reached) curPoint = curPoint.nextPoint;
        if (curPoint) veh.steerTowards(curPoint.Object.Position, Speed, 1);
        else onPathDone();
    }

    void aim()
    {
        if (vehTank.aimTowards(aimTarget.Position, GunSpeed) >= OnTarget || !checkOtherAimConditions()) return;
        timeSpentOnCurrentTarget += Time.Delta;
        if (timeSpentOnCurrentTarget > AimHeld && !bReachedCurrentTarget) endAim();
    }

    void endAim()
    {
        bReachedCurrentTarget = true;
        onAimTargetDone();
    }
}
