namespace Pellan.Game;

/// <summary>What a cell of a house's grid is. The numbers are stored in scenes and exports.</summary>
public enum GridCellType
{
    /// <summary>Part of a room.</summary>
    Empty = 0,
    /// <summary>No cell at all: what lies beyond the grid.</summary>
    Forbidden = 1,
    Wall = 2,
    Door = 3,
    Window = 4,
    Outside = 5,
    StairsUp = 6,
    /// <summary>Anything but open air. Used while building, never painted.</summary>
    SpecialNotOutside = 7,
    /// <summary>A parapet with open air above it.</summary>
    LowWall = 8,
    HighWall = 9,
    /// <summary>Part of a room that is open to the storey above.</summary>
    EmptyNoCeiling = 10,
}
