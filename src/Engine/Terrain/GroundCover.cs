using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// What lies on a terrain, in spots of about half a metre: the weight of each layer, how dark it is, and where the ground is
/// kept clear of plants. The weights stand in the two pictures that terrain.frag reads; the first layer has what the others leave.
/// </summary>
public sealed class GroundCover
{
    const float FinestSpot = 0.5f;
    const int MostSpots = 1536;

    /// <summary>The rock begins to show, and has taken over.</summary>
    static readonly float steepFrom = MathF.Cos(30 * Maths.Radians), steepAt = MathF.Cos(40 * Maths.Radians);

    // Four bytes a spot in each picture. Painted layers and the steep one take the first six of them.
    const int SteepSlot = Terrain.MostLayers - 1, LightSlot = 7;

    readonly int steepLayer;
    readonly bool[] cleared;

    internal GroundCover(Vector2 size, int layers)
    {
        float spot = Math.Max(FinestSpot, Math.Max(size.X, size.Y) / MostSpots);
        (Width, Height) = ((int)MathF.Ceiling(size.X / spot), (int)MathF.Ceiling(size.Y / spot));
        (Spot, steepLayer, cleared) = (size / new Vector2(Width, Height), layers, new bool[Width * Height]);
        Pictures = [new(Width, Height, "Ground cover") { Repeat = false }, new(Width, Height, "Ground cover") { Repeat = false }];
        Array.Fill(Pictures[1].Pixels, 0xff000000);
    }

    /// <summary>Spots along x.</summary>
    public int Width { get; }
    /// <summary>Spots along z.</summary>
    public int Height { get; }
    /// <summary>The size of one, in metres.</summary>
    public Vector2 Spot { get; }

    internal Texture[] Pictures { get; }

    /// <summary>From 0 to 1; those of all layers add up to 1. Beyond the edge that of the edge.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float WeightAt(int layer, int x, int z)
    {
        (x, z) = (Math.Clamp(x, 0, Width - 1), Math.Clamp(z, 0, Height - 1));
        if (layer > 0) return Value(SlotOf(layer), x, z) / 255f;
        int rest = 255;
        for (int slot = 0; slot <= SteepSlot; slot++) rest -= Value(slot, x, z);
        return Math.Max(0, rest) / 255f;
    }

    /// <summary>Covers what is there by a share from 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Paint(int layer, int x, int z, float share)
    {
        if (share <= 0) return;
        for (int slot = 0; slot <= SteepSlot; slot++)
        {
            ref byte weight = ref Value(slot, x, z);
            weight = (byte)(float.Lerp(weight, layer > 0 && slot == SlotOf(layer) ? 255 : 0, share) + 0.5f);
        }
    }

    /// <summary>Nothing is to be planted here.</summary>
    public void Clear(int x, int z) => cleared[z * Width + x] = true;
    public bool IsCleared(int x, int z) => cleared[Math.Clamp(z, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];

    /// <summary>Lets no more than this share of the sky's light reach a spot.</summary>
    public void Darken(int x, int z, float light)
    {
        ref byte known = ref Value(LightSlot, x, z);
        known = (byte)Math.Min(known, Math.Max(0, light) * 255);
    }

    internal void PaintSteep(HeightMap heights) => Parallel.For(0, Height, z =>
    {
        for (int x = 0; x < Width; x++)
            Paint(steepLayer, x, z, Maths.InverseLerp(steepFrom, steepAt, heights.NormalAt((x + 0.5f) * Spot.X, (z + 0.5f) * Spot.Y).Y));
    });

    internal void Changed() => Array.ForEach(Pictures, x => x.Changed());

    int SlotOf(int layer) => layer == steepLayer ? SteepSlot : layer - 1;

    ref byte Value(int slot, int x, int z) => ref MemoryMarshal.AsBytes(Pictures[slot / 4].Pixels.AsSpan(z * Width + x, 1))[slot % 4];
}
