namespace Pellan.Engine;

/// <summary>The figure that the navigation mesh is made for, and the grid on which the ground is looked at.</summary>
static class NavGrid
{
    public const float Radius = 0.35f, Height = 1.8f, Slope = 35;

    /// <summary>0.3 m, and a little for rounding.</summary>
    public const float Step = 0.31f;

    /// <summary>
    /// A wall takes the cells that it touches and two more, which is the radius on average. With cells of this size a door of
    /// 0.95 m stays open at every angle.
    /// </summary>
    public const float Cell = 0.15f;

    /// <summary>A tile has so many cells a side, and looks at a margin around them, so that it agrees with its neighbours.</summary>
    public const int TileCells = 128, Margin = 4, Side = TileCells + 2 * Margin;

    public const float TileSize = TileCells * Cell;

    public static int TileOf(float metres) => (int)MathF.Floor(metres / TileSize);
}
