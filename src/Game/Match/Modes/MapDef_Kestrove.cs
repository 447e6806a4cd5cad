namespace Pellan.Game;

public enum ShapeType { NotSet, Square, Circle, CircleInCircle, Rect }

/// <summary>The animals' arena of falling tiles, as the menu has set it up.</summary>
public class MapDef_Kestrove : MapDef
{
    public static ShapeType arenaType = ShapeType.CircleInCircle;
    /// <summary>Tiles along a side.</summary>
    public static int arenaSize = 10;
}
