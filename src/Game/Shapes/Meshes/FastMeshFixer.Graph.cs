using Pellan.Geometry;

namespace Pellan.Game;

// The parts of the mesh that is being looked at: points, edges and triangles that know one another.
public static partial class FastMeshFixer
{
    public sealed class Vertex(dVec3 pos, int index)
    {
        public readonly dVec3 pos = pos;
        public readonly int index = index;
        public readonly List<Edge> edges = [];
        public readonly List<Tri> tris = [];

        public Edge findEdgeTo(Vertex o) => edges.Find(e => e.isConnectedTo(o));
    }

    /// <summary>Its ends in the order of the first triangle that used it.</summary>
    public sealed class Edge(Vertex a, Vertex b, Tri triA)
    {
        public readonly Vertex a = a, b = b;
        public Tri triA = triA, triB;
        /// <summary>Number of the loop of open edges that it belongs to, or -1.</summary>
        public int openEdgeGroup = -1;

        public bool isConnectedTo(Vertex v) => a == v || b == v;
        /// <summary>Two triangles meet here.</summary>
        public bool isMatched() => triA != null && triB != null;
        public Vertex findOther(Vertex v) => v == a ? b : v == b ? a : null;
    }

    public sealed class Tri(Vertex a, Vertex b, Vertex c)
    {
        public readonly Vertex a = a, b = b, c = c;
        public readonly dVec3 normal = (a.pos - b.pos).crossProduct(a.pos - c.pos).getNormalized();
    }

    public sealed class EdgeGroup
    {
        public readonly List<Edge> edges = [];

        public List<Vertex> findUniqueVertices()
        {
            var found = new List<Vertex>();
            var known = new HashSet<Vertex>();
            foreach (var edge in edges)
            {
                if (known.Add(edge.a)) found.Add(edge.a);
                if (known.Add(edge.b)) found.Add(edge.b);
            }
            return found;
        }
    }
}
