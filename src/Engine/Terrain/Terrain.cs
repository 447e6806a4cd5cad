using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The land of a map: hills with layers of grass, dirt or sand, solid, in tiles below this object, with more hills around it up
/// to the horizon. The object stands in its middle, neither turned nor scaled. The scene's <see cref="ITerrainEdit"/>s shape it.
/// </summary>
public sealed class Terrain : Component
{
    public const int MostLayers = 6;

    const int MostCells = 1024;
    const float SmallestCell = 0.25f, LargestCell = 16, HighestHills = 1000;

    /// <summary>Metres along x and z.</summary>
    public Vector2 Size = new(256);
    /// <summary>Metres between two heights.</summary>
    public float Cell = 1;
    /// <summary>Materials with a texture. The first lies wherever no other is painted.</summary>
    public Material[] Layers = [];
    /// <summary>What shows on slopes of more than 35 degrees.</summary>
    public Material Steep;
    public Hills Hills = new();
    /// <summary>Metres to which the hills beyond the edge rise.</summary>
    public float Horizon = 45;

    TerrainTiles tiles;
    bool tried;

    /// <summary>Above the object. Call <see cref="Rebuild"/> after changing them.</summary>
    public HeightMap Heights { get; private set; }
    public GroundCover Cover { get; private set; }

    /// <summary>In the world: the lowest x and z, at the height 0.</summary>
    public Vector3 Corner { get; private set; }
    public Bounds Bounds => tiles.Bounds;

    /// <summary>The steep one counts, and is the last.</summary>
    public int LayerCount => Layers.Length + (Steep ? 1 : 0);
    public Texture TextureOf(int layer) => (layer < Layers.Length ? Layers[layer] : Steep).Texture;

    /// <summary>-1 when there is no layer of that name.</summary>
    public int LayerOf(string name)
    {
        int layer = Array.FindIndex(Layers, x => x.Name == name);
        return layer < 0 && Steep && Steep.Name == name ? Layers.Length : layer;
    }

    /// <summary>The terrain of an object's scene, made now if its turn has not come yet. Null without one, or with a faulty one.</summary>
    public static Terrain Around(SceneObject o)
    {
        var terrain = World.All<Terrain>().Find(x => x.Object.Scene == o.Scene);
        if (terrain) terrain.Make();
        return terrain && terrain.Heights != null ? terrain : null;
    }

    public override void OnCreate() => Make();

    /// <summary>By now all stands that the scene builds.</summary>
    public override void OnFirstFrame()
    {
        if (tiles != null && Window.IsOpen) new GroundShade(this).Bake();
    }

    /// <summary>In the world, exactly as it is solid. Beyond the edge that of the edge.</summary>
    public float HeightAt(Vector3 point) => Corner.Y + Heights.At(point.X - Corner.X, point.Z - Corner.Z);

    public Vector3 NormalAt(Vector3 point) => Heights.NormalAt(point.X - Corner.X, point.Z - Corner.Z);

    public bool Contains(Vector3 point) =>
        point.X >= Corner.X && point.X <= Corner.X + Size.X && point.Z >= Corner.Z && point.Z <= Corner.Z + Size.Y;

    /// <summary>Shows what was changed in heights and cover since the last time, and makes it solid.</summary>
    public void Rebuild() => tiles?.Renew();

    void Make()
    {
        if (tried) return;
        tried = true;
        if (Array.Exists(Layers, x => !x)) return;          // the file's reader has said which
        if (Fault() is { } fault) { Report(fault); return; }

        Heights = new(CellsAlong(Size.X), CellsAlong(Size.Y), Cell);
        Size = new Vector2(Heights.Columns - 1, Heights.Rows - 1) * Cell;
        Corner = Object.Position - new Vector3(Size.X / 2, 0, Size.Y / 2);
        Cover = new(Size, Layers.Length);
        Parallel.For(0, Heights.Rows, z =>
        {
            for (int x = 0; x < Heights.Columns; x++) Heights[x, z] = Hills.At(Corner.X + x * Cell, Corner.Z + z * Cell);
        });

        var edits = World.All<ITerrainEdit>().FindAll(x => x is Component { Enabled: true } c && c.Object.Scene == Object.Scene);
        Apply(edits, TerrainStage.Shape);
        Apply(edits, TerrainStage.Level);
        Apply(edits, TerrainStage.Paint);
        if (Steep) Cover.PaintSteep(Heights);
        Apply(edits, TerrainStage.PaintOverSteep);

        tiles = new TerrainTiles(this);
        tiles.Renew();
    }

    void Apply(List<ITerrainEdit> edits, TerrainStage stage)
    {
        foreach (var edit in edits)
            if (edit.Stage == stage) LifeCycle.Guard((Component)edit, _ => edit.Edit(this));
    }

    int CellsAlong(float metres) => (int)MathF.Ceiling(metres / Cell - 0.001f);

    string Fault()
    {
        if (Cell is not (>= SmallestCell and <= LargestCell)) return $"a terrain's cell must be from {SmallestCell} to {LargestCell} m";
        if (Size.X / Cell is not (>= 2 and <= MostCells) || Size.Y / Cell is not (>= 2 and <= MostCells))
            return $"a terrain has from 2 to {MostCells} cells along each side: change its size or its cell";
        if (Layers.Length is 0 or > MostLayers) return $"a terrain has from 1 to {MostLayers} layers";
        if (!Array.TrueForAll(Layers, x => x.Texture) || Steep && !Steep.Texture) return "each layer of a terrain needs a texture";
        if (Hills is not { Width: >= 1, Height: >= 0 and <= HighestHills } || Horizon is not (>= 0 and <= HighestHills))
            return $"hills are at least 1 m wide and from 0 to {HighestHills} m high";
        if (Maths.Angle(Object.Rotation, Quaternion.Identity) > 0.1f || Object.WorldScale != Vector3.One)
            return "a terrain cannot be turned or scaled";
        return null;
    }
}
