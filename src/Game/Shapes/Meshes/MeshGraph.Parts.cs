using Pellan.Geometry;

namespace Pellan.Game;

// Points, edges and triangles that know one another.
public sealed partial class MeshGraph
{
    public sealed class Vertex(dVec3 pos, int index)
    {
        public readonly dVec3 pos = pos;
        public readonly int index = index;
        public readonly List<Edge> edges = [];
        public readonly List<Tri> tris = [];

        public Edge findEdgeTo(Vertex o) => edges.Find(e => e.isConnectedTo(o));
        public bool isConnectedTo(Vertex o) => findEdgeTo(o) != null;
    }

    /// <summary>Its ends in the order of the first triangle that used it.</summary>
    public sealed class Edge(Vertex a, Vertex b, Tri triA)
    {
        public readonly Vertex a = a, b = b;
        public Tri triA = triA, triB;
        /// <summary>Number of the loop of open edges that it belongs to, or -1.</summary>
        public int openEdgeGroup = -1;

        public Vertex getVertex(int j) => j == 0 ? a : b;
        public dVec3 calcDirection() => (a.pos - b.pos).getNormalized();
        /// <summary>Two triangles meet here.</summary>
        public bool isMatched() => triA != null && triB != null;
        public bool isConnectedTo(Vertex v) => a == v || b == v;
        public bool isConnectedTo(Edge other) => findSharedVerex(other) != null;
        public Vertex findSharedVerex(Edge other) => isConnectedTo(other.a) ? other.a : isConnectedTo(other.b) ? other.b : null;
        public Vertex findOther(Vertex v) => v == a ? b : v == b ? a : null;
    }

    public sealed class Tri(Vertex a, Vertex b, Vertex c)
    {
        public Vertex a = a, b = b, c = c;
        /// <summary>From a to b, from b to c, from c to a.</summary>
        public Edge eA, eB, eC;
        public dVec3 normal;

        public Vertex getVertex(int i) => i == 0 ? a : i == 1 ? b : c;
        public Edge getEdge(int i) => i == 0 ? eA : i == 1 ? eB : eC;
        public bool hasVertex(Vertex v) => v == a || v == b || v == c;
        public bool hasVertices(Vertex p, Vertex q, Vertex r) => hasVertex(p) && hasVertex(q) && hasVertex(r);
        public bool hasEdge(Edge e) => e == eA || e == eB || e == eC;
        public Edge findCommonEdge(Tri t) => t.hasEdge(eA) ? eA : t.hasEdge(eB) ? eB : t.hasEdge(eC) ? eC : null;
        public void calcNormal() => normal = (a.pos - b.pos).crossProduct(a.pos - c.pos).getNormalized();

        /// <summary>Whether the edge runs the way that this triangle's corners do.</summary>
        public bool isIncreasingOrderEdge(Edge e)
        {
            for (int i = 0; i < 3; i++)
                if (getEdge(i) == e) return e.a == getVertex(i);
            Log.Error("isIncreasingOrderEdge: edge not on tri!");
            return false;
        }
    }

    public sealed class EdgeGroup
    {
        public readonly List<Edge> edges = [];

        public List<Vertex> findUniqueVertices() => [.. edges.SelectMany(e => new[] { e.a, e.b }).Distinct()];
    }
}
