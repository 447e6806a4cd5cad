using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Closes the holes of a mesh one triangle at a time, always at the sharpest corner between two open edges.</summary>
public sealed class FillMeshHoles
{
    /// <summary>Cosine from which two directions count as one line.</summary>
    const double Straight = 0.99;
    const double LastResort = 10;
    const float OnePoint = 0.03162f;        // metres

    sealed class Vertex(dVec3 pos, int index)
    {
        public readonly dVec3 pos = pos;
        public readonly int index = index;
        public readonly List<Edge> edges = [];

        public Edge findEdgeTo(Vertex other) => edges.Find(e => e.findOther(this) == other);
    }

    sealed class Edge(Vertex a, Vertex b, Tri triA)
    {
        public readonly Tri triA = triA;
        public Tri triB;

        public bool isConnectedTo(Vertex v) => v == a || v == b;
        public Vertex findOther(Vertex v) => v == a ? b : a;
        public Vertex findSharedVerex(Edge other) => other.isConnectedTo(a) ? a : other.isConnectedTo(b) ? b : null;
    }

    sealed record Tri(Vertex a, Vertex b, Vertex c)
    {
        public bool hasVertex(Vertex v) => v == a || v == b || v == c;
        public bool runs(Vertex from, Vertex to) => (from, to) == (a, b) || (from, to) == (b, c) || (from, to) == (c, a);
    }

    readonly PointWelder<Vertex> welder = new(OnePoint);
    readonly List<Edge> wEdges = [], oEdges = [];
    readonly List<Tri> wTris = [];

    List<Vertex> wVerts => welder.Points;

    /// <summary>A new, welded mesh of positions and triangles only.</summary>
    public static Mesh fillMeshHoles(Mesh mesh, int maxTrisToAdd)
    {
        var filler = new FillMeshHoles();
        filler.load(mesh.Positions, mesh.Triangles);
        filler.tell("BEFORE", mesh);
        for (int i = 0; i < maxTrisToAdd && filler.addNextTri(); i++) { }
        filler.tell("AFTER", mesh);
        return new()
        {
            Positions = [.. filler.wVerts.Select(v => (Vector3)v.pos)],
            Triangles = [.. filler.wTris.SelectMany(t => new[] { t.a.index, t.b.index, t.c.index })],
        };
    }

    /// <summary>Gives all that shows below an object its filled mesh, with normals to be lit by.</summary>
    public static void fillAllBelow(SceneObject o, int maxTrisToAdd)
    {
        foreach (var renderer in o.GetAllBelow<MeshRenderer>(inactive: false))
            if (renderer.Mesh) (renderer.Mesh = fillMeshHoles(renderer.Mesh, maxTrisToAdd)).SmoothNormals();
    }

    void load(Vector3[] positions, int[] corners)
    {
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            var (a, b, c) = (vertexOf(i), vertexOf(i + 1), vertexOf(i + 2));
            if (a != b && b != c && c != a) addTri(new(a, b, c));
        }
        oEdges.AddRange(wEdges.Where(e => e.triB == null));

        Vertex vertexOf(int corner) => registerVertex(positions[corners[corner]]);
    }

    Vertex registerVertex(Vector3 p) => welder.At(p, static (place, index) => new(place, index));

    void tell(string when, Mesh mesh) =>
        Log.Info($"[{when}] Mesh {mesh.Name} has {oEdges.Count} open edges and {wEdges.Count} total edges.");

    bool addNextTri()
    {
        double best = -99999;
        (Edge ie, Edge je) chosen = default;
        for (int i = 0; i < oEdges.Count; i++)
            for (int j = i + 1; j < oEdges.Count; j++)
            {
                var (ie, je) = (oEdges[i], oEdges[j]);
                if (ie.findSharedVerex(je) is not { } va) continue;
                Vertex vb = ie.findOther(va), vc = je.findOther(va);
                if (scoreOf(va, vb, vc) is { } score && score > best && !isThereVertexBetween(vb, vc)) (best, chosen) = (score, (ie, je));
            }
        if (chosen.ie == null) return false;
        Log.Info($"Merging, best score {best}");
        connectEdges(chosen.ie, chosen.je);
        return true;
    }

    /// <summary>The cosine of the corner at va; none when it cannot be closed.</summary>
    static double? scoreOf(Vertex va, Vertex vb, Vertex vc)
    {
        var across = vb.findEdgeTo(vc);
        double cosine = (vb.pos - va.pos).getNormalized().dotProduct((vc.pos - va.pos).getNormalized());
        if (across != null && across.triA.hasVertex(va) || Math.Abs(cosine) > Straight) return null;
        return across != null ? cosine - LastResort : cosine;
    }

    bool isThereVertexBetween(Vertex a, Vertex b) =>
        wVerts.Exists(p => p != a && p != b && (p.pos - a.pos).getNormalized().dotProduct((b.pos - p.pos).getNormalized()) > Straight);

    /// <summary>Takes two open edges and leaves at most one, so the filling always ends.</summary>
    void connectEdges(Edge ie, Edge je)
    {
        var va = ie.findSharedVerex(je);
        Vertex vb = ie.findOther(va), vc = je.findOther(va);
        bool wasConnected = vb.findEdgeTo(vc) != null;
        addTri(ie.triA.runs(va, vb) ? new(vc, vb, va) : new(va, vb, vc));
        oEdges.RemoveAll(e => e.triB != null);
        if (!wasConnected) oEdges.Add(vb.findEdgeTo(vc));
    }

    void addTri(Tri tri)
    {
        registerEdge(tri.a, tri.b, tri);
        registerEdge(tri.b, tri.c, tri);
        registerEdge(tri.c, tri.a, tri);
        wTris.Add(tri);
    }

    void registerEdge(Vertex a, Vertex b, Tri tri)
    {
        if (a.findEdgeTo(b) is { } known)
        {
            known.triB = tri;
            return;
        }
        var edge = new Edge(a, b, tri);
        wEdges.Add(edge);
        a.edges.Add(edge);
        b.edges.Add(edge);
    }
}
