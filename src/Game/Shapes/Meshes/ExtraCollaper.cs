/*
 * Reduces triangles by merging pairs of neighbouring points on submesh borders. BuildBaseData
 * welds the vertices of meshToUse into points, with edges and triangles that refer to one another,
 * and must run before any collapse. Each collapse then picks the straightest border edge, moves
 * its pa onto its pb in the mesh, and repeats that step in the graph, so both stay in agreement
 * until the next pick. Triangles remember their original vertex numbers, which lead from the graph
 * back into the mesh.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Takes needless vertices out of the straight lines along which two materials meet. Changes the mesh in place.
/// Next to a collapse nothing more happens until the graph is built again.
/// </summary>
public class ExtraCollaper
{
    const float OnePoint = 0.03162f;        // metres
    /// <summary>
    /// Two vertices count as one place when less than 1 cm apart, since 0.01 squared is 1e-4.
    /// </summary>
    const float SamePlace = 1e-4f;          // the square of a distance

    public sealed class Point(Vector3 pos)
    {
        public readonly Vector3 pos = pos;
        public readonly List<Edge> edges = [];

        public Edge findEdgeTo(Point b) => edges.Find(e => e.hasPoint(b));
        public bool hasDanglingEdge() => edges.Exists(e => e.isDanglingEdge());
        public int countBorderEdges() => edges.Count(e => e.isBorderEdge());

        /// <summary>-1 where the border runs straight through; 9999 unless exactly one runs through.</summary>
        public float calcTwoBorderEdgesDotFactor() =>
            edges.FindAll(e => e.isBorderEdge()) is [var e1, var e2] ? Vector3.Dot(along(e1), along(e2)) : 9999;

        Vector3 along(Edge e) => (e.getOtherPoint(this).pos - pos).Normalized();
    }

    public sealed class Edge(Point a, Point b)
    {
        public Point pa = a, pb = b;
        /// <summary>
        /// The triangles on either side, filled in the order they are registered; null means that
        /// the side is open.
        /// </summary>
        public Tri ta, tb;

        /// <summary>
        /// The dangling test has to come first, because comparing submeshes needs both triangles.
        /// </summary>
        public bool isBorderEdge() => !isDanglingEdge() && ta.submesh != tb.submesh;
        public bool isDanglingEdge() => ta == null || tb == null;
        public bool isDegenerate() => pa == pb;
        public bool hasPoint(Point p) => pa == p || pb == p;
        public Point getOtherPoint(Point p) => p == pa ? pb : p == pb ? pa : null;
        public void replacePoint(Point pp, Point np) => (pa, pb) = (pa == pp ? np : pa, pb == pp ? np : pb);
        public void detachTriangle(Tri tri) => (ta, tb) = (ta == tri ? null : ta, tb == tri ? null : tb);
    }

    public sealed class Tri(Point[] corners, int[] originalIndices, int submesh, int index)
    {
        public readonly Point[] corners = corners;
        public readonly Edge[] edges = new Edge[3];
        public readonly int submesh = submesh, index = index;

        public bool isDegenerate() => corners[0] == corners[1] || corners[1] == corners[2] || corners[2] == corners[0];
        /// <summary>
        /// Corners may be exchanged by a collapse but the vertex numbers stay, so this must be
        /// asked for both ends of an edge before its points are merged.
        /// </summary>
        public int findOriginalIndex(Point p) => Array.IndexOf(corners, p) is >= 0 and int k ? originalIndices[k] : -1;
        public void replacePoint(Point pp, Point np) => corners.AsSpan().Replace(pp, np, null);
    }

    public readonly List<Tri> tris = [];
    public readonly List<Edge> edges = [];
    /// <summary>Cosine of the sharpest bend of a border that may be cut off.</summary>
    public float minDot = 0.8f;
    public Mesh meshToUse;

    readonly PointWelder<Point> welder = new(OnePoint);

    public List<Point> points => welder.Points;

    public static int getMeshFilterTrisCount(SceneObject go) => go.Get<MeshRenderer>().Mesh.Triangles.Length / 3;

    public void DoClear()
    {
        tris.Clear();
        edges.Clear();
        welder.Clear();
    }

    public void BuildBaseData()
    {
        DoClear();
        for (int s = 0; s < meshToUse.SubmeshCount; s++)
            foreach (int[] corners in meshToUse.GetTriangles(s).Chunk(3)) addTriangle(s, corners);
    }

    public void DoCollapse1x() => doCollapse(1);
    public void DoCollapse5x() => doCollapse(5);
    public void DoCollapse15x() => doCollapse(15);

    public void doCollapse(int repeats)
    {
        // The graph is not rebuilt between rounds, so fewer edges than asked for may go; once none
        // is left, the remaining rounds change nothing.
        for (int i = 0; i < repeats; i++) collapseSingle();
    }

    /// <summary>False when no edge is left that may go.</summary>
    public bool collapseSingle()
    {
        if (findBestCollapseEdge() is not { } edge) return false;
        // The two triangles of a border edge lie in different submeshes, and each call drops
        // flattened triangles from one submesh only. The first call has usually moved the shared
        // place already; the second is still needed for the other submesh's triangles.
        foreach (var tri in new[] { edge.ta, edge.tb })
            collapseVertexPos(meshToUse, tri.submesh, tri.findOriginalIndex(edge.pa), tri.findOriginalIndex(edge.pb));
        // The collapsed edge now has pb at both ends. It stays in that point's own list, and once
        // its triangles are detached it counts as dangling, which bars the point from further
        // collapses.
        replacePoint(edge.pa, edge.pb);
        removeDegenerates();
        return true;
    }

    /// <summary>
    /// The lowest sum is the straightest pair of ends: -1 and -0.95 give -1.95 and win over -0.9
    /// and -0.9 with -1.8. Null when no edge qualifies.
    /// </summary>
    public Edge findBestCollapseEdge() =>
        edges.Where(mayGo).MinBy(e => e.pa.calcTwoBorderEdgesDotFactor() + e.pb.calcTwoBorderEdgesDotFactor());

    /// <summary>Moves all vertices at the place of a to that of b, and drops the triangles of the submesh that this flattens.</summary>
    public static void collapseVertexPos(Mesh m, int submesh, int a, int b)
    {
        Vector3 from = m.Positions[a], to = m.Positions[b];
        // Vertices of every submesh move, so the materials stay joined without a crack. Only
        // positions change; vertex numbers and the other vertex data are kept.
        m.Positions = Array.ConvertAll(m.Positions, p => isSame(p, from) ? to : p);
        m.SetTriangles(submesh, [.. m.GetTriangles(submesh).Chunk(3).Where(t => !isFlattened(m, t)).SelectMany(t => t)]);
    }

    /// <summary>The same by number, without moving anything.</summary>
    public static void collapseVertexSingle(Mesh m, int submesh, int a, int b) => m.SetTriangles(submesh,
        [.. m.GetTriangles(submesh).Select(i => i == a ? b : i).Chunk(3).Where(t => t.Distinct().Count() == 3).SelectMany(t => t)]);

    public static void collapseVertexSmart(Mesh m, int submesh, int a, int b) => collapseVertexSingle(m, submesh, a, b);

    /// <summary>Shows the edges that may go, for one frame.</summary>
    public void myDrawGizmos(SceneObject at)
    {
        // The ends are in the mesh's space, so the object given should be the one that carries the
        // mesh. Before BuildBaseData there is nothing to show.
        foreach (var edge in edges.Where(mayGo))
        {
            DebugLines.Show(at.Point(edge.pa.pos), at.Point(edge.pb.pos), Color.Red);
            DebugLines.ShowBox(Bounds.FromCenter(edge.pa.pos, new(2)), at.LocalToWorld, Color.Red);
            DebugLines.ShowBox(Bounds.FromCenter(edge.pb.pos, new(2)), at.LocalToWorld, Color.Red);
        }
    }

    /// <summary>A debug line made wide by strokes side by side.</summary>
    public static void DrawLine(Vector3 p1, Vector3 p2, float width)
    {
        int strokes = (int)MathF.Ceiling(width);
        // A single stroke is drawn apart, as the spacing below divides by strokes - 1.
        if (strokes == 1) DebugLines.Show(p1, p2, Color.Red);
        else if (!Camera.Main) Log.Error("A wide line needs a camera");
        else
        {
            // At right angles to the line and to the view from the camera to p1, so the strokes
            // spread across the picture rather than in depth.
            var side = Vector3.Cross((p2 - p1).Normalized(), (Camera.Main.Object.Position - p1).Normalized());
            for (int i = 0; i < strokes; i++)
            {
                // The strokes run from -0.5 to 0.5 of the width: with a width of 3 the factors are
                // -1.5, 0 and 1.5.
                var offset = side * width * (i / (strokes - 1f) - 0.5f);
                DebugLines.Show(p1 + offset, p2 + offset, Color.Red);
            }
        }
    }

    bool mayGo(Edge e) => e.isBorderEdge() && isStraight(e.pa) && isStraight(e.pb);
    /// <summary>
    /// With minDot at 0.8 a bend of 30 degrees gives -0.87 and passes, while one of 45 degrees
    /// gives -0.71 and does not. The 9999 of an end or a fork of the border fails here too.
    /// </summary>
    bool isStraight(Point p) => !p.hasDanglingEdge() && p.calcTwoBorderEdgesDotFactor() <= -minDot;

    static bool isSame(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < SamePlace;

    static bool isFlattened(Mesh m, int[] t)
    {
        Vector3 a = m.Positions[t[0]], b = m.Positions[t[1]], c = m.Positions[t[2]];
        return isSame(a, b) || isSame(b, c) || isSame(c, a);
    }

    Point pointAt(Vector3 pos) => welder.At(pos, static (place, _) => new(place));

    void addTriangle(int submesh, int[] corners)
    {
        // Flattened triangles are sorted out before welding, so that they add no points. Corners
        // farther apart than 1 cm can still be welded into one, hence the second test below.
        var tri = isFlattened(meshToUse, corners)
            ? null
            : new Tri(Array.ConvertAll(corners, i => pointAt(meshToUse.Positions[i])), corners, submesh, tris.Count);
        if (tri == null || tri.isDegenerate())
        {
            Log.Info("Dedgenerate tri!");
            return;
        }
        registerTriEdges(tri);
        tris.Add(tri);
    }

    void registerTriEdges(Tri t)
    {
        for (int k = 0; k < 3; k++)
        {
            // Edge k runs from corner k to the next, the last one back to corner 0. Only the first
            // two triangles are entered in an edge; a third is logged.
            var edge = t.edges[k] = registerEdge(t.corners[k], t.corners[(k + 1) % 3]);
            if (edge.ta == null) edge.ta = t;
            else if (edge.tb == null) edge.tb = t;
            else
            {
                Log.Info($"TA: {edge.ta.index} TB: {edge.tb.index} cur {t.index}!");
                Log.Info("ERROR - EDGE SHARED BY ORE THAN TWO TRIS");
            }
        }
    }

    Edge registerEdge(Point a, Point b)
    {
        // Neighbouring triangles may name the same two points in opposite order; the search
        // ignores direction, so they share one edge.
        if (a.findEdgeTo(b) is { } known) return known;
        var edge = new Edge(a, b);
        edges.Add(edge);
        a.edges.Add(edge);
        b.edges.Add(edge);
        return edge;
    }

    void replacePoint(Point a, Point b)
    {
        // Only ends and corners are exchanged: the edges of a are not added to b's own list.
        foreach (var edge in edges) edge.replacePoint(a, b);
        foreach (var tri in tris) tri.replacePoint(a, b);
    }

    void removeDegenerates()
    {
        // Detach before removing: edges that survive must not keep a triangle that is gone. Having
        // lost a side they count as dangling, which also blocks the points at their ends.
        foreach (var tri in tris.Where(t => t.isDegenerate()))
            foreach (var edge in tri.edges) edge.detachTriangle(tri);
        tris.RemoveAll(t => t.isDegenerate());
        edges.RemoveAll(e => e.isDegenerate());
    }
}
