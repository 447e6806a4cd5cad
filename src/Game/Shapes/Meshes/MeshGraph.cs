using System.Numerics;

namespace Pellan.Game;

/// <summary>A mesh as the repairs see it: points nearer than <paramref name="reach"/> metres are one, and edges know their sides.</summary>
public sealed partial class MeshGraph(float reach)
{
    public readonly List<Edge> wEdges = [];
    public readonly List<Tri> wTris = [];

    readonly PointWelder<Vertex> welder = new(reach);

    public List<Vertex> wVerts => welder.Points;
    /// <summary>Those with a triangle on one side only.</summary>
    public List<Edge> oEdges => wEdges.FindAll(e => !e.isMatched());

    /// <summary>Triangles that the welding shrinks to a line are left out.</summary>
    public MeshGraph(Mesh mesh, float reach) : this(reach)
    {
        var (positions, corners) = (mesh.Positions, mesh.Triangles);
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            var (a, b, c) = (vertexOf(i), vertexOf(i + 1), vertexOf(i + 2));
            if (a != b && b != c && c != a) addTri(a, b, c);
        }

        Vertex vertexOf(int corner) => registerVertex(positions[corners[corner]]);
    }

    /// <summary>Of positions and triangles only.</summary>
    public Mesh toMesh() => new()
    {
        Positions = [.. wVerts.Select(v => (Vector3)v.pos)],
        Triangles = [.. wTris.SelectMany(t => new[] { t.a.index, t.b.index, t.c.index })],
    };

    public void tellEdges(string when, Mesh mesh) =>
        Log.Info($"[{when}] Mesh {mesh.Name} has {oEdges.Count} open edges and {wEdges.Count} total edges.");

    public Vertex registerVertex(Vector3 p) => welder.At(p, static (place, index) => new(place, index));

    public Tri addTri(Vertex a, Vertex b, Vertex c)
    {
        var tri = new Tri(a, b, c);
        a.tris.Add(tri);
        b.tris.Add(tri);
        c.tris.Add(tri);
        (tri.eA, tri.eB, tri.eC) = (registerEdge(a, b, tri), registerEdge(b, c, tri), registerEdge(c, a, tri));
        tri.calcNormal();
        wTris.Add(tri);
        return tri;
    }

    /// <summary>Turns a triangle's face round.</summary>
    public static void swapTri(Tri tr)
    {
        (tr.a, tr.c, tr.eA, tr.eB) = (tr.c, tr.a, tr.eB, tr.eA);
        tr.calcNormal();
    }

    Edge registerEdge(Vertex a, Vertex b, Tri tri)
    {
        var edge = a.findEdgeTo(b);
        if (edge != null)
        {
            edge.triB = tri;
            return edge;
        }
        edge = new(a, b, tri);
        wEdges.Add(edge);
        a.edges.Add(edge);
        b.edges.Add(edge);
        return edge;
    }
}
