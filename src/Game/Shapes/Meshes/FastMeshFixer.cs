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

    /// <summary>A point is inside when fewer views than this lead out.</summary>
    public static int MIN_REQUIRED_RAYCASTS_HITTING_OUTSIDE = 1;
    /// <summary>Looks along eight diagonals as well.</summary>
    public static bool bExtraPrecise;

    /// <summary>The mesh that is being looked at.</summary>
    public static MeshGraph graph { get; private set; } = new(SamePlace);

    static MeshTree tree;               // of its triangles; null when they have changed

    /// <summary>Takes a mesh in place of the one before. Points within a millimetre become one.</summary>
    public static void addMesh(Mesh mesh) => (graph, tree) = (new(mesh, SamePlace), null);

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
        tree ??= MeshTree.Of(graph.toMesh());
        return tree.Ray(ray.At(Ahead), ray.Direction, float.MaxValue, out _, out _, bothSides: true);
    }

    static int countEscapes(Vector3 p, Vector3[] directions)
    {
        int escapes = 0;
        foreach (var direction in directions)
            if (!simpleRaycast(new(p, direction))) escapes++;
        return escapes;
    }
}
