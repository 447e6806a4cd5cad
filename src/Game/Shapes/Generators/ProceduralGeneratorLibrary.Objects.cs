using System.Numerics;

namespace Pellan.Game;

// From a finished mesh to an object in the scene, and the invisible walls around it.
public partial class ProceduralGeneratorLibrary
{
    public const int GroundLayer = 8, WallsLayer = 9;

    const int OuterEdge = 0, EdgeOfHole = 1;
    const float HalfOfWall = 10, MarksShownFor = 120;

    /// <summary>What is made stands below this object, in its axes. None: in the world.</summary>
    public SceneObject parent;

    public void setMaterial(Material m) => mainMaterial = m;
    public void setTexture(Texture tex) => mainTexture = tex;
    public void setRandomColorsTable(Color[] rc) => randomColors = rc;
    public Color getRandomCOlor() => randomColors is { Length: > 0 } ? Rng.Pick(randomColors) : Color.Green;
    public static Vector3 getWithY(Vector3 v, float y) => v with { Y = y };

    public int addVertex(Vector3 xyz, Vector2 uv)
    {
        points.Add(xyz);
        uvs.Add(uv);
        return points.Count - 1;
    }

    /// <summary>A wall along an edge, for the next <see cref="buildInvisibleWalls"/>. The family only colors its debug line.</summary>
    public void markInvisibleWar(Vector3 a, Vector3 b, int family)
    {
        Vector3 lift = 2 * Vector3.UnitY, half = HalfOfWall * Vector3.UnitY;
        DebugLines.Show(a + lift, b + lift, family == OuterEdge ? Color.Red : Color.Blue, MarksShownFor);
        colData.addQuad(a + half, b + half, b - half, a - half);
    }

    public void markInvisibleWar(bool bSwap, Vector3 a, Vector3 b, int family) => markInvisibleWar(bSwap ? b : a, bSwap ? a : b, family);

    public void buildInvisibleWalls(bool bDebugShowWalls)
    {
        var walls = colData.generateVexaMesh("BandsMesh");
        if (bDebugShowWalls) createSceneObjectForMeshAndColor(walls, "BandsObject", Color.Red, WallsLayer);
        else createSceneObjectInvisibleForMesh(walls, "BandsObject", WallsLayer);
    }

    public void spawnInvisibleWallsAround(Bounds bb, bool bSwap, bool bDebugDraw)
    {
        float y = bb.Center.Y;
        Vector3[] corners = [bb.Min with { Y = y }, new(bb.Min.X, y, bb.Max.Z), bb.Max with { Y = y }, new(bb.Max.X, y, bb.Min.Z)];
        for (int i = 0; i < 4; i++) markInvisibleWar(bSwap, corners[i], corners[(i + 1) % 4], OuterEdge);
        buildInvisibleWalls(bDebugDraw);
    }

    public SceneObject createSceneObjectForMeshAndColor(Mesh m, string name, Color c, int layer) => shown(m, name, [painted(c)], layer);

    /// <summary>Null, with a line about each fault, when the mesh is no good.</summary>
    public SceneObject createSceneObjectInvisibleForMesh(Mesh m, string name, int layer) => isFaulty(m) ? null : solid(m, name, layer);

    /// <summary>Null, with a line about each fault, when the mesh is no good.</summary>
    public SceneObject createSceneObjectForMeshAndTexture(Mesh m, string name, Texture t, int layer) =>
        isFaulty(m) ? null : shown(m, name, [new(Shader.Standard) { Texture = t }], layer);

    public SceneObject createSceneObjectForMeshAndMaterial(Mesh m, string name, Material material, int layer) =>
        createSceneObjectForMeshAndMaterials(m, name, [material], layer);

    public SceneObject createSceneObjectForMeshAndMaterials(Mesh m, string name, Material[] materials, int layer)
    {
        var made = shown(m, name, materials, layer);
        made.IsStatic = true;
        made.Get<MeshRenderer>().CastsShadow = false;
        return made;
    }

    /// <summary>Always red, whatever color is asked for.</summary>
    public SceneObject GenerateObject(string objName, string meshName, Color c, bool bWantscollision) =>
        GenerateObject(objName, meshName, Resources.Get<Material>("RedMaterial"), bWantscollision);

    static Material painted(Color c) => new(Shader.Standard) { Texture = Texture.OfColor(c), Color = c };

    static bool isFaulty(Mesh m) => m && tellFaults(m.Positions, m.Triangles.Length);

    SceneObject solid(Mesh m, string name, int layer)
    {
        var made = new SceneObject(name, parent) { Layer = layer };
        made.Add<MeshCollider>().Mesh = m;
        return made;
    }

    SceneObject shown(Mesh m, string name, Material[] materials, int layer)
    {
        var made = solid(m, name, layer);
        var renderer = made.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Materials) = (m, materials);
        return made;
    }
}
