/*
 * Wraps the active children into equal cells, whatever size they ask for; one column count decides
 * both the height wished for and the places.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Cells of one size, row by row from the upper left corner.</summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cellSize = new(100), spacing;
    int columns;

    [Stored] public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    [Stored] public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }
    /// <summary>0 takes as many as fit.</summary>
    [Stored] public int Columns { get => columns; set => Set(ref columns, value); }

    private protected override float WidthOfChildren()
    {
        // Without fixed columns, the wish is for all cells in one row.
        int count = columns > 0 ? columns : Count();
        return count * (cellSize.X + spacing.X) - spacing.X;
    }

    private protected override float HeightOfChildren(float width)
    {
        // Rounds up: 7 children in 3 columns take (7 + 2) / 3 = 3 rows.
        int rows = (Count() + ColumnsIn(width) - 1) / ColumnsIn(width);
        return Math.Max(0, rows * (cellSize.Y + spacing.Y) - spacing.Y);
    }

    private protected override void Arrange(Rect inner, Vector2 whole)
    {
        int across = ColumnsIn(inner.Width), cell = 0;
        foreach (var child in Members)
        {
            var step = new Vector2(cell % across, cell / across) * (cellSize + spacing);
            // Y grows upwards and a place starts at its lower left corner, so the cell's height
            // comes off too.
            child.PutAt(new(inner.X + step.X, inner.Top - step.Y - cellSize.Y, cellSize.X, cellSize.Y), whole);
            cell++;
        }
    }

    /// <summary>
    /// The last cell needs no gap, so one is added: 320 holds three cells of 100 spaced by 10, as
    /// 330.01 / 110.
    /// </summary>
    int ColumnsIn(float width) => columns > 0 ? columns : Math.Max(1, (int)((width + spacing.X + 0.01f) / (cellSize.X + spacing.X)));

    int Count()
    {
        int count = 0;
        foreach (var _ in Members) count++;
        return count;
    }
}
