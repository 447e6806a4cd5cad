using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>
/// Makes the meshes of a terrain's tile. The coarse ones join cells to blocks where the land is even. Of the tile's rim they
/// leave out only what lies nearly on a straight line, and a skirt hides by how much they miss a neighbour with another mesh.
/// </summary>
sealed class TileMeshes(HeightMap heights, GroundCover cover, int firstX, int firstZ)
{
    const int Side = TerrainTiles.Cells + 1, Points = Side * Side, LargestBlock = 8;

    /// <summary>
    /// Metres by which the first coarse mesh may miss the land. Where that is kept clear, roads and water lie close on it, and on
    /// the rim a neighbour.
    /// </summary>
    const float MostOff = 0.3f, MostOffCleared = 0.04f;

    readonly int cellsX = Math.Min(TerrainTiles.Cells, heights.Columns - 1 - firstX);
    readonly int cellsZ = Math.Min(TerrainTiles.Cells, heights.Rows - 1 - firstZ);
    readonly List<int> corners = [];            // numbers of points, row by row
    readonly List<(int x, int z, int size)> blocks = [];
    readonly bool[] kept = new bool[Points];
    float coarseness;

    public Mesh Fine()
    {
        corners.Clear();
        for (int z = 0; z < cellsZ; z++)
            for (int x = 0; x < cellsX; x++) AddCell(x, z);
        return ToMesh("Terrain");
    }

    /// <param name="level">From 1 on.</param>
    /// <param name="coarseness">How many times more than the first it may miss the land by.</param>
    public Mesh Coarse(int level, float coarseness)
    {
        this.coarseness = coarseness;
        corners.Clear();
        blocks.Clear();
        Array.Clear(kept);
        for (int i = 0; i < TerrainTiles.Cells; i += LargestBlock)
        {
            KeepRim(i, 0, true, LargestBlock);
            KeepRim(i, cellsZ, true, LargestBlock);
            KeepRim(0, i, false, LargestBlock);
            KeepRim(cellsX, i, false, LargestBlock);
        }
        Divide(0, 0, TerrainTiles.Cells);
        foreach (var (x, z, size) in blocks)
        {
            if (size == 1) AddCell(x, z);
            else AddFan(x, z, size);
        }
        AddSkirt();
        return ToMesh($"Terrain_LOD{level}");
    }

    /// <summary>Marks the points that the rim needs from this one on. Those who share it come to the same.</summary>
    void KeepRim(int x, int z, bool alongX, int size)
    {
        var (endX, endZ) = alongX ? (x + size, z) : (x, z + size);
        if (x > cellsX || z > cellsZ) return;
        if (size == 1 || endX <= cellsX && endZ <= cellsZ && IsStraight(x, z, endX, endZ, size))
        {
            kept[Point(x, z)] = true;
            if (endX <= cellsX && endZ <= cellsZ) kept[Point(endX, endZ)] = true;
            return;
        }
        KeepRim(x, z, alongX, size / 2);
        KeepRim((x + endX) / 2, (z + endZ) / 2, alongX, size / 2);
    }

    bool IsStraight(int x, int z, int endX, int endZ, int steps)
    {
        float first = heights[firstX + x, firstZ + z], last = heights[firstX + endX, firstZ + endZ];
        for (int i = 1; i < steps; i++)
        {
            float there = heights[firstX + x + (endX - x) * i / steps, firstZ + z + (endZ - z) * i / steps];
            if (MathF.Abs(float.Lerp(first, last, (float)i / steps) - there) > MostOffCleared * coarseness) return false;
        }
        return true;
    }

    void Divide(int x, int z, int size)
    {
        if (x >= cellsX || z >= cellsZ) return;
        if (size == 1 || size <= LargestBlock && x + size <= cellsX && z + size <= cellsZ && IsEven(x, z, size))
        {
            blocks.Add((x, z, size));
            kept[Point(x, z)] = kept[Point(x + size, z)] = kept[Point(x, z + size)] = kept[Point(x + size, z + size)] = true;
            return;
        }
        for (int i = 0, half = size / 2; i < 4; i++) Divide(x + i % 2 * half, z + i / 2 * half, half);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool IsEven(int x, int z, int size)
    {
        (x, z) = (x + firstX, z + firstZ);
        for (int row = 0; row <= size; row++)
        {
            float left = float.Lerp(heights[x, z], heights[x, z + size], (float)row / size);
            float right = float.Lerp(heights[x + size, z], heights[x + size, z + size], (float)row / size);
            for (int column = 0; column <= size; column++)
            {
                float off = MathF.Abs(float.Lerp(left, right, (float)column / size) - heights[x + column, z + row]);
                if (off > MostOff * coarseness || heights.IsHole(x + column, z + row)) return false;
                if (off > MostOffCleared * coarseness && IsCleared(x + column, z + row)) return false;
            }
        }
        return true;
    }

    bool IsCleared(int x, int z) => cover.IsCleared((int)(x * heights.Cell / cover.Spot.X), (int)(z * heights.Cell / cover.Spot.Y));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void AddCell(int x, int z)
    {
        if (heights.IsHole(firstX + x, firstZ + z)) return;
        int first = Point(x, z), right = first + 1, far = first + Side, last = far + 1;
        if (heights.SplitsFromFirst(firstX + x, firstZ + z)) corners.AddRange([first, far, last, first, last, right]);
        else corners.AddRange([first, far, right, right, far, last]);
    }

    /// <summary>From the block's middle to all points around it that somebody else has, too.</summary>
    void AddFan(int x, int z, int size)
    {
        int middle = Point(x + size / 2, z + size / 2), at = Point(x, z), before = at;
        foreach (int way in (ReadOnlySpan<int>)[Side, 1, -Side, -1])
            for (int step = 0; step < size; step++)
            {
                at += way;
                if (!kept[at]) continue;
                corners.AddRange([middle, before, at]);
                before = at;
            }
    }

    /// <summary>A strip that hangs from the rim, outside of the triangles there. The number of a lower point is Points higher.</summary>
    void AddSkirt()
    {
        for (int i = 0, count = corners.Count; i < count; i++)
        {
            int from = corners[i], to = corners[i % 3 == 2 ? i - 2 : i + 1];
            if (IsOnRim(from, to)) corners.AddRange([to, from, from + Points, to, from + Points, to + Points]);
        }
    }

    bool IsOnRim(int from, int to)
    {
        int x = from % Side, z = from / Side;
        return x == to % Side && (x == 0 || x == cellsX) || z == to / Side && (z == 0 || z == cellsZ);
    }

    static int Point(int x, int z) => z * Side + x;

    /// <summary>With only the points that are used. Their texture coordinates span the whole terrain.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Mesh ToMesh(string name)
    {
        var numbers = new int[2 * Points];          // counted from 1
        int count = 0;
        foreach (int point in corners)
            if (numbers[point] == 0) numbers[point] = ++count;
        var (positions, normals, uv) = (new Vector3[count], new Vector3[count], new Vector2[count]);
        for (int point = 0; point < numbers.Length; point++)
        {
            int i = numbers[point] - 1, x = firstX + point % Side, z = firstZ + point % Points / Side;
            if (i < 0) continue;
            float height = heights[x, z] - (point < Points ? 0 : 2 * MostOffCleared * coarseness);
            (positions[i], normals[i]) = (new(x * heights.Cell, height, z * heights.Cell), heights.Normal(x, z));
            uv[i] = new(x / (heights.Columns - 1f), z / (heights.Rows - 1f));
        }
        var triangles = new int[corners.Count];
        for (int i = 0; i < triangles.Length; i++) triangles[i] = numbers[corners[i]] - 1;
        return new(name) { Positions = positions, Normals = normals, UV = uv, Triangles = triangles };
    }
}
