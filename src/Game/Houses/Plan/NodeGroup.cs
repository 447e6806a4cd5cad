namespace Pellan.Game;

/// <summary>A rectangle of equal cells on one floor.</summary>
public class NodeGroup
{
    public int floor;
    /// <summary>That of its first cell.</summary>
    public int flood;
    public int x, y, w, h;
    public GridCellType kind;

    public int endX => x + w;
    public int endY => y + h;

    public int getArea() => w * h;
}
