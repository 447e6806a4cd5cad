using System.Numerics;

namespace Pellan.Game;

public enum VehicleAICommand { None, RandomTrafficMove, FullStop, DoNothing_DriverLeftVehicle, FollowCustomPath, DriveTowardsMovingObject }

/// <summary>
/// The hands and feet of a character at the wheel: keeps a lane, takes its turn at junctions, chases. What to do is his decision
/// (VxBehaviourPedDriver). Who sits in the car is in CarAI.Seats.cs.
/// </summary>
[Needs<BaseWheeledVehicle>]
public partial class CarAI : Component
{
    public enum VehicleManuver { Default, ReverseSimple, ReverseRotate, Stop }

    const float TownSpeed = 4, PatrolSpeed = 8, FullSpeed = 20;                         // metres a second
    const float AsksForHub = 1, Reached = 0.8f, Caught = 4, GlidesBeyond = 23;          // metres
    const float FacesTarget = 25;                                                       // degrees
    const float StuckAfter = 60, Near = 10, HalfLength = 2.5f;                          // seconds, metres
    /// <summary>Of the full lock. With more he would cut the corner, over the pavement and whoever waits there.</summary>
    const float TurnsAtJunctions = 0.6f;

    public static readonly List<CarAI> allAIs = [];

    [NotStored] public BaseWheeledVehicle veh;
    [NotStored] public VehicleAICommand vehicleCommand;
    [NotStored] public PolylineRoad curRoad;
    /// <summary>The node of the lane that it drives to.</summary>
    [NotStored] public int curPoint;
    /// <summary>The junction that is its own just now.</summary>
    [NotStored] public RoadHub curHub;
    [NotStored] public float timeSinceSpawn;
    [NotStored] public TrafficSpawnMode spawnedMode;
    /// <summary>Only its first point is driven to.</summary>
    [NotStored] public VehiclePath customPath;
    [NotStored] public SceneObject movingTarget;
    [NotStored] public VehicleManuver man;

    float standsFor;                // seconds

    public override void OnCreate() => veh = Get<BaseWheeledVehicle>();

    public override void OnFirstFrame()
    {
        After(AMoment, INVOKABLE_spawnDriverPed_andPassFuther);
        allAIs.Add(this);
    }

    public override void OnDisable() => detachFromHub();
    public override void OnDestroy() => allAIs.Remove(this);

    public override void OnFrame()
    {
        if (PauseState.bPaused)
        {
            veh.fullBrake();
            return;
        }
        timeSinceSpawn += Time.Delta;
        standsFor = hasStopped() ? standsFor + Time.Delta : 0;
        switch (vehicleCommand)
        {
            case VehicleAICommand.RandomTrafficMove when curRoad: followRoad(); break;
            case VehicleAICommand.FullStop or VehicleAICommand.DoNothing_DriverLeftVehicle: veh.fullBrake(); break;
            case VehicleAICommand.FollowCustomPath when customPath is { nodes: [var first, ..] }: drive(first, FullSpeed); break;
            case VehicleAICommand.DriveTowardsMovingObject when movingTarget: chase(); break;
        }
    }

    public void startFollowingRoad(PolylineRoad r, int edgeIndex) => (veh, curRoad, curPoint) = (Get<BaseWheeledVehicle>(), r, edgeIndex);

    public bool hasStopped() => MathF.Abs(veh.currentSpeed) < 0.1f;
    public void disableFakePhysics() => veh.setFakePhysics(false);
    public void setSirenState(bool b) => veh.setSirenState(b);

    /// <summary>It is in nobody's way once it is gone: the player, who has not taken it, neither sees it nor is near.</summary>
    public bool isStuckUnseen() => Enabled && standsFor > StuckAfter && veh.distanceToPlayerSq > Near * Near
        && Camera.Main && !isInView(HalfLength) && !isInView(-HalfLength);

    public void detachFromHub()
    {
        if (curHub && curHub.curUser == this) curHub.curUser = null;
        curHub = null;
    }

    public bool canEasilyDriveToPosition(Vector3 pos, VehiclePath outPath) => canEasilyDriveToPosition_STRAIGHT(pos, outPath);

    public bool canEasilyDriveToPosition_STRAIGHT(Vector3 target, VehiclePath outPath)
    {
        for (int i = -2; i <= 2; i++)
        {
            var aside = Object.Right * (0.3f * i);
            if (Physics.Line(Object.Position + Object.Forward + aside, target + aside, out _, Layers.Default)) return false;
        }
        outPath?.nodes.Clear();
        outPath?.nodes.Add(target);
        return true;
    }

    /// <summary>A junction is held from just before the end of the lane into it until the start of the lane out of it.</summary>
    void followRoad()
    {
        var node = curRoad.line.getWorldPoint(curPoint);
        float left = (node - Object.Position).Flat().Length();
        if (left < AsksForHub && curRoad.isLastPoint(curPoint) && !tryToTake(curRoad.targetHub))
        {
            veh.fullBrake();
            return;
        }
        if (curHub == curRoad.sourceHub && curPoint > 0 && curHub != curRoad.targetHub) detachFromHub();
        float speed = isPoliceCar() && spawnedMode == TrafficSpawnMode.PolicePatrolTowardsPlayer ? PatrolSpeed : TownSpeed;
        if (left < Reached) aimAtNextNode();
        else if (veh.distanceToPlayerSq <= GlidesBeyond * GlidesBeyond) drive(node, speed, curPoint == 0 ? TurnsAtJunctions : 1);
        else
        {
            veh.setFakePhysics(true);
            veh.fakeMoveTowards(node, speed);
        }
    }

    bool isInView(float ahead) => PedsManager.isInsideCameraView(Camera.Main, Object.Point(new(0, 0, ahead)));

    bool tryToTake(RoadHub hub)
    {
        if (!hub || hub.curUser) return hub && hub.curUser == this;
        detachFromHub();
        (curHub, hub.curUser) = (hub, this);
        return true;
    }

    void aimAtNextNode()
    {
        if (curRoad.line.isValidIndex(++curPoint)) return;
        (curRoad, curPoint) = (curRoad.targetHub.getRandomExitExcept(curRoad.complementRoad), 0);
        if (!curRoad) veh.fullBrake();
    }

    /// <summary>Blocked, it backs out with its nose swinging towards the target. Once there, it stays.</summary>
    void chase()
    {
        disableFakePhysics();
        var target = movingTarget.Position;
        if (Vector3.Distance(Object.Position, target) < Caught)
        {
            man = VehicleManuver.Stop;
            driverBeh?.onCarReachedMovingTarget(this, movingTarget);
        }
        switch (man)
        {
            case VehicleManuver.Default:
                if (veh.steerTowards(target, FullSpeed, 1)) man = VehicleManuver.ReverseRotate;
                break;
            case VehicleManuver.ReverseSimple: veh.steerTowards(target, -FullSpeed, 1); break;
            case VehicleManuver.ReverseRotate:
                veh.steerTowards(target, -FullSpeed, -1);
                if (veh.getAngleTowardsTarget(movingTarget) < FacesTarget) man = VehicleManuver.Default;
                break;
            default: veh.fullBrake(); break;
        }
    }

    void drive(Vector3 to, float speed, float steerMult = 1)
    {
        disableFakePhysics();
        veh.steerTowards(to, speed, steerMult);
    }
}
