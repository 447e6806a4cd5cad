/*
 * Runs editor actions given as text on a HouseGrid and compares its cells, debug lines, built
 * rooms or exported text with the expected ones. The constructor makes an object named Draft for
 * each test, and Do puts that name before each action, so the steps of a string run in order on
 * that one grid.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class HouseEditingTests : GameTest
{
    readonly HouseGrid house;

    /// <summary>A ring of wall, ten cells by ten.</summary>
    public HouseEditingTests()
    {
        house = new SceneObject("Draft").Add<HouseGrid>();
        Frames();
    }

    static void Do(string actions)
    {
        foreach (string action in actions.Split(", ")) Assert.NotNull(EditorActions.Run("Draft HouseGrid." + action));
    }

    /// <summary>
    /// The ring starts with 4 * 10 - 4 = 36 wall cells. Extending adds none, shrinking stops at a
    /// width of 1 with 10 of them left, and copied floors repeat what is below: 36 + 36 + 0 + 0 =
    /// 72.
    /// </summary>
    [Theory]
    [InlineData("Extend_Rightx5, Extend_Upx10", 15, 20, 1, 36, 0)]
    [InlineData("Extend_Leftx10, Extend_Downx5", 20, 15, 1, 36, 0)]
    [InlineData("Extend_Leftx5, Extend_Downx10, Extend_Rightx10, Extend_Upx5", 25, 25, 1, 36, 0)]
    [InlineData("Shrink_Rightx5, Shrink_Rightx5, Shrink_Rightx5", 1, 10, 1, 10, 0)]
    [InlineData("AddNextFloor_CopyLast, AddNextFloor_Empty, AddNextFloor_CopyLast", 10, 10, 4, 72, 3)]
    [InlineData("AddNextFloor_Empty, RemoveLastFloor, RemoveLastFloor, toggle 4 4", 10, 10, 1, 36, 1)]
    [InlineData("AddNextFloor_Empty, viewFloor 7, toggle 2 2 Wall, toggle 10 2 Wall", 10, 10, 2, 37, 1)]
    [InlineData("toggle 4 4 Forbidden, toggle 5 5, toggle 0 4 Door, toggle 0 5 Window, toggle 0 6", 10, 10, 1, 35, 0)]
    [InlineData("Extend_Upx5, toggle 4 4, ResetAll", 10, 10, 1, 36, 0)]
    public void Actions_change_the_grid_and_old_cells_keep_their_place(string actions, int w, int h, int floors, int walls, int shown)
    {
        Do(actions);
        var grid = house.grid;
        Assert.Equal((w, h, floors, walls, shown),
            (grid.w, grid.h, grid.floors, grid.data.Count(x => x == GridCellType.Wall), house.currentFloor));
        // The ring's first corner must stay at the world's origin. After Extend_Leftx10 and
        // Extend_Downx5 it is cell 5 * 20 + 10 = 110, so x is 10 and z is 5, and the object must
        // have moved back by as much.
        int first = Array.IndexOf(grid.data, GridCellType.Wall);
        Assert.InRange(house.Object.Point(new Vector3(first % w, 0, first / w) * house.step).Length(), 0, 0.001f);
    }

    [Fact]
    public void Until_it_is_built_its_cells_are_drawn_between_their_borders()
    {
        // Five new columns give 50 cells in the open and the last toggle one more, which leaves 99
        // boxes of 12 edges.
        Do("Extend_Rightx5, toggle 3 3 Door, toggle 4 3 StairsUp, toggle 5 3 LowWall, toggle 6 3 Outside");
        DebugLines.On = true;
        Frames();
        Assert.Equal(12 * 99 + 16 + 11, DebugLines.Count);          // boxes for all cells but 51 in the open, and the borders of 15 x 10
        Do("TestFullBuild");
        DebugLines.On = false;
        DebugLines.On = true;
        Frames();
        Assert.Equal(0, DebugLines.Count);
    }

    [Fact]
    public void It_is_built_and_cleared_on_request()
    {
        // The second build must replace the first, or its two rooms would make three with the
        // earlier one.
        Do("TestFullBuild, AddNextFloor_CopyLast, TestFullBuild");
        Assert.Equal((2, true), (house.hRooms.Count, house.isInstantiated()));
        Do("TestClearBuild");
        Assert.Empty(house.Object.Children);
    }

    [Fact]
    public void The_export_has_a_line_for_each_column_and_the_markers_places_in_the_world()
    {
        house.grid = new(3, 2, 2);
        house.grid.fill(new() { w = 3, h = 2 }, GridCellType.Wall);
        // The object's shift turns the marker's local x of 0.5 into 1.5 in the export.
        house.Object.Position = Vector3.UnitX;
        new SceneObject("Marker", house.Object) { LocalPosition = new(0.5f, 0.00001f, -1.2345678f) }
            .Add<RoomDef>().type = RoomType.LivingRoom;
        Do("toggle 1 1, CopyTxtToClipboard");
        Assert.Equal("// levels|2|// sizeX|3|// sizeY|2|// data|// floor 0|2 2|2 0|2 2|// floor 1|5 5|5 5|5 5|"
            + "// rooms|// roomCount|1|// room 0|2 1.5 1E-05 -1.234568", Storage.ReadText("clipboard.txt").ReplaceLineEndings("|"));
        Storage.Delete("clipboard.txt");
    }
}
