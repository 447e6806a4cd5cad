using System.Numerics;

namespace Pellan.Game;

/// <summary>The plain reducer: borders are nothing special.</summary>
public class LODGen : VertexReducer;

/// <summary>Merging along an open edge is dear. Tells in the log when that began.</summary>
public class LODGen2 : VertexReducer
{
    protected override float HighestCost => 10_000_000;
    protected override float Penalty(bool onBorder, int trianglesOnEdge) => trianglesOnEdge < 2 ? 10_000 : 0;
    protected override bool BreaksBorder(Vertex next) => next.collapse != null && CountTrisOnEdge(next, next.collapse) < 2;
    protected override void Finish() => Log.Info($"Total verts {vertices.Count} , minLOD {min_resolution}");
}

/// <summary>The reducer that the tools use: vertices on a border go only when no others are left.</summary>
public class LODGen3 : VertexReducer
{
    const int Loose = 0, Inner = 1, Border = 2;

    /// <param name="outminresolution">The fewest vertices that keep all borders.</param>
    public void ProgressiveMesh(Vector3[] vert, int[] tri, out List<int> map, out List<int> permutation, out int outminresolution)
    {
        ProgressiveMesh(vert, tri, out map, out permutation);
        outminresolution = Math.Max(0, min_resolution);
    }

    protected override float Penalty(bool onBorder, int trianglesOnEdge) => onBorder ? 100_000 : 0;
    protected override bool BreaksBorder(Vertex next) => next.turn.Rank == Border;

    protected override (int rank, float cost) RankOf(Vertex v, bool onBorder) =>
        v.collapse == null ? (Loose, 0) : (onBorder ? Border : Inner, v.objdist);
}

/// <summary>Takes vertices at one place for one point, so that seams are no borders. Looks through the whole mesh for each: slow.</summary>
public class LODGen4 : LODGen3
{
    public static bool comparePosition(Vertex a, Vertex b) => Vector3.DistanceSquared(a.position, b.position) < 0.001f;

    public static bool HasVertexPos(Triangle t, Vertex v)
    {
        foreach (var corner in t.vertex)
            if (Vector3.DistanceSquared(corner.position, v.position) < 0.01f) return true;
        return false;
    }

    public List<Triangle> findVertTriangles(Vertex u) => triangles.FindAll(t => !t.removed && HasVertexPos(t, u));

    public override void AddFaces(int[] tri)
    {
        base.AddFaces(tri);
        foreach (var v in vertices)
            foreach (var twin in AffectedBy(v)) v.neighbor.AddUnique(twin);
    }

    /// <summary>What stays at the place of the merged vertex may lie on a border now.</summary>
    public override void Collapse(Vertex u, Vertex v)
    {
        base.Collapse(u, v);
        foreach (var other in vertices)
        {
            if (other.removed) continue;
            if (other.collapse == u) ComputeEdgeCostAtVertex(other);
            else if (comparePosition(other, u)) Enqueue(other, HasSilhouetteEdge(other));
        }
    }

    protected override bool IsSame(Vertex a, Vertex b) => comparePosition(a, b);
    protected override bool Touches(Triangle t, Vertex v) => HasVertexPos(t, v);
    protected override List<Triangle> FacesAt(Vertex u) => findVertTriangles(u);

    protected override List<Vertex> AffectedBy(Vertex u) =>
        [.. u.neighbor.Union(u.neighbor.SelectMany(n => vertices.Where(v => !v.removed && comparePosition(v, n))))];
}
