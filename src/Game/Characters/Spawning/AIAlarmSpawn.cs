/*
 * Each spawn enters itself in a shared list from creation to destruction, and the static finders
 * choose from that list by distance to the player or by past use.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Where the reinforcements of an alarm appear, unless the player stands in its box.</summary>
public class AIAlarmSpawn : Component
{
    public static readonly List<AIAlarmSpawn> spawns = [];

    public AITemplateList list;

    [NotStored] public int usageCount;

    public override void OnCreate() => spawns.Add(this);
    public override void OnDestroy() => spawns.Remove(this);

    public static AIAlarmSpawn findNearestToPlayer() => findLeast(static (x, player) => Vector3.Distance(x.Object.Position, player));
    public static AIAlarmSpawn findLeastUsed() => findLeast(static (x, _) => x.usageCount);

    public void spawnOnceGoTo(Vector3 pos)
    {
        var made = list ? list.getRandomInstanceAt(Object) : null;
        if (!made) return;
        // Counted only once somebody was made, so a failed attempt does not make this place look
        // used to findLeastUsed.
        usageCount++;
        made.addInspectBehaviourToTop(pos);
    }

    public bool PointInOABB(Vector3 p)
    {
        var bc = Get<BoxCollider>();
        // Without a box collider the answer is false, so such a spawn is never ruled out.
        return bc && bc.ContainsPoint(p);
    }

    /// <summary>The first among equals.</summary>
    static AIAlarmSpawn findLeast(Func<AIAlarmSpawn, Vector3, float> measure)
    {
        if (!MovementControllerTarnwick.Singleton) return null;
        var player = MovementControllerTarnwick.Singleton.Object.Position;
        // Null when no spawn is left outside the player's reach, so callers must check.
        return spawns.Where(x => !x.PointInOABB(player)).MinBy(x => measure(x, player));
    }
}
