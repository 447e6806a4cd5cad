using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>What the pieces that make meshes have in common.</summary>
static class KitMesh
{
    /// <summary>Edges that bend by fewer degrees look round.</summary>
    const float RoundUpTo = 32;
    /// <summary>Metres below the water's surface in which one is heard wading: whoever stands in less keeps his feet dry.</summary>
    const float WetFrom = 0.05f, WetTo = 0.1f;

    /// <summary>Makes a child of the piece out of what was collected; without a material an invisible wall.</summary>
    /// <param name="middle">In the piece's space. Textures are laid on from near there: the further away, the more they tremble.</param>
    public static void put(Component piece, MeshData data, Material material, bool solid, float dark = 0, Vector3 middle = default)
    {
        var mesh = data.generateVexaMesh(piece.Name);
        mesh.SmoothNormals(RoundUpTo);
        var origin = material ? Vector3.Round(middle / material.TileSize) * material.TileSize : default;        // whole tiles: no seams
        mesh.Positions = Array.ConvertAll(mesh.Positions, p => p - origin);
        if (dark > 0) mesh.Colors = [.. Enumerable.Repeat(new Vector4(1, 1, 1, 1 - dark), mesh.Positions.Length)];
        var made = new SceneObject(piece.GetType().Name, piece.Object)
        {
            IsStatic = true, LocalPosition = origin, Layer = material ? piece.Object.Layer : Layers.Number("InvisibleWall"), Maker = piece,
        };
        if (material) made.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = material });
        if (!solid) return;
        if (material && material.TextureMode == TextureMode.Water) letSplash(made, mesh);
        else made.Attach(new MeshCollider { Mesh = mesh });
    }

    /// <summary>Nothing but the player touches this layer.</summary>
    static void letSplash(SceneObject water, Mesh surface)
    {
        water.Layer = Layers.Number("Water");
        Vector3[] points = [.. surface.Positions.Select(p => p - Vector3.UnitY * WetFrom), .. surface.Positions.Select(p => p - Vector3.UnitY * WetTo)];
        water.Attach(new MeshCollider { Mesh = new Mesh { Positions = points }, Trigger = true });
    }

    public static bool isClockwise(List<Vector2> outline) => signedArea(outline) < 0;

    static float signedArea(List<Vector2> outline) =>
        outline.Select((p, i) => Vector2.Cross(p - outline[0], outline[(i + 1) % outline.Count] - outline[0])).Sum() / 2;

    /// <summary>Each of them clockwise.</summary>
    public static List<List<Vector2>> convexPieces(List<Vector2> outline)
    {
        var flat = outline.Distinct().Select(p => new Vector3(p, 0)).ToList();
        var pieces = BayazitDecomposer.ConvexPartition2DSkipAxis(flat, 2).ConvertAll(x => x.ConvertAll(p => new Vector2(p.X, p.Y)));
        pieces.RemoveAll(x => signedArea(x) == 0);
        foreach (var piece in pieces)
            if (!isClockwise(piece)) piece.Reverse();
        return pieces;
    }

    public static void addFan(MeshData data, List<Vector3> convex)
    {
        int first = data.points.Count;
        data.points.AddRange(convex);
        data.uvs.AddRange(new Vector2[convex.Count]);
        for (int i = 2; i < convex.Count; i++) data.addTri(first, first + i - 1, first + i);
    }
}
