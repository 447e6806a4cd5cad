using System.Numerics;

namespace Pellan.Game;

public enum CarParkState { WaitingForTrigger, Triggered }

/// <summary>A parking place. Its car is put there once, just before the player could see it.</summary>
public class ParkedTrafficCarSpawn : Component
{
    const float LookEvery = 0.5f, BeyondFog = 1.1f;

    public static readonly List<ParkedTrafficCarSpawn> allParks = [];

    static Vector3 prevPos;
    static float delayUntilNextSpawn = 1;

    public VehicleKind kindToSpawn;
    /// <summary>Has no effect: there is always a car.</summary>
    public int percentChance = 50;

    [NotStored] public CarParkState state;
    [NotStored] public CarNew car;

    public override void OnCreate() => allParks.Add(this);
    public override void OnDestroy() => allParks.Remove(this);

    public override void OnFrame()
    {
        if (DebugLines.On) DebugLines.ShowBox(Bounds.FromCenter(Vector3.Zero, new(2, 1, 4)), Object.LocalToWorld, new(0, 1, 1, 0.5f));
    }

    /// <summary>In a new map he is somewhere new, even at the same place.</summary>
    public static void forgetPlayer() => (prevPos, delayUntilNextSpawn) = (new(float.MaxValue), 0);

    public static void bumpSpawnsWithinPlayerRange(float dt)
    {
        if (!MovementControllerTarnwick.Singleton) return;
        if (delayUntilNextSpawn > 0)
        {
            delayUntilNextSpawn -= dt;
            return;
        }
        delayUntilNextSpawn = LookEvery;
        var here = MovementControllerTarnwick.getPositionSafe();
        if (Vector3.Distance(here, prevPos) < 1) return;
        prevPos = here;
        foreach (var place in allParks)
            if (place.state == CarParkState.WaitingForTrigger && Vector3.Distance(place.Object.Position, here) < BeyondFog * Fog.End)
                place.spawnCar();
    }

    public void spawnCar()
    {
        state = CarParkState.Triggered;
        car = RoadsManager.Singleton.spawnParkedCarAt(this, Object.Position, Object.EulerAngles, kindToSpawn);
    }
}
