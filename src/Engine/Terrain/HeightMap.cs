using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>Heights at the corners of square cells, and which cells are holes. Places are metres from the first corner.</summary>
public sealed class HeightMap(int cellsX, int cellsZ, float cell)
{
    readonly float[] heights = new float[(cellsX + 1) * (cellsZ + 1)];
    readonly bool[] holes = new bool[cellsX * cellsZ];

    public int Columns => cellsX + 1;
    public int Rows => cellsZ + 1;
    public float Cell => cell;

    /// <summary>Read beyond the edge, those of the edge.</summary>
    public float this[int x, int z]
    {
        get => heights[Math.Clamp(z, 0, cellsZ) * Columns + Math.Clamp(x, 0, cellsX)];
        set => heights[z * Columns + x] = value;
    }

    public bool IsHole(int x, int z) => holes[Math.Clamp(z, 0, cellsZ - 1) * cellsX + Math.Clamp(x, 0, cellsX - 1)];
    public void MakeHole(int x, int z) => holes[z * cellsX + x] = true;

    /// <summary>
    /// Whether a cell's two triangles meet along the line from its first corner to its last. They take the more level of the
    /// two diagonals, or banks that run askew would have teeth.
    /// </summary>
    public bool SplitsFromFirst(int x, int z) => MathF.Abs(this[x, z] - this[x + 1, z + 1]) <= MathF.Abs(this[x + 1, z] - this[x, z + 1]);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float At(float x, float z)
    {
        (x, z) = (Math.Clamp(x / cell, 0, cellsX), Math.Clamp(z / cell, 0, cellsZ));
        int column = Math.Min((int)x, cellsX - 1), row = Math.Min((int)z, cellsZ - 1);
        (x, z) = (x - column, z - row);
        float first = this[column, row], right = this[column + 1, row], far = this[column, row + 1], last = this[column + 1, row + 1];
        if (SplitsFromFirst(column, row))
            return x > z ? first + (right - first) * x + (last - right) * z : first + (far - first) * z + (last - far) * x;
        return x + z < 1 ? first + (right - first) * x + (far - first) * z : last + (far - last) * (1 - x) + (right - last) * (1 - z);
    }

    public Vector3 Normal(int x, int z) =>
        Vector3.Normalize(new(this[x - 1, z] - this[x + 1, z], 2 * cell, this[x, z - 1] - this[x, z + 1]));

    /// <summary>Smoothed over a cell to each side.</summary>
    public Vector3 NormalAt(float x, float z) =>
        Vector3.Normalize(new(At(x - cell, z) - At(x + cell, z), 2 * cell, At(x, z - cell) - At(x, z + cell)));
}
