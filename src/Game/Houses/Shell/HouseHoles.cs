/*
 * Works out which rooms each door, window and stairwell joins, and makes the portals through which
 * rooms are seen. The steps build on each other: floodFindDoorsAndWindows fills doorInfos and
 * registers the holes with their rooms, generatePortalsFromFoundHoles makes a portal for each hole
 * of each room, and findOutsidePortals lists the holes without two rooms. Rooms are found from
 * cells by the flood index in gridFloods. mergeStairsFloods changes those indices, so it comes
 * after the search for neighbours, and after linkStairsToRooms, whose links it uses.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>How the rooms of a built house hang together: a record for each door, window and stairwell, and their portals.</summary>
public static class HouseHoles
{
    /// <summary>
    /// Read in pairs, these are the four diagonal neighbours of a cell.
    /// </summary>
    static readonly int[] n_ofsX = [-1, -1, 1, 1], n_ofsY = [1, -1, -1, 1];
    /// <summary>In which the rooms' portals are drawn for developers.</summary>
    static readonly Color[] g_colors = [Color.Red, Color.Green, Color.Blue, Color.Yellow];

    extension(HouseGrid house)
    {
        // Takes a flood index, not the number of a storey.
        public HouseHoleInfo findHoleForFloor(int flood) => house.findDoorInfoForFlood(flood);

        public HouseHoleInfo findDoorInfoForFlood(int floodIndex) => house.doorInfos.Find(hole => hole.brush?.floodIndex == floodIndex);

        public HouseGridRoom findHouseGridRoomForFlood(int checkFL)
        {
            foreach (var room in house.hRooms)
                if (room.brushes[0].floodIndex == checkFL) return room;
            return null;
        }

        public Brush findStairsBrushForFlood(int floodIndex) => house.geometry.stairsUps.Find(box => box.floodIndex == floodIndex);

        public int getFloodIndexSafe(int x, int y, int lvl) => house.gridFloods[x, y, lvl];

        public GridCellType getCellTypeSafe(int x, int y, int lvl) => house.grid[x, y, lvl];

        /// <summary>Looks at the second row beyond the far end of each rectangle, and at the first before its near end.</summary>
        public void linkStairsToRooms()
        {
            foreach (var stairs in house.geometry.stairsUps)
            {
                var g = stairs.nodeGroup;
                for (int x = g.x; x < g.endX; x++)
                    if (house.tryToLinkRoomAt(stairs, x, g.endY + 1) || house.tryToLinkRoomAt(stairs, x, g.y - 1)) break;
            }
        }

        public bool tryToLinkRoomAt(Brush st, int posX, int posY)
        {
            if (house.grid[posX, posY, st.floorIndex] != GridCellType.Empty || house.roomAt(posX, posY, st.floorIndex) is not { } room)
                return false;
            st.roomIndex = room.roomIndex;
            return true;
        }

        /// <summary>Whoever stands on stairs counts as in the room that they are linked to.</summary>
        public void mergeStairsFloods()
        {
            foreach (var stairs in house.geometry.stairsUps)
                if (stairs.roomIndex != -1)
                    house.gridFloods.replaceValue(stairs.floodIndex, house.hRooms[stairs.roomIndex].brushes[0].floodIndex);
        }

        public void floodFindDoorsAndWindows()
        {
            house.doorInfos = [];
            // All holes of all storeys are entered before the search, which looks them up by flood
            // index or rectangle.
            house.addHoles(house.geometry.doors, HoleType.Door);
            house.addHoles(house.geometry.windows, HoleType.Window);
            house.addHoles(house.geometry.stairsUps, HoleType.Stairs);
            for (int lvl = 0; lvl < house.grid.floors; lvl++) house.floodFindDoorsAndWindows_lvl(lvl);
        }

        public void floodFindDoorsAndWindows_lvl(int lvl)
        {
            for (int i = 0; i < house.grid.w; i++)
                for (int j = 0; j < house.grid.h; j++)
                {
                    var type = house.grid[i, j, lvl];
                    // A hole of several cells comes by here once for each, and a later cell can
                    // supply a room that an earlier one missed.
                    if (type is GridCellType.Door or GridCellType.Window)
                        house.findHoleNeighbours(house.findDoorInfoForFlood(house.gridFloods[i, j, lvl]), i, j, lvl);
                    if (type == GridCellType.StairsUp) house.findStairsNeighbours(house.findStairsAt(i, j, lvl), i, j, lvl);
                }
        }

        /// <summary>The first two rooms at the corners of a cell become those of its hole.</summary>
        public void findHoleNeighbours(HouseHoleInfo h, int i, int j, int lvl)
        {
            for (int k = 0; h != null && k < n_ofsX.Length; k++)
            {
                // Diagonals reach both sides of a wall one cell thick, whichever way it runs. For
                // a door at (5, 3) in a wall along x, (4, 4) lies on one side and (4, 2) on the
                // other.
                int x = i + n_ofsX[k], y = j + n_ofsY[k];
                // A room that the hole already has is skipped, so the same room never becomes both
                // A and B.
                if (!isRoomCell(house.grid[x, y, lvl]) || house.roomAt(x, y, lvl) is not { } room || h.hasRoom(room.roomIndex)) continue;
                if (h.roomA == -1) h.setRoomA(room, x, y, 0);
                else if (h.roomB == -1) h.setRoomB(room, x, y, 0);
            }
        }

        public void findStairsNeighbours(HouseHoleInfo h, int i, int j, int lvl)
        {
            if (h == null || h.hasTwoRooms()) return;
            // The cell of the stairs itself goes first, then its four neighbours. The upper room
            // must lie straight above the cell.
            var below = house.roomAt(i, j, lvl) ?? house.roomAt(i + 1, j, lvl) ?? house.roomAt(i - 1, j, lvl)
                ?? house.roomAt(i, j - 1, lvl) ?? house.roomAt(i, j + 1, lvl);
            // Both rooms are set together or not at all, so a later cell of the same stairs can
            // still try.
            if (below == null || house.roomAt(i, j, lvl + 1) is not { } above) return;
            h.setRoomA(below, i, j, lvl);
            h.setRoomB(above, i, j, lvl + 1);
        }

        public void generatePortalsFromFoundHoles() => house.hRooms.ForEach(room => house.generatePortalsFromFoundHoles(room));

        public void generatePortalsFromFoundHoles(HouseGridRoom r) =>
            r.portals = [.. r.holes.Select(hole => house.addPortal(house.doorInfos[hole], r.roomIndex))];

        public void fixNullOtherRoomOfs(HouseHoleInfo h) => h.fixNullOtherRoomOfsOld();

        public void findOutsidePortals() =>
            house.outsidePortals = [.. house.doorInfos.Where(hole => !hole.hasTwoRooms()).Select(hole => hole.holeIndex)];

        /// <summary>A hall without a ceiling and the rooms above it are one to the eye.</summary>
        public void joinHallsUpwards()
        {
            for (int lvl = 0; lvl < house.grid.floors; lvl++)
                for (int x = 0; x < house.grid.w; x++)
                    for (int y = 0; y < house.grid.h; y++)
                    {
                        if (house.grid[x, y, lvl] != GridCellType.EmptyNoCeiling) continue;
                        if (house.roomAt(x, y, lvl) is not { } hall || house.roomAt(x, y, lvl + 1) is not { } above) continue;
                        // Linked both ways, and only once however many cells the two rooms share.
                        hall.joined.AddUnique(above);
                        above.joined.AddUnique(hall);
                    }
        }

        /// <summary>Whether a room ends at a wall that one can see over, or in the open air. No hole tells what is seen beyond.</summary>
        public bool hasOpenRoom()
        {
            var cells = house.geometry.gridWithStairsReplaced;
            for (int lvl = 0; lvl < cells.floors; lvl++)
                for (int x = 0; x < cells.w; x++)
                    for (int y = 0; y < cells.h; y++)
                        if (isRoomCell(cells[x, y, lvl]) && (isOpen(x - 1, y, lvl) || isOpen(x + 1, y, lvl) || isOpen(x, y - 1, lvl)
                            || isOpen(x, y + 1, lvl))) return true;
            return false;

            bool isOpen(int x, int y, int lvl) => cells[x, y, lvl] is GridCellType.LowWall or GridCellType.HighWall or GridCellType.Outside;
        }

        HouseGridRoom roomAt(int x, int y, int lvl) => house.findHouseGridRoomForFlood(house.gridFloods[x, y, lvl]);

        void addHoles(List<Brush> boxes, HoleType type)
        {
            // Count is read before the record is added, so holeIndex is its place in the list.
            // Rooms store that number, and the list must keep its order.
            foreach (var box in boxes) house.doorInfos.Add(new() { brush = box, type = type, holeIndex = house.doorInfos.Count });
        }

        /// <summary>By the rectangle: stairs have the flood of their room, and a room may have several.</summary>
        HouseHoleInfo findStairsAt(int x, int y, int lvl) => house.doorInfos.FindLast(hole =>
            hole is { type: HoleType.Stairs, brush.nodeGroup: var g }
            && g.floor == lvl && x >= g.x && x < g.endX && y >= g.y && y < g.endY);

        int addPortal(HouseHoleInfo h, int room)
        {
            int index = house.portals.Count;
            if (h.roomA == room) h.portalA = index;
            else h.portalB = index;
            // Has to come before towardsRoom, which compares the cells on both sides and needs one
            // for the open air too.
            house.fixNullOtherRoomOfs(h);
            // The sides of a box face inwards, so the one whose normal points to the room is the
            // one farthest from it.
            var face = h.brush.findFirstSideWithNormal(house.towardsRoom(h, room));
            if (h.type == HoleType.Stairs && h.roomA != room)
            {
                // Both rooms of a stairwell use its top face, but the upper one sees it from the
                // other side. A copy is turned, so the brush keeps its own winding.
                var fromBelow = face.winding.cloneWinding();
                fromBelow.reverse();
                face = new BrushSide(fromBelow);
            }
            house.debugDrawSide(face, g_colors[room % g_colors.Length]);
            var around = face.calcBounds();
            house.portals.Add(new()
            {
                portalIndex = index, doorInfoIndex = h.holeIndex, bs = face, bsWindingAsArray = [.. face.winding.getPointsAsVector3()],
                bb = new(around.Min, around.Max),
            });
            return index;
        }

        dVec3 towardsRoom(HouseHoleInfo h, int room)
        {
            if (h.type == HoleType.Stairs) return dVec3.down;
            var bb = h.brush.getBounds();
            // The hole runs along x, so the rooms lie apart in z, which is the grid's y. The room
            // in the lower row is reached by going down the axis.
            var n = bb.getLargestAxisExceptY() == 0
                ? dVec3.const001 * (h.getRoomY(room) < h.getOtherRoomY(room) ? -1 : 1)
                : dVec3.const100 * (h.getRoomX(room) < h.getOtherRoomX(room) ? -1 : 1);
            // With two rooms both cells are real and the direction is certain; otherwise it rests
            // on the guessed cell and is tested below.
            if (h.roomB != -1) return n;
            // Three cells out from the middle there should be a room or a wall of the house;
            // anything else means the guess was wrong, and the direction is turned. A room cell in
            // row 3 puts the open air at row -100000, so n points up the axis; in row 10 the air
            // is at 100000 and n points down.
            var found = house.sampleGridType(bb.getCenter() + n * house.step * 3);
            return isRoomCell(found) || found == GridCellType.Wall ? n : -n;
        }
    }

    static bool isRoomCell(GridCellType type) => type is GridCellType.Empty or GridCellType.EmptyNoCeiling;
}
