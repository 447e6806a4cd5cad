using System.Numerics;
using Pellan.Geometry;
using static Pellan.Game.MeshGraph;

namespace Pellan.Game;

// Edges with a triangle on one side only: found, shown, and closed by fans.
public static partial class FastMeshFixer
{
    const float ShownFor = 1000, CenterBelow = 0.01f;

    public static List<EdgeGroup> edgeGroups = [];

    public static List<Edge> oEdges => graph.oEdges;
    public static int openEdgeGroups => edgeGroups.Count;

    /// <summary>Takes a mesh, shows its open edges and, if wanted, closes each loop by triangles to its middle.</summary>
    public static void debugDrawOpenEdgeLoops(Mesh mesh, SceneObject t, bool bAddTris)
    {
        addMesh(mesh);
        foreach (var edge in oEdges) draw(edge.a.pos, edge.b.pos, t);
        assignOpenEdgesGroups();
        foreach (var group in edgeGroups)
        {
            var around = group.findUniqueVertices();
            dVec3 center = dVec3.pointCenter(around.ConvertAll(v => v.pos)) - dVec3.up * CenterBelow;
            foreach (var v in around) draw(center, v.pos, t);
            if (!bAddTris) continue;
            var middle = graph.registerVertex(center);
            foreach (var edge in group.edges) graph.addTri(middle, edge.b, edge.a);
        }
    }

    /// <summary>Closes the sharpest corner of a hole in the mesh that was taken. False when there is none.</summary>
    public static bool addNextTri()
    {
        tree = null;
        return graph.addNextTri();
    }

    /// <summary>Puts open edges that hang together into one loop.</summary>
    public static void assignOpenEdgesGroups()
    {
        var open = oEdges;
        edgeGroups = [];
        foreach (var edge in open) edge.openEdgeGroup = -1;
        foreach (var edge in open)
        {
            if (edge.openEdgeGroup != -1) continue;
            var group = new EdgeGroup();
            edgeGroups.Add(group);
            collect(edge, group);
        }
        Log.Info($"There are {openEdgeGroups} open edge groups.");
    }

    static void collect(Edge first, EdgeGroup group)
    {
        var waiting = new Stack<Edge>();
        add(first);
        while (waiting.TryPop(out var edge))
        {
            foreach (var next in edge.a.edges) add(next);
            foreach (var next in edge.b.edges) add(next);
        }

        void add(Edge edge)
        {
            if (edge.isMatched() || edge.openEdgeGroup != -1) return;
            edge.openEdgeGroup = edgeGroups.Count;
            group.edges.Add(edge);
            waiting.Push(edge);
        }
    }

    static void draw(Vector3 a, Vector3 b, SceneObject t) => DebugLines.Show(t ? t.Point(a) : a, t ? t.Point(b) : b, Color.Red, ShownFor);
}
