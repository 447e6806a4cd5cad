using System.Numerics;
using static Pellan.Engine.NavGrid;

namespace Pellan.Engine;

/// <summary>Takes tiles through all stages, from triangles to convex polygons. Each thread has its own, and uses it again.</summary>
sealed class TileMaker
{
    /// <summary>An island of fewer cells is the top of a crate or a table, where nobody should be sent.</summary>
    const int SmallestIsland = 24;

    readonly Columns columns = new();
    readonly Footholds footholds = new();
    readonly SheetFinder sheets;
    readonly Outlines outlines;
    readonly ConvexSplit split = new();
    readonly List<NavPolygon> polygons = [];

    public TileMaker() => (sheets, outlines) = (new(footholds), new(footholds));

    public NavPolygon[] Make(TileOrder order)
    {
        var origin = new GridPoint(order.X * TileCells - Margin, order.Z * TileCells - Margin);
        var corner = new Vector2(origin.X, origin.Z) * Cell;
        columns.Clear(corner);
        foreach (var (corners, first) in order.Triangles) columns.Add(corners[first], corners[first + 1], corners[first + 2]);
        footholds.Find(columns, corner, order.Limits);

        polygons.Clear();
        sheets.Clear();
        for (int i = 1; i < footholds.Count; i++)
        {
            if (!sheets.IsUntaken(i)) continue;
            sheets.Grow(i);
            outlines.Trace(sheets.Members);
            if (!outlines.HasSeam && sheets.Members.Count < SmallestIsland) continue;
            outlines.Straighten(split);
            split.Split(origin, sheets.Measure(corner), polygons);
        }
        return [.. polygons];
    }
}
