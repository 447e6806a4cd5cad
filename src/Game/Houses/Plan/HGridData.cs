namespace Pellan.Game;

/// <summary>The cells of a house: columns along x, rows along z, one layer for each floor.</summary>
public class HGridData
{
    /// <summary>Row after row, floor after floor.</summary>
    public GridCellType[] data = [];
    public int w;
    public int h;

    /// <summary>Old grids say 0 and mean one.</summary>
    [Stored] public int floors { get => field == 0 ? field = 1 : field; set; } = 1;

    public HGridData() { }

    /// <summary>All open air.</summary>
    public HGridData(int nx, int ny, int f)
    {
        (w, h, floors) = (nx, ny, f);
        data = new GridCellType[w * h * floors];
        Array.Fill(data, GridCellType.Outside);
    }

    public HGridData(HGridData other) => (w, h, floors, data) = (other.w, other.h, other.floors, [.. other.data]);

    /// <summary>Reading beyond the grid gives Forbidden; who writes keeps inside.</summary>
    public GridCellType this[int x, int y, int floor]
    {
        get => contains(x, y, floor) ? data[x + w * (y + floor * h)] : GridCellType.Forbidden;
        set => data[x + w * (y + floor * h)] = value;
    }

    public bool contains(int x, int y, int floor) => (uint)x < w && (uint)y < h && (uint)floor < floors;

    public int GetLength(int dim) => dim switch { 0 => w, 1 => h, _ => floors };

    /// <summary>The cells that share a side with a rectangle.</summary>
    public IEnumerable<GridCellType> ringAround(NodeGroup g)
    {
        for (int x = g.x; x < g.endX; x++)
        {
            yield return this[x, g.y - 1, g.floor];
            yield return this[x, g.endY, g.floor];
        }
        for (int y = g.y; y < g.endY; y++)
        {
            yield return this[g.x - 1, y, g.floor];
            yield return this[g.endX, y, g.floor];
        }
    }

    public bool isConnectedToOutside(NodeGroup g) => ringAround(g).Contains(GridCellType.Outside);

    public void replace(GridCellType old, GridCellType with)
    {
        for (int i = 0; i < data.Length; i++)
            if (data[i] == old) data[i] = with;
    }

    public void setEverythingExcept(GridCellType with, GridCellType except)
    {
        for (int i = 0; i < data.Length; i++)
            if (data[i] != except) data[i] = with;
    }

    public int countFloor(GridCellType type, int floor) => data.AsSpan(floor * w * h, w * h).Count(type);

    public void fill(NodeGroup g, GridCellType type)
    {
        for (int y = g.y; y < g.endY; y++) data.AsSpan(g.x + w * (y + g.floor * h), g.w).Fill(type);
    }
}
