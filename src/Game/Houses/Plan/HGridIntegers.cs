namespace Pellan.Game;

/// <summary>For each cell of a house the number of its flood: of the patch of equal cells that it belongs to.</summary>
public class HGridIntegers
{
    public int[] data;
    public int w;
    public int h;

    /// <summary>Old grids say 0 and mean one.</summary>
    public int floors { get => field == 0 ? field = 1 : field; set; } = 1;

    public HGridIntegers() { }

    public HGridIntegers(int nx, int ny, int f)
    {
        (w, h, floors) = (nx, ny, f);
        data = new int[w * h * floors];
    }

    public HGridIntegers(HGridIntegers other) => (w, h, floors, data) = (other.w, other.h, other.floors, [.. other.data]);

    /// <summary>Reading beyond the grid gives -1.</summary>
    public int this[int x, int y, int floor]
    {
        get => data != null && (uint)x < w && (uint)y < h && (uint)floor < floors ? data[x + w * (y + floor * h)] : -1;
        set => data[x + w * (y + floor * h)] = value;
    }

    public void replaceValue(int old, int with) => data.AsSpan().Replace(old, with);

    /// <summary>Whether the flood reaches the outermost ring of cells on any floor.</summary>
    public bool isOnAnyBorder(int flood)
    {
        for (int floor = 0; floor < floors; floor++)
        {
            for (int x = 0; x < w; x++)
                if (this[x, 0, floor] == flood || this[x, h - 1, floor] == flood) return true;
            for (int y = 0; y < h; y++)
                if (this[0, y, floor] == flood || this[w - 1, y, floor] == flood) return true;
        }
        return false;
    }
}
