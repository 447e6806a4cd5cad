/*
 * Leads a test player through errands in the open town and records what he could not do. DriveOn,
 * Roam and Visit all go through DriveTo, which finds him a car when he has none and leaves him in
 * it on success. Whatever the errand, frames pass through the tester's Frame callback, which runs
 * the caller's frame and then keeps the clock, his health and the list of unseen streets. The town
 * must be open before a tour is made.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>The test player's day in the open town: he drives down every street, calls at the doors and strolls about.</summary>
sealed class TownTour
{
    const float Speed = 11, Passed = 12;            // metres a second; metres from the middle of a street

    readonly TestPlayer tester;
    readonly Random chance;
    /// <summary>
    /// A copy made at construction, from the roads as they are then; it only shrinks.
    /// </summary>
    readonly List<Vector3> unseen = [.. Streets];
    BaseVehicle car;

    public TownTour(int seed, Action<double> frame)
    {
        chance = new(seed);
        tester = new(seed)
        {
            FrameSeconds = 1 / 60.0,
            Frame = seconds =>
            {
                // The caller's frame runs before the clock moves, so a callback that reads Seconds
                // sees the time at the frame's start.
                frame(seconds);
                Seconds += seconds;
                Player.curHealth = Immortal;
                // Passing within 12 m of a middle is enough, on foot or at the wheel, whatever he
                // was heading for.
                unseen.RemoveAll(x => Vector3.Distance(x, Player.Object.Position) < Passed);
                if (UISaveSlots.Singleton.Object.Active) UISaveSlots.hideWindow();
                if (MessageBoxYesNoAd.isVisible()) MessageBoxYesNoAd.Singleton.onClickedNo();
            },
        };
    }

    public double Seconds { get; private set; }
    public int StreetsLeft => unseen.Count;
    public int CarsWrecked { get; private set; }
    public List<string> GivenUp { get; } = [];

    /// <summary>The middle of each.</summary>
    public static IEnumerable<Vector3> Streets =>
        RoadsManager.Singleton.roads.Where(x => !x.Name.EndsWith('b')).Select(x => x.line.getPointForDist(x.line.lenSum / 2));

    /// <summary>Those for people on foot.</summary>
    public static List<TriggerInteriorEntrance> Doors => TriggerInteriorEntrance.entrances.FindAll(x => x.bEntrance && x.bReactToPlayer);

    /// <summary>To the nearest street that he has not seen, or to any.</summary>
    public void DriveOn() =>
        DriveTo(unseen.Count > 0 ? unseen.MinBy(x => Vector3.Distance(x, Player.Object.Position)) : AnyOf([.. Streets]));

    public void Roam()
    {
        DriveOn();
        GetOut();
        // Needs at least one node within 70 m, as AnyOf cannot choose from an empty list.
        var goal = AnyOf(PedsManager.Singleton.findNodesWithinRadius(tester.Feet, 70)).Object.Position;
        Check(tester.WalkTo(goal, 2), $"walk to {goal:0}");
        tester.WaitUntil(() => false, 20);
    }

    public void Visit(TriggerInteriorEntrance door)
    {
        RoadsManager.Singleton.getNearestPointOnRoad(door.Object.Position, out var kerb, out _, 100, null);
        DriveTo(kerb);
        GetOut();
        if (!Check(tester.GoThrough(door), $"enter {door.targetInterior}")) return;
        tester.WaitUntil(() => false, 10);
        Check(tester.GoThrough(door.pair), $"leave {door.targetInterior}");
    }

    void DriveTo(Vector3 place)
    {
        if (!Player.curVeh) GetIn();
        // The drive also stops when the engine dies, so the engine is asked again before this
        // counts as an arrival.
        if (tester.DriveTo(place, Speed, seconds: 120, until: () => car.bEngineDead) && !car.bEngineDead) return;
        if (car.isAlive() && !car.bEngineDead)          // many knocks set the engine on fire, and take none of the car's health
        {
            List<Collider> near = [];
            Physics.OverlapBox(Bounds.FromCenter(car.Object.Position, new(7, 0.6f, 7)), near, Layers.Mask("Default", "Vehicle"), false);
            var others = near.Where(x => !x.Object.IsBelow(car.Object) && x.Object != car.Object).Select(x => x.Name);
            Check(false, $"drive to {place:0}; tilted by {Maths.Angle(car.Object.Up, Vector3.UnitY):0}, near {string.Join(", ", others)}");
            // Otherwise DriveOn could pick the same nearest street again and again. After a wreck
            // the street stays listed and is tried with another car.
            unseen.Remove(place);
        }
        else CarsWrecked++;
        // He gets out first, so that he is not inside the car when it is destroyed.
        Player.exitCurrentVehicle();
        Lifetime.DestroyNow(car.Object);
    }

    /// <summary>When his car is wrecked, stuck or gone he gets a new one.</summary>
    void GetIn()
    {
        if (car && car.isAlive() && Check(tester.GetIn(car), $"get into the car at {car.Object.Position:0}")) return;
        if (car) Lifetime.Destroy(car.Object);
        var roads = RoadsManager.Singleton;
        // The nearest street middle with no traffic within 10 m. MinBy throws if none is free,
        // since a Vector3 cannot be null.
        var free = Streets.Where(x => !roads.isAnyTrafficWithinDistXZ(x, 10)).MinBy(x => Vector3.Distance(x, tester.Feet));
        roads.getNearestPointOnRoad(free, out _, out var lane, 4, null);
        car = roads.instantiateCar(VehicleKind.Car_Ped);
        car.Object.SetPose(free, Maths.LookRotation(lane.line.getEdgeDirectionWorld(lane.line.findEdgeIndexForPointWorld(free))));
        car.Object.SetActive(true);
        Player.warpToVehicle(car);
    }

    void GetOut() => Check(tester.GetOut(), "get out");

    T AnyOf<T>(List<T> things) => things[chance.Next(things.Count)];

    bool Check(bool done, string errand)
    {
        if (done) return true;
        GivenUp.Add($"after {Seconds:0} s, at {tester.Feet:0}, he could not {errand}");
        // Lets time pass even when an errand fails at once, so that loops which wait for Seconds
        // come to an end.
        tester.Frame(tester.FrameSeconds);
        return false;
    }
}
