using System.Numerics;
using System.Runtime.CompilerServices;
using static Pellan.Engine.NavGrid;

namespace Pellan.Engine;

/// <summary>Second stage of a tile: the places where one can stand, which of them are a step apart, and which keep off walls.</summary>
sealed class Footholds
{
    /// <summary>The four sides, each a left turn from the one before.</summary>
    public const int East = 0, North = 1, West = 2, South = 3;

    [InlineArray(4)]
    public struct Sides { int first; }

    public struct Foothold
    {
        public float Y, Ceiling;
        /// <summary>Where a step to each side leads; 0 for nowhere.</summary>
        public Sides Next;
        public int Sheet;
        public byte X, Z;
        /// <summary>A bit for each side that an outline has passed.</summary>
        public byte Traced;
        /// <summary>Beside a wall or a drop; far enough from them for the figure.</summary>
        public bool AtRim, Free;

        public readonly int Column => Z * Side + X;
        public readonly bool IsInTile => (uint)(X - Margin) < TileCells && (uint)(Z - Margin) < TileCells;
    }

    /// <summary>Row by row. The first is none: never free, and on no sheet.</summary>
    public Foothold[] All = [];
    public int Count;

    readonly int[] firstOf = new int[Side * Side + 1];

    public void Find(Columns columns, Vector2 corner, Bounds[] limits)
    {
        if (All.Length < columns.Count) All = new Foothold[2 * columns.Count];
        Count = 1;
        for (int z = 0, column = 0; z < Side; z++)
            for (int x = 0; x < Side; x++, column++)
            {
                firstOf[column] = Count;
                for (int i = columns.Lowest[column]; i != 0; i = columns.Blocks[i].Above)
                {
                    ref var block = ref columns.Blocks[i];
                    if (block.Top - block.Floor > Step) continue;
                    if (limits != null && !IsWithin(limits, new(corner.X + x * Cell, block.Top, corner.Y + z * Cell))) continue;
                    Add(x, z, block.Top, block.Above == 0 ? float.MaxValue : columns.Blocks[block.Above].Bottom);
                }
            }
        KeepOffRims(columns);
    }

    static bool IsWithin(Bounds[] limits, Vector3 point)
    {
        foreach (ref var limit in limits.AsSpan())
            if (limit.Contains(point)) return true;
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Add(int x, int z, float y, float ceiling)
    {
        ref var made = ref All[Count];
        made = default;
        (made.X, made.Z, made.Y, made.Ceiling) = ((byte)x, (byte)z, y, ceiling);
        if (x > 0) Join(ref made, z * Side + x - 1, West, East);
        if (z > 0) Join(ref made, (z - 1) * Side + x, South, North);
        Count++;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Join(ref Foothold made, int column, int side, int back)
    {
        for (int i = firstOf[column]; i < firstOf[column + 1]; i++)
        {
            ref var other = ref All[i];
            if (MathF.Abs(other.Y - made.Y) > Step || other.Ceiling - made.Y < Height || made.Ceiling - other.Y < Height) continue;
            (made.Next[side], other.Next[back]) = (i, Count);
            return;
        }
    }

    void KeepOffRims(Columns columns)
    {
        var all = All;
        var footholds = all.AsSpan(1, Count - 1);
        foreach (ref var f in footholds)
        {
            if (f.Next[East] != 0 && f.Next[North] != 0 && f.Next[West] != 0 && f.Next[South] != 0) continue;
            f.AtRim = true;
            if (!HangsOver(f, columns)) continue;
            foreach (int next in f.Next) all[next].AtRim = true;
        }
        foreach (ref var f in footholds)
            f.Free = !f.AtRim && !all[f.Next[East]].AtRim && !all[f.Next[North]].AtRim
                && !all[f.Next[West]].AtRim && !all[f.Next[South]].AtRim;
    }

    /// <summary>The last cell before a drop has ground only in part, so it counts as the cell that a wall touches does.</summary>
    static bool HangsOver(in Foothold f, Columns columns)
    {
        if (f.X is 0 or Side - 1 || f.Z is 0 or Side - 1) return false;
        foreach (int beside in (ReadOnlySpan<int>)[1, -1, Side, -Side])
            if (columns.IsEmpty(f.Column + beside, f.Y - Step, f.Y + Height)) return true;
        return false;
    }
}
