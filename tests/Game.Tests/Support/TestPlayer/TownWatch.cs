/*
 * Watches a running town for a test that calls Look after each frame. Contact with the player's
 * vehicle is noted in every frame; the rest waits until a second of game time has passed, when
 * stale entries are dropped and the driving cars and living walkers are examined. The results pile
 * up in the public properties for the test to read at the end.
 */
using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Looks at a town's traffic and people once a second, and notes what should not be.</summary>
public sealed class TownWatch
{
    /// <summary>Metres: so long a queue may grow behind the player or a car that nobody drives.</summary>
    const float Queue = 45;
    const float MostOffLane = 3;

    /// <summary>
    /// The place where the car was last found to have moved on, and the time of that. It stays put
    /// while a car creeps: at 0.4 m a second the halt ends at the third look, after 1.2 m.
    /// </summary>
    readonly Dictionary<CarAI, (Vector3 place, float since)> cars = [];
    /// <summary>
    /// A car or person in reported adds no second fault. Cars in rammed are excused from the lane
    /// check, and excuse halts near them.
    /// </summary>
    readonly HashSet<Component> reported = [], rammed = [];
    float nextLook;

    public List<string> Faults { get; } = [];
    public List<int> CarCounts { get; } = [];
    public List<int> PeopleCounts { get; } = [];
    public HashSet<PedState> Doings { get; } = [];
    public int CarsMet { get; private set; }

    /// <summary>Of a car that was held up neither by the player, nor by one that he rammed or that nobody drives.</summary>
    public (float Seconds, string Where) LongestHalt { get; private set; }

    /// <summary>How often somebody walked on a pavement or a crossing, and how often on a lane elsewhere.</summary>
    public int OnWalkway { get; private set; }
    public int InTheRoad { get; private set; }

    static Vector3 Here => MovementControllerTarnwick.getPositionSafe();

    /// <summary>After each frame.</summary>
    public void Look()
    {
        // Stands before the once-a-second gate, because a short contact could begin and end
        // between two looks.
        NoteRamming();
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + 1;
        reported.RemoveWhere(x => !x);
        // IsHeldUp reads the position of each rammed car, so destroyed ones must be gone before
        // the cars are examined.
        rammed.RemoveWhere(x => !x);
        foreach (var gone in cars.Keys.Where(x => !x).ToList()) cars.Remove(gone);
        var driving = RoadsManager.Singleton.traffic.FindAll(IsDriving);
        var people = PedsManager.Singleton.walkingPeds.FindAll(x => x && x.bIsAlive);
        driving.ForEach(LookAt);
        people.ForEach(LookAt);
        CarCounts.Add(driving.Count);
        PeopleCounts.Add(people.Count);
    }

    void NoteRamming()
    {
        var own = MovementControllerTarnwick.Singleton.curVeh;
        if (!own) return;
        foreach (var car in RoadsManager.Singleton.traffic)
            if (car && (IsBefore(own.Object, car.Object) || IsBefore(car.Object, own.Object))) rammed.Add(car);

        // Tried from both sides, as the box turns with its owner: 3 m aside and 2 m along is
        // outside, but for a car turned by 90 degrees it is 2 m aside and 3 m along, and counts.
        static bool IsBefore(SceneObject a, SceneObject b) => Vector3.Abs(a.InversePoint(b.Position)) is { X: < 2.4f, Z: < 5 };
    }

    static bool IsDriving(CarAI car) => car && car.Enabled && car.vehicleCommand == VehicleAICommand.RandomTrafficMove;

    void LookAt(CarAI car)
    {
        var at = car.Object.Position;
        if (!cars.TryGetValue(car, out var last)) CarsMet++;
        // A car seen for the first time has the default entry, so its clock starts here. An
        // excused halt restarts the clock at each look.
        if (last == default || Vector3.Distance(at, last.place) > 1 || IsHeldUp(at)) cars[car] = last = (at, Time.Now);
        if (Time.Now - last.since > LongestHalt.Seconds) LongestHalt = (Time.Now - last.since, $"{at:0} before {WhatStops(car)}");

        if (rammed.Contains(car) || car.curPoint == 0) return;
        float off = (car.curRoad.line.findNearestPointWorldXZ(at) - at).Flat().Length();
        if (off > MostOffLane && reported.Add(car)) Faults.Add($"a car is {off:0.#} m off its lane at {at:0}");
    }

    static string WhatStops(CarAI car)
    {
        var (from, ahead) = (car.Object.Point(new(0, 0.35f, 3)), car.Object.Forward);
        return Physics.SphereCast(from, 0.7f, ahead, out var hit, 8, Layers.Mask("Default", "Vehicle")) ? hit.Object.Path : "nothing";
    }

    /// <summary>
    /// A rammed car is at distance zero from itself, so its own halts are excused too. A vehicle
    /// without a CarAI counts as one that nobody drives.
    /// </summary>
    bool IsHeldUp(Vector3 at) => Vector3.Distance(Here, at) < Queue && IsOnLane(Here, 3.5f)
        || rammed.Any(x => Vector3.Distance(x.Object.Position, at) < Queue)
        || World.All<BaseVehicle>().Exists(x => !IsDriving(x.Get<CarAI>()) && Vector3.Distance(x.Object.Position, at) < Queue
            && IsOnLane(x.Object.Position, 3.5f));

    /// <summary>Or on a junction.</summary>
    static bool IsOnLane(Vector3 place, float within) => RoadsManager.Singleton.findHubsWithinRadius(place, 9).Count > 0
        || RoadsManager.Singleton.getNearestPointOnRoad(place, out var lane, out _, 10, null) && (lane - place).Flat().Length() < within;

    void LookAt(VxThirdPersonAI person)
    {
        var at = person.Object.Position;
        if (at.Y < -3 && reported.Add(person)) Faults.Add($"somebody has fallen to {at:0}");
        if (person.getTopBeh() is not VxBehaviourPed life) return;
        Doings.Add(life.state);
        // The walkway is asked first, so that somebody on a crossing is not counted as walking in
        // the road.
        if (Navigation.Nearest(at, 0.7f, out _, NavDistanceUtil.MASK_PEDWALK)) OnWalkway++;
        else if (IsOnLane(at, 1.5f)) InTheRoad++;
    }
}
