using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Merges the vertices of a mesh into their neighbours, always the cheapest next, until none is left. From the order in which they
/// went a level of any size can be cut. One instance serves one mesh. The kinds differ in what they make of borders.
/// </summary>
public abstract class VertexReducer
{
    public sealed class Vertex(Vector3 position, int id)
    {
        public readonly Vector3 position = position;
        public readonly int id = id;
        public readonly List<Vertex> neighbor = [];
        public readonly List<Triangle> face = [];
        /// <summary>The neighbour that is cheapest to merge into, and the cost of that.</summary>
        public Vertex collapse;
        public float objdist;
        public bool removed;
        /// <summary>Its latest place in the queue; older entries no longer count.</summary>
        internal Turn turn;
    }

    public sealed class Triangle(Vertex a, Vertex b, Vertex c)
    {
        public readonly Vertex[] vertex = [a, b, c];
        public Vector3 normal;
        public bool removed;

        public bool HasVertex(Vertex v) => vertex[0] == v || vertex[1] == v || vertex[2] == v;

        public void ComputeNormal()
        {
            var cross = Vector3.Cross(vertex[1].position - vertex[0].position, vertex[2].position - vertex[1].position);
            normal = cross.Length() > 1e-5f ? Vector3.Normalize(cross) : Vector3.Zero;
        }
    }

    /// <summary>Lower ranks go first, then lower costs, then earlier vertices.</summary>
    internal readonly record struct Turn(int Rank, float Cost, int Id) : IComparable<Turn>
    {
        public int CompareTo(Turn other) =>
            Rank != other.Rank ? Rank - other.Rank : Cost != other.Cost ? Cost.CompareTo(other.Cost) : Id - other.Id;
    }

    public readonly List<Vertex> vertices = [];
    public readonly List<Triangle> triangles = [];
    /// <summary>How many vertices were left when the borders began to go; -1 before that.</summary>
    public int min_resolution = -1;

    readonly PriorityQueue<Vertex, Turn> queue = new();
    readonly List<Vector3> sideNormals = [];

    /// <summary>A merge must cost less than this.</summary>
    protected virtual float HighestCost => 1_000_000;

    /// <param name="map">For each new number the lower one that it was merged into.</param>
    /// <param name="permutation">The new number of each vertex: the one that goes last gets 0.</param>
    public void ProgressiveMesh(Vector3[] vert, int[] tri, out List<int> map, out List<int> permutation)
    {
        AddVertex(vert);
        AddFaces(tri);
        ComputeAllEdgeCollapseCosts();
        int[] targets = new int[vert.Length], numbers = new int[vert.Length];
        for (int k = vert.Length - 1; k >= 0; k--)
        {
            var u = MinimumCostEdge();
            if (min_resolution == -1 && BreaksBorder(u)) min_resolution = k + 1;
            (numbers[u.id], targets[k]) = (k, u.collapse?.id ?? -1);
            Collapse(u, u.collapse);
        }
        map = [.. targets.Select(id => id == -1 ? 0 : numbers[id])];
        permutation = [.. numbers];
        Finish();
    }

    public void AddVertex(Vector3[] vert)
    {
        foreach (var position in vert) vertices.Add(new(position, vertices.Count));
    }

    /// <summary>Triangles with a repeated corner are left out: their vertex would merge into itself.</summary>
    public virtual void AddFaces(int[] tri)
    {
        for (int i = 0; i + 2 < tri.Length; i += 3)
        {
            int a = tri[i], b = tri[i + 1], c = tri[i + 2];
            if (a == b || b == c || c == a)
            {
                Log.Info($"{GetType().Name}: Degenerate face {i / 3}, indices {a},{b},{c}");
                continue;
            }
            var made = new Triangle(vertices[a], vertices[b], vertices[c]);
            foreach (var corner in made.vertex) corner.face.Add(made);
            Link(made);
            triangles.Add(made);
        }
    }

    public void ComputeAllEdgeCollapseCosts() => vertices.ForEach(ComputeEdgeCostAtVertex);

    public void ComputeEdgeCostAtVertex(Vertex v)
    {
        if (v.removed) return;
        (v.collapse, v.objdist) = (null, v.neighbor.Count == 0 ? -0.01f : HighestCost);
        bool onBorder = HasSilhouetteEdge(v);
        var faces = FacesAt(v);
        foreach (var n in v.neighbor)
        {
            if (n.removed || n == v) continue;
            float cost = Cost(v, n, faces, onBorder);
            if (cost < v.objdist) (v.collapse, v.objdist) = (n, cost);
        }
        Enqueue(v, onBorder);
    }

    /// <summary>The length of the edge times how much the surface bends there, and what a border adds.</summary>
    public float ComputeEdgeCollapseCost(Vertex u, Vertex v) => Cost(u, v, FacesAt(u), HasSilhouetteEdge(u));

    /// <summary>Takes the next vertex out of the queue.</summary>
    public Vertex MinimumCostEdge()
    {
        while (queue.TryDequeue(out var vertex, out var turn))
            if (!vertex.removed && vertex.turn == turn) return vertex;
        return null;
    }

    public virtual void Collapse(Vertex u, Vertex v)
    {
        if (v == null)
        {
            deleteVertex(u);
            return;
        }
        var around = AffectedBy(u);
        for (int i = u.face.Count - 1; i >= 0; i--)
            if (Touches(u.face[i], v)) deleteFace(u.face[i]);
        for (int i = u.face.Count - 1; i >= 0; i--) ReplaceVertex(u.face[i], u, v);
        deleteVertex(u);
        around.ForEach(ComputeEdgeCostAtVertex);
    }

    public void deleteVertex(Vertex u)
    {
        foreach (var n in u.neighbor)
            if (n != u) n.neighbor.Remove(u);
        u.neighbor.Clear();
        u.removed = true;
    }

    public void deleteFace(Triangle t)
    {
        t.removed = true;
        foreach (var corner in t.vertex) corner.face.Remove(t);
        for (int i = 0; i < 3; i++) Unlink(t.vertex[i], t.vertex[(i + 1) % 3]);
    }

    public void ReplaceVertex(Triangle t, Vertex vold, Vertex vnew)
    {
        t.vertex[Array.IndexOf(t.vertex, vold)] = vnew;
        vold.face.Remove(t);
        vnew.face.Add(t);
        foreach (var corner in t.vertex) Unlink(vold, corner);
        Link(t);
    }

    public void RemoveIfNonNeighbor(Vertex of, Vertex n)
    {
        if (CountTouching(of.face, n) == 0) of.neighbor.Remove(n);
    }

    public int CountTrisOnEdge(Vertex u, Vertex v) => CountTouching(FacesAt(u), v);

    public bool TriHasSilhouetteEdge(Triangle tri, Vertex u)
    {
        foreach (var corner in tri.vertex)
            if (!IsSame(corner, u) && CountTrisOnEdge(u, corner) == 1) return true;
        return false;
    }

    /// <summary>It ends an edge that only one triangle has.</summary>
    public bool HasSilhouetteEdge(Vertex u)
    {
        foreach (var tri in FacesAt(u))
            if (TriHasSilhouetteEdge(tri, u)) return true;
        return false;
    }

    protected virtual float Penalty(bool onBorder, int trianglesOnEdge) => 0;
    protected virtual (int rank, float cost) RankOf(Vertex v, bool onBorder) => (0, v.objdist);
    protected virtual bool BreaksBorder(Vertex next) => false;
    protected virtual void Finish() { }

    protected virtual bool IsSame(Vertex a, Vertex b) => a == b;
    protected virtual bool Touches(Triangle t, Vertex v) => t.HasVertex(v);
    protected virtual List<Triangle> FacesAt(Vertex u) => u.face;
    protected virtual List<Vertex> AffectedBy(Vertex u) => [.. u.neighbor];

    protected void Enqueue(Vertex v, bool onBorder)
    {
        var (rank, cost) = RankOf(v, onBorder);
        queue.Enqueue(v, v.turn = new(rank, cost, v.id));
    }

    float Cost(Vertex u, Vertex v, List<Triangle> faces, bool onBorder)
    {
        sideNormals.Clear();
        foreach (var face in faces)
            if (Touches(face, v)) sideNormals.Add(face.normal);
        float curvature = 0;
        foreach (var face in faces)
        {
            float least = 1;
            foreach (var side in sideNormals) least = Math.Min(least, (1 - Vector3.Dot(face.normal, side)) / 2);
            curvature = Math.Max(curvature, least);
        }
        return Vector3.Distance(u.position, v.position) * curvature + Penalty(onBorder, sideNormals.Count);
    }

    int CountTouching(List<Triangle> faces, Vertex v)
    {
        int count = 0;
        foreach (var face in faces)
            if (Touches(face, v)) count++;
        return count;
    }

    static void Link(Triangle t)
    {
        foreach (var corner in t.vertex)
            foreach (var other in t.vertex)
                if (other != corner) corner.neighbor.AddUnique(other);
        t.ComputeNormal();
    }

    void Unlink(Vertex a, Vertex b)
    {
        RemoveIfNonNeighbor(a, b);
        RemoveIfNonNeighbor(b, a);
    }
}
