using System.Numerics;

namespace Pellan.Game;

public enum TrafficSpawnMode { Normal, PolicePatrolTowardsPlayer }

/// <summary>Keeps some cars on the roads around the player: they come out of the fog towards him, and are taken away in it.</summary>
public partial class RoadsManager : Published<RoadsManager>
{
    const float AfterRemoving = 0.25f, AfterFailing = 0.2f, StaysAtLeast = 10;          // seconds
    const float NearSquare = 70, Step = 2;                                              // metres
    const int Tries = 10;

    /// <summary>So many drive at most. One that the player has taken still counts.</summary>
    public int MAX_CARS = 1;
    /// <summary>The ordinary car, which is also the taxi.</summary>
    public SceneObject pfb_testCar;
    public SceneObject pfb_ambulance, pfb_policeCar;
    /// <summary>Metres.</summary>
    public float safeDistToAnyCarToSpawn = 7;

    /// <summary>The oldest is the first.</summary>
    [NotStored] public List<CarAI> traffic = [];
    [NotStored] public float delayUntilNextTrafficSpawn;
    /// <summary>0 when one may come next, 1 when one may go.</summary>
    [NotStored] public int traffic_update_frame;

    /// <summary>Cars must not gather where the player's module has him before the map is set up.</summary>
    static bool hasPlayer => MovementControllerTarnwick.Singleton && !MapDef.isPlayerUnplacedSafe();
    static Vector3 here => MovementControllerTarnwick.getPositionSafe();

    public override void OnCreate()
    {
        base.OnCreate();
        ParkedTrafficCarSpawn.forgetPlayer();
    }

    public override void OnFirstFrame() => cacheRoadsData();

    public override void OnFrame()
    {
        if (Input.Down("F4")) spawnTestCarNearPlayer(null, 0, TrafficSpawnMode.Normal);
        if (hasPlayer) ParkedTrafficCarSpawn.bumpSpawnsWithinPlayerRange(Time.Delta);
        if (!PauseState.bPaused && (delayUntilNextTrafficSpawn -= Time.Delta) < 0) spawnNextTrafficGeneric();
    }

    /// <summary>The first cars: where the lanes come nearest to the player, and further along them if that gives too few.</summary>
    public void onSpawnEnemies() => _ = fill([], 0, 0, MAX_CARS / 2) || fill([], -25, 5, MAX_CARS) || fill(null, -45, 35, MAX_CARS);

    public void spawnNextTrafficGeneric()
    {
        traffic.RemoveAll(static x => !x);
        bool hasRoom = traffic.Count < MAX_CARS, wanted = WantedLevel.wantedLevel > 0;
        if (traffic_update_frame == 1)
        {
            delayUntilNextTrafficSpawn = AfterRemoving;
            despawnCarOutsideView();
        }
        else if (hasRoom && wanted) spawnNextTrafficTowardsPlayer_policeChaseChance(WantedLevel.canSpawnNextPoliceCar() ? 50 : 1);
        else if (hasRoom) spawnNextTrafficTowardsPlayer(TrafficSpawnMode.Normal);
        else if (wanted && traffic.Count == MAX_CARS && WantedLevel.canSpawnNextPoliceCar())
            spawnNextTrafficTowardsPlayer(TrafficSpawnMode.PolicePatrolTowardsPlayer);
        traffic_update_frame = 1 - traffic_update_frame;
    }

    public void spawnNextTrafficTowardsPlayer_policeChaseChance(int chance) =>
        spawnNextTrafficTowardsPlayer(Rng.Percent(chance) ? TrafficSpawnMode.PolicePatrolTowardsPlayer : TrafficSpawnMode.Normal);

    public void spawnNextTrafficTowardsPlayer(TrafficSpawnMode mode)
    {
        bool came = mode == TrafficSpawnMode.Normal && Rng.Range(0, 4) != 0
            ? spawnNextTrafficTowardsPlayer_randomMethod(mode)
            : spawnNextTrafficTowardsPlayer_playerRoadMethod(mode);
        delayUntilNextTrafficSpawn = came ? Rng.Range(1.5f, 3) : AfterFailing;
    }

    /// <summary>Towards any junction in view.</summary>
    public bool spawnNextTrafficTowardsPlayer_randomMethod(TrafficSpawnMode mode) =>
        selectRoadFromOutsideViewToWithinView() is var lane && lane && spawnCarOnRoadLeadingTowardsPlayerViewButBeforeFov(lane, mode);

    /// <summary>On one of the three lanes nearest to him.</summary>
    public bool spawnNextTrafficTowardsPlayer_playerRoadMethod(TrafficSpawnMode mode)
    {
        List<PolylineRoad> tried = [];
        while (hasPlayer && tried.Count < 3 && getNearestPointOnRoad(here, out _, out var lane, Fog.End, tried))
        {
            tried.Add(lane);
            if (apart(lane.line.getStartWorld(), here) > Fog.End && spawnCarOnRoadLeadingTowardsPlayerViewButBeforeFov(lane, mode))
                return true;
        }
        return false;
    }

    public PolylineRoad selectRoadFromOutsideViewToWithinView()
    {
        if (!hasPlayer || findHubsWithinRadius(here, Fog.End) is not { Count: > 0 } near) return null;
        foreach (var lane in Rng.Pick(near).entering.FromAnywhere())
            if (lane.getDistanceToStartWorld(here) > Fog.End) return lane.road;
        return null;
    }

    /// <summary>At the last free place before the lane comes out of the fog.</summary>
    public bool spawnCarOnRoadLeadingTowardsPlayerViewButBeforeFov(PolylineRoad bestRoad, TrafficSpawnMode mode)
    {
        float free = -1;
        for (float along = 0; along < bestRoad.line.lenSum; along += Step)
        {
            var point = bestRoad.line.getPointForDist(along);
            if (apart(point, here) < Fog.End) break;
            if (!isAnyTrafficWithinDistXZ(point, safeDistToAnyCarToSpawn)) free = along;
        }
        if (free >= 0) spawnTestCarOnRoadDist(bestRoad, free, mode);
        return free >= 0;
    }

    /// <summary>One in the fog. Or else one whose driver ran away, or that waits behind such a car: the jam would only grow.</summary>
    public void despawnCarOutsideView()
    {
        if (!hasPlayer) return;
        var gone = traffic.Find(static x => x && x.timeSinceSpawn >= StaysAtLeast && apart(x.Object.Position, here) > Fog.End);
        if (!gone) gone = traffic.Find(static x => x && x.isStuckUnseen());
        if (!gone) return;
        traffic.Remove(gone);
        Destroy(gone.Object);
    }

    /// <summary>So many metres on from where a lane comes nearest to him. Answers that lane, or null when no car came.</summary>
    public PolylineRoad spawnTestCarNearPlayer(List<PolylineRoad> roadsToIgnore, float ofsTraveled, TrafficSpawnMode mode)
    {
        if (!hasPlayer || !getNearestPointOnRoad(here, out var nearest, out var lane, NearSquare, roadsToIgnore)) return null;
        float along = lane.line.findTraveledForPointWorld(nearest) + ofsTraveled;
        if (along < 0 || along > lane.line.lenSum) return null;
        if (isAnyTrafficWithinDistXZ(lane.line.getPointForDist(along), safeDistToAnyCarToSpawn)) return null;
        spawnTestCarOnRoadDist(lane, along, mode);
        return lane;
    }

    public void spawnTestCarOnRoadDist(PolylineRoad r, float d, TrafficSpawnMode mode)
    {
        int edge = r.line.findEdgeIndexForPointWorld(r.line.getPointForDist(d + 0.25f));
        var kind = mode == TrafficSpawnMode.Normal ? drawKind() : VehicleKind.Car_Police;
        var car = instantiateCar(kind);
        if (!car) return;
        car.vehicleKind = kind;
        var driver = car.Object.Add<CarAI>();
        driver.startFollowingRoad(r, edge + 1);
        driver.spawnedMode = mode;
        var ahead = r.line.getEdgeDirectionWorld(edge);
        car.Object.SetPose(r.line.getPointForDist(d) + BaseWheeledVehicle.belowLane, Maths.LookRotation(ahead));
        car.Object.SetActive(true);
        traffic.Add(driver);
    }

    public CarNew spawnParkedCarAt(ParkedTrafficCarSpawn spawn, Vector3 position, Vector3 eulerAngles, VehicleKind kind)
    {
        if (instantiateCar(isTrafficKind(kind) ? kind : VehicleKind.Car_Ped) is not CarNew car) return null;
        if (kind != VehicleKind.NotSet) car.vehicleKind = kind;
        car.parkSpot = spawn;
        (car.Object.Position, car.Object.EulerAngles) = (position, eulerAngles);
        car.Object.SetActive(true);
        return car;
    }

    /// <summary>Not active yet, and nobody's. Null for a kind that does not drive in traffic.</summary>
    public BaseVehicle instantiateCar(VehicleKind vk)
    {
        var template = vk switch { VehicleKind.Car_Police => pfb_policeCar, VehicleKind.Car_Ambulance => pfb_ambulance, _ => pfb_testCar };
        return isTrafficKind(vk) && template ? template.Clone().Get<BaseVehicle>() : null;
    }

    public static bool isTrafficKind(VehicleKind kind) => kind is >= VehicleKind.Car_Ped and <= VehicleKind.Car_Taxi;
    public int countPoliceCarSpawned() => traffic.Count(static x => x && x.isPoliceCar());
    public bool isAnyTrafficWithinDistXZ(Vector3 pos, float d) => traffic.Exists(x => x && apart(x.Object.Position, pos) < d);

    [EditorAction]
    public void fprintSpawnedTrafficList()
    {
        foreach (var (i, car) in traffic.Index()) Log.Info($"Traffic [{i}/{traffic.Count}] is {(car ? car.Name : "NULL")}");
    }

    VehicleKind drawKind()
    {
        if (Rng.Range(0, 1000) < countPoliceCarSpawned() switch { 0 => 200, 1 => 5, _ => 0 }) return VehicleKind.Car_Police;
        if (Rng.Percent(20)) return VehicleKind.Car_Ambulance;
        return Rng.Percent(10) ? VehicleKind.Car_Taxi : VehicleKind.Car_Ped;
    }

    /// <summary>True when there are more than enough. With a list, each lane is used once.</summary>
    bool fill(List<PolylineRoad> used, int leastOffset, int offsetBelow, int enough)
    {
        for (int i = 0; i < Tries; i++)
        {
            var lane = spawnTestCarNearPlayer(used, Rng.Range(leastOffset, offsetBelow), TrafficSpawnMode.Normal);
            if (lane) used?.Add(lane);
            if (traffic.Count > enough) return true;
        }
        return false;
    }
}
