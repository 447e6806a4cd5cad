/*
 * Cuts the height map into square tiles and keeps a scene object for each, with a fine mesh,
 * coarser ones for the distance and a collider. Renew finds the tiles whose checksum changed,
 * builds their meshes in parallel, then makes their objects one by one and, if a tile at the edge
 * is among them, the horizon too. The constructor only lists the tiles, so Renew must have run
 * before Bounds, which reads their objects. All pieces share one material.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>The objects that draw a terrain and make it solid: square tiles, each with a coarse mesh for the distance.</summary>
sealed class TerrainTiles
{
    /// <summary>
    /// TileMeshes halves this down to single cells and walks the rim in steps of 8, so it has to be
    /// a power of two, at least 8.
    /// </summary>
    public const int Cells = 32;
    public const string NoiseName = "Ground_Noise";

    /// <summary>A tile's size as a share of the view's height, and how coarse it is from there on: two tiles away, five, and ten.</summary>
    static readonly (float height, float coarseness)[] coarser = [(0.4f, 1), (0.16f, 2.5f), (0.08f, 6)];

    const int NoiseSize = 128;

    sealed class Tile(int x, int z)
    {
        public readonly int X = x, Z = z;           // its first cell
        /// <summary>
        /// Null equals no sum, so a new tile counts as changed at its first check.
        /// </summary>
        public int? Checksum;                       // of the heights that its meshes were made from
        public Mesh Fine;
        public Mesh[] Coarser;
        public SceneObject Object;
    }

    readonly Terrain terrain;
    readonly List<Tile> tiles = [];
    readonly Material material;
    SceneObject horizon;

    public TerrainTiles(Terrain terrain)
    {
        (this.terrain, material) = (terrain, MaterialOf(terrain));
        // 100 cells give tiles that begin at 0, 32, 64 and 96; TileMeshes cuts the last to 4
        // cells.
        for (int z = 0; z < terrain.Heights.Rows - 1; z += Cells)
            for (int x = 0; x < terrain.Heights.Columns - 1; x += Cells) tiles.Add(new(x, z));
    }

    public Bounds Bounds => tiles.Aggregate(Bounds.Empty, (all, x) => all.With(x.Object.Get<MeshRenderer>().Bounds));

    /// <summary>Makes anew the tiles whose heights have changed.</summary>
    public void Renew()
    {
        var changed = tiles.FindAll(HasChanged);
        // Each turn has its own maker and writes to its own tile only. Scene objects wait until
        // all turns are done.
        Parallel.ForEach(changed, tile =>
        {
            var maker = new TileMeshes(terrain.Heights, terrain.Cover, tile.X, tile.Z);
            (tile.Fine, tile.Coarser) = (maker.Fine(), [.. coarser.Select((x, i) => maker.Coarse(i + 1, x.coarseness))]);
            MeshTree.Of(tile.Fine);
        });
        changed.ForEach(Show);
        if (changed.Exists(IsAtEdge)) ShowHorizon();
        terrain.Cover.Changed();
    }

    /// <summary>
    /// Stores the new sum while it compares, so a second call without a change says false. It reads
    /// one point beyond each side, 35 by 35, because normals on the rim depend on them. A hole
    /// counts as NaN, so cutting one changes the sum as well.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool HasChanged(Tile tile)
    {
        var sum = new HashCode();
        for (int z = tile.Z - 1; z <= tile.Z + Cells + 1; z++)
            for (int x = tile.X - 1; x <= tile.X + Cells + 1; x++)
                sum.Add(terrain.Heights.IsHole(x, z) ? float.NaN : terrain.Heights[x, z]);
        int? before = tile.Checksum;
        tile.Checksum = sum.ToHashCode();
        return tile.Checksum != before;
    }

    bool IsAtEdge(Tile tile) =>
        tile.X == 0 || tile.Z == 0 || tile.X + Cells >= terrain.Heights.Columns - 1 || tile.Z + Cells >= terrain.Heights.Rows - 1;

    void Show(Tile tile)
    {
        if (tile.Object) DestroyNow(tile.Object);
        tile.Object = Piece("Tile", terrain.Object, tile.Fine);
        Renderer[] all = [tile.Object.Get<MeshRenderer>(), .. tile.Coarser.Select(x => Piece(x.Name, tile.Object, x).Get<MeshRenderer>())];
        // Gentle land would fill the shadow maps only to shade itself.
        bool isSteep = Array.Exists(tile.Fine.Normals, x => x.Y < 0.75f);
        // A normal's Y of 0.75 is a slope of about 41 degrees. One steeper point in the fine mesh
        // lets all levels cast.
        foreach (var renderer in all) renderer.CastsShadow = isSteep;
        // Each height is where the next level takes over: 0.4 for the fine mesh, then 0.16 and
        // 0.08. The coarsest gets 0 and has no successor.
        tile.Object.Add<LevelOfDetail>().Levels =
            [.. all.Select((x, i) => new DetailLevel { Height = i < coarser.Length ? coarser[i].height : 0, Renderers = [x] })];
        tile.Object.Add<MeshCollider>();
    }

    void ShowHorizon()
    {
        if (horizon) DestroyNow(horizon);
        horizon = new SceneObject("Horizon", terrain.Object);
        foreach (var mesh in new HorizonMeshes(terrain).Sides()) Piece("Hills", horizon, mesh).Get<MeshRenderer>().CastsShadow = false;
    }

    /// <summary>
    /// The meshes count from the terrain's first corner, not the tile's, so every piece stands at
    /// the same place.
    /// </summary>
    SceneObject Piece(string name, SceneObject parent, Mesh mesh)
    {
        var made = new SceneObject(name, parent)
        {
            Position = terrain.Corner, Tag = "Terrain", Layer = terrain.Object.Layer, IsStatic = true,
        };
        made.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = material });
        return made;
    }

    static Material MaterialOf(Terrain terrain)
    {
        var made = new Material(Shader.TerrainSplat, "Terrain");
        // All slots get a texture: with two layers, slots 2 to 5 repeat layer 0.
        for (int i = 0; i < Terrain.MostLayers; i++) Use($"_Splat{i}", terrain.Layers[i < terrain.Layers.Length ? i : 0]);
        Use("_Steep", terrain.Steep ? terrain.Steep : terrain.Layers[0]);
        made.Set("_Control0", terrain.Cover.Pictures[0]);
        made.Set("_Control1", terrain.Cover.Pictures[1]);
        made.Set("_Noise", Resources.Get<Texture>(NoiseName));
        return made;

        void Use(string name, Material layer)
        {
            made.Set(name, layer.Texture);
            made.Set(name + "Size", layer.TileSize);
        }
    }

    /// <summary>Four kinds of spots in one picture without seams: they fray the layers' edges and hide that textures repeat.</summary>
    public static Texture MakeNoise()
    {
        // Also the noise's period: the picture is 8 units wide and the noise repeats after 8, so
        // opposite edges meet.
        const int spots = 8;
        var made = new Texture(NoiseSize, NoiseSize, NoiseName);
        for (int i = 0; i < made.Pixels.Length; i++)
        {
            var at = new Vector2(i % NoiseSize, i / NoiseSize) * spots / NoiseSize;
            // The channel is the seed, so the four differ. Noise of 0 becomes 128, and what
            // exceeds a byte is clamped before it is shifted into place.
            for (int channel = 0; channel < 4; channel++)
                made.Pixels[i] |= (uint)Math.Clamp(128 + 120 * Noise.Layered(at.X, at.Y, channel, 3, spots), 0, 255) << 8 * channel;
        }
        made.Changed();
        return made;
    }
}
