using System.Numerics;

namespace Pellan.Game;

/// <summary>The floor of a room in small squares, to tell whether a piece of furniture would bar the way through it.</summary>
public sealed class RoomPassage
{
    const float Square = 0.1f;
    /// <summary>Metres that a walker's middle keeps away from all things.</summary>
    const float Clearance = 0.44f;
    /// <summary>Metres from the wall to where he stands before a door.</summary>
    const float BeforeDoor = 0.5f;

    readonly Vector3 corner;
    readonly int columns, rows;
    readonly bool[] blocked;
    readonly List<int> doors = [];
    readonly float headHeight;

    public RoomPassage(HouseGeometry house, HouseGridRoom room, List<Vector3> outline)
    {
        var around = Geometry.BayazitDecomposer.calcPolyBounds(outline);
        (corner, headHeight) = (around.mins, room.floorHeight + (float)HouseGrid.DoorHeight);
        (columns, rows) = ((int)(around.getSizes().X / Square) + 1, (int)(around.getSizes().Z / Square) + 1);
        blocked = new bool[columns * rows];
        for (int i = 0; i < outline.Count; i++) block(Bounds.Empty.With(outline[i]).With(outline[(i + 1) % outline.Count]));
        room.furnitureBounds.ForEach(block);
        foreach (var door in house.doors.Where(door => door.floorIndex == room.floorIndex))
        {
            int axis = 2 - door.myBB.getLargestAxisExceptY();
            Vector3 middle = door.myBB.getCenter(), across = Vector3.Zero;
            across[axis] = (float)door.myBB.getSizes()[axis] / 2 + BeforeDoor;
            foreach (var p in (ReadOnlySpan<Vector3>)[middle + across, middle - across])
                if (RoomOutlines.isPointInsidePolyXZ(outline, p) && squareAt(p) is var square && !blocked[square]) doors.Add(square);
        }
    }

    /// <summary>Whether it would cut off a door, or more than half of the floor. The piece stays entered.</summary>
    public bool isBarredBy(Bounds piece)
    {
        if (doors.Count == 0) return false;
        var before = walkFromFirstDoor();
        block(piece);
        var after = walkFromFirstDoor();
        return doors.Exists(door => before[door] && !after[door]) || stillFree(after) < stillFree(before) / 2;
    }

    int stillFree(bool[] reached)
    {
        int count = 0;
        for (int i = 0; i < reached.Length; i++)
            if (reached[i] && !blocked[i]) count++;
        return count;
    }

    int squareAt(Vector3 p) => (int)((p.X - corner.X) / Square) + columns * (int)((p.Z - corner.Z) / Square);

    /// <summary>All squares whose middle is too near to it.</summary>
    void block(Bounds box)
    {
        if (box.Min.Y > headHeight) return;
        var low = (box.Min - corner - new Vector3(Clearance)) / Square + new Vector3(0.5f);
        var high = (box.Max - corner + new Vector3(Clearance)) / Square + new Vector3(0.5f);
        int left = Math.Max(0, (int)low.X), right = Math.Min(columns, (int)high.X);
        for (int row = Math.Max(0, (int)low.Z); row < Math.Min(rows, (int)high.Z) && left < right; row++)
            blocked.AsSpan(row * columns + left, right - left).Fill(true);
    }

    /// <summary>The walls keep it away from the edges.</summary>
    bool[] walkFromFirstDoor()
    {
        var reached = new bool[blocked.Length];
        Stack<int> open = new([doors[0]]);
        while (open.TryPop(out int at))
        {
            if (blocked[at] || reached[at]) continue;
            int left = at, right = at;
            while (!blocked[left - 1]) left--;
            while (!blocked[right + 1]) right++;
            for (int i = left; i <= right; i++)
            {
                reached[i] = true;
                if (i == left || blocked[i - columns - 1]) open.Push(i - columns);
                if (i == left || blocked[i + columns - 1]) open.Push(i + columns);
            }
        }
        return reached;
    }
}
