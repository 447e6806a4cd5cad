/*
 * Draws a 20 by 20 map of cells and turns it into the faces of a slab. The map must be complete
 * before addCells reads it, because a side face is added only where the neighbouring cell is a
 * hole. The faces go into the same mesh data that the other generators of this class fill.
 */
using System.Numerics;

namespace Pellan.Game;

// Square arenas of cells with holes and ramps by chance. They always lie level around the origin, and have no walls.
public partial class ProceduralGeneratorLibrary
{
    const int CellsAcross = 20, CellsDrawn = 20;
    const float CellSize = 12, CellThickness = 2;

    enum Cell { Hole, Solid, Ramp }

    public void generateArena_quadraholes(Vector3 up, Vector3 f, Vector3 center) => addCells(drawCells(ramps: 0));

    public void generateArena_quadraholesAndJumps(Vector3 up, Vector3 f, Vector3 center) => addCells(drawCells(ramps: CellsDrawn));

    static Cell[,] drawCells(int ramps)
    {
        var cells = new Cell[CellsAcross, CellsAcross];
        foreach (var (i, k) in allCells()) cells[i, k] = Cell.Solid;
        // Draws may repeat, so 20 is the most holes made here, not a fixed number.
        for (int n = 0; n < CellsDrawn; n++) cells[Rng.Range(0, CellsAcross), Rng.Range(0, CellsAcross)] = Cell.Hole;
        for (int n = 0; n < ramps; n++)
        {
            int a = Rng.Range(0, CellsAcross), b = Rng.Range(0, CellsAcross);
            Cell[] beside = [cellAt(cells, a - 1, b), cellAt(cells, a, b - 1), cellAt(cells, a + 1, b), cellAt(cells, a, b + 1)];
            // Ramps may touch diagonally and may replace a hole. A refused draw is not repeated,
            // so there can be fewer than asked for.
            if (!beside.Contains(Cell.Ramp)) cells[a, b] = Cell.Ramp;
        }
        // Set last, so that no ramp can close this block of four.
        cells[2, 2] = cells[2, 3] = cells[3, 2] = cells[3, 3] = Cell.Hole;
        return cells;
    }

    void addCells(Cell[,] cells)
    {
        var high = new Vector3(0, CellThickness, 0);
        var solids = allCells().Where(x => cells[x.i, x.k] != Cell.Hole).ToList();
        foreach (var (i, k) in solids)
        {
            var (a, b, c, d) = cornersOf(i, k);
            if (cells[i, k] == Cell.Solid) addQuadInv(a, b, c, d);
            else
            {
                // A ramp climbs towards +z by one thickness, 2 over a cell of 12, and so needs a
                // back and two flanks as well.
                addQuadInv(a, b, c + high, d + high);
                addQuad(d, c, c + high, d + high);
                addTriangleInv(b, c, c + high);
                addTriangle(a, d, d + high);
            }
            addQuad(a - high, b - high, c - high, d - high);
        }
        foreach (var (i, k) in solids)
        {
            var (a, b, c, d) = cornersOf(i, k);
            if (cellAt(cells, i, k - 1) == Cell.Hole) addQuad(a, b, b - high, a - high);
            if (cellAt(cells, i - 1, k) == Cell.Hole) addQuadInv(a, d, d - high, a - high);
            if (cellAt(cells, i, k + 1) == Cell.Hole) addQuadInv(d, c, c - high, d - high);
            if (cellAt(cells, i + 1, k) == Cell.Hole) addQuad(b, c, c - high, b - high);
        }
    }

    /// <summary>
    /// Counts k fastest: n = 43 gives i = 2, k = 3.
    /// </summary>
    static IEnumerable<(int i, int k)> allCells() =>
        Enumerable.Range(0, CellsAcross * CellsAcross).Select(n => Math.DivRem(n, CellsAcross));

    /// <summary>
    /// Outside the map counts as a hole, which gives the slab its outer sides.
    /// </summary>
    static Cell cellAt(Cell[,] cells, int i, int k) => i is < 0 or >= CellsAcross || k is < 0 or >= CellsAcross ? Cell.Hole : cells[i, k];

    static (Vector3, Vector3, Vector3, Vector3) cornersOf(int i, int k)
    {
        return (at(i, k), at(i + 1, k), at(i + 1, k + 1), at(i, k + 1));

        // Grid lines run from (0 - 10) * 12 = -120 to 120. The halving is in whole numbers, so an
        // odd count would be off centre.
        static Vector3 at(int x, int z) => new Vector3(x - CellsAcross / 2, 0, z - CellsAcross / 2) * CellSize;
    }
}
