using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>What can be read from a grid alone: the rectangles that cover it, and its floods.</summary>
public static class GridCover
{
    extension(HGridData grid)
    {
        /// <summary>The rectangle from a cell on: as wide as cells of its kind follow, then as many whole rows as fit.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void fitGroup(int pX, int pY, int floor, NodeGroup g)
        {
            var kind = grid[pX, pY, floor];
            (g.kind, g.x, g.y, g.floor, g.w, g.h) = (kind, pX, pY, floor, 1, 1);
            while (g.endX < grid.w && grid[g.endX, pY, floor] == kind) g.w++;
            while (g.endY < grid.h && !grid.row(g.endY, floor).Slice(pX, g.w).ContainsAnyExcept(kind)) g.h++;
        }

        public void markArea(NodeGroup g, GridCellType type) => grid.fill(g, type);

        /// <summary>Rectangles over all cells but the forbidden ones, floor by floor, always the largest that is left.</summary>
        public List<NodeGroup> cover()
        {
            var groups = new List<NodeGroup>();
            var left = new HGridData(grid);
            for (int floor = 0; floor < grid.floors; floor++)
            {
                // A rectangle that starts amid equal columns or rows is smaller than the one from the first of them.
                int[] rows = [.. Enumerable.Range(0, grid.h).Where(y => !grid.repeatsRow(y, floor))];
                int[] columns = [.. Enumerable.Range(0, grid.w).Where(x => !grid.repeatsColumn(x, rows, floor))];
                while (left.findLargestGroup(columns, rows, floor) is { } largest)
                {
                    left.markArea(largest, GridCellType.Forbidden);
                    groups.Add(largest);
                }
            }
            return groups;
        }

        public List<NodeGroup> coverOnly(GridCellType kind)
        {
            var only = new HGridData(grid);
            only.setEverythingExcept(GridCellType.Forbidden, kind);
            return only.cover();
        }

        /// <summary>Stairs stand in a room or in the open: a copy in which their cells are that.</summary>
        public HGridData withStairsReplaced(List<NodeGroup> stairs)
        {
            var replaced = new HGridData(grid);
            foreach (var g in stairs)
            {
                bool room = replaced.ringAround(g).Contains(GridCellType.Empty), outside = replaced.isConnectedToOutside(g);
                if (room && outside) Log.Info($"WARNING: stairs at {g.x}, {g.y} has both ROOM and OUTSIDE neighbours.");
                if (!room && !outside) Log.Info($"WARNING: stairs at {g.x}, {g.y} has no inside/outside neighbours.");
                replaced.fill(g, outside && !room ? GridCellType.Outside : GridCellType.Empty);
            }
            return replaced;
        }

        /// <summary>Numbers the patches of equal cells, and lists those that are room space.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public HGridIntegers generateGridFloods(List<int> insideRoomFloods)
        {
            var floods = new HGridIntegers(grid.w, grid.h, grid.floors);
            Array.Fill(floods.data, -1);
            int index = 0;
            for (int floor = 0; floor < grid.floors; floor++)
                for (int x = 0; x < grid.w; x++)
                    for (int y = 0; y < grid.h; y++)
                    {
                        if (floods[x, y, floor] != -1) continue;
                        var type = grid[x, y, floor];
                        if (type == GridCellType.Empty) insideRoomFloods.Add(index);
                        Log.Info($"Flood {index} cells {grid.floodGrid_r(floods, type, index, x, y, floor)} type {type}");
                        index++;
                    }
            return floods;
        }

        /// <summary>Returns how many cells got the number.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public int floodGrid_r(HGridIntegers floods, GridCellType baseType, int floodIndex, int x, int y, int floor)
        {
            int count = 0;
            var waiting = new Stack<HouseGrid.CellXY>([new(x, y)]);
            while (waiting.TryPop(out var cell))
            {
                (x, y) = cell;
                if (!grid.contains(x, y, floor) || grid[x, y, floor] != baseType || floods[x, y, floor] != -1) continue;
                floods[x, y, floor] = floodIndex;
                count++;
                waiting.Push(new(x - 1, y));
                waiting.Push(new(x + 1, y));
                waiting.Push(new(x, y - 1));
                waiting.Push(new(x, y + 1));
            }
            return count;
        }

        /// <summary>Of equal ones the first; null when no cell is left.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        NodeGroup findLargestGroup(int[] columns, int[] rows, int floor)
        {
            NodeGroup largest = new(), candidate = new();
            foreach (int x in columns)
                foreach (int y in rows)
                {
                    if (grid[x, y, floor] == GridCellType.Forbidden) continue;
                    grid.fitGroup(x, y, floor, candidate);
                    if (candidate.getArea() > largest.getArea()) (largest, candidate) = (candidate, largest);
                }
            return largest.getArea() > 0 ? largest : null;
        }

        ReadOnlySpan<GridCellType> row(int y, int floor) => grid.data.AsSpan(grid.w * (y + floor * grid.h), grid.w);

        bool repeatsRow(int y, int floor) => y > 0 && grid.row(y, floor).SequenceEqual(grid.row(y - 1, floor));

        bool repeatsColumn(int x, int[] rows, int floor) =>
            x > 0 && Array.TrueForAll(rows, y => grid[x, y, floor] == grid[x - 1, y, floor]);
    }
}
