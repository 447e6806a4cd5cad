using System.Numerics;
using static Pellan.Engine.Footholds;
using static Pellan.Engine.NavGrid;

namespace Pellan.Engine;

/// <summary>
/// Third stage of a tile: parts the free footholds into sheets, connected stretches that nowhere lie above themselves.
/// A sheet grows by whole runs from west to east, so the seams between sheets are straight.
/// </summary>
sealed class SheetFinder(Footholds footholds)
{
    readonly int[] inColumn = new int[Side * Side];         // the foothold that was last taken there
    readonly Queue<int> waiting = new();
    readonly List<int> members = [];
    Foothold[] all;
    int sheet;

    /// <summary>The footholds of the sheet that was grown last.</summary>
    public List<int> Members => members;

    public void Clear()
    {
        Array.Clear(inColumn);
        (all, sheet) = (footholds.All, 0);
    }

    public bool IsUntaken(int foothold) => all[foothold].Free && all[foothold].Sheet == 0 && all[foothold].IsInTile;

    public void Grow(int seed)
    {
        sheet++;
        members.Clear();
        waiting.Enqueue(seed);
        while (waiting.TryDequeue(out int start))
        {
            if (!IsUntaken(start)) continue;
            while (IsUntaken(all[start].Next[West])) start = all[start].Next[West];
            if (Fits(start)) Take(start);
        }
    }

    /// <summary>The heights of the sheet that was grown last.</summary>
    public Sheet Measure(Vector2 corner)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (int i in members)
        {
            var place = new Vector3(all[i].X, all[i].Y, all[i].Z);
            (min, max) = (Vector3.MinNative(min, place), Vector3.MaxNative(max, place));
        }
        int west = (int)min.X, south = (int)min.Z;
        var made = new Sheet(corner + new Vector2(west, south) * Cell, (int)max.X - west + 1, (int)max.Z - south + 1, min.Y, max.Y);
        if (made.IsLevel) return made;
        foreach (int i in members) made.Set(all[i].X - west, all[i].Z - south, all[i].Y);
        return made;
    }

    /// <summary>Whether the sheet is neither above or below this run, nor right beside it on another level.</summary>
    bool Fits(int start)
    {
        for (int i = start; IsUntaken(i); i = all[i].Next[East])
        {
            ref var f = ref all[i];
            int column = f.Column;
            if (HoldsOther(column, i) || HoldsOther(column + 1, f.Next[East]) || HoldsOther(column - 1, f.Next[West])
                || HoldsOther(column + Side, f.Next[North]) || HoldsOther(column - Side, f.Next[South])) return false;
        }
        return true;
    }

    bool HoldsOther(int column, int expected) => inColumn[column] != expected && all[inColumn[column]].Sheet == sheet;

    void Take(int start)
    {
        int north = 0, south = 0;
        for (int i = start; IsUntaken(i); i = all[i].Next[East])
        {
            ref var f = ref all[i];
            f.Sheet = sheet;
            inColumn[f.Column] = i;
            members.Add(i);
            north = Offer(f.Next[North], north);
            south = Offer(f.Next[South], south);
        }
    }

    /// <summary>Notes the run of a foothold, unless the one before it has done so.</summary>
    int Offer(int foothold, int before)
    {
        if (!IsUntaken(foothold)) return 0;
        if (before == 0 || all[before].Next[East] != foothold) waiting.Enqueue(foothold);
        return foothold;
    }
}
