using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>The floor of a room in small squares, to tell for one piece of furniture whether it would bar the way through.</summary>
public sealed class RoomPassage
{
    const float Square = 0.1f;
    /// <summary>Metres that a walker's middle keeps away from all things.</summary>
    const float Clearance = 0.44f;
    /// <summary>Metres from the wall to where he stands before a door.</summary>
    const float BeforeDoor = 0.5f;

    readonly Vector3 corner;
    readonly int columns, rows;
    readonly bool[] free;
    readonly List<int> doors = [];
    readonly float headHeight;

    public RoomPassage(HouseGeometry house, HouseGridRoom room, List<Vector3> outline)
    {
        var around = Geometry.BayazitDecomposer.calcPolyBounds(outline);
        (corner, headHeight) = (around.mins, room.floorHeight + (float)HouseGrid.DoorHeight);
        (columns, rows) = ((int)(around.getSizes().X / Square) + 1, (int)(around.getSizes().Z / Square) + 1);
        Array.Fill(free = new bool[columns * rows], true);
        for (int i = 0; i < outline.Count; i++) block(free, Bounds.Empty.With(outline[i]).With(outline[(i + 1) % outline.Count]));
        foreach (var piece in room.furnitureBounds) block(free, piece);
        foreach (var door in house.doors.Where(door => door.floorIndex == room.floorIndex))
        {
            int axis = 2 - door.myBB.getLargestAxisExceptY();
            Vector3 middle = door.myBB.getCenter(), across = Vector3.Zero;
            across[axis] = (float)door.myBB.getSizes()[axis] / 2 + BeforeDoor;
            foreach (var p in (ReadOnlySpan<Vector3>)[middle + across, middle - across])
                if (RoomOutlines.isPointInsidePolyXZ(outline, p) && squareAt(p) is var square && free[square]) doors.Add(square);
        }
    }

    /// <summary>Whether it would cut off a door, or more than half of the floor.</summary>
    public bool isBarredBy(Bounds piece)
    {
        if (doors.Count == 0) return false;
        var before = walkFromFirstDoor(free);
        doors.RemoveAll(door => !before[door]);
        block(before, piece);
        int stillFree = before.AsSpan().Count(true);
        var after = walkFromFirstDoor(before);
        return doors.Exists(door => !after[door]) || after.AsSpan().Count(true) < stillFree / 2;
    }

    int squareAt(Vector3 p) => (int)((p.X - corner.X) / Square) + columns * (int)((p.Z - corner.Z) / Square);

    /// <summary>All squares whose middle is too near to it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void block(bool[] open, Bounds box)
    {
        if (box.Min.Y > headHeight) return;
        var low = (box.Min - corner - new Vector3(Clearance)) / Square + new Vector3(0.5f);
        var high = (box.Max - corner + new Vector3(Clearance)) / Square + new Vector3(0.5f);
        int left = Math.Max(0, (int)low.X), right = Math.Min(columns, (int)high.X);
        for (int row = Math.Max(0, (int)low.Z); row < Math.Min(rows, (int)high.Z) && left < right; row++)
            open.AsSpan(row * columns + left, right - left).Clear();
    }

    /// <summary>Row by row; what it reaches it takes out of the open squares. The walls keep it away from the edges.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool[] walkFromFirstDoor(bool[] open)
    {
        var reached = new bool[open.Length];
        Stack<int> waiting = new([doors[0]]);
        while (waiting.TryPop(out int at))
        {
            if (!open[at]) continue;
            int left = open.AsSpan(0, at).LastIndexOf(false) + 1, width = open.AsSpan(left).IndexOf(false);
            open.AsSpan(left, width).Clear();
            reached.AsSpan(left, width).Fill(true);
            pushRuns(waiting, open.AsSpan(left - columns, width), left - columns);
            pushRuns(waiting, open.AsSpan(left + columns, width), left + columns);
        }
        return reached;
    }

    /// <summary>The first square of each open stretch.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void pushRuns(Stack<int> waiting, ReadOnlySpan<bool> row, int first)
    {
        for (int at = 0; row[at..].IndexOf(true) is >= 0 and int skipped;)
        {
            waiting.Push(first + (at += skipped));
            int length = row[at..].IndexOf(false);
            at = length < 0 ? row.Length : at + length;
        }
    }
}
