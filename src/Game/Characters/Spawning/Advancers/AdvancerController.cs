using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The player's comrades at the front: one on each flank, one in the middle and some at his heels. It replaces the fallen, and sends
/// those in cover on to the next node once he is ahead of them. Its nodes and spawn spots are below it.
/// </summary>
public class AdvancerController : Published<AdvancerController>
{
    const float NodesNearPlayerWithin = 100;            // metres
    const float SpawnRestsFor = 5, DecidesEvery = 1;            // seconds

    /// <summary>How straight ahead and how near the next node must be; tried in this order.</summary>
    static readonly (float minDot, float maxDist)[] leaps = [(0.5f, 5), (0.5f, 10), (0.4f, 15), (0.5f, 25), (0.4f, 35)];

    public AITemplateList pfbList;
    /// <summary>Says where "ahead" is.</summary>
    public SceneObject attackTarget;
    public int wantedPlayerFollowers = 1;

    /// <summary>All whom it has made, the dead too.</summary>
    [NotStored] public readonly List<VxThirdPersonAI> ais = [];
    [NotStored] public List<AdvancerNode> camps = [];
    [NotStored] public List<AdvancerSpawn> spawns = [];

    float updateDelay = 2;

    static Vector3 playerPosition => MovementControllerTarnwick.getPositionSafe();
    Vector3 ahead => attackTarget ? (attackTarget.Position - playerPosition).Flat().Normalized() : Vector3.Zero;

    public override void OnFirstFrame()
    {
        camps = Object.GetAllBelow<AdvancerNode>(inactive: false);
        spawns = Object.GetAllBelow<AdvancerSpawn>(inactive: false);
    }

    public override void OnFrame()
    {
        if (PauseState.bPaused && ais.Count > 0) return;            // the first come while he still looks into the shop
        foreach (var spot in spawns) spot.timeSinceLastUse += Time.Delta;
        if (updateDelay > 0) updateDelay -= Time.Delta;
        else if (MovementControllerTarnwick.Singleton) decide();
    }

    public static void removeAllSpawnsSafe()
    {
        if (Singleton) Singleton.removeAllSpawns();
    }

    public void removeAllSpawns()
    {
        foreach (var spot in spawns)
        {
            if (!spot) continue;
            spot.Object.SetActive(false);
            Destroy(spot.Object);
        }
        spawns.Clear();
    }

    public void increasePlayerFollowersCount(int delta) => (wantedPlayerFollowers, updateDelay) = (wantedPlayerFollowers + delta, -1);

    public AdvancerNode findEmptyCamp() => camps.Find(static node => !node.user);
    public AdvancerSpawn findRandomSpawn() => Rng.Pick(spawns);
    public int countAdvancersAlreadyMoving() => ais.Count(static ai => ai && ai.bIsAlive && ai.nma.Velocity != Vector3.Zero);

    /// <summary>The free nodes round him, nearest first.</summary>
    public List<AdvancerNode> getNearestToPlayer()
    {
        foreach (var node in camps) node.score = Vector3.DistanceSquared(node.Object.Position, playerPosition);
        return sorted(camps.FindAll(static node => !node.user && node.score <= NodesNearPlayerWithin * NodesNearPlayerWithin));
    }

    /// <summary>The node that lies most against the direction.</summary>
    public AdvancerNode findMostlyOnSide(List<AdvancerNode> lst, Vector3 center, Vector3 d)
    {
        foreach (var node in lst) node.score = Vector3.Dot(d, (node.Object.Position - center).Normalized());
        return sorted(lst)[0];
    }

    /// <summary>The nearest hidden one from which nobody has just come, if there is one.</summary>
    public AdvancerSpawn findFreshSpawnNearPlayer()
    {
        if (spawns.Count == 0) return null;
        foreach (var spot in spawns) spot.score = Vector3.DistanceSquared(spot.Object.Position, playerPosition);
        spawns.Sort(static (a, b) => a.score.CompareTo(b.score));
        var hidden = HiddenPlaces.among(spawns);
        var fresh = hidden.Find(static spot => spot.timeSinceLastUse > SpawnRestsFor);
        return fresh ? fresh : hidden[0];
    }

    public bool tryToAdvance(VxBehaviourAdvancer a, Vector3 dir)
    {
        foreach (var (minDot, maxDist) in leaps)
            if (tryToAdvance2(a, dir, minDot, maxDist)) return true;
        return false;
    }

    public bool tryToAdvance2(VxBehaviourAdvancer a, Vector3 dir, float minDot, float maxDist)
    {
        foreach (var node in camps)
        {
            var way = node.Object.Position - a.ai.Object.Position;
            if (node.user || way.Length() > maxDist || Vector3.Dot(way.Normalized(), dir) < minDot) continue;
            a.setTarget(node);
            return true;
        }
        return false;
    }

    /// <summary>One more for this flank, if it has too few.</summary>
    public void bumpSpawn(FlankType t, int min)
    {
        int alive = 0;
        foreach (var ai in ais)
            if (ai && ai.bIsAlive && ai.flank == t) alive++;
        if (alive >= min) return;
        if (t == FlankType.FollowPlayer) spawnNextAttacker_followPlayer(t);
        else spawnNextAttacker(t);
    }

    public void spawnNextAttacker(FlankType fl)
    {
        var free = getNearestToPlayer();
        if (free.Count == 0) return;
        var left = Vector3.Cross(ahead, Vector3.UnitY);
        var node = fl switch
        {
            FlankType.Right => findMostlyOnSide(free, playerPosition, left),
            FlankType.Left => findMostlyOnSide(free, playerPosition, -left),
            FlankType.Center => free[0],
            _ => null,
        };
        if (node) spawnAttackerInternal(fl, node);
    }

    public void spawnNextAttacker_followPlayer(FlankType fl) => spawnAttackerInternal(fl, null);

    public void spawnAttackerInternal(FlankType fl, AdvancerNode cmp)
    {
        var spot = findFreshSpawnNearPlayer();
        var made = spot && pfbList ? pfbList.getRandomInstanceAt(spot.Object) : null;
        if (!made) return;
        var advancer = new VxBehaviourAdvancer();
        made.addBehaviour(advancer);
        if (cmp) advancer.setTarget(cmp);
        ais.Add(made);
        (made.flank, spot.timeSinceLastUse) = (fl, 0);
    }

    void decide()
    {
        updateDelay = DecidesEvery;
        ais.RemoveAll(static ai => !ai);
        foreach (var ai in ais)
        {
            // A dead man would keep his next node for ever.
            if (!ai.bIsAlive || ai.getTopBeh() is not VxBehaviourAdvancer { campTimeSpent: > 1 } camper) continue;
            float playersLead = Vector3.Dot(playerPosition - ai.Object.Position, ahead);
            if (playersLead > leadThatMoves(camper.campTimeSpent)) tryToAdvance(camper, ahead);
        }
        bumpSpawn(FlankType.Left, 1);
        bumpSpawn(FlankType.Right, 1);
        bumpSpawn(FlankType.Center, 1);
        bumpSpawn(FlankType.FollowPlayer, wantedPlayerFollowers);
    }

    /// <summary>Metres. Who has waited long goes ahead of the player; while one or two run, the others cover them.</summary>
    float leadThatMoves(float waited) => waited switch { <= 10 => 5, <= 20 => 0, <= 60 => -5, _ => -10 }
        + countAdvancersAlreadyMoving() switch { 1 => 5, 2 => 10, _ => 0 };

    static List<AdvancerNode> sorted(List<AdvancerNode> nodes)
    {
        nodes.Sort(static (a, b) => a.score.CompareTo(b.score));
        return nodes;
    }
}
