using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>
/// The shape of a house, from the grid to the meshes: a solid block, out of which rooms, doors, windows and the open air are cut.
/// It is made on any thread and touches no scene object; everything lies in the space of the house.
/// </summary>
public sealed class HouseGeometry(HouseRecipe recipe)
{
    public readonly HouseRecipe recipe = recipe;
    public readonly MaterialStandIns mats = new();

    public HGridData gridWithStairsReplaced;
    public HGridIntegers gridFloods;
    /// <summary>The floods of plain room cells.</summary>
    public readonly List<int> insideRoomFloods = [];

    public Brush mainBrush, foundationBrush;
    /// <summary>What is cut out of the block: one box for each rectangle of cells.</summary>
    public readonly List<Brush> rooms = [], doors = [], windows = [], outsides = [], stairsUps = [];
    /// <summary>Boxes over all that is not open air; those of the top floor carry the roof.</summary>
    public readonly List<Brush> nonOutsides = [];
    public readonly List<Brush> roofCutters = [], roofs = [];
    /// <summary>All above the roofs' undersides: a cornice under steep tiles would show through them.</summary>
    public readonly List<Brush> corniceCutters = [];
    /// <summary>What is left of the block, near and far.</summary>
    public List<Brush> walls = [], lod1walls = [];
    /// <summary>Frames and stairs.</summary>
    public List<Brush> windowBrushes = [];
    /// <summary>Cornices.</summary>
    public List<Brush> outlineBrushes = [];
    /// <summary>Around the top of each flight: no cornice runs there.</summary>
    public readonly List<dBounds> stairExits = [];
    public readonly List<HouseGridRoom> hRooms = [];
    public dBSPSimple bsp;

    /// <summary>What each house makes objects of.</summary>
    public readonly List<HousePart> parts = [];
    public readonly List<DoorLeaf> doorLeaves = [];
    public readonly List<Brush> glassBrushes = [];
    public readonly List<(dVec3 from, dVec3 to, Color color, float seconds)> debugLines = [];
    /// <summary>How long the stages took.</summary>
    public readonly List<(string stage, TimeSpan time)> stages = [];

    readonly List<(LogLevel level, string text)> unsaid = [];
    ExceptionDispatchInfo failure;

    public HouseGrid settings => recipe.house;
    public HGridData grid => recipe.grid;
    /// <summary>The author's own holes.</summary>
    public List<Brush> cutterBrushes => recipe.cutterBrushes;

    /// <summary>What it has to say, and what goes wrong, is kept for <see cref="report"/>.</summary>
    public HouseGeometry make()
    {
        Log.KeepBack(unsaid);
        try { runStages(); }
        catch (Exception e) { failure = ExceptionDispatchInfo.Capture(e); }
        Log.KeepBack(null);
        return this;
    }

    /// <summary>On the game's thread. The lines go out once; a failure ends the build of each house of this plan.</summary>
    public void report()
    {
        foreach (var (level, text) in unsaid) Log.Write(level, text);
        unsaid.Clear();
        failure?.Throw();
    }

    /// <summary>The rooms of one house, with its own markers in place of those that the geometry was made with.</summary>
    public List<HouseGridRoom> roomsFor(HouseRecipe own) =>
        hRooms.ConvertAll(room => room.copyWith(room.roomDefs.ConvertAll(def => own.roomDefs[Array.IndexOf(recipe.roomDefs, def)])));

    public bool isConnectedToBorder(NodeGroup group) => gridFloods.isOnAnyBorder(group.flood);

    public bool isConnectedToOutside(NodeGroup group) => grid.isConnectedToOutside(group);

    public void showLine(dVec3 from, dVec3 to, Color color, float seconds)
    {
        if (DebugLines.On) debugLines.Add((from, to, color, seconds));
    }

    void runStages()
    {
        stage("boxes", () =>
        {
            this.createBlock();
            foreach (var group in coverGrid()) this.createBox(group);
            this.findRooms();
            if (settings.bLastFloorIsRoof) this.generateRoof();
        });
        stage("frames and stairs", () =>
        {
            this.createWindowFrames(windows, recipe.windowStyle);
            this.createWindowFrames(doors, recipe.doorStyle);
            this.generateStairsList(stairsUps);
        });
        stage("subtraction", subtract);
        stage("cornices", this.processFloorOutlines);
        applyCSGHoles();
        if (settings.bMergeWindowBrushesIntoBaseBSP) walls.AddRange(windowBrushes);
        Log.Info($"{rooms.Count} brushes inside {hRooms.Count} real rooms.");
        stage("far mesh", this.buildLOD1);
        stage("near meshes", this.buildLOD0);
    }

    void stage(string name, Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        stages.Add((name, Stopwatch.GetElapsedTime(start)));
    }

    /// <summary>Three covers: of all cells, with stairs counted to what is around them; of the stairs; of the inside.</summary>
    List<NodeGroup> coverGrid()
    {
        var stairs = grid.coverOnly(GridCellType.StairsUp);
        gridWithStairsReplaced = grid.withStairsReplaced(stairs);
        gridFloods = gridWithStairsReplaced.generateGridFloods(insideRoomFloods);
        var inside = new HGridData(grid);
        inside.setEverythingExcept(GridCellType.SpecialNotOutside, GridCellType.Outside);

        List<NodeGroup> groups = [.. gridWithStairsReplaced.cover(), .. stairs, .. inside.coverOnly(GridCellType.SpecialNotOutside)];
        for (int i = 0; i < groups.Count; i++)
        {
            var g = groups[i];
            g.flood = gridFloods[g.x, g.y, g.floor];
            if (g.kind == GridCellType.SpecialNotOutside) Log.Info($"SpecialNotOutside: index {i} floor {g.floor}");
        }
        return groups;
    }

    void subtract()
    {
        var block = Brush.cutBrushListFromBrushList(foundationBrush == null ? [mainBrush] : [mainBrush, foundationBrush], outsides);
        foreach (var piece in block) piece.setUpFacingSidesMat(mats.bareDirtyConcrete);
        var inDoors = doorLeaves.Count > 0 ? mats.farDoor : mats.farWindow;
        List<Brush> niches = [.. windows.Select(x => nicheFor(x, mats.farWindow)), .. doors.Select(x => nicheFor(x, inDoors))];
        lod1walls = Brush.cutBrushListFromBrushList(Brush.cloneBrushList(block), [.. niches, .. roofCutters]);
        lod1walls.AddRange(Brush.cloneBrushList(roofs));
        walls = Brush.cutBrushListFromBrushList(block, [.. rooms, .. doors, .. windows, .. stairsUps, .. roofCutters]);
        walls.AddRange(roofs);
    }

    /// <summary>A hole as the far model has it: its back looks like what one would see there.</summary>
    static Brush nicheFor(Brush hole, Material back)
    {
        var niche = hole.cloneBrush();
        int across = 2 - hole.myBB.getLargestAxisExceptY();
        foreach (var side in niche.sides)
            if (side.plane.normal[across] != 0) side.material = back;
        return niche;
    }

    void applyCSGHoles()
    {
        walls = Brush.cutBrushListFromBrushList(walls, cutterBrushes);
        windowBrushes = Brush.cutBrushListFromBrushList(windowBrushes, cutterBrushes);
        outlineBrushes = Brush.cutBrushListFromBrushList(outlineBrushes, [.. cutterBrushes, .. corniceCutters]);
    }
}
