using System.Numerics;

namespace Pellan.Game;

/// <summary>What an author does to the grid of a house. Right is towards larger x, up towards larger z.</summary>
public partial class HouseGrid
{
    public override void OnDataApplied()
    {
        if (grid is { w: 0 }) grid = new(20, 20, 1);
    }

    public override void OnFrame()
    {
        if (DebugLines.On && !isInstantiated()) drawGrid();
    }

    [EditorAction] public void TestFullBuild() => createHouse();
    [EditorAction] public void CopyTxtToClipboard() => copyToClipboard();
    [EditorAction] public void TestClearBuild() => clearBuild();

    [EditorAction]
    public void ResetAll()
    {
        grid = null;
        allocGridIfNeeded();
    }

    [EditorAction] public void Extend_Rightx5() => logged().extendRight(5);
    [EditorAction] public void Extend_Leftx5() => logged().extendLeft(5);
    [EditorAction] public void Extend_Rightx10() => logged().extendRight(10);
    [EditorAction] public void Extend_Leftx10() => logged().extendLeft(10);
    [EditorAction] public void Extend_Downx5() => logged().extendDown(5);
    [EditorAction] public void Extend_Upx5() => logged().extendUp(5);
    [EditorAction] public void Extend_Downx10() => logged().extendDown(10);
    [EditorAction] public void Extend_Upx10() => logged().extendUp(10);
    [EditorAction] public void AddNextFloor_Empty() => logged().addNextFloor(false);
    [EditorAction] public void AddNextFloor_CopyLast() => logged().addNextFloor(true);
    [EditorAction] public void RemoveLastFloor() => logged().removeLastFloor();
    [EditorAction] public void Shrink_Rightx5() => logged().shrinkRight(5);

    public void extendRight(int times) => resize(grid.w + times, grid.h, grid.floors);

    public void extendUp(int times) => resize(grid.w, grid.h + times, grid.floors);

    /// <summary>The object moves along the world's x, so the cells of a house that is not turned stay where they were.</summary>
    public void extendLeft(int times)
    {
        resize(grid.w + times, grid.h, grid.floors, shiftX: times);
        Object.Position -= Vector3.UnitX * times * step;
    }

    /// <summary>The same along z.</summary>
    public void extendDown(int times)
    {
        resize(grid.w, grid.h + times, grid.floors, shiftY: times);
        Object.Position -= Vector3.UnitZ * times * step;
    }

    public void shrinkRight(int times) => resize(Math.Max(1, grid.w - times), grid.h, grid.floors);

    public void addNextFloor(bool bCopyLast)
    {
        resize(grid.w, grid.h, grid.floors + 1);
        int cells = grid.w * grid.h;
        if (bCopyLast) Array.Copy(grid.data, cells * (grid.floors - 2), grid.data, cells * (grid.floors - 1), cells);
        currentFloor++;
    }

    public void removeLastFloor()
    {
        if (grid.floors > 1) resize(grid.w, grid.h, grid.floors - 1);
        else Log.Info("Can't remove, house has only one floor");
    }

    /// <summary>Paints a cell of the current floor; with a kind that cannot be painted it switches between room and wall.</summary>
    [EditorAction]
    public void toggle(int i, int j, GridCellType prefType)
    {
        if (!Enum.IsDefined(prefType) || prefType is GridCellType.Forbidden or GridCellType.SpecialNotOutside) toggle(i, j);
        else if (grid != null && grid.contains(i, j, currentFloor)) grid[i, j, currentFloor] = prefType;
    }

    [EditorAction]
    public void toggle(int i, int j) =>
        toggle(i, j, grid?[i, j, currentFloor] == GridCellType.Empty ? GridCellType.Wall : GridCellType.Empty);

    [EditorAction] public void viewFloor(int fc) => currentFloor = Math.Min(fc, grid.floors - 1);

    /// <summary>For a window that paints cells. The grid is drawn anew in every frame, so there is nothing to do.</summary>
    public void repaintEditorWindow() { }

    HouseGrid logged([System.Runtime.CompilerServices.CallerMemberName] string action = "")
    {
        Log.Info(action);
        return this;
    }

    /// <summary>New cells are open air.</summary>
    void resize(int w, int h, int floors, int shiftX = 0, int shiftY = 0)
    {
        var resized = new HGridData(w, h, floors);
        for (int f = 0; f < floors; f++)
            for (int y = 0; y < h; y++)
                for (int x = 0; x < w; x++)
                    if (grid.contains(x - shiftX, y - shiftY, f)) resized[x, y, f] = grid[x - shiftX, y - shiftY, f];
        grid = resized;
    }

    /// <summary>The current floor, flat on the ground: a cube for each cell but those of open air, between yellow borders.</summary>
    void drawGrid()
    {
        allocGridIfNeeded();
        var cellsToWorld = Matrix4x4.CreateScale(step) * Object.LocalToWorld;
        for (int y = 0; y < grid.h; y++)
            for (int x = 0; x < grid.w; x++)
                if (grid[x, y, currentFloor] is not GridCellType.Outside and var type)
                    DebugLines.ShowBox(Bounds.FromCenter(new(x, 0, y), new(0.8f)), cellsToWorld, colorOf(type));
        for (int i = 0; i <= grid.w; i++) drawBorder(i, 0, i, grid.h);
        for (int i = 0; i <= grid.h; i++) drawBorder(0, i, grid.w, i);
    }

    void drawBorder(int x0, int y0, int x1, int y1) => DebugLines.Show(Object.Point(new Vector3(x0 - 0.5f, 0, y0 - 0.5f) * step),
        Object.Point(new Vector3(x1 - 0.5f, 0, y1 - 0.5f) * step), colorOf(GridCellType.StairsUp));

    static Color colorOf(GridCellType type) => type switch
    {
        GridCellType.Wall => Color.Black,
        GridCellType.Empty => Color.White,
        GridCellType.Window => Color.Blue,
        GridCellType.Door => Color.Green,
        GridCellType.StairsUp => new(1, 0.92f, 0.016f),
        GridCellType.LowWall => new(1, 0.7f, 0.7f),
        GridCellType.HighWall => new(0, 1, 1),
        GridCellType.EmptyNoCeiling => new(1, 0, 1),
        _ => Color.Red,
    };
}
