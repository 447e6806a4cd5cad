using System.Numerics;
using System.Runtime.CompilerServices;
using static Pellan.Engine.NavGrid;

namespace Pellan.Engine;

/// <summary>
/// First stage of a tile: what is solid above each cell. Solids with too little room between them to stand in are one,
/// so there is headroom on each that remains.
/// </summary>
sealed class Columns
{
    /// <summary>Floor is the highest surface in it that is flat enough to stand on. Above leads up the column; 0 ends it.</summary>
    public struct Block
    {
        public float Bottom, Top, Floor;
        public int Above;
    }

    const float NoFloor = float.NegativeInfinity;
    static readonly float flatEnough = MathF.Cos(Slope * Maths.Radians);

    public readonly int[] Lowest = new int[Side * Side];
    public Block[] Blocks = new Block[2 * Side * Side];

    readonly float[] low = new float[Side], high = new float[Side];
    int count;
    Vector3 origin;

    public int Count => count;

    /// <summary>Begins anew, with the first cell of the margin at a place of the world.</summary>
    public void Clear(Vector2 corner)
    {
        Array.Clear(Lowest);
        count = 1;
        origin = new(corner.X, 0, corner.Y);
    }

    public bool IsEmpty(int column, float bottom, float top)
    {
        for (int i = Lowest[column]; i != 0; i = Blocks[i].Above)
            if (Blocks[i].Top >= bottom) return Blocks[i].Bottom >= top;
        return true;
    }

    public void Add(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        bool isFloor = normal.Y > flatEnough * normal.Length();
        var toCells = new Vector3(1 / Cell, 1, 1 / Cell);
        (a, b, c) = ((a - origin) * toCells, (b - origin) * toCells, (c - origin) * toCells);
        if (a.Z > b.Z) (a, b) = (b, a);
        if (b.Z > c.Z) (b, c) = (c, b);
        if (a.Z > b.Z) (a, b) = (b, a);
        var rise = isFloor ? new Vector2(normal.X, normal.Z) * (-Cell / normal.Y) : default;

        // The slice of a row lies between two cuts through the triangle. A cut ends on the long side, a to c, and on a short one.
        int first = Math.Max(0, CellOf(a.Z)), last = Math.Min(Side - 1, CellOf(c.Z));
        Span<Vector3> slice = stackalloc Vector3[5];
        Vector3 onLong = a, onShort = a;
        if (a.Z < first) (onLong, onShort) = Cut(a, b, c, first);
        for (int row = first; row <= last; row++)
        {
            int corners = 0;
            slice[corners++] = onLong;
            slice[corners++] = onShort;
            if (b.Z >= row && b.Z <= row + 1) slice[corners++] = b;
            (onLong, onShort) = c.Z <= row + 1 ? (c, c) : Cut(a, b, c, row + 1);
            slice[corners++] = onShort;
            slice[corners++] = onLong;

            var (min, max) = (onLong, onLong);
            foreach (var p in slice[..(corners - 1)]) (min, max) = (Vector3.MinNative(min, p), Vector3.MaxNative(max, p));
            int from = Math.Max(0, CellOf(min.X)), to = Math.Min(Side - 1, CellOf(max.X));
            if (from > to) continue;
            if (isFloor) AddFloor(row, from, to, a, rise, min.Y, max.Y);
            else if (CellOf(min.X) == CellOf(max.X)) Add(row * Side + from, min.Y, max.Y, NoFloor);
            else AddSteep(row, from, to, slice[..corners]);
        }
    }

    static int CellOf(float x) => float.ConvertToIntegerNative<int>(MathF.Floor(x));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (Vector3, Vector3) Cut(Vector3 a, Vector3 b, Vector3 c, float z) => (At(a, c, z), z <= b.Z ? At(a, b, z) : At(b, c, z));

    static Vector3 At(Vector3 from, Vector3 to, float z) => from + (to - from) * ((z - from.Z) / (to.Z - from.Z));

    /// <summary>A floor counts with its height in the middle of each cell.</summary>
    void AddFloor(int row, int from, int to, Vector3 through, Vector2 rise, float lowest, float highest)
    {
        float start = through.Y + (0.5f - through.X) * rise.X + (row + 0.5f - through.Z) * rise.Y;
        for (int x = from; x <= to; x++)
        {
            float y = float.MinNative(float.MaxNative(start + x * rise.X, lowest), highest);
            Add(row * Side + x, y, y, y);
        }
    }

    /// <summary>A wall or a ceiling counts from its lowest to its highest point in each cell, and both lie on the slice's rim.</summary>
    void AddSteep(int row, int from, int to, ReadOnlySpan<Vector3> slice)
    {
        for (int x = from; x <= to; x++) (low[x], high[x]) = (float.MaxValue, float.MinValue);
        var before = slice[^1];
        foreach (var corner in slice)
        {
            var (left, right) = before.X < corner.X ? (before, corner) : (corner, before);
            before = corner;
            int start = CellOf(left.X), end = CellOf(right.X);
            float rise = start == end ? 0 : (right.Y - left.Y) / (right.X - left.X);
            float enters = start < from ? left.Y + (from - left.X) * rise : left.Y;
            for (int x = Math.Max(start, from); x <= Math.Min(end, to); x++)
            {
                float leaves = x == end ? right.Y : left.Y + (x + 1 - left.X) * rise;
                low[x] = float.MinNative(low[x], float.MinNative(enters, leaves));
                high[x] = float.MaxNative(high[x], float.MaxNative(enters, leaves));
                enters = leaves;
            }
        }
        for (int x = from; x <= to; x++) Add(row * Side + x, low[x], high[x], NoFloor);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Add(int column, float bottom, float top, float floor)
    {
        if (count == Blocks.Length) Array.Resize(ref Blocks, 2 * count);
        var blocks = Blocks;
        ref int next = ref Lowest[column];
        while (next != 0 && blocks[next].Top + Height <= bottom) next = ref blocks[next].Above;
        if (next == 0 || top + Height <= blocks[next].Bottom)
        {
            blocks[count] = new() { Bottom = bottom, Top = top, Floor = floor, Above = next };
            next = count++;
            return;
        }
        ref var block = ref blocks[next];
        block.Bottom = float.MinNative(block.Bottom, bottom);
        while (true)
        {
            block.Top = float.MaxNative(block.Top, top);
            block.Floor = float.MaxNative(block.Floor, floor);
            if (block.Above == 0 || block.Top + Height <= blocks[block.Above].Bottom) return;
            ref var swallowed = ref blocks[block.Above];
            (top, floor, block.Above) = (swallowed.Top, swallowed.Floor, swallowed.Above);
        }
    }
}
