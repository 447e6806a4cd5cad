using System.Numerics;

namespace Pellan.Game;

public enum InspHeightModType { Zero, Add, Set }

/// <summary>Tells what lies on a terrain at a place, and lets authors level it, roughen it and clear its paths.</summary>
[Needs<Terrain>]
public class TerrainInspectorTools : Component
{
    /// <summary>Bumps a metre.</summary>
    public float noise1_perPreScale = 0.01f;
    /// <summary>Their height in metres.</summary>
    public float noise1_perPostScale = 0.05f;

    /// <summary>The weight of each layer.</summary>
    public static float[] GetTextureMix(Terrain ter, Vector3 WorldPos)
    {
        var (x, z) = spotOf(ter, WorldPos);
        return [.. Enumerable.Range(0, ter.LayerCount).Select(layer => ter.Cover.WeightAt(layer, x, z))];
    }

    /// <summary>The layer with the greatest weight; of equal ones the first.</summary>
    public static int GetMainTexture(Terrain ter, Vector3 WorldPos)
    {
        var (x, z) = spotOf(ter, WorldPos);
        var (main, most) = (0, 0f);
        for (int layer = 0; layer < ter.LayerCount; layer++)
        {
            float weight = ter.Cover.WeightAt(layer, x, z);
            if (weight > most) (main, most) = (layer, weight);
        }
        return main;
    }

    public static Texture GetMainTextureTex(Terrain ter, Vector3 WorldPos) =>
        ter.Cover == null ? null : ter.TextureOf(GetMainTexture(ter, WorldPos));

    /// <summary>-1 without a terrain.</summary>
    public int GetMainTexture(Vector3 WorldPos) => terrain ? GetMainTexture(terrain, WorldPos) : -1;

    [EditorAction] public void ZeroHeight() => doHeightModInternal(InspHeightModType.Zero);
    [EditorAction] public void AddNoise1() => doHeightModInternal(InspHeightModType.Add);
    [EditorAction] public void SetNoise1() => doHeightModInternal(InspHeightModType.Set);

    public void doHeightModInternal(InspHeightModType type)
    {
        if (!terrain) return;
        var heights = terrain.Heights;
        var step = terrain.Size / new Vector2(heights.Columns, heights.Rows) * noise1_perPreScale;
        for (int x = 0; x < heights.Columns; x++)
            for (int z = 0; z < heights.Rows; z++)
            {
                float bump = (Noise.At(x * step.X, z * step.Y, seed: 0) + 1) / 2 * noise1_perPostScale;
                heights[x, z] = type switch
                {
                    InspHeightModType.Zero => 0,
                    InspHeightModType.Set => bump,
                    InspHeightModType.Add => heights[x, z] + bump,
                    _ => heights[x, z],
                };
            }
        terrain.Rebuild();
    }

    /// <summary>Fells the trees that stand on the second layer, which is usually that of the paths.</summary>
    [EditorAction]
    public void RemoveVegetationFromSplat1()
    {
        if (!terrain) return;
        var trees = World.All<PolylineForestGen>().Where(x => x.Object.Scene == Object.Scene).SelectMany(x => x.Object.Children)
            .Where(x => terrain.Contains(x.Position)).ToList();
        var felled = trees.FindAll(x => GetMainTexture(x.Position) == 1);
        felled.ForEach(x => DestroyNow(x));
        Log.Info($"Removed count: {felled.Count}, now trees {trees.Count - felled.Count}");
    }

    /// <summary>Null also when it is faulty and was never made.</summary>
    Terrain terrain => Get<Terrain>() is var found && found && found.Cover != null ? found : null;

    static (int x, int z) spotOf(Terrain ter, Vector3 at) =>
        ((int)((at.X - ter.Corner.X) / ter.Size.X * ter.Cover.Width), (int)((at.Z - ter.Corner.Z) / ter.Size.Y * ter.Cover.Height));
}
