using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Notices soldiers who are stuck on their way, off the navigation mesh, or below the ground.</summary>
/// <param name="lowestFloor">Its height.</param>
public sealed class SoldierWatch(float lowestFloor)
{
    const float StuckAfter = 20, OneSpot = 1;

    readonly Dictionary<VxThirdPersonAI, (Vector3 spot, float since)> halts = [];

    public readonly List<string> faults = [];

    /// <summary>Seconds that anybody with a goal has spent on one spot.</summary>
    public float LongestHalt { get; private set; }

    /// <summary>After each frame. False when something is wrong with him: he should be taken out or brought back.</summary>
    public bool IsWell(VxThirdPersonAI soldier)
    {
        string fault = soldier.getChestPosOrOrigin().Y < lowestFloor - 0.5f ? "fell through the floor"
            : soldier.nma.Enabled && !soldier.nma.OnMesh ? "left the mesh"
            : HaltOf(soldier) > StuckAfter ? "is stuck"
            : null;
        if (fault == null) return true;
        faults.Add($"{Time.Now:0} s: one {fault} at {soldier.Object.Position:0.0}: {soldier.getTopBeh()}, {soldier._ragdoll._state}");
        halts.Remove(soldier);
        return false;
    }

    float HaltOf(VxThirdPersonAI soldier)
    {
        var at = soldier.Object.Position;
        bool wantsToMove = soldier.bIsAlive && (!soldier.nma.Enabled || !soldier.nma.Stopped && !soldier.hasAgentReachedTarget());
        if (!wantsToMove || !halts.TryGetValue(soldier, out var halt) || Vector3.Distance(at, halt.spot) > OneSpot)
            halts[soldier] = halt = (at, Time.Now);
        LongestHalt = Math.Max(LongestHalt, Time.Now - halt.since);
        return Time.Now - halt.since;
    }
}
