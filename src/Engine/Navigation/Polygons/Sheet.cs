using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The heights of a stretch of ground that nowhere lies above itself. Polygons are flat outlines on a sheet, so hills and stairs
/// need no more of them than a level floor.
/// </summary>
sealed class Sheet
{
    const float LevelWithin = 0.005f;

    public readonly float Lowest, Highest;

    readonly Vector2 corner;
    readonly int width, depth;
    readonly ushort[] heights;          // from 1 for the lowest; 0 where the sheet is not
    readonly float unit;

    public Sheet(Vector2 corner, int width, int depth, float lowest, float highest)
    {
        (this.corner, this.width, this.depth, Lowest, Highest) = (corner, width, depth, lowest, highest);
        unit = (highest - lowest) / (ushort.MaxValue - 2);
        if (highest - lowest > LevelWithin) heights = new ushort[width * depth];
    }

    public bool IsLevel => heights == null;

    public void Set(int x, int z, float height) => heights[z * width + x] = (ushort)(1.5f + (height - Lowest) / unit);

    public float HeightAt(Vector2 point)
    {
        if (heights == null) return Highest;
        var at = (point - corner) / NavGrid.Cell;
        int x = Math.Clamp((int)at.X, 0, width - 1), z = Math.Clamp((int)at.Y, 0, depth - 1);
        int height = heights[z * width + x];
        for (int reach = 1; height == 0; reach *= 2) height = NearestAround(at, x, z, reach);
        return Lowest + (height - 1) * unit;
    }

    /// <summary>Straightened outlines reach a little beyond the cells.</summary>
    int NearestAround(Vector2 at, int middleX, int middleZ, int reach)
    {
        var (height, least) = (0, float.MaxValue);
        for (int z = Math.Max(0, middleZ - reach); z <= Math.Min(depth - 1, middleZ + reach); z++)
            for (int x = Math.Max(0, middleX - reach); x <= Math.Min(width - 1, middleX + reach); x++)
            {
                if (heights[z * width + x] == 0) continue;
                float distance = Vector2.DistanceSquared(at, new(x + 0.5f, z + 0.5f));
                if (distance < least) (height, least) = (heights[z * width + x], distance);
            }
        return height;
    }
}
