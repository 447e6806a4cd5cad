/*
 * Measures one running scene in three states: empty, with 40 braked cars, and with 10 more that
 * drive. The figures for the cars are differences from the empty state. Each state builds on the
 * one before, so the rows for the driving cars include the parked ones, and the three calls of
 * Measure can't change places. Make finds the ground by a ray, so cars are placed only after the
 * scene is ready.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>Ten cars go round on hilly ground while forty stand about: what that adds to a frame with one physics step.</summary>
static class DrivingBench
{
    const int Driving = 10, Parked = 40, Steps = 1500;

    const string Scene = """
        objects:
        - {name: Map, components: [MapDef: {forcedGameMode: CustomScriptableMode}]}
        - name: Land
          components:
          - Terrain: {size: [300, 300], layers: [Asphalt], hills: {height: 2, width: 60, seed: 1}}
          - NavBounds: {size: [10, 20, 10]}
        - {name: Start, position: [0, 4, 0], components: [Spawn]}
        """;

    public static void Run()
    {
        SceneFiles.Add("Driving", Scene);
        Loop.Start("Driving");
        while (!MapDef.bGameReady) Loop.Frame(Time.Step);
        Head();
        var empty = Measure();

        // Two rows of twenty: x runs from -60 to 54 in steps of 6, z is 60 or 70.
        var parked = Enumerable.Range(0, Parked).Select(i => Make(i % 20 * 6 - 60, 60 + i / 20 * 10)).ToList();
        foreach (var car in parked) car.fullBrake();
        var standing = Measure();
        Row($"{Parked} parked on their wheels: ms a step", standing.Ms - empty.Ms, "");
        Row("  awake", parked.Count(x => !x.rb.Sleeping), "0");

        var driving = Enumerable.Range(0, Driving).Select(i => Make(i % 5 * 40 - 90, i / 5 * -50)).ToList();
        // Constant throttle and steering keep a car on a circle, so it stays on the land for the
        // whole measurement.
        foreach (var car in driving) (car.forwardMove, car.sideMove) = (0.6f, 1);
        MovementControllerTarnwick.Singleton.warpToVehicle(driving[0]);
        // No release is posted, so both keys stay down through Measure.
        Input.Post(InputEvent.Down("W"));
        Input.Post(InputEvent.Down("D"));
        var all = Measure();
        Row($"and {Driving} driving, one with the player: ms a step", all.Ms - empty.Ms, "1");
        Row("  bytes a step", all.Bytes - empty.Bytes, "0");
        Row("  slowest of them, m/s", driving.Min(x => x.currentSpeed), "");
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    static CarNew Make(float x, float z)
    {
        // The ray starts at height 50, far above hills of height 2, so a car starts 0.7 above the
        // ground at its own place.
        Physics.Ray(new(x, 50, z), -Vector3.UnitY, out var ground);
        var car = Templates.Get("PassengerCar").Clone(ground.Point + Vector3.UnitY * 0.7f, Quaternion.Identity);
        car.SetActive(true);
        return car.Get<CarNew>();
    }

    /// <summary>The mean frame, after as many to settle in.</summary>
    static (double Ms, double Bytes) Measure()
    {
        for (int i = 0; i < Steps; i++) Loop.Frame(Time.Step);
        var (start, bytes) = (ThreadClock.Now, GC.GetAllocatedBytesForCurrentThread());
        for (int i = 0; i < Steps; i++) Loop.Frame(Time.Step);
        return ((ThreadClock.Now - start) / Steps, (double)(GC.GetAllocatedBytesForCurrentThread() - bytes) / Steps);
    }
}
