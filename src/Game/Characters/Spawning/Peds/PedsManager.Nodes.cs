using System.Numerics;
using static Pellan.Game.NavDistanceUtil;

namespace Pellan.Game;

// The nodes on the pavements: searches among them, where the one met first wins a tie, and the action that lays them out.
public partial class PedsManager
{
    const float MapReach = 1000;

    static readonly Stack<PedNode> pns = new(100);

    /// <summary>None named: those below this object.</summary>
    public List<PedNode> nodes = [];
    /// <summary>Metres between the nodes that are generated.</summary>
    public float PED_NODE_DENSITY = 12;
    /// <summary>The generator also tries the middle of each triangle of the meshes with "pedNav" in their object's name.</summary>
    public bool alsoUseNavMeshTriangles;

    int visitCount;

    public PedNode findNearestNode(Vector3 n) => nearestTo(n, static _ => true);
    public PedNode findNearestNodeOutsideRadius(Vector3 n, float rad) => findNearestNodeToPosOutsideRadius(n, n, rad);
    public List<PedNode> findNodesWithinRadius(Vector3 n, float rad) => nodes.FindAll(x => squareFrom(x, n) < rad * rad);
    public bool isAnyNodeWithinRadius(Vector3 n, float rad) => nodes.Exists(x => squareFrom(x, n) < rad * rad);

    public PedNode findNearestButFartherThan(Vector3 n, float minDist, List<PedNode> ignoreList) =>
        nearestTo(n, x => squareFrom(x, n) >= minDist * minDist && ignoreList?.Contains(x) != true);

    public PedNode findNearestNodeToPosOutsideRadius(Vector3 nearTo, Vector3 radiusPos, float rad) =>
        nearestTo(nearTo, x => squareFrom(x, radiusPos) > rad * rad);

    /// <summary>Over the pavements alone. It leaves the nodes sorted by their distance from there.</summary>
    public PedNode findNearestReachableNode(Vector3 n)
    {
        if (!IsNavReachable(n, n, MASK_PEDWALK)) return null;           // who stands off the pavements asks in every frame
        foreach (var node in nodes) node.score = squareFrom(node, n);
        nodes.Sort(static (a, b) => a.score.CompareTo(b.score));
        foreach (var node in nodes)
            if (IsNavReachable(node.Object.Position, n, MASK_PEDWALK)) return node;
        return null;
    }

    public PedNode findFarthestConnectedByEdgesNode(PedNode n) => searchEdges(n, n.Object.Position, sign: -1);
    public PedNode findNearestConnectedByEdgesNode(Vector3 target, PedNode n) => searchEdges(n, target, sign: 1);

    /// <summary>The farthest that the pavements lead to from here; none off them.</summary>
    public PedNode findNodeAcrossTown(Vector3 from) =>
        findNearestReachableNode(from) is var start && start ? findFarthestConnectedByEdgesNode(start) : null;

    [EditorAction]
    public void fclearPedNodes()
    {
        foreach (var node in nodes) DestroyNow(node.Object);
        nodes.Clear();
    }

    [EditorAction]
    public void fgeneratePedNodes()
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(PED_NODE_DENSITY, 1);
        fclearPedNodes();
        for (float x = -MapReach; x < MapReach; x += PED_NODE_DENSITY)
            for (float z = -MapReach; z < MapReach; z += PED_NODE_DENSITY)
                if (Physics.Ray(new(x, MapReach, z), -Vector3.UnitY, out var ground, 3 * MapReach, Layers.Default))
                    addNodeNear(ground.Point);
        if (alsoUseNavMeshTriangles)
            foreach (var renderer in World.All<MeshRenderer>().Where(x => x.Name.Contains("pedNav") && x.Mesh))
                foreach (var middle in SubmeshedMeshDivider.calcCentroids(renderer.Mesh))
                    if (!isAnyNodeWithinRadius(middle, 0.4f * PED_NODE_DENSITY)) addNodeNear(middle);
        foreach (var node in nodes)
            foreach (var other in findNodesWithinRadius(node.Object.Position, 5 * PED_NODE_DENSITY))
                if (other != node && IsNavReachable(other.Object.Position, node.Object.Position, MASK_PEDWALK)) node.connectTo(other);
    }

    static float squareFrom(PedNode node, Vector3 point) => Vector3.DistanceSquared(node.Object.Position, point);

    PedNode nearestTo(Vector3 point, Func<PedNode, bool> counts) => nodes.Where(counts).MinBy(x => squareFrom(x, point));

    /// <summary>Of all that edges lead to, the nearest to a point; with a sign of -1 the farthest.</summary>
    PedNode searchEdges(PedNode start, Vector3 point, int sign)
    {
        var best = start;
        start.visitedCount = ++visitCount;
        pns.Push(start);
        while (pns.TryPop(out var node))
        {
            if (sign * squareFrom(node, point) < sign * squareFrom(best, point)) best = node;
            foreach (var next in node.connectedTo)
            {
                if (next.visitedCount == visitCount) continue;
                next.visitedCount = visitCount;
                pns.Push(next);
            }
        }
        return best;
    }

    void addNodeNear(Vector3 point)
    {
        if (!Navigation.Nearest(point, 0.7f * PED_NODE_DENSITY, out var place, MASK_PEDWALK)) return;
        if (isAnyNodeWithinRadius(place, 0.3f * PED_NODE_DENSITY)) return;
        nodes.Add(new SceneObject("PedNode", Object) { Position = awayFromEdge(place) }.Add<PedNode>());
    }

    static Vector3 awayFromEdge(Vector3 place) => !isOnEdge(place, 2) ? place
        : around(place, 2).Where(x => !isOnEdge(x, 2)).Concat(around(place, 1).Where(x => !isOnEdge(x, 1))).FirstOrDefault(place);

    static bool isOnEdge(Vector3 place, float reach) => !around(place, reach).All(x =>
        Navigation.Nearest(x, 1, out var below, MASK_PEDWALK) && (below - x).Flat().Length() <= 0.1f);

    static IEnumerable<Vector3> around(Vector3 middle, float radius) =>
        Enumerable.Range(0, 8).Select(i => middle + Vector3.Transform(Vector3.UnitZ * radius, Maths.Euler(0, 45 * i, 0)));
}
