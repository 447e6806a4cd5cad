/*
 * Measures the thread time of setting up cars and of frames in which ten grenades go off among
 * them. Run loads a small scene, waits until the game is ready and plays the rehearsal, then calls
 * SetUp and three rounds of Grenades. What was loaded or compiled earlier makes later rounds
 * cheaper, so the order of these calls is part of what is measured. Game time passes only through
 * Frame, which moves the game on by a sixtieth of a second.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using static Pellan.Engine.Lifetime;

/// <summary>What it costs to set a car up, and to blow ten of them up.</summary>
static class CarDamageBench
{
    const int FramesASecond = 60;

    /// <summary>
    /// Park goes through these in turn, so the first five cars are one of each kind. The rows of
    /// SetUp rely on that.
    /// </summary>
    static readonly string[] kinds = ["PassengerCar", "PoliceCar", "Ambulance", "DeliveryTruck", "MilitaryTruck"];

    public static void Run()
    {
        SceneFiles.Add("Car park", """
            objects:
            - {name: Map, components: [MapDef: {forcedGameMode: CustomScriptableMode}]}
            - {name: Floor, position: [0, -0.5, 0], scale: [300, 1, 300], static: true, components: [BoxCollider]}
            - {name: Walkable, components: [NavBounds: {size: [80, 10, 60]}]}
            - {name: Start, position: [0, 1.3, -16], components: [Spawn]}
            """);
        Loop.Start("Car park");
        while (!MapDef.bGameReady) Frame();
        Physics.WarmUp();
        double start = ThreadClock.Now;
        World.First<CarRehearsal>().play();
        // The time covers the thirty frames that pass here, not just the call of play.
        Wait(0.5f);
        double rehearsal = ThreadClock.Now - start;
        Wait(2);
        Head();
        Row("the rehearsal behind the loading cover, ms", rehearsal, "");
        SetUp();
        Grenades("ten grenades, 10 cars, 30 fallen, first time");
        Grenades("the second time");
        Grenades("the third time");
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    /// <summary>The copy and the frame in which it is set up.</summary>
    static void SetUp()
    {
        // Ten cars of each of five kinds. Entry 0 is the first car of all, 1 to 4 are the first of
        // the other kinds, and from 5 on each kind has been seen before.
        var times = new double[10 * kinds.Length];
        for (int i = 0; i < times.Length; i++)
        {
            double start = ThreadClock.Now;
            var car = Park(i, Vector3.Zero);
            Frame();
            Frame();            // at 60 frames a second one of two has a physics step
            times[i] = ThreadClock.Now - start;
            // Outside the measured time. The car goes before the next one is parked in the same
            // place.
            DestroyNow(car.Object);
            Wait(0.1f);
        }
        Row("setting up the first car, ms", times[0], "8");
        Row("  the first of another kind, worst, ms", times[1..kinds.Length].Max(), "8");
        Row("  later ones: median, ms", times[kinds.Length..].Order().ElementAt(times.Length / 2), "8");
        Row("  worst, ms", times[kinds.Length..].Max(), "8");
    }

    static void Grenades(string title)
    {
        var cars = Enumerable.Range(0, 10).Select(i => Park(i, PlaceOf(i))).ToList();
        // Three soldiers beside each car: i / 3 picks the car and i % 3 - 1 shifts them by -1, 0
        // or 1 m.
        for (int i = 0; i < 30; i++)
            Templates.Get("SoldierDefender").Clone(PlaceOf(i / 3) + new Vector3(2.5f, 0, i % 3 - 1), Quaternion.Identity).SetActive(true);
        Wait(0.1f);
        AITargetBase.killAllExceptPlayer();
        Wait(5);
        GC.Collect();           // what making them has left behind is no cost of the grenades
        for (int i = 0; i < 10; i++)
        {
            var at = PlaceOf(i) + new Vector3(1.6f, 0.1f, 2);
            var grenade = Templates.Get("Grenade_Thrown").Clone(at, Quaternion.Identity).Get<GrenadeScript>();
            (grenade.grenadeTimer, grenade.minimumForce, grenade.maximumForce) = (0.5f, 0, 0);
            grenade.bulletOwner = MovementControllerTarnwick.Singleton;
            // Switched on after timer, forces and owner are set. No frame passes between the ten,
            // so they go off together within the measured five seconds.
            grenade.Object.SetActive(true);
        }
        var times = Enumerable.Range(0, 5 * FramesASecond).Select(_ => Frame()).Order().ToArray();
        Row($"{title}: worst frame, ms", times[^1], "16");
        Row("  second worst, ms", times[^2], "16");
        Row("  median of five seconds, ms", times[times.Length / 2], "");
        // With the five measured seconds this makes the 20 s of the next row.
        Wait(15);
        Row("  wrecks that are awake 20 s later", cars.Count(x => !x.rb.Sleeping), "0");
        foreach (var car in cars) Destroy(car.Object);
        AITargetBase.removeAllAIs();
        // The next round parks its cars in the same places, so the old ones get a second to
        // disappear.
        Wait(1);
    }

    /// <summary>
    /// Two rows of five, 5 m apart in a row and 9 m between the rows: car 7 stands at x 0, z 9.
    /// </summary>
    static Vector3 PlaceOf(int car) => new(car % 5 * 5 - 10, 0, car / 5 * 9);

    static CarNew Park(int number, Vector3 ground)
    {
        var car = Templates.Get(kinds[number % kinds.Length]).Clone(ground + new Vector3(0, 0.6f, 0), Quaternion.Identity);
        car.SetActive(true);
        return car.Get<CarNew>();
    }

    static void Wait(float seconds)
    {
        // A part of a frame counts as a whole one: 0.5 s are 30 frames, 0.51 s are 31.
        for (int i = 0; i < seconds * FramesASecond; i++) Frame();
    }

    static double Frame() => ThreadClock.Frame(1.0 / FramesASecond);
}
