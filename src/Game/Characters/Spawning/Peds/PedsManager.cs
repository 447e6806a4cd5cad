using System.Numerics;

namespace Pellan.Game;

public enum PedType { NotSet, Common, Police, Zombie }

/// <summary>
/// Keeps the streets around the player peopled: walkers come out of the fog and are taken away in it, the dead when nobody looks.
/// How people are made is in PedsManager.Factory.cs, the nodes that they walk between in PedsManager.Nodes.cs.
/// </summary>
public partial class PedsManager : Published<PedsManager>
{
    const float ShortPause = 0.25f, LongestPause = 2, StaysAtLeast = 10, BodyLiesFor = 15;          // seconds
    const float BenchRadius = 15, BodyMargin = 0.5f;                                                // metres

    /// <summary>So many walk at most.</summary>
    public int g_MAX_PEDS = 12;

    /// <summary>All that were made here.</summary>
    [NotStored] public List<VxThirdPersonAI> allPeds = [];
    /// <summary>Those of them who count against the limit.</summary>
    [NotStored] public List<VxThirdPersonAI> walkingPeds = [];
    /// <summary>Those who have a place of their own, such as the sellers on a market. They are in neither of the other lists.</summary>
    [NotStored] public readonly List<SetAISitting> regulars = [];

    readonly List<SetAISitting> successors = [];            // of regulars; each waits until his place is in the fog
    float nextPedUpdateDelay = 1, baseOfsPiRange;
    int swapper, bodyToRemoveIndex;

    static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    public override void OnCreate()
    {
        base.OnCreate();
        baseOfsPiRange = Rng.Range(0, MathF.PI);
        if (nodes.Count == 0) nodes = Object.GetAllBelow<PedNode>(inactive: false);
        if (CurrentProjectName.hasOutbreak()) Templates.Get("Severed_Limbs").Clone();           // without it nothing kills a zombie
    }

    /// <summary>By turns one may go and one may come. In between it looks at one body a frame.</summary>
    public override void OnFrame()
    {
        if (PauseState.bPaused) return;
        if ((nextPedUpdateDelay -= Time.Delta) >= 0)
        {
            tryToRemoveBody();
            return;
        }
        (nextPedUpdateDelay, swapper) = (ShortPause, 1 - swapper);
        allPeds.RemoveAll(static x => !x);
        walkingPeds.RemoveAll(static x => !x);
        if (!player || MapDef.isPlayerUnplacedSafe()) return;
        if (swapper == 1)
        {
            tryToDespawn();
            tryToReplaceRegular();
        }
        else if (walkingPeds.Count < g_MAX_PEDS && tryToSpawn()) nextPedUpdateDelay = Rng.Range(ShortPause, LongestPause);
    }

    /// <summary>Fills the player's surroundings. Two of three take a seat, where there is one.</summary>
    public void onSpawnEnemies()
    {
        List<PedNode> near = [];
        for (int quarters = 1; quarters <= 4 && near.Count < g_MAX_PEDS; quarters++)
            near = findNodesWithinRadius(player.Object.Position, Fog.End * quarters / 4);
        near.Shuffle();
        foreach (var (i, node) in near.Take(g_MAX_PEDS).Index())
        {
            var outside = FakeInteriorForOutside.Singleton;
            var seat = i % 3 != 0 && outside && !CurrentProjectName.hasOutbreak()
                ? outside.findNearestBench(node.Object.Position, true, BenchRadius, null, ActionHintType.NotSet)
                : null;
            if (seat) seat.spawnSittingPedNow(0);
            else if (isTurnedToZombie()) spawnPed_Zombie(node);
            else spawnPed(node);
        }
    }

    /// <summary>For a moment in which he sees nothing. Whoever has a place of his own is there again, too.</summary>
    public void respawnPedsForPlayerPos()
    {
        deleteAllPeds();
        onSpawnEnemies();
        foreach (var missing in regulars.FindAll(static x => x && isReplaceable(x))) successors.Add(missing.leaveToSuccessor());
        foreach (var next in successors.FindAll(static x => x.place && !x.place.user)) switchOn(next);
    }

    /// <summary>But for those in cars, which would drive on without them.</summary>
    public void deleteAllPeds()
    {
        allPeds.FindAll(static x => !x || !x.isInVehicle()).ForEach(remove);
        walkingPeds.Clear();
    }

    /// <summary>He appears at one node and sets off to the other.</summary>
    public VxThirdPersonAI spawnPedAndStartBeh(PedNode n, PedNode on, PedType pt)
    {
        var made = pt switch { PedType.Zombie => spawnPed_Zombie(n), PedType.Police => spawnSoldier(n), _ => spawnPed(n) };
        if (!made) return null;
        if (pt == PedType.Zombie) made.alertAboutPlayer();
        else made.registerPedBeh().setPedTarget(on.Object);
        return made;
    }

    /// <summary>The border of the view is inside, and walls hide nothing.</summary>
    public static bool isInsideCameraView(Camera cam, Vector3 p) => cam.ToView(p) is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: >= 0 };

    /// <summary>Just beyond the fog, bound for the far side of the player.</summary>
    bool tryToSpawn()
    {
        var here = player.Object.Position;
        var (sin, cos) = MathF.SinCos(Rng.Range(0, 360) * Maths.Radians);
        var node = findNearestNodeToPosOutsideRadius(here + new Vector3(sin, 0, cos) * Fog.End, here, Fog.End);
        if (!node) return false;
        var kind = Rng.Range(0, 100) <= 50 ? PedType.Police : PedType.Common;
        var beyond = here - (node.Object.Position - here).Flat().Normalized() * Fog.End * 10;
        var goal = findNearestConnectedByEdgesNode(beyond, node);
        return goal != node && spawnPedAndStartBeh(node, goal, isTurnedToZombie() ? PedType.Zombie : kind);
    }

    /// <summary>In an outbreak a quarter to all of them are, in slow waves.</summary>
    bool isTurnedToZombie() =>
        CurrentProjectName.hasOutbreak() && Rng.Range(0, 100) < 62.5 + 37.5 * Math.Sin(baseOfsPiRange + Time.Real / 60);

    void tryToDespawn()
    {
        var gone = allPeds.Find(static x => x.canBeDespawnedAutomatically() && !x.isInVehicle() && x.timeSinceSpawned >= StaysAtLeast
            && x.calcDistSquareToPlayer() > Fog.End * Fog.End);
        if (gone) remove(gone);
    }

    void tryToReplaceRegular()
    {
        regulars.RemoveAll(static x => !x);
        var missing = regulars.Find(static x => isInFog(x) && isReplaceable(x));
        if (missing) successors.Add(missing.leaveToSuccessor());
        var next = successors.Find(static x => x.place && !x.place.user && isInFog(x.place));
        if (next) switchOn(next);
    }

    void switchOn(SetAISitting next)
    {
        successors.Remove(next);
        next.Object.SetActive(true);
    }

    static bool isReplaceable(SetAISitting regular) => regular.place && regular.isMissing() && Templates.Exists(regular.Name);
    static bool isInFog(Component x) => Vector3.DistanceSquared(x.Object.Position, player.Object.Position) > Fog.End * Fog.End;

    void tryToRemoveBody()
    {
        if (allPeds.Count == 0 || !Camera.Main) return;
        bodyToRemoveIndex = (bodyToRemoveIndex + 1) % allPeds.Count;
        var body = allPeds[bodyToRemoveIndex];
        if (body && !body.bIsAlive && body.timeSpentDead >= BodyLiesFor && !isInView(body)) remove(body);
    }

    static bool isInView(VxThirdPersonAI body)
    {
        Vector3 head = body.getHeadPosOrOrigin(), root = body.Object.Position, margin = Vector3.UnitY * BodyMargin;
        Vector3 spine = body.tag_spine ? body.tag_spine.Position : root;
        foreach (var point in (ReadOnlySpan<Vector3>)
            [head, head - margin, head + margin, spine, body.getChestPosOrOrigin(), root - margin, root + margin])
            if (isInsideCameraView(Camera.Main, point)) return true;
        return false;
    }

    void remove(VxThirdPersonAI ped)
    {
        walkingPeds.Remove(ped);
        allPeds.Remove(ped);
        if (ped) Destroy(ped.Object);
    }
}
