using Pellan.Geometry;

namespace Pellan.Game;

public enum WindowsType { Default = 0, CutCorners = 1 }

public enum WindowGenMode { Mesh = 0, Brush = 1 }

/// <summary>V: a ridge in the middle. Right and Left: one slope. High: a flat one, on top of a whole storey.</summary>
public enum RoofType
{
    None = 0, ShapeV = 1, ShapeVOnlyRight = 2, ShapeVOnlyLeft = 3, ShapeRight = 4, ShapeLeft = 5, ShapeRightHigh = 6, ShapeLeftHigh = 7,
}

/// <summary>
/// A house that one can walk through, built from a grid of cells. Its origin is the corner of the grid at the height of the
/// ground floor; columns run along x and rows along z.
/// </summary>
public partial class HouseGrid : Component
{
    public const double FloorHeight = 3.2, RoomHeight = 2.8, DoorHeight = 2;

    public record struct CellXY(int x, int y);

    public static readonly List<HouseGrid> allHouseGrids = [];

    public HGridData grid;
    /// <summary>Metres along a cell.</summary>
    public float step = 0.2f;
    /// <summary>Metres from the ground floor down to the ground.</summary>
    public float foundationHeight = 0.25f;
    /// <summary>Metres, as are the next three.</summary>
    public float lowWallHeight = 0.5f;
    public float highWallHeight = 2;
    public float defaultWindowYDown = 0.7f;
    public float defaultWindowYUp = 2.4f;
    public WindowsType windowsType;
    /// <summary>Frames are part of the walls, or objects of their own.</summary>
    public WindowGenMode windowGenMode = WindowGenMode.Brush;
    public bool bLastFloorIsRoof;
    public RoofType lastFloorRoofType = RoofType.ShapeV;
    /// <summary>Joins neighbouring faces of one plane; the first one's material stays.</summary>
    public bool bMergePolys = true;
    /// <summary>Makes one surface of the pieces of wall. Without it rooms know neither faces nor corners.</summary>
    public bool bBuildBSP = true;
    public bool bAlwaysSplitWinding = true;
    /// <summary>Otherwise frames and stairs become an object of their own.</summary>
    public bool bMergeWindowBrushesIntoBaseBSP = true;
    /// <summary>An object with the faces of each room.</summary>
    public bool bBuildDebugRoomShapes;
    /// <summary>An object with the open parts of each level that gets a cornice.</summary>
    public bool bShowDebugOutlinePolygons;
    /// <summary>Paints the finished faces of each room once more, choosing by its flood.</summary>
    public bool bReapplyRoomMaterials;
    public bool bUseBrushesForStairs = true;
    /// <summary>There are no ladders of brushes: this leaves them out.</summary>
    public bool bUseBrushesForLadders;
    /// <summary>How often each room is furnished.</summary>
    public int debug_furnitureRepeats = 1;
    /// <summary>Takes no part in hiding what cannot be seen.</summary>
    public bool bDisableVis;
    /// <summary>The floor that is shown and painted while editing.</summary>
    public int currentFloor;
    /// <summary>Any one of the map, unless it is set.</summary>
    public HouseGrid_Plugin plugin;

    /// <summary>Brushes and meshes of the last build. Houses of equal plan share it: never change it.</summary>
    [NotStored] public HouseGeometry geometry;
    [NotStored] public HGridIntegers gridFloods;
    [NotStored] public List<HouseGridRoom> hRooms = [];
    /// <summary>Doors, windows and stairs.</summary>
    [NotStored] public List<HouseHoleInfo> doorInfos = [];
    [NotStored] public List<HouseGridPortal> portals = [];
    /// <summary>The holes that do not join two rooms.</summary>
    [NotStored] public List<int> outsidePortals = [];
    /// <summary>The parents of the near and of the far model.</summary>
    [NotStored] public SceneObject lod0, lod1;
    [NotStored] public Bounds worldBounds;
    [NotStored] public bool bHasOpenRoom;
    [NotStored] public int stat_rooms_bathroom, stat_rooms_kitchen, stat_rooms_livingRoom, stat_createdCSGHoles;

    public HouseMatsOverride hmo => Get<HouseMatsOverride>();

    public override void OnFirstFrame()
    {
        this.matchDoorRefs();
        allocGridIfNeeded();
        allHouseGrids.Add(this);
    }

    public override void OnDestroy() => allHouseGrids.Remove(this);

    /// <summary>One room of ten by ten cells.</summary>
    public void allocGridIfNeeded()
    {
        if (grid != null) return;
        grid = new(10, 10, 1);
        grid.replace(GridCellType.Outside, GridCellType.Wall);
        grid.fill(new() { x = 1, y = 1, w = 8, h = 8 }, GridCellType.Empty);
    }

    public int getTotalFloors() => grid.floors;

    public bool isInstantiated() => Object.Children.Any(isBuilt);

    public void createHouse()
    {
        stat_rooms_bathroom = stat_rooms_kitchen = stat_rooms_livingRoom = 0;
        if (!plugin) plugin = World.First<HouseGrid_Plugin>();
        clearBuild();
        var recipe = new HouseRecipe(this);
        geometry = HouseWorkshop.geometryFor(recipe);
        gridFloods = new(geometry.gridFloods);
        hRooms = geometry.roomsFor(recipe);
        stat_createdCSGHoles = geometry.cutterBrushes.Count;
        bHasOpenRoom = this.hasOpenRoom();
        lod0 = new(Name + "_LOD0", Object);
        lod1 = new(Name + "_LOD1", Object);
        this.finishCreatingHouse();
        gatherShell();
    }

    /// <summary>Removes what was built; the author's markers and cutters stay.</summary>
    public void clearBuild()
    {
        foreach (var child in Object.Children.Where(isBuilt).ToArray()) DestroyNow(child);
        if (Get<Body>()) DestroyNow(Get<Body>());
        (geometry, hRooms, doorInfos, portals, outsidePortals) = (null, [], [], [], []);
    }

    /// <summary>At a point of the house. It takes the cell whose low corner is nearest.</summary>
    public GridCellType sampleGridType(dVec3 p) =>
        grid[(int)Math.Round(p.x / step), (int)Math.Round(p.z / step), (int)Math.Floor((p.y + 0.25) / FloorHeight)];

    /// <summary>The settings that shape the geometry, to tell whether two houses can share it.</summary>
    internal string describeSettings() => string.Join(' ',
        step, foundationHeight, lowWallHeight, highWallHeight, defaultWindowYDown, defaultWindowYUp, windowsType, windowGenMode,
        bLastFloorIsRoof, lastFloorRoofType, bMergePolys, bBuildBSP, bAlwaysSplitWinding, bMergeWindowBrushesIntoBaseBSP,
        bBuildDebugRoomShapes, bShowDebugOutlinePolygons, bReapplyRoomMaterials, bUseBrushesForStairs, bUseBrushesForLadders);

    static bool isBuilt(SceneObject child) =>
        !child.Get<RoomDef>() && !child.Get<StairsDef>() && !child.Get<CutMeFromParent>() && !child.Get<Polyline>();
}
