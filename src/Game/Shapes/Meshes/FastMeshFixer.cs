using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Looks at one mesh at a time: is a point inside it, where is it open, and can it be closed? Clothes find out in this way
/// which parts of the body they hide.
/// </summary>
public static partial class FastMeshFixer
{
    const float SamePlace = 0.001f;

    /// <summary>A triangle that the point itself lies on does not count as seen.</summary>
    const float Ahead = 1e-5f;

    static readonly Vector3[] axes = [Vector3.UnitY, -Vector3.UnitY, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];
    static readonly Vector3[] diagonals = Array.ConvertAll<Vector3, Vector3>(
        [new(0, 1, 1), new(0, 1, -1), new(1, 1, 0), new(-1, 1, 0), new(1, 1, 1), new(1, 1, -1), new(-1, 1, 1), new(-1, 1, -1)],
        Maths.Normalized);

    public static List<Vertex> wVerts => welder.Points;
    public static readonly List<Edge> wEdges = [];
    public static readonly List<Tri> wTris = [];
    /// <summary>A point is inside when fewer views than this lead out.</summary>
    public static int MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE = 1;
    /// <summary>Looks along eight diagonals as well.</summary>
    public static bool bExtraPrecise;

    static readonly PointWelder<Vertex> welder = new(SamePlace);
    static MeshTree tree;               // of the triangles above; null when they have changed

    /// <summary>Takes a mesh in place of the one before. Points within a millimetre become one.</summary>
    public static void addMesh(Mesh mesh)
    {
        welder.Clear();
        wEdges.Clear();
        wTris.Clear();
        tree = null;
        var positions = mesh.Positions;
        var corners = mesh.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vertex a = vertexAt(positions[corners[i]]), b = vertexAt(positions[corners[i + 1]]), c = vertexAt(positions[corners[i + 2]]);
            if (a != b && b != c && c != a) addTri(a, b, c);
        }
    }

    /// <summary>In the mesh's own space.</summary>
    public static bool isPointInside(Vector3 p)
    {
        int escapes = countEscapes(p, axes);
        if (bExtraPrecise) escapes += countEscapes(p, diagonals);
        return escapes < MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE;
    }

    /// <summary>Garments have openings, so that one view may lead out; this one hides nothing at all.</summary>
    public static void setMinRequiredRaycastsHittingOutsideFromTargetMeshRenderer(SkinnedRenderer renderer)
    {
        MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE = renderer.Name == "colors_top_LOD0" ? 0 : 2;
        bExtraPrecise = false;
    }

    /// <summary>True when a triangle lies ahead, seen from either side.</summary>
    public static bool simpleRaycast(Ray ray)
    {
        tree ??= MeshTree.Of(new Mesh("FastMeshFixer")
        {
            Positions = [.. wVerts.Select(v => (Vector3)v.pos)],
            Triangles = [.. wTris.SelectMany(t => new[] { t.a.index, t.b.index, t.c.index })],
        });
        return tree.Ray(ray.At(Ahead), ray.Direction, float.MaxValue, out _, out _, bothSides: true);
    }

    static int countEscapes(Vector3 p, Vector3[] directions)
    {
        int escapes = 0;
        foreach (var direction in directions)
            if (!simpleRaycast(new(p, direction))) escapes++;
        return escapes;
    }

    static void addTri(Vertex a, Vertex b, Vertex c)
    {
        var tri = new Tri(a, b, c);
        a.tris.Add(tri);
        b.tris.Add(tri);
        c.tris.Add(tri);
        addEdge(a, b, tri);
        addEdge(b, c, tri);
        addEdge(c, a, tri);
        wTris.Add(tri);
        tree = null;
    }

    static void addEdge(Vertex a, Vertex b, Tri tri)
    {
        var edge = a.findEdgeTo(b);
        if (edge != null)
        {
            edge.triB = tri;
            return;
        }
        edge = new(a, b, tri);
        wEdges.Add(edge);
        a.edges.Add(edge);
        b.edges.Add(edge);
    }

    static Vertex vertexAt(Vector3 pos) => welder.At(pos, static (place, index) => new(place, index));
}
